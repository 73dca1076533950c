namespace Ballclub;

/// <summary>Compares by several rules: each one counts only if all rules before it find no difference.</summary>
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

/// <summary>Rules to compare cards, for use in a <see cref="ListSort{T}"/>.</summary>
public static class ListSort
{
    /// <summary>Puts the better card first.</summary>
    public static int CompareByRating_Sum(PlayerBase left, PlayerBase right) => right.GetRating().CompareTo(left.GetRating());
}
