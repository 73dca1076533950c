/*
 * Runs a set of limits over a table whose rows are named by an enumeration. The public Check
 * fetches the table, keeps it for the helpers and calls the Check of the derived class, which
 * states its limits through Within, Positive, Rise and RiseOrStay. These all end in Holds, which
 * adds to the list that is returned.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A rule about the numbers that an enumeration names. It applies to each column of the table.</summary>
abstract class NumberRule<TType> : ITableRule where TType : struct, Enum
{
    /// <summary>
    /// Nothing empties this list, so a second run of the same instance would return the earlier
    /// faults as well.
    /// </summary>
    readonly List<Fault> faults = [];
    NumberSheet numbers = null!;

    protected TableBook Tables { get; private set; } = null!;

    public IEnumerable<Fault> Check(TableBook tables)
    {
        // A table that isn't there gives no faults. The fields must be set before Check() runs,
        // since the helpers read them.
        if (tables.Numbers<TType>() is not { } sheet) return [];
        (Tables, numbers) = (tables, sheet);
        Check();
        return faults;
    }

    protected abstract void Check();

    protected float this[TType name, int column = 0] => numbers[name, column];

    /// <summary>All names of a span, ends included.</summary>
    protected static TType[] Through(TType first, TType last) =>
        Enum.GetValues<TType>()[Convert.ToInt32(first)..(Convert.ToInt32(last) + 1)];

    protected void Within(float from, float to, params ReadOnlySpan<TType> names)
    {
        foreach (var name in names)
            for (int i = 0; i < numbers.Columns; i++)
                Holds(name, from <= this[name, i] && this[name, i] <= to, $"{Text(this[name, i])} isn't within {Text(from)} and {Text(to)}");
    }

    protected void Positive(params ReadOnlySpan<TType> names)
    {
        foreach (var name in names)
            for (int i = 0; i < numbers.Columns; i++) Holds(name, this[name, i] > 0, $"{Text(this[name, i])} isn't above 0");
    }

    /// <summary>Each is greater than the one before.</summary>
    protected void Rise(params ReadOnlySpan<TType> names) => Rise(false, names);

    protected void RiseOrStay(params ReadOnlySpan<TType> names) => Rise(true, names);

    /// <summary>
    /// Compares neighbours within the same column. For 3, 5, 5 the third is a fault, unless orStay
    /// is set; a single name is never compared.
    /// </summary>
    void Rise(bool orStay, ReadOnlySpan<TType> names)
    {
        for (int n = 1; n < names.Length; n++)
            for (int i = 0; i < numbers.Columns; i++)
            {
                float before = this[names[n - 1], i], value = this[names[n], i];
                Holds(names[n], before < value || orStay && before == value, $"{Text(value)} is too low beside {names[n - 1]}, {Text(before)}");
            }
    }

    protected void Holds(TType name, bool right, string otherwise)
    {
        if (!right) faults.Add(numbers.Fault(name, otherwise));
    }

    static string Text(float value) => value.ToString("0.####");
}
