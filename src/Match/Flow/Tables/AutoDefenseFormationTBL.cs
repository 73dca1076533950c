/*
 * Holds AutoFormationData rows in a ListTable; the private constructor keeps outside code from
 * calling new.
 */
namespace Ballclub;

public sealed partial class AutoDefenseFormationTBL : ListTable<AutoDefenseFormationTBL, AutoFormationData>
{
    AutoDefenseFormationTBL() { }
}
