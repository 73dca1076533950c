/*
 * Runs a minimum display time for the current state and then turns a tap or key press into a jump
 * to a later state. GameManager.Update drives it once a frame, so the delay stands still while the
 * match is paused. SetSkipDelayTime must run at the start of a state to load its delay. OnSkip
 * picks the target by module and state and hands it to GameManager.SetGameState, which in turn
 * clears isSkip.
 */
using Ballclub.Platform.Input;

namespace Ballclub.Match;

/// <summary>
/// Lets the user skip a staged presentation with a tap, Space or Enter, but not before it has been shown for a certain time.
/// </summary>
public sealed partial class GameJumper(GameManager gameMgr)
{
    const float TeamIntroDelay = 3;

    readonly CustomTimer delayTimer = new();

    public bool isSkip { get; private set; }
    public float delayTime { get; private set; }

    public void Initialize() => delayTimer.Active = true;

    /// <summary>Called when a state begins. If it has no delay of its own, a running one goes on.</summary>
    public void SetSkipDelayTime()
    {
        delayTime = GetDelayTime();
        // A delay of 0 doesn't start the timer, but it has already replaced delayTime, so a timer
        // still running ends in the next Update that brings its time above 0.
        if (delayTime > 0) delayTimer.Active = true;
    }

    public float GetDelayTime() => gameMgr.GetGameState() switch
    {
        GameStateType.StadiumIntro => Row(IngameDirectionInfo.Direction_StadiumInfo_Time),
        GameStateType.TeamIntro => TeamIntroDelay,
        GameStateType.PitcherAdmission => Row(IngameDirectionInfo.Direction_PitcherAdmission_Time),
        GameStateType.BatterAdmission => Row(IngameDirectionInfo.Direction_BatterAdmission_Time),
        GameStateType.HomeRun => Row(IngameDirectionInfo.Direction_Homerun_Time),
        GameStateType.Score => Row(IngameDirectionInfo.Direction_Score_Time),
        GameStateType.ChangeInning => Row(IngameDirectionInfo.Direction_ChangeInning_Time),
        GameStateType.ChangePlayer => Row(IngameDirectionInfo.Direction_ChangePlayer_Time),
        GameStateType.Pause => Row(IngameDirectionInfo.Direction_Pause_Time),
        GameStateType.GameEnd => Row(IngameDirectionInfo.Direction_GameEnd_Time),
        GameStateType.GameExit => Row(IngameDirectionInfo.Direction_GameExit_Time),
        _ => 0,
    };

    static float Row(IngameDirectionInfo info) => IngameDirectionInfoTBL.GetSkipDelayTime(info);

    public void Update()
    {
        if (delayTimer.Active)
        {
            delayTimer.AddDeltaTime();
            // The frame that ends the delay reads no input. With 3 seconds for TeamIntro, a tap
            // counts from the frame after the time has passed 3.
            if (delayTimer.Time > delayTime) delayTimer.Active = false;
        }
        else if (Touches.AnyBegan || Keys.Began(Key.Space) || Keys.Began(Key.Enter)) OnSkip();
    }

    public bool OnSkip()
    {
        // Set before the jump, because SetGameState resets it. It therefore stays true only if no
        // state was set below.
        isSkip = true;
        var next = gameMgr.curModuleType switch
        {
            PlayModuleType.None or PlayModuleType.Max => GameStateType.Max,
            PlayModuleType.NetPlay or PlayModuleType.NetView => NetTarget(gameMgr.GetGameState()),
            _ => Target(gameMgr.GetGameState()),
        };
        // If a substitution follows, it must not be skipped together with this scene.
        if (next != GameStateType.Max && gameMgr.GetNextGameState() != GameStateType.ChangePlayer) gameMgr.SetGameState(next);
        return true;
    }

    /// <summary>
    /// Max means there is nowhere to jump: in Score or GameEnd, a tap only sets isSkip.
    /// </summary>
    static GameStateType Target(GameStateType state) => state switch
    {
        GameStateType.StadiumIntro or GameStateType.TeamIntro => GameStateType.PitcherAdmission,
        GameStateType.PitcherAdmission => GameStateType.BatterAdmission,
        GameStateType.BatterAdmission or GameStateType.ChangePlayer => GameStateType.PlayerCompare,
        GameStateType.HomeRun => GameStateType.Score,
        GameStateType.ChangeInning => GameStateType.ChangeInningEnd,
        _ => GameStateType.Max,
    };

    public void SetSkipState(bool value) => isSkip = value;
}
