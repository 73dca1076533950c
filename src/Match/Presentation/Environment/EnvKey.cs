using Ballclub.Platform.Base;
using Ballclub.Registry;

namespace Ballclub.Vell.Model;

/// <summary>The hours for which a park's tables have values. A match passes through them.</summary>
public enum Daytime { Day, Dusk, Night }

public static partial class Graphics
{
    /// <summary>
    /// Everything that decides how a park looks, in one number: quality, weather, period and hour. The first three have four
    /// bits each, the hour has six.
    /// </summary>
    public readonly partial record struct EnvKey(int key)
    {
        const int Time = 0x3F, Period = 0xF00, Weather = 0xF0000, Quality = 0xF000000;

        public int quality => (key & Quality) >> 24;
        public int weather => (key & Weather) >> 16;
        public int period => (key & Period) >> 8;
        public int time => key & Time;

        public static int MakeKey(int quality, int weather, int period, int time) =>
            quality << 24 & Quality | weather << 16 & Weather | period << 8 & Period | time & Time;

        /// <summary>Returns the bits of the parts that are true.</summary>
        public static int MaskKey(bool quality, bool weather, bool period, bool time) =>
            (quality ? Quality : 0) | (weather ? Weather : 0) | (period ? Period : 0) | (time ? Time : 0);

        public override string ToString() => $"{quality:00}/{weather:00}/{period:00}/{time:000}";
    }

    /// <summary>A row of a table: values, and the conditions under which they apply. A condition that isn't given always holds.</summary>
    public abstract class EnvData<T> where T : EnvData<T>
    {
        [Authored("High, Middle or Low")] public GraphicQualityType? quality;
        [Authored("Sunny, Clouding or Drizzle")] public WeatherType? weather;
        [Authored("a number that a step of the evening has")] public int? period;
        [Authored("Day, Dusk or Night")] public Daytime? time;

        int mask => EnvKey.MaskKey(quality != null, weather != null, period != null, time != null);

        /// <summary>Weather counts from 1, as in its table. 0 means any weather.</summary>
        internal int key => EnvKey.MakeKey((int)(quality ?? 0), (int)(weather ?? 0) + 1, period ?? 0, (int)(time ?? 0)) & mask;

        internal bool Fits(int wanted) => (wanted & mask) == key;

        /// <summary>Takes the value between two others: <paramref name="t"/> is 0 for the first and 1 for the second.</summary>
        public abstract void LerpBy(T a, T b, float t);
        public void CopyBy(T other) => LerpBy(other, other, 0);
    }
}
