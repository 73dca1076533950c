using Ballclub.Registry;

namespace Ballclub.Vell.Model;

// For tools that create the tables of a park and try out its light.
public static partial class Graphics
{
    public readonly partial record struct EnvKey
    {
        public string keyString => $"{key:X8}";

        /// <summary>
        /// Gives a list one row for each combination of qualities, kinds of weather, periods and hours. The key says how many
        /// there are of each; with 0, one row is for all of them. Rows that fit keep their values, all others are dropped.
        /// Returns false if there are no rows.
        /// </summary>
        public static bool Build<T>(EnvKey setupKey, ref List<T> dataRows, Func<int, T?>? func) where T : EnvData<T>
        {
            if (func == null) return false;
            List<T> rows = [];
            for (int quality = 0; quality < Math.Max(setupKey.quality, 1); quality++)
                for (int weather = 0; weather < Math.Max(setupKey.weather, 1); weather++)
                    for (int period = 0; period < Math.Max(setupKey.period, 1); period++)
                        for (int time = 0; time < Math.Max(setupKey.time, 1); time++)
                        {
                            int key = MakeKey(quality, weather, period, time);
                            if ((dataRows.Find(old => old.key == key) ?? func(key)) is { } row) rows.Add(row);
                        }
            dataRows = rows;
            return rows.Count > 0;
        }
    }

    public sealed partial class DataTable<T>
    {
        /// <summary>New rows have the values of <paramref name="def"/>.</summary>
        public bool Build(EnvKey setupKey, T? def)
        {
            List<T> rows = [.. dataRows];
            if (!EnvKey.Build(setupKey, ref rows, key => Row(new EnvKey(key)))) return false;
            dataRows = [.. rows];
            return true;

            T Row(EnvKey key)
            {
                var row = Activator.CreateInstance<T>();
                if (setupKey.quality > 0) row.quality = (GraphicQualityType)key.quality;
                if (key.weather > 0) row.weather = (WeatherType)(key.weather - 1);
                if (setupKey.period > 0) row.period = key.period;
                if (setupKey.time > 0) row.time = (Daytime)key.time;
                if (def != null) row.CopyBy(def);
                return row;
            }
        }
    }
}

public sealed partial class Graphics_EnvSetting
{
    public int stepIndex { get; private set; }
    public float changeTime { get; private set; }
    /// <summary>How many seconds a step is shown, and for how long it has been shown. 0 means that it has no end.</summary>
    public float nextTime { get; private set; }
    public float playTime { get; private set; }

    public void Apply(int step, bool force)
    {
        stepIndex = step < setting.timeSteps.Count ? step : 0;
        setting.Search();
        setting.Apply(stepIndex, changeTime, force);
    }

    /// <summary>Only sets the times. The other method sets the step.</summary>
    public void Apply(int step, float nxtTime, float chgTime, bool force) => (changeTime, nextTime, playTime) = (chgTime, nxtTime, 0);

    public void Break() => nextTime = playTime = 0;

    public void Testing(float deltaTime)
    {
        if (nextTime > 0) playTime = playTime + deltaTime > nextTime ? 0 : playTime + deltaTime;
    }
}
