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
/// Shows a motion on a lawn: in a window it plays round and round; with --shot it becomes a sheet of twelve moments.
/// </summary>
sealed class MotionPreview : IPreview
{
    static readonly Dictionary<string, string[]> outfits = new()
    {
        ["pitcher"] = ["cap", "glove.L", "ball.R"],
        ["fielder"] = ["cap", "glove.L"],
        ["catcher"] = ["catcher", "glove.L"],
        ["batter"] = ["helmet", "bat"],
        ["runner"] = ["helmet"],
        ["umpire"] = ["cap"],
        ["coach"] = ["cap"],
    };

    public IEnumerable<string> Names => MotionLibrary.Main.Clips.Keys;

    public int Run(string name, string[] options)
    {
        string Option(string key, string otherwise) => Array.IndexOf(options, "--" + key) is var i and >= 0 && i + 1 < options.Length ? options[i + 1] : otherwise;
        float Number(string key, float otherwise) => float.Parse(Option(key, otherwise.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture);

        var clip = MotionLibrary.Main.Clips[name];
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new Vector2(1280, 720), name);
        var person = Dress(Option("role", "fielder"), (int)Number("face", 1));
        var sheet = new MotionSheet(person, clip)
        {
            Side = Number("side", 50), From = Number("from", 0), To = Number("to", clip.Length), Wide = Number("wide", 2.5f), Mirrored = options.Contains("--mirror"),
        };
        window.Painters.Add(sheet);
        if (Option("shot", "") is { Length: > 0 } file)
        {
            sheet.Settle();
            window.Shoot(file);
            host.Loop.Draw += host.End;
        }
        else sheet.Plays = true;
        window.Run();
        return 0;
    }

    internal static Figure Dress(string role, int face)
    {
        var o = new SceneObject(role);
        var figure = o.Add<Figure>();
        var looks = o.Add<Looks>();
        var kits = Records.Read<Kit>("Kits.tree", File.ReadAllText(ContentFolder.File("Models", "Kits.tree")), []);
        var kit = kits[role is "umpire" ? "officials" : role is "batter" or "runner" ? "anvils_away" : "kites_home"];
        looks.Look = new Look(kit) { Name = "HOLLOWAY", Number = "27", Skin = face % 5, Hair = face % 4, Face = face, BattingGloves = role == "batter" };
        foreach (var shape in (string[])[$"head.{1 + face % 5}", $"hair.{1 + face % 4}", "arms", "jersey", "trousers", "shoes", .. outfits[role]]) looks.Wear(shape);
        return figure;
    }
}
