namespace Ballclub;

public static class PlayerNames
{
    extension(PlayerName name)
    {
        /// <summary>The name in the language for players' names. If there is no text, its number.</summary>
        public string GetString() => name.GetString(name.nameType);

        public string GetString(int type) => Manage.Utility.GetPlayerString(name.stringTID, (StringPlayerType)type);
    }

    extension(PlayerData data)
    {
        public string name => data.nameData.GetString();
        public string fullName => data.nameData.GetString((int)StringPlayerType.BaseName);
        /// <summary>The name on the back of his shirt.</summary>
        public string uniformBackName => data.nameData.GetString((int)StringPlayerType.UniformName);
    }
}
