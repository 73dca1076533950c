using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;

namespace Ballclub.Tests;

/// <summary>A real client at a real server, from a new account to a whole one.</summary>
public sealed class SignInTests : GameTest, IDisposable
{
    const int DataMessages = 6;

    readonly LeagueLine league = new();
    readonly NotedActions actions = new();
    readonly IDisposable listening = Log.Capture(out _);
    readonly LoginSceneProtocol login = new();

    static NetworkManager Net => NetworkManager.Inst;
    static UserInfo User => UserInfo.Inst;
    static UserTeamManager Team => UserTeamManager.Inst;

    public SignInTests()
    {
        host.Loop.ReadInput += league.Step;
        MainUI.SettingUI();
    }

    public void Dispose()
    {
        Net.Release();
        AppData.Destroy();
        league.Dispose();
        listening.Dispose();
    }

    /// <summary>Up to the answer; the scene isn't running, so nothing goes on by itself.</summary>
    void SignIn(string member)
    {
        Begin(member);
        Assert.True(host.StepUntil(() => Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
        Assert.True(host.StepUntil(() => !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN)));
    }

    void Begin(string member)
    {
        AppData.Destroy();
        AppData.Initialize();
        Packet.UnlockAll();
        // One more than there are, or the scene would leave for the lobby.
        GServer.OnDefault(DataMessages + 1);
        Net.Initialize(actions);
        Assert.True(login.Initialize(new LoginScene()));
        Net.UpdateAddress(SERVER_TYPE.GSERVER, "127.0.0.1", league.Port);
        Net.ConnectToServerEx((_, _) => GProtocol.OnSend_R_ACCOUNT_LOGIN(member, "1.0.0", 1, "test", 23, 0, 45000.5), SERVER_TYPE.GSERVER);
    }

    void Create(int club)
    {
        Assert.True(new TeamCreateSceneProtocol().Initialize(new TeamCreateScene()));
        GProtocol.OnSend_R_ACCOUNT_CREATE(club);
        Assert.True(host.StepUntil(() => !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_CREATE)));
    }

    void Load()
    {
        Assert.True(host.StepUntil(() => GServer.loadDataCount == DataMessages));
        host.Step(5);
        Assert.Equal(DataMessages, GServer.loadDataCount);
        Assert.False(Packet.IsDisorder(0));
        Assert.Equal("", actions.Take());
    }

    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void A_new_account_gets_a_club_that_can_play(int club)
    {
        string member = league.SignIn();
        SignIn(member);
        Assert.Equal(0, GServer.loadDataCount);
        Create(club);
        Load();
        Check();
        // The second time all of it is there at once.
        string first = Summary();
        SignIn(member);
        Load();
        Check();
        Assert.Equal(first, Summary());

        void Check()
        {
            Assert.Equal((club, 202100 + club, false), (Team.teamGroupTID, Team.teamTID, Team.isTeamCreateState));
            Assert.Equal((50000, 300, 1, 1, 1), (User.gameMoney, User.cash, User.accountLevel, User.tutorialIDX, User.lastRewardLevel));
            Assert.Equal(User.account.accountRating, Team.GetRating());
            Assert.InRange(User.nextLoginSecond, 2, 86401);
            Assert.Equal([club], TeamBuffManager.Inst.lstActiveDeckID);
            Assert.Equal(club * 100 + 1, Assert.Single(TeamUniformManager.Inst.lstData).uniformID);
            Assert.True(TeamUniformManager.Inst.lstData[0] is { isUnlimited: true, isDefault: true });
            Assert.Equal([Team.badgeID], Team.lstBadgeID);
            Assert.Equal((201, 1), (ItemManager.Inst.itemList[0].itemID, ItemManager.Inst.itemList[0].itemCount));

            // A whole squad; eighteen play, and the others wait for the places that upgrades open.
            Assert.Equal(26, CardManager.Inst.cardCount);
            Assert.Equal(Roster.defRosterCount, Team.rosterCount);
            foreach (var roster in Team.rosters.rosters)
            {
                Assert.Equal((Team.uniformID, Team.badgeID, 2), (roster.uniformID, roster.badgeID, roster.teamBuffs.openCount));
                var men = roster.GetLineupPlayers();
                Assert.Equal(TeamCreateLineupTBL.GetData(club)!.lstLineupData.Select(static row => row.playerTID).Order(), men.Select(static man => man.playerTID).Order());
                Assert.Equal(men.Count, men.DistinctBy(static man => man.playerNO).Count());
                Assert.All(men, static man => Assert.True(Manage.Utility.IsEnablePosition(man.lineupPosition, man)));
                Assert.Equal(Enumerable.Range(2, 8).Prepend(0), roster.GetStartLineupBatters().Select(static man => (int)man.lineupPosition).Order());
                Assert.All(roster.lineupPlayers, static place => Assert.Equal(place.isOpen, place.playerBase != null));
            }
        }
    }

