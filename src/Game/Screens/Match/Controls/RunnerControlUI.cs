using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Sends runners on or back while the ball is in play, one by one or all together.</summary>
[Authored("sends runners on or back")]
public sealed class RunnerControlUI : UIBase, IGameStateUI
{
    const int AdvanceText = TextId.AllGo, ReturnText = TextId.AllBack;

    [Authored] CommonControlItemUI? item_advanceAll = null, item_returnAll = null;

    /// <summary>The base that each runner shall go on to, the batter first.</summary>
    readonly MBaseType[] ordered = new MBaseType[4];
    /// <summary>Who was sent because the button blinked for him: only as long as it would.</summary>
    readonly bool[] isAdvised = new bool[4];

    /// <summary>A runner would get further if he were sent, and nobody has done so yet.</summary>
    public bool isAsking { get; private set; }

    /// <summary>For a player who doesn't know yet that his men wait for him.</summary>
    public RunLessonUI? lesson { get; set; }

    static GameInterface? gameInterface => Instance.gameInterface;

    public override void Init()
    {
        base.Init();
        item_advanceAll?.SetText(AdvanceText);
        item_returnAll?.SetText(ReturnText);
    }

    [Authored] public void OnAdvance2B() => OnRun(BaseType.Base_2, true);
    [Authored] public void OnAdvance3B() => OnRun(BaseType.Base_3, true);
    [Authored] public void OnAdvanceHB() => OnRun(BaseType.Base_H, true);
    [Authored] public void OnReturn1B() => OnRun(BaseType.Base_1, false);
    [Authored] public void OnReturn2B() => OnRun(BaseType.Base_2, false);
    [Authored] public void OnReturn3B() => OnRun(BaseType.Base_3, false);
    [Authored] public void OnAdvanceAll() => OnAll(true, item_advanceAll);
    [Authored] public void OnReturnAll() => OnAll(false, item_returnAll);

    void OnRun(BaseType baseType, bool advance)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (advance) lesson?.OnDone();
        gameInterface?.OnRun(baseType, advance);
        Array.Clear(ordered);
        Array.Clear(isAdvised);
        if (!advance) return;
        for (int i = 0; i < ordered.Length; i++)
            if (IsOnHisWay(i, (MBaseType)baseType)) ordered[i] = (MBaseType)baseType;
    }

    void OnAll(bool advance, CommonControlItemUI? item)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (advance) lesson?.OnDone();
        Array.Clear(isAdvised);
        if (advance && isAsking) SendAsked();
        else
        {
            for (int i = 0; i < ordered.Length; i++) ordered[i] = advance && Runner(i) is { } runner ? runner.targetBase + 1 : MBaseType.None;
            gameInterface?.OnRunAll(advance);
        }
        item?.SetPlayAniObject();
    }

    /// <summary>Whoever follows the blinking sends those whom it is for, and not the man behind them into a sure out.</summary>
    void SendAsked()
    {
        for (int i = ordered.Length - 1; i >= 0; i--)
        {
            if (Runner(i) is not { } runner || !AIFunc.IsWorthRunning(runner)) continue;
            (ordered[i], isAdvised[i]) = (runner.targetBase + 1, true);
            gameInterface?.OnRun((BaseType)ordered[i], true);
        }
    }

    // --- Orders that came early

    static RunnerAI? Runner(int index) => Vell.Mechanism.Instance.OFFENSE_MANAGER.GetRunner(index);

    /// <summary>He runs to the base before it, but is too far away to be sent further.</summary>
    static bool IsOnHisWay(int index, MBaseType Base) => Base <= MBaseType.BaseH && Runner(index) is { isOut: false, isAdvance: true, currState: RunnerState.Run } runner && runner.targetBase == Base - 1;

    /// <summary>
    /// A runner can be sent on only when he is near his base; an order that came before is kept until then, and the ring is lit.
    /// It blinks while the computer would send somebody on.
    /// </summary>
    void FollowOrders()
    {
        bool isKept = false, isHeard = false;
        isAsking = false;
        for (int i = ordered.Length - 1; i >= 0; i--)
        {
            if (isAdvised[i] && (Runner(i) is not { } advised || !AIFunc.IsWorthRunning(advised))) (ordered[i], isAdvised[i]) = (MBaseType.None, false);
            if (ordered[i] != MBaseType.None && IsOnHisWay(i, ordered[i]) && Runner(i)!.reserveBase < ordered[i]) gameInterface?.OnRun((BaseType)ordered[i], true);
            if (ordered[i] == MBaseType.None || !IsOnHisWay(i, ordered[i])) ordered[i] = MBaseType.None;
            else isKept = true;
            if (ordered[i] != MBaseType.None || Runner(i) is not { } runner || !AIFunc.IsWorthRunning(runner)) continue;
            isAsking = true;
            isHeard |= AIFunc.IsAtBase(runner, runner.targetBase);
        }
        // While the coach speaks of it, everything stands still, the blinking too: then the ring is lit.
        bool isTold = lesson?.Watch(isAsking && Instance.attackTeam is { autoBaseRun: false }, isHeard) == true;
        item_advanceAll?.SetActiveItemObject(isTold || (isAsking ? Time.Now % DefenderControlUI.Blink < DefenderControlUI.Blink / 2 : isKept));
    }

    public void SetActive(GameStateType state)
    {
        SetActive(state == GameStateType.Control && Instance.MatchInfo.isManualGame && Instance.attackTeam is { isMyTeam: true } && !MiniMapUI.isBigHomerun && !MiniMapUI.isPitchLost);
        Array.Clear(ordered);
        Array.Clear(isAdvised);
        if (!isActive) return;
        item_advanceAll?.SetRewindAniObject();
        item_returnAll?.SetRewindAniObject();
    }

    public void OnEnter(GameStateType state) => SetActive(state);
    public void OnUpdate(GameStateType state)
    {
        if (isActive) FollowOrders();
    }

    public void OnExit(GameStateType state) { }
}
