using System.Numerics;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>Simulates the keys and the two fingers of a program that plays: each press lasts for a certain time.</summary>
sealed class Fingers
{
    const int Count = 2;

    sealed class Hold
    {
        public Key Key;
        public int Finger;
        public Vector2 Place, Way;
        public float Left;
        /// <summary>Ends the press early when it returns true.</summary>
        public Func<bool>? IsOver;
        public bool IsNew = true;
    }

    readonly List<Hold> held = [];

    public bool IsFree => held.Count == 0;

    /// <summary>True if something was released in this frame. The effect of that is visible in the next one.</summary>
    public bool HasLifted { get; private set; }

    public void Strike(Key key, float seconds, Func<bool>? isOver = null)
    {
        if (held.Exists(hold => hold.Key == key)) return;
        Keys.Press(key);
        held.Add(new Hold { Key = key, Left = seconds, IsOver = isOver });
    }

    /// <param name="way">How the finger moves, in pixels per second.</param>
    public void Touch(Vector2 place, float seconds, Vector2 way = default, Func<bool>? isOver = null)
    {
        for (int finger = 0; finger < Count; finger++)
            if (!held.Exists(hold => hold.Key == Key.None && hold.Finger == finger))
            {
                held.Add(new Hold { Finger = finger, Place = place, Way = way, Left = seconds, IsOver = isOver });
                return;
            }
    }

    /// <summary>Updates keys and touches for the next frame.</summary>
    /// <param name="isBarred">Returns true for a place that must not be touched. A window may have opened there since the
    /// place was chosen.</param>
    /// <returns>False if a touch was left out for that reason.</returns>
    public bool Move(Predicate<Vector2> isBarred)
    {
        int barred = held.RemoveAll(hold => hold is { IsNew: true, Key: Key.None } && isBarred(hold.Place));
        var touches = new List<Touch>();
        HasLifted = false;
        for (int i = 0; i < held.Count; i++)
        {
            var hold = held[i];
            // Releasing a finger may have opened something, which has to be visible before the next touch.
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

    /// <summary>Releases everything at once.</summary>
    public void LetGo()
    {
        foreach (var hold in held) Keys.Release(hold.Key);
        var up = held.FindAll(static hold => hold.Key == Key.None && !hold.IsNew).ConvertAll(static hold => new Touch(hold.Finger, TouchPhase.Ended, hold.Place));
        Touches.Set([.. up]);
        held.Clear();
    }
}
