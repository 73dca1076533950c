/*
 * Declares two rule tables whose private constructors keep other classes from creating them with
 * new.
 */
namespace Ballclub;

public sealed class DefaultDefenderTBL : RuleTable<DefaultDefenderTBL, DefaultDefenderData>
{
    DefaultDefenderTBL() { }
}

public sealed class AddDefenderTBL : RuleTable<AddDefenderTBL, AddDefenderData>
{
    AddDefenderTBL() { }
}
