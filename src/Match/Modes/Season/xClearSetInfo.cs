using static Ballclub.SeasonDifficultClearData;

namespace Ballclub.Season;

/// <summary>The server's decision about the goals of the season, and the state of the screen that shows it.</summary>
public sealed class xClearSetInfo
{
    /// <summary>The screen first shows the goals, then the reward.</summary>
    public enum State { None, ItemView }

    /// <summary>A goal with the value that was reached.</summary>
    public sealed class ClearInfo
    {
        public SeasonDifficultClearData? data { get; private set; }
        public float value { get; private set; }
        public bool bClear { get; private set; }
        public ClearType type => data?.type ?? ClearType.None;

        public void SetData(int _difficult, int _step) => data = SeasonDifficultClearTBL.GetData(_difficult, _step);
        public void SetClearValue(float _value) => value = _value;
        public void SetClear(bool _clear) => bClear = _clear;
        public void SetClear(SeasonDifficultClearData _data) => bClear = SeasonGoals.IsMet(_data, value);
    }

    public List<ClearInfo> lstInfo { get; } = [];
    public ItemBase? clearItem { get; private set; }
    public bool isClear { get; private set; } = true;
    /// <summary>True if the reward has been taken.</summary>
    public bool isServerRecv { get; private set; }
    public State state { get; private set; }

    /// <summary>Clears everything for the decision about another season.</summary>
    public void ResetInfo()
    {
        state = State.None;
        lstInfo.Clear();
        isServerRecv = false;
        clearItem = null;
    }

    public void SetClearInfo(int _difficult, int _step, float value, bool bClear)
    {
        var info = new ClearInfo();
        info.SetData(_difficult, _step);
        info.SetClearValue(value);
        info.SetClear(bClear);
        lstInfo.Add(info);
    }

    public void SetClearItem(ItemBase? item) => clearItem = item;
    public void SetRecv(bool _isRecv) => isServerRecv = _isRecv;
    public void SetClearState(bool isClear) => this.isClear = isClear;
    public void SetState(State state) => this.state = state;
}
