/*
 * Checks the reusable interface units: tabs, a touch stick, item names and icons, a card bar, team
 * names and statistics. The constructor loads the test tables and the colour register, then
 * creates the object under which the tests put their units. Units with a prefab come from Make,
 * while the simpler ones are put together by hand with labels handed to them. Most tests then
 * apply data and read the labels, colours and active objects found by name below that place.
 */
using System.Numerics;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub.Tests;

public class UnitTests : GameTest
{
    readonly SceneObject place;

    public UnitTests()
    {
        TestTables.Load();
        ColorRegister.Initialize();
        place = new SceneObject("place");
    }

    /// <summary>
    /// The prefab is put below place, which is why Text and IsShown can find its parts by name.
    /// Both fail if there is no object of that name.
    /// </summary>
    T Make<T>(string path, string name) where T : UIBase => UIUtil.GetPrefab<T>(place, new UIResc("Common", path, name), force: true)!;
    string Text(string name) => place.Find(name)!.Get<Label>()!.Text;
    bool IsShown(string name) => place.Find(name)!.Active;

    [Fact]
    public void Only_one_tab_is_selected_and_new_tabs_replace_the_old_ones()
    {
        var strip = Make<UnitTabListUI>("", "TabStrip");
        // The empty entry in the middle gets no tab, so three entries show two tabs.
        UnitTabUI.SetInfo?[] tabs = [new() { index = 0, title = "a" }, null, new() { index = 2, title = "c" }];
        strip.Apply(tabs, 2);
        var shown = place.Find("content")!.GetAllBelow<UnitTabUI>();
        // Joins the titles of all the tabs that are on, so a second selected tab would show up as
        // an extra letter.
        string On() => string.Concat(place.Find("content")!.GetAllBelow<UnitTabUI>().Where(static t => t.Object.Find("go_On")!.Active).Select(static t => t.setInfo!.title));
        Assert.Equal((2, "c"), (shown.Count, On()));

        // While nobody listens to onSelect, a press on a tab leaves the selection as it was.
        shown[0].OnSelect();
        Assert.Equal("c", On());
        var heard = new List<int>();
        strip.onSelect = heard.Add;
        shown[0].OnSelect();
        // Entry 1 is the empty one: selecting it reports nothing and keeps "a" selected.
        strip.Select(1);
        Assert.Equal([0], heard);
        Assert.Equal("a", On());

        strip.Apply([new() { title = "x" }], 0);
        Assert.Equal("x", On());
        Assert.Single(place.Find("content")!.GetAllBelow<UnitTabUI>());
    }

    [Fact]
    public void A_stick_stops_at_its_rim_even_if_the_finger_leaves_it()
    {
        var stick = new Joystick_dev_dev { stickObject = new SceneObject("knob", place) };
        // The zone starts at 100 and is 200 wide, so it reaches from 100 to 300 with its centre at
        // 200.
        stick.Init(new ZoneRect(100, 100, 200, 200), new Vector2(200, 200));
        stick.sensitivity = 2;
        List<string> heard = [];
        stick.onStickBegin = e => heard.Add($"down {e.controllerDir}");
        stick.onStickMove = e => heard.Add($"{e.deltaPosition.X} {e.controllerDir}");
        stick.onStickEnd = _ => heard.Add("up");

        void Touch(TouchPhase phase, float x, int finger = 3)
        {
            Touches.Set(new Touch(finger, phase, new Vector2(x, 200)));
            stick.OnTouchEvent();
        }

        // A touch that begins at 50 is outside the zone and is not heard; the one at 205 takes
        // hold of the stick.
        Touch(TouchPhase.Began, 50);
        Touch(TouchPhase.Began, 205);
        Touch(TouchPhase.Moved, 500);
        // Finger 4 does not hold the stick, so the knob must stay where finger 3 has put it.
        Touch(TouchPhase.Moved, 150, finger: 4);
        // The finger is 300 pixels from the centre, but the knob stops at 200, converted to world
        // units.
        Assert.Equal(200 * Match.GameUtil.resolutionToWorld, stick.stickObject.LocalPosition.X);
        // With dragging off, the listeners get only a move of 0 without a direction, given as -1,
        // and then the release. The move after the release is not heard.
        stick.isDraggable = false;
        Touch(TouchPhase.Moved, 500);
        Touch(TouchPhase.Ended, 500);
        Touch(TouchPhase.Moved, 150);
        Touches.Set();
        Assert.Equal(["down -1", $"{200 * Match.GameUtil.resolutionToWorld} 2", "0 -1", "up"], heard);
    }

    [Theory]
    [InlineData(UnitItemUI.NameType.MONEY, "1,500 Gold")]
    [InlineData(UnitItemUI.NameType.NAMExCOUNT, "Gold 1,500")]
    [InlineData(UnitItemUI.NameType.NAMEXCOUNTITARICFORCED, "Gold <i><size=22>x 1,500</size></i>")]
    [InlineData(UnitItemUI.NameType.NAMELINEXCOUNT, "Gold\nX1,500")]
    [InlineData((UnitItemUI.NameType)99, "")]
    public void An_item_is_named_with_its_amount(UnitItemUI.NameType type, string name)
    {
        var item = new SceneObject("item", place).Add<UnitItemUI>();
        var label = new SceneObject("txtName", item.Object).Add<Label>();
        Set(item, "txtName", label);
        // The type decides the order, separator and markup around the same name and amount. A
        // value that the enum does not define gives an empty text.
        item.Apply(ItemTBL.goldTID, 1500, type);
        Assert.Equal(name, label.Text);
    }

