/*
 * Opens the screens for tendency trees, equipment and jokers with sample data. For trees and worn
 * equipment MadeUpGear supplies the card: Grown gives it a tree, Tree wraps it for the boxes, and
 * Dressed adds an inventory and two worn pieces. Counts and gold live in shared managers, so they
 * are set before the box that reads them is applied. Presses on buttons come last, some through
 * After, once the parts exist.
 */
using Ballclub.Platform.Flow;
using Ballclub.PlayerDetail;

namespace Ballclub.Tools;

// Tendency trees, equipment and jokers of a sample club.

sealed class PlayerTendencyBoxUIPreview
{
    /// <summary>
    /// Node 0 makes Grown leave the tree alone, so the points don't matter here.
    /// </summary>
    public void First(PlayerTendencyBoxUI box) => Open(box, 0, 0);
    public void HalfWay(PlayerTendencyBoxUI box) => Open(box, 6, 2);
    public void Late(PlayerTendencyBoxUI box) => Open(box, 15, 4);

    public void Path(PlayerTendencyBoxUI box)
    {
        Open(box, 6, 1);
        // Put in place before the press below, which comes 0.2 seconds later.
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        // The tree is only created a moment later.
        box.After(0.2f, "press", () => box.Object.GetAllBelow<PlayerTendencyNodeIconUI>()[9].OnClickNode());
    }

    public void Near(PlayerTendencyBoxUI box)
    {
        Open(box, 6, 1);
        box.After(0.2f, "zoom", () => box.Object.GetBelow<UIZoomInOut>()!.ZoomIn(0.9f, 0.6f, 0.8f, 0));
    }

    /// <summary>Opens the tree of a second card: nothing of the first one may be left.</summary>
    public void SecondCard(PlayerTendencyBoxUI box)
    {
        Near(box);
        // Comes 0.2 seconds after the zoom that Near starts, so the second tree meets a view that
        // was already enlarged.
        box.After(0.4f, "next", () => box.Apply(UserTeamManager.Inst.FindRoster(0)!.GetLineupPlayerByIndex(2)));
    }

    static void Open(PlayerTendencyBoxUI box, int node, int points)
    {
        box.Init();
        box.Apply(MadeUpGear.Grown(node, points));
    }
}

sealed class PlayerTendencyNodeDetailBoxUIPreview
{
    public void Ability(PlayerTendencyNodeDetailBoxUI box) => Open(box, 7);
    public void Begun(PlayerTendencyNodeDetailBoxUI box) => Open(box, 7, 3);
    public void Place(PlayerTendencyNodeDetailBoxUI box) => Open(box, 5);

    static void Open(PlayerTendencyNodeDetailBoxUI box, int node, int points = 0)
    {
        var info = MadeUpGear.Tree(4, 1);
        // With 0 points the node stays as Tree left it: nodes before 4 are complete and 4 has one
        // point.
        if (points > 0) info.tendencyBase!.SetNodeBase(node, points);
        // The info carries the chosen node to the box, so this comes before Apply. The number has
        // to exist in the tree.
        info.SetNode(info.GetNodeInfo(node)!);
        box.Init();
        box.Apply(info);
    }
}

sealed class PlayerTendencyResetBoxUIPreview
{
    public void Both(PlayerTendencyResetBoxUI box) => Open(box, 2);
    public void NoItem(PlayerTendencyResetBoxUI box) => Open(box, 0);

    static void Open(PlayerTendencyResetBoxUI box, int items)
    {
        // Both cases share this tree; they differ in the count of item 1.
        var info = MadeUpGear.Tree(6, 2);
        ItemManager.Inst.SetCount(1, items);
        box.Init();
        box.Apply(info);
    }
}

sealed class PlayerTendencyCompleteBoxUIPreview
{
    public void All(PlayerTendencyCompleteBoxUI box) => Open(box, 15);
    public void Some(PlayerTendencyCompleteBoxUI box) => Open(box, 6);
    public void None(PlayerTendencyCompleteBoxUI box) => Open(box, 0);

    static void Open(PlayerTendencyCompleteBoxUI box, int node)
    {
        box.Init();
        box.Apply(MadeUpGear.Grown(node, 9).tendencyBase!.lstCompleteNodes);
    }
}

