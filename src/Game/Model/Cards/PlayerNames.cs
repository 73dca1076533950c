namespace Ballclub;

public static class PlayerNames
{
    extension(PlayerName name)
    {
        /// <summary>The name in the player's language for names; its number where there is no text.</summary>
        public string Text => AppString.GetPlayerString(name.stringTID, (StringPlayerType)name.nameType, (int)GameSetting.playerName_Language) is { Length: > 0 } text
            ? text
            : name.stringTID.ToString();
    }

    extension(PlayerData data)
    {
        public string name => data.nameData.Text;
        public string fullName => data.nameData.Text;
        /// <summary>As it stands on the back of his shirt.</summary>
        public string uniformBackName => new PlayerName(data.nameData.stringTID, (int)StringPlayerType.UniformName).Text;
    }
}