    [Fact]
    public void An_icon_of_the_inventory_reports_presses_and_marks_new_items()
    {
        const int Joker = 501;
        NoticeManager.Inst.Initialize();
        // The notice marks this item as new before the icon is made, so Apply finds it.
        NoticeManager.Inst.Update(new NotifyData.Notify(NType.nINVEN_1, Joker, 0), refresh: false);
        var icon = Make<ItemIconUI>("Item", "ItemIconUI");
        icon.Apply(new ItemBase(new ItemUnit(Joker, 1234)), ItemIconUI.Type.Inven, isDisplayCount: true);
        Assert.Equal(("1,234", true), (Text("label_ItemCount"), place.GetBelow<NoticeUI>()!.isActive));

        // The first press has no listener yet and must still show the selection mark.
        icon.OnClickItem();
        Assert.True(IsShown("spriteAtlas_Select"));
        ItemBase? tapped = null;
        icon.onClickItem = item => tapped = item;
        icon.OnClickItem();
        Assert.Equal(Joker, tapped?.itemID);

        // Item 101 has no notice, so the mark of the previous item has to go when the icon is used
        // again.
        icon.Apply(new ItemBase(new ItemUnit(101, 1)), ItemIconUI.Type.Inven, isDisplayCount: false);
        Assert.Equal((false, false), (place.GetBelow<NoticeUI>()!.isActive, IsShown("label_ItemCount")));
        // An empty icon can't be pressed.
        icon.Apply(null, ItemIconUI.Type.None, false);
        Assert.False(place.GetBelow<UIButton>()!.Interactable);
        // The manager is a shared instance, and its notice would otherwise last beyond this test.
        NoticeManager.Inst.Destroy();
    }

    [Theory]
    [InlineData(7, 10, 7, 10, 13)]
    [InlineData(12, 10, 10, 10, 11)]
    [InlineData(5, 0, 5, 5, 11)]
    public void Copies_of_a_card_fill_the_bar_to_its_next_step(int held, int needed, int value, int most, int colour)
    {
        Make<ItemPackageIconUI>("Item", "ItemPackageIconUI").SetCardSlider(held, needed);
        var bar = place.Find("slider_enchant")!.Get<Slider>()!;
        Assert.Equal((value, most), (bar.Value, bar.Max));
        // The bar stops at its maximum, 10 for 12 of 10 cards, but the label keeps the real
        // numbers. If 0 are needed, the held cards become the maximum and the bar is full: 5 of 5.
        Assert.Equal(($"{held} / {needed}", ColorRegister.GetColor(colour)), (Text("label_CardSlider"), place.Find("spriteAtlas_SliderFill")!.Get<Image>()!.Colour));
    }

    [Theory]
    [InlineData(202101, UnitEnum.Length.Full, "'21 Quillport Kites", "21'")]
    [InlineData(200501, UnitEnum.Length.Full, "'5 Quillport Kites", "5'")]
    [InlineData(202101, UnitEnum.Length.Short, "'21 QLP", "2021")]
    public void A_team_is_named_with_its_season(int teamTID, UnitEnum.Length length, string name, string year)
    {
        var ui = new SceneObject("team", place).Add<UnitTeamUI>();
        // The first four digits of the id are the season: 202101 gives 2021. The full form
        // shortens it to two digits without a leading zero, so 2005 becomes '5, while the short
        // form keeps all four in the year label.
        var team = new UnitS.TeamBase { enum_Length = length, text_TeamName = new SceneObject("name", place).Add<Label>(), text_Year = new SceneObject("year", place).Add<Label>() };
        Set(ui, "team", team);
        ui.Apply(teamTID);
        // An id of 0 changes nothing, so the labels still show the team from the call before.
        ui.Apply(0);
        Assert.Equal((name, year), (team.text_TeamName.Text, team.text_Year.Text));
    }

    [Fact]
    public void Statistics_of_another_kind_show_a_dash()
    {
        var ui = new SceneObject("records", place).Add<UnitRecordUI>();
        var value = new SceneObject("value", place).Add<Label>();
        ui.Add(UnitEnum.PlayerRecord.B_Homerun, value, null);
        ui.Add(UnitEnum.PlayerRecord.B_Game, null, value);
        // Only one of the two calls leaves a record.
        Assert.Single(ui.records);
        ui.Apply(new BatterRecord());
        Assert.Equal("0", value.Text);
        // A home run count of a batter can't be read from a pitcher's record, so a dash takes the
        // place of the number.
        ui.Apply(new PitcherRecord());
        Assert.Equal("-", value.Text);
        // There is no record at 7; the call is ignored and the label stays active.
        ui.SetActive(7, false);
        Assert.True(value.Object.Active);
    }
}
