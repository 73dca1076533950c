/*
 * Holds the rows for changes of batters, defenders, runners and players as plain lists.
 * AIPlayerChangeInduceTBL also overrides the loading, so that a faulty line counts as the end of
 * the table.
 */
namespace Ballclub;

public sealed class AIBatterChangeConstTBL : ListTable<AIBatterChangeConstTBL, AIBatterChangeData>
{
    AIBatterChangeConstTBL() { }
}

public sealed class AIDefenseChangeConstTBL : ListTable<AIDefenseChangeConstTBL, AIDefenseChangeData>
{
    AIDefenseChangeConstTBL() { }
}

public sealed class AIRunnerChangeConstTBL : ListTable<AIRunnerChangeConstTBL, AIRunnerChangeData>
{
    AIRunnerChangeConstTBL() { }
}

public sealed class AIPlayerChangeConstTBL : ListTable<AIPlayerChangeConstTBL, AIPlayerChangeData>
{
    AIPlayerChangeConstTBL() { }
}

/// <summary>A fault in a line ends this table without an error. The rows above it are kept.</summary>
public sealed partial class AIPlayerChangeInduceTBL : ListTable<AIPlayerChangeInduceTBL, AIPlayerChangeInduceData>
{
    AIPlayerChangeInduceTBL() { }

    public override bool Initialize()
    {
        // Only a TableFault is turned into success. A false from the base is passed on, and other
        // exceptions still reach the caller.
        try { return base.Initialize(); }
        catch (TableFault) { return true; }
    }
}
