/*
 * Feeds hand-made messages to the code that receives them in the client, and checks what they
 * leave behind. Messages.Of builds a message, and a test passes it to the router of a scene, to
 * GlobalProtocol, or straight to a method of GProtocol. The results are read from shared objects
 * such as the locks of Packet, WaitingUI, UserInfo and the captured log, which is why the
 * constructor sets up and Dispose clears up. Values have to be written in the order and width in
 * which the receiver reads them.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using Ballclub.Season;

namespace Ballclub.Tests;

/// <summary>How scenes process the messages of the servers. There is no server here.</summary>
public sealed class RouterTests : GameTest, IDisposable
{
    readonly IDisposable listening;
    /// <summary>
    /// What was logged since the constructor ended or a test last cleared it. One test compares the
    /// whole list, so an additional log line can break it.
    /// </summary>
    readonly List<string> lines;

    public RouterTests()
    {
        listening = Log.Capture(out lines);
        MainUI.SettingUI();
        NetworkManager.Inst.Initialize(new NotedActions());
        AppData.Initialize();
        lines.Clear();
    }

    public void Dispose()
    {
        // A lock that a test leaves behind could make the same request fail in the next one.
        Packet.UnlockAll();
        NetworkManager.Inst.Release();
        AppData.Destroy();
        listening.Dispose();
    }

    static void Global(PacketRead message) => GlobalProtocol.OnRecvMessage((PROTOCOL_TYPE)message.GetPacketType(), message);

    /// <summary>
    /// The same code can mean different things: 1 is Break_VersionUpdate in the answer to a
    /// sign-in, but Break_Maintenance in a forced sign-out. The codes 9 and 5 show what happens to
    /// others: they become Break_AppError.
    /// </summary>
    [Theory]
    [InlineData(PROTOCOL_TYPE.A_ACCOUNT_LOGIN, 1, BreakType.Break_VersionUpdate)]
    [InlineData(PROTOCOL_TYPE.A_ACCOUNT_LOGIN, 2, BreakType.Break_Maintenance)]
    [InlineData(PROTOCOL_TYPE.A_ACCOUNT_LOGIN, 3, BreakType.Break_BlockUser)]
    [InlineData(PROTOCOL_TYPE.A_ACCOUNT_LOGIN, 9, BreakType.Break_AppError)]
    [InlineData(PROTOCOL_TYPE.E_ACCOUNT_LOGOUT, 0, BreakType.Break_LoginOverlap)]
    [InlineData(PROTOCOL_TYPE.E_ACCOUNT_LOGOUT, 1, BreakType.Break_Maintenance)]
    [InlineData(PROTOCOL_TYPE.E_ACCOUNT_LOGOUT, 5, BreakType.Break_AppError)]
    public void A_refused_sign_in_and_a_forced_sign_out_stop_the_game(PROTOCOL_TYPE id, byte code, BreakType reason)
    {
        new LoginSceneProtocol().OnRecvMessage(id, Messages.Of(id, code));
        Assert.Equal(reason, AppBreak.bt);
    }

    /// <summary>This happens in the lobby when requests that were lost with the connection are repeated in another scene.</summary>
    [Fact]
    public void Nobody_waits_for_an_answer_that_no_scene_receives()
    {
        GProtocol.OnSend_R_LOBBY_ENTER();
        Assert.Equal(1, WaitingUI.main!.activeCount);
        // This goes to Global and not to a router of the lobby, and still has to take back the
        // wait that the request added.
        Global(Messages.Of(PROTOCOL_TYPE.A_LOBBY_ENTER, (byte)0));
        Assert.Equal(0, WaitingUI.main.activeCount);
    }

    [Fact]
    public void A_request_is_sent_once_at_a_time_except_each_time_the_lobby_opens()
    {
        // The first call locks the request, so the second is refused. The difference is 0 only if
        // its code is that of Result.Locked.
        Assert.Equal((true, 0), (GProtocol.OnSend_R_USER_NAME("Ace").isOK, GProtocol.OnSend_R_USER_NAME("Ace").client - Result.Locked.client));
        Assert.Equal(1, WaitingUI.main!.activeCount);
        Assert.True(GProtocol.OnSend_R_LOBBY_ENTER().isOK && GProtocol.OnSend_R_LOBBY_ENTER().isOK);
        Assert.Equal(3, WaitingUI.main.activeCount);
        // A refused answer gives no info, but it ends one of the three waits.
        GProtocol.OnRecv_A_LOBBY_ENTER(Messages.Of(PROTOCOL_TYPE.A_LOBBY_ENTER, 7), out var info);
        Assert.Equal((null, 2), (info, WaitingUI.main.activeCount));
    }

    [Fact]
    public void A_refusal_changes_nothing_and_is_explained_in_words()
    {
        int fired = 0;
        var register = new PacketRegister();
        PacketHandler.Initialize();
        foreach (var id in new[] { PROTOCOL_TYPE.A_USER_NAME, PROTOCOL_TYPE.A_TUTORIAL_NEXT, PROTOCOL_TYPE.A_TUTORIAL_SKIP, PROTOCOL_TYPE.A_TEAM_LEVELUP_REWARD, PROTOCOL_TYPE.A_CHEAT })
        {
            register.Register(id, UI.MailBoxUI, () => fired++);
            // The number of an answer is that of its request plus 1, so id - 1 is the request that
            // the refusal has to unlock.
            Packet.Lock(id - 1);
            lines.Clear();
            Global(Messages.Of(id, (byte)ResultCode.NotEnoughMoney));
            Assert.Contains(lines, line => line == $"#Network : OnRecv_PROTOCOL_TYPE.{id} Error Not enough money.");
            Assert.False(Packet.IsLock(id - 1));
        }
        Assert.Equal(0, fired);

        // The actions are still registered, so this accepted answer runs exactly one of them. That
        // shows that the 0 above comes from the refusals and not from a registration that doesn't
        // work.
        Global(Messages.Of(PROTOCOL_TYPE.A_USER_NAME, w =>
        {
            w.Serialize((byte)0);
            w.Serialize("Ace");
            w.Serialize(5);
            w.Serialize(6);
            w.Serialize(1);
        }));
        Assert.Equal((1, "Ace", 5, 6, 1), (fired, UserInfo.Inst.accountName, UserInfo.Inst.cash, UserInfo.Inst.gameMoney, UserInfo.Inst.nameChangeCount));
        register.Clear();
    }

    [Fact]
    public void Rewards_in_money_are_added_to_the_money_and_not_to_the_items()
    {
        // After the code 0 come level 2 and three pairs of item and count. Item 901 is booked as
        // game money and 1001 as cash, so only 302 reaches the item list.
        Global(Messages.Of(PROTOCOL_TYPE.A_TEAM_LEVELUP_REWARD, w =>
        {
            w.Serialize((byte)0);
            w.Serialize((byte)2);
            w.Serialize((byte)3);
            foreach (var (item, count) in new[] { (901, 3000), (1001, 20), (302, 2) })
            {
                w.Serialize(item);
                w.Serialize(count);
            }
        }));
        Assert.Equal((3000, 20, 2), (UserInfo.Inst.gameMoney, UserInfo.Inst.cash, UserInfo.Inst.lastRewardLevel));
        Assert.Equal((302, 2), (Assert.Single(ItemManager.Inst.itemList).itemID, ItemManager.Inst.itemList[0].itemCount));
    }

    [Fact]
    public void An_answer_for_a_scene_that_was_left_ends_its_request()
    {
        // The lock stands for a request that was sent before the scene was left.
        Packet.Lock(PROTOCOL_TYPE.R_LOBBY_ENTER);
        Global(Messages.Of(PROTOCOL_TYPE.A_LOBBY_ENTER, 0));
        Assert.Contains("##Network : A_LOBBY_ENTER", lines);
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_LOBBY_ENTER));
    }

    /// <summary>The answer waits until the connection is back, but the player doesn't.</summary>
    [Fact]
    public void A_reward_counts_even_if_the_player_has_left_its_scene()
    {
        // The object is dropped, since the answer comes in through Global and not through its
        // OnRecvMessage.
        _ = new EventSceneProtocol();
        Packet.Lock(PROTOCOL_TYPE.R_EVENT_ATTENDANCE_UPDATE);
        Global(Messages.Of(PROTOCOL_TYPE.A_EVENT_ATTENDANCE_UPDATE, static w =>
        {
            w.Serialize((byte)0);
            new AttendanceReward(1, 1, 0, 1001, 20).Write(w);
        }));
        Assert.Equal((20, false), (UserInfo.Inst.cash, Packet.IsLock(PROTOCOL_TYPE.R_EVENT_ATTENDANCE_UPDATE)));

        _ = new SeasonSceneProtocol();
        Global(Messages.Of(PROTOCOL_TYPE.A_POSTSEASON_END, static w =>
        {
            w.Serialize((byte)0);
            new PostSeasonPlace(1, SeriesType.SEASON_CLEARREWARD, 1001, 3).Write(w);
        }));
        // Three more of item 1001 are added to the 20 from above.
        Assert.Equal(23, UserInfo.Inst.cash);
    }

    /// <summary>The match that he had left only ended after this page was loaded.</summary>
    [Fact]
    public void A_refused_revenge_reloads_the_page_without_a_message()
    {
        new PvpMatchSceneProtocol().OnRecvMessage(PROTOCOL_TYPE.A_PVP_REVENGE_START, Messages.Of(PROTOCOL_TYPE.A_PVP_REVENGE_START, (byte)ResultCode.AlreadyDone));
        // The lock shows that the page was requested again.
        Assert.True(Packet.IsLock(PROTOCOL_TYPE.R_PVP_LOAD));
        Assert.DoesNotContain(lines, static line => line.Contains("Error"));
    }

    [Fact]
    public void A_router_only_accepts_its_own_scene()
    {
        Assert.False(new LobbySceneProtocol().Initialize(new LoginScene()));
        Assert.False(new TeamCreateSceneProtocol().Initialize(null));
        Assert.Equal(["[PROTOCOL] LobbyScene scene object failed!", "[PROTOCOL] TeamCreate scene object failed!"], lines);
    }

    [Fact]
    public void A_player_who_can_t_reach_the_match_server_is_told_and_gets_his_menu_back()
    {
        // This is how things stand while a match is about to open: the menu is hidden and the
        // waiting screen is up.
        MainBottomUI.Active(true);
        MainBottomUI.Hide();
        WaitingUI.UntilScene(10);
        new CampaignSceneProtocol().OnRecvMessage(PROTOCOL_TYPE.E_MATCH_SERVER, Messages.Of(PROTOCOL_TYPE.E_MATCH_SERVER, static w =>
        {
            w.Serialize((byte)0);
            new Ballclub.Match.MatchAddress(1, Ballclub.Match.GameMode.Campaign, "127.0.0.1", 1).Write(w);
        }));
        Assert.True(host.StepUntil(static () => ToastUI.main!.isActive));
        Assert.Equal((true, false), (MainBottomUI.instance!.isActive, WaitingUI.main!.isActive));
    }

    [Fact]
    public void A_place_without_a_card_or_a_roster_is_skipped()
    {
        GProtocol.OnRecv_E_LOAD_CARDDATA(Messages.Of(PROTOCOL_TYPE.E_LOAD_CARDDATA, w =>
        {
            w.Serialize((byte)1);
            w.Serialize(20211101);
            for (int i = 0; i < 4; i++) w.Serialize(1);
            w.Serialize((byte)0);
            w.Serialize(44000.0);
            for (int i = 0; i < 6; i++) w.Serialize((byte)0);
            w.Serialize((ushort)0);
            w.Serialize((byte)1);
            w.Serialize((byte)0);
            for (int i = 0; i < 5; i++) w.Serialize(0);
            (int Roster, int Slot, int Card)[] places = [(0, 0, 20211101), (9, 1, 20211101), (0, 1, 77), (0, 2, -1), (0, 3, 0)];
            // Slot 0 gets the card. Roster 9 and card 77 don't exist, so both entries for slot 1
            // are logged and skipped, and it stays closed. With -1, slot 2 is closed, and with 0,
            // slot 3 is open but empty. Neither of these is logged.
            w.Serialize((byte)places.Length);
            foreach (var (roster, slot, card) in places)
            {
                w.Serialize((byte)roster);
                w.Serialize((byte)PlayerPosition.C);
                w.Serialize((byte)slot);
                w.Serialize(card);
            }
        }));
        Assert.Equal(["[LOAD] roster(9) find is failed!", "[LOAD] card(77) find is failed!"], lines.Where(static line => line.StartsWith("[LOAD]")));
        Assert.Equal([(20211101, true), (0, false), (0, false), (0, true)], UserTeamManager.Inst.FindRoster(0)!.lineupPlayers.Take(4).Select(static place => (place.uniqueID, place.isOpen)));
    }

    [Fact]
    public void Notices_can_come_from_both_servers()
    {
        var mark = new SceneObject("mark").Add<NoticeGroupUI>();
        mark.Apply(NType.nMAIL);
        Assert.False(mark.Object.Shown);
        // The notices on the bars of the lobby remain after a sign-in.
        NoticeManager.Inst.Initialize();
        // One notice in ten bytes: the count of entries, the type, and two numbers of four bytes
        // with the lowest byte first. The first number is 3, which becomes the count of the
        // notice.
        byte[] body = [1, (byte)NType.nMAIL, 3, 0, 0, 0, 0, 0, 0, 0];
        GlobalProtocol.OnRecvMessageAx(PROTOCOL_TYPE_AX.E_NOTIFY_UPDATE, new PacketRead(SERVER_TYPE.ASERVER, 10035, body));
        Assert.Equal((3, true), (NoticeManager.Inst.Find(NType.nMAIL)!.getCount, mark.Object.Shown));
        // The same body takes the 3 away again, now through the other entry point, and at 0 the
        // mark is hidden.
        Global(Messages.Of(PROTOCOL_TYPE.E_NOTIFY_REMOVE, body));
        Assert.Equal((0, false), (NoticeManager.Inst.Find(NType.nMAIL)!.getCount, mark.Object.Shown));
        GProtocol.OnRecv_E_LOAD_NOTIFY(Messages.Of(PROTOCOL_TYPE.E_LOAD_NOTIFY, w =>
        {
            // The count has two bytes here, and 300 wouldn't fit into one. The result is the
            // number of entries, not the sum of their values.
            w.Serialize((ushort)300);
            for (int i = 0; i < 300; i++)
            {
                w.Serialize((byte)NType.nPLAYER_NEW);
                w.Serialize(i);
                w.Serialize(0);
            }
        }));
        Assert.Equal(300, NoticeManager.Inst.Find(NType.nPLAYER_NEW)!.getCount);
    }

    [Fact]
    public void An_offer_remains_until_it_is_bought_or_expires()
    {
        (int Uid, int Bought, int Seconds)[] states = [(1, 0, 1), (2, 0, 0), (3, 1, 500), (4, 0, 500)];
        // Two lists follow each other, first the offers and then their states, and the uid
        // connects them.
        GProtocol.OnRecv_E_LOAD_CRM(Messages.Of(PROTOCOL_TYPE.E_LOAD_CRM, w =>
        {
            w.Serialize((byte)states.Length);
            foreach (var (uid, _, _) in states)
            {
                w.Serialize(uid);
                w.Serialize((byte)6);
                for (int i = 0; i < 9; i++) w.Serialize(i);
                w.Serialize((byte)2);
                w.Serialize(11);
                w.Serialize(12);
                w.Serialize((byte)0);
                w.Serialize(1);
                w.Serialize((byte)0);
                w.Serialize(0);
                w.Serialize(0);
                foreach (string text in new[] { "tag", "1", "2", "3", "icon" }) w.Serialize(text);
                w.Serialize(0);
            }
            w.Serialize((byte)states.Length);
            foreach (var (uid, bought, seconds) in states)
                foreach (int field in new[] { 1, 5, uid, bought, seconds }) w.Serialize(field);
        }));
        // Offer 2 has no time left and offer 3 is bought. Offer 1 remains, even with a single
        // second.
        Assert.Equal([1, 4], ProductManager.Inst.GetListCRMProduct().Select(static product => product.prdUID));
        var offer = ProductManager.Inst.GetCRMProduct(4)!;
        Assert.Equal((11, 12, "icon", Product.CRMType.TEAM_LEVELUP, 5, false),
            (offer.buyCost, offer.saleCost, offer.iconFile, offer.crmProductInfo!.crmType, offer.crmProductInfo.conditionValue, offer.crmProductInfo.isNew));
    }
}
