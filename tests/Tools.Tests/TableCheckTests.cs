/*
 * Checks the checker of the game's data tables: each test writes tables with a known mistake, or
 * takes the real ones, and compares the faults that TableBook.Check reports with the expected
 * place and wording. The constructor points the static ContentFolder.Path at a temporary folder
 * and fills it with three small tables that fit together. Put then replaces one table at a time,
 * and Check or TableBook.Check reads the folder again. Tests that need real data copy it from the
 * folder remembered in before, so that mistakes are made in copies. Some tests also bake tables
 * through Oven or correct headers through ColumnNames.
 */
using Ballclub.Baker;
using Ballclub.Platform.Base;
using Ballclub.Tools;

namespace Ballclub.Tests;

/// <summary>
/// xUnit creates a new instance for each test case, so the constructor and Dispose run around every
/// row of a Theory and no case sees the tables of the one before.
/// </summary>
public sealed class TableCheckTests : IDisposable
{
    /// <summary>
    /// Field initializers run ahead of the constructor's body, so before still gets the real
    /// content folder. Reading it any later would give the temporary one.
    /// </summary>
    readonly string before = ContentFolder.Path, root = Directory.CreateTempSubdirectory("tables").FullName;

    public TableCheckTests()
    {
        // This has to come before the first Put, which writes to wherever ContentFolder points and
        // would otherwise overwrite the real tables.
        ContentFolder.Path = Path.Combine(root, "content");
        Put("String", "7,하나,one\n8,{0} 둘,{0} two\n");
        Put("Park", "1,Dusk\n2,Dawn\n");
        Put("Game", Good);
    }

    public void Dispose()
    {
        // The path is static and outlives this instance, so it is put back before the folder it
        // points to is deleted.
        ContentFolder.Path = before;
        Directory.Delete(root, true);
    }

    const string Good = "# park,number,text,from,to,name\n1,1,7,0,49,x\n1,2,7,50,99,y\n2,1,8,100,200,z\n";

    /// <summary>
    /// An existing table of this name is replaced, which is how a test exchanges one that the
    /// constructor wrote.
    /// </summary>
    static void Put(string table, string text)
    {
        Directory.CreateDirectory(ContentFolder.File("Tables"));
        File.WriteAllText(ContentFolder.File("Tables", table + ".csv"), text);
    }

    /// <summary>
    /// Just Park and Game are named here, yet faults in the String table and in screens turn up in
    /// the result too; the tests for texts rely on that.
    /// </summary>
    static List<string> Check() => [.. TableBook.Check([new Sheet("Park", typeof(Park)), new Sheet("Game", typeof(Game))]).Select(static f => f.ToString())];

    /// <summary>Games are numbered in each park; hour bands cover 0 to 200.</summary>
    sealed class Game : IRow
    {
        /// <summary>
        /// The two marks work in opposite directions. RefersTo rejects a 3 because Park has no such
        /// row, and EachOf reports park 2 as missing when no game names it.
        /// </summary>
        [RefersTo<Park>, EachOf<Park>] public int park;
        /// <summary>
        /// Per starts the count again at 1 for each park, so a second game of park 1 with the
        /// number 4 is told that it should be 2.
        /// </summary>
        [CountsUp(1, Per = [nameof(park)])] public int number;
        [TextId(1)] public int text;
        /// <summary>
        /// Below is strict: a band from 99 to 99 is a fault. Band takes its upper end from the
        /// field to, and 0 and 200 are the limits that the rows have to cover together.
        /// </summary>
        [Band(nameof(to), 0, 200), Below(nameof(to))] public int from;
        [Valid("49 99 200")] public int to;
        [Unique] public string name = "";

        /// <summary>
        /// Cells are taken one after another, so the order of these calls is the order of the
        /// columns. The six calls are also why a seventh cell is reported as too many.
        /// </summary>
        public void Read(ref Cells cells)
        {
            park = cells.Int();
            number = cells.Int();
            text = cells.Int();
            from = cells.Int();
            to = cells.Int();
            name = cells.Text();
        }
    }

    /// <summary>
    /// Asked on Park.light wants a row for each name but None. The good table has no row for Max
    /// either and must stay without faults.
    /// </summary>
    enum Light { None, Dusk, Dawn, Max }

    sealed class Park : IRow
    {
        public int id;
        [Asked<Light>(Except = "None")] public Light light;

        public void Read(ref Cells cells)
        {
            id = cells.Int();
            light = cells.Enum<Light>();
        }
    }

