/*
 * Checks what the player screens work out on the client: the order of cards, questions before a
 * change, amounts on sliders, states of roster places and the text of statistics. The constructor
 * sets up an empty network and an inventory, Add puts cards from the player table into it, and the
 * tests open a box, press its controls and read its labels. Where a request matters, Packet.IsLock
 * shows whether it was sent.
 */
using Ballclub.Net;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.PlayerInven;

namespace Ballclub.Tests;

/// <summary>What the screens for players calculate and offer by themselves. The tours also test the requests to the server.</summary>
public sealed class PlayerScreensTests : ScreenTest
{
    static CardManager Cards => CardManager.Inst;

    public PlayerScreensTests()
    {
        NetworkManager.Inst.Initialize(new NotedActions());
        Cards.Initialize(255);
    }

    /// <summary>
    /// Adds the first player of the table that fits and isn't owned yet, so repeated calls with the
    /// same condition yield different cards. It throws if no such player is left.
    /// </summary>
    static PlayerBase Add(Func<PlayerData, bool> isWanted) => Cards.AddCard(PlayerTBL.GetPlayerDataList().Values.First(row => Cards.FindCard(row.playerTID) == null && isWanted(row)).playerTID, 1)!;

    static string Text(UIBase screen, string name) => screen.Object.Find(name)!.Get<Label>()!.PlainText;

    [Fact]
    public void A_second_press_reverses_the_order_and_a_third_ends_it()
    {
        // Two cards with the same rating, and a better one that was obtained between them.
        var byRating = PlayerTBL.GetPlayerDataList().Values.Select(static row => new PlayerBase(row)).GroupBy(static card => card.GetRating()).OrderBy(static same => same.Key).ToList();
        // Sorted by ID, while the days below run the other way: equal[1] gets day 1 and equal[0]
        // day 3. So an order by ID can't be mistaken for one by date.
        int[] equal = [.. byRating.First(static same => same.Count() > 1).Take(2).Select(static card => card.playerTID).Order()];
        int better = byRating[^1].First().playerTID;
        foreach (var (card, day) in new[] { (equal[1], 1), (better, 2), (equal[0], 3) }) Cards.AddCard(card, 1)!.createData = new DateTime(2021, 4, day);

        var list = new SetInfo();
        int[] Press()
        {
            list.SetSortType(SortType.Rating);
            return [.. list.lstCustomPlayers.Select(static card => card.playerTID)];
        }
        // Among equal ratings, the older card comes first. The second press reverses the whole
        // list, including these two, and the third returns to the order by date: days 1, 2 and 3.
        Assert.Equal([equal[1], equal[0], better], Press());
        Assert.Equal([better, equal[0], equal[1]], Press());
        Assert.Equal([equal[1], better, equal[0]], Press());
        Assert.Equal(SortType.None, list.sortType);
    }

    [Fact]
    public void A_filter_without_an_order_shows_the_oldest_cards_first()
    {
        // The number serves both as the kind of card and as its day, so the three cards differ and
        // are added in another order than that of their dates.
        foreach (int day in new[] { 3, 1, 2 }) Add(row => row.cardKind == day).createData = new DateTime(2021, 4, day);
        var list = new SetInfo();
        list.SetFilter(FilterType.TeamType, 0);
        Assert.Equal([1, 2, 3], list.lstCustomPlayers.Select(static card => card.createData.Day));
    }

    [Fact]
    public void Cards_are_in_the_order_in_which_they_were_obtained()
    {
        foreach (var kind in new[] { CardKindType.Star, CardKindType.Normal, CardKindType.Legend, CardKindType.MVP }) Add(row => row.cardKind == (int)kind);
        Assert.Equal([CardKindType.Star, CardKindType.Normal, CardKindType.Legend, CardKindType.MVP], Cards.GetPlayers().Select(static card => (CardKindType)card.cardKind));
    }

