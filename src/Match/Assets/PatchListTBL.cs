/*
 * Keeps PatchListData rows in a table with TID as key word.
 */
namespace Ballclub;

public sealed class PatchListTBL : KeyedTable<PatchListTBL, PatchListData>
{
    PatchListTBL() { }
    protected override string KeyWord => "TID";
    public override string ToString() => nameof(PatchListTBL);
}