    /// <summary>
    /// The least that a table needs to be checked: one file name with the type of its rows. It
    /// loads nothing, as the check reads the file by itself.
    /// </summary>
    sealed class Sheet(string file, Type row) : IRowTable
    {
        public IEnumerable<(string File, Type Row)> Files => [(file, row)];
        public bool Initialize() => true;
        public void Destroy() { }
        public override string ToString() => file;
    }

    [Fact]
    public void The_tables_of_the_game_have_no_faults()
    {
        // The constructor has turned the path to the temporary folder; this test is about the real
        // tables.
        ContentFolder.Path = before;
        AppTables.Register();
        Assert.Empty(TableBook.Check(ServerTables.AndGame));
    }

    /// <summary>
    /// Makes a random mistake in a table: a row is missing, an id is wrong, or there is a comma too many. The tables are those
    /// that number their rows, or have one row for each row of another table.
    /// </summary>
    [Fact]
    public void Random_corruptions_are_found()
    {
        // The small tables must go first, or they would remain among the copied ones wherever the
        // names differ.
        Directory.Delete(ContentFolder.Path, true);
        CopyFolder(before, ContentFolder.Path);
        var made = Path.Combine(root, "baked", "Tables");
        // The baked tables are expected in artifacts/baked beside the content folder. They have to
        // be baked before this test runs, since copying from a folder that doesn't exist throws.
        CopyFolder(Path.Combine(Path.GetDirectoryName(before)!, "artifacts", "baked", "Tables"), made);
        AppTables.Register();
        var tables = ServerTables.AndGame;
        // Without a clean start, the faults counted in the loop would prove nothing about the
        // mistakes made there.
        Assert.Empty(TableBook.Check(tables));

        // With such a first column a lost row or a changed id leaves a gap that the check can see.
        // In other tables the result could be just as valid as before.
        static bool Counts(TableColumn column) => column.Marks.Any(static mark => mark is CountsUpAttribute) ||
            column.Marks.Any(static mark => mark is EachOfAttribute) && column.Marks.Any(static mark => mark is UniqueAttribute { With: [] });
        // A sheet needs two lines, because the loop leaves out the last one and must still have
        // one to choose.
        var sheets = new TableBook(tables, []).Sheets.Where(sheet => sheet.Lines.Count > 1 && Counts(sheet.Columns[0])).ToList();
        var chance = new Chance(2021);
        // The remainder of i takes turns among the three mistakes, so each is made ten times.
        for (int i = 0; i < 30; i++)
        {
            var sheet = sheets[chance.Range(0, sheets.Count)];
            var file = TableReader.PathOf("TBL", sheet.Name)!;
            var good = File.ReadAllLines(file);
            var bad = good.ToList();
            // The upper end of Range is excluded, so the last line is not chosen: a count that
            // merely ends one row earlier has no gap. Number counts from 1 and the array from 0,
            // hence the last subtraction.
            int line = sheet.Lines[chance.Range(0, sheet.Lines.Count - 1)].Number - 1;
            switch (i % 3)
            {
                case 0: bad.RemoveAt(line); break;
                // An id of 12 becomes 912, which breaks the count or names a row that isn't there.
                case 1: bad[line] = "9" + bad[line]; break;
                case 2: bad[line] = bad[line].Insert(chance.Range(0, bad[line].Length + 1), ","); break;
            }
            File.WriteAllLines(file, bad);
            Assert.True(TableBook.Check(tables).Count > 0, $"{sheet.Name} line {line + 1}: '{good[line]}' became '{(i % 3 == 0 ? "" : bad[line])}'");
            // Each round starts from a correct file, so a fault can't be left over from an earlier
            // round.
            File.WriteAllLines(file, good);
        }

        // A mistake in a table that is made from a source file is reported at its place in the source. Here, a stage where the
        // player only bats asks him for strikes.
        var source = ContentFolder.File("Tables", "Source", "stages.csv");
        var text = File.ReadAllLines(source);
        int batting = Array.FindIndex(text, static line => line.Contains(", batter,"));
        text[batting] = string.Join(',', text[batting].Split(',').Select(static (cell, i) => i == 2 ? "8" : cell));
        File.WriteAllLines(source, text);
        // The check reads the baked table, so the changed source has to be baked again over the
        // copy, or the mistake would not show. The braces of the using close the file before it is
        // read.
        var stages = new Oven(ContentFolder.Path, ContentFolder.Baked).Pieces().First(static piece => piece.Path == "Tables/CampaignStage");
        using (var file = File.Create(Path.Combine(made, "CampaignStage.csv"))) stages.Bake([])[".csv"](file);
        Assert.StartsWith($"Tables/Source/stages.csv({batting + 1},1): stageType: Strike can't be reached by a batter alone", Assert.Single(TableBook.Check(tables)).ToString());
    }

