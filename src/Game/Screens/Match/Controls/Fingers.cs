using System.Numerics;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>What a hand holds down for a while: keys, and places on the screen with two fingers.</summary>
sealed class Fingers
{
    const int Count = 2;

    sealed class Hold
    {
        public Key Key;
        public int Finger;
        public Vector2 Place, Way;
        public float Left;
        /// <summary>Lets go before its time is over.</summary>
        public Func<bool>? IsOver;
        public bool IsNew = true;
    }

    readonly List<Hold> held = [];

    public bool IsFree => held.Count == 0;

    /// <summary>In this frame: what that does shows in the next one.</summary>
    public bool HasLifted { get; private set; }

    public void Strike(Key key, float seconds, Func<bool>? isOver = null)
    {
        if (held.Exists(hold => hold.Key == key)) return;
        Keys.Press(key);
        held.Add(new Hold { Key = key, Left = seconds, IsOver = isOver });
    }

    /// <param name="way">Pixels a second.</param>
    public void Touch(Vector2 place, float seconds, Vector2 way = default, Func<bool>? isOver = null)
    {
        for (int finger = 0; finger < Count; finger++)
            if (!held.Exists(hold => hold.Key == Key.None && hold.Finger == finger))
            {
                held.Add(new Hold { Finger = finger, Place = place, Way = way, Left = seconds, IsOver = isOver });
                return;
            }
    }

    /// <summary>One frame.</summary>
    /// <param name="isBarred">A box may have opened since a place was chosen: says whether it may no longer be touched.</param>
    /// <returns>False when a finger has stayed away for that.</returns>
    public bool Move(Predicate<Vector2> isBarred)
    {
        int barred = held.RemoveAll(hold => hold is { IsNew: true, Key: Key.None } && isBarred(hold.Place));
        var touches = new List<Touch>();
        HasLifted = false;
        for (int i = 0; i < held.Count; i++)
        {
            var hold = held[i];
            // What a finger that lifts opens must be seen before the next one comes down.
            if (HasLifted && hold is { IsNew: true, Key: Key.None }) continue;
            bool isOver = !hold.IsNew && ((hold.Left -= (float)Time.RealDelta) <= 0 || hold.IsOver?.Invoke() == true);
            if (hold.Key == Key.None)
            {
                if (!hold.IsNew) hold.Place += hold.Way * (float)Time.RealDelta;
                touches.Add(new Touch(hold.Finger, isOver ? TouchPhase.Ended : hold.IsNew ? TouchPhase.Began : hold.Way == default ? TouchPhase.Stationary : TouchPhase.Moved, hold.Place));
            }
            else if (isOver) Keys.Release(hold.Key);
            hold.IsNew = false;
            if (!isOver) continue;
            HasLifted = true;
            held.RemoveAt(i--);
        }
        Touches.Set([.. touches]);
        return barred == 0;
    }

    /// <summary>All at once.</summary>
    public void LetGo()
    {
        foreach (var hold in held) Keys.Release(hold.Key);
        var up = held.FindAll(static hold => hold.Key == Key.None && !hold.IsNew).ConvertAll(static hold => new Touch(hold.Finger, TouchPhase.Ended, hold.Place));
        Touches.Set([.. up]);
        held.Clear();
    }
}
