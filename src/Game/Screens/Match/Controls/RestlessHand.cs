using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;

namespace Ballclub;

/// <summary>
/// Plays a match in tools and tests and presses anything at any moment. It bats and pitches well enough for a real match,
/// and meanwhile tries all controls with two fingers and the keys. It never leaves the match, and logs everything that it
/// does.
/// </summary>
/// <param name="seed">The seed of everything that it does.</param>
public sealed class RestlessHand(GameHost host, ulong seed = 1)
{
    /// <summary>How many presses <see cref="Last"/> lists.</summary>
    const int Remembered = 12;
    /// <summary>By how many seconds its swings are too early or too late, as a standard deviation.</summary>
    const float Off = 0.05f;

    readonly Chance chance = new(seed);
    readonly Fingers fingers = new();
    readonly Queue<string> last = new();
    float wait, away, pace, error;
    bool isSwinging;
    GameStateType seen;

    // --- The player's machine and preferences

    /// <summary>Possible frame rates, which depend on the machine, the screen and the settings.</summary>
    static readonly int[] rates = [240, 144, 60, 60, 50, 30, 20, 10];
    /// <summary>How many seconds the program may stand still, for example because the window is dragged or the machine sleeps.</summary>
    static readonly double[] halts = [0.3, 3, 40];
    /// <summary>Possible sizes of the window.</summary>
    static readonly Vector2[] sizes = [Screen.Reference, Screen.Reference, new(640, 360), new(1920, 1200), new(3440, 1440)];
    /// <summary>The average number of frames between two standstills, and between two changes of the window's size.</summary>
    const int HaltFrames = 3000, SizeFrames = 10000;
    int rate;

    public static int FindRate(Chance chance) => rates[chance.Range(0, rates.Length)];

    /// <summary>The length of the next frame in seconds.</summary>
    public double Frame { get; private set; } = Time.Step;

    /// <summary>Something that this player tries again and again. Without it, these controls would be pressed too seldom.</summary>
    enum Fancy { Nothing, Runners, Walks, Bench, Max }
    Fancy fancy;

    /// <summary>Chooses the length of the next frame, and sometimes lets the program stand still or changes the window's size.</summary>
    void Live()
    {
        if (rate == 0) (rate, fancy) = (FindRate(chance), (Fancy)chance.Range(0, (int)Fancy.Max));
        Frame = rate == 60 ? Time.Step : chance.Range(0.8f, 1.2f) / rate;
        // Waits until the effect of the last press has been checked.
        if (pressed != "") return;
        if (chance.Range(0, HaltFrames) == 0) Tell($"waits {Frame = halts[chance.Range(0, halts.Length)]} s for his machine");
        if (fingers.IsFree && chance.Range(0, SizeFrames) == 0) Tell($"has a window of {Screen.Size = sizes[chance.Range(0, sizes.Length)]}");
    }

    static GameManager? match => TheMatch.gameMgr;
    static GamePlaySceneUI? screens => (AppScene.scene as GamePlayScene)?.sceneUI;

    /// <summary>The last presses, with their game time in seconds.</summary>
    public string Last => string.Join(", ", last);

    void Tell(string what)
    {
        Log.Info($"[HAND] {what}");
        pressed = "";
        last.Enqueue($"{Time.Now:f1} {what}");
        if (last.Count > Remembered) last.Dequeue();
    }

    /// <summary>Decides what to press in this frame.</summary>
    public void Move()
    {
        Live();
        if (away > 0)
        {
            away -= (float)Time.RealDelta;
            return;
        }
        if (!fingers.Move(IsBarred)) pressed = "";
        if (match is not { } running || AppScene.scene is not GamePlayScene { loadScene: null }) return;
        var state = running.GetGameState();
        if (state != seen) Enter(state);
        if (state == GameStateType.Throw && running.attackTeam.isControl && !running.pause) Bat();
        CheckAnswer();
        if (fingers.HasLifted || pressed != "" && IsStill) return;
        // While a window is open, only one finger is used.
        if ((wait -= (float)Time.RealDelta) > 0 || running.pause && !fingers.IsFree) return;
        wait = pace * chance.Range(0.2f, 2f) * Hurry(running);
        Try(running);
    }

