using Ballclub.Platform.Base;

namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    /// <summary>Something in the park that depends on hour, weather and quality.</summary>
    public abstract class EnvSetter : Component
    {
        /// <summary>
        /// Starts to change to the value that its table has for this key. <paramref name="lerp"/> says how far it is on the
        /// way to the next hour.
        /// </summary>
        public abstract void Setting(int key, float lerp, float changeTime);
        /// <summary>Called in each frame, for changes that take some time.</summary>
        public abstract void Changing(float deltaTime);
        /// <summary>Returns whether its table has a value for this key.</summary>
        public abstract bool Knows(int key);
    }

    /// <summary>The light in one half-inning.</summary>
    public sealed class TimeStep
    {
        [Authored("0 is day, 1 dusk, 2 night; 0.5 lies halfway between day and dusk")] public float keyTime;
        [Authored("seconds in which the light goes over into it")] public float changeTime = 60;
        [Authored("for what begins or ends with this step")] public int period;

        public int timeKey => (int)keyTime;
        public float lerpValue => keyTime - timeKey;
    }

    /// <summary>The light of an evening in a park, step by step, with everything that follows it.</summary>
    public sealed class EnvSetting(List<TimeStep> timeSteps)
    {
        EnvSetter[] setters = [];

        public int quality, weather;
        public EnvKey cfgKey => new(EnvKey.MakeKey(quality, weather, 0, 0));
        public IReadOnlyList<TimeStep> timeSteps { get; } = timeSteps;
        public int stepIndex { get; private set; }
        /// <summary>True if a light has been set.</summary>
        public bool isApplied => setters.Length > 0;

        public void Search()
        {
            setters = [.. GameWorld.Current.FindAll<EnvSetter>(hiddenToo: true)];
            Log.Output(tag, $"Graphics setting : search setter count({setters.Length})");
        }

        /// <summary>
        /// Changes to the light of a step. If a match has more half-innings than there are steps, the last one stays. A
        /// change time below 0 means the step's own time.
        /// </summary>
        public bool Apply(int step, float change, bool force)
        {
            if (setters.Length == 0) Search();
            if (setters.Length == 0)
            {
                Log.Error(tag, "Graphics setting : The setter(s) to apply does not exist!");
                return false;
            }
            step = Math.Clamp(step, 0, Math.Max(timeSteps.Count - 1, 0));
            if (step == stepIndex && !force)
            {
                Log.Warning(tag, $"Graphics setting : The steps are the same and can not be set! ({step})");
                return false;
            }
            stepIndex = step;
            if (timeSteps.Count == 0)
            {
                Log.Error(tag, $"Graphics setting : TimeStep object find failed! ({stepIndex}/{timeSteps.Count})");
                return false;
            }
            var wanted = timeSteps[step];
            var key = new EnvKey(EnvKey.MakeKey(quality, weather, wanted.period, wanted.timeKey));
            if (change < 0) change = wanted.changeTime;
            Log.Output(tag, $"Graphics setting : step({step}), key({key}), lerp({wanted.lerpValue}), change({change}), count({setters.Length})");
            foreach (var setter in setters)
                if (setter.IsAlive) setter.Setting(key.key, wanted.lerpValue, change);
            return true;
        }

        public void Update(float deltaTime)
        {
            foreach (var setter in setters)
                if (setter.IsAlive) setter.Changing(deltaTime);
        }
    }
}

/// <summary>The evening of a park. Everything that depends on the hour is below this object.</summary>
[Authored("the evening of a park, a step for each half inning; below it stands what follows it")]
public sealed partial class Graphics_EnvSetting : Component, IFrame
{
    [Authored] public List<Graphics.TimeStep> timeSteps = [];

    public Graphics.EnvSetting setting { get; private set; } = null!;

    protected override void OnCreated() => Graphics.Register(setting = new(timeSteps));

    /// <summary>If nobody plays in the park, it has the light of its first step.</summary>
    protected override void OnStart()
    {
        if (!setting.isApplied) setting.Apply(0, 0, true);
    }

    void IFrame.Frame() => setting.Update(Time.Delta);

    protected override void OnDestroyed()
    {
        // The next park may be registered already.
        if (Graphics.setting == setting) Graphics.Remove();
    }
}