    [Theory]
    [InlineData(14, PlayerPosition.SP, false)]
    [InlineData(15, PlayerPosition.RP, true)]
    [InlineData(18, PlayerPosition.CP, true)]
    [InlineData(19, PlayerPosition.RP, false)]
    [InlineData(24, PlayerPosition.SP, true)]
    [InlineData(25, PlayerPosition.CP, false)]
    [InlineData(25, PlayerPosition.RP, true)]
    [InlineData(3, PlayerPosition.SP, true)]
    [InlineData(20, PlayerPosition.C, false)]
    public void The_game_asks_before_a_pitcher_plays_out_of_his_role(int slot, PlayerPosition role, bool isAsked)
    {
        var card = Add(row => row.mainposition == (int)role);
        PlayerBase? taken = null;
        var box = PlayerChangeBoxUI.Open(slot, null, [card])!;
        // Only called once the change is final, so taken remains null while the question is open.
        box.onClickRegister = (_, chosen) => taken = chosen;
        box.Object.GetAllBelow<PlayerChangeCardUI>(shownOnly: true).Find(one => one.player == card)!.onClickCard!(card);
        Press(box, "OnClickChange");
        // Both values follow isAsked: either the question is open and nothing has been chosen yet,
        // or there is no question and the card was already handed over.
        Assert.Equal((isAsked, isAsked), (MessageBoxUI.main!.isActive, taken == null));
    }

    [Theory]
    [InlineData(10, 2)]
    [InlineData(1, 1)]
    public void Jokers_replace_copies_that_the_next_step_still_needs(int jokers, int used)
    {
        var card = Add(static row => row.cardKind == (int)CardKindType.Normal);
        (card.playerEnchant, card.playerCount) = (4, 3);
        // The next step needs 5 copies and the card has 3, so at most 2 jokers are of use. With 10
        // jokers the label shows 5 / 5, and with a single one 4 / 5.
        ItemManager.Inst.SetCount(PlayerDefineKindTBL.GetData(card.cardKind)!.jokerItemID, jokers);
        var box = ChangeJokerBoxUI.Open(card)!;
        var slider = box.Object.Find("slider_Use")!.Get<Slider>()!;
        Assert.Equal((0f, used, used, $"{3 + used} / 5"), (slider.Min, (int)slider.Max, (int)slider.Value, Text(box, "label_CardCount")));
        Assert.True(box.Object.Find("btn_Change")!.Get<Button>()!.Interactable);
        // With no joker selected there is nothing to exchange, so the button has to be disabled.
        slider.Value = 0;
        Assert.False(box.Object.Find("btn_Change")!.Get<Button>()!.Interactable);
    }

    [Fact]
    public void Places_for_rosters_open_with_upgrades_and_are_filled_in_order()
    {
        UserTeamManager.Inst.rosters.BuildRoster(0);
        var upgrades = TeamUpgradeTBL.GetDicData().Values.Where(static row => row.type == (int)TeamUpgradeType.RosterCount).ToArray();
        var box = RosterChangeBoxUI.Open()!;
        var places = box.Object.GetAllBelow<RosterChangeUI>();
        // One digit for each place: the index of the active object among its children named
        // goState, or -1 if none is active.
        string States() => string.Concat(places.Select(static place => place.Object.Children.Where(static child => child.Name == "goState").ToList().FindIndex(static state => state.Active)));
        // 0 is the roster that exists, 2 a place that is still closed, and 1 an open place without
        // a roster. Each upgrade in the loop turns one 2 into a 1, from left to right.
        Assert.Equal("022", States());
        foreach (var (upgrade, states) in upgrades.Zip(["012", "011"]))
        {
            TeamUpgradeManager.Inst.SetNodeData(upgrade.tID, 1, 0);
            box.Apply();
            Assert.Equal(states, States());
        }

        // Only one place can be selected at a time, and another press cancels the selection. The third
        // place can only be used after the second.
        Press(places[1], "OnRosterSelectChangeValue", "0");
        Press(places[2], "OnRosterSelectChangeValue", "0");
        // The selection of the third place has cancelled that of the second, so its copy button no
        // longer works.
        Assert.True(IsDisabled(places[1], "OnCopyRoster"));
        Press(places[2], "OnCopyRoster");
        // The lock is set while a request waits for its answer. Here it must be free, as the press
        // only leads to a toast.
        Assert.Equal((false, true), (Packet.IsLock(PROTOCOL_TYPE.R_ROSTER_COPY), ToastUI.main!.isActive));
        Press(places[1], "OnRosterSelectChangeValue", "0");
        Press(places[1], "OnCopyRoster");
        Assert.True(Packet.IsLock(PROTOCOL_TYPE.R_ROSTER_COPY));
    }

    [Fact]
    public void A_press_on_a_rosters_buff_explains_it_and_on_an_empty_place_selects_the_roster()
    {
        var roster = UserTeamManager.Inst.rosters.BuildRoster(0);
        var buff = TeamBuffTBL.GetData(11011)!;
        roster.SetTeamBuff(0, buff.buffTID);
        // A buff of 0 leaves the second place empty, so the box has one place of each sort to
        // press.
        roster.SetTeamBuff(1, 0);
        var box = RosterChangeBoxUI.Open()!;
        var places = box.Object.GetAllBelow<PlayerTeamBuffSlotItemUI>(shownOnly: true).ToList();
        Press(places[0], "OnClickToolTip");
        Assert.Equal(Manage.Utility.GetString(buff.descTID), ToolTipUI.main!.Object.GetAllBelow<Label>(shownOnly: true).Single().Text);
        Walk("seconds 0.5\nkey Escape\nseconds 0.5");
        Press(places[1].Object);
        Assert.False(box.isActive);
    }

