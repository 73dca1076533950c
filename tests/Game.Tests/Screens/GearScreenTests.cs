/*
 * Checks the rules behind the screens for a player's tree, equipment and jokers, mostly without
 * opening a screen. InfoOf builds a card with a small tree of its own, and PathTo selects a node
 * and describes the way to it as text. Other tests pass imitated server answers to GProtocol and
 * compare cards, pieces and items afterwards. The managers and tables are shared, so the tests
 * initialize them first or remove what they have added.
 */
using System.Numerics;
using Ballclub.Net;
using Ballclub.Platform.World;
using Ballclub.PlayerTendency;

namespace Ballclub.Tests;

/// <summary>Trees and equipment on the screens of a player.</summary>
public sealed class GearScreenTests : GameTest
{
    const int Tree = 99, Card = 20211101;

    public GearScreenTests() => TestTables.Load();

    /// <summary>A card with a tree of these nodes: their numbers, points, points to complete them, and the nodes before them.</summary>
    static PlayerTendency.SetInfo InfoOf(params (int No, int Points, int Max, int[] Before)[] nodes)
    {
        // A tree of an earlier call is removed first, because one test builds several trees with
        // the same number.
        TendencyListTBL.Inst.dicData.Remove(Tree);
        foreach (var (no, _, max, before) in nodes)
        {
            var row = new PlayerTendencyNodeData { tendencyID = Tree, nodeNo = no, maxCount = max };
            foreach (int way in before) row.AddPrevNode(new PrevNodeData { prevNodeNo = way, dirType = NodeLineDirectType.Line_09 });
            TendencyListTBL.Inst.AddData(row);
        }
        var data = PlayerTBL.GetData(Card)!;
        // The card data belongs to the shared table. It points to the test tree only while the
        // card is built, and gets its own tree back right afterwards.
        int own = data.tendencyID;
        data.tendencyID = Tree;
        var card = PlayerFactory.BuildNewCard(Card)!;
        data.tendencyID = own;
        // Nodes without points get no node base on the card, just like nodes that have not been
        // started.
        foreach (var (no, points, _, _) in nodes)
            if (points > 0) card.tendencyBase!.AddNodeBase(no)!.SetPoint(points);
        var info = new PlayerTendency.SetInfo();
        info.SetPlayer(card);
        return info;
    }

    /// <summary>
    /// The text lists the nodes in the order of lstPreviews and then the points that are missing. "
    /// in all" is added only if isPreview is set, which is expected for a way of several nodes.
    /// </summary>
    static string PathTo(PlayerTendency.SetInfo info, int node)
    {
        Assert.True(info.SetNode(info.GetNodeInfo(node)!));
        return $"{string.Join(',', info.lstPreviews.Select(static passed => passed.nodeNo))} needs {info.developPoint}{(info.isPreview ? " in all" : "")}";
    }

    [Fact]
    public void The_way_to_a_node_contains_each_incomplete_node_once()
    {
        try
        {
            var info = InfoOf((4, 0, 1, [2, 3]), (2, 1, 2, [1]), (3, 0, 3, [1]), (1, 0, 2, []));
            // Node 4 needs 1 point, node 2 one more, node 1 two and node 3 three, which makes 7.
            // Both 2 and 3 lead back to node 1, but it is counted once.
            Assert.Equal("4,2,1,3 needs 7 in all", PathTo(info, 4));
            // Selecting the same node again cancels the selection.
            Assert.False(info.SetNode(info.GetNodeInfo(4)!));
            Assert.Equal((null, 0, 0), (info.selNode, info.lstPreviews.Count, info.developPoint));

            // Completed nodes are part of the way, but cost nothing.
            info = InfoOf((4, 0, 3, [2]), (2, 2, 2, [1]), (1, 0, 2, []));
            // Node 4 needs 3 points and node 1 needs 2. Node 2 has 2 of 2, so it is left out of
            // the list, but the search continues through it.
            Assert.Equal("4,1 needs 5 in all", PathTo(info, 4));
            // Selecting another node replaces the previous way instead of adding to it. With one
            // node left, there is no preview.
            Assert.Equal("1 needs 2", PathTo(info, 1));
            Assert.False(info.IsPreviewNode(info.GetNodeInfo(1)!));

            // After a reset, the same nodes have no points.
            info = InfoOf((2, 1, 3, [1]), (1, 2, 2, []));
            Assert.True(info.GetNodeInfo(2)!.isDevelop && info.GetNodeInfo(1)!.isComplete);
            Manage.Utility.ResetTendency(info.player);
            Assert.Equal([0, 0], info.lstNodes.Select(static node => node.currPoint));
        }
        finally { TendencyListTBL.Inst.dicData.Remove(Tree); }
    }

