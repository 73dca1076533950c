using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub;

/// <summary>
/// Teaches that a fielder keeps the ball until he is told where to throw, at the first ball with which the batter can still be
/// beaten. Whoever lets him wait too long hears why the batter was safe.
/// </summary>
[Authored("teaches to throw")]
public sealed class ThrowLessonUI() : LessonUI("ThrowingTold", "FieldersThrown")
{
    /// <summary>Seconds for which a fielder may hold the ball without being late, and those that every throw takes.</summary>
    const float Prompt = 0.5f, ShortestThrow = 0.3f;

    [Authored("why the batter was safe")] SceneObject late = null!;

    float held;
    int outs;
    bool isFirst;

    public bool isLate => late.Active;

    public override void OnEnter(GameStateType state)
    {
        base.OnEnter(state);
        if (state == GameStateType.Control) (held, outs) = (0, Engine.INFO_CONTAINER.outCount);
        else SetFirst(false);
        if (state is not (GameStateType.Control or GameStateType.TurnEnd)) late.Active = false;
    }

    public override void OnUpdate(GameStateType state)
    {
        base.OnUpdate(state);
        if (state == GameStateType.Control && held > Prompt && IsBatterSafe()) late.Active = true;
    }

    bool IsBatterSafe() => Engine.INFO_CONTAINER.outCount == outs && Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER) is { isOut: false } batter
        && (batter is { isBaseReach: true, currentBase: >= MBaseType.Base1 } || DefenderControlUI.isAsked && AIFunc.GetRunnerRemainTime(MBaseType.Base1) < ShortestThrow);

    /// <summary>A fielder has the ball and would beat the batter, if only he threw. True when the coach begins to speak of it.</summary>
    public bool Watch()
    {
        held += Time.Delta;
        bool isTold = Tell();
        if (isTold) SetFirst(true);
        return isTold;
    }

    /// <summary>Nobody's first throw goes wide.</summary>
    void SetFirst(bool value)
    {
        if (isFirst == value) return;
        isFirst = value;
        Engine.OPTION.AddFlag(Option.Flag.Disable_ThrowError, value);
    }
}