    /// <summary>All that the messages brought, in one text.</summary>
    static string Summary() => string.Join('\n',
    [
        $"{User.accountID} {User.accountName} {User.account.accountRating} {User.accountExp} {User.gameMoney} {User.cash} {User.createDate:s} {User.nameChangeCount} {User.selectRosterNo}",
        .. CardManager.Inst.cards.cards.Select(static card =>
            $"{card.playerTID} x{card.playerCount} {card.playerEnchant} {card.playerExp} {card.btNew} {card.isLock} {card.createData:s} [{string.Join(' ', card.playerSkill!.lstPlayerSkill.Select(static skill => skill.skillLevel))}]"),
        .. Team.rosters.rosters.SelectMany(static roster => roster.lineupPlayers.Select(place => $"{roster.rosterNo} {place.index} {place.position} {place.uniqueID} {place.isOpen}")),
        .. ItemManager.Inst.itemList.Select(static item => $"{item.itemID} x{item.itemCount}"),
    ]);

    /// <summary>As upgrades and copies of the first one bring them.</summary>
    const string ThreeRosters = """
        INSERT INTO roster SELECT account, 1, uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 AND roster = 0;
        INSERT INTO roster SELECT account, 2, uniform, buff1, buff2, buff3, buff4 FROM roster WHERE account = ?1 AND roster = 0;
        INSERT INTO lineup SELECT account, 1, slot, position, card FROM lineup WHERE account = ?1 AND roster = 0;
        INSERT INTO lineup SELECT account, 2, slot, position, card FROM lineup WHERE account = ?1 AND roster = 0
        """;

    /// <summary>Changes the account behind the server's back; the client learns of it by a new sign-in.</summary>
    void Arrange(string member, string sql)
    {
        var message = Net.PacketEx(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, PACKET_ENCRYPT_TYPE.pET_NONE);
        message.SerializeA(sql);
        message.SendPacketEx(false);
        host.Step(5);
        SignIn(member);
        Load();
    }

    [Fact]
    public void Everything_that_an_account_can_own_comes_back()
    {
        string member = league.SignIn();
        SignIn(member);
        Create(1);
        Load();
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

        Assert.Equal((2, 7, 8, 2, 1, 2, 3), (User.accountLevel, User.gameMoney, User.cash, User.nameChangeCount, User.selectRosterNo, User.lastRewardLevel, User.userPrivilege));
        var card = CardManager.Inst.FindCard(20211101)!;
        Assert.Equal((5, 2, 400, true, 3), (card.playerCount, card.playerEnchant, card.playerExp, card.isLock, card.playerSkill!.lstPlayerSkill[0].skillLevel));
        Assert.Equal([2, 1], card.tendencyBase!.lstNodes.Select(static node => node.nodeNo));
        Assert.Equal(611, Assert.Single(card.stuffment!.lstStuffSlots, static slot => slot.isEquip).stuffID);
        Assert.Equal([true, false], StuffManager.Inst.lstStuff.Select(static item => item.isEquip));
        Assert.Equal(DateTime.FromOADate(44000.5).ToLocalTime(), CardManager.Inst.FindCard(20051401)!.createData);
        Assert.Equal(12, ItemManager.Inst.GetItemBase(402)!.itemCount);
        Assert.Equal([(101, true), (202, false), (203, true)], TeamUniformManager.Inst.lstData.Select(static uniform => (uniform.uniformID, uniform.isHave)));
        Assert.Equal([101, 202], Team.lstBadgeID);
        Assert.Equal([1, 3], TeamBuffManager.Inst.lstActiveDeckID);
        Assert.True(TeamBuffManager.Inst.GetTeamBuffBase(11011)!.isComplete);
        Assert.Equal([TeamUpgrade.State.Complete, TeamUpgrade.State.Developing], [TeamUpgradeManager.Inst.GetRuneBase(201000)!.state, TeamUpgradeManager.Inst.GetRuneBase(207000)!.state]);
        Assert.Equal((203, 11011), (Team.FindRoster(1)!.uniformID, Team.FindRoster(1)!.teamBuffs[0]!.teamBuffTID));
        Assert.True(Team.FindRoster(2)!.lineupPlayers[13] is { isOpen: true, playerBase: null });
        Assert.True(NoticeManager.Inst.Find(NType.nINVEN_4)!.isExists(402));
        // Both ends count how strong the club is, each from its own tables.
        Assert.Equal(Team.GetRating(), User.account.accountRating);
    }

    /// <summary>
    /// The player taps the notice of the broken line, or begins again where he is sent back. Each part of the data counts
    /// once, or the lobby would open before all of it is there.
    /// </summary>
    [Fact]
    public void A_line_that_breaks_while_the_data_comes_costs_nothing()
    {
        string member = league.SignIn();
        SignIn(member);
        Create(3);
        Load();
        string whole = Summary();
        int broken = 0;
        for (int cut = 60; ; cut += 113)
        {
            league.DownLeft = cut;
            Begin(member);
            bool isBroken = false;
            for (double end = Time.RealNow + 60; GServer.loadDataCount < DataMessages; host.Step())
            {
                Assert.True(Time.RealNow < end, $"stuck after a cut at {cut} with {GServer.loadDataCount} parts");
                string news = actions.Take();
                isBroken |= news != "";
                if (news.Contains("restart") || news.Contains("fail")) Begin(member);
                else if (news.Contains("lost"))
                {
                    Net.Reconnect(SERVER_TYPE.GSERVER, true);
                    Net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
                }
            }
            host.Step(5);
            actions.Take();
            Assert.Equal((DataMessages, whole), (GServer.loadDataCount, Summary()));
            if (!isBroken) break;
            broken++;
        }
        Assert.InRange(broken, 10, 100);
    }

