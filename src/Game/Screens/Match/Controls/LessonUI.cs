using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;

namespace Ballclub;

/// <summary>
/// What a player learns where he needs it: at the first chance the match stands still and the coach says what to press. She says it
/// once; the button goes on blinking until he has pressed it often enough to know.
/// </summary>
/// <param name="told">The setting that she has spoken.</param>
/// <param name="done">The setting that counts how often he has done it.</param>
public abstract class LessonUI(string told, string done) : UIBase, IGameStateUI
{
    const int Known = 3;

    [Authored("the coach, once")] protected SceneObject words = null!;

    /// <summary>She speaks, and the match waits.</summary>
    public bool isSpeaking => words.Shown;

    /// <summary>He hasn't done it often enough to know.</summary>
    public bool isNeeded { get; private set; }

    public virtual void OnEnter(GameStateType state)
    {
        if (state == GameStateType.Control) isNeeded = SettingsFile.Main.GetInt(done) < Known;
    }

    public virtual void OnUpdate(GameStateType state)
    {
        // Time was called meanwhile, and is over.
        if (isSpeaking && Match.Instance.gameMgr is { pause: false }) words.Active = false;
    }

    public void OnExit(GameStateType state) { }

    /// <summary>Now is the moment to do it. True when the coach begins to speak of it.</summary>
    protected bool Tell()
    {
        if (!isNeeded || SettingsFile.Main.GetInt(told) > 0) return false;
        SettingsFile.Main.SetInt(told, 1);
        words.Active = true;
        Match.Instance.gameInterface?.OnPause(true);
        return true;
    }

    /// <summary>He does it. Whoever has listened is heard at once.</summary>
    public virtual void OnDone()
    {
        if (isNeeded) SettingsFile.Main.SetInt(done, SettingsFile.Main.GetInt(done) + 1);
        if (isSpeaking) OnClickWords();
    }

    [Authored]
    public void OnClickWords()
    {
        words.Active = false;
        Match.Instance.gameInterface?.OnPause(false);
    }
}