    [Fact]
    public void When_a_wall_is_moved_the_fielder_before_it_moves_too()
    {
        CopyFolder(Path.Combine(before, "Stadiums"), ContentFolder.File("Stadiums"));
        foreach (var table in new[] { "Stadium", "Source/Formations" })
        {
            Directory.CreateDirectory(ContentFolder.File("Tables", "Source"));
            File.Copy(Path.Combine(before, "Tables", table + ".csv"), ContentFolder.File("Tables", table + ".csv"));
        }
        // Baked before the wall is moved, to have something to compare with.
        var old = Formations();
        var park = ContentFolder.File("Stadiums", "Quillport.tree");
        File.WriteAllText(park, File.ReadAllText(park).Replace("at=-70,70 ", "at=-80,80 "));
        // Both bakes give their rows in the same order, so Zip pairs equal formations. In stadium
        // 220001 exactly the position with index 6 has to change, elsewhere none. If the text to
        // replace were no longer in the park's file, nothing would move and this would fail.
        foreach (var (was, now) in old.Zip(Formations()))
            Assert.Equal(was.stadiumTID == 220001 ? [6] : [], Enumerable.Range(0, 9).Where(i => now.position[i] != was.position[i]));

        // Bakes anew from the present content at each call, and into memory, so the two results
        // don't overwrite each other.
        static List<FormationData> Formations()
        {
            using var table = new MemoryStream();
            new Oven(ContentFolder.Path, ContentFolder.Baked).Pieces().First(static piece => piece.Path == "Tables/DefenseFormation").Bake([])[".csv"](table);
            return TableReader.ReadAll<FormationData>("", table.ToArray());
        }
    }

