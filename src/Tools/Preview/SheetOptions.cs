using System.Globalization;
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
/// How a person is shown: --role, --face, --kit, --side DEGREES, --room METRES; with --shot FILE the sheet is stored.
/// </summary>
sealed class SheetOptions(string[] options)
{
    static readonly Dictionary<string, string[]> outfits = new()
    {
        ["pitcher"] = ["cap", "glove.L", "ball.R"],
        ["fielder"] = ["cap", "glove.L"],
        ["catcher"] = ["catcher", "shell", "mask", "mitt.L"],
        ["batter"] = ["helmet", "bat"],
        ["runner"] = ["helmet"],
        ["umpire"] = ["cap"],
        ["coach"] = ["cap"],
    };

    public bool IsStored => Text("shot", "").Length > 0;

    public string Text(string key, string otherwise) =>
        Array.IndexOf(options, "--" + key) is var i and >= 0 && i + 1 < options.Length ? options[i + 1] : otherwise;

    public float Number(string key, float otherwise) => Text(key, "") is { Length: > 0 } text ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;

    /// <param name="make">The pictures of a person who is dressed already.</param>
    public int Run(string title, Func<Figure, List<Still>> make, string role = "fielder")
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new Vector2(1280, 720), title);
        var figure = Dress(Text("role", role), (int)Number("face", 1), Text("kit", ""));
        var stills = make(figure);
        var sheet = new MotionSheet(figure, stills, stills.Count > 12 ? 8 : 6) { Side = Number("side", 50), Room = Number("room", 2.5f) };
        window.Painters.Add(sheet);
        if (IsStored)
        {
            sheet.Settle();
            window.Shoot(Text("shot", ""));
            host.Loop.Draw += host.End;
        }
        window.Run();
        return 0;
    }

    /// <param name="clothes">A kit by its name; nothing for what the role usually wears.</param>
    internal static Figure Dress(string role, int face, string clothes = "")
    {
        var o = new SceneObject(role);
        var figure = o.Add<Figure>();
        var looks = o.Add<Looks>();
        var kits = Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), []);
        var kit = kits[clothes.Length > 0 ? clothes : role is "umpire" ? "officials" : role is "batter" or "runner" ? "anvils_away" : "kites_home"];
        looks.Look = new Look(kit) { Name = "HOLLOWAY", Number = "27", Skin = face % 5, Hair = face % 4, Face = face, BattingGloves = role == "batter" };
        foreach (var shape in (string[])[$"head.{1 + face % 5}", $"hair.{1 + face % 4}", "arms", "jersey", "trousers", "shoes", .. outfits[role]]) looks.Wear(shape);
        return figure;
    }
}
