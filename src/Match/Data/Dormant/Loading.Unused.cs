/*
 * Gives the match-keeping and loading types small reads and writes on state that they already
 * hold. A stamina value goes from GameKeeper to the team of the user and from there to the entry
 * of the card.
 */
namespace Ballclub.Match;

public sealed partial class GameKeeper
{
    public int awayTeamScore => info?.awayScore ?? 0;
    public int homeTeamScore => info?.homeScore ?? 0;
    /// <summary>
    /// 0 also stands for no match or no pitcher.
    /// </summary>
    public float pitcherStamina => gameMgr?.defenseTeam.pitcher?.useStamina ?? 0;
    /// <summary>
    /// A user ID without a team is ignored.
    /// </summary>
    public void AddPitcherStamina(int userID, int cardTID, int value) => GetTeam(userID)?.AddPitcherStamina(cardTID, value);
    /// <summary>
    /// With no handler set, the message counts as handled.
    /// </summary>
    public static Net.Result OnRecv_INGAME_PLAYER_CHANGE(PacketRead reader) => onRecvPlayerChange?.Invoke(reader) ?? Net.Result.OK;
}

public sealed partial class TeamKeepData
{
    public void AddPitcherStamina(int cardTID, int value)
    {
        // Replaces the held value instead of summing: 50 and then 30 leaves 30.
        if (pitcherStamina.Find(stamina => stamina.cardTID == cardTID) is { } held) held.statValue = value;
        else pitcherStamina.Add(new xPlayerValue(cardTID, value));
    }
}

public sealed partial class GameLoader
{
    /// <summary>Whether the game is over according to the values of this object alone. It knows no last extra inning.</summary>
    public bool IsGameEnd() => MatchLength.IsOver(playInning, playInningType, outCount, awayTeamInfo.score, homeTeamInfo.score, withExtraInnings: int.MaxValue);
}

public sealed partial class xTeamLoadData
{
    public bool IsUserTeam() => UserInfo.Inst.accountID == userID;
}

public partial struct xInningScore
{
    /// <summary>
    /// Stored as ushort, so the score has to be within 0 to 65535.
    /// </summary>
    public void SetScore(int score) => this.score = (ushort)score;
}

public sealed partial class xPlayerData
{
    public void SetAddStat(int key, int type, int value) => Layer(key)[type] = value;
    public void AddAddStat(int key, int type, int value) => Layer(key)[type] += value;
}
