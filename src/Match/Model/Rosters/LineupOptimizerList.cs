namespace Ballclub;

/// <summary>A place in the proposed lineup. It is empty at first, whoever is there in the roster.</summary>
public sealed class LineupOptimizerData(Roster.PlayerLineupInfo info)
{
    public int index { get; } = info.index;
    public PlayerPosition position { get; private set; } = info.position;
    public PlayerBase? playerBase { get; private set; }
    public bool isOpen { get; } = info.isOpen;

    public int playerTID => playerBase?.playerTID ?? 0;
    public bool isValid => isOpen && playerBase != null;

    public void Set(PlayerPosition position, PlayerBase? card) => (this.position, playerBase) = (position, card);
}

/// <summary>The proposed lineup.</summary>
public sealed partial class LineupOptimizerList(IEnumerable<Roster.PlayerLineupInfo> slots)
{
    public LineupOptimizerData[] optimizerDataList { get; } = [.. slots.Select(static info => new LineupOptimizerData(info))];

    ReadOnlySpan<LineupOptimizerData> Starters => optimizerDataList.AsSpan(0, LineupRules.Starters);

    /// <summary>Puts a card into a place, with the position that belongs to it.</summary>
    public void Add(int slot, PlayerBase card) => GetData(slot)?.Set(LineupRules.PositionOf((PlayerLineupIndexType)slot), card);

    /// <summary>
    /// Puts a card into the place that has this position in the roster. So the order of the positions at bat stays the same.
    /// </summary>
    public void Add(PlayerPosition position, PlayerBase card) => GetData(position)?.Set(position, card);

    public LineupOptimizerData? GetData(int slot) => (uint)slot < (uint)optimizerDataList.Length ? optimizerDataList[slot] : null;
    public LineupOptimizerData? GetData(PlayerPosition position) => Array.Find(optimizerDataList, data => data.position == position);
    public LineupOptimizerData? GetData(PlayerBase card) =>
        Array.Find(optimizerDataList, data => data.isValid && data.playerTID == card.playerTID && data.playerBase!.playerNO == card.playerNO);

    public bool GetIsOpen(int slot) => GetData(slot)?.isOpen ?? false;
    public bool GetIsValid(int slot) => GetData(slot)?.isValid ?? false;
    public bool GetIsValid(PlayerPosition position) => GetData(position)?.isValid ?? false;

    public int GetOpenCount(bool isPitcher) => optimizerDataList.Count(data => data.isOpen && LineupRules.IsPitcherSlot(data.index) == isPitcher);
    public int openSubBatterCount => Math.Max(0, GetOpenCount(isPitcher: false) - LineupRules.Starters);

    public List<PlayerBase> GetBatters()
    {
        var cards = new List<PlayerBase>(LineupRules.Starters);
        foreach (var data in Starters)
            if (data.isValid) cards.Add(data.playerBase!);
        return cards;
    }

    public bool GetIsValidMainBatters() => GetBatters().Count == LineupRules.Starters;

    /// <summary>Always true, because places for pitchers may be empty.</summary>
    public bool GetIsValidPitchers() => true;
}
