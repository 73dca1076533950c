/*
 * Writes three tables with one row for each club in each year, from the same source of clubs.
 * Teams supplies the loop over years and clubs, and each table adds only its columns. The key,
 * year * 100 + club number, is the same as Card.Team, which ties cards to these rows.
 */
namespace Ballclub.Baker;

/// <summary>The clubs in each of their years.</summary>
sealed class ClubTables() : TableRecipe("clubs")
{
    /// <summary>The crowds of all clubs sing the same songs.</summary>
    static readonly string[] songs = ["Hit_Home", "Homerun_Home", "StrikeOut_Home", "Hit_Away", "Homerun_Away"];

    static readonly int[] years = [Squad.LegendYear, 2019, 2020, Squad.ThisYear];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        // Only wraps the writer: the clubs are read when a table is written, not when Tables is
        // called.
        Action<TableText> Teams(Action<TableText, ClubLine, int> write) => table =>
        {
            var clubs = source.Read<ClubLine>("clubs");
            foreach (int year in years)
                foreach (var club in clubs) write(table, club, year);
        };
        // Club 3 in 2020 has the key 202003. Club numbers must stay below 100, or keys would run
        // into the next year.
        return new()
        {
            ["TeamList"] = Teams(static (table, club, year) => table.Row(year * 100 + club.No, club.No, club.Founded,
                club.No * 100 + (year == Squad.LegendYear ? 2 : 1),
                songs,
                $"badge_{club.Name}", club.No * 100 + 1, 220000 + club.No, $"title_{club.Name}", $"cover_{club.Name}",
                $"emblem_{club.Name}", $"emblem_{club.Name}", $"emblem_{club.Name}_512", $"emblem_{club.Name}", $"emblem_{club.Name}")),
            ["TeamResource"] = Teams(static (table, club, year) =>
                table.Row(year * 100 + club.No, club.No, $"emblem_{club.Name}", $"emblem_{club.Name}", $"emblem_{club.Name}", $"emblem_{club.Name}")),
            ["TeamUniform"] = Teams(static (table, club, year) => table.Row(year * 100 + club.No, club.Name, year, club.No, "", new int[20],
                "", false, new int[6], false, 0, 0, $"uniform_{club.Name}")),
        };
    }
}
