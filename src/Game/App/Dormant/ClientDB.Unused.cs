/*
 * Adds text and true/false cells, and passes OverLay to all stores or to one slot, skipping empty
 * slots.
 */
namespace Ballclub;

public sealed class StringDB(string key, string value) : Cell<string>(key, value);

public sealed class BoolDB(string key, bool value) : Cell<bool>(key, value);

public sealed partial class ClientDBManager
{
    public void OverLay(DBBase record, int flag) => All(d => d.OverLay(record, flag));
    public void OverLay(EClientDB slot, DBBase record, int flag) => GetDB(slot)?.OverLay(record, flag);
}