    /// <summary>
    /// Keeps the paths below the folder and overwrites files that exist. Folders without any file
    /// in them are not made.
    /// </summary>
    static void CopyFolder(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, true);
        }
    }

    /// <summary>
    /// Tables as various editors save them: with a byte order mark, with Windows line ends, without a line end after the last
    /// row, or with an empty last line.
    /// </summary>
    [Theory]
    [InlineData("{0}"), InlineData("\uFEFF{0}"), InlineData("{0}\n"), InlineData("\uFEFF{0}\n", "\r\n"), InlineData("{0}", "\r"), InlineData("{0}", "\n", 1)]
    public void A_table_can_be_saved_with_any_editor(string form, string end = "\n", int less = 0)
    {
        Put("Game", Saved(Good));
        Put("DefaultBatter", Saved(File.ReadAllText(Path.Combine(before, "Tables", "DefaultBatter.csv"))));
        Assert.Empty(Check());
        Assert.Empty(TableBook.Check([DefaultBatterTBL.Inst]));

        // The end of the text is cut first, then the form adds its mark or extra line, and line
        // ends are exchanged last, so that those from the form change as well. With less = 1 the
        // final line end is dropped.
        string Saved(string text) => string.Format(form, text[..^less]).Replace("\n", end);
    }

    /// <summary>
    /// Spreadsheets fill short lines with empty cells, may write quotation marks around all of them, and in some countries semicolons
    /// between them and decimal commas.
    /// </summary>
    [Theory]
    [InlineData("", ",", "."), InlineData("\"", ",", "."), InlineData("", ";", ","), InlineData("\"", ";", ",")]
    public void A_table_can_be_saved_with_a_spreadsheet(string mark, string separator, string point)
    {
        Put("Game", Saved(Good));
        Put("DefaultBatter", Saved(File.ReadAllText(Path.Combine(before, "Tables", "DefaultBatter.csv"))));
        Assert.Empty(Check());
        Assert.Empty(TableBook.Check([DefaultBatterTBL.Inst]));

        // Every line is filled up to 7 cells; a line with more would make Repeat throw. Decimal
        // points change in numbers alone. With quotation marks, semicolons and decimal commas,
        // 0.5,name becomes "0,5";"name" and five empty quoted cells.
        string Saved(string text) => string.Concat(text.TrimEnd().Split('\n').Select(line => line.Split(','))
            .Select(cells => string.Join(separator, cells.Concat(Enumerable.Repeat("", 7 - cells.Length)).Select(cell => mark + (float.TryParse(cell, out _) ? cell.Replace(".", point) : cell) + mark)) + "\r\n"));
    }

    [Theory]
    [InlineData("1,2,7,50", "3,2,7,50", "(3,1): park: '3' doesn't exist in Park; valid: 1, 2")]
    [InlineData("1,2,7,50", "1,4,7,50", "(3,2): number: this should be 2, not 4")]
    [InlineData("1,2,7,50", "1,2,9,50", "(3,3): text: there is no text 9")]
    [InlineData("99,y", "98,y", "(3,5): to: '98' isn't valid here, 49 99 200 is")]
    [InlineData("50,99,y", "99,99,y", "(3,4): from: 99 isn't below to, 99")]
    [InlineData("99,y", "99,x", "(3,6): name: 'x' is already in line 2")]
    [InlineData("99,y", "99,y,x", "(3,7): the row takes 6 cells, not 7")]
    [InlineData("50,99,y", "5o,99,y", "(3,4): from: '5o' should be a whole number")]
    [InlineData("2,1,8,100,200,z\n", "", "(3,1): park: a row with 2 is missing")]
    [InlineData("\n2,1", "\n\n2,1", "(4,1): park: an empty line ends a table; 1 lines below it are never read")]
    public void A_mistake_names_its_place_and_what_belongs_there(string good, string bad, string fault)
    {
        // One mistake may cause several faults: without the last row, park 2 has no game and the
        // bands also end at 99. So the expected fault has to be among them, not alone.
        Put("Game", Good.Replace(good, bad));
        Assert.Contains("Tables/Game.csv" + fault, Check());
    }

    /// <summary>
    /// In each case park 2 is lost to the reader, though a game still names it. Reporting that game
    /// too would hide the real cause, so faults may come from Park alone.
    /// </summary>
    [Theory]
    [InlineData("1,Dusk\n<<<<<<< HEAD\n2,Dawn\n"), InlineData("1,Dusk\n#2,Dawn\n"), InlineData("")]
    public void Rows_that_name_a_row_with_a_mistake_have_none_themselves(string parks)
    {
        Put("Park", parks);
        Assert.All(Check(), static fault => Assert.StartsWith("Tables/Park.csv", fault));
    }

    [Theory]
    [InlineData("1,NormalZoneHittingProb", "1.95,NormalZoneHittingProb", "(63,1): NormalZoneHittingProb: 1.95 isn't within 0 and 1")]
    [InlineData("1,NormalZoneHittingProb", "0,8,NormalZoneHittingProb", "(63,2): there is a comma too many")]
    [InlineData("1,NormalZoneHittingProb", "=======\n1,NormalZoneHittingProb", "(63,1): a merge has left this mark; keep one of the two versions")]
    [InlineData("NormalZoneHittingProb", "NormalZoneHitProb", "(63,2): NormalZoneHittingProb belongs in this line")]
    public void Numbers_have_to_be_beside_their_names_and_within_their_ranges(string good, string bad, string fault)
    {
        Put("DefaultBatter", File.ReadAllText(Path.Combine(before, "Tables", "DefaultBatter.csv")).Replace(good, bad));
        Assert.Contains("Tables/DefaultBatter.csv" + fault, TableBook.Check([DefaultBatterTBL.Inst]).Select(static f => f.ToString()));
    }

    [Theory]
    [InlineData("A.cs", ",unused", "code reads this number, it is no longer unused")]
    [InlineData("Dormant/A.cs", "", "only dormant code reads this number: its remark begins with 'unused'")]
    public void The_remark_beside_a_number_has_to_say_whether_code_reads_it(string file, string remark, string fault)
    {
        // The check looks for code in the src folder beside the content folder, so this file takes
        // the place of the game's code. It is read as text and needn't compile.
        var code = Path.Combine(root, "src", "Match", file);
        Directory.CreateDirectory(Path.GetDirectoryName(code)!);
        File.WriteAllText(code, "DefaultPitcherTBL.GetData(DefaultPitcherData.Stamina_MAX_Value)");
        Put("DefaultPitcher", File.ReadAllText(Path.Combine(before, "Tables", "DefaultPitcher.csv")).Replace("Stamina_MAX_Value,unused", "Stamina_MAX_Value" + remark));
        Assert.Equal($"Tables/DefaultPitcher.csv(94,1): Stamina_MAX_Value: {fault}", Assert.Single(TableBook.Check([DefaultPitcherTBL.Inst])).ToString());
    }

    [Theory]
    [InlineData("\n115,15,", "\n199,99,", "(16,2): ballKind: '99' is no BallKind, which has None, _4FB, _2FB")]
    [InlineData("\n115,15,", "\n114,14,", "(end,2): ballKind: a row for _SPL is missing: the game asks for it by this name")]
    public void Every_kind_of_pitch_has_its_name_and_its_row(string good, string bad, string fault)
    {
        var lines = File.ReadAllLines(Path.Combine(before, "Tables", "PlayerDefinePitch.csv"));
        Put("PlayerDefinePitch", string.Join('\n', lines).Replace(good, bad));
        // A missing row is reported at the last line, whose number depends on the real table. The
        // lines were joined without a line end after the last, so their count is that number.
        fault = $"Tables/PlayerDefinePitch.csv{fault.Replace("end", $"{lines.Length}")}";
        Assert.Contains(TableBook.Check([PlayerDefinePitchTBL.Inst]), found => found.ToString().StartsWith(fault));
    }

    /// <summary>
    /// Products without a page would never be seen, and offers to single players would be open to everybody if they were on a page.
    /// </summary>
    [Theory]
    [InlineData("\n1004,0,", "\n1004,6,", "groupType: neither a page of the shop nor ShopOffer has it; pages: 0 Daily, 1 Ruby")]
    [InlineData("\n7001,6,", "\n7001,0,", "groupType: ShopOffer has it for single players: 6 belongs here")]
    public void Each_product_is_on_a_page_of_the_shop_or_offered_to_single_players(string good, string bad, string fault)
    {
        Put("ShopOffer", File.ReadAllText(Path.Combine(before, "Tables", "ShopOffer.csv")));
        string products = File.ReadAllText(Path.Combine(before, "Tables", "ShopProduct.csv"));
        Put("ShopProduct", products.Replace(good, bad));
        int line = products.Split(good)[0].Split('\n').Length + 1;
        // The check covers more tables than the two put here, so just the faults about groupType
        // are counted.
        Assert.StartsWith($"Tables/ShopProduct.csv({line},2): {fault}", Assert.Single(TableBook.Check([new ServerTables()]).Select(static found => found.ToString()), static found => found.Contains(" groupType: ")));
    }

    [Theory]
    [InlineData("Ver.1", 34, null)]
    [InlineData("Ver.0", 32, null)]
    [InlineData("Ver.1", 32, "Tables/ShaderProperty.csv(2,34): values: the line ends after 33 cells; more columns follow")]
    [InlineData("Ver.2", 34, "Tables/ShaderProperty.csv(1,1): name: the game reads Ver.1 and older ones")]
    public void Rows_have_the_columns_of_their_version(string version, int slots, string? fault)
    {
        // The name comes on top of the slots: 34 of them make 35 cells, and 32 make 33. The latter
        // is enough for Ver.0, but in Ver.1 the fault points to cell 34, the first one missing.
        Put("ShaderProperty", $"{version}\nCloth{string.Concat(Enumerable.Repeat(",1", slots))}\n");
        Assert.Equal(fault, TableBook.Check([new Sheet("ShaderProperty", typeof(ShaderProperty))]).FirstOrDefault()?.ToString());
    }

    [Fact]
    public void Column_names_that_no_longer_fit_are_corrected_and_never_read()
    {
        AppTables.Register();
        // This header is right, so the single fault has to come from the other table, whose header
        // lacks descStringID though its row has four cells.
        Put("String", "# stringID,szString,szString\n7,하나,one\n");
        Put("DefineAchievementCategory", "# category,nameStringID,iconName\n1,7,7,cup\n");
        Assert.StartsWith("Tables/DefineAchievementCategory.csv(1,0): this line", Assert.Single(ColumnNames.Check()).ToString());
        Assert.Single(ColumnNames.Write());
        Assert.Equal("# category,nameStringID,descStringID,iconName\n1,7,7,cup\n", File.ReadAllText(ContentFolder.File("Tables", "DefineAchievementCategory.csv")));
        Assert.Equal("cup", Assert.Single(TableReader.ReadAll<AchievementDefineCategoryData>("", TableReader.BuiltIn("TBL", "DefineAchievementCategory")!)).iconName);
    }

    /// <summary>This count is used, though the game never asks for it later: the row needs it to read the cells after it.</summary>
    [Fact]
    public void Only_columns_without_any_effect_are_marked_as_unused() =>
        Assert.Equal(["TID", "type", "desc(unused)", "dataCount", "name"], ColumnMap.Longest(typeof(PlayerScaleData)).Take(5).Select(ColumnNames.Of));

    sealed class Prize : IRow
    {
        [RefersTo<ItemData>] public int item;
        public int itemCount;

        /// <summary>
        /// The tuple is evaluated from left to right, so item takes the first cell and itemCount
        /// the second.
        /// </summary>
        public void Read(ref Cells cells) => (item, itemCount) = (cells.Int(), cells.Int());
    }

    [Fact]
    public void A_prize_that_is_far_larger_than_both_of_its_neighbours_is_reported()
    {
        // 120 is four times the prize before it, but as the last row it has no second neighbour,
        // and 30 lies between its own two.
        Assert.DoesNotContain(Prizes("301,10\n301,12\n301,10\n301,30\n301,120\n"), static f => f.Contains("stands between"));
        // 100 is less than the last prize, but ten times as much as its neighbours.
        Assert.Contains("Tables/Prize.csv(2,2): itemCount: 100 stands between 10 and 10", Prizes("301,10\n301,100\n301,10\n301,30\n301,120\n"));

        static List<string> Prizes(string rows)
        {
            Put("Prize", rows);
            return [.. TableBook.Check([new Sheet("Prize", typeof(Prize))]).Select(static f => f.ToString())];
        }
    }

    [Fact]
    public void Texts_must_have_the_same_arguments_in_both_languages()
    {
        // Both texts take one argument, so comparing their number would not be enough; the check
        // has to compare which ones they are.
        Put("String", "7,하나,one\n8,{0} 둘,two {1}\n");
        Assert.Contains(Check(), static f => f.Contains("takes other arguments than the Korean one: {1}, not {0}"));
    }

    [Fact]
    public void A_short_Korean_text_needs_no_Korean_letters()
    {
        // A single question mark in a short text must not be taken for lost letters, as ?? is in
        // the test below.
        Put("String", "7,OK?,Right?\n8,{0}?,Buy {0}?\n");
        Assert.DoesNotContain(Check(), static f => f.Contains("Korean"));
    }

    [Theory]
    [InlineData("7,one,하나", "(1,3): szString: text 7 is Korean here, the international text belongs in this cell")]
    [InlineData("7,eins,one", "(1,2): szString: text 7 isn't Korean here, and isn't the international text either")]
    [InlineData("7,??,one", "(1,2): szString: text 7 has lost its Korean letters; the table must be saved as UTF-8")]
    [InlineData("7,하나,#NAME?", "(1,3): szString: text 7 was lost when a spreadsheet took it for a formula")]
    [InlineData("7,{0} 중 {1},{1} of {0}", "(1,3): szString: text 7 has its arguments in another order than the Korean one, {1} {0}, not {0} {1}; if the language needs it, write the line '# another order' above the text")]
    public void Each_language_has_a_cell_of_its_own(string text, string fault)
    {
        // Text 8 stays because a game uses it; without it that game would add a fault of its own.
        Put("String", text + "\n8,{0} 둘,{0} two\n");
        Assert.Contains("Tables/String.csv" + fault, Check());
    }

    [Fact]
    public void A_row_that_the_game_asks_for_by_name_has_to_exist()
    {
        // A second Dusk is no fault in itself, and both parks still exist for the games, so the
        // missing Dawn is all there is to report.
        Put("Park", "1,Dusk\n2,Dusk\n");
        Assert.Equal("Tables/Park.csv(2,2): light: a row for Dawn is missing: the game asks for it by this name", Assert.Single(Check()));
    }

    [Fact]
    public void A_text_that_a_screen_uses_has_to_exist()
    {
        Directory.CreateDirectory(ContentFolder.File("Screens"));
        // In a screen the second number of the place counts characters: in the title's line,
        // 1050001 begins at the 25th. The count's text exists, and its width must not be looked up
        // as a text.
        File.WriteAllText(ContentFolder.File("Screens", "Gate.tree"), "Gate\n  title: UILabel textID=1050001\n  count: UILabel textID=1050002 width=1050\n");
        Put("String", "7,하나,one\n8,{0} 둘,{0} two\n1050002,셋,three\n");
        Assert.Equal("Screens/Gate.tree(2,25): there is no text 1050001", Assert.Single(Check()));
    }
}
