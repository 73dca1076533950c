using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>
/// The rating of a club decides which stages are open and how managers are ranked. The player must see
/// the same number that the server uses.
/// </summary>
public sealed class ClubRatingTests : LeagueTest
{
    static int Shown => Manage.Rating.Utility.GetRatingByTeamManage();

    [Fact]
    public void Client_and_server_calculate_the_same_rating_for_a_developed_club()
    {
        SignIn();
        Assert.Equal(UserInfo.Inst.account.accountRating, Shown);
        int first = Shown;

        Speak(static call =>
        {
            var db = call.Db;
            db.Run("UPDATE account SET experience = 90000 WHERE id = 1");
            db.Run("UPDATE card SET enchant = 5, skill1 = 3, skill2 = 2, skill3 = 1, skill4 = 1, skill5 = 1");
            foreach (int card in db.Rows("SELECT card FROM card", static r => r.GetInt32(0)))
            {
                var player = Tables.Players[card];
                foreach (var node in Tables.Nodes.All.Where(node => node.tendencyID == player.tendencyID && node.nodeLevel <= 3))
                    db.Run("INSERT INTO node VALUES (1, ?1, ?2, ?3)", card, node.nodeNo, node.maxCount);
                // A piece of equipment for each place, with those that belong to sets first.
                foreach (var slot in Tables.Stuff.All.Where(piece => piece.position == (player.IsPitcher ? 1 : 2)).GroupBy(static piece => piece.index))
                    db.Run("INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (1, ?1, ?2, x'02030105')", slot.MaxBy(static piece => piece.setID)!.stuffID, card);
            }
            // The last buff of each chain is still in development.
            foreach (var buff in Tables.Buffs.All)
                db.Run("INSERT INTO buff VALUES (1, ?1, ?2)", buff.buffTID, Tables.Buffs.All.Exists(next => next.prevBuffTID == buff.buffTID) ? null : call.Now.Date.ToOADate() + 1);
            foreach (var upgrade in Tables.Upgrades.All) db.Run("INSERT INTO upgrade VALUES (1, ?1, NULL)", upgrade.tID);
            foreach (var uniform in Tables.Uniforms.All) db.Run("INSERT OR IGNORE INTO uniform VALUES (1, ?1, NULL)", uniform.tID);
        });
        AppData.Begin();
        GServer.OnDefault(7);
        Speak(AccountData.Push);
        Assert.True(host.StepUntil(static () => GServer.loadDataCount == 6));
        Assert.Equal(UserInfo.Inst.account.accountRating, Shown);
        Assert.True(Shown > first * 1.2f);
    }
}
