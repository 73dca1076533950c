namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    /// <summary>Something in the park that follows the time of day.</summary>
    public abstract class EnvSetter : Component
    {
        /// <param name="time">Which hour, and the way from it to the next.</param>
        public abstract void Setting(float time, int weather, float changeTime);
        /// <summary>Each frame, for changes that take a while.</summary>
        public abstract void Changing(float deltaTime);
    }

    /// <summary>The light of each half inning.</summary>
    public sealed class EnvSetting
    {
        /// <summary>The whole part is an hour, the rest the way to the next one.</summary>
        public readonly record struct TimeStep(float keyTime, float changeTime);

        EnvSetter[] setters = [];

        public int quality, weather;
        public List<TimeStep> timeSteps { get; } = [];
        public int stepIndex { get; private set; }

        public void Search() => setters = [.. GameWorld.Current.FindAll<EnvSetter>(hiddenToo: true)];

        /// <summary>A match that goes on longer than the steps keeps the last one.</summary>
        public bool Apply(int step, float change, bool force)
        {
            if (setters.Length == 0) Search();
            if (setters.Length == 0)
            {
                Log.Error("M.GRPC", "Graphics setting : The setter(s) to apply does not exist!");
                return false;
            }
            step = Math.Clamp(step, 0, timeSteps.Count - 1);
            if (step == stepIndex && !force)
            {
                Log.Warning("M.GRPC", $"Graphics setting : The steps are the same and can not be set! ({step})");
                return false;
            }
            stepIndex = step;
            var (time, own) = timeSteps[step];
            foreach (var setter in setters)
                if (setter.IsAlive) setter.Setting(time, weather, change >= 0 ? change : own);
            return true;
        }

        public void Update(float deltaTime)
        {
            foreach (var setter in setters)
                if (setter.IsAlive) setter.Changing(deltaTime);
        }
    }
}

/// <summary>Brings the hours of a match into its park: day at first, dusk from the middle innings on, then night.</summary>
public sealed class Graphics_EnvSetting : Component, IFrame
{
    /// <summary>Seconds in which the light goes over into that of the next half inning.</summary>
    const float Change = 20;

    readonly Graphics.EnvSetting setting = new();

    protected override void OnCreated()
    {
        // From the first hour to the last there are two steps: day, dusk, night.
        for (var half = StadiumConfigType.Blend_Top_1; half <= StadiumConfigType.Blend_Bottom_9; half++)
            setting.timeSteps.Add(new(2 * StadiumConfigTBL.GetData(half), Change));
        Graphics.Register(setting);
    }

    void IFrame.Frame() => setting.Update(Time.Delta);
    protected override void OnDestroyed() => Graphics.Remove();
}
