namespace Ballclub;

public static class MissionTexts
{
    extension(MissionData mission)
    {
        public string nameString => mission.nameStringID > 0 ? Manage.Utility.GetString(mission.nameStringID) : "";

        /// <summary>With a place for the count that it needs.</summary>
        public string descString => mission.descStringID > 0 ? Manage.Utility.GetString(mission.descStringID) : "";
    }
}