    /// <summary>
    /// Innings are shown in thirds. 5 / 16 is exactly 0.3125, halfway between two results, and has
    /// to be rounded up to 0.313; rounding to the even digit would give 0.312. Only the short form
    /// abbreviates thousands.
    /// </summary>
    [Theory]
    [InlineData(PlayerBaseRecord.P_INNING, 10.66667f, "10 2/3 ", "10 2/3 ")]
    [InlineData(PlayerBaseRecord.P_INNING, 67f, "67", "67")]
    [InlineData(PlayerBaseRecord.B_GAME, 1523f, "1K", "1,523")]
    [InlineData(PlayerBaseRecord.B_AVG, 0.3f, "0.300", "0.300")]
    [InlineData(PlayerBaseRecord.B_AVG, 5 / 16f, "0.313", "0.313")]
    [InlineData(PlayerBaseRecord.P_ERA, 3.375f, "3.38", "3.38")]
    public void Each_statistic_has_its_own_format(PlayerBaseRecord type, float value, string text, string whole) =>
        Assert.Equal((text, whole), (RecordItemUI.TextOf(type, value, isShort: true), RecordItemUI.TextOf(type, value, isShort: false)));

    [Fact]
    public void Averages_of_real_seasons_follow_from_the_numbers_beside_them()
    {
        foreach (var row in PlayerTBL.GetPlayerDataList().Values)
        {
            float[] record = new PlayerBase(row).playerBaseRecord!.baseRecord;
            decimal Of(PlayerBaseRecord type) => (decimal)record[(int)type];
            // Whoever has times at bat is checked as a batter, the others as pitchers. An earned
            // run average counts runs per 27 outs. The outs are innings times three, rounded
            // because thirds are inexact: 10.66667 * 3 becomes 32.
            var (type, average) = Of(PlayerBaseRecord.B_AB) > 0 ? (PlayerBaseRecord.B_AVG, Of(PlayerBaseRecord.B_HIT) / Of(PlayerBaseRecord.B_AB))
                : (PlayerBaseRecord.P_ERA, Of(PlayerBaseRecord.P_Runs) * 27 / Math.Round(Of(PlayerBaseRecord.P_INNING) * 3));
            // The texts are compared instead of the numbers, so differences beyond the digits
            // shown don't matter.
            Assert.Equal(RecordItemUI.TextOf(type, (float)average, isShort: true), RecordItemUI.TextOf(type, record[(int)type], isShort: true));
        }
    }

    /// <summary>
    /// The first content fills a page alone, and the rest are shown five to a page. With 7 contents
    /// that is one page, then 5 and 1, so three in all.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(6, 2)]
    [InlineData(7, 3)]
    [InlineData(11, 3)]
    [InlineData(12, 4)]
    public void The_new_card_has_a_page_for_itself_and_items_share_theirs(int contents, int pages) =>
        Assert.Equal($"1/{pages}", Text(PlayerCombineResultBoxUI.Open([.. Enumerable.Range(0, contents).Select(static _ => new PackageContentInfo(PackageContentType.Item, 301, 1))])!, "label_Page"));

    [Fact]
    public void The_chance_of_double_points_is_highlighted_when_it_has_increased()
    {
        var user = UserInfo.Inst;
        var label = new SceneObject("label_Desc").Add<Label>();
        // The group is built by hand with nothing but its label, since SetDesc is tested without
        // the box around it.
        var group = new PlayerCombineBoxUI.AddEffectGroupUI { label_Desc = label };
        string Told(int added)
        {
            user.AddCombineBonusRatio(added);
            group.SetDesc(null);
            return label.Text.Replace("No grade bonus\nDouble-point chance: ", "");
        }
        int usual = user.combineBonusRatio;
        // The ratio is in hundredths of a percent, so 1050 adds 10.5 points, and the integer
        // division drops the fraction. Told(0) runs first and has to show the usual chance without
        // a color.
        Assert.Equal(($"{usual / 100}%", $"<color=#FFC94D>{(usual + 1050) / 100}%</color>"), (Told(0), Told(1050)));
    }
}
