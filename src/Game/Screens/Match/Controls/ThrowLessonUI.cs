using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub;

/// <summary>
/// Teaches that a fielder keeps the ball until he is told where to throw. At the first ball with which the batter can still be
/// beaten the match stands still and the coach says so. Whoever lets him wait too long hears why the batter was safe.
/// </summary>
[Authored("teaches to throw")]
public sealed class ThrowLessonUI : UIBase, IGameStateUI
{
    /// <summary>Throws after which a player knows.</summary>
    const int Known = 3;
    /// <summary>Seconds for which a fielder may hold the ball without being late, and those that every throw takes.</summary>
    const float Prompt = 0.5f, ShortestThrow = 0.3f;
    const string Thrown = "FieldersThrown", Told = "ThrowingTold";

    [Authored("the coach, once")] SceneObject words = null!;
    [Authored("why the batter was safe")] SceneObject late = null!;

    float held;
    int outs;
    bool isFirst;

    /// <summary>She speaks, and the match waits for a throw.</summary>
    public bool isSpeaking => words.Shown;
    public bool isLate => late.Active;

    /// <summary>The player hasn't thrown often enough to know where the ball goes.</summary>
    public bool isNeeded { get; private set; }

    public void OnEnter(GameStateType state)
    {
        if (state == GameStateType.Control) (held, outs, isNeeded) = (0, Engine.INFO_CONTAINER.outCount, SettingsFile.Main.GetInt(Thrown) < Known);
        else SetFirst(false);
        if (state is not (GameStateType.Control or GameStateType.Score or GameStateType.TurnEnd)) late.Active = false;
    }

    public void OnUpdate(GameStateType state)
    {
        // Time was called meanwhile, and is over.
        if (isSpeaking && Match.Instance.gameMgr is { pause: false }) words.Active = false;
        if (state == GameStateType.Control && held > Prompt && IsBatterSafe()) late.Active = true;
    }

    public void OnExit(GameStateType state) { }

    bool IsBatterSafe() => Engine.INFO_CONTAINER.outCount == outs && Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER) is { isOut: false } batter
        && (batter is { isBaseReach: true, currentBase: >= MBaseType.Base1 } || DefenderControlUI.isAsked && AIFunc.GetRunnerRemainTime(MBaseType.Base1) < ShortestThrow);

    /// <summary>A fielder has the ball and would beat the batter, if only he threw. True when the coach begins to speak of it.</summary>
    public bool Watch()
    {
        held += Time.Delta;
        if (!isNeeded || SettingsFile.Main.GetInt(Told) > 0) return false;
        SettingsFile.Main.SetInt(Told, 1);
        SetFirst(true);
        words.Active = true;
        Match.Instance.gameInterface?.OnPause(true);
        return true;
    }

    /// <summary>Nobody's first throw goes wide.</summary>
    void SetFirst(bool value)
    {
        if (isFirst == value) return;
        isFirst = value;
        Engine.OPTION.AddFlag(Option.Flag.Disable_ThrowError, value);
    }

    public void OnThrow()
    {
        if (isNeeded) SettingsFile.Main.SetInt(Thrown, SettingsFile.Main.GetInt(Thrown) + 1);
        if (isSpeaking) OnClickWords();
    }

    [Authored]
    public void OnClickWords()
    {
        words.Active = false;
        Match.Instance.gameInterface?.OnPause(false);
    }
}
