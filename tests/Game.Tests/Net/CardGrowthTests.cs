/*
 * Plays the screens of the client against a league with its own database. A test usually prepares
 * an account with Found and Arrange, presses buttons as a player would, waits with Answered for
 * the reply, and then reads shared state such as CardManager.Inst and ItemManager.Inst. That state
 * changes with the reply, so the order of press, answer and check matters. Where a test signs in
 * again at the end, it checks that the league has kept what the client showed.
 */
using System.Numerics;
using Ballclub.Net;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;

namespace Ballclub.Tests;

/// <summary>How cards are obtained and developed.</summary>
public sealed class CardGrowthTests : ClientTest
{
    [Fact]
    public void A_pack_of_cards_is_bought_for_gold_and_added_to_the_items()
    {
        Found(3);
        var shop = ShopBoxUI.Open(ShopGroupType.Daily)!;
        // The tiles are made from this answer, so none can be looked up before it.
        Answered(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST);
        // Searches again on every call, so that no tile is kept while the list is loaded anew
        // after a purchase.
        ShopProductUI Tile(int uid) => shop.Object.GetAllBelow<ShopProductUI>().Single(tile => tile.IsEqual(uid));

        // Three packs can be bought each day, and the first one is free.
        int packs = ItemManager.Inst.GetItemBase(201)!.itemCount;
        Press(Tile(1001), "OnClickBuy");
        var box = MainUI.GetUI<ShopPurchaseBoxUI>(UI.ShopPurchaseBoxUI)!;
        // The first pack is free and the others cost 12,000 each. The box stays open just after
        // the second: a free purchase closes it, and after the third the daily limit is reached.
        foreach (var (gold, isAskedOn) in ((int, bool)[])[(50000, false), (38000, true), (26000, false)])
        {
            // After a free product, the box closes and the player has to press again. The same press must not buy anything twice.
            host.Step(60);
            if (!box.isActive) Press(Tile(1001), "OnClickBuy");
            Press(box, "OnClickBuy");
            Answered(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE);
            // A purchase is followed by a new request for the list. Until that is answered, the
            // tile would show the old count.
            Assert.True(host.StepUntil(static () => !Packet.IsLock(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST)));
            Assert.Equal((gold, ++packs, isAskedOn), (User.gameMoney, ItemManager.Inst.GetItemBase(201)!.itemCount, box.isActive));
        }
        Assert.False(box.isActive);
        // The free pack counts towards the limit of three as well.
        Assert.Equal((3, false), (Tile(1001).product!.buyNowCount, Tile(1001).product!.IsValid()));

        // Products that are too expensive can't be bought.
        Walk("drag ShopProductUI -300 0\nseconds 1");
        Assert.True(IsDisabled(Tile(1005), "OnClickBuy"));
        shop.Shuts();
        Assert.False(shop.isActive);
    }

    /// <summary>Signing in reports no level that the player has had before.</summary>
    [Fact]
    public void VIP_points_from_items_are_added_to_the_present_ones()
    {
        Arrange(Found(3), "UPDATE account SET vip_points = 390; INSERT INTO item VALUES (1, 1202, 3)");
        // One item isn't enough to leave level 3, so no message may appear. The next two are added
        // to the 390 points and the first item, and reach level 4.
        foreach (var (count, level) in ((int, int)[])[(1, 3), (2, 4)])
        {
            ItemInvenBoxUI.OpenBox()!.OnClickUseItem(1202, count);
            Answered(PROTOCOL_TYPE.R_ITEM_USE);
            Assert.Equal((level, level > 3), (ProductManager.Inst.vipLevel, MainUI.IsActiveUI(UI.VIPLevelUpBoxUI)));
        }

        // The message covers the items. A press beside its button closes it and does nothing else.
        host.Step(90);
        var items = MainUI.GetUI<ItemInvenBoxUI>(UI.ItemInvenBoxUI)!;
        Press(items.Object.Find("btnBack")!);
        Assert.Equal((false, true), (MainUI.IsActiveUI(UI.VIPLevelUpBoxUI), items.isActive));
    }

