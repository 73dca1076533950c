/*
 * Plays the game at random against servers in the same process. After sign-in, each round
 * reconnects through the breakable line if necessary, waits for something to press, lets Act use
 * one control, and lets Trouble disturb the connection or the clock. Check then looks for
 * failures, and Compare regularly holds the client's managers against the database. The seeded
 * Chance makes the decisions, and the list of past actions goes into the message of a failure.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.Settings;
using Ballclub.Platform.Tours;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;
using Ballclub.service;

namespace Ballclub.Tests;

/// <summary>
/// A player with money and no plan presses whatever there is, drags, types and goes back. Now and then his line breaks, the
/// servers die, or he comes back days later. Wherever that leads, nothing fails, there is a way on, and what he sees is what
/// he has. BALLCLUB_PRESSES sets how long he goes on.
/// </summary>
public sealed class WandererTests : LeagueTest
{
    /// <summary>
    /// A missing or unreadable value means 300 presses. Zero is accepted and skips the loop,
    /// leaving only the sign-in tested.
    /// </summary>
    static readonly int presses = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_PRESSES"), out int n) ? n : 300;

    /// <summary>Seconds without anything to press after which he is stuck. No match takes so long to load.</summary>
    const int Patience = 60;

    /// <summary>
    /// Actions are noted as they happen, and Check prints the last 15 of them.
    /// </summary>
    readonly List<string> way = [];
    /// <summary>How often he has pressed each control.</summary>
    readonly Dictionary<string, int> known = [];

    /// <summary>
    /// The seed fixes the sequence of random numbers. A led player keeps his tutorial progress, the
    /// other one has it set to 1000.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Whatever_is_pressed_nothing_fails(ulong seed, bool isLed)
    {
        var chance = new Chance(seed);
        string? failure = null;
        // Only the first failure is kept, as later ones may just be its consequences. It is
        // reported by the Check after the current action.
        host.World.Failed += (source, e) => failure ??= $"{source}: {e}";
        SignIn(new AppNetwork());
        Speak(call =>
        {
            // The account is changed in the database before the login scene loads, so the client
            // receives all this with its normal data.
            call.Db.Run("UPDATE account SET gold = 100000000, cash = 1000000, experience = 30000, tutorial = iif(?2, tutorial, 1000) WHERE id = ?1", call.Account, isLed);
            for (int i = 0; i < 40; i++) Goods.GiveCard(call, Tables.Players.All[chance.Range(0, Tables.Players.All.Count)].playerTID, chance.Range(1, 4));
            foreach (var item in Tables.Items.All) call.Db.Run("INSERT OR REPLACE INTO item VALUES (?1, ?2, 50)", call.Account, item.TID);
        });
        _ = AppMaster.appMgr;
        // With the agreement and the kind of login stored beforehand, the login scene has to reach
        // the lobby without a press.
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        AppScene.Load(SceneType.LoginScene, force: true);
        Assert.True(host.StepUntil(static () => AppScene.scene is LobbyScene, Patience), LastWords);

        for (int i = 1; i <= presses; i++)
        {
            TakeLine();
            host.Step(chance.Range(1, 30));
            // The condition assigns the list on each attempt, so Act gets the places from the very
            // step that ended the wait.
            List<(Control, Vector2)> all = [];
            Check(host.StepUntil(() => (all = Places()).Count > 0, Patience), "nothing can be pressed any more");
            Act(chance, all);
            Trouble(chance);
            Check(failure == null, failure);
            Check(AppScene.sceneType != SceneType.BreakScene, $"the game has stopped: {AppBreak.bt}");
            Check(!log.Exists(IsFault), log.Find(IsFault));
            // Comparing takes 40 extra steps, so it only happens after every 20th press.
            if (i % 20 == 0) Compare();
        }

        // Exceptions that were caught and only logged count as failures too.
        static bool IsFault(string line) => line.Contains("Exception") || line.Contains("failed and changed nothing");
    }

    void Check(bool isSo, string? what)
    {
        if (!isSo) Assert.Fail($"{what}\nafter\n{string.Join('\n', way.TakeLast(15))}\n{LastWords}");
    }

    /// <summary>A sign-in leads to the servers' own address. What breaks is the line before them, so he has to come back over that.</summary>
    void TakeLine()
    {
        // An address that is missing also counts as not redirected, because null differs from the
        // port. Once the port matches, nothing is done, so the restart doesn't repeat in each
        // round.
        if (AppScene.scene is not LobbyScene || Net.FindAddress(SERVER_TYPE.GSERVER)?.Port == league.Port) return;
        Net.UpdateAddress(SERVER_TYPE.GSERVER, "127.0.0.1", league.Port);
        // The restart cuts the direct connection. Without it the new address would not be used
        // until some later reconnection.
        league.Restart();
    }

    void Trouble(Chance chance)
    {
        // The upper bound is exclusive, so 4 of 200 numbers cause trouble: about 6 times in 300
        // presses.
        switch (chance.Range(0, 200))
        {
            case 0:
                league.UpLeft = chance.Range(1, 60);
                way.Add("the line breaks on the way up");
                break;
            case 1:
                league.DownLeft = chance.Range(1, 3000);
                way.Add("the line breaks on the way down");
                break;
            case 2:
                league.Restart();
                way.Add("the servers die");
                break;
            case 3:
                int hours = chance.Range(1, 60);
                Time.Start = Time.Start.AddHours(hours);
                // A single frame covers the whole absence. Two hours, for example, arrive as one
                // step of 7200 seconds.
                host.Frame(hours * 3600);
                way.Add($"{hours} hours go by");
                break;
        }
    }

    // --- His hands

    List<(Control Control, Vector2 Place)> Places() => Sight.Controls(host.World).FindAll(static one => !Ends(one.Control));

    /// <summary>It leaves the game, which would be the end of his way.</summary>
    static bool Ends(Control control) => control.Object.Name == "decline" && control.Object.GetAbove<TermsDialogUI>() != null
        || control.Object.Name == "btnOK" && control.Object.GetAbove<MessageBoxUI>() != null && Sight.Reads(control.World, Manage.Utility.GetString(TextId.QuitTheGame), out _);

    void Act(Chance chance, List<(Control Control, Vector2 Place)> all)
    {
        // One number decides the kind of action: 0 is the back key, 1 a drag, and the other 18 are
        // plain presses.
        int what = chance.Range(0, 20);
        if (what == 0)
        {
            way.Add($"{AppScene.sceneType} back");
            Keys.Press(Key.Escape);
            host.Step();
            Keys.Release(Key.Escape);
            return;
        }

        // Of a few the one that he knows least, or he would stay in the first long list.
        var (control, place) = Enumerable.Range(0, 4).Select(_ => all[chance.Range(0, all.Count)]).MinBy(one => known.GetValueOrDefault($"{one.Control.Object}"));
        string name = $"{control.Object}";
        known[name] = known.GetValueOrDefault(name) + 1;
        way.Add($"{AppScene.sceneType} {name}");
        Touches.Set(new Touch(0, TouchPhase.Began, place));
        host.Step(chance.Range(1, 4));
        // A drag makes five moves of up to 60 in each direction, and the touch then ends where the
        // last one led.
        for (int i = 0; i < 5 && what == 1; i++)
        {
            place += new Vector2(chance.Range(-60f, 60f), chance.Range(-60f, 60f));
            Touches.Set(new Touch(0, TouchPhase.Moved, place));
            host.Step();
        }
        Touches.Set(new Touch(0, TouchPhase.Ended, place));
        // The text has to be there before the step in which the field handles the end of the
        // touch.
        if (control is InputField) Keys.Typed = "Kites 7";
        host.Step();
        Touches.Set();
    }

    // --- What he sees

    void Compare()
    {
        // Gives answers still on their way time to arrive before both sides are read.
        host.Step(40);
        var user = UserInfo.Inst;
        // Without a settled connection and an account the client's data may rightly lag behind, so
        // such moments are passed over.
        if (AppScene.scene is LoginScene or TeamCreateScene or GamePlayScene || user.accountID == 0 || Packet.IsDisorder(0) || !Net.IsConnected(SERVER_TYPE.GSERVER)) return;
        // These texts must match those of the query below letter by letter. A value added to one
        // side has to be added to the other, or every comparison fails. Empty places in a roster
        // are left out on both sides.
        List<string> seen =
        [
            $"gold {user.gameMoney}", $"rubies {user.cash}", $"experience {user.accountExp}",
            .. ItemManager.Inst.itemList.Where(static item => item.itemCount > 0).Select(static item => $"item {item.itemID} x{item.itemCount}"),
            .. CardManager.Inst.cards.cards.Select(static card => $"card {card.playerTID} x{card.playerCount} step {card.playerEnchant} experience {card.playerExp}"),
            .. StuffManager.Inst.lstStuff.Select(static piece => $"gear {piece.uID} of kind {piece.stuffID} on {piece.playerID}"),
            .. UserTeamManager.Inst.rosters.rosters.SelectMany(static roster => roster.lineupPlayers.Where(static place => place.playerBase != null)
                .Select(place => $"roster {roster.rosterNo} place {place.index} is {place.playerBase!.playerTID} at {(int)place.position}")),
        ], owned = [];
        // The assertion matters because owned would stay empty if the call didn't succeed.
        Assert.True(league.Servers.Game.Speak(user.accountID, league.Now, call => owned = call.Db.Rows("""
            SELECT 'gold ' || gold FROM account WHERE id = ?1 UNION ALL SELECT 'rubies ' || cash FROM account WHERE id = ?1
            UNION ALL SELECT 'experience ' || experience FROM account WHERE id = ?1
            UNION ALL SELECT 'item ' || item || ' x' || count FROM item WHERE account = ?1
            UNION ALL SELECT 'card ' || card || ' x' || copies || ' step ' || enchant || ' experience ' || experience FROM card WHERE account = ?1
            UNION ALL SELECT 'gear ' || id || ' of kind ' || stuff || ' on ' || wearer FROM stuff WHERE account = ?1
            UNION ALL SELECT 'roster ' || roster || ' place ' || slot || ' is ' || card || ' at ' || position FROM lineup WHERE account = ?1 AND card > 0
            """, static r => r.GetString(0), user.accountID)));
        // Both directions are needed: one finds what only the client shows, the other what only
        // the database holds. Except works on sets, so a repeated line isn't noticed.
        string wrong = string.Join(", ", seen.Except(owned)), missing = string.Join(", ", owned.Except(seen));
        Check(wrong == "" && missing == "", $"he sees {wrong} and has {missing}");
    }
}
