using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Numbers that no code reads have a remark that says so, and no other numbers have it.</summary>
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