    [Fact]
    public void The_effects_of_a_tree_are_added_up_by_their_kinds()
    {
        static PlayerTendencyNodeBase Node(int kind, int value) => new(new PlayerTendencyNodeData { kindType = kind, effectValue = value, maxCount = 1, kindDesc = 3423000 + kind });
        // The colour tags are removed, so that only the words, their order and the line breaks are
        // compared.
        static string Told(params PlayerTendencyNodeBase[] nodes) => PlayerTendencyCompleteBoxUI.Summary([.. nodes]).Replace("<colorid=#13>", "").Replace("</colorid>", "");
        Assert.Equal("Contact +5", Told(Node(0, 3), Node(0, 2)));
        // The kinds are sorted by number, whatever order the nodes come in: 0, 3, 41. Kinds 0 and
        // 3 share a line, while 41 and 51 each get their own.
        Assert.Equal("Contact +3 Follow-through +2\nPitching and fielding +1", Told(Node(41, 1), Node(3, 2), Node(0, 3)));
        Assert.Equal("Pitching and fielding +1\nHitting, running and fielding +2", Told(Node(51, 2), Node(41, 1)));
    }

    [Fact]
    public void A_bat_is_shown_at_an_angle()
    {
        var adjust = new SceneObject("adjust").Add<StuffAdjust>();
        adjust.Apply((int)StuffKind.Bat);
        // An unknown kind changes nothing.
        adjust.Apply(11);
        Assert.Equal(new Vector3(197, -634, 504), adjust.Object.LocalPosition);
        // The turned axes are compared instead of the quaternions, because a quaternion and its
        // negative describe the same rotation.
        foreach (var (axis, wanted) in new[]
        {
            (Vector3.UnitX, new Vector3(0.8054f, 0.5888f, -0.0686f)), (Vector3.UnitY, new Vector3(-0.5776f, 0.7536f, -0.3138f)), (Vector3.UnitZ, new Vector3(-0.1331f, 0.2924f, 0.9470f)),
        }) Assert.InRange(Vector3.Distance(wanted, Vector3.Transform(axis, adjust.Object.LocalRotation)), 0, 0.001f);
    }

    [Fact]
    public void Answers_of_the_server_change_cards_and_inventory_together()
    {
        var (cards, stuff, items) = (CardManager.Inst, StuffManager.Inst, ItemManager.Inst);
        cards.Initialize(255);
        stuff.Initialize();
        items.Initialize();
        var card = cards.AddCard(Card, 1)!;
        // The piece's uID times 3 is its bonus, so +3 or +6 shows which piece the card is
        // counting.
        foreach (var (uID, stuffID) in new[] { (1, 911), (2, 922) }) stuff.AddStuff(uID, stuffID, [new AddStatData((int)PlayerDetailStat.D_Stability, uID * 3)]);

        // The result code comes first in the body. If it isn't 0, nothing follows it, so a refusal
        // carries no card or piece.
        static PacketRead Said(PROTOCOL_TYPE id, Action<BodyWriter> write, byte code = 0)
        {
            var body = new BodyWriter(new WireBuffer());
            body.Serialize(code);
            if (code == 0) write(body);
            return new PacketRead(SERVER_TYPE.GSERVER, (ushort)id, body.Written.ToArray());
        }

        // The third node in a catcher's tree opens the place for a guard. The nodes on the way to it are completed with it.
        GProtocol.OnRecv_A_PLAYER_TENDENCY_LINE_NEW(Said(PROTOCOL_TYPE.A_PLAYER_TENDENCY_LINE_NEW, new NodeGrown(Card, 3, 1).Write), out var node);
        Assert.Equal((3, 2, false), (node!.nodeNo, card.tendencyBase!.lstCompleteNodes.Count, card.equipment!.IsLock(3)));

        void Wear(int piece, byte code = 0) =>
            GProtocol.OnRecv_A_PLAYER_STUFF_EQUIP(Said(PROTOCOL_TYPE.A_PLAYER_STUFF_EQUIP, new Stuff.PieceOfCard(Card, piece).Write, code), out _);
        // Shows the uID in place 3, the bonus on the card and the owners of pieces 1 and 2, where
        // 0 means nobody. "2 +6 0" and the card's number thus mean that piece 2 is on and piece 1
        // is free again.
        string Worn() => $"{card.equipment!.GetStuffUnitBySlot(3)!.uID} +{card.stuffStatus!.Get(PlayerDetailStat.D_Stability)} {stuff.FindStuff(1)!.playerID} {stuff.FindStuff(2)!.playerID}";
        Wear(1);
        Assert.Equal($"1 +3 {Card} 0", Worn());
        // If the server refuses the new piece, the old one stays on.
        Wear(2, (byte)ResultCode.NotOpen);
        Assert.Equal($"1 +3 {Card} 0", Worn());
        Wear(2);
        Assert.Equal($"2 +6 0 {Card}", Worn());

        items.SetCount(1, 3);
        items.AddItemBase(1, 3, 0);
        UserInfo.Inst.SetMoney(MoneyType.Gold, 7);
        // Clearing the tree locks place 3 again, so the guard has to come off and lose its owner
        // and its bonus. The item count falls from 3 to 2, and the gold stays at 7.
        GProtocol.OnRecv_A_PLAYER_TENDENCY_CLEAR(Said(PROTOCOL_TYPE.A_PLAYER_TENDENCY_CLEAR, new TreeCleared(Card, 1, 2, 50, 60).Write));
        Assert.Equal("0 +0 0 0", Worn());
        Assert.Equal((0, true, 2, 7), (card.tendencyBase!.usedPoint, card.equipment!.IsLock(3), items.GetItemBase(1)!.itemCount, UserInfo.Inst.GetMoney(MoneyType.Gold)));
    }