    [Fact]
    public void A_changed_lineup_is_the_same_on_both_sides()
    {
        string member = league.SignIn();
        SignIn(member);
        Create(1);
        Load();
        Arrange(member, ThreeRosters);
        var roster = Team.FindRoster(0)!;
        int At(int slot) => roster.lineupPlayers[slot].uniqueID;
        byte sub = (byte)Array.FindIndex(roster.lineupPlayers, static place => place is { position: PlayerPosition.BENCH, playerBase: not null });
        byte closed = (byte)Array.FindIndex(roster.lineupPlayers, static place => !place.isOpen);
        var spare = CardManager.Inst.GetNonRosterPlayers(0).Find(static card => !card.isPitcher)!;
        var other = CardManager.Inst.GetNonRosterPlayers(0).Find(static card => card.isPitcher)!;

        var (first, second, position) = (At(0), At(3), roster.lineupPlayers[0].position);
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_LINEINDEX(0, 0, 3), PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX);
        Assert.Equal((second, first, position), (At(0), At(3), roster.lineupPlayers[3].position));
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_POSITION(0, first, second), PROTOCOL_TYPE.R_LINEUP_SWAP_POSITION);
        Assert.Equal((second, first, position), (At(0), At(3), roster.lineupPlayers[0].position));
        var (starter, bench) = (At(1), At(sub));
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_PLAYER(0, starter, bench), PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal((bench, starter), (At(1), At(sub)));
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, spare.uniqueID), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Assert.Equal((spare.uniqueID, false), (At(sub), CardManager.Inst.FindCard(starter)!.IsIncludeToRoster(0)));

        // The server refuses what the screens never ask for, and nothing changes.
        string before = Summary();
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, other.uniqueID), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, first), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, sub, (byte)PlayerPosition.BENCH, 20051401), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(0, closed, (byte)PlayerPosition.BENCH, starter), PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_PLAYER(0, first, At(14)), PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Ask(GProtocol.OnSend_R_LINEUP_SWAP_LINEINDEX(0, 0, sub), PROTOCOL_TYPE.R_LINEUP_SWAP_LINEINDEX);
        Ask(GProtocol.OnSend_R_ROSTER_CHANGE(3), PROTOCOL_TYPE.R_ROSTER_CHANGE);
        Assert.Equal(before, Summary());

        Ask(GProtocol.OnSend_R_ROSTER_COPY(0, 2), PROTOCOL_TYPE.R_ROSTER_COPY);
        Ask(GProtocol.OnSend_R_ROSTER_CHANGE(2), PROTOCOL_TYPE.R_ROSTER_CHANGE);
        Ask(GProtocol.OnSend_R_PLAYER_LOCK(1, [first, second]), PROTOCOL_TYPE.R_PLAYER_LOCK);
        Ask(GProtocol.OnSend_R_LINEUP_OPTIMIZE(0, LineupOptimizer.AllOptimize(CardManager.Inst.GetPlayers(), roster.lineupPlayers)!), PROTOCOL_TYPE.R_LINEUP_OPTIMIZE);
        Assert.Equal((2, true, 18), (User.selectRosterNo, CardManager.Inst.FindCard(first)!.isLock, roster.GetLineupPlayers().Count));
        Assert.Equal(spare.uniqueID, Team.FindRoster(2)!.lineupPlayers[sub].uniqueID);

        string played = Summary();
        SignIn(member);
        Load();
        Assert.Equal(played, Summary());

        void Ask(Result sent, PROTOCOL_TYPE id)
        {
            Assert.True(sent.isOK);
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void The_lineup_screen_follows_the_server()
    {
        SignIn(league.SignIn());
        Create(5);
        Load();
        var box = PlayerManagementBoxUI.Open()!;
        var roster = Team.FindRoster(0)!;
        PlayerBase Man(PlayerLineupIndexType place) => roster.GetLineupPlayerByIndex((int)place)!;
        PlayerRosterCardUI Place(PlayerLineupIndexType place) => box.Object.GetAllBelow<PlayerRosterCardUI>().First(card => card.slotPosition == place);

        // Two starters change roles, which is no weakness for either.
        var (first, third) = (Man(PlayerLineupIndexType.SP1), Man(PlayerLineupIndexType.SP3));
        box.OnClickChangePosition(first);
        Place(PlayerLineupIndexType.SP1).OnClickCard();
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER));
        Place(PlayerLineupIndexType.SP3).OnClickCard();
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal((third, first), (Place(PlayerLineupIndexType.SP1).player, Place(PlayerLineupIndexType.SP3).player));

        // A closer who starts is asked about first.
        box.OnClickChangePosition(first);
        Place(PlayerLineupIndexType.CP).OnClickCard();
        Assert.True(MessageBoxUI.main!.isActive && !Packet.IsLock(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER));
        MessageBoxUI.main.OnOk();
        Answered(PROTOCOL_TYPE.R_LINEUP_SWAP_PLAYER);
        Assert.Equal(first, Place(PlayerLineupIndexType.CP).player);

        // Somebody from outside takes a place; the boxes close when the server has agreed.
        var leaves = Man(PlayerLineupIndexType.LR);
        Place(PlayerLineupIndexType.LR).OnClickCard();
        MainUI.GetUI<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI)!.OnClickChangePlayer();
        var choice = MainUI.GetUI<PlayerChangeBoxUI>(UI.PlayerChangeBoxUI)!;
        choice.Object.GetAllBelow<PlayerChangeCardUI>().First(static card => card is { player.mainPosition: PlayerPosition.RP, onClickCard: not null }).Object.GetBelow<PlayerDualCard>()!.OnClickCard();
        choice.OnClickChange();
        Answered(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER);
        Assert.False(leaves.IsIncludeToRoster(0) || choice.isActive || MainUI.IsActiveUI(UI.PlayerInfoBoxUI));

        void Answered(PROTOCOL_TYPE id)
        {
            Assert.True(Packet.IsLock(id));
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void A_pack_of_cards_is_bought_for_gold_and_opened()
    {
        SignIn(league.SignIn());
        Create(3);
        Load();
        var shop = ShopBoxUI.Open(ShopGroupType.Daily)!;
        Answered(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST);
        ShopProductUI Tile(int uid) => shop.Object.GetAllBelow<ShopProductUI>().Single(tile => tile.IsEqual(uid));

        // The first one of the day is free, the others aren't, and there are three.
        int cards = CardManager.Inst.cards.cards.Sum(static card => card.playerCount);
        Tile(1001).OnClickBuy();
        var box = MainUI.GetUI<ShopPurchaseBoxUI>(UI.ShopPurchaseBoxUI)!;
        foreach (int gold in (int[])[50000, 38000, 26000])
        {
            Assert.True(box.isActive);
            box.OnClickBuy();
            Answered(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE);
            Answered(PROTOCOL_TYPE.R_ITEM_USE);
            Assert.True(host.StepUntil(static () => !Packet.IsLock(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST)));
            Assert.Equal((gold, ++cards), (User.gameMoney, CardManager.Inst.cards.cards.Sum(static card => card.playerCount)));
            Assert.Equal(1, ItemManager.Inst.GetItemBase(201)!.itemCount);

            // What was in it lies over the shop until a tap after the last effect.
            var opened = MainUI.GetUI<ItemPackageOpenBoxUI>(UI.ItemPackageOpenBoxUI)!;
            Assert.True(opened.isActive);
            Assert.True(host.StepUntil(() =>
            {
                opened.OnClickScreen();
                return !opened.isActive;
            }));
        }
        Assert.False(box.isActive);
        Assert.Equal((3, false), (Tile(1001).product!.buyNowCount, Tile(1001).product!.IsValid()));

        // Nothing opens for what is too dear.
        Tile(1005).OnClickBuy();
        Assert.False(box.isActive);
        shop.Shuts();
        Assert.False(shop.isActive);

        void Answered(PROTOCOL_TYPE id)
        {
            Assert.True(Packet.IsLock(id));
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void No_more_items_are_offered_than_can_be_used_at_once()
    {
        AppData.Initialize();
        var box = ItemInvenBoxUI.OpenBox()!;
        var slider = box.Object.GetAllBelow<Ballclub.Platform.Canvas.Slider>().Single();
        foreach (var (held, most) in ((int, int)[])[(1, 1), (4, 4), (25, 10)])
        {
            ItemManager.Inst.Initialize();
            ItemManager.Inst.AddItemBase(202, held, 0);
            ItemInvenBoxUI.OpenBox();
            Assert.Equal((most, most), (slider.Max, slider.Value));
            slider.Value = 0;
            Assert.Equal(1, slider.Value);
        }
        // After a use the number stays, as far as there are as many.
        slider.Value = 3;
        foreach (int left in (int[])[22, 2])
        {
            ItemManager.Inst.SetCount(202, left);
            box.Apply(isBoxOpen: false, ItemCategory.Etc);
            Assert.Equal(Math.Min(3, left), slider.Value);
        }
        box.Shuts();
    }

    /// <summary>The line may break in the request or in its answer: one pack is gone, and one card is there.</summary>
    [Fact]
    public void The_first_pack_is_opened_once_even_when_the_line_breaks()
    {
        int broken = 0;
        foreach (var (up, down) in ((int, int)[])[(int.MaxValue, int.MaxValue), (1, int.MaxValue), (12, int.MaxValue), (int.MaxValue, 1), (int.MaxValue, 30)])
        {
            string member = league.SignIn();
            SignIn(member);
            Create(2);
            Load();
            var box = ItemInvenBoxUI.OpenBox()!;
            Assert.Equal(201, Assert.Single(box.Object.GetAllBelow<ItemIconUI>(), static icon => icon.isActiveInHierarchy && icon.onClickItem != null).iBase!.itemID);
            int cards = Cards();
            (league.UpLeft, league.DownLeft) = (up, down);
            box.Object.GetBelow<ItemInvenDetailUI>()!.OnClickUse();
            Assert.True(host.StepUntil(() =>
            {
                string news = actions.Take();
                if (news.Contains("lost"))
                {
                    broken++;
                    Net.Reconnect(SERVER_TYPE.GSERVER, true);
                    Net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
                }
                // An impatient player: the pack is still there, so he presses again.
                if (news.Contains("reconnected") && Cards() == cards) box.Object.GetBelow<ItemInvenDetailUI>()!.OnClickUse();
                return Cards() > cards && !Packet.IsLock(PROTOCOL_TYPE.R_ITEM_USE);
            }), $"nothing came after a break at {up}, {down}");
            Assert.Equal((cards + 1, 0), (Cards(), ItemManager.Inst.count));
            Assert.DoesNotContain(box.Object.GetAllBelow<ItemIconUI>(), static icon => icon.isActiveInHierarchy && icon.onClickItem != null);

            var opened = MainUI.GetUI<ItemPackageOpenBoxUI>(UI.ItemPackageOpenBoxUI)!;
            Assert.True(opened.isActive);
            Assert.True(host.StepUntil(() =>
            {
                opened.OnClickScreen();
                return !opened.isActive;
            }));
            Assert.Equal(0, NoticeManager.Inst.Find(NType.nINVEN_4)?.getCount ?? 0);
            Assert.True(box.Shuts());
            SignIn(member);
            Load();
            Assert.Equal((cards + 1, 0, 0), (Cards(), ItemManager.Inst.count, NoticeManager.Inst.Find(NType.nINVEN_4)?.getCount ?? 0));
        }
        Assert.Equal(4, broken);

        static int Cards() => CardManager.Inst.cards.cards.Sum(static card => card.playerCount);
    }

    [Fact]
    public void A_card_is_trained_and_enchanted()
    {
        string member = league.SignIn();
        SignIn(member);
        Create(5);
        Load();
        var message = Net.PacketEx(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, PACKET_ENCRYPT_TYPE.pET_NONE);
        message.SerializeA("INSERT INTO item VALUES (?1, 301, 3); INSERT INTO item VALUES (?1, 501, 2)");
        message.SendPacketEx(false);
        host.Step(5);
        SignIn(member);
        Load();
        var card = Team.FindRoster(0)!.GetLineupPlayerByIndex((int)PlayerLineupIndexType.SP1)!;
        var box = PlayerDetailBoxUI.Open(card)!;
        EventActionManager.Resume();

        // The box begins with all that helps, lets the card climb, and can't be closed meanwhile.
        box.OnClickExp();
        var training = MainUI.GetUI<PlayerExpBoxUI>(UI.PlayerExpBoxUI)!;
        training.OnClickUse();
        Answered(PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE);
        Assert.Equal((300, null), (card.playerExp, ItemManager.Inst.GetItemBase(301)));
        Assert.True(training.Shuts() && training.isActive);
        Assert.True(host.StepUntil(() => !training.isEffect));
        Assert.True(training.Shuts() && !training.isActive);

        // A joker becomes the second copy, which the next step uses up.
        box.SetPage(PlayerDetailBoxUI.Page.Enchant);
        var page = box.Object.GetBelow<PlayerDetailEnchantGroupUI>()!;
        page.OnClickJoker();
        var jokers = MainUI.GetUI<ChangeJokerBoxUI>(UI.ChangeJokerBoxUI)!;
        jokers.OnClickChange();
        Answered(PROTOCOL_TYPE.R_ITEM_JOKER_EXCHANGE_CARD);
        Assert.Equal((2, 1, false), (card.playerCount, ItemManager.Inst.GetItemBase(501)!.itemCount, jokers.isActive));
        Assert.True(card.isEnchantAble);
        page.OnClickEnchant();
        Answered(PROTOCOL_TYPE.R_PLAYER_ENCHANT_UP);
        Assert.Equal((1, 2, 20, false), (card.playerCount, card.playerEnchant, card.GetMaxLevel(), card.isEnchantAble));

        // Two pieces of good news, one after the other.
        var skill = MainUI.GetUI<SkillUpFxBoxUI>(UI.SkillUpFxBoxUI)!;
        Assert.True(skill.isActive && !MainUI.IsActiveUI(UI.EffectPlayerEnchantBoxUI));
        Assert.True(host.StepUntil(() => skill.Shuts() && !skill.isActive));
        Assert.True(MainUI.IsActiveUI(UI.EffectPlayerEnchantBoxUI));

        SignIn(member);
        Load();
        var same = CardManager.Inst.FindCard(card.playerTID)!;
        Assert.Equal((300, 1, 2), (same.playerExp, same.playerCount, same.playerEnchant));
        Assert.Equal([1, 1], same.playerSkill!.lstPlayerSkill.Select(static known => known.skillLevel));
        Assert.Equal(Team.GetRating(), User.account.accountRating);

        void Answered(PROTOCOL_TYPE id)
        {
            Assert.True(Packet.IsLock(id));
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void Only_cards_that_the_player_agrees_to_lose_go_into_a_combination()
    {
        const int Legend = 20051401, Dressed = 20212101;
        string member = league.SignIn();
        SignIn(member);
        Create(1);
        Load();
        var message = Net.PacketEx(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, PACKET_ENCRYPT_TYPE.pET_NONE);
        message.SerializeA($"""
            INSERT INTO card (account, card, obtained) VALUES (?1, {Legend}, 60000);
            INSERT INTO card (account, card, obtained) VALUES (?1, {Dressed}, 59999);
            INSERT INTO card (account, card, obtained, locked) VALUES (?1, 20212102, 59998, 1);
            INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 611, {Dressed}, x'00030105')
            """);
        message.SendPacketEx(false);
        host.Step(5);
        SignIn(member);
        Load();
        PlayerCombineBoxUI.Open();
        Answered(PROTOCOL_TYPE.R_PLAYER_COMBINE_INFO);
        var box = MainUI.GetUI<PlayerCombineBoxUI>(UI.PlayerCombineBoxUI)!;
        Assert.True(box.isActive);
        box.OnClickSelectPlayer(0);
        var choice = MainUI.GetUI<PlayerCombineSelectBoxUI>(UI.PlayerCombineSelectBoxUI)!;

        // The newest card is a precious one: closing the question takes nobody.
        choice.OnClickSelectAll();
        Assert.True(MessageBoxUI.main!.isActive);
        MessageBoxUI.main.OnCancel(false);
        Assert.Equal("-", Points());
        choice.OnClickSelectAll();
        MessageBoxUI.main.OnOk();
        Assert.NotEqual("-", Points());
        // One of them wears something, which stays with the club.
        choice.OnClickOK();
        Assert.True(MessageBoxUI.main.isActive && choice.isActive);
        MessageBoxUI.main.OnOk();
        Assert.False(choice.isActive);
        Answered(PROTOCOL_TYPE.R_PLAYER_COMBINE_STUFF_UNEQUIP);
        Assert.Equal(0, CardManager.Inst.FindCard(Dressed)!.stuffment!.equipCount);

        int cards = CardManager.Inst.cardCount, gold = User.gameMoney;
        box.OnCombine();
        Answered(PROTOCOL_TYPE.R_PLAYER_COMBINE_MAKE);
        // Another one, or one more of a card that is there already.
        int left = CardManager.Inst.cardCount;
        Assert.InRange(left, cards - 4, cards - 3);
        Assert.True(User.gameMoney < gold && CardManager.Inst.combineRewardPoint > 0);
        // The back key does nothing until the ball has opened.
        Assert.True(box.Shuts() && box.isActive);
        Assert.True(host.StepUntil(static () => MainUI.IsActiveUI(UI.PlayerCombineResultBoxUI)));
        var result = MainUI.GetUI<PlayerCombineResultBoxUI>(UI.PlayerCombineResultBoxUI)!;
        Assert.True(host.StepUntil(() => result.Shuts() && !result.isActive));
        Assert.True(box.Shuts() && !box.isActive);

        SignIn(member);
        Load();
        Assert.Equal((left, 1), (CardManager.Inst.cardCount, StuffManager.Inst.lstStuff.Count));

        string Points() => choice.Object.GetAllBelow<Platform.Canvas.Label>().Find(static label => label.Object.Name == "label_PointValue")!.PlainText;

        void Answered(PROTOCOL_TYPE id)
        {
            Assert.True(Packet.IsLock(id));
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void Each_new_level_shows_its_reward_before_the_next_one()
    {
        string member = league.SignIn();
        SignIn(member);
        Create(2);
        Load();
        var change = Net.PacketEx(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, PACKET_ENCRYPT_TYPE.pET_NONE);
        change.SerializeA("UPDATE account SET experience = 90 + 130 WHERE id = ?1");
        change.SendPacketEx(false);
        host.Step(20);
        SignIn(member);
        Load();
        Ballclub.Net.GProtocol.UpdateTeamExpReward();
        for (int level = 2; level <= 3; level++)
        {
            Assert.True(host.StepUntil(() => User.lastRewardLevel == level && !Packet.IsLock(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD)));
            var box = MainUI.GetUI<TeamLevelUpFxBoxUI>(UI.TeamLevelUpFxBoxUI)!;
            Assert.Equal(TeamLevelTBL.GetDataByLevel(level)!.lstRewards.Count, box.Object.GetAllBelow<ItemIconUI>().Count(static icon => icon.isActiveInHierarchy));
            box.OnClose();
            Assert.True(box.isActive);
            Assert.True(host.StepUntil(() =>
            {
                box.OnClose();
                return !box.isActive;
            }));
        }
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD));
    }

    [Fact]
    public void A_uniform_is_bought_for_days_or_for_good_and_worn()
    {
        string member = league.SignIn();
        SignIn(member);
        Create(1);
        Load();
        Arrange(member, ThreeRosters);
        Answered(GProtocol.OnSend_R_UNIFORM_EQUIP(102, 0), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Assert.Equal(101, Team.FindRoster(0)!.uniformID);
        for (int i = 0; i < 2; i++) Answered(GProtocol.OnSend_R_UNIFORM_BUY(102, 7), PROTOCOL_TYPE.R_UNIFORM_BUY);
        Assert.Equal((38000, 14), (User.gameMoney, (int)Math.Round(TeamUniformManager.Inst.GetUniform(102)!.expireTimer.totalDays)));
        Answered(GProtocol.OnSend_R_UNIFORM_BUY(103, -1), PROTOCOL_TYPE.R_UNIFORM_BUY);
        Answered(GProtocol.OnSend_R_UNIFORM_BUY(101, 7), PROTOCOL_TYPE.R_UNIFORM_BUY);
        Assert.Equal((38000, 0, true), (User.gameMoney, User.cash, TeamUniformManager.Inst.GetUniform(103)!.isUnlimited));
        Answered(GProtocol.OnSend_R_UNIFORM_EQUIP(103, 0), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Answered(GProtocol.OnSend_R_UNIFORM_EQUIP(102, 1), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Answered(GProtocol.OnSend_R_UNIFORM_EQUIP(103, 2), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Answered(GProtocol.OnSend_R_UNIFORM_EQUIP(0, 2), PROTOCOL_TYPE.R_UNIFORM_EQUIP);
        Worn();
        SignIn(member);
        Load();
        Worn();

        // A badge must be the club's own.
        Answered(GProtocol.OnSend_R_BADGE_EQUIP(102), PROTOCOL_TYPE.R_BADGE_EQUIP);
        Assert.Equal(101, User.accountBadgeID);
        Answered(GProtocol.OnSend_R_BADGE_EQUIP(101), PROTOCOL_TYPE.R_BADGE_EQUIP);

        void Worn() => Assert.Equal([103, 102, 101], Team.rosters.rosters.Select(static roster => roster.uniformID));

        void Answered(Result sent, PROTOCOL_TYPE id)
        {
            Assert.True(sent.isOK);
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void An_upgrade_takes_its_time_or_rubies_and_opens_a_place_on_both_sides()
    {
        const int Start = 201000, Bench = 207000;
        string member = league.SignIn();
        SignIn(member);
        Create(2);
        Load();
        GServer.isLogin = true;
        var box = TeamUpgradeBoxUI.Open()!;
        TeamUpgradeDevelopBoxUI Choose(int upgrade)
        {
            box.getNodeItem(upgrade)!.OnClickItem();
            return MainUI.GetUI<TeamUpgradeDevelopBoxUI>(UI.TeamUpgradeDevelopBoxUI)!;
        }

        // What comes later can't be chosen yet, and the server thinks so too.
        Assert.Null(Choose(Bench));
        Answered(GProtocol.OnSend_R_TEAM_UPGRADE_NEW(Bench, 1), PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW);
        Assert.Equal((50000, 300), (User.gameMoney, User.cash));

        Choose(Start).OnClickDevelop();
        Assert.True(host.StepUntil(() => TeamUpgradeManager.Inst.GetRuneBase(Start)!.state == TeamUpgrade.State.Developing));
        Assert.Equal(49000, User.gameMoney);
        Answered(GProtocol.OnSend_R_TEAM_UPGRADE_UPDATE(Start), PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE);
        Assert.False(TeamUpgradeManager.Inst.GetRuneBase(Start)!.isComplete);
        // The last minute is bought off, and the next one has no time to wait at all.
        Choose(Start).OnClickImmediate();
        Assert.True(host.StepUntil(() => TeamUpgradeManager.Inst.GetRuneBase(Start)!.isComplete));
        int places = Team.FindRoster(0)!.lineupPlayers.Count(static place => place.isOpen), cash = User.cash;
        Assert.InRange(cash, 200, 299);
        Choose(Bench).OnClickImmediate();
        Assert.True(host.StepUntil(() => TeamUpgradeManager.Inst.GetRuneBase(Bench)!.isComplete));
        Assert.Equal((cash - 5, places + 1), (User.cash, Team.FindRoster(0)!.lineupPlayers.Count(static place => place.isOpen)));

        string grown = Summary();
        SignIn(member);
        Load();
        Assert.Equal(grown.Split('\n')[1..], Summary().Split('\n')[1..]);
        Assert.Equal(Team.GetRating(), User.account.accountRating);

        void Answered(Result sent, PROTOCOL_TYPE id)
        {
            Assert.True(sent.isOK);
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void The_lobby_hears_how_far_the_player_is()
    {
        SignIn(league.SignIn());
        Create(4);
        Load();
        LobbyInfo? info = null;
        Net.CallBackRecv((type, reader) =>
        {
            Assert.Equal(PROTOCOL_TYPE.A_LOBBY_ENTER, type);
            Assert.True(GProtocol.OnRecv_A_LOBBY_ENTER(reader, out info).isOK);
            Assert.Equal(0, reader.Left);
        });
        GProtocol.OnSend_R_LOBBY_ENTER();
        Assert.True(host.StepUntil(() => info != null));
        Assert.Equal((202104, (int)Season.SeriesType.LEVEL_SELECT, 0), (info!.season.seasonTeamID, info.season.seriesType, info.season.getRoundNo()));
        Assert.Equal((1, 0), (info.campaign.getCampaignChapter()!.chapterID, info.pvp!.rankNo));

        var message = Net.PacketEx(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, PACKET_ENCRYPT_TYPE.pET_NONE);
        message.SerializeA("""
            UPDATE season SET series = 4, difficulty = 2, rounds = 20 WHERE account = ?1;
            INSERT INTO standing VALUES (?1, 202104, 2, 11, 8, 1);
            INSERT INTO standing VALUES (?1, 202101, 1, 12, 8, 0);
            INSERT INTO pairing VALUES (?1, 4, 2, 1, 202101, 1, 1, 0);
            INSERT INTO pairing VALUES (?1, 4, 2, 2, 202104, 1, 1, 0);
            INSERT INTO chapter VALUES (?1, 1, 8, 1);
            INSERT OR REPLACE INTO ranked (account, score, win, lose, draw) VALUES (?1, 99000, 3, 2, 1)
            """);
        message.SendPacketEx(false);
        Net.CallBackRecv((type, reader) => info = type == PROTOCOL_TYPE.A_LOBBY_ENTER && GProtocol.OnRecv_A_LOBBY_ENTER(reader, out var next).isOK ? next : null);
        host.Step(5);
        GProtocol.OnSend_R_LOBBY_ENTER();
        Assert.True(host.StepUntil(() => info != null));
        Assert.Equal((2, 3, 202101, 202104), (info!.season.seasonLevel, info.season.getRoundNo(), info.season.getTeam(isHome: true), info.season.getTeam(isHome: false)));
        Assert.Equal((2, 11, 8, 1), (info.season.getMyTeam()!.rankNo, info.season.getMyTeam()!.win, info.season.getMyTeam()!.lose, info.season.getMyTeam()!.draw));
        Assert.Equal((2, new LobbyInfo.PvP(1, 3, 2, 1)), (info.campaign.getCampaignChapter()!.chapterID, info.pvp));
    }

    [Fact]
    public void The_first_mail_is_opened_received_and_removed()
    {
        SignIn(league.SignIn());
        Create(2);
        Load();
        int Waiting() => NoticeManager.Inst.Find(NType.nMAIL)?.getCount ?? 0;
        Assert.Equal(1, Waiting());
        var box = MailBoxUI.OpenBox(1)!;
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        Row().OnClickOpenMail();
        Answered(PROTOCOL_TYPE.R_MAIL_VIEW);
        var mail = Assert.Single(MailManager.Inst.lstBase);
        Assert.Equal((true, false, 2), (mail.isAttachItem, mail.isCanRemove, mail.contentCount));

        // The line breaks in the middle of the answer; the present is there all the same, and once.
        league.DownLeft = 9;
        MainUI.GetUI<MailDetailBoxUI>(UI.MailDetailBoxUI)!.OnClickOK();
        Assert.True(host.StepUntil(() => actions.Take().Contains("lost")));
        Net.Reconnect(SERVER_TYPE.GSERVER, true);
        Net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
        Assert.True(host.StepUntil(static () => MainUI.IsActiveUI(UI.ItemReceiveBoxUI)));
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        Assert.Equal((60000, 1, 0), (User.gameMoney, ItemManager.Inst.itemList.Single(static item => item.itemID == 202).itemCount, Waiting()));
        Assert.True(MailManager.Inst.lstBase[0].isCanRemove);

        box.OnClickBundleReceive();
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_MAIL_RECV));
        box.OnClickRemoveReadMails();
        Answered(PROTOCOL_TYPE.R_MAIL_REMOVE);
        Answered(PROTOCOL_TYPE.R_MAIL_LIST);
        Assert.Empty(MailManager.Inst.lstBase);

        MailListItemUI Row() => box.Object.GetAllBelow<MailListItemUI>().First(static row => row.isActiveInHierarchy);

        void Answered(PROTOCOL_TYPE id)
        {
            Assert.True(Packet.IsLock(id));
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void A_mission_of_the_day_is_rewarded_and_its_points_open_a_box()
    {
        SignIn(league.SignIn());
        Create(2);
        Load();
        var missions = MissionManager.Inst;
        int Waiting() => NoticeManager.Inst.Find(NType.nMISSION_DAILY)?.getCount ?? 0;
        Assert.Equal(1, Waiting());
        var box = MissionBoxUI.Open(Mission.MissionTab.Daily)!;
        Answered(PROTOCOL_TYPE.R_MISSION_LIST);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        Assert.Equal((8, true), (missions.GetMissionList(1).Count, missions.GetMissionBase(1001)!.IsClear));

        // To have signed in is the first mission; the ten points that it brings are half of what the first box needs.
        box.Object.GetAllBelow<MissionListItemUI>().First(static row => row.isActiveInHierarchy).OnClickReceive();
        Answered(PROTOCOL_TYPE.R_MISSION_REWARD);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        Assert.Equal((51000, 10, true, 0), (User.gameMoney, missions.GetMissionBase_Point(1)!.currCount, missions.GetMissionBase(1001)!.IsRecvReward, Waiting()));
        Box().OnClick();
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_MISSION_POINT_REWARD));

        var message = Net.PacketEx(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, PACKET_ENCRYPT_TYPE.pET_NONE);
        message.SerializeA("UPDATE mission SET count = 20 WHERE account = ?1 AND mission = 1050");
        message.SendPacketEx(false);
        host.Step(5);
        box.Shuts();
        MissionBoxUI.Open(Mission.MissionTab.Daily);
        Answered(PROTOCOL_TYPE.R_MISSION_LIST);
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_INFO);
        Box().OnClick();
        Answered(PROTOCOL_TYPE.R_MISSION_POINT_REWARD);
        Assert.Equal((53000, true), (User.gameMoney, MainUI.IsActiveUI(UI.ItemReceiveBoxUI)));
        Assert.Equal([20], missions.GetPointRewardRecvList(1)!);

        MissionPointItemUI Box() => box.Object.GetAllBelow<MissionPointItemUI>().First(static row => row.isActiveInHierarchy);

        void Answered(PROTOCOL_TYPE id)
        {
            Assert.True(Packet.IsLock(id));
            Assert.True(host.StepUntil(() => !Packet.IsLock(id)));
        }
    }

    [Fact]
    public void A_club_is_chosen_once_and_only_one_that_is_offered()
    {
        SignIn(league.SignIn());
        Create(6);
        Assert.Equal(0, GServer.loadDataCount);
        Create(2);
        Load();
        Create(3);
        host.Step(5);
        Assert.Equal((DataMessages, 2), (GServer.loadDataCount, Team.teamGroupTID));
    }
}
