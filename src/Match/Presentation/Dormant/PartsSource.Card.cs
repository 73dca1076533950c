namespace Ballclub;

public sealed partial class PlayerParts
{
    public partial struct PartsSource
    {
        /// <summary>A card with a build, skin, number and name that aren't its own.</summary>
        public PartsSource(int playerCardTID, int teamPartsTID, bodyType body, int skin, string playerNo, string playerName)
            : this(PlayerPartsTBL.GetData(playerCardTID), TeamPartsTBL.GetData(teamPartsTID), body, skin, playerNo, playerName) =>
            playerData = PlayerTBL.GetData(playerCardTID);
    }
}
