using Ballclub.Platform.Assets;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.Sound;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Host;

/// <summary>
/// The running program: its world and its frames. What differs between a window and a headless run is only who calls
/// <see cref="Frame"/>, with how much time, and what listens to the stages of <see cref="Loop"/>.
/// </summary>
public class GameHost
{
    public static GameHost Current { get; private set; } = null!;

    public GameWorld World { get; }
    public FrameLoop Loop { get; }
    public Mixer Mixer { get; }

    /// <summary>The program ends after this frame.</summary>
    public bool IsEnding { get; private set; }

    /// <summary>The last chance to close connections and write what is open.</summary>
    public event Action? Ending;

    static GameHost()
    {
        AssetKinds.Add(static file => Library.Main.Build(file), [".tree"], shared: false);
        AssetKinds.Add(SoundClip.Read, [".wav", Ogg.Ending]);
    }

    /// <param name="start">The local date at the first frame.</param>
    public GameHost(DateTime start)
    {
        Time.Reset(start);
        Chance.Seed(1);
        Keys.ReleaseAll();
        Touches.Set();
        Screen.Size = Screen.Reference;
        World = new GameWorld();
        Loop = new FrameLoop(World);
        Mixer = Mixer.Of(World);
        Loop.PassInput += Pointers.Of(World).Route;
        Loop.FinishLoads += () => Job.Deliver(Patience);
        Current = this;
    }

    /// <summary>How long a frame waits for loads and web answers that are on their way.</summary>
    protected virtual TimeSpan Patience => TimeSpan.Zero;

    /// <param name="isHalted">Nobody looks: the game stands still and is silent, and only its connections go on.</param>
    public void Frame(double seconds, bool isHalted = false)
    {
        Mixer.IsResting = isHalted;
        Loop.Run(seconds, isHalted);
        // Not the length of a hitch: speakers have played on through it.
        Mixer.Pass(Time.RealDelta);
        Keys.Forget();
        Touches.Forget();
    }

    /// <summary>Ends the program, whoever asks: the game, the window's cross or the end of a tour.</summary>
    public void End()
    {
        if (IsEnding) return;
        IsEnding = true;
        if (Ending == null) return;
        // One that fails must not keep the settings from being written.
        foreach (var last in Ending.GetInvocationList().Cast<Action>())
            try { last(); }
            catch (Exception e) { World.Report(this, e); }
    }
}
