namespace Ballclub;

public static class MissionTexts
{
    extension(MissionData mission)
    {
        public string nameString => mission.nameStringID > 0 ? Manage.Utility.GetString(mission.nameStringID) : "";

        /// <summary>Contains a placeholder for the count that is needed.</summary>
        public string descString => mission.descStringID > 0 ? Manage.Utility.GetString(mission.descStringID) : "";
    }
}
