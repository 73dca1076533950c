/*
 * Checks what the lobby, the mailbox, the missions and the shop's memberships show once the server
 * has answered. Most tests prepare the account with SQL through Arrange, where ?1 is the account,
 * then open a box and wait with Answered for the lists it requests. Some answers come in two
 * parts, so the screen is also checked between them, when the client has to rely on what it
 * already knows. The local functions search the rows anew at each call, because a list may have
 * been filled again since.
 */
using Ballclub.Net;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>What the lobby shows a player: his progress, his mail and the daily missions.</summary>
public sealed class LobbyNewsTests : ClientTest
{
    /// <summary>
    /// Asks for the lobby twice, first for a new club and then for one whose progress has been
    /// written into the tables.
    /// </summary>
    [Fact]
    public void The_lobby_shows_the_progress_of_the_player()
    {
        Found(4);
        LobbyInfo? info = null;
        Net.CallBackRecv((type, reader) =>
        {
            Assert.Equal(PROTOCOL_TYPE.A_LOBBY_ENTER, type);
            Assert.True(GProtocol.OnRecv_A_LOBBY_ENTER(reader, out info).isOK);
            // Nothing may be left over in the packet, or the client reads fewer fields than the
            // server writes.
            Assert.Equal(0, reader.Left);
        });
        GProtocol.OnSend_R_LOBBY_ENTER();
        Assert.True(host.StepUntil(() => info != null));
        Assert.Equal((202104, (int)Season.SeriesType.LEVEL_SELECT, 0), (info!.season.seasonTeamID, info.season.seriesType, info.season.getRoundNo()));
        Assert.Equal((1, 0), (info.campaign.getCampaignChapter()!.chapterID, info.pvp!.rankNo));

        // Any other packet, or a lobby answer that isn't OK, sets the result back to null, so only
        // a lobby answer that could be read counts.
        Net.CallBackRecv((type, reader) => info = type == PROTOCOL_TYPE.A_LOBBY_ENTER && GProtocol.OnRecv_A_LOBBY_ENTER(reader, out var next).isOK ? next : null);
        // The values come back in the second answer: 11 wins, 8 losses and 1 draw put team 202104
        // second behind the 12 wins of 202101, and the chapter row moves the campaign from chapter
        // 1 to 2. The ranked row may exist already, so it is replaced if necessary.
        Arrange("""
            UPDATE season SET series = 4, difficulty = 2, rounds = 20 WHERE account = ?1;
            INSERT INTO standing VALUES (?1, 202104, 2, 11, 8, 1);
            INSERT INTO standing VALUES (?1, 202101, 1, 12, 8, 0);
            INSERT INTO pairing VALUES (?1, 4, 2, 1, 202101, 1, 1, 0);
            INSERT INTO pairing VALUES (?1, 4, 2, 2, 202104, 1, 1, 0);
            INSERT INTO chapter VALUES (?1, 1, 8, 1);
            INSERT OR REPLACE INTO ranked (account, score, win, lose, draw) VALUES (?1, 99000, 3, 2, 1)
            """);
        GProtocol.OnSend_R_LOBBY_ENTER();
        Assert.True(host.StepUntil(() => info != null));
        Assert.Equal((2, 3, 202101, 202104), (info!.season.seasonLevel, info.season.getRoundNo(), info.season.getTeam(isHome: true), info.season.getTeam(isHome: false)));
        Assert.Equal((2, 11, 8, 1), (info.season.getMyTeam()!.rankNo, info.season.getMyTeam()!.win, info.season.getMyTeam()!.lose, info.season.getMyTeam()!.draw));
        // The rank was 0 before. With 3 wins, 2 losses and a draw, the only account there is comes
        // first.
        Assert.Equal((2, new LobbyInfo.PvP(1, 3, 2, 1)), (info.campaign.getCampaignChapter()!.chapterID, info.pvp));
    }

