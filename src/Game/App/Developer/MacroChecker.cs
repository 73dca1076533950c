using System.Numerics;

namespace Ballclub;

/// <summary>
/// Recognises touches that come from a program: no finger hits exactly the same point again and again. Touches are
/// counted in periods of time; the most frequent point of one period is still counted in the next ones.
/// </summary>
public sealed class MacroChecker
{
    public readonly record struct MacroInputData(Vector3 pos);

    /// <summary>A point, and how often it was touched.</summary>
    public sealed class MacroSaveData(MacroInputData data)
    {
        public MacroInputData data { get; } = data;
        public int equalsCount { get; set; } = 1;
    }

    /// <summary>The points that were touched in one period.</summary>
    public sealed class MacroInfo
    {
        readonly int capacity, expireTime, limitCount;
        readonly List<MacroSaveData> lstData = [];
        ExpireTimer expireTimer;
        int inputCount;

        /// <param name="capacity">How many different points are counted.</param>
        /// <param name="expireTime">The shortest length of a period in seconds.</param>
        /// <param name="limitCount">A period doesn't end before it has this many touches.</param>
        public MacroInfo(int capacity, int expireTime, int limitCount)
        {
            (this.capacity, this.expireTime, this.limitCount) = (capacity, expireTime, limitCount);
            Restart();
        }

        /// <summary>How often the most frequent point was touched.</summary>
        public int equalsCount { get; private set; }
        public bool isOver => expireTimer.isExpire && inputCount >= limitCount;
        public MacroSaveData? leader => lstData.Find(kept => kept.equalsCount == equalsCount);

        /// <summary>Counts a touch. Returns whether the same point was touched before.</summary>
        public bool Check(MacroInputData input, bool add)
        {
            inputCount++;
            if (lstData.Find(kept => kept.data == input) is { } known)
            {
                equalsCount = Math.Max(equalsCount, ++known.equalsCount);
                return true;
            }
            if (add && lstData.Count < capacity) lstData.Add(new MacroSaveData(input));
            return false;
        }

        public void Keep(MacroSaveData data)
        {
            lstData.Add(data);
            equalsCount = Math.Max(equalsCount, data.equalsCount);
        }

        public void Restart()
        {
            lstData.Clear();
            (inputCount, equalsCount) = (0, 1);
            expireTimer.Active(expireTime);
        }
    }

    const int AddValue = 2, Least = 3, Most = 79;

    readonly MacroInfo mainData, subData;

    /// <param name="macroCount">If one point was touched this often, the touches come from a program.</param>
    public MacroChecker(int macroCount, int capacity, int expireSeconds, int limitCount)
    {
        this.macroCount = macroCount;
        mainData = new MacroInfo(capacity, expireSeconds, limitCount);
        subData = new MacroInfo(capacity, expireSeconds, limitCount);
    }

    public int macroCount { get; private set; }
    public bool IsMacro => Math.Max(mainData.equalsCount, subData.equalsCount) >= macroCount;

    public void Check(MacroInputData input)
    {
        mainData.Check(input, add: true);
        subData.Check(input, add: false);
        if (!mainData.isOver) return;
        if (mainData.leader is { } leader) subData.Keep(leader);
        mainData.Restart();
    }

    public void Restart()
    {
        mainData.Restart();
        subData.Restart();
    }

    /// <summary>Makes the check stricter: fewer touches of the same point are enough.</summary>
    public void SetMacroCheckUp()
    {
        if (macroCount > Least) macroCount -= AddValue;
    }

    public void SetMacroCheckDown()
    {
        if (macroCount <= Most) macroCount += AddValue;
    }
}
