using System.Globalization;
using System.IO.Enumeration;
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
    const int Most = 32;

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

    public bool Has(string name) => Matching(name).Count > 0;

    /// <summary>"Catch_*" stands for several: each then shows the moment of its first event.</summary>
    static List<Clip> Matching(string name) =>
        [.. MotionLibrary.Main.Clips.Values.Where(c => FileSystemName.MatchesSimpleExpression(name, c.Name, ignoreCase: false)).Take(Most)];

    public int Run(string name, string[] options)
    {
        var found = Matching(name);
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new Vector2(1280, 720), name);
        bool one = found.Count == 1;
        float from = Number("from", 0), to = Number("to", found[0].Length);
        var moments = one
            ? Enumerable.Range(0, 12).Select(i => At(found[0], from + (to - from) * i / (found[0].Loops ? 12 : 11), (to - from) / 24)).ToList()
            : found.ConvertAll(static c => new Moment(c, c.Events.Count > 0 ? c.Events[0].Time : c.Length / 2, c.Name));
        int columns = one ? 6 : found.Count > 12 ? 8 : 6;
        var sheet = new MotionSheet(Dress(Option("role", "fielder"), (int)Number("face", 1), Option("kit", "")), moments, columns)
        {
            Side = Number("side", 50), Room = Number("room", 2.5f), Mirrored = options.Contains("--mirror"), Plays = one && !options.Contains("--shot"),
        };
        window.Painters.Add(sheet);
        if (Option("shot", "") is { Length: > 0 } file)
        {
            sheet.Settle();
            window.Shoot(file);
            host.Loop.Draw += host.End;
        }
        window.Run();
        return 0;

        string Option(string key, string otherwise) => Array.IndexOf(options, "--" + key) is var i and >= 0 && i + 1 < options.Length ? options[i + 1] : otherwise;
        float Number(string key, float otherwise) => Option(key, "") is { Length: > 0 } text ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;
    }

    static Moment At(Clip clip, float time, float near) =>
        new(clip, time, $"{time:0.00} {string.Join(' ', clip.Events.Where(e => MathF.Abs(e.Time - time) < near).Select(static e => e.Name))}");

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