sealed class StuffBoxUIPreview
{
    /// <summary>
    /// Dressed fills places 0 and 3, so place 1 is free.
    /// </summary>
    public void Empty(StuffBoxUI box) => Open(box, 1);
    public void Change(StuffBoxUI box) => Open(box, 0);

    public void Chosen(StuffBoxUI box)
    {
        Open(box, 0);
        // Takes the last visible piece that isn't worn; Last throws if there is none.
        box.Object.GetAllBelow<StuffItemUI>().Last(static item => item.isActiveInHierarchy && item.stuffBase is { isEquip: false }).OnClickItem();
    }

    static void Open(StuffBoxUI box, int slot)
    {
        var card = MadeUpGear.Dressed();
        var info = new ChangeStuffInfo();
        info.SetSlot(slot);
        info.SetIsPitcher(card.isPitcher);
        info.SetTargetStuff(card.equipment!.GetStuffUnitBySlot(slot));
        box.Init();
        box.Apply(info);
    }
}

/// <summary>Sample data: a starting pitcher with a tendency tree, and an inventory full of equipment.</summary>
static class MadeUpGear
{
    /// <summary>
    /// A card whose nodes before <paramref name="node"/> are complete. The node itself has <paramref name="points"/> points.
    /// </summary>
    public static PlayerBase Grown(int node, int points)
    {
        var card = MadeUpClub.Favourite();
        // The experience goes with the tree: 12000 up to node 14, and 200000 from node 15 on.
        card.SetExp(node < 15 ? 12000 : 200000);
        if (node > 0) card.SetTendencyNodeBase(node, points);
        return card;
    }

    /// <summary>
    /// The boxes for a single node and for the reset take the card wrapped in this info, through
    /// which they reach its tree.
    /// </summary>
    public static PlayerTendency.SetInfo Tree(int node, int points)
    {
        var info = new PlayerTendency.SetInfo();
        info.SetPlayer(Grown(node, points));
        return info;
    }

    /// <summary>A card whose places for equipment are all open; two of them are used.</summary>
    public static PlayerBase Dressed()
    {
        var card = Grown(15, 9);
        StuffManager.Inst.Initialize();
        int uID = 0;
        // uID is raised before its remainder is taken: the first piece gets its stuffID + 1, the
        // second its plain stuffID, and so on in turn. Each piece has its own ID, from 1 upwards.
        foreach (var set in AiStuffSetTBL.Inst.dicData.Values)
            foreach (var piece in set.lstAiStuffs) StuffManager.Inst.AddStuff(++uID, piece.stuffID + uID % 2, piece.lstAddStat);
        // Puts on the first Epic piece for pitchers at each place. The inventory has to be filled
        // by then, as Find looks through it.
        foreach (int place in (int[])[0, 3])
            Manage.Utility.OnEquipStuff(StuffManager.Inst.lstStuff.Find(item => item.isPitcher && item.index == place && item.stuffGrade == StuffGrade.Epic), card);
        return card;
    }
}

sealed class StuffManagerBoxUIPreview
{
    public void Held(StuffManagerBoxUI box) => Open(box);

    /// <summary>
    /// Presses the third shown piece; shownOnly keeps hidden ones out of the count.
    /// </summary>
    public void Balloon(StuffManagerBoxUI box)
    {
        Open(box);
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        // The places have to be laid out first.
        box.After(0.2f, "press", () => box.Object.GetAllBelow<StuffInvenGroupItemUnitUI>(shownOnly: true)[2].OnClickItem());
    }

    public void Filter(StuffManagerBoxUI box)
    {
        Open(box);
        box.Object.GetAllBelow<PlayerFilterUI>()[1].OnClickGroup();
    }

    public void Workshop(StuffManagerBoxUI box)
    {
        Open(box);
        box.OnClickMaking();
    }

    public void RichWorkshop(StuffManagerBoxUI box)
    {
        Open(box);
        // Comes after Open, which sets small counts, and before the press that opens the workshop.
        foreach (var item in ItemManager.Inst.itemList) item.SetCount(int.MaxValue);
        box.OnClickMaking();
    }

