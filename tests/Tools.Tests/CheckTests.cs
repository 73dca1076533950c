/*
 * Tests CheckedContent.Check, which reads a content folder and returns a fault with file, line and
 * column for each mistake, and PatchList, which packs content into bundles and compares them with
 * their list. Tests write files with Put into a temporary folder and compare the faults that come
 * back. The constructor must run first: it registers the assemblies whose components trees may
 * name, among them this one with Sign, SignBoard and SignPost. One test checks the real content
 * folder, and another relies on that being free of faults when it plants mistakes in a copy.
 */
using System.IO.Compression;
using System.Reflection;
using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;
using Ballclub.Tools.Check;

namespace Ballclub.Tests;

/// <summary>
/// A component with a text, a number, an enum and a signal, so that trees can get each of these
/// wrong: size=2O, day=Sumday or click=OnTitel(true). Messages list the valid names of such
/// members, so renaming one changes expected texts.
/// </summary>
[Authored]
public class Sign : Component
{
    [Authored] public string text = "";
    [Authored] public float size;
    [Authored] public DayOfWeek day;
    [Authored] public readonly Signal click = new();
}

[Authored]
public class SignBoard : Component
{
    /// <summary>
    /// Filled by the object of the same name below the board: a line "title: Sign" does it, while
    /// "titel: Sign" is reported.
    /// </summary>
    [Authored] public Sign title = null!;
    /// <summary>
    /// May be null, but the tree should say so with note=-. Otherwise a misspelled "noet: Sign"
    /// would look like a note left out on purpose.
    /// </summary>
    [Authored] public Sign? note;
    /// <summary>
    /// A line ".posts at=1" adds one Post to this list.
    /// </summary>
    [Authored] public List<Post> posts = [];
    /// <summary>
    /// The value in brackets has to fit the parameter: click=OnTitle(true) is accepted, and
    /// click=OnTitle(loud) is a fault.
    /// </summary>
    [Authored] public void OnTitle(bool loud) { }

    public sealed class Post { [Authored] public float at; }
}

/// <summary>
/// The two methods differ only in their names: without a button that calls it, OnClickGo is
/// reported, but OnStay isn't.
/// </summary>
[Authored]
public class SignPost : Component
{
    [Authored] public void OnClickGo() { }
    [Authored] public void OnStay() { }
}

