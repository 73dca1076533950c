namespace Ballclub.Tests;

/// <summary>Loads all data tables for the tests that need them. If another test has emptied some of them, they are loaded again.</summary>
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

    /// <summary>Loads only these tables, as they are in the content.</summary>
    public static void Load(params ReadOnlySpan<ITable> tables)
    {
        foreach (var table in tables)
        {
            table.Destroy();
            Assert.True(table.Initialize());
        }
    }
}
