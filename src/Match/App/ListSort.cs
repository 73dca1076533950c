namespace Ballclub;

/// <summary>Compares by one rule after the other until one of them decides.</summary>
public partial class ListSort<T>
{
    public delegate int onSort(T left, T right);

    readonly List<onSort> lstSort;

    public ListSort() => lstSort = [];
    public ListSort(onSort[] sorts) => lstSort = [.. sorts];

    public void Add(onSort[] sorts) => lstSort.AddRange(sorts);

    public int Compare(T left, T right)
    {
        foreach (var sort in lstSort)
            if (sort(left, right) is var result and not 0) return result;
        return 0;
    }
}

/// <summary>Orders of cards that go into a chain.</summary>
public static class ListSort
{
    /// <summary>The better card first.</summary>
    public static int CompareByRating_Sum(PlayerBase left, PlayerBase right) => right.GetRating().CompareTo(left.GetRating());
}