public sealed class CheckTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("check").FullName;

    public CheckTests()
    {
        _ = new HeadlessHost();
        // These calls are repeated for every test case, as xUnit constructs the class each time,
        // so registering an assembly again has to be harmless.
        Kinds.Register(typeof(TableManager).Assembly);
        Kinds.Register(typeof(GameStart).Assembly);
        Kinds.Register(Assembly.GetExecutingAssembly());
        // Motions and shapes refer to the bones in this file.
        Put("Models/Person.tree", File.ReadAllBytes(ContentFolder.File("Models", "Person.tree")));
    }

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>
    /// Takes bytes as they are, so a test can also write archives, recordings and text that isn't
    /// valid UTF-8. An existing file is replaced.
    /// </summary>
    void Put(string path, byte[] data)
    {
        path = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, data);
    }

    void Put(string path, string text) => Put(path, Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// A mistake anywhere in the real content makes this test fail, and the message shows the
    /// faults.
    /// </summary>
    [Fact]
    public void The_content_has_no_faults() => Assert.Empty(CheckedContent.Check(ContentFolder.Path));

    /// <summary>
    /// Ends in the middle of the fifth line, so that a case adds the last point of the wall. The
    /// points go round by first base, and the last one joins the first. With 700,90 that point is
    /// √(700² + 90²) ≈ 706 m from home plate at 0,0. With -50,10 the closing piece to 60,60 crosses
    /// the one from 0,-20 to -60,60.
    /// </summary>
    const string Park = "A: ParkColliders ParkOutline\n  .points at=60,60\n  .points at=0,-20\n  .points at=-60,60\n  .points at=";
    /// <summary>
    /// A case puts the name of a SignBoard member between these two halves. The fault points to
    /// column 35, where "aim" begins, and not to the name itself.
    /// </summary>
    const string Finger = "A: TutorialFinger round=- frame=- aim=SignBoard.", Hand = "\n  ring:\n  glove:\n  looks:";
    /// <summary>
    /// Ends with an open "at " in the eighth line, where a case puts the last moment. The moment
    /// before it is 1, so 2 is accepted and 0.2 is out of order.
    /// </summary>
    const string Nod = "motion a\nat 0\nhead turn 9\nevent release\nat 1\nhead turn 8\nevent release\nat ";
    /// <summary>
    /// A case completes the only row of the table. time=Day covers the evening's settings, while
    /// time=Dusk leaves Day without a row, which is reported at the setter and not at the row.
    /// </summary>
    const string Evening = "A: Graphics_EnvSetting\n  .timeSteps keyTime=0.5\n  flags: Graphics_ActiveSetter\n    .table ";
    const string Drawing = "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"8\" height=\"8\"><rect width=\"8\" height=\"8\"/></svg>";

    /// <summary>One good and one bad example of each rule.</summary>
    [Theory]
    [InlineData("Screens/A.tree", "A: SignBoard note=-\n  title: Sign text=x", "A: SignBoard note=-\n  titel: Sign text=x", "(1,4): SignBoard.title finds no object 'title' with a Sign below 'A'; valid: titel")]
    [InlineData("Screens/A.tree", "A: SignBoard\n  title: Sign\n  note: Sign", "A: SignBoard\n  title: Sign\n  noet: Sign", "(1,4): SignBoard.note finds no object 'note' below 'A'; valid: noet; write note=- if it is left out on purpose")]
    [InlineData("Screens/SignBoard.tree", "SignBoard: SignBoard note=-\n  title: Sign\n  go: Button click=OnTitle(true)", "SignBoard: SignBoard note=-\n  title: Sign\n  go: Button", "(3,3): the button 'go' does nothing")]
    [InlineData("Screens/SignPost.tree", "SignPost: SignPost\n  go: Button click=OnClickGo", "SignPost: SignPost\n  go: Button click=OnStay", "(1,11): nothing calls SignPost.OnClickGo any more: a button may have lost it")]
    [InlineData("Screens/A.tree", Finger + "title" + Hand, Finger + "titel" + Hand, "(1,35): nothing on SignBoard is called 'titel'; valid: title")]
    [InlineData("Stadiums/A.tree", "A: place=1,2,3", "A: place=1,2", "(1,4): '1,2' should be three numbers such as 0,1.5,2")]
    [InlineData("Stadiums/A.tree", Park + "10,90", Park + "700,90", "(5,3): the wall is 706 m from home plate; 12 to 160 m are possible")]
    [InlineData("Stadiums/A.tree", Park + "10,90", Park + "10,90 wall=0", "(5,3): the wall is 0 m high; 0.5 to 20 m are possible")]
    [InlineData("Stadiums/A.tree", Park + "10,90", Park + "-50,10", "(5,3): the wall crosses itself: from here on it meets the piece of line 3")]
    [InlineData("Stadiums/A.tree", Park + "10,90", Park + "-60,60", "(5,3): the wall is at -60,60 already, in line 4")]
    [InlineData("Stadiums/A.tree", Park + "10,90", "A: ParkColliders ParkOutline\n  .points at=0,90\n  .points at=-60,60\n  .points at=0,-20\n  .points at=60,60", "(2,3): the wall goes round by third base; its points should go round by first base")]
    [InlineData("Stadiums/A.tree", Park + "10,90", "A: ParkOutline\n  .points at=60,60\n  .points at=0,-20\n  .points at=-60,60\n  .points at=10,90", "(1,1): nothing stops the ball; the park needs a line 'colliders: ParkColliders'")]
    [InlineData("Stadiums/A.tree", Evening + "time=Day", Evening + "time=Dusk", "(3,10): Graphics_ActiveSetter has no row for time=Day weather=Sunny quality=High period=0")]
    [InlineData("Models/Lights.tree", "card: Daylight haze=0.1", "card: Daylight haze=thick", "(1,16): 'thick' should be a number such as 0.25")]
    [InlineData("Anything/A.tree", "a:\n  b:", "a:\n b:", "(2,2): 1 spaces; expected at most 2, in steps of two")]
    [InlineData("Anything/A.tree", "a: Sign size=1", "a: Sign size=1 day=Sunday size=2", "(1,27): 'size' appears twice")]
    [InlineData("Screens/A.tree", "A: SignBoard note=-\n  title: Sign", "A: SignBoard note=-\n=======\n  title: Sign", "(2,1): a merge has left this mark; keep one of the two versions")]
    [InlineData("Styles/A.tree", "big: Sign size=9", "big: Sign sise=9", "(1,11): Sign has no value 'sise'; valid: size")]
    [InlineData("Art/A.svg", Drawing, "<svg xmlns=\"http://www.w3.org/2000/svg\">\n<rect</svg>", "(2,6): ")]
    [InlineData("Art/A.svg", Drawing, "<svg xmlns=\"http://www.w3.org/2000/svg\"><rect width=\"8\" height=\"8\"/></svg>", "(1,1): width and height of the drawing are missing")]
    [InlineData("Art/A.svg", Drawing, "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"8\" height=\"8\">\n<rect fill=\"#FFC94\"/></svg>", "(2,13): '#FFC94' isn't a colour such as #FFC94D")]
    [InlineData("Art/SpriteAtlas/A/slices.json", "{}", "{\n\"b\": 4}", "(2,1): no drawing 'b' in this folder; nothing is valid here")]
    [InlineData("Patch/patch.json", "{\"patchData\":[]}", "{\"patchData\":[\n{\"dir\":\"ui\",\"bundleName\":\"ui_x\",\"bytes\":1}]}", "(2,26): no bundle ui/ui_x.g")]
    [InlineData("Motions/A.motion", "motion a\nat 1\nhead turn 9", "motion a\nat 1\nhaed turn 9", "(3,1): no channel 'haed'; valid: head")]
    [InlineData("Motions/A.motion", Nod + "2\nhead turn 5", Nod + "0.2\nhead turn 5", "(8,1): 0.2 isn't between the moments above and below it")]
    [InlineData("Motions/A.motion", Nod + "2\nevent release", Nod + "2\nevent relaese", "(9,1): nothing waits for the event 'relaese'; valid: release")]
    [InlineData("Motions/A.motion", Nod + "2\nhead turn 5\nmotion b like a\nmotion c like b\nbend release head turn 9", "motion a\nat 0\nhead turn 9\nat 1\nhead turn 8\nmotion b like a\nbend release head turn 9\nmotion c like b\nbend release head turn 9", "(7,1): b has no event 'release'; nothing is valid here")]
    [InlineData("Models/A.shape", "part a\npiece skin\nball head 0 1 2 3 4 5", "part a\npiece skin\nball haed 0 1 2 3 4 5", "(3,1): no bone 'haed'; valid: head")]
    [InlineData("settings.txt", "int a = 1", "int a = one", "(1,9): 'one' should be a whole number")]
    public void Rules(string file, string good, string bad, string expected)
    {
        // The good version goes first and must give no fault, so whatever is reported afterwards
        // comes from the difference between the two.
        Put(file, good);
        Assert.Empty(CheckedContent.Check(folder));
        Put(file, bad);
        // Only the beginning is compared: the case with "<rect</svg>" gives just a place, because
        // the rest is the XML reader's wording. Assert.Single also makes sure that one mistake
        // doesn't cause further reports.
        Assert.StartsWith(file + expected, Assert.Single(CheckedContent.Check(folder)).ToString());
    }

    [Fact]
    public void What_a_park_takes_from_other_files_belongs_to_it()
    {
        Put("Stadiums/Shared.tree", "Shared:\n  colliders: ParkColliders");
        // Without ParkColliders on its first line, this park would be reported because nothing
        // stops the ball; the shared template brings it in. Shared.tree has no wall of its own,
        // and that must not be a fault either.
        Put("Stadiums/A.tree", Park.Replace("ParkColliders ", "") + "10,90\n  shared: use=Stadiums/Shared");
        Assert.Empty(CheckedContent.Check(folder));
    }

    /// <summary>File managers, editors and other systems leave such files beside those that somebody edits.</summary>
    [Fact]
    public void Copies_are_reported_once_and_otherwise_left_out()
    {
        const string Motion = "motion a\nat 1\nhead turn 9", Sound = "a:\n  b: Blow";
        // Two of these names contain a space and two begin with a dot.
        foreach (var name in (string[])["A", "A (copy)", "A - Copy", "._A", ".#A"])
        {
            Put($"Motions/{name}.motion", Motion);
            // An empty drawing would be a fault if it were read, so this shows that names with a
            // dot in front are skipped.
            Put($"Art/SpriteAtlas/Seeded/{name}.svg", name[0] == '.' ? "" : Drawing);
            Put($"Sounds/{name}.sound", Sound);
        }
        // The text isn't a valid tree, but only the name of its folder may be reported.
        Put("Screens/Seeded (copy)/A.tree", "broken");
        var faults = CheckedContent.Check(folder);
        Assert.All(faults, static fault => Assert.Contains("its name has a space", fault.Text));
        // Three kinds of file with two spaced names each make six, and the spaced folder makes the
        // seventh.
        Assert.Equal(7, faults.Count);
        Assert.All(new BuiltIn(folder).Files, static file => Assert.DoesNotContain(' ', file.Path));
    }

    [Fact]
    public void A_page_of_the_shop_without_a_button_is_reported()
    {
        const string shop = "Screens/Shop/ShopBoxUI.tree";
        // Sends the button of page 5 to page 4. Only this screen is copied from the real content,
        // so other faults may appear, and the assertion looks for the one it needs among them.
        Put(shop, File.ReadAllText(ContentFolder.File(shop)).Replace("OnClickMenu(5)", "OnClickMenu(4)"));
        Assert.Contains($"{shop}(1,1): the page VIP has no button with click=OnClickMenu(5)", CheckedContent.Check(folder).Select(static fault => fault.ToString()));
    }

    [Fact]
    public void A_page_has_to_exist_in_both_languages()
    {
        Put("Pages/news.txt", "News");
        Assert.Equal("Pages/news.txt(1,1): the page is missing in the other language: Pages/news.kor.txt", Assert.Single(CheckedContent.Check(folder)).ToString());
        Put("Pages/news.kor.txt", "새 소식\n========");
        Assert.Empty(CheckedContent.Check(folder));
        // Seven equals signs below a heading are an underline here, although the same line in a
        // tree counts as a merge mark. In a page they are reported together with the marks for the
        // beginning and the end, as the next step shows.
        Put("Pages/news.txt", "My news\r\n=======\r\n");
        Assert.Empty(CheckedContent.Check(folder));
        Put("Pages/news.txt", "<<<<<<< HEAD\nNews\n=======\nMy news\n>>>>>>> mine");
        Assert.Equal([1, 3, 5], CheckedContent.Check(folder).Select(static fault => fault.Line));
        Put("Pages/news.txt", "News");
        // No letter can begin with the byte 0xBB in UTF-8, so this can't be read as text.
        Put("Pages/news.kor.txt", [0xBB, 0xF5]);
        Assert.Equal("Pages/news.kor.txt(1,1): letters are damaged here; the file must be saved as UTF-8", Assert.Single(CheckedContent.Check(folder)).ToString());
    }

    /// <summary>
    /// Mistakes that somebody could make in one evening. A single run has to find each of them at its line, and nothing else.
    /// </summary>
    [Fact]
    public void Twenty_mistakes_give_twenty_reports()
    {
        // The mistakes are planted among the whole real content, which has to be free of faults
        // itself, or the reports below wouldn't match.
        foreach (var file in Directory.EnumerateFiles(ContentFolder.Path, "*", SearchOption.AllDirectories))
            Put(Path.GetRelativePath(ContentFolder.Path, file), File.ReadAllBytes(file));
        var expected = new List<string>();

        // A line that ends with "!" has a mistake.
        void Seed(string file, string text)
        {
            var lines = text.Split('\n');
            // Notes the place of each marked line before the marks are taken out. "int a =
            // 1\nflaot b = 1!" adds settings.txt:2 to the list, and the file is written without
            // the "!". A line that should really end with "!" can't be seeded this way.
            for (int i = 0; i < lines.Length; i++)
                if (lines[i].EndsWith('!')) expected.Add($"{file}:{i + 1}");
            Put(file, text.Replace("!\n", "\n").TrimEnd('!'));
        }

        Seed("Screens/Seeded/Board.tree", """
            Board: SignBoard
              .posts at=low!
              .post at=1!
              title: Sign size=2O!
              note: Sing text=x!
              one: Sign stile=big!
              two: Sign style=bigg!
                three: Sign click=OnTitel(true)!
              four: Sign click=OnTitle(loud)!
               five: Sign!
              six Sign!
              seven: Sign text="open!
              eight: use=Seeded/None!
              nine: Sign day=Sumday!
            """);
        // The misspelled name is in the second line, but the fault belongs to the board that looks
        // for "title", in the first.
        Seed("Screens/Seeded/Other.tree", "Other: SignBoard!\n  titel: Sign");
        Seed("Styles/Seeded.tree", "seeded: Sign size=1\nseeded: Sign size=2!\nodd: Sign weight=3!");
        // The open rect is noticed only at the end tag that doesn't match it, so the mark is in
        // the third line.
        Seed("Art/Texture/Seeded.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"8\" height=\"8\">\n  <rect width=\"8\">\n</svg>!");
        Seed("Art/SpriteAtlas/Seeded/slices.json", "{\n  \"dott\": 3!\n}");
        Put("Art/SpriteAtlas/Seeded/dot.svg", Drawing);
        Seed("settings.txt", "int a = 1\nflaot b = 1!");
        var torn = new MemoryStream();
        // The archive writes its directory when it is disposed, so the bytes may be taken only
        // after this block. The argument true keeps the stream open.
        using (var zip = new ZipArchive(torn, ZipArchiveMode.Create, true)) zip.CreateEntry("../out.txt");
        Put("Patch/seeded.g", torn.ToArray());
        expected.Add("Patch/seeded.g:1");

        Assert.Equal(20, expected.Count);
        // Both lists are sorted alike because the order of the reports doesn't matter, but a
        // second report at the same line would still make them differ.
        Assert.Equal(expected.Order(StringComparer.Ordinal), CheckedContent.Check(folder).Select(static f => $"{f.File}:{f.Line}").Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Recordings_have_to_match_the_script()
    {
        Put("Sounds/commentary/script.csv", "10, calm, , A4, half a second\n10, lively, , Gone!\n10, silent 3");
        var recording = File.ReadAllBytes(Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "tests", "Platform.Tests", "tone.ogg"));
        // The names come from the words of the script: "A4, half a second" becomes
        // a4_half_a_second, and "Gone!" becomes gone. All three files hold the same recording, so
        // only the first fits its line, the second has the wrong words and the third has no line.
        foreach (var name in new[] { "a4_half_a_second", "gone", "here_he_comes" }) Put($"Sounds/commentary/{name}.ogg", recording);
        Assert.Equal(["gone.ogg: the recording says 'A4, half a second', but the script says 'Gone!'", "here_he_comes.ogg: no line of the script uses this recording any more"],
            CheckedContent.Check(folder).Where(static f => f.File.EndsWith(".ogg", StringComparison.Ordinal)).Select(static f => $"{Path.GetFileName(f.File)}: {f.Text}"));

        // a_1 gets its recording below and a_2 has none. The third line uses the name a_2 again,
        // which is the fault reported there.
        Put("Sounds/umpire/lines.tsv", "a_1\tumpire\tcalm\tA4, half a second\na_2\tumpire\tcalm\tA4, half a second\na_2\tumpire\tcalm\tAgain.");
        Put("Sounds/umpire/a_1.ogg", recording);
        Assert.Equal([(2, "there is no recording a_2.ogg"), (3, "a line has a name of its own, a speaker, a mood and words, separated by tabs")],
            CheckedContent.Check(folder).Where(static f => f.File.StartsWith("Sounds/umpire/", StringComparison.Ordinal)).Select(static f => (f.Line, f.Text)));
    }

    [Fact]
    public void A_mistake_in_a_script_is_reported_at_its_place()
    {
        Put("Sounds/commentary/script.csv", "10, calm, , Gone!\n10, calm, Nowhere 1, Gone!");
        var fault = Assert.Single(CheckedContent.Check(folder));
        Assert.Equal(("Sounds/commentary/script.csv", 2), (fault.File, fault.Line));
        // Only the beginning is compared, so the names listed after it may change.
        Assert.StartsWith("'Nowhere' is none of", fault.Text);
    }

    [Fact]
    public void Packed_content_can_be_opened_and_matches_its_list()
    {
        Put("content/Tables/Money.csv", "1,2");
        Put("content/Screens/Common/A.tree", "A:");
        Put("content/Models/Model/Ball.tree", "Ball:");
        // None of these may end up in a bundle: the list further down has just the three made from
        // Tables, Screens and Models/Model.
        foreach (var read in (string[])["Sounds/a.wav", "Models/Kits.tree", "Models/Animator/A.tree", "Motions/A.motion", "Tables/Texts/A.csv"]) Put($"content/{read}", "read from the program's own files");
        foreach (var beside in (string[])[".~lock.Money.csv#", "Money.csv~", "#Money.csv#", ".Money.csv.swp"]) Put($"content/Tables/{beside}", "left by an editor");
        (PatchData Entry, byte[] Data)[] Pack() => [.. PatchList.Pack(new BuiltIn(Path.Combine(folder, "content")))];
        var packed = Pack();
        Assert.Equal(["player/player_model", "tbl/tbl", "ui/ui_common"], packed.Select(static p => $"{p.Entry.dir}/{p.Entry.bundleName}"));
        // Packing the same content twice has to give equal entries, or an unchanged bundle would
        // look new.
        Assert.Equal(packed[0].Entry, Pack()[0].Entry);
        // The name is found without its extension and regardless of case: "money" opens Money.csv.
        Assert.Equal("1,2", new Bundle("tbl", packed[1].Data).Load<TextAsset>("money")!.Text);
        Assert.Equal($$"""{"patchData":[{"dir":"tbl","bundleName":"tbl","hash1":"{{PatchList.Hash(packed[1].Data)}}","hash2":"{{packed[1].Entry.hash2}}","bytes":{{packed[1].Data.Length}}}]}""", new PatchJson { patchData = [packed[1].Entry] }.Write());

        // Bundles lie in folders named after dir, beside patch.json; the check looks for them
        // there.
        foreach (var (entry, data) in packed) Put($"out/{entry.dir}/{entry.bundleName}.g", data);
        Put("out/patch.json", new PatchJson { patchData = [.. packed.Select(static p => p.Entry)] }.Write());
        Assert.Empty(PatchList.Check(folder, "out/patch.json"));
        // One byte replaces the bundle, so its length is wrong as well as its hash, yet a single
        // fault is expected.
        Put("out/tbl/tbl.g", [1]);
        Assert.Contains("hash1 of tbl is", Assert.Single(PatchList.Check(folder, "out/patch.json")).Text);
    }
}
