namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    /// <summary>Values by quality, weather, period and hour. Of all rows that fit the last one counts: exceptions stand below the rule.</summary>
    public sealed partial class DataTable<T>(IEnumerable<T> rows) where T : EnvData<T>
    {
        T[] dataRows = [.. rows];

        public T? Find(int key) => Array.FindLast(dataRows, row => row.Fits(key));

        /// <summary>The value for a key, so far on the way to the next hour. False, and nothing changed, when the table has none.</summary>
        public bool Bring(int key, float lerp, T data)
        {
            if (Find(key) is not { } a) return false;
            data.LerpBy(a, lerp > 0 && Find(key + 1) is { } next ? next : a, lerp);
            return true;
        }
    }

    /// <summary>The way from one value to another in a time.</summary>
    public sealed class DataLerp<T> where T : EnvData<T>
    {
        T? str, end;
        float sec, ing;

        /// <summary>The share that is still to go.</summary>
        public float lerp => sec > 0 ? ing / sec : 0;
        public bool isActive => ing > 0;

        /// <summary>Begins anew. Without a time it ends what was going on.</summary>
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
