/*
 * Turns button presses into orders for runners. Each handler plays a click and passes its order to
 * TheMatch.gameInterface, without which nothing is sent. On each new state OnEnter decides afresh
 * whether the buttons are visible. The two buttons for all runners also play an animation when
 * pressed, which is rewound the next time the panel is shown.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Buttons that send runners forward or back while the ball is in play, one by one or all together.</summary>
[Authored("sends runners on or back")]
public sealed class RunnerControlUI : UIBase, IGameStateUI
{
    [Authored] CommonControlItemUI? item_advanceAll = null, item_returnAll = null;

    public override void Init()
    {
        base.Init();
        item_advanceAll?.SetText(TextId.AllGo);
        item_returnAll?.SetText(TextId.AllBack);
    }

    /// <summary>
    /// The base is the one in the button's name: second, third or home for going on, first, second
    /// or third for going back.
    /// </summary>
    [Authored] public void OnAdvance2B() => OnRun(BaseType.Base_2, true);
    [Authored] public void OnAdvance3B() => OnRun(BaseType.Base_3, true);
    [Authored] public void OnAdvanceHB() => OnRun(BaseType.Base_H, true);
    [Authored] public void OnReturn1B() => OnRun(BaseType.Base_1, false);
    [Authored] public void OnReturn2B() => OnRun(BaseType.Base_2, false);
    [Authored] public void OnReturn3B() => OnRun(BaseType.Base_3, false);
    [Authored] public void OnAdvanceAll() => OnAll(true, item_advanceAll);
    [Authored] public void OnReturnAll() => OnAll(false, item_returnAll);

    static void OnRun(BaseType baseType, bool advance)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        TheMatch.gameInterface?.OnRun(baseType, advance);
    }

    static void OnAll(bool advance, CommonControlItemUI? item)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        TheMatch.gameInterface?.OnRunAll(advance);
        item?.SetPlayAniObject();
    }

    public void SetActive(GameStateType state)
    {
        // Entering a state other than Control hides the buttons, so they are never left over from
        // an earlier play.
        SetActive(state == GameStateType.Control && TheMatch.MatchInfo.isManualGame && TheMatch.attackTeam is { isMyTeam: true } && !MiniMapUI.isBigHomerun);
        if (!isActive) return;
        item_advanceAll?.SetRewindAniObject();
        item_returnAll?.SetRewindAniObject();
    }

    public void OnEnter(GameStateType state) => SetActive(state);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
