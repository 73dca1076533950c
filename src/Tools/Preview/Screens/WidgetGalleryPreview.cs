/*
 * Fills a gallery of widgets with sample content and wires its buttons, so that the widgets can be
 * tried or pictured. Each public case calls Open, which stores the screen, fills all five tabs and
 * then turns on the wanted one. The Fill methods find widgets by object name through Part, so the
 * names here must match those in the scene. Handlers report what happens in text labels through
 * Say. Demonstrations that must repeat or be watched get an Again component, which runs an action
 * in each frame.
 */
using Ballclub.Match;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub.Tools;

/// <summary>Fills the gallery of animated widgets. The first case is for people to try, the others are for pictures.</summary>
sealed class WidgetGalleryPreview
{
    /// <summary>
    /// Runs parallel to emblems: the same index gives a club's name and its emblem, so both must
    /// keep one order.
    /// </summary>
    static readonly string[] clubs = ["Quillport Kites", "Orrinvale Anvils", "Saltmarch Lanterns", "Moonwick Moths", "Tarnholm Herons"];
    static readonly string[] emblems = ["emblem_kites", "emblem_anvils", "emblem_lanterns", "emblem_moths", "emblem_herons"];
    static readonly string[] items = ["item_gold", "item_cash", "item_pack", "item_crate", "item_exp", "item_ticket", "item_joker", "item_trophy", "item_vip"];

    /// <summary>
    /// Read once when the gallery is made, at most 500 players. The card ring takes every 37th up
    /// to index 407, so at least 408 are needed.
    /// </summary>
    readonly PlayerBase[] cards = [.. PlayerTBL.GetPlayerDataList().Values.Take(500).Select(static row => new PlayerBase(row))];
    /// <summary>
    /// Set by Open before anything else, since Part and Say search in it.
    /// </summary>
    SceneObject screen = null!;

    public void Lists(SceneObject gallery) => Open(gallery, "tabLists");
    public void Rings(SceneObject gallery) => Open(gallery, "tabRings");
    public void Inputs(SceneObject gallery) => Open(gallery, "tabInputs");
    public void Effects(SceneObject gallery) => Open(gallery, "tabEffects");
    public void Panels(SceneObject gallery) => Open(gallery, "tabPanels");

    /// <summary>
    /// Throws if the object is missing; if only the component is missing, it returns null despite
    /// the type.
    /// </summary>
    T Part<T>(string name) where T : class => screen.Find(name)!.Get<T>()!;
    void Say(string name, string text) => Part<Label>(name).Text = text;

    void Open(SceneObject gallery, string tab)
    {
        screen = gallery;
        FillLists();
        FillRings();
        FillInputs();
        FillEffects();
        FillPanels();
        Part<ToggleEx>(tab).isOn = true;
    }

    void FillLists()
    {
        Part<UnitScrollRectUI>("players").Show<SceneObject>(cards.Length, (place, i) => Card.CardObjects.CreatePlayerCard(place.Children[0], cards[i]));

        var stuff = UIUtil.GetAtlas("Item")!;
        // The nine icons repeat over 200 tiles: index 9 shows the first icon again, labelled 10.
        Part<UnitScrollRectUI>("items").Show<UISprite>(200, (tile, i) =>
        {
            tile.Object.Find("icon")!.Get<Image>()!.Sprite = stuff[items[i % items.Length]];
            tile.Object.Find("txtCount")!.Get<Label>()!.Text = $"{i + 1}";
        });
        Part<UnitScrollArrowUI>("stuff").Init();

        var news = Part<RecyclingListView>("news");
        // Set before Count, so that rows made for the new count already get their text.
        news.ItemCallback = (item, row) => item.Object.Find("txtName")!.Get<Label>()!.Text = $"Row {row}";
        news.Count = 500;
        Part<Button>("btnGo").Click.Add(() => news.ScrollToIndexWithTween(250));
    }

    void FillRings()
    {
        var ring = Part<UnitLoopScrollUI>("clubRing");
        // Added before Apply, which is asked to invoke it at once, so the label names a club from
        // the start.
        ring.onChangingItem.Add(club => Say("txtClub", clubs[club]));
        var atlas = UIUtil.GetAtlas("TeamEmblem")!;
        var made = ring.Apply(clubs.Length, activeInvoke: true);
        for (int i = 0; i < made.Count; i++) made[i]!.Object.Find("emblem")!.Get<Image>()!.Sprite = atlas[emblems[i]];

        var snap = Part<UnitScrollSnap>("snapped");
        // The first handler tells of seasons passing the middle, the second of the one that comes
        // to rest; both write to the same label, so the later event wins.
        snap.onCentering.Add(index => Say("txtSnap", $"Season {index + 1} passes the middle"));
        snap.onCenter.Add(index => Say("txtSnap", $"Season {index + 1} rests in the middle"));
        Part<Button>("btnPrev").Click.Add(snap.Prev);
        Part<Button>("btnNext").Click.Add(snap.Next);
        Part<InfiniteScrollSnap>("swiped").OnCompleteEvent.Add(page => Say("txtPage", $"Park {page + 1} of 4: swipe quickly"));
    }

