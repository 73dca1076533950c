using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

/// <summary>All data tables, by the marks on their rows and by the rules in words.</summary>
sealed class TableRule : IRule
{
    public void Check(CheckedContent content)
    {
        // Tables are found by their names, as in the game: in the folder that it plays from, and among the made ones.
        if (Path.GetFullPath(content.Folder) != Path.GetFullPath(ContentFolder.Path)) return;
        AppTables.Register();
        content.Report(TableBook.Check(ServerTables.AndGame));
        content.Report(ColumnNames.Check());
    }
}
