namespace Ballclub.Tests;

/// <summary>All data tables, for tests that need them. Whoever has emptied or half filled them meanwhile doesn't matter.</summary>
static class TestTables
{
    public static void Load()
    {
        if (TableManager.Inst.isValid && TableManager.Inst.Tables.All(static t => !t.ToString().EndsWith("(0)"))) return;
        AppTables.Destroy();
        AppTables.Register();
        AppTables.Destroy();
        AppTables.Initialize();
    }

    /// <summary>Only these, as they are in the content.</summary>
    public static void Load(params ReadOnlySpan<ITable> tables)
    {
        foreach (var table in tables)
        {
            table.Destroy();
            Assert.True(table.Initialize());
        }
    }
}
