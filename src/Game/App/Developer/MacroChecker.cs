using System.Numerics;

namespace Ballclub;

/// <summary>
/// Tells a program's touches from a player's: no hand meets the very same point over and over. Touches are counted in
/// windows of time; the point that led in one window is still watched in the next ones.
/// </summary>
public sealed class MacroChecker
{
    public readonly record struct MacroInputData(Vector3 pos);

    /// <summary>A point, and how often it was met.</summary>
    public sealed class MacroSaveData(MacroInputData data)
    {
        public MacroInputData data { get; } = data;
        public int equalsCount { get; set; } = 1;
    }

    /// <summary>The points of a window.</summary>
    public sealed class MacroInfo
    {
        readonly int capacity, expireTime, limitCount;
        readonly List<MacroSaveData> lstData = [];
        ExpireTimer expireTimer;
        int inputCount;

        /// <param name="capacity">So many points are kept.</param>
        /// <param name="expireTime">Seconds that it lasts.</param>
        /// <param name="limitCount">With fewer touches it goes on.</param>
        public MacroInfo(int capacity, int expireTime, int limitCount)
        {
            (this.capacity, this.expireTime, this.limitCount) = (capacity, expireTime, limitCount);
            Restart();
        }

        /// <summary>How often the leading point was met.</summary>
        public int equalsCount { get; private set; }
        public bool isOver => expireTimer.isExpire && inputCount >= limitCount;
        public MacroSaveData? leader => lstData.Find(kept => kept.equalsCount == equalsCount);

        /// <summary>Whether it was met before.</summary>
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

    /// <param name="macroCount">A point that was met so often wasn't met by hand.</param>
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

    /// <summary>Stricter.</summary>
    public void SetMacroCheckUp()
    {
        if (macroCount > Least) macroCount -= AddValue;
    }

    public void SetMacroCheckDown()
    {
        if (macroCount <= Most) macroCount += AddValue;
    }
}