    void FillInputs()
    {
        var hold = Part<ButtonEx>("btnHold");
        hold.Click.Add(() => Say("txtHold", "That was a tap"));
        hold.onLongPress.Add(() => Say("txtHold", "Held for a second"));
        var held = Part<LongPressEventTrigger>("held");
        held.onLongPress.Add(() =>
        {
            LongTouchUI.Active(held.Object.Position, held.Object.Rect!.Width, held.Object.Rect.Height, 1, 0);
        });
        // Takes the touch ring away when the press ends: it is called in each frame without a long
        // press.
        held.Object.Add<Again>().Do = () => { if (!held.isLongPress) LongTouchUI.Inactive(); };

        Part<DropdownEx>("choice").SetChoices(clubs.Concat(["월간", "All clubs", "Free players"]));
        Part<SelectButtonFrameUI>("side").onButtonAction.Add(right => Say("txtSide", right ? "The right side" : "The left side"));

        var graph = Part<BarGraph>("graph");
        var slider = Part<SliderUI>("slider");
        // The handler is in place before SetValue below, so the starting value of 42 can reach the
        // label and the graph too.
        slider.Object.GetBelow<Slider>()!.Changed.Add(value =>
        {
            Say("txtSlider", $"{value:0} of 100");
            graph.SetValue(0, 100, value);
        });
        slider.SetValue(42, 0, 100);
        Part<Button>("btnClock").Click.Add(() =>
        {
            var flash = screen.Find("flash")!;
            // When the five seconds are up, the flash appears and a second timer hides it after
            // two more.
            Part<UITimer>("clock").Active(5, () =>
            {
                flash.Active = true;
                InactiveTimer.Active(flash, 2);
            });
        });

        Pick("wheel", 9, 3);
        Pick("column", 4, 2);
    }

    /// <summary>
    /// Options are numbered from 1, so 9 gives Inning 1 to Inning 9. Both pickers write their
    /// choice to the same label.
    /// </summary>
    void Pick(string name, int options, int chosen) => Part<UnitFluidScrollUI>(name).Apply(new UnitFluidScrollUI.SetInfo
    {
        headTitle = $"{options} innings", defaultIndex = chosen,
        lstDetailItem = [.. Enumerable.Range(1, options).Select(static i => new UnitFluidScrollUI.DetailItem($"Inning {i}", i))],
        onChanged = item => Say("txtPick", $"{item.NameText} chosen"),
    });

    void FillEffects()
    {
        Say("txtFlow", string.Join("\n\n", ((int[])[1010027, 1010032, 1010037, 1030005]).Select(static id => Manage.Utility.GetString(id))));
        var flow = Part<FlowText>("window");
        var blend = screen.Find("fade")!.GetBelow<UnitTextureBlend>()!;
        // Starts the blend again as soon as it has ended, so it loops for as long as the gallery
        // is open.
        blend.Object.Add<Again>().Do = () => { if (!blend.isPlaying) blend.Play(0.8f); };
        screen.Find("fx")!.Get<AnimationEventHandler>()!.aniEvent.Add(() => Say("txtStamp", "Down, and told when"));
        flow.Object.Add<Again>().Do = () => { if (!flow.isPlay) flow.Play(); };
    }

    void FillPanels()
    {
        var panel = Part<CommonControlUI>("controls");
        (string Name, string Icon, GameStateType From)[] controls =
            [("Swing", "icon_swing", GameStateType.Ready2Hit), ("Bunt", "icon_bunt", GameStateType.Ready2Hit), ("Steal", "icon_steal", GameStateType.ThrowWait), ("Menu", "icon_menu", GameStateType.None)];
        for (int i = 0; i < controls.Length; i++)
        {
            var (name, icon, from) = controls[i];
            var item = panel.Item(i)!;
            item.SetText(name);
            item.SetSprite(UIUtil.GetAtlas("Common_New")![icon]!);
            // A control is active from its own state onwards, by the order of the enum values;
            // None means in all states. Reordering GameStateType would change which buttons show.
            item.onActive = (control, state) => control.SetActive(from == GameStateType.None || state >= from);
            item.onClick = () => Say("txtState", $"{name} pressed");
        }
        var now = GameStateType.BatterAdmission;
        void Enter()
        {
            panel.OnEnter(now);
            Say("txtState", $"{now}");
        }
        Enter();
        Part<Button>("btnState").Click.Add(() =>
        {
            // Leaves the old state and moves on in one step: OnExit gets the value before the
            // increment, Enter the one after.
            panel.OnExit(now++);
            Enter();
        });

        var ring = Part<UnitLoopScrollUI>("cardRing");
        int shown = 0;
        // Remembers which place is in front, so the turn and slide buttons act on the card being
        // looked at, not on the one shown when they were wired.
        ring.onChangingItem.Add(index => shown = index);
        var places = ring.Apply(12);
        PlayerDualCard At(int index) => places[index]!.Object.GetBelow<PlayerDualCard>()!;
        for (int i = 0; i < places.Count; i++) At(i).Apply(cards[i * 37]);
        Part<Button>("btnTurn").Click.Add(() => At(shown).OnSwitchCard());

        var slide = Part<RightSlideFrameUI>("slide");
        slide.onClose.Add(slide.Close);
        Part<Button>("btnSlide").Click.Add(() =>
        {
            // Read at the click, so the panel gets the card now in front of the ring.
            var card = At(shown).playerBase!;
            slide.Object.Find("text_Title")!.Get<Label>()!.Text = card.name;
            Card.CardObjects.CreatePlayerCard(slide.Object.Find("place"), card);
            slide.Open();
        });
    }

    /// <summary>Checks in each frame whether a demonstration has to start again.</summary>
    sealed class Again : Component, Platform.World.IFrame
    {
        /// <summary>
        /// Does nothing until replaced, because Add creates the component before its action is
        /// assigned and a frame must find something to call.
        /// </summary>
        public Action Do = static () => { };
        void Platform.World.IFrame.Frame() => Do();
    }
}
