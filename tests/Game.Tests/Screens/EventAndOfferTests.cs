/*
 * Drives the pages for events, the shop, offers, achievements, mail and packages with a test host,
 * and checks what is left on them as time passes. Most tests fill shared managers such as
 * EventManager or ProductManager first, open a page, let the host step through frames, and then
 * read the visible objects. Run and Offer create timed entries for this, and IsOpen asks whether a
 * page is active. Answers of the server are imitated by passing messages to GProtocol or
 * PacketHandler. Some tests need no page and call a calculation directly with small tables of
 * values.
 */
using System.Numerics;
using Ballclub.EventContents;
using Ballclub.Net;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

/// <summary>
/// Events and offers that are only valid for a while. They have to disappear by themselves, even while the player is looking at them.
/// </summary>
public sealed class EventAndOfferTests : ScreenTest
{
    static ProductManager Shelf => ProductManager.Inst;
    static bool IsOpen(UI slot) => MainUI.IsActiveUI(slot);

    /// <summary>
    /// Only the end timer varies between tests. The attend timer is fixed at 1000, so that it
    /// doesn't run out before the end timers that are tested here.
    /// </summary>
    static EventBase Run(int uid, int table, eEventType type, int seconds)
    {
        var made = EventManager.Inst.AddEventBase(uid, table, (int)type);
        made.SetEndTimer(seconds);
        made.SetAttendTimer(1000);
        return made;
    }

    [Fact]
    public void An_event_that_ends_leaves_the_list_and_closes_its_box()
    {
        // The two end times are staggered: the first event ends after 4 seconds and the second
        // after 8. When the first wait is over, about 4 seconds remain for the second, so a limit
        // of 6 is enough for both waits.
        var week = Run(5, 101, eEventType.Attend, 4);
        var thread = Run(7, 201, eEventType.Exchange, 8);
        var list = MainUI.ActiveUI<EventLobbySceneUI>(eUIRootType.Camera, UI.EventScene, new UIResc("Event", "EventLobbySceneUI"))!;
        list.Apply();
        // Joins the first visible label of each visible line. Event 7 was added after event 5 and
        // is expected before it, so the order is checked together with the contents.
        string Lines() => string.Join(' ', list.Object.GetAllBelow<EventListItemUI>(shownOnly: true).Select(static line => line.Object.GetAllBelow<Label>(shownOnly: true).First().PlainText));
        Assert.Equal($"{thread.titleString} {week.titleString}", Lines());

        AttendEventBoxUI.Open(week);
        Assert.True(IsOpen(UI.AttendEventBoxUI));
        Assert.True(host.StepUntil(static () => !IsOpen(UI.AttendEventBoxUI), 6));
        Assert.Equal(thread.titleString, Lines());

        MainUI.ActiveUI<ExchangeEventBoxUI>(eUIRootType.Overlay, UI.ExchangeEventBoxUI, new UIResc("Event", "ExchangeEventBoxUI"), 940)!.Apply(thread);
        Assert.True(host.StepUntil(static () => !IsOpen(UI.ExchangeEventBoxUI), 6));
        Assert.Equal("", Lines());
    }

    /// <summary>
    /// After a broken connection, an open list used to offer exchanges that the player had already made, and the server refused them.
    /// </summary>
    [Fact]
    public void A_list_that_is_loaded_again_keeps_past_exchanges()
    {
        Run(7, 201, eEventType.Exchange, 1000).SetExchangeCount(2, 3);
        // The body consists of two lists, the running events and then the attendances. It names
        // event 7 again with an empty attendance list, and the count of 3 that was set for key 2
        // has to survive this.
        GProtocol.OnRecv_A_EVENT_INFO(Messages.Of(PROTOCOL_TYPE.A_EVENT_INFO, static w =>
        {
            w.SerializeList([new RunningEvent(7, 201, eEventType.Exchange, 0, 0, 0, 1000, 2000)], static (to, some) => some.Write(to));
            w.SerializeList(new List<Attendance>(), static (to, some) => some.Write(to));
        }));
        Assert.Equal(3, EventManager.Inst.GetEventBase(7)!.GetExchangeCount(2));
    }