    /// <summary>
    /// Follows one mail from its notice to its removal, with a lost connection at the worst moment.
    /// It can't be removed while its gift is waiting, and the notice has to disappear with the
    /// gift.
    /// </summary>
    [Fact]
    public void The_first_mail_can_be_opened_received_and_removed()
    {
        Found(2);
        int Waiting() => NoticeManager.Inst.Find(NType.nMAIL)?.getCount ?? 0;
        Assert.Equal(1, Waiting());
        var box = MailBoxUI.OpenBox(1)!;
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        Press(Row(), "OnClickOpenMail");
        Answered(PROTOCOL_TYPE.R_MAIL_VIEW);
        var mail = Assert.Single(MailManager.Inst.lstBase);
        Assert.Equal((true, false, 2), (mail.isAttachItem, mail.isCanRemove, mail.contentCount));

        // The connection breaks in the middle of the answer. The gift must still be received, and only once.
        league.Game.DownLeft = 9;
        Press(MainUI.GetUI<MailDetailBoxUI>(UI.MailDetailBoxUI), "OnClickOK");
        // The application only notes the loss here, so the test has to reconnect by itself. The
        // gift has to appear after that without another press.
        Assert.True(host.StepUntil(() => actions.Take().Contains("lost")));
        Net.Reconnect(SERVER_TYPE.GSERVER, true);
        Net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
        Assert.True(host.StepUntil(static () => MainUI.IsActiveUI(UI.ItemReceiveBoxUI)));
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        // A gift that was booked twice would show up as more money or as a count of 2.
        Assert.Equal((60000, 1, 0), (User.gameMoney, ItemManager.Inst.itemList.Single(static item => item.itemID == 202).itemCount, Waiting()));
        Assert.True(MailManager.Inst.lstBase[0].isCanRemove);

        Walk("tap ItemReceiveBoxUI.btnOK");
        // There is nothing left to receive.
        Assert.True(IsDisabled(box, "OnClickBundleReceive"));
        Press(box, "OnClickRemoveReadMails");
        Answered(PROTOCOL_TYPE.R_MAIL_REMOVE);
        // Removing is followed by a new request for the list, and the list is only empty once that
        // has been answered.
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        Assert.Empty(MailManager.Inst.lstBase);

        MailListItemUI Row() => box.Object.GetAllBelow<MailListItemUI>().First(static row => row.isActiveInHierarchy);
    }

    [Fact]
    public void Mail_without_room_is_reported_while_the_others_are_received()
    {
        Found(2);
        // The 74 extra cards fill the club, so the card in mail 101 has no room, while the mail
        // that came with the club can still be received.
        Arrange($"""
            INSERT INTO mail VALUES (101, ?1, 10, 44000, NULL, '', 0);
            INSERT INTO enclosure SELECT 101, 4, 20051401, 1 FROM account WHERE id = ?1;
            INSERT INTO card (account, card, obtained) VALUES {string.Join(',', Servers.Clubs.Tables.Players.All.Where(static card => card.teamGroupTID != 1).Take(74).Select(static card => $"(?1, {card.playerTID}, 44000)"))}
            """);
        var box = MailBoxUI.OpenBox(1)!;
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        Press(box, "OnClickBundleReceive");
        // Both have to appear, the box with what was received and the message about the rest. One
        // mail that fails must not hold up the other.
        Assert.True(host.StepUntil(static () => MainUI.IsActiveUI(UI.ItemReceiveBoxUI)));
        Walk("see There was no room for some mail");
    }

    [Fact]
    public void A_mail_without_a_gift_counts_as_read_however_it_is_closed()
    {
        Found(2);
        // The only mail left has a text and no enclosure.
        Arrange("DELETE FROM mail WHERE account = ?1; INSERT INTO mail VALUES (101, ?1, 10, 44000, NULL, 'Hello', 0)");
        var box = MailBoxUI.OpenBox(1)!;
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        Press(box.Object.GetAllBelow<MailListItemUI>().First(static row => row.isActiveInHierarchy), "OnClickOpenMail");
        Answered(PROTOCOL_TYPE.R_MAIL_VIEW);
        // Closes the box directly instead of pressing its OK button, since the mail has to count
        // as read either way.
        MainUI.GetUI<MailDetailBoxUI>(UI.MailDetailBoxUI)!.Shuts();
        // There is no gift to receive, but there is a read mail to remove, so only the first
        // button is disabled.
        Assert.Equal((true, false), (IsDisabled(box, "OnClickBundleReceive"), IsDisabled(box, "OnClickRemoveReadMails")));
    }

