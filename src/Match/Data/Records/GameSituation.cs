namespace Ballclub.Match;

/// <summary>The play-by-play of a match.</summary>
public sealed partial class GameSituation(int capacity = 16)
{
    public List<GameSituationInfo> lstInfo { get; } = new(Math.Max(capacity, 16));
    /// <summary>The highest number of an entry so far.</summary>
    public int index { get; private set; }
    public int count => lstInfo.Count;

    public void Initialize() => Clear();
    public void Destroy() => Clear();

    void Clear()
    {
        index = 0;
        lstInfo.Clear();
    }

    public GameSituationInfo? Item(int position) => (uint)position < (uint)lstInfo.Count ? lstInfo[position] : null;

    /// <summary>Adds an entry. Entries from the server keep their number; a new one gets the next number after the highest.</summary>
    public void Happened(GameSituationInfo? info)
    {
        if (info == null) return;
        if (info.sequence < 1) info.sequence = ++index;
        else index = Math.Max(index, info.sequence);
        lstInfo.Add(info);
    }

    public void Sort() => lstInfo.Sort(GameSituationInfo.CompareBySequence);

    public GameSituationInfo? FindFromDesc(int cardTID, InningType half) =>
        lstInfo.FindLast(info => info.cardTID == cardTID && info.inningType == half);

    public List<GameSituationInfo> GetListByCardTID(int cardTID, InningType half) => Sorted(info => info.cardTID == cardTID && info.inningType == half);

    List<GameSituationInfo> Sorted(Predicate<GameSituationInfo> wanted)
    {
        var found = lstInfo.FindAll(wanted);
        found.Sort(GameSituationInfo.CompareBySequence);
        return found;
    }

    public GameSituation Clone()
    {
        var copy = new GameSituation(count);
        foreach (var info in lstInfo) copy.Happened(info.Clone());
        copy.index = index;
        return copy;
    }
}