    /// <summary>Otherwise, the button would be next to another offer, but repeat the old one.</summary>
    [Fact]
    public void The_button_that_repeats_an_exchange_disappears_when_the_list_is_scrolled()
    {
        PacketHandler.Initialize();
        var some = Run(7, 201, eEventType.Exchange, 1000);
        // The bag gets three times the amount that each offer needs, so a lack of items doesn't
        // keep the first offer from being exchanged.
        foreach (var unit in EventExchangeTBL.GetListData(some.eventTID)!.SelectMany(static offer => offer.lstNeedItem)) ItemManager.Inst.AddItemBase(unit.itemTID, unit.itemCount * 3, 0);
        var box = MainUI.ActiveUI<ExchangeEventBoxUI>(eUIRootType.Overlay, UI.ExchangeEventBoxUI, new UIResc("Event", "ExchangeEventBoxUI"), 940)!;
        box.Apply(some);
        host.Step(30);
        Press(box.Object.GetAllBelow<ExchangeEventListItemUI>(shownOnly: true).First().Object.Find("button_Exchange")!);
        // No server answers the press, so the test closes the waiting page itself and then reports
        // the finished exchange through PacketHandler.
        WaitingUI.Active(false);
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_EVENT_EXCHANGE_UPDATE, some);
        host.Step(30);
        var repeat = box.Object.GetBelow<EventMultiExchangeUI>()!;
        // Without this check, the last one would also pass if the button had never appeared.
        Assert.True(repeat.isActive);
        (Touches.Pointer, Touches.Wheel) = (Screen.Size / 2, -Vector2.UnitY);
        // The pointer is in the middle of the screen and the wheel turns down. The list needs some
        // frames to react to that.
        host.Step(30);
        Assert.False(repeat.isActive);
    }

    /// <summary>
    /// However many events there are, the newest one is completely visible at the top, and the others can be reached by scrolling.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(5)]
    public void The_list_of_events_begins_with_the_newest(int count)
    {
        // Only the last uid uses table entry 201. With a count of 3, uids 1 and 2 use 101 and uid
        // 3 uses 201, which sets the newest line apart from the others.
        for (int uid = 1; uid <= count; uid++) Run(uid, uid == count ? 201 : 101, eEventType.Attend, 1000);
        var list = MainUI.ActiveUI<EventLobbySceneUI>(eUIRootType.Camera, UI.EventScene, new UIResc("Event", "EventLobbySceneUI"))!;
        list.Apply();
        host.Step(60);
        var view = list.Object.GetAllBelow<ScrollView>().First();
        (Vector2 Low, Vector2 High) Area(Index line) => list.Object.GetAllBelow<EventListItemUI>(shownOnly: true).ElementAt(line).Object.Rect!.Pixels;
        var (low, high) = view.Object.Rect!.Pixels;
        Assert.Equal(EventManager.Inst.lstBase[0].titleString, list.Object.GetAllBelow<EventListItemUI>(shownOnly: true).First().Object.GetAllBelow<Label>(shownOnly: true).First().PlainText);
        // Y grows upwards, so High.Y is the upper edge. It may be up to 20 pixels below the top of
        // the view, but not above it, where the line would be cut off.
        Assert.InRange(Area(0).High.Y, high.Y - 20, high.Y);
        // 10000 is far more than a few lines need. Within turns it into a position that the view
        // can have, which should show the end of the list.
        view.SetContentPosition(view.Within(new Vector2(0, 10000)));
        host.Step(5);
        Assert.InRange(Area(^1).Low.Y, low.Y, high.Y);
    }

    /// <summary>
    /// Products that are sold out return at a certain time. Only the daily list and memberships are loaded again for that.
    /// </summary>
    [Theory]
    [InlineData(ShopGroupType.Daily, PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST, true)]
    [InlineData(ShopGroupType.Ruby, PROTOCOL_TYPE.R_SHOPPRODUCT_RUBY_LIST, false)]
    public void Products_that_are_sold_out_are_loaded_again_when_the_day_ends(ShopGroupType group, PROTOCOL_TYPE list, bool isAsked)
    {
        NetworkManager.Inst.Initialize(new NotedActions());
        var shop = ShopBoxUI.Open(group)!;
        // The product counts as sold out because buyNowCount has reached buyMaxCount, 3 of 3. Its
        // timer runs for 2 seconds.
        var product = new Product { prdUID = 1, itemID = 201, itemCount = 1, buyMaxCount = 3, buyNowCount = 3 };
        product.timer.Active(2);
        Shelf.Clear();
        Shelf.UpdateProduct(product);
        // A lock on a protocol is the sign that its list has been requested. Opening the shop may
        // already have set some, so they are removed before the wait begins.
        Packet.UnlockAll();
        shop.Refresh(group);
        // After 60 frames the timer is still running and nothing may be requested. The 120 frames
        // after that take the total to 180, which is past its end.
        host.Step(60);
        Assert.False(Packet.IsLock(list));
        host.Step(120);
        Assert.Equal(isAsked, Packet.IsLock(list));
    }

    /// <summary>Products from the store can also arrive while other pages are open.</summary>
    [Fact]
    public void Closing_the_question_before_a_purchase_makes_its_sound_whatever_closes_it()
    {
        PacketHandler.Initialize();
        Shelf.UpdateProduct(new Product { prdUID = 1, itemID = 201, itemCount = 1, buyMethod = (int)ShopProductData.BuyMethod.FREE });
        // The box is closed directly, by progress of a store purchase, or by opening product 2.
        // This test puts only product 1 on the shelf, so the last way closes the old question
        // without showing a new one.
        Action[] ways = [ShopPurchaseBoxUI.Close, static () => PacketHandler.PacketAction(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, null), static () => ShopPurchaseBoxUI.Open(2)];
        foreach (var close in ways)
        {
            ShopPurchaseBoxUI.Open(1);
            Assert.True(IsOpen(UI.ShopPurchaseBoxUI));
            Assert.True(IsHeard(close));
            Assert.False(IsOpen(UI.ShopPurchaseBoxUI));
        }
        // The box is already closed here, so closing it again has to be silent.
        Assert.False(IsHeard(ShopPurchaseBoxUI.Close));

        static bool IsHeard(Action action)
        {
            // Sounds from earlier actions are stopped first. Otherwise, the Cancel sound of the
            // previous way could still be playing and be taken for this one.
            AppSound.uiSoundMgr.Break();
            action();
            return AppSound.uiSoundMgr.IsPlaying(UIEffectSound.Cancel);
        }
    }

    /// <summary>
    /// The product has to be on the shelf before UpdateCRMProduct can find it by its uid and give
    /// it the remaining time.
    /// </summary>
    static void Offer(int uid, int seconds)
    {
        Shelf.AddCRMProduct(new Product { prdUID = uid, groupType = (int)ShopGroupType.CRM, itemID = 201, itemCount = 1 });
        Shelf.UpdateCRMProduct(uid, new CRMProductInfo((int)ShopProductData.CRMType.LOGIN, 0, 0, seconds));
    }

    [Fact]
    public void An_offer_that_expires_over_another_page_disappears_too()
    {
        Offer(5, 1);
        CRMPopupBoxUI.Open();
        var popup = MainUI.GetUI<CRMPopupBoxUI>(UI.CRMPopupBoxUI)!;
        Assert.True(popup.isActive);
        Assert.True(host.StepUntil(() => !popup.isActive, 2));
    }

    [Fact]
    public void Each_offer_appears_once_and_an_expired_one_is_followed_by_the_next()
    {
        AppScene.Load(SceneType.LobbyScene, force: true);
        host.Step(5);
        (int Seconds, int Uid)[] offers = [(500, 9), (500, 7), (4, 5)];
        // The offers are added as 9, 7, 5 and expected on the screen as 5, 7, 9. Only offer 5 is
        // short enough to expire during the first wait.
        foreach (var (seconds, uid) in offers) Offer(uid, seconds);
        CRMPopupBoxUI.Open();
        var popup = MainUI.GetUI<CRMPopupBoxUI>(UI.CRMPopupBoxUI)!;
        var list = MainUI.GetUI<CRMListBoxUI>(UI.CRMListBoxUI)!;
        Assert.Equal((5, 3), (popup.productUID, Shelf.GetListCRMProduct().Count));
        // This offer expires while the player is looking at it.
        Assert.True(host.StepUntil(() => popup.productUID == 7, 6));
        Assert.Equal(2, Shelf.GetListCRMProduct().Count);
        // The popup ignores a close that comes right after an offer has appeared, as the double
        // click below shows. These frames make the next close count.
        host.Step(30);
        popup.OnClose();
        Assert.Equal(9, popup.productUID);
        // Another offer that comes meanwhile waits until this one is closed.
        Offer(11, 500);
        CRMPopupBoxUI.Open();
        Assert.Equal(9, popup.productUID);
        host.Step(30);
        popup.OnClose();
        Assert.Equal(11, popup.productUID);
        // And a double click must not close the next offer before the player has seen it.
        popup.OnClose();
        Assert.Equal(11, popup.productUID);
        host.Step(30);
        popup.OnClose();
        // Closing the last offer clears productUID, hides the popup and shows the list instead.
        // Opening the popup again then does nothing, because each offer has had its turn.
        Assert.Equal((0, false, true), (popup.productUID, popup.isActive, list.isActive));
        CRMPopupBoxUI.Open();
        Assert.False(popup.isActive);

        // An offer whose time is extended doesn't appear a second time. If there are no offers left, the list closes.
        foreach (int uid in (int[])[7, 9, 11]) Shelf.UpdateCRMProduct(uid, new CRMProductInfo((int)ShopProductData.CRMType.LOGIN, 0, 0, 2));
        // Each update above passed in a new CRMProductInfo, so the flag is cleared on all of them
        // before the list is applied.
        foreach (var offer in Shelf.GetListCRMProduct()) offer.crmProductInfo!.SetNew(false);
        list.Apply();
        // The question for offer 7 is opened while the offer has 2 seconds left, and stays open
        // when the shelf and the list are already empty.
        var question = ShopPurchaseBoxUI.Open(7)!;
        Assert.True(host.StepUntil(() => !list.isActive, 5));
        Assert.Empty(Shelf.GetListCRMProduct());

        // If the player still agrees to an expired offer, he is told so.
        Assert.True(question.isActive);
        question.OnClickBuy();
        Assert.Equal((false, true), (question.isActive, MessageUI.main is { isActive: true }));
    }

    [Fact]
    public void Offers_cover_the_lobby_again_after_a_visit_to_another_scene()
    {
        Offer(7, 500);
        // The lobby is loaded twice with another scene between. The list is opened in each scene,
        // so the last round checks that it still gets in front of the lobby that was loaded after
        // it.
        foreach (var scene in (SceneType[])[SceneType.LobbyScene, SceneType.EventScene, SceneType.LobbyScene])
        {
            AppScene.Load(scene, force: true);
            host.Step(5);
            CRMListBoxUI.Open();
        }
        var list = MainUI.GetUI<CRMListBoxUI>(UI.CRMListBoxUI)!;
        // A greater index means further in front. The list belongs above the lobby, but below a
        // page that was open before it, as the second half checks.
        Assert.True(list.isActive && list.Object.Index > MainUI.GetUI<LobbySceneUI>(UI.LobbyScene)!.Object.Index);

        // The first offer may come while a page is open.
        MainUI.RemoveUI(UI.CRMListBoxUI);
        var page = ItemInvenBoxUI.OpenBox()!;
        CRMListBoxUI.Open();
        Assert.True(MainUI.GetUI<CRMListBoxUI>(UI.CRMListBoxUI)!.Object.Index < page.Object.Index);
    }

    /// <summary>
    /// The row 29 of 50 expects 57 although the exact share is 58, so a calculation in whole
    /// numbers wouldn't pass. In double precision, 0.58 * 100 is slightly below 58, and the
    /// fraction is cut off. 99 of 100 must not be shown as 100.
    /// </summary>
    [Theory]
    [InlineData(29, 50, 57)]
    [InlineData(5, 10, 50)]
    [InlineData(99, 100, 99)]
    [InlineData(0, 30, 0)]
    public void Achievements_show_percentages_rounded_down(int done, int total, int percent) => Assert.Equal(percent, AchievementManager.Percent(done, total));

    /// <summary>
    /// Needs and stock are written as item:amount. In the first row, 10 / 3 gives 3 and 5 / 2 gives
    /// 2, so 2 exchanges are possible; the second row allows only 1 more. An item that is missing
    /// gives 0. The same item named twice is added up: 2 + 3 = 5, and 11 / 5 gives 2. An offer that
    /// needs nothing gives 0, not the 5 that are left.
    /// </summary>
    [Theory]
    [InlineData("1:3 2:2", 4, "1:10 2:5", 2)]
    [InlineData("1:3 2:2", 1, "1:10 2:5", 1)]
    [InlineData("1:3 2:2", 4, "1:10", 0)]
    [InlineData("1:2 1:3", 9, "1:11", 2)]
    [InlineData("1:3", 0, "1:10", 0)]
    [InlineData("", 5, "1:10", 0)]
    public void The_number_of_exchanges_is_limited_by_the_rarest_item(string needs, int left, string held, int expected)
    {
        // RemoveEmptyEntries turns an empty text into an empty list. Without it, int.Parse would
        // fail on the empty entry.
        static List<ItemUnit> Read(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static unit => new ItemUnit(int.Parse(unit.Split(':')[0]), int.Parse(unit.Split(':')[1])))];
        var bag = Read(held).ToDictionary(static unit => unit.itemTID, static unit => (long)unit.itemCount);
        Assert.Equal(expected, ExchangeEventListItemUI.ExchangeMaxCount(Read(needs), left, item => bag.GetValueOrDefault(item)));
    }

    /// <summary>An exception at the end of the table is valid whatever its date is, but lines with a future date don't count yet.</summary>
    [Fact]
    public void The_last_line_whose_date_has_passed_decides_on_the_missions()
    {
        // A negative number of days gives a date in the future, so From(4, -1) begins tomorrow.
        static MissionRecordDateData From(int record, int daysAgo) => new() { record = record, tab = 1, date = Time.Utc.AddDays(-daysAgo) };
        var plan = MissionRecordDateTBL.Inst.lstData;
        // lstData is the live table, so its lines are copied before it is cleared. The finally
        // block puts them back even if a check fails, because other tests may read the same table.
        MissionRecordDateData[] real = [.. plan];
        plan.Clear();
        try
        {
            Assert.Equal(0, MissionRecordDateTBL.GetRecord(1));
            plan.AddRange([From(1, 90), From(2, 31), From(3, 59), From(4, -1)]);
            // The lines began 90, 31 and 59 days ago, and one begins tomorrow. Record 3 wins
            // because it is the last in the table that has begun, although record 2 has the later
            // date. Tab 2 has no lines and gives 0.
            Assert.Equal((3, 0), (MissionRecordDateTBL.GetRecord(1), MissionRecordDateTBL.GetRecord(2)));
        }
        finally
        {
            plan.Clear();
            plan.AddRange(real);
        }
    }

    /// <summary>The player may be on this page when the next missions begin.</summary>
    [Fact]
    public void Missions_that_the_server_no_longer_names_are_over()
    {
        var missions = MissionManager.Inst;
        int weekly = missions.GetMissionList(2).Count;
        // The answer names only tab 1, with mission 1001 alone. The other missions of tab 1 have
        // to go, while tab 2 isn't mentioned and keeps its number.
        GProtocol.OnRecv_A_MISSION_LIST(Messages.Of(PROTOCOL_TYPE.A_MISSION_LIST, new MissionTabState(1, 60, [new MissionState(1001, 1, false)]).Write));
        Assert.Equal((1001, weekly), (Assert.Single(missions.GetMissionList(1)).TID, missions.GetMissionList(2).Count));
    }

    /// <summary>
    /// Each pair is the number of days and today. The results fit a first day of today - 2, kept
    /// between 1 and the number of days - 5: (10, 6) gives 4, (10, 10) stops at 5 and (4, 4) at 1.
    /// FirstRow counts from 0, hence the 1 that is added.
    /// </summary>
    [Fact]
    public void Todays_ticket_is_in_the_middle_as_long_as_enough_days_follow() =>
        Assert.Equal([1, 2, 2, 3, 4, 5, 5, 10, 1], new[] { (7, 3), (7, 4), (7, 7), (10, 5), (10, 6), (10, 7), (10, 10), (30, 12), (4, 4) }
            .Select(static day => 1 + AttendEventBoxUI.FirstRow(day.Item1, day.Item2)));

    /// <summary>
    /// The whole part counts days and the fraction is a part of a day: 9 * 60 + 7 = 547 of 1440
    /// minutes is 09:07.
    /// </summary>
    [Fact]
    public void Dates_are_shown_in_local_time() => Assert.Equal("2024-03-05 09:07", EventTexts.Date(45356 + (9 * 60 + 7) / 1440.0));

    [Fact]
    public void Five_mails_are_received_at_a_time_without_expired_or_empty_ones()
    {
        // Mail 2 has one second left and expires during the 70 frames, and mail 3 is the only one
        // that can be removed. Of the remaining 1, 4, 5, 6, 7 and 8, the first five are taken.
        for (int uid = 1; uid <= 8; uid++) MailManager.Inst.AddMailBase(uid, 3, true, isCanRemove: uid == 3, isUnlimited: false, remainSecond: uid == 2 ? 1 : 1000);
        host.Step(70);
        Assert.Equal([1, 4, 5, 6, 7], MailBoxListUI.NextToReceive(MailManager.Inst.lstBase));
    }

    /// <summary>The items appear one after the other, each a little sooner than the last, with five on a page.</summary>
    [Fact]
    public void The_contents_of_a_package_appear_faster_and_faster()
    {
        var box = ItemPackageOpenBoxUI.Open([.. Enumerable.Repeat(new PackageContentInfo(PackageContentType.Item, 201, 1), 12)], 0)!;
        int Shown() => box.Object.GetAllBelow<ItemPackageIconUI>(shownOnly: true).Count();
        string Page(int most)
        {
            var frames = new List<int>();
            // Notes the frame in which each icon is first seen, beginning before the first step.
            // If several appear in one frame, the inner loop notes that frame for each.
            for (int frame = 0; frame < 30; frame++, host.Step())
                while (frames.Count < Shown()) frames.Add(frame);
            Assert.Equal(most, frames.Count);
            // A click before this label is shown would only speed up the contents, so the page is
            // turned after it.
            Assert.True(host.StepUntil(() => box.Object.Find("label_NextPage")!.Shown));
            box.OnClickScreen();
            return string.Join(' ', frames);
        }
        // Twelve items make pages of 5, 5 and 2. The gaps on the first page are 5, 4, 2 and 2
        // frames, and the later pages keep the gap of 2 instead of starting slowly again. The
        // calls have to run in this order, since each turns the page for the next.
        Assert.Equal(["0 5 9 11 13", "0 2 4 6 8", "0 2"], [Page(5), Page(5), Page(2)]);
        Assert.False(box.isActive);
    }

    [Fact]
    public void A_press_speeds_up_contents_that_are_already_appearing()
    {
        const int Tap = 6;
        int usual = Frames(-1);
        // From the press on, the remaining frames should take half as long. If 20 were usual, 14
        // would remain after frame 6, so the result would have to be between 12 and 15.
        Assert.InRange(Frames(Tap), Tap + (usual - Tap) / 2 - 1, Tap + (usual - Tap) / 2 + 2);

        int Frames(int tap)
        {
            var box = ItemPackageOpenBoxUI.Open([new PackageContentInfo(PackageContentType.Item, 201, 1)], 0)!;
            int frame = 0;
            for (; !box.Object.Find("label_NextPage")!.Shown; frame++, host.Step())
                if (frame == tap) box.OnClickScreen();
            // This click closes the finished box, so the next measurement begins with a new one. A
            // tap of -1 never matches a frame and measures the usual time.
            box.OnClickScreen();
            return frame;
        }
    }

    [Fact]
    public void An_empty_package_can_be_closed()
    {
        var box = ItemPackageOpenBoxUI.Open([], 0)!;
        host.Step(30);
        Press(box, "OnClickScreen");
        Assert.False(box.isActive);
    }
}