    /// <summary>
    /// Called when the match enters a new state. At the first call, chooses how fast this player presses: from slowly to
    /// without a break.
    /// </summary>
    void Enter(GameStateType state)
    {
        if (pace == 0) pace = chance.Range(0, 3) switch { 0 => 0.25f, 1 => 0.6f, _ => 1.5f };
        seen = state;
        if (state != GameStateType.ThrowStart) return;
        isSwinging = chance.Range(0, 10) < 7;
        error = (chance.Value + chance.Value + chance.Value - 1.5f) * 2 * Off;
    }

    /// <summary>A factor for the time between two presses. The player needs more time where there is something to look at.</summary>
    static float Hurry(GameManager running) => running.pause ? 0.6f : running.GetGameState() switch
    {
        GameStateType.Ready2Hit or GameStateType.ThrowRelease => 1,
        GameStateType.Throw when running.attackTeam.isControl => 4,
        GameStateType.Throw or GameStateType.Hit or GameStateType.Hold or GameStateType.Control or GameStateType.ThrowEnd => 0.8f,
        _ => 2,
    };

    void Bat()
    {
        if (!isSwinging || match!.gameInfo.isSwing || !PlayingHand.IsMeeting(error)) return;
        isSwinging = false;
        if (Controls().Find(static one => (one.Control as PressControl)?.Key == Key.Space) is { Control: { } control } swing) Press(control, swing.Place, 0.1f);
    }

    void Try(GameManager running)
    {
        switch (chance.Range(0, 400))
        {
            case 0:
                Leave();
                return;
            case < 6:
                Tell("presses Escape");
                fingers.Strike(Key.Escape, 0.1f);
                return;
            case < 20:
                var key = (Key)(Key.Left + chance.Range(0, 4));
                Tell($"holds {key}");
                fingers.Strike(key, chance.Range(0.05f, 0.6f));
                return;
            // Not during a pause: a short drag counts as a press, and might hit the button that ends the match.
            case < 26 when !running.pause:
                Drag(new Vector2(chance.Value, chance.Value) * Screen.Size);
                return;
            case var more when more < (fancy == Fancy.Walks ? 120 : 36) && Stick is { } stick:
                Drag((stick.Low + stick.High) / 2);
                return;
        }
        var all = Controls();
        float sum = 0;
        foreach (var (control, _) in all) sum += Appeal(control);
        // If there is little to press, a staged scene is running, which a press anywhere ends.
        float drawn = chance.Value * Math.Max(sum, 1);
        if (drawn >= sum)
        {
            if (running.pause || running.gameJumper.GetDelayTime() == 0) return;
            Tell("goes on");
            if (chance.Range(0, 2) == 0) fingers.Strike(Key.Space, 0.1f);
            else fingers.Touch(new Vector2(0.5f, 0.12f) * Screen.Size, 0.1f);
            return;
        }
        var (chosen, at) = all.Find(one => (drawn -= Appeal(one.Control)) < 0);
        if (chosen != null) Press(chosen, at, chance.Range(0, 10) == 0 ? chance.Range(0.2f, 2f) : 0.1f);
    }

    /// <summary>The area of the stick that moves the pitcher's aim or the batter's guess box.</summary>
    static (Vector2 Low, Vector2 High)? Stick => Array.Find([screens?.uiPitcher?.joystickUI, screens?.uiBatter?.joystickUI], static stick => stick is { isActiveInHierarchy: true })?.rectTransform.Pixels;

    void Drag(Vector2 place)
    {
        if (IsBarred(place)) return;
        var way = new Vector2(chance.Range(-300f, 300f), chance.Range(-300f, 300f));
        Tell($"drags from {place:f0} by {way:f0} a second");
        fingers.Touch(place, chance.Range(0.05f, 0.8f), way);
    }

    /// <summary>Returns true if there is a control that must never be pressed.</summary>
    bool IsBarred(Vector2 place) => Canvases.Of(host.World).Hit(place)?.GetAbove<Control>() is { } control && Appeal(control) == 0;

    List<(Control Control, Vector2 Place)> Controls() => Sight.Controls(host.World);