    static void Open(StuffManagerBoxUI box)
    {
        MadeUpGear.Dressed();
        // Every Open sets these counts again, so a case that wants others has to change them
        // afterwards.
        foreach (var (item, count) in ((int, int)[])[(601, 40), (602, 9), (603, 6), (604, 30), (606, 3), (701, 4), (702, 1)]) ItemManager.Inst.SetCount(item, count);
        box.Init();
        box.Apply();
    }
}

sealed class StuffInvenResolveBoxUIPreview
{
    public void Rare(StuffInvenResolveBoxUI box) => Open(box, 1284500);
    public void TooDear(StuffInvenResolveBoxUI box) => Open(box, 20);

    static void Open(StuffInvenResolveBoxUI box, int gold)
    {
        MadeUpGear.Dressed();
        // Rare and TooDear differ in this amount alone.
        UserInfo.Inst.SetMoney(MoneyType.Gold, gold);
        box.Init();
        // The index needs at least eight pieces in the inventory that Dressed has filled.
        box.Apply(StuffManager.Inst.lstStuff[7]);
    }
}

sealed class ResultStuffMakingBoxUIPreview
{
    public void Bat(ResultStuffMakingBoxUI box) => Open(box, 631);
    public void PitcherGlove(ResultStuffMakingBoxUI box) => Open(box, 142);
    public void Goggles(ResultStuffMakingBoxUI box) => Open(box, 341);
    public void Spikes(ResultStuffMakingBoxUI box) => Open(box, 521);
    public void Guard(ResultStuffMakingBoxUI box) => Open(box, 911);
    public void Necklace(ResultStuffMakingBoxUI box) => Open(box, 232);
    public void BatterGlove(ResultStuffMakingBoxUI box) => Open(box, 732);
    public void RosinBag(ResultStuffMakingBoxUI box) => Open(box, 442);
    public void BatterGoggles(ResultStuffMakingBoxUI box) => Open(box, 821);

    static void Open(ResultStuffMakingBoxUI box, int stuffID)
    {
        MadeUpClub.SignIn();
        box.Init();
        // The cases differ in stuffID alone; every piece has ID 1 and the same two added stats.
        box.Apply(new EffectStuffMakingInfo(new StuffBase(1, stuffID, [new AddStatData(2, 8), new AddStatData(0, 3)])));
    }
}

sealed class JokerSelectBoxUIPreview
{
    public void Star(JokerSelectBoxUI box) => Open(box, CardKindType.Star);
    public void Normal(JokerSelectBoxUI box) => Open(box, CardKindType.Normal);

    public void Sorted(JokerSelectBoxUI box)
    {
        Open(box, CardKindType.MVP);
        // The third sort button is pressed first and then the second filter, on the list that
        // Apply was given.
        box.Object.GetAllBelow<JokerSortItem>()[2].OnClick();
        box.Object.GetAllBelow<PlayerFilterUI>()[1].OnClickGroup();
    }

    static void Open(JokerSelectBoxUI box, CardKindType kind)
    {
        MadeUpClub.SignIn();
        box.Init();
        box.Apply((int)kind);
    }
}

sealed class JokerConfirmBoxUIPreview
{
    public void Batter(JokerConfirmBoxUI box) => Open(box, 20195201);
    public void Legend(JokerConfirmBoxUI box) => Open(box, 20052402);

    static void Open(JokerConfirmBoxUI box, int card)
    {
        box.Init();
        // The card comes straight from the factory, with no sign-in here, so the number has to be
        // one that the factory knows.
        box.Apply(PlayerFactory.BuildNewCard(card)!);
    }
}

sealed class JokerOpenBoxUIPreview
{
    public void Normal(JokerOpenBoxUI box) => Open(box, 20211101);
    public void Legend(JokerOpenBoxUI box) => Open(box, 20052402);

    static void Open(JokerOpenBoxUI box, int card)
    {
        MadeUpClub.SignIn();
        // The card joins the club's own before the box is told about it.
        CardManager.Inst.AddCard(card, 1);
        box.Init();
        box.Apply(new PackageContentInfo(PackageContentType.PlayerCard, card, 0));
    }
}
