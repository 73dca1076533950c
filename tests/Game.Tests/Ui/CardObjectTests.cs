/*
 * Builds cards below one scene object and checks what they show. The constructor loads the tables
 * and makes an empty `place`, and the test framework runs it anew for every test, so no card is
 * left over from another one. A test lets CardObjects or UIUtil create a card there, applies a
 * player and reads the result back, mostly through Text and IsShown. These find labels and objects
 * by name, so the names have to match those in the card layouts.
 */
using Ballclub.Card;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;

namespace Ballclub.Tests;

public class CardObjectTests : GameTest
{
    /// <summary>
    /// The tests need this row of the player table to be a card of kind 1, because creating it must
    /// bring back `normal`, and a batter whose back has exactly two pages.
    /// </summary>
    const int Batter = 20211101;

    readonly SceneObject place;

    public CardObjectTests()
    {
        TestTables.Load();
        place = new SceneObject("place");
    }

    /// <summary>
    /// Counts the slots below PitchType.Max with a valid pitch and takes the first pitcher who has
    /// exactly this number. First throws if the table has none.
    /// </summary>
    static PlayerBase Pitcher(int pitches) => PlayerTBL.GetPlayerDataList().Values.Select(static row => new PlayerBase(row))
        .First(card => card.isPitcher && Enumerable.Range(0, (int)PitchType.Max).Count(slot => card.IsValidPitch((PitchType)slot)) == pitches);

    /// <summary>
    /// Hidden cards of other kinds stay below `place` and may have labels of the same name, so
    /// hidden labels are left out.
    /// </summary>
    string Text(string name) => place.GetAllBelow<Label>().First(label => label.Object.Name == name && label.Object.Shown).Text;
    bool IsShown(string name) => place.Find(name)!.Active;

    [Fact]
    public void A_place_keeps_one_object_for_each_kind_of_card()
    {
        var normal = CardObjects.LoadPlayerCard<PlayerCard>(place, 1)!;
        var star = CardObjects.LoadPlayerCard<PlayerCard>(place, 2)!;
        Assert.Equal((1, 2, false, true), (normal.cardKind, star.cardKind, normal.isActive, star.isActive));
        Assert.Same(normal, CardObjects.LoadPlayerCard<PlayerCard>(place, 1));
        Assert.Equal((2, true, false), (place.Children.Count, normal.isActive, star.isActive));

        var shown = CardObjects.CreatePlayerCard(place, Batter)!;
        Assert.Equal((normal, Batter), (shown, shown.playerBase!.playerTID));
        // An unknown kind gives null, yet the card that was visible is hidden all the same.
        Assert.Null(CardObjects.LoadPlayerCard<PlayerCard>(place, 99));
        Assert.False(normal.isActive);
    }

    [Fact]
    public void The_year_2005_is_written_on_a_card_with_one_digit()
    {
        // Two digits would give 05', so this year shows that the leading zero is dropped.
        CardObjects.CreatePlayerCard(place, PlayerTBL.GetPlayerDataList().Values.First(static row => row.year == 2005).playerTID);
        Assert.Equal("5'", Text("txt_Year"));
    }

    [Fact]
    public void The_back_of_a_card_begins_with_its_first_page_and_has_pages_for_its_pitches()
    {
        var card = UIUtil.GetPrefab<PlayerDualCard>(place, AppResc.playerDualCard)!;
        card.Apply(Pitcher(3));
        var back = place.GetAllBelow<PlayerBackCard>().Single();
        Assert.Equal((true, false), (card.isFront, back.isActive));

        card.OnSwitchCard();
        var pages = new List<int>();
        // The page is read before each turn. Three pitches make pages 0 to 3, the fourth turn
        // leads back to 0 and the fifth leaves the card at 1.
        for (int i = 0; i < 5; i++, card.OnNextCard()) pages.Add(back.currIndex);
        Assert.Equal([0, 1, 2, 3, 0], pages);
        Assert.Equal(1, back.currIndex);
        card.OnSwitchCard();
        Assert.True(card.isFront);
        card.OnSwitchCard();
        Assert.Equal((false, 0), (card.isFront, back.currIndex));

        card.Apply(PlayerFactory.BuildNewCard(Batter));
        // Another player may be shown by another back object, so it is looked up again.
        back = place.GetAllBelow<PlayerBackCard>().Single(static c => c.playerBase!.playerTID == Batter);
        // Select runs late: the pages are turned while Assert.Equal reads the sequence.
        var seen = Enumerable.Range(0, 3).Select(_ => { card.OnNextCard(); return back.currIndex; });
        Assert.Equal([1, 0, 1], seen);
    }

