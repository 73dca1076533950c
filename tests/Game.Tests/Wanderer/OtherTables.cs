using System.Collections;
using System.Reflection;
using System.Text;
using Ballclub.AB;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>
/// The servers restart with another version of the tables: prices have changed, some rows are missing, and others are back.
/// Players download the tables when they sign in.
/// </summary>
/// <param name="isReckoned">If matches are calculated again at the end, everything that decides them stays the same.</param>
sealed class OtherTables(LeagueLine league, Chance chance, bool isReckoned = false) : IDisposable
{
    /// <summary>Tables that describe the same things, line by line.</summary>
    /// <param name="Users">Tables that refer to some of these things, which therefore always have to exist.</param>
    sealed record Kind(string[] Users, params Table[] Tables)
    {
        public string Name => Tables[0].File;
    }

    readonly Kind[] kinds =
    [
        new(["TeamCreateLineUp", "AiPlayer"], new("Player", Tables.Players), new("PlayerPosition", Tables.Positions), new("PlayerStat", Tables.Stats), new("PlayerSkill", Tables.CardSkills),
            new("PlayerParts"), new("PlayerBallStat"), new("PlayerBaseRecord"), new("PlayerReportBatter"), new("PlayerReportPitcher")),
        new([], new("ShopProduct", Tables.ShopProducts), new("ShopOffer", Tables.Offers)),
        new([], new Table("Mission", Tables.Missions)),
        new([], new("AchievementList", Tables.Achievements), new("AchievementStep", Tables.AchievementSteps)),
        new([], new("Event", Tables.Events), new("EventRun", Tables.EventRuns), new("EventAttendance", Tables.AttendanceDays), new("EventExchange", Tables.ExchangeOffers)),
        new(["TeamList", "AiTeam", "Item"], new("UniformList", Tables.Uniforms), new("TeamBadge", Tables.Badges)),
        new(["TeamUpgrade"], new Table("TeamUpgrade", Tables.Upgrades)),
        new(["TeamBuff", "AiTeam"], new Table("TeamBuff", Tables.Buffs)),
    ];

    /// <summary>Publishes a random version, and returns what is missing.</summary>
    public string Come()
    {
        if (league.IsAway) return "the servers are away";
        var gone = kinds.Where(kind => chance.Range(0, 2) == 0 && !(isReckoned && kind.Name is "Player" or "UniformList" or "TeamBuff")).SelectMany(kind =>
        {
            var needed = kind.Users.SelectMany(static file => Table.Lines(file)).SelectMany(static line => line.Split(',').Skip(1)).ToHashSet();
            // All steps of a package belong together, and so do those of a membership.
            return Table.Lines(kind.Name).Select(static line => line.Split(',')).Where(cells => kind.Name != "ShopProduct" || cells[1] is "0" or "1" or "6").Select(static cells => cells[0])
                .Where(key => !needed.Contains(key) && key != "201000" && chance.Range(0, 5) == 0).Select(key => $"{kind.Name} {key}");
        }).ToArray();
        Publish(gone);
        return $"the servers have other tables, without {string.Join(", ", gone)}";
    }

    /// <summary>The servers restart with tables that lack these rows, such as "Player 20211101".</summary>
    public void Publish(params string[] gone)
    {
        int price = chance.Range(1, 5);
        var files = kinds.SelectMany(kind => kind.Tables.Select(table => ($"{table.File}.csv", table.Change(key => gone.Contains($"{kind.Name} {key}"), price)))).ToList();
        var bundle = Bundle.Pack(files);
        string folder = Path.Combine(league.Folder, "bundles");
        Directory.CreateDirectory(Path.Combine(folder, "data"));
        File.WriteAllBytes(Path.Combine(folder, "data", $"tbl{Bundle.Ending}"), bundle);
        var list = new PatchJson();
        list.UpdateData(new PatchData("data", "tbl", PatchList.Hash(bundle), "", bundle.Length));
        File.WriteAllText(Path.Combine(folder, PatchList.FileName), list.Write());
        // All servers in this process share the tables that were loaded at its start.
        league.Servers.Game.Store.Db.Run("UPDATE session SET agreed = 'other tables'");
        league.Restart();
    }

    public void Dispose()
    {
        foreach (var table in kinds.SelectMany(static kind => kind.Tables)) table.Change(static _ => false, 2);
        Config.commonConfig = null;
        AssetLoader.Destroy();
        if (Directory.Exists(ABConfig.localPath)) Directory.Delete(ABConfig.localPath, true);
        AppTables.Destroy();
        TestTables.Load();
    }

    /// <summary>A file, and the rows that the servers have read from it.</summary>
    sealed class Table
    {
        readonly string[] lines;
        readonly string[] now;
        readonly IList? rows;
        readonly IDictionary? byKey;
        readonly object[] all = [];
        readonly object[] keys = [];

        public string File { get; }

        /// <param name="held">Null for a table that only clients need.</param>
        public Table(string file, object? held = null)
        {
            (File, lines) = (file, Lines(file));
            now = [.. lines];
            if (held == null) return;
            rows = (IList)held.GetType().GetProperty("All")!.GetValue(held)!;
            all = [.. rows.Cast<object>()];
            if (held.GetType().GetField("byKey", BindingFlags.NonPublic | BindingFlags.Instance)?.GetValue(held) is not { } lazy) return;
            byKey = (IDictionary)lazy.GetType().GetProperty("Value")!.GetValue(lazy)!;
            keys = [.. byKey.Keys.Cast<object>()];
        }

        public static string[] Lines(string file) => [.. Encoding.UTF8.GetString(TableReader.BuiltIn("TBL", file)!).TrimStart('\uFEFF')
            .Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).SkipWhile(static line => line[0] == '#')];

        /// <summary>The contents of the file in this version.</summary>
        /// <param name="price">The price in halves of the one in the built-in table.</param>
        public byte[] Change(Predicate<string> isGone, int price)
        {
            rows?.Clear();
            byKey?.Clear();
            var text = new StringBuilder();
            for (int i = 0; i < lines.Length; i++)
            {
                string[] cells = lines[i].Split(',');
                if (isGone(cells[0])) continue;
                int cost = File switch { "ShopProduct" when cells[11] is "0" or "1" => 12, "TeamUpgrade" => 10, _ => -1 };
                if (cost >= 0) cells[cost] = $"{(int.Parse(cells[cost]) * price + 1) / 2}";
                string line = string.Join(',', cells);
                text.Append(line).Append('\n');
                if (rows == null) continue;
                if (line != now[i])
                {
                    TableReader.Of(File, Encoding.UTF8.GetBytes(line)).ReadLine(out Cells read);
                    ((IRow)all[i]).Read(ref read);
                    now[i] = line;
                }
                rows.Add(all[i]);
                byKey?.Add(keys[i], all[i]);
            }
            return Encoding.UTF8.GetBytes(text.ToString());
        }
    }
}
