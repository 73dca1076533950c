using System.Numerics;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>
/// The options for showing a person: --role, --face, --kit, --side DEGREES, --room METRES, --aim METRES above the ground,
/// --hour as dusk; --shot FILE stores the sheet.
/// </summary>
sealed class SheetOptions(string[] options)
{
    static readonly Dictionary<string, string[]> outfits = new()
    {
        ["pitcher"] = ["cap", "glove.L", "ball.R"],
        ["fielder"] = ["cap", "glove.L"],
        ["catcher"] = ["catcher", "shell", "mask", "mitt.L"],
        ["batter"] = ["helmet", "bat", "glove.batter.L", "glove.batter.R"],
        ["runner"] = ["helmet"],
        ["umpire"] = ["cap"],
        ["coach"] = ["cap"],
        ["bareheaded"] = [],
    };

    internal const string Names = "--role ROLE --face NUMBER --kit KIT --side DEGREES --room METRES --aim METRES --hour dusk --shot FILE";
    internal const int FirstPlayer = 1001;

    public bool IsStored => Text("shot", "").Length > 0;

    public string Text(string key, string otherwise) => new Arguments(options).Option(key) ?? otherwise;

    public float Number(string key, float otherwise) => Text(key, "") is { Length: > 0 } text ? Values.Number(text) : otherwise;

    /// <param name="make">Creates the pictures of a person who is already dressed.</param>
    public int Run(string title, Func<Figure, List<Still>> make, string role = "fielder")
    {
        var host = new GameHost(DateTime.Now);
        ParkHour.Set(Text("hour", "day"));
        using var window = new GameWindow(host, new Vector2(1280, 720), title);
        var figure = Dress(Text("role", role), (int)Number("face", 1), Text("kit", ""));
        var stills = make(figure);
        var sheet = new MotionSheet(figure, stills, stills.Count > 12 ? 8 : 6) { Side = Number("side", 50), Room = Number("room", 2.5f), Aim = Text("aim", "").Length > 0 ? Number("aim", 0) : null };
        Show(host, window, sheet);
        return 0;
    }

    /// <summary>Shows pictures of players from the tables, each with his own looks.</summary>
    public int RunPlayers(string title, Func<List<Still>> make, int columns, float side, float room, float? aim)
    {
        var host = new GameHost(DateTime.Now);
        GameStart.Into(host, Options.Read(["--fresh"]).Start);
        AppMaster.Initialize();
        AppData.Initialize();
        ParkHour.Set(Text("hour", "day"));
        using var window = new GameWindow(host, new Vector2(1280, 720), title);
        var stills = make();
        Show(host, window, new MotionSheet(stills[0].Who!, stills, columns) { Side = Number("side", side), Room = Number("room", room), Aim = Text("aim", "").Length > 0 ? Number("aim", 0) : aim });
        return 0;
    }

    void Show(GameHost host, GameWindow window, MotionSheet sheet)
    {
        window.Painters.Add(sheet);
        if (IsStored)
        {
            sheet.Settle();
            window.Shoot(Text("shot", ""));
            host.Loop.Draw += host.End;
        }
        window.Run();
    }

    /// <param name="clothes">The name of a kit; empty for what the role usually wears.</param>
    internal static Figure Dress(string role, int face, string clothes = "")
    {
        var o = new SceneObject(role);
        var figure = o.Add<Figure>();
        var looks = o.Add<Looks>();
        var kits = Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), []);
        var kit = kits[clothes.Length > 0 ? clothes : role is "umpire" ? "officials" : role is "batter" or "runner" ? "anvils_away" : "kites_home"];
        Dress(looks, new Look(kit) { Name = "HOLLOWAY", Number = "27", BattingGloves = role == "batter" }, FirstPlayer + face, face % 5, Gear(role));
        return figure;
    }

    internal static string[] Gear(string role) => outfits[role];

    /// <summary>Gives a person the looks that a player has on his cards.</summary>
    /// <param name="skin">The colour of the skin: 0 is the lightest of five.</param>
    internal static void Dress(Looks looks, Look look, int player, int skin, string[] gear)
    {
        var traits = PlayerTBL.faces.Of(player, FaceTraits.Fairest + skin);
        looks.Look = look with { Skin = skin, Hair = traits.HairColour, Face = traits.Number };
        foreach (var shape in (string[])[.. traits.Shapes, "arms", "jersey", "trousers", "shoes", .. gear]) looks.Wear(shape);
        if (gear.Length == 0 && traits.Hair < 4) looks.Wear($"crown.{traits.Hair}");
    }
}