    [Fact]
    public void The_back_of_a_card_adds_the_owners_improvements_and_shows_the_team()
    {
        var player = PlayerFactory.BuildNewCard(Batter)!;
        int own = player.GetStat(PlayerDetailStat.B_ContactHit);
        player.SetPlayerAddStat(PlayerBase.StatusCategory.Stuff, PlayerDetailStat.B_ContactHit, 5);
        player.SetPlayerAddStat(PlayerBase.StatusCategory.TeamBuff, PlayerDetailStat.B_ContactHit, 3);
        CardObjects.LoadPlayerCard<PlayerBackCard>(place, player.cardKind)!.Apply(player);
        // The 5 of Stuff goes into the main number, while the 3 of the team stand apart.
        Assert.Equal(($"{own + 5}", "+3"), (Text("txtStat"), Text("addStat")));
        Assert.Equal(5, place.GetAllBelow<Label>().Count(static label => label.Object.Name == "txtStat" && label.Object.Shown));
    }

    /// <summary>
    /// An inactive card ignores the type. On an active one, Select and Enable both show the ring,
    /// but Select also locks the button.
    /// </summary>
    [Theory]
    [InlineData(false, SelectType.Select, false, false, false)]
    [InlineData(true, SelectType.None, false, true, true)]
    [InlineData(true, SelectType.Select, true, false, false)]
    [InlineData(true, SelectType.Enable, true, false, true)]
    public void A_card_shows_whether_it_is_selected_or_can_be(bool isActive, SelectType type, bool isRinged, bool isReady, bool isUsable)
    {
        var card = CardObjects.CreatePlayerCard(place, Batter)!;
        card.SetSelected(isActive, type);
        Assert.Equal((isRinged, isReady, isUsable), (IsShown("sprite_SelectEffect"), IsShown("sprite_ButtonEffect"), place.GetBelow<UIButton>()!.Interactable));
        if (isRinged) Assert.Equal(type == SelectType.Select ? "card_select" : "card_enable", place.Find("sprite_SelectEffect")!.Get<UISpriteAtlas>()!.spriteName);
    }

    [Fact]
    public void A_live_card_shows_how_the_season_changes_it()
    {
        var live = PlayerTBL.GetPlayerDataList().Values.Select(static row => new PlayerBase(row)).First(static card => card.isLivePlayer);
        var card = CardObjects.CreatePlayerCard(place, live)!;
        foreach (var (gap, arrow, isShown) in ((int, string, bool)[])[(-3, "▼", true), (1200, "▲", true), (0, "▼", false)])
        {
            int before = live.playerStat!.ratingGap;
            // The gap is put back before the checks, so that a failed check doesn't leave the
            // changed value in the player.
            live.playerStat.ratingGap = gap;
            card.Apply(live);
            live.playerStat.ratingGap = before;
            Assert.Equal(isShown, IsShown("img_LiveGapBG"));
            // The sign becomes the arrow and the number is written without it: -3 gives ▼ and 3.
            if (isShown) Assert.Equal((arrow, $"{Math.Abs(gap):n0}"), (Text("label_LiveGapArrow"), Text("label_LiveGapRating")));
        }
        card.SetAddRating(true, 0, 0);
        Assert.False(IsShown("text_AddRating"));
        card.SetAddRating(true, 1500, 1050018);
        Assert.Equal("+1,500", Text("text_AddRating"));
    }
}
