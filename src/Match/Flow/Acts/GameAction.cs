/*
 * Passes the play engine's callbacks on to the match: calls go to ActState, camera wishes to the
 * match's camera, and bat changes to the current batter's model. Team and batter are looked up
 * anew on each call.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>What the play engine asks the match to do: to make calls, to move the camera, and to put the bat into the other hand.</summary>
public sealed class GameAction(GameManager gameMgr) : CallBackManager.Action
{
    public override void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase) => ActState.OnJudgeReport(report, position, targetBase);
    public override void OnSetCamTarget(SceneObject? target) => gameMgr.gameCamera.SetTarget(target);
    public override void SetupThrowToInfieldCam(float time) => gameMgr.gameCamera.SetupThrowToInfieldCam(time);

    public override void OnActiveCamera(MCameraType type)
    {
        CameraType? camera = type switch
        {
            MCameraType.HomeRun_Base1 => CameraType.HomeRun_base1,
            MCameraType.HomeRun_Base2 => CameraType.HomeRun_base2,
            MCameraType.HomeRun_Base3 => CameraType.HomeRun_base3,
            MCameraType.HomeRun_Score1 => CameraType.HomeRun_Score1,
            _ => null,
        };
        // Types without a case above give null, which leaves the running shot alone and only logs
        // an error.
        if (camera is { } shot) gameMgr.gameCamera.ActiveCamera(shot);
        else Platform.Base.Log.Error($"ActiveCamera type convert failed! : {type}");
    }

    public override void Bat_To_OtherHand() => TakeBat(other: true);
    public override void Bat_To_MainHand() => TakeBat(other: false);

    /// <summary>
    /// A left-hander gives true for his main hand and false for the other, a right-hander the
    /// reverse. Without a batter or his model parts, nothing happens.
    /// </summary>
    void TakeBat(bool other)
    {
        if (gameMgr.attackTeam.curBatter is { playerObject.playerParts: { } parts } batter) parts.BatActive(batter.isLeftHand != other);
    }
}