    /// <summary>
    /// How often a control is pressed compared to others. It is 0 for one that ends the match, and low for one that would
    /// give a play away.
    /// </summary>
    float Appeal(Control control) => (control as PressControl)?.Key switch
    {
        _ when control.Object.Name == "btnExit" => 0,
        // Chooses another player to replace than the batter or the pitcher.
        _ when control.Object.Name == "button_OutPlayerChange" => fancy == Fancy.Bench ? 12 : 1,
        _ when control.Object.Name is "btn_PlayerChange" or "button_Change" or "button_Complete" or "btnOK" => 4,
        _ when control.Object.Name == "go_CloseButton" => 0.2f,
        Key.Space => 5,
        Key.Enter => 2,
        Key.I => fancy == Fancy.Walks ? 2 : 0.04f,
        Key.V => 0.2f,
        _ when control.Object.Name == "btnTime" => fancy == Fancy.Bench ? 0.6f : 0.1f,
        // The keys for steals and pick-offs.
        Key.A or Key.D or Key.W when fancy == Fancy.Runners && match!.GetGameState() == GameStateType.Ready2Hit => 3,
        _ when control.Object.GetAbove<PitcherControlUI>() != null => 0.3f,
        _ => 1,
    };

    void Press(Control control, Vector2 place, float seconds)
    {
        Tell($"presses {control.Describe()}");
        Expect(control);
        var isOver = control.Object.GetAbove<PitcherControlUI>() != null && (control as PressControl)?.Key == Key.Space ? Release() : null;
        if (isOver != null) seconds = 5;
        if (control is PressControl { Key: not Key.None and var key } && chance.Range(0, 2) == 0) fingers.Strike(key, seconds, isOver);
        else fingers.Touch(place, seconds, isOver: isOver);
    }

    // --- Whether a press has done something

    /// <summary>After this many seconds, the effect of a press must be visible.</summary>
    const float Answer = 0.4f;
    string pressed = "", before = "";
    double answerBy;

    /// <summary>
    /// Prepares to check that a press has a visible effect. That only works while nothing moves and no other key or
    /// finger is held. The tutorial's texts are left out, since a new one ignores presses for a moment, and so is the
    /// notice of a lost connection.
    /// </summary>
    void Expect(Control control)
    {
        if (!IsStill || !fingers.IsFree || control is Toggle { IsOn: true, Group: not null } || control.Object.GetAbove<TutorialUI>() != null || control.Object.GetAbove<NetworkUI>() != null) return;
        (pressed, before, answerBy) = (control.Describe(), Look(), Time.RealNow + Answer);
    }

    bool IsStill => match!.pause || match.GetGameState() == GameStateType.Ready2Hit;

    string Look() => $"{match!.GetGameState()} {match.pause} {GameCamera.Inst.cameraType} {Sight.Describe(host.World)}";

    void CheckAnswer()
    {
        // During a request to the server no press has an effect, and the waiting overlay only becomes visible after a moment.
        if (WaitingUI.main is { isActiveInHierarchy: true }) pressed = "";
        if (pressed == "") return;
        if (!fingers.IsFree) answerBy = Time.RealNow + Answer;
        if (Time.RealNow < answerBy) return;
        if (Look() == before) Log.Error($"[HAND] nothing has come of {pressed}");
        pressed = "";
    }

    /// <summary>Chooses when to release the ball: most often in the best band of the gauge.</summary>
    Func<bool> Release()
    {
        var part = chance.Range(0, 2) == 0 ? PitchRelease.Perfect : (PitchRelease)chance.Range(0, (int)PitchRelease.Max);
        return () => match is { pause: false } running && running.GetGameState() != GameStateType.Ready2Hit
            && (running.GetGameState() != GameStateType.ThrowRelease || screens?.uiPitcher?.pitcherGaugeUI is { } gauge && gauge.pitchRelease >= part);
    }

    /// <summary>The player changes to another window for a while. All keys and fingers are released.</summary>
    void Leave()
    {
        Tell("leaves the window");
        fingers.LetGo();
        away = chance.Range(0.5f, 10f);
    }
}
