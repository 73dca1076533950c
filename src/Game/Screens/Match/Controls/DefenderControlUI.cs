using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Tells the fielders where the ball shall go. Whoever gets it next throws there.</summary>
[Authored("tells the fielders where to throw")]
public sealed class DefenderControlUI : UIBase, IGameStateUI
{
    public enum defenderItem { hb, fb, sb, tb, throwball, total }

    /// <summary>Seconds from one light to the next.</summary>
    public const float Blink = 0.4f;

    /// <summary>In the order of the buttons.</summary>
    static readonly MBaseType[] Bases = [MBaseType.BaseH, MBaseType.Base1, MBaseType.Base2, MBaseType.Base3, MBaseType.Relay];

    [Authored("home, first, second, third, relay")] CommonControlItemUI[] item_button = [];

    /// <summary>For a player who doesn't know yet that his men wait for him.</summary>
    public ThrowLessonUI? lesson { get; set; }

    static Vell.Mechanism.DefenseManager Director => Vell.Mechanism.Instance.DEFENSE_MANAGER;

    static bool isMyDefense => Match.Instance.defenseTeam is { isMyTeam: true };

    /// <summary>Somebody steals against the player's catcher.</summary>
    public static bool isStealAgainst => Match.Instance.MatchInfo.isSteal && isMyDefense;

    /// <summary>A fielder will throw as soon as he can.</summary>
    public static bool isOrdered => Director.USER_CONTROL_MANAGER.ReservedBase != MBaseType.None;

    public override void Init()
    {
        base.Init();
        item_button[(int)defenderItem.throwball].SetText(TextId.Throw);
    }

    [Authored] public void OnThrow_FB() => OnThrow(BaseType.Base_1);
    [Authored] public void OnThrow_SB() => OnThrow(BaseType.Base_2);
    [Authored] public void OnThrow_TB() => OnThrow(BaseType.Base_3);
    [Authored] public void OnThrow_HB() => OnThrow(BaseType.Base_H);

    /// <summary>
    /// From the outfield to the man between, and from him ahead of the foremost runner. A ball hit to the infield goes to first; one
    /// that got away, or that somebody has caught, goes there only if nobody is under way to another base. After a pitch that got
    /// away and has moved everybody up, nobody is left to be thrown out.
    /// </summary>
    [Authored]
    public void OnRelay()
    {
        bool isInfield = IsInfieldHit(), isToFirst = isInfield && Vell.Mechanism.DTimeExpectManager.IsFirstOpen;
        if (!isToFirst && (isInfield || Director.IsBallIn) && NextBase is var next and not MBaseType.None) OnThrow((BaseType)next);
        else if (isToFirst || Match.Instance.gameInfo is not { isWildPitch: true }) OnThrow(isInfield ? BaseType.Base_1 : BaseType.Max);
    }

    void OnThrow(BaseType baseType)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        lesson?.OnDone();
        Match.Instance.gameInterface?.OnThrow(baseType);
    }

    /// <summary>Where the foremost runner under way wants to go.</summary>
    static MBaseType NextBase
    {
        get
        {
            for (var b = MBaseType.BaseH; b > MBaseType.Base1; b--)
                if (AIFunc.GetBaseAheadRunner(b, false) is { isOut: false, isScore: false, isBaseReach: false }) return b;
            return MBaseType.None;
        }
    }

    static bool IsInfieldHit() => Vell.Mechanism.Instance.INFO_CONTAINER.hitBallCatchType is not (HITBALL_CATCH_TYPE.EasyOutfieldFly_Short
        or HITBALL_CATCH_TYPE.EasyOutfieldFly_Long or HITBALL_CATCH_TYPE.HardOutfieldFly or HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long);

    public void SetActive(GameStateType state)
    {
        SetActive(state == GameStateType.Control && Match.Instance.MatchInfo.isManualGame && isMyDefense && !Match.Instance.MatchInfo.isAutoDefense && !MiniMapUI.isPitchLost);
        if (isActive && item_button.Length > (int)defenderItem.throwball) item_button[(int)defenderItem.throwball].SetActive(!isStealAgainst);
    }

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        OnUpdate(state);
    }

    public void OnUpdate(GameStateType state)
    {
        if (isActive) ShowOrder();
    }

    /// <summary>
    /// An order that came before the fielder could throw stays lit until he does. Without one the relay blinks, and with it the
    /// base where the batter can be beaten, until the player knows.
    /// </summary>
    void ShowOrder()
    {
        var ordered = Director.USER_CONTROL_MANAGER.ReservedBase;
        bool isBeatable = isAsked && IsInfieldHit() && Director.TIME_EXPECT_MANAGER.CanBeatBatter;
        bool isLit = isBeatable && lesson?.Watch() == true || isAsked && Time.Now % Blink < Blink / 2;
        for (int i = 0; i < item_button.Length; i++)
            item_button[i].SetActiveItemObject(ordered == Bases[i] || isLit && (i == (int)defenderItem.throwball || i == (int)defenderItem.fb && isBeatable && lesson is { isNeeded: true, isLate: false }));
    }

    /// <summary>
    /// A fielder has the ball, and keeps it until he is told where to throw. From the infield it would go to first, from the
    /// relay man ahead of a runner: only while somebody is on his way there.
    /// </summary>
    public static bool isAsked => Director is { USER_CONTROL_MANAGER.ReservedBase: MBaseType.None, THROW_MANAGER.IsUnderWay: false }
        && Match.Instance.gameInfo is { outCount: < 3 } && Director.Holder is { } holder
        && (IsInfieldHit() ? Vell.Mechanism.DTimeExpectManager.IsFirstOpen : !holder.isInfielder || NextBase != MBaseType.None);

    public void OnExit(GameStateType state) { }
}