    [Fact]
    public void A_daily_mission_is_rewarded_and_its_points_open_a_box()
    {
        Found(2);
        var missions = MissionManager.Inst;
        int Waiting() => NoticeManager.Inst.Find(NType.nMISSION_DAILY)?.getCount ?? 0;
        Assert.Equal(1, Waiting());
        var box = MissionBoxUI.Open(Mission.MissionTab.Daily)!;
        Answered(PROTOCOL_TYPE.R_MISSION_LIST);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        // The expected number is taken from the server's table. The rows for points are left out
        // because the client keeps them apart from the list.
        int daily = Tables.Missions.All.Count(static row => row is { missionTab: (int)Mission.MissionTab.Daily, type: not (int)MissionType.MissionPoint });
        Assert.Equal((daily, true), (missions.GetMissionList(1).Count, missions.GetMissionBase(1001)!.IsClear));

        // Signing in is the first mission. It brings ten points, which is half of what the first box needs.
        Press(box.Object.GetAllBelow<MissionListItemUI>().First(static row => row.isActiveInHierarchy), "OnClickReceive");
        Answered(PROTOCOL_TYPE.R_MISSION_REWARD);
        // The points are loaded separately, which may take a while.
        Assert.DoesNotContain(box.Object.GetAllBelow<Button>(), static button => button.Object.Name == "button_Receive" && button.Object.Shown && button.IsInteractable);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        Assert.Equal((51000, 10, true, 0), (User.gameMoney, missions.GetMissionBase_Point(1)!.currCount, missions.GetMissionBase(1001)!.IsRecvReward, Waiting()));
        // With 10 of the 20 points, a press on the box must not send anything.
        Press(Box(), "OnClick");
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_MISSION_POINT_REWARD));

        // Mission 1050 holds the points. Setting its count to 20 saves clearing further missions,
        // and the list is opened again to load the new count.
        Arrange("UPDATE mission SET count = 20 WHERE account = ?1 AND mission = 1050");
        box.Shuts();
        MissionBoxUI.Open(Mission.MissionTab.Daily);
        Answered(PROTOCOL_TYPE.R_MISSION_LIST);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        Press(Box(), "OnClick");
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_REWARD);
        // The box brings 2000 on top of the 51000 from before.
        Assert.Equal((53000, true), (User.gameMoney, MainUI.IsActiveUI(UI.ItemReceiveBoxUI)));
        // Rewards that have been received are listed by the points they need, so the first box
        // appears as 20.
        Assert.Equal([20], missions.GetPointRewardRecvList(1)!);

        MissionPointItemUI Box() => box.Object.GetAllBelow<MissionPointItemUI>().First(static row => row.isActiveInHierarchy);
    }

    [Fact]
    public void Progress_of_a_mission_is_shown_in_an_open_list()
    {
        Found(2);
        // Takes back today's sign-in: the missions are gone and the account was last seen one day
        // earlier, so the next login counts as the first of the day.
        Arrange("DELETE FROM mission WHERE account = ?1; UPDATE account SET seen = seen - 1 WHERE id = ?1");
        var box = MissionBoxUI.Open(Mission.MissionTab.Daily)!;
        Answered(PROTOCOL_TYPE.R_MISSION_LIST);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        Assert.True(IsDisabled(First(), "OnClickReceive"));
        // The test doesn't reopen or reload the list after this, so the open box has to pick up
        // the progress by itself.
        GProtocol.OnSend_R_USER_LOGIN();
        Assert.True(host.StepUntil(() => !IsDisabled(First(), "OnClickReceive")));

        MissionListItemUI First() => box.Object.GetAllBelow<MissionListItemUI>().First(static row => row.isActiveInHierarchy);
    }

    [Fact]
    public void Missions_can_be_rewarded_until_their_day_ends_and_no_longer()
    {
        Found(2);
        // The clock is set below to 5.1 seconds before the next day begins. Time.RealNow is
        // subtracted there because the time that has already passed is added to the start again.
        int day = Days.Number(league.Now);
        // The server sends whole seconds and says six, so its day ends a little earlier.
        Time.Start = league.Now.DateOf(Days.Begin(day + 1)).AddSeconds(-5.1 - Time.RealNow);
        var box = MissionBoxUI.Open(Mission.MissionTab.Daily)!;
        Answered(PROTOCOL_TYPE.R_MISSION_LIST);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        Assert.True(IsOffered());
        while (Days.Number(league.Now) == day) host.Step();
        // The server's day is over after 5.1 seconds, but a client that was told 6 would count for
        // another 0.9. Nothing may be offered in between, and the new day's missions have to
        // follow soon.
        Assert.False(IsOffered());
        Assert.True(host.StepUntil(IsOffered, 3));

        bool IsOffered() => box.Object.GetAllBelow<MissionListItemUI>().Any(static row => row.isActiveInHierarchy);
    }

    [Fact]
    public void Todays_reward_of_a_membership_isn_t_offered_again()
    {
        Found(2);
        Arrange("INSERT INTO membership SELECT ?1, 1, 99999, 0 FROM account WHERE id = ?1");
        var shop = ShopBoxUI.Open(ShopGroupType.Month)!;
        Answered(PROTOCOL_TYPE.R_SHOPPRODUCT_MONTH_LIST);
        // Picks the membership whose reward for today is still due. Its buy button then collects
        // the reward instead of buying.
        var tile = shop.Object.GetAllBelow<ShopMonthlyProductUI>().First(static tile => tile.product?.isMemberRewardDue == true);
        Press(tile, "OnClickBuy");
        Answered(PROTOCOL_TYPE.R_SHOPPRODUCT_ATTEND_REWARD);
        // The list of available rewards is loaded separately, which may take a while.
        Assert.False(tile.Object.Find("sprite_Receive")!.Active);
        // Checked before and after the new list: first the client has to hide the mark by itself,
        // then the server's list must not bring it back.
        Answered(PROTOCOL_TYPE.R_SHOPPRODUCT_MONTH_LIST);
        Assert.False(tile.Object.Find("sprite_Receive")!.Active);
    }
}
