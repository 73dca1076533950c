namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    /// <summary>
    /// Values that depend on quality, weather, period and hour. If several rows fit, the last one counts, so exceptions are
    /// below the general rows.
    /// </summary>
    public sealed partial class DataTable<T>(IEnumerable<T> rows) where T : EnvData<T>
    {
        T[] dataRows = [.. rows];

        public T? Find(int key) => Array.FindLast(dataRows, row => row.Fits(key));

        /// <summary>
        /// Sets <paramref name="data"/> to the value for a key, mixed with that of the next hour. Returns false and changes
        /// nothing if the table has none.
        /// </summary>
        public bool Bring(int key, float lerp, T data)
        {
            if (Find(key) is not { } a) return false;
            data.LerpBy(a, lerp > 0 && Find(key + 1) is { } next ? next : a, lerp);
            return true;
        }
    }

    /// <summary>Changes one value into another over time.</summary>
    public sealed class DataLerp<T> where T : EnvData<T>
    {
        T? str, end;
        float sec, ing;

        /// <summary>The part of the change that is still to come.</summary>
        public float lerp => sec > 0 ? ing / sec : 0;
        public bool isActive => ing > 0;

        /// <summary>Starts a new change. Without a time, it only stops the current one.</summary>
        public bool Active(T str, T end, float sec)
        {
            (this.str, this.end, this.sec) = (str, end, sec);
            ing = MathF.Max(sec, 0);
            return isActive;
        }

        public void Update(float delta, T data)
        {
            ing = MathF.Max(ing - delta, 0);
            data.LerpBy(end!, str!, lerp);
        }
    }
}
