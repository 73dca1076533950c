using Ballclub.Platform.Flow;
using Ballclub.PlayerDetail;

namespace Ballclub.Tools;

// Tendency trees, equipment and jokers of a made-up club.

sealed class PlayerTendencyBoxUIPreview
{
    public void First(PlayerTendencyBoxUI box) => Open(box, 0, 0);
    public void HalfWay(PlayerTendencyBoxUI box) => Open(box, 6, 2);
    public void Late(PlayerTendencyBoxUI box) => Open(box, 15, 4);

    public void Path(PlayerTendencyBoxUI box)
    {
        Open(box, 6, 1);
        ToolTipUI.main = MadeUpAccount.AddBar<ToolTipUI>(box, "ToolTipUI");
        // The tree comes a moment later.
        box.After(0.2f, "press", () => box.Object.GetAllBelow<PlayerTendencyNodeIconUI>()[9].OnClickNode());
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
    public void Place(PlayerTendencyNodeDetailBoxUI box) => Open(box, 5);

    static void Open(PlayerTendencyNodeDetailBoxUI box, int node)
    {
        var info = MadeUpGear.Tree(4, 1);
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
    public void Empty(StuffBoxUI box) => Open(box, 1);
    public void Change(StuffBoxUI box) => Open(box, 0);

    public void Chosen(StuffBoxUI box)
    {
        Open(box, 0);
        box.Object.GetAllBelow<StuffItemUI>().Last(static item => item.isActiveInHierarchy && item.stuffBase is { isEquip: false }).OnClickItem();
    }

    static void Open(StuffBoxUI box, int slot)
    {
        var card = MadeUpGear.Dressed();
        var info = new ChangeStuffInfo();
        info.SetSlot(slot);
        info.SetIsPitcher(card.isPitcher);
        info.SetTargetStuff(card.stuffment!.GetStuffUnitBySlot(slot));
        box.Init();
        box.Apply(info);
    }
}

/// <summary>A starter with a tree, and a bag full of equipment.</summary>
static class MadeUpGear
{
    /// <summary>All before the node are complete, it has so many points.</summary>
    public static PlayerBase Grown(int node, int points)
    {
        var card = MadeUpClub.Favourite();
        card.SetExp(node < 15 ? 12000 : 200000);
        if (node > 0) card.SetTendencyNodeBase(node, points);
        return card;
    }

    public static PlayerTendency.SetInfo Tree(int node, int points)
    {
        var info = new PlayerTendency.SetInfo();
        info.SetPlayer(Grown(node, points));
        return info;
    }

    /// <summary>Every place is open; two are taken.</summary>
    public static PlayerBase Dressed()
    {
        var card = Grown(15, 9);
        StuffManager.Inst.Initialize();
        int uID = 0;
        foreach (var set in AiStuffSetTBL.Inst.dicData.Values)
            foreach (var piece in set.lstAiStuffs) StuffManager.Inst.AddStuff(++uID, piece.stuffID + uID % 2, piece.lstAddStat);
        foreach (int place in (int[])[0, 3])
            Manage.Utility.OnEquipStuff(StuffManager.Inst.lstStuff.Find(item => item.isPitcher && item.index == place && item.stuffGrade == StuffGrade.Epic), card);
        return card;
    }
}
