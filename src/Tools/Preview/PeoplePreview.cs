/*
 * Shows players of one club side by side, each as a still with a figure of its own. Run reads the
 * options and the club's kit and gives RunPlayers a function that makes the stills. In it, Players
 * selects and sorts the rows of the player table, and Of builds and dresses a person for each row.
 * A pose is only set if a known motion is named.
 */
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>
/// Shows players of a club as a near camera sees them, in the same order as "preview PhotoSheet" shows their photos: "preview
/// people --club 2 --from 8 --hour dusk --side -25 --motion NAME --time 0.5 --shot FILE".
/// </summary>
sealed class PeoplePreview : IPreview
{
    /// <summary>
    /// Ordered by club number, which begins with 1: club 2 gives the kit "anvils_home". Only 1 to 5
    /// are valid.
    /// </summary>
    static readonly string[] clubs = ["kites", "anvils", "lanterns", "moths", "herons"];

    public IEnumerable<string> Names => ["people"];

    public (string, string) Example => ("people", "players of a club from close by");
    public string Options => "--club 1 --from NUMBER --count 8 --columns 4 --mood 0.5 --motion MOTION --time SECONDS " + SheetOptions.Names;

    public int Run(string name, string[] options)
    {
        var show = new SheetOptions(options);
        var role = show.Text("role", "coach");
        int club = (int)show.Number("club", 1), columns = (int)show.Number("columns", 4);
        var kit = Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), [])[$"{clubs[club - 1]}_{show.Text("kit", "home")}"];
        return show.RunPlayers(name, () => [.. Players().Select(Of)], columns, 0, 0.62f, 1.66f);

        // Rows with the same playerNO count as one player. Sorting comes before Skip, so --from 8
        // starts with the ninth player by number. Without --count, two rows are filled.
        IEnumerable<PlayerData> Players() => PlayerTBL.GetPlayerDataList().Values.Where(row => row.teamGroupTID == club).DistinctBy(static row => row.playerNO).OrderBy(static row => row.playerNO)
            .Skip((int)show.Number("from", 0)).Take((int)show.Number("count", columns * 2));

        Still Of(PlayerData row)
        {
            var figure = new SceneObject(row.name).Add<Figure>();
            var looks = figure.Object.Add<Looks>();
            looks.Mood = show.Number("mood", 0);
            // The shirt shows the last word of the name. Without a space, LastIndexOf gives -1, so
            // the text starts at 0 and the whole name is used.
            SheetOptions.Dress(looks, new Look(kit) { Name = row.name[(row.name.LastIndexOf(' ') + 1)..].ToUpperInvariant(), Number = "27", BattingGloves = role == "batter" },
                row.playerNO, row.skin - FaceTraits.Fairest, SheetOptions.Gear(role));
            // An unknown motion gives null here, not an exception, and the figure is then left
            // unposed.
            var clip = MotionLibrary.Main.Clips.GetValueOrDefault(show.Text("motion", ""));
            return new Still(row.name, () =>
            {
                if (clip != null) MotionPreview.Wear(figure, clip, show.Number("time", 0), isMirrored: false);
            }, figure);
        }
    }
}
