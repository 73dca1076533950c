/*
 * Runs the match of the base class with both teams under the computer, at the automatic game
 * speeds and with the view camera if one is set.
 */
namespace Ballclub.Match;

/// <summary>A match that the user watches: the computer plays both sides.</summary>
public class SingleViewModule : SinglePlayModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.SingleView;

    public override bool Initialize(GameManager gameMgr)
    {
        base.Initialize(gameMgr);
        // Must follow base.Initialize, which gives the user's team ControlType.Player.
        gameMgr.awayTeam.controlType = gameMgr.homeTeam.controlType = ControlType.AI;
        if (gameMgr.GetGameState() == GameStateType.None) gameMgr.SetGameState(GameStateType.StadiumIntro);
        if (gameInfo.playStyle == PlayStyle.All) GameKeeper.OnSend_INGAME_PLAYTYPE(PlayType.View);
        return true;
    }

    public override float CalcTimeScale(GameStateType state) => GameSpeedTBL.GetData(state switch
    {
        GameStateType.Ready2Hit or GameStateType.ThrowWait => GameSpeedType.AutoPlay_Speed,
        GameStateType.Throw => GameSpeedType.AutoPlay_Throw_Speed,
        _ => GameSpeedType.AutoPlay_Defense_Speed,
    });

    protected override void AimAtPitch()
    {
        // CameraType.Max stands for no view camera, and the base class then aims as usual.
        if (gameCamera.curViewCamera != CameraType.Max) gameCamera.ActiveViewCamera();
        else base.AimAtPitch();
    }

    protected override void OnUpdateReady2Hit()
    {
        // Needs no check of who is in control, unlike the base class, since neither team waits for
        // a user.
        gameAct.pitching.OnPitchInfo();
        match.SetGameState(GameStateType.ThrowWait);
    }
}
