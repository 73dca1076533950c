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

    /// <summary>Raised when the program ends: the last chance to close connections and save data.</summary>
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

    /// <summary>How long a frame waits for loads and web requests that are still running.</summary>
    protected virtual TimeSpan Patience => TimeSpan.Zero;

    /// <param name="isHalted">True while the window can't be seen: the game is paused and silent, and only its connections go on.</param>
    public void Frame(double seconds, bool isHalted = false)
    {
        Mixer.IsResting = isHalted;
        Loop.Run(seconds, isHalted);
        // RealDelta leaves out most of a long frame, in which the speakers have gone on playing.
        Mixer.Pass(Time.RealDelta);
        Keys.Forget();
        Touches.Forget();
    }

    /// <summary>Ends the program. The game, the window's close button and the end of a tour all do it this way.</summary>
    public void End()
    {
        if (IsEnding) return;
        IsEnding = true;
        if (Ending == null) return;
        // If one of the handlers fails, the others must still run, such as the one that saves the settings.
        foreach (var last in Ending.GetInvocationList().Cast<Action>())
            try { last(); }
            catch (Exception e) { World.Report(this, e); }
    }
}
