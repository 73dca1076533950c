/*
 * Picks the picture for steals, strikeouts and balls that get away, depending on whether the
 * user's team bats and on the handedness of batter or pitcher. Each public method is one moment of
 * play: it reads the shared match and info, then starts a staged scene or lets a camera follow the
 * ball. After a strikeout, the catcher's motion is set too.
 */
namespace Ballclub.Match;

/// <summary>Chooses the camera shot or the staged scene for a moment of the play.</summary>
public static partial class ActState
{
    /// <summary>
    /// Motions of the catcher after a strikeout. He throws the ball round the infield, on the side where no batter is in his
    /// way.
    /// </summary>
    const int ThrowForLeftBatter = 102, ThrowForRightBatter = 100, ThrowToThird = 101;

    static GameDirection stage => match.gameDirection;
    /// <summary>
    /// Without a pitcher this is false, so the right-handed scene is used.
    /// </summary>
    static bool isPitcherLeft => match.defenseTeam.pitcher is { isLeftHand: true };

    static void Show(IngameDirectionType left, IngameDirectionType right, bool isLeft) => stage.PlayDirection(isLeft ? left : right);

    static void ShowBatter(IngameDirectionType left, IngameDirectionType right) =>
        stage.PlayDirection(isBatterLeft ? left : right, isBatterLeft, E_PLAYER_POSITION.ePP_BATTER);

    public static void FollowBall(CameraType camera) => match.gameCamera.ActiveCamera(camera, false, Engine.BALL_MANAGER.ballObject);

    public static void OnDirectionNotOut() => FollowBall(CameraType.NotOut);
    public static void OnDirectionWildPitch() => FollowBall(CameraType.Wild_Pitch_Defense);

    public static void OnDirectionSteal()
    {
        bool isMine = match.attackTeam.isMyTeam;
        // The runner nearest home decides. In a double steal from first and second, the scene for
        // third base is played.
        if (info.reserveSteal3BtoHB)
        {
            FollowBall(CameraType.Steal_Defense);
            match.gameCamera.SetLookAt(Engine.BALL_MANAGER.ballObject);
        }
        else if (info.reserveSteal2Bto3B) stage.PlayDirection(isMine ? IngameDirectionType.ThrowEnd_Steal3B_Att : IngameDirectionType.ThrowEnd_Steal3B_Def);
        else if (info.reserveSteal1Bto2B) stage.PlayDirection(isMine ? IngameDirectionType.ThrowEnd_Steal2B_Att : IngameDirectionType.ThrowEnd_Steal2B_Def);
    }

    public static void OnDirectionSO()
    {
        // Without a batter or a pitcher, the vibration and the catcher's motions are skipped along
        // with the scene.
        if (match.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_BATTER) == null || match.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_P) == null) return;
        GameSetting.PlayVibrate();
        if (match.attackTeam.isMyTeam)
        {
            if (isSwung) Show(IngameDirectionType.StrikeOut_L, IngameDirectionType.StrikeOut_R, isBatterLeft);
            else Show(IngameDirectionType.Looking_StrikeOut_L, IngameDirectionType.Looking_StrikeOut_R, isBatterLeft);
            // When the user bats, the catcher gets his motions only while the catcher's arm camera
            // is active.
            if (!match.gameCamera.isActiveCatcherArm) return;
            CatcherKeeps();
            // With a runner still alive, he keeps the ball. Otherwise the random check decides
            // whether it goes to third.
            if (AIFunc.GetRunnerCount(RunnerCountType.alive) == 0) ThrowAround(MatchUtility.CheckRandomPer100(50));
        }
        else if (info.outCount > 2) Show(IngameDirectionType.StrikeOut_Change_L, IngameDirectionType.StrikeOut_Change_R, isPitcherLeft);
        else
        {
            Show(IngameDirectionType.StrikeOut_Pitcher_L, IngameDirectionType.StrikeOut_Pitcher_R, isPitcherLeft);
            CatcherKeeps();
            ThrowAround(toThird: false);
        }
    }

    /// <summary>
    /// A throw to third takes precedence over the batter's side. Otherwise a left-handed batter
    /// gives 102 and any other 100.
    /// </summary>
    static void ThrowAround(bool toThird) =>
        Engine.SetParameterInt(E_PLAYER_POSITION.ePP_C, "CatcherCatchDetailType", toThird ? ThrowToThird : isBatterLeft ? ThrowForLeftBatter : ThrowForRightBatter);
}
