using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Who tunes a number that does nothing reads so beside it, and beside no other.</summary>
sealed class UnusedNumbers : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var (names, sheet) in tables.AllNumbers)
            foreach (var name in Enum.GetValues(names).Cast<Enum>().SkipLast(1))
                if (sheet.Remark(name) == "unused" && Code.Names($"{name}")) yield return sheet.Fault(name, "code reads this number, it is no longer unused");
                else if (sheet.IsUsed(name) && Code.IsDormant($"{name}")) yield return sheet.Fault(name, "only dormant code reads this number: its remark begins with 'unused'");
    }
}
