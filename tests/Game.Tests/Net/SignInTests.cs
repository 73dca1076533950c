/*
 * Signs accounts in to the game server and compares the client's managers with what the server has
 * stored. GServer.loadDataCount shows the progress: it stays at 0 until the account has a club,
 * and equals DataMessages when every part has arrived. Summary puts the client's data into one
 * text, so that two sign-ins can be compared as a whole. The tests create a club through the
 * client or change the stored rows with Arrange, and then look at what is loaded.
 */
using Ballclub.Net;
using Ballclub.Platform.Flow;

namespace Ballclub.Tests;

/// <summary>New accounts, and accounts that own everything.</summary>
public sealed class SignInTests : ClientTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void A_new_account_gets_a_club_that_can_play(int club)
    {
        string member = league.SignIn();
        SignIn(member);
        // Without a club there is nothing to load, so the parts arrive only after Create.
        Assert.Equal(0, GServer.loadDataCount);
        Create(club);
        Load();
        Check();
        // At the next sign-in, all data is there at once.
        string first = Summary();
        SignIn(member);
        Load();
        Check();
        Assert.Equal(first, Summary());

        // Runs once after the club is created and once after a fresh sign-in, so the data sent at
        // creation and the data read back later have to agree.
        void Check()
        {
            Assert.Equal((club, 202100 + club, false), (Team.teamGroupTID, Team.teamTID, Team.isTeamCreateState));
            Assert.Equal((50000, 300, 1, 1, 1), (User.gameMoney, User.cash, User.accountLevel, User.tutorialIDX, User.lastRewardLevel));
            Assert.Equal(User.account.accountRating, Team.GetRating());
            // A day has 86400 seconds, so the time left is between one second and a whole day,
            // with one second added.
            Assert.InRange(User.nextLoginSecond, 2, 86401);
            Assert.Equal([club], TeamBuffManager.Inst.lstActiveDeckID);
            Assert.Equal(club * 100 + 1, Assert.Single(TeamUniformManager.Inst.lstData).uniformID);
            Assert.True(TeamUniformManager.Inst.lstData[0] is { isUnlimited: true, isDefault: true });
            Assert.Equal([Team.badgeID], Team.lstBadgeID);
            Assert.Equal((201, 1), (ItemManager.Inst.itemList[0].itemID, ItemManager.Inst.itemList[0].itemCount));

            // The club has a whole squad. 18 of its players are in the roster, and the others wait for the places that upgrades open.
            Assert.Equal(26, CardManager.Inst.cardCount);
            Assert.Equal(Roster.defRosterCount, Team.rosterCount);
            foreach (var roster in Team.rosters.rosters)
            {
                Assert.Equal((Team.uniformID, Team.badgeID, 2), (roster.uniformID, roster.badgeID, roster.teamBuffs.openCount));
                var men = roster.GetLineupPlayers();
                // Both sides are sorted, because only the choice of men has to match the table,
                // not their order in the lineup.
                Assert.Equal(TeamCreateLineupTBL.GetData(club)!.lstLineupData.Select(static row => row.playerTID).Order(), men.Select(static man => man.playerTID).Order());
                Assert.Equal(men.Count, men.DistinctBy(static man => man.playerNO).Count());
                Assert.All(men, static man => Assert.True(Manage.Utility.IsEnablePosition(man.lineupPosition, man)));
                // Range gives 2 to 9, and with 0 in front that makes nine batters, each on a
                // position of his own. Position 1 must not be among them.
                Assert.Equal(Enumerable.Range(2, 8).Prepend(0), roster.GetStartLineupBatters().Select(static man => (int)man.lineupPosition).Order());
                // Works in both directions: an open place without a man fails, and so does a man
                // on a closed place.
                Assert.All(roster.lineupPlayers, static place => Assert.Equal(place.isOpen, place.playerBase != null));
            }
        }
    }

    [Fact]
    public void Everything_that_an_account_can_own_is_loaded_again()
    {
        string member = Found(1);
        // The values differ from those of a new account, so a column that isn't loaded shows up as
        // a default. Times are stored as OLE automation dates, in which 40000 is long past and
        // 80000 far ahead.
        Arrange(member, $"""
            {ThreeRosters};
            UPDATE account SET experience = 100, gold = 7, cash = 8, renames = 2, roster = 1, rewarded_level = 2, privilege = 3 WHERE id = ?1;
            UPDATE card SET copies = 5, enchant = 2, experience = 400, locked = 1, skill1 = 3 WHERE account = ?1 AND card = 20211101;
            INSERT INTO card (account, card, obtained) VALUES (?1, 20051401, 44000.5);
            INSERT INTO node VALUES (?1, 20211101, 1, 1);
            INSERT INTO node VALUES (?1, 20211101, 2, 1);
            INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 611, 20211101, x'00030105');
            INSERT INTO stuff (account, stuff, bonuses) VALUES (?1, 612, x'0203');
            INSERT INTO item VALUES (?1, 402, 12);
            INSERT INTO uniform VALUES (?1, 202, 40000);
            INSERT INTO uniform VALUES (?1, 203, 80000);
            INSERT INTO badge VALUES (?1, 202);
            INSERT INTO deck VALUES (?1, 3);
            INSERT INTO upgrade VALUES (?1, 201000, NULL);
            INSERT INTO upgrade VALUES (?1, 207000, 80000);
            INSERT INTO buff VALUES (?1, 11011, NULL);
            UPDATE roster SET uniform = 203, buff1 = 11011 WHERE account = ?1 AND roster = 1;
            UPDATE lineup SET card = 0 WHERE account = ?1 AND roster = 2 AND slot = 13;
            INSERT INTO notice VALUES (?1, 3, 402, NULL)
            """);

        // The level isn't stored: the client gets 2 from the 100 points of experience.
        Assert.Equal((2, 7, 8, 2, 1, 2, 3), (User.accountLevel, User.gameMoney, User.cash, User.nameChangeCount, User.selectRosterNo, User.lastRewardLevel, User.userPrivilege));
        var card = CardManager.Inst.FindCard(20211101)!;
        Assert.Equal((5, 2, 400, true, 3), (card.playerCount, card.playerEnchant, card.playerExp, card.isLock, card.playerSkill!.lstPlayerSkill[0].skillLevel));
        Assert.Equal([2, 1], card.tendencyBase!.lstNodes.Select(static node => node.nodeNo));
        Assert.Equal(611, Assert.Single(card.equipment!.lstStuffSlots, static slot => slot.isEquip).stuffID);
        // 611 names a wearer and 612 doesn't, so only the first is in use. The card above has to
        // show the same from its side.
        Assert.Equal([true, false], StuffManager.Inst.lstStuff.Select(static item => item.isEquip));
        Assert.Equal(DateTime.FromOADate(44000.5).ToLocalTime(), CardManager.Inst.FindCard(20051401)!.createData);
        Assert.Equal(12, ItemManager.Inst.GetItemBase(402)!.itemCount);
        // Uniform 101 came with the club. The time of 202 is over, so it is listed but not owned,
        // while 203 is still valid.
        Assert.Equal([(101, true), (202, false), (203, true)], TeamUniformManager.Inst.lstData.Select(static uniform => (uniform.uniformID, uniform.isHave)));
        Assert.Equal([101, 202], Team.lstBadgeID);
        Assert.Equal([1, 3], TeamBuffManager.Inst.lstActiveDeckID);
        Assert.True(TeamBuffManager.Inst.GetTeamBuffBase(11011)!.isComplete);
        // An upgrade without a time is finished, and one with a time still ahead is being
        // developed.
        Assert.Equal([TeamUpgrade.State.Complete, TeamUpgrade.State.Developing], [TeamUpgradeManager.Inst.GetRuneBase(201000)!.state, TeamUpgradeManager.Inst.GetRuneBase(207000)!.state]);
        Assert.Equal((203, 11011), (Team.FindRoster(1)!.uniformID, Team.FindRoster(1)!.teamBuffs[0]!.teamBuffTID));
        // Card 0 stands for nobody. The place has to stay open although it is empty.
        Assert.True(Team.FindRoster(2)!.lineupPlayers[13] is { isOpen: true, playerBase: null });
        Assert.True(NoticeManager.Inst.Find(NType.nINVEN_4)!.isExists(402));
        // Client and server calculate the rating of the club independently, each from its own tables.
        Assert.Equal(Team.GetRating(), User.account.accountRating);
    }

    /// <summary>
    /// The player presses the notice about the connection, or signs in again if he is sent back. Each part of the data counts
    /// only once, as otherwise the lobby would open before everything has arrived.
    /// </summary>
    [Fact]
    public void Nothing_is_lost_if_the_connection_breaks_while_data_is_loaded()
    {
        string member = Found(3);
        string whole = Summary();
        int broken = 0;
        // Breaks the connection a little later in each round, at 60, 173, 286 and so on, until the
        // data fits in before the cut and a round passes without a break.
        for (int cut = 60; ; cut += 113)
        {
            // Set before the sign-in begins, so that the limit covers everything the round
            // receives.
            league.Game.DownLeft = cut;
            Begin(member);
            bool isBroken = false;
            for (double end = Time.RealNow + 60; GServer.loadDataCount < DataMessages; host.Step())
            {
                // Measured in real time, so a client that waits forever fails here with the place
                // of the cut instead of blocking the test run.
                Assert.True(Time.RealNow < end, $"stuck after a cut at {cut} with {GServer.loadDataCount} parts");
                string news = actions.Take();
                // Take empties the collected news, so it has to be called once per step and its
                // text kept. Any news at all means that this round was disturbed.
                isBroken |= news != "";
                // After a restart or a failure the player starts over with a new sign-in. If the
                // line was only lost, the session is taken up again, as if he had pressed the
                // notice.
                if (news.Contains("restart") || news.Contains("fail")) Begin(member);
                else if (news.Contains("lost"))
                {
                    Net.Reconnect(SERVER_TYPE.GSERVER, true);
                    Net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
                }
            }
            // Gives late messages time to arrive. A part that counts twice would push the count
            // above DataMessages.
            host.Step(5);
            // Drops what is left, or the next round would take it for a break of its own.
            actions.Take();
            Assert.Equal((DataMessages, whole), (GServer.loadDataCount, Summary()));
            if (!isBroken) break;
            broken++;
        }
        // Guards the loop itself. Ten breaks mean that cuts up to 60 + 9 * 113 = 1077 were tried,
        // and a hundred would reach 11247. Fewer would test too little, and more would suggest
        // that the loading has grown.
        Assert.InRange(broken, 10, 100);
    }

    [Fact]
    public void A_club_can_be_chosen_once_and_only_from_the_offered_ones()
    {
        SignIn(league.SignIn());
        Create(6);
        // Club 6 isn't offered, so the refusal must not start any loading, and the account can
        // still choose club 2.
        Assert.Equal(0, GServer.loadDataCount);
        Create(2);
        Load();
        Create(3);
        // Leaves time for an answer to the second choice, which must neither send data again nor
        // replace club 2.
        host.Step(5);
        Assert.Equal((DataMessages, 2), (GServer.loadDataCount, Team.teamGroupTID));
    }
}