    /// <summary>A double click on the button used to open all packs that were next to the emblem in the list.</summary>
    [Fact]
    public void Using_the_last_item_twice_uses_no_other_one()
    {
        Arrange(Found(3), "INSERT INTO item VALUES (1, 1401, 1)");
        var box = ItemInvenBoxUI.OpenBox()!;
        // The icon is found by its item and not by its place, since the packs of the account are
        // in the same list.
        Press(box.Object.GetAllBelow<ItemIconUI>().First(static icon => icon.isActiveInHierarchy && icon.iBase?.itemID == 1401), "OnClickItem");
        var detail = box.Object.GetBelow<ItemInvenDetailUI>();
        Press(detail, "OnClickUse");
        Answered(PROTOCOL_TYPE.R_ITEM_USE_BY_BADGE);
        // The emblem is gone by now and the list has moved up, so this quick second press would
        // hit a pack. The lock shows whether a request was sent.
        Press(detail, "OnClickUse");
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_ITEM_USE));
        // After a second's pause the button works again, and it now uses the next item on purpose.
        // Without this check, a button that stays dead would pass as well.
        host.Step(60);
        Press(detail, "OnClickUse");
        Answered(PROTOCOL_TYPE.R_ITEM_USE);
    }

    /// <summary>Otherwise, its button would take apart the piece that is now below it.</summary>
    [Fact]
    public void A_balloon_about_equipment_closes_when_the_list_is_scrolled()
    {
        AppData.Initialize();
        int id = 0;
        // One piece of every kind makes the list long enough to scroll.
        foreach (var row in StuffListTBL.Inst.dicData.Values) StuffManager.Inst.AddStuff(++id, row.stuffID, []);
        var box = StuffManagerBoxUI.Open()!;
        host.Step(30);
        foreach (bool isWheel in (bool[])[true, false])
        {
            // Sight.Touch returns null if nothing is in the way of a press and otherwise what
            // prevents it. This picks the first piece that can really be touched, as others may be
            // covered or out of view.
            Press(box.Object.GetAllBelow<StuffInvenGroupItemUnitUI>(shownOnly: true).Find(static cell => Sight.Touch(cell.Object, "OnClickItem", null, out _) == null), "OnClickItem");
            host.Step(30);
            // The button of the balloon can be reached now. The same call after scrolling must
            // find it out of reach.
            Assert.Null(Sight.Touch(host.World, "StuffToolTipUI.OnClickUnEquip", out _));
            // The wheel acts on what is below the pointer, so the pointer is put in the middle of
            // the screen first.
            if (isWheel) (Touches.Pointer, Touches.Wheel) = (Screen.Size / 2, -Vector2.UnitY);
            // A press on the piece itself doesn't close the balloon at once.
            else Walk("drag StuffInvenGroupItemUnitUI 0 600");
            host.Step(60);
            Assert.NotNull(Sight.Touch(host.World, "StuffToolTipUI.OnClickUnEquip", out _));
        }
    }

    [Fact]
    public void No_more_items_are_offered_than_can_be_used_at_once()
    {
        AppData.Initialize();
        var box = ItemInvenBoxUI.OpenBox()!;
        var slider = box.Object.GetAllBelow<Ballclub.Platform.Canvas.Slider>().Single();
        // The slider ends at the number held but at most at 10, starts at its end, and doesn't go
        // below 1: 25 items give 10, and 4 give 4.
        foreach (var (held, most) in ((int, int)[])[(1, 1), (4, 4), (25, 10)])
        {
            ItemManager.Inst.Initialize();
            ItemManager.Inst.AddItemBase(202, held, 0);
            // Opening the box again makes it read the new count. The slider found above stays the
            // same object.
            ItemInvenBoxUI.OpenBox();
            Assert.Equal((most, most), (slider.Max, slider.Value));
            slider.Value = 0;
            Assert.Equal(1, slider.Value);
        }
        // After a use, the number stays the same as long as there are enough items.
        slider.Value = 3;
        // With 22 left, the chosen 3 is kept; with 2 left, it has to fall to 2. isBoxOpen is false
        // because this is a refresh, and opening would set the slider back to its end.
        foreach (int left in (int[])[22, 2])
        {
            ItemManager.Inst.SetCount(202, left);
            box.Apply(isBoxOpen: false, ItemCategory.Etc);
            Assert.Equal(Math.Min(3, left), slider.Value);
        }
        box.Shuts();
    }

    /// <summary>
    /// The connection may break during the request or during its answer. In both cases, one pack has to be used up and one card added.
    /// </summary>
    [Fact]
    public void The_first_pack_is_opened_once_even_if_the_connection_breaks()
    {
        int broken = 0;
        // Each pair limits how much may still be sent and received. The first has no break, the
        // next two break the request at its start and further on, and the last two do the same to
        // the answer.
        foreach (var (up, down) in ((int, int)[])[(int.MaxValue, int.MaxValue), (1, int.MaxValue), (12, int.MaxValue), (int.MaxValue, 1), (int.MaxValue, 30)])
        {
            string member = Found(2);
            var box = ItemInvenBoxUI.OpenBox()!;
            // The account has a single pack, so a second use would show up as an error or a second
            // card.
            Assert.Equal(201, Assert.Single(box.Object.GetAllBelow<ItemIconUI>(), static icon => icon.isActiveInHierarchy && icon.onClickItem != null).iBase!.itemID);
            int cards = Cards();
            (league.Game.UpLeft, league.Game.DownLeft) = (up, down);
            // The limits are set right before this press, so that they cut this exchange and not
            // the sign-in.
            Press(box.Object.GetBelow<ItemInvenDetailUI>(), "OnClickUse");
            Assert.True(host.StepUntil(() =>
            {
                // Take is called in every step, so that the loss is seen while waiting. The client
                // then connects again, and the wait goes on until the card has arrived and the
                // request is no longer locked.
                string news = actions.Take();
                if (news.Contains("lost"))
                {
                    broken++;
                    Net.Reconnect(SERVER_TYPE.GSERVER, true);
                    Net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
                }
                return Cards() > cards && !Packet.IsLock(PROTOCOL_TYPE.R_ITEM_USE);
            }), $"nothing came after a break at {up}, {down}");
            Assert.Equal((cards + 1, 0), (Cards(), ItemManager.Inst.count));
            Assert.DoesNotContain(box.Object.GetAllBelow<ItemIconUI>(), static icon => icon.isActiveInHierarchy && icon.onClickItem != null);

            var opened = MainUI.GetUI<ItemPackageOpenBoxUI>(UI.ItemPackageOpenBoxUI)!;
            Assert.True(opened.isActive);
            Leave(opened, "OnClickScreen");
            // Find may return null if there is no such notice, which counts as 0 here.
            Assert.Equal(0, NoticeManager.Inst.Find(NType.nINVEN_4)?.getCount ?? 0);
            Assert.True(box.Shuts());
            // The client could have counted right by chance. After a new sign-in, the numbers come
            // from the league.
            SignIn(member);
            Load();
            Assert.Equal((cards + 1, 0, 0), (Cards(), ItemManager.Inst.count, NoticeManager.Inst.Find(NType.nINVEN_4)?.getCount ?? 0));
        }
        // Shows that every limit really broke a connection. Otherwise the four cases would pass
        // without testing anything.
        Assert.Equal(4, broken);

        // Adds up the copies, because a card that the club already has raises playerCount and adds
        // no entry to the list.
        static int Cards() => CardManager.Inst.cards.cards.Sum(static card => card.playerCount);
    }

    [Fact]
    public void A_card_can_be_trained_and_enchanted()
    {
        string member = Found(5);
        Arrange(member, "INSERT INTO item VALUES (?1, 301, 3); INSERT INTO item VALUES (?1, 501, 2)");
        var card = Team.FindRoster(0)!.GetLineupPlayerByIndex((int)PlayerLineupIndexType.SP1)!;
        var box = PlayerDetailBoxUI.Open(card)!;
        EventActionManager.Resume();

        // The box offers all items that help. Then it shows how the card rises, and can't be closed meanwhile.
        Press(box, "OnClickExp");
        var training = MainUI.GetUI<PlayerExpBoxUI>(UI.PlayerExpBoxUI)!;
        Press(training, "OnClickUse");
        Answered(PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE);
        // Three items of 100 points each give 300, and an item that is used up is removed, so the
        // search gives null.
        Assert.Equal((300, null), (card.playerExp, ItemManager.Inst.GetItemBase(301)));
        // Shuts returns true when it has dealt with the back key, even if the box stays open.
        // isActive therefore has to be checked too.
        Assert.True(training.Shuts() && training.isActive);
        Assert.True(host.StepUntil(() => !training.isEffect));
        Assert.True(training.Shuts() && !training.isActive);

        // A joker becomes the second copy of the card, which is used up by the next step.
        box.SetPage(PlayerDetailBoxUI.Page.Enchant);
        var page = box.Object.GetBelow<PlayerDetailEnchantGroupUI>()!;
        Press(page, "OnClickJoker");
        var jokers = MainUI.GetUI<ChangeJokerBoxUI>(UI.ChangeJokerBoxUI)!;
        Press(jokers, "OnClickChange");
        Answered(PROTOCOL_TYPE.R_ITEM_JOKER_EXCHANGE_CARD);
        Assert.Equal((2, 1, false), (card.playerCount, ItemManager.Inst.GetItemBase(501)!.itemCount, jokers.isActive));
        Assert.True(card.isEnchantAble);
        Press(page, "OnClickEnchant");
        Answered(PROTOCOL_TYPE.R_PLAYER_ENCHANT_UP);
        // The step consumes the copy from the joker, raises the card to 2 and its highest level to
        // 20. With one copy left, no further step is possible.
        Assert.Equal((1, 2, 20, false), (card.playerCount, card.playerEnchant, card.GetMaxLevel(), card.isEnchantAble));

        // Two messages are shown, one after the other.
        var skill = MainUI.GetUI<SkillUpFxBoxUI>(UI.SkillUpFxBoxUI)!;
        Assert.True(skill.isActive && !MainUI.IsActiveUI(UI.EffectPlayerEnchantBoxUI));
        // Tries in every step to close the first message, which refuses while its effect is
        // running. The second may appear only after that.
        Assert.True(host.StepUntil(() => skill.Shuts() && !skill.isActive));
        Assert.True(MainUI.IsActiveUI(UI.EffectPlayerEnchantBoxUI));

        SignIn(member);
        Load();
        // Signing in builds the cards anew, so the object from before would still show the old
        // values.
        var same = CardManager.Inst.FindCard(card.playerTID)!;
        Assert.Equal((300, 1, 2), (same.playerExp, same.playerCount, same.playerEnchant));
        Assert.Equal([1, 1], same.playerSkill!.lstPlayerSkill.Select(static known => known.skillLevel));
        // The rating that the league has stored must match the one calculated by the client.
        Assert.Equal(Team.GetRating(), User.account.accountRating);
    }

    [Fact]
    public void After_training_the_first_item_is_selected_again()
    {
        Arrange(Found(5), "INSERT INTO item VALUES (?1, 301, 3); INSERT INTO item VALUES (?1, 302, 3)");
        var card = Team.FindRoster(0)!.GetLineupPlayerByIndex((int)PlayerLineupIndexType.SP1)!;
        Press(PlayerDetailBoxUI.Open(card), "OnClickExp");
        var training = MainUI.GetUI<PlayerExpBoxUI>(UI.PlayerExpBoxUI)!;
        Press(training.Object.GetAllBelow<PlayerExpItemUI>(shownOnly: true).Find(static item => item.itemBase!.itemID == 302)!.Object);
        // The slider would otherwise offer all items at once. One is enough to show which item was
        // used, and two are left for the check below.
        training.Object.GetAllBelow<Platform.Canvas.Slider>().First(static slider => slider.Interactable).Value = 1;
        Press(training, "OnClickUse");
        Answered(PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE);
        Assert.Equal((3, 2), (ItemManager.Inst.GetItemBase(301)!.itemCount, ItemManager.Inst.GetItemBase(302)!.itemCount));
        // The box takes no further use while its effect is running.
        Assert.True(host.StepUntil(() => !training.isEffect));
        Press(training, "OnClickUse");
        Answered(PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE);
        // The second press has to use item 301 and leave 302 at 2. The pattern also accepts null,
        // since the box may use up all three at once.
        Assert.Equal((true, 2), (ItemManager.Inst.GetItemBase(301) is not { itemCount: 3 }, ItemManager.Inst.GetItemBase(302)!.itemCount));
    }

    /// <summary>Pages below, such as the ranking, show the rating.</summary>
    [Fact]
    public void Every_change_of_the_clubs_rating_is_reported()
    {
        const int Full = 20051401, Dressed = 20212101, Wanted = 20051402;
        // The dressed card wears three pieces so that each of the first three requests below has
        // one to take off. The other rows supply a card to give away and the joker for a new one.
        Arrange(Found(1), $"""
            INSERT INTO card (account, card, obtained, enchant, experience) SELECT ?1, {Full}, 60000, 5, 10000000;
            INSERT INTO card (account, card, obtained) VALUES (?1, {Dressed}, 59999);
            INSERT INTO item VALUES (?1, {PlayerDefineKindTBL.GetData(PlayerTBL.GetData(Wanted)!.cardKind)!.jokerItemID}, 1);
            INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 611, {Dressed}, x'00030105');
            INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 711, {Dressed}, x'00030105');
            INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 811, {Dressed}, x'00030105')
            """);
        int told = Team.GetRating();
        RefreshUI.Register(nameof(CardGrowthTests), RefreshType.RefreshRating, () => told = Team.GetRating());
        // told changes just in the callback. If a request changed the rating without a report,
        // told would keep its old value and fail both comparisons.
        void Changed(Result sent, PROTOCOL_TYPE id)
        {
            int before = told;
            Ask(sent, id);
            Assert.Equal((true, Team.GetRating()), (told != before, told));
        }
        try
        {
            // The numbers are copied first, as the list changes when a piece is released.
            int[] worn = [.. StuffManager.Inst.lstStuff.Select(static piece => piece.uID)];
            Changed(GProtocol.OnSend_R_PLAYER_STUFF_UNEQUIP(Dressed, worn[0]), PROTOCOL_TYPE.R_PLAYER_STUFF_UNEQUIP);
            Changed(GProtocol.OnSend_R_PLAYER_STUFF_RELEASE(worn[1]), PROTOCOL_TYPE.R_PLAYER_STUFF_RELEASE);
            // Takes off everything the card still wears, which is now the third piece.
            Changed(GProtocol.OnSend_R_PLAYER_COMBINE_STUFF_UNEQUIP([Dressed]), PROTOCOL_TYPE.R_PLAYER_COMBINE_STUFF_UNEQUIP);
            Changed(GProtocol.OnSend_R_ITEM_USE_JOKER(Wanted), PROTOCOL_TYPE.R_ITEM_USE_JOKER);
            Changed(GProtocol.OnSend_R_CARD_EXCHANGE_ITEM_JOKER(Full), PROTOCOL_TYPE.R_CARD_EXCHANGE_ITEM_JOKER);
        }
        finally { RefreshUI.Remove(nameof(CardGrowthTests)); }
    }

    [Fact]
    public void Only_cards_that_the_player_agrees_to_lose_go_into_a_combination()
    {
        const int Legend = 20051401, Dressed = 20212101;
        string member = Found(1);
        // The highest values of obtained put the legend first and the dressed card right behind
        // it, so both are among the first four that are chosen below.
        Arrange(member, $"""
            INSERT INTO card (account, card, obtained) VALUES (?1, {Legend}, 60000);
            INSERT INTO card (account, card, obtained) VALUES (?1, {Dressed}, 59999);
            INSERT INTO card (account, card, obtained, locked) VALUES (?1, 20212102, 59998, 1);
            INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 611, {Dressed}, x'00030105')
            """);
        PlayerCombineBoxUI.Open();
        Answered(PROTOCOL_TYPE.R_PLAYER_COMBINE_INFO);
        var box = MainUI.GetUI<PlayerCombineBoxUI>(UI.PlayerCombineBoxUI)!;
        Assert.True(box.isActive);
        // The argument is the place in the machine, 0 to 3, for which cards are chosen.
        Press(box, "OnClickSelectPlayer", "0");
        var choice = MainUI.GetUI<PlayerCombineSelectBoxUI>(UI.PlayerCombineSelectBoxUI)!;

        // The back key closes an open filter first.
        Press(choice, "OnClickGroup");
        AppMaster.OnBack();
        Assert.Equal((true, false), (choice.isActive, choice.Object.GetAllBelow<PlayerFilterItemUI>(shownOnly: true).Any()));

        // The button for all takes the first cards of the list, after a question about a legend that is new.
        Press(choice, "OnClickSelectAll");
        // The points are a dash until four cards are chosen, so the text tells whether the choice
        // is complete. Here the question about the legend still holds it back.
        Assert.Equal((true, "-"), (MessageBoxUI.main!.isActive, Points()));
        Press(MessageBoxUI.main, "OnOk");
        Assert.NotEqual("-", Points());
        // With four cards chosen, the same button removes them all.
        Press(choice, "OnClickSelectAll");
        Assert.Equal("-", Points());
        // Closing the question adds no card.
        var newest = choice.Object.GetAllBelow<PlayerCombineCardUI>(shownOnly: true).Take(4).ToList();
        Press(newest[0], "OnClickCard");
        Assert.True(MessageBoxUI.main.isActive);
        Press(MessageBoxUI.main, "OnCancel");
        // The dash is checked before each press, so the choice must be complete after the fourth
        // card and no earlier. The refused legend would otherwise be counted already. Not every
        // card leads to a question, hence the condition.
        foreach (var card in newest)
        {
            Assert.Equal("-", Points());
            Press(card, "OnClickCard");
            if (MessageBoxUI.main.isActive) Press(MessageBoxUI.main, "OnOk");
        }
        Assert.NotEqual("-", Points());
        // One of the cards wears a piece of equipment, which stays with the club.
        Press(choice, "OnClickOK");
        Assert.True(MessageBoxUI.main.isActive && choice.isActive);
        Press(MessageBoxUI.main, "OnOk");
        Assert.False(choice.isActive);
        // Agreeing sends this request first, so that the equipment is off the card before the card
        // is used up.
        Answered(PROTOCOL_TYPE.R_PLAYER_COMBINE_STUFF_UNEQUIP);
        Assert.Equal(0, CardManager.Inst.FindCard(Dressed)!.equipment!.equipCount);

        // A double click removes only one of them, which can then be added again.
        for (int i = 0; i < 2; i++) box.OnRevertPlayer(0);
        Assert.Equal(3, box.Object.GetAllBelow<PlayerCard>(shownOnly: true).Count);
        Press(box, "OnClickSelectPlayer", "3");
        // Three are chosen already, so this adds the one that is needed and asks about the legend
        // again.
        Press(choice, "OnClickSelectAll");
        Press(MessageBoxUI.main, "OnOk");
        Press(choice, "OnClickOK");

        int cards = CardManager.Inst.cardCount, gold = User.gameMoney;
        Press(box, "OnCombine");
        Answered(PROTOCOL_TYPE.R_PLAYER_COMBINE_MAKE);
        // The result is either a new card or another copy of a card that the club still has.
        int left = CardManager.Inst.cardCount;
        // Four cards are used up. A new one makes it three fewer, and another copy of a known one
        // leaves it at four fewer.
        Assert.InRange(left, cards - 4, cards - 3);
        Assert.True(User.gameMoney < gold && CardManager.Inst.combineRewardPoint > 0);
        // The back key does nothing until the ball has opened.
        Assert.True(box.Shuts() && box.isActive);
        Assert.True(host.StepUntil(static () => MainUI.IsActiveUI(UI.PlayerCombineResultBoxUI)));
        var result = MainUI.GetUI<PlayerCombineResultBoxUI>(UI.PlayerCombineResultBoxUI)!;
        // The first page shows the new card, the second one the materials that were left over.
        Assert.True(host.StepUntil(() => result.Object.Find("label_NextPage")!.Shown));
        Press(result, "OnClickScreen");
        Assert.True(result.isActive);
        // The result refuses to close while its effects run, so closing is tried in every step.
        Assert.True(host.StepUntil(() => result.Shuts() && !result.isActive));
        Assert.True(box.Shuts() && !box.isActive);

        SignIn(member);
        Load();
        // The piece of equipment is still there although the card that wore it has been used up.
        Assert.Equal((left, 1), (CardManager.Inst.cardCount, StuffManager.Inst.lstStuff.Count));

        // Reads the label anew at each call, because its text changes with every choice.
        string Points() => choice.Object.GetAllBelow<Platform.Canvas.Label>().Find(static label => label.Object.Name == "label_PointValue")!.PlainText;
    }
}
