/*
 * Adds to a player the checks on his actor and the stamina cost of simulated or single pitches.
 */
namespace Ballclub.Match;

public sealed partial class Player
{
    public int teamTID => Manage.Utility.GetTeamTIDFromTeamGroupTID(playerBase.teamGroupTID);
    public Actor? GetActor() => actor;
    public bool isActorSetupBatter => actor?.aiRunner != null;
    /// <summary>
    /// Either role is enough: a runner's AI or a defender's object.
    /// </summary>
    public bool isActorSetupDone => actor is { aiRunner: not null } or { dPlayer: not null };

    public void SetupActorBatter()
    {
        if (isBatter && actor?.aiRunner is { } runner) Engine.SetRunner(runner);
    }

    /// <summary>
    /// Counts the pitches of a simulated plate appearance, with the stamina that they cost. 0 means the single pitch that the
    /// match has just played.
    /// </summary>
    public void IncPitchCount(int count)
    {
        if (gameMgr?.gameInfo is not { } gameInfo || pitcherRec is not { } record) return;
        pitchUseRate?.AddPitchCount(playerAttribute.GetPitchTypeByID(gameInfo.pitchTID));
        float stat = playerAttribute.GetStat(PlayerDetailStat.P_Stamina, false);
        // Starters and relievers have different rows in the table.
        int first = (int)(record.order == 1 ? AddPitcherData.Add_SP_Stamina_Min_Stamina_minus_Velocity_MAX : AddPitcherData.Add_Relief_Stamina_Min_Stamina_minus_Velocity_MAX);
        // Four neighbouring rows are used: first and first + 1 give the cost at top speed, first +
        // 2 and first + 3 the one at lowest speed. ByStat blends each pair by the stamina stat.
        float atMax = ByStat(first), atMin = ByStat(first + 2), cost;
        // Simulated pitches have no speed of their own, so each costs the middle value: with 2 and
        // 4, five pitches cost 15.
        if (count > 0) cost = (atMin + atMax) / 2 * count;
        else
        {
            if (BallDataTBL.GetBallData(gameInfo.pitchTID, true) == null || PlayerBallStatTBL.GetBallStat(cardTID, gameInfo.pitchTID) == null) return;
            // A speed ratio of 0 costs atMin, 1 costs atMax, and values outside are clamped.
            cost = float.Lerp(atMin, atMax, Math.Clamp(gameInfo.ballSpeedRatio, 0, 1));
            count = 1;
        }
        useStaminaInGame = cost;
        pitchCount += count;
        // The table's maximum caps the used stamina.
        useStamina = MathF.Min(cost + playerBase.useStamina, DefaultPitcherTBL.GetData(DefaultPitcherData.Stamina_MAX_Value));
        record.SetPitchCount(pitchCount);

        float ByStat(int row) => MatchUtility.LerpByStat(AddPitcherTBL.GetData((AddPitcherData)row), AddPitcherTBL.GetData((AddPitcherData)row + 1), stat);
    }
}
