using Ballclub.Platform.Base;

namespace Ballclub.Tools.Check;

/// <summary>Checks all data tables: by the attributes of their rows, and by the classes in the folder "Rules".</summary>
sealed class TableRule : IRule
{
    public void Check(CheckedContent content)
    {
        // Tables are found by their names, as in the game: in the game's own content folder, and among the generated ones. So
        // no other folder can be checked.
        if (Path.GetFullPath(content.Folder) != Path.GetFullPath(ContentFolder.Path)) return;
        AppTables.Register();
        content.Report(TableBook.Check(ServerTables.AndGame));
        content.Report(ColumnNames.Check());
    }
}
