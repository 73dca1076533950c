/*
 * Runs an Oven over small sources and checks how many pieces it makes, which faults it reports and
 * what BuiltIn loads from the result. The constructor writes the starting sources to a new
 * temporary folder; tests change them with Put and mostly bake through Bake. The baked folder
 * stays between the bakes of one test and affects what the next bake makes, so the steps of a test
 * can't be reordered. xUnit creates an instance for each test case, so cases don't share folders,
 * and Dispose deletes them.
 */
using System.Numerics;
using Ballclub.Baker;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public sealed class BakerTests : IDisposable
{
    readonly string root = Directory.CreateTempSubdirectory("baker").FullName;
    string Content => Path.Combine(root, "content");
    string Baked => Path.Combine(root, "baked");

    /// <summary>
    /// These sources make two pieces: both drawings in Parts go into one atlas, and green.svg
    /// becomes a texture. Tests count on that 2, so another drawing folder here would change their
    /// numbers.
    /// </summary>
    public BakerTests()
    {
        Put("Art/SpriteAtlas/Parts/red.svg", Square(10, "#FF0000"));
        Put("Art/SpriteAtlas/Parts/blue.svg", Square(20, "#0000FF"));
        Put("Art/SpriteAtlas/Parts/slices.json", "{\n \"red\": 3,\n \"blue\": [1, 2, 3, 4]\n}");
        Put("Art/Texture/Back/green.svg", Square(30, "#00FF00"));
    }

    public void Dispose() => Directory.Delete(root, true);

    /// <summary>
    /// The rectangle ends one unit before each side, so a transparent rim stays around the colour:
    /// at size 20 it covers 1 to 19. The pixel test needs that rim.
    /// </summary>
    static string Square(int size, string colour) =>
        $"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{size}\" height=\"{size}\"><rect x=\"1\" y=\"1\" width=\"{size - 2}\" height=\"{size - 2}\" fill=\"{colour}\"/></svg>";

    void Put(string path, string text)
    {
        path = Path.Combine(Content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    /// <summary>
    /// Returns the number of pieces made, after checking that the faults are exactly the expected
    /// ones. The faults are sorted by their text, so the expected strings must be passed in that
    /// order. Without arguments, the bake must report nothing.
    /// </summary>
    int Bake(params string[] expected)
    {
        var faults = new List<Fault>();
        int made = new Oven(Content, Baked).Run(faults);
        Assert.Equal(expected, faults.Select(static f => f.ToString()).Order());
        return made;
    }

    /// <summary>
    /// Four Ovens work on the same folders at once. The sum stays 2 only if a piece made by one is
    /// left alone by the others; if all of them made everything it would be 8.
    /// </summary>
    [Fact]
    public void Builds_at_the_same_time_bake_everything_once() =>
        Assert.Equal(2, Enumerable.Range(0, 4).AsParallel().WithDegreeOfParallelism(4).Sum(_ => new Oven(Content, Baked).Run([])));

    [Fact]
    public void Drawings_become_sprites_and_textures()
    {
        Assert.Equal(2, Bake());
        var assets = new BuiltIn(Content, Baked);
        var atlas = assets.Load<SpriteAtlas>("spriteatlas/PARTS")!;
        Assert.Equal(["blue", "red"], atlas.Sprites.Select(static s => s.Name).Order());
        var blue = assets.Load<Sprite>("SpriteAtlas/Parts/blue")!;
        Assert.Same(atlas["Blue"], blue);
        Assert.Equal((new Vector2(20, 20), new Margins(1, 2, 3, 4)), (blue.Size, blue.Margins));

        var pixels = blue.Texture.ReadPixels().Span;
        // X and Y give the sprite's place in the atlas texture, which stores its rows one after
        // another with four bytes to a pixel. The bytes are red, green, blue, alpha, so on a
        // little-endian machine opaque blue reads as 0xFFFF0000. The span is a parameter because a
        // local function can't capture one.
        uint At(int x, int y, ReadOnlySpan<byte> p) => BitConverter.ToUInt32(p[(((blue.Y + y) * blue.Texture.Width + blue.X + x) * 4)..]);
        // Drawings are baked with two pixels to a unit: blue is 40 pixels wide and 20, 20 lies in
        // its middle. The rim takes up pixels 0 and 1, so x = 1 below is right beside the colour.
        Assert.Equal(0xFFFF0000, At(20, 20, pixels));
        // This pixel is transparent, but it has the colour of the edge beside it.
        Assert.Equal(0x00FF0000u, At(1, 20, pixels));

        Assert.Equal(60, assets.Load<Texture>("Texture/Back/green")!.Width);
        Assert.Equal(new Vector2(30, 30), assets.Load<Sprite>("Texture/Back/green")!.Size);
        Assert.Null(assets.Load<Sprite>("SpriteAtlas/Parts/yellow"));
    }

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        Bake();
        Assert.Equal(0, Bake());
        Put("Art/SpriteAtlas/Parts/red.svg", Square(12, "#FF0000"));
        Assert.Equal(1, Bake());
        // A missing result has to be made again even though its source hasn't changed.
        File.Delete(Path.Combine(Baked, "Texture/Back/green.pixels"));
        Assert.Equal(1, Bake());
        File.Delete(Path.Combine(Content, "Art/Texture/Back/green.svg"));
        Bake();
        Assert.False(File.Exists(Path.Combine(Baked, "Texture/Back/green.pixels")));
    }

    [Fact]
    public void Each_take_of_a_call_is_a_recording_of_its_own()
    {
        Bake();
        Put("Sounds/match.sound", "Call: takes=3\n  umpire: Recording of=umpire/strike");
        Say("strike_1", 1);
        Say("strike_2", 2);
        Bake("Sounds/match.sound(1,1): Call: there is no recording Sounds/umpire/strike_3.ogg");
        Say("strike_3", 3);
        Assert.Equal(1, Bake());
        var old = Lengths();
        // The lengths must differ, or the comparison after strike_2 is replaced couldn't show
        // which take has changed.
        Assert.Equal(3, old.Distinct().Count());
        Say("strike_2", 4);
        Assert.Equal(1, Bake());
        Assert.Equal([true, false, true], Lengths().Zip(old, static (now, before) => now == before));

        void Say(string name, int take)
        {
            var file = Path.Combine(Content, "Sounds", "umpire", name + ".ogg");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Copy(ContentFolder.File("Sounds", "umpire", $"strike_{take}.ogg"), file, overwrite: true);
        }

        // The file marks the beginning of each take with a cue.
        int[] Lengths()
        {
            var wav = File.ReadAllBytes(Path.Combine(Baked, "Sounds", "match", "Call.wav"));
            // A cue list stands between the format and the samples: 8 bytes of chunk header, 4 for
            // the count, then 24 for each cue, with the sample offset in its last 4. The offsets
            // of three takes are therefore at bytes 68, 92 and 116. What remains after 44 + 12 +
            // 72 bytes is 16-bit samples, and their number serves as the end of the last take.
            int[] starts = [.. Enumerable.Range(0, 3).Select(i => BitConverter.ToInt32(wav, 48 + i * 24 + 20)), (wav.Length - 44 - 12 - 3 * 24) / 2];
            return [.. starts.Skip(1).Zip(starts, static (end, start) => end - start)];
        }
    }

    [Fact]
    public void Mistakes_name_their_place_and_are_reported_again_until_they_are_corrected()
    {
        Put("Art/SpriteAtlas/Parts/slices.json", "{\n \"red\": 3,\n \"bleu\": 4,\n \"blue\": [1, 2]\n}");
        Put("Art/Texture/Back/green.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"5\" height=\"5\">\n<rect></svg>");
        // The second round changes no source, so it shows that a piece with faults doesn't count
        // as done.
        for (int i = 0; i < 2; i++)
            Bake("Art/SpriteAtlas/Parts/slices.json(3,2): no drawing 'bleu' in this folder; valid: blue, red",
                "Art/SpriteAtlas/Parts/slices.json(4,2): 'blue' takes one number, or four: top, right, bottom, left",
                "Art/Texture/Back/green.svg(2,9): The 'rect' start tag on line 2 position 2 does not match the end tag of 'svg'.");
    }

    [Theory]
    [InlineData("a:\n  b: Blow\na:\n  b: Blow", "(3,1): the sound 'a' is already in line 1")]
    [InlineData("a: beat=0\n  b: Tone", "(1,4): beat can't be 0")]
    [InlineData("a:\n  b: Tone attack=0", "(1,1): a: a Tone can't play this: one of its times is 0")]
    [InlineData("a:\n  b: Tone\n    .bar notes=C4 times=-1", "(3,19): '-1' should be a whole number above 0")]
    [InlineData("a:\n  b: Tone\n    c: Tone", "(3,5): an instrument stands below its sound, two spaces deep")]
    public void A_sound_that_cannot_be_played_is_reported(string sound, string fault)
    {
        Put("Sounds/a.sound", sound);
        Bake("Sounds/a.sound" + fault);
    }

    [Fact]
    public void Overtones_may_be_negative_and_a_hiss_may_stay_where_it_is()
    {
        Put("Sounds/a.sound", "a:\n  b: Tone overtones=1,-0.11,0.04\n  c: Hiss pitch=900 to=0");
        Bake();
    }

    [Fact]
    public void A_comma_that_would_cut_off_a_text_is_reported()
    {
        // The wide comma in the first line doesn't separate values, but the plain one after "Time"
        // does, and leaves " and savers" as a fourth value.
        Put("Tables/Texts/seeded.csv", "1,가,Missions，matches,WhereItemsComeFrom Sources[2]\n2,나,Time, and savers");
        var faults = new List<Fault>();
        // Baking this piece alone keeps the faults of other tables out of the list.
        new Oven(Content, Baked).Pieces().First(static piece => piece.Path == "Tables/String").Bake(faults);
        Assert.Equal([("Tables/Texts/seeded.csv", 2, 4)], faults.Select(static f => (f.File, f.Line, f.Column)));
    }

    [Theory]
    [InlineData("players", "Player", "1005, Kofi, 1991, R/L, 49, 5, tall, contact, 44, LF, -, 9, -, -\n", "(2,1): 1005 is already in line 1")]
    [InlineData("skills", "SkillList", "101, heart, any, InBat 1, Inning Over 6, Player B_Impact 6+3\n", "(2,1): 101 is already in line 1")]
    [InlineData("skills", "SkillList", "", "(1,1): this file is missing")]
    public void A_line_that_is_there_twice_and_a_missing_list_are_reported_once(string list, string table, string line, string fault)
    {
        Put($"Tables/Source/{(line.Length > 0 ? list : "copy")}.csv", line + line);
        var faults = new List<Fault>();
        new Oven(Content, Baked).Pieces().First(piece => piece.Path == $"Tables/{table}").Bake(faults);
        Assert.Equal($"Tables/Source/{list}.csv{fault}", Assert.Single(faults).ToString());
    }

    [Fact]
    public void Texts_can_be_saved_with_a_spreadsheet()
    {
        // The heading in quotes and the row of bare commas must give no record. A comma inside
        // quotes stays in the text, and doubled quotes become single ones.
        Put("Tables/Texts/saved.csv", "\"# Texts, and \"\"more\"\"\",,,\r\n,,,\r\n1,가,\"Well done, coach\",WellDone\r\n2,\"\"\"나\"\"\",\"\"\"Yes\"\"\",\r\n");
        // An editor's lock is no table.
        Put("Tables/Texts/.#saved.csv", "me@here");
        using var made = new MemoryStream();
        new Oven(Content, Baked).Pieces().First(static piece => piece.Path == "Tables/String").Bake([])[".csv"](made);
        Assert.Equal(["Well done, coach", "\"Yes\""], TableReader.ReadAll<StringData>("String", made.ToArray()).Select(static text => text.GetString(1)));
    }

    [Fact]
    public void A_drawing_can_contain_others_and_is_baked_again_when_they_change()
    {
        const string Framed = "Art/Texture/Back/framed.svg";
        Put(Framed, "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"10\" height=\"10\">\n <image href=\"../../SpriteAtlas/Parts/red.svg\" width=\"10\" height=\"10\"/></svg>");
        Bake();
        // The drawing is 10 units wide and so 20 pixels; the index picks row 10, column 10. A new
        // BuiltIn is used for each call, so it reads what was baked last.
        uint Middle() => System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(new BuiltIn(Content, Baked).Load<Texture>("Texture/Back/framed")!.ReadPixels().Span)[10 * 20 + 10];
        Assert.Equal(0xFF0000FF, Middle());
        Put("Art/SpriteAtlas/Parts/red.svg", Square(10, "#00FF00"));
        // The atlas is one piece, and framed.svg, which hasn't changed itself, is the other.
        Assert.Equal(2, Bake());
        Assert.Equal(0xFF00FF00, Middle());
        File.Delete(Path.Combine(Content, "Art/SpriteAtlas/Parts/red.svg"));
        // The old slices.json names red, which would add a second fault once that drawing is gone.
        Put("Art/SpriteAtlas/Parts/slices.json", "{}");
        Bake($"{Framed}(2,9): there is no drawing Art/SpriteAtlas/Parts/red.svg");
        Put(Framed, File.ReadAllText(Path.Combine(Content, Framed)).Replace("red.svg", "photo.png"));
        Bake($"{Framed}(2,9): ../../SpriteAtlas/Parts/photo.png is only linked; a picture must be embedded");
        Put(Framed, File.ReadAllText(Path.Combine(Content, Framed)).Replace("../../SpriteAtlas/Parts/photo.png", "framed.svg"));
        Bake($"{Framed}(1,1): the drawing shows itself: {Framed} > {Framed}");
    }
}
