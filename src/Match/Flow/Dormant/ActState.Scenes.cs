/*
 * Starts the scenes for close plays, home run scores and the end of a match by handing a scene
 * type to the stage or to Show. The scenes that end a match reset the defense before they start.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

// Scenes of close plays and of the last play. Nothing uses them.
public static partial class ActState
{
    public static void OnDirectionContendBase1() => stage.PlayDirection(IngameDirectionType.Contend_base1);
    public static void OnDirectionContendHome(E_PLAYER_POSITION role) => stage.PlayDirection(IngameDirectionType.Contend_home, false, role);

    /// <summary>
    /// One to three runners select the value that many places after HomeRun_Score1, so 2 gives
    /// HomeRun_Score1 + 2, and the enum has to keep these in sequence. Any other count plays
    /// HomeRun_Score1 itself.
    /// </summary>
    public static void OnDirectionHomeRunScore(int runnerCount) => stage.PlayDirection(runnerCount is >= 1 and <= 3 ? IngameDirectionType.HomeRun_Score1 + runnerCount : IngameDirectionType.HomeRun_Score1);

    public static void OnDirectionWinOnDefense()
    {
        Defense(DEFENSE_EVENT_TYPE.Reset);
        // The pitcher's hand chooses the scene, so without a pitcher only the reset above happens.
        if (match.defenseTeam.pitcher != null) Show(IngameDirectionType.Defense_Win_P_C_Ceremony_L, IngameDirectionType.Defense_Win_P_C_Ceremony_R, isPitcherLeft);
    }

    public static void OnDirectionDraw()
    {
        Defense(DEFENSE_EVENT_TYPE.Reset);
        if (match.defenseTeam.pitcher != null) Show(IngameDirectionType.Draw_L_Pitcher, IngameDirectionType.Draw_R_Pitcher, isPitcherLeft);
    }

    public static void OnDirectionGoodbyeHit() => GoodBye(IngameDirectionType.Goodbye_Hit_Team_Run);
    public static void OnDirectionGoodbyeHomerun() => GoodBye(IngameDirectionType.Goodbye_Homerun_Runner);
    public static void OnDirectionGoodbyeBaseRunning() => GoodBye(IngameDirectionType.Goodbye_BaseRunning_Ceremony, Engine.INFO_CONTAINER.LastScoreRunner);

    static void GoodBye(IngameDirectionType scene, E_PLAYER_POSITION role = E_PLAYER_POSITION.TOTAL)
    {
        Defense(DEFENSE_EVENT_TYPE.Reset);
        stage.PlayDirection(scene, false, role);
    }
}
