using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Buttons that tell the fielders where to throw. The next fielder who gets the ball throws it there.</summary>
[Authored("tells the fielders where to throw")]
public sealed class DefenderControlUI : UIBase, IGameStateUI
{
    public enum defenderItem { hb, fb, sb, tb, throwball, total }

    [Authored("home, first, second, third, relay")] CommonControlItemUI[] item_button = [];

    static bool isMyDefense => TheMatch.defenseTeam is { isMyTeam: true };

    /// <summary>True if a runner tries to steal while the player's team is in the field.</summary>
    public static bool isStealAgainst => TheMatch.MatchInfo.isSteal && isMyDefense;

    public override void Init()
    {
        base.Init();
        item_button[(int)defenderItem.throwball].SetText(TextId.Throw);
    }

    [Authored] public void OnThrow_FB() => OnThrow(BaseType.Base_1);
    [Authored] public void OnThrow_SB() => OnThrow(BaseType.Base_2);
    [Authored] public void OnThrow_TB() => OnThrow(BaseType.Base_3);
    [Authored] public void OnThrow_HB() => OnThrow(BaseType.Base_H);

    /// <summary>Throws to first base if the ball was hit to the infield, or to the relay man if it was hit to the outfield.</summary>
    [Authored] public void OnRelay() => OnThrow(IsInfieldHit() ? BaseType.Base_1 : BaseType.Max);

    static void OnThrow(BaseType baseType)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        TheMatch.gameInterface?.OnThrow(baseType);
    }

    public static bool IsInfieldHit() => Engine.INFO_CONTAINER.hitBallCatchType is not (HITBALL_CATCH_TYPE.EasyOutfieldFly_Short
        or HITBALL_CATCH_TYPE.EasyOutfieldFly_Long or HITBALL_CATCH_TYPE.HardOutfieldFly or HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long);

    public void SetActive(GameStateType state)
    {
        SetActive(state == GameStateType.Control && TheMatch.MatchInfo.isManualGame && isMyDefense && !TheMatch.MatchInfo.isAutoDefense);
        if (isActive) item_button[(int)defenderItem.throwball].SetActive(!isStealAgainst);
    }

    public void OnEnter(GameStateType state) => SetActive(state);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