    [Fact]
    public void The_equipment_window_offers_pieces_by_grade_and_kind()
    {
        var stuff = StuffManager.Inst;
        stuff.Initialize();
        foreach (int id in (int[])[611, 621, 921, 122]) stuff.AddStuff(id, id, []);
        var info = new Stuff.InvenInfo();
        Assert.Equal([611, 621, 921, 122], info.GetList().Select(static piece => piece.stuffID));
        // The filters work together. The grade removes 611, and the kind then leaves only 921 of
        // the remaining three.
        info.gradeFilter = (int)StuffGrade.Rare;
        Assert.Equal([621, 921, 122], info.GetList().Select(static piece => piece.stuffID));
        info.kindFilter = (int)StuffKind.BatterGuard;
        Assert.Equal([921], info.GetList().Select(static piece => piece.stuffID));
        stuff.SetStuffInvenMaxCount(4);
        // The inventory counts as full with 4 of 4 pieces, although the filters show only one.
        Assert.True(info.isMaxInven);
    }

    [Fact]
    public void Jokers_offer_the_players_that_they_allow_with_the_best_first()
    {
        CardManager.Inst.Initialize(255);
        var setInfo = new Joker.SetInfo();
        var terms = new Joker.TermsInfo { cardKind = (int)CardKindType.Legend };
        int all = setInfo.GetPlayerList(terms).Count;
        var best = Joker.SetInfo.Sorted(setInfo.GetPlayerList(terms), Joker.SortType.Rating, isAscending: false);
        // Each neighbour must have a lower rating, or the same rating and a higher playerTID. The
        // second rule gives equal players a fixed order.
        Assert.True(best.Zip(best.Skip(1)).All(static pair => pair.First.GetRating() > pair.Second.GetRating() || pair.First.GetRating() == pair.Second.GetRating() && pair.First.playerTID < pair.Second.playerTID));
        best.Reverse();
        // Ascending order has to be the exact reverse, including players with equal ratings, whose
        // playerTID then falls.
        Assert.Equal(best, Joker.SetInfo.Sorted(best, Joker.SortType.Rating, isAscending: true));

        // A player whom the club already has can't be chosen.
        CardManager.Inst.AddCard(best[0].playerTID, 1);
        Assert.Equal(all - 1, setInfo.GetPlayerList(terms).Count);
        (terms.position, terms.teamGroupTID) = ((int)Joker.PositionType.Pitcher, 2);
        Assert.All(setInfo.GetPlayerList(terms), static card => Assert.True(card is { isPitcher: true, teamGroupTID: 2, cardKind: (int)CardKindType.Legend }));
        // The same terms object is used throughout, so the year is added to the kind, position and
        // team that are already set.
        terms.year = 1999;
        Assert.Empty(setInfo.GetPlayerList(terms));
    }
}
