/*
 * Checks the tables for the growth of cards: jokers, enchanting, combining, tendency trees,
 * equipment, recipes and skill chances. Row rules judge one row at a time, while group rules
 * collect the rows with the same KeyOf and judge them together. Both pass Holds a column, a
 * condition that must be true and the text for when it isn't. Other tables are reached through
 * Tables, and a rule that searches one for each row puts its keys in a set in Begin, which has to
 * run before Check.
 */
namespace Ballclub.Tools;

sealed class KindRows : RowRule<PlayerDefineKindData>
{
    protected override void Check(PlayerDefineKindData row)
    {
        // Compares two truths: the joker is 0 exactly when the kind is None. A None with a joker
        // fails as well as another kind without one.
        Holds(nameof(row.jokerItemID), row.jokerItemID == 0 == (row.kind == CardKindType.None), "every kind but the first needs a joker");
        // An item number that isn't in the table is passed over here; only a known item can be of
        // the wrong type or kind.
        if (Tables.Items.TryGetValue(row.jokerItemID, out var joker))
            Holds(nameof(row.jokerItemID), joker.itemEffectType == (int)ItemEffectType.JokerCard && joker.itemEffectValue == (int)row.kind, $"item {row.jokerItemID} is no joker of this kind");
        // The card itself is one copy, and each step of its kind adds what it uses. Steps that use
        // 2 and 3 make 6 copies, so a value of 6 passes and 7 fails.
        int copies = 1 + Tables.Rows<PlayerEnchantData>().Where(step => step.cardKind == (int)row.kind).Sum(static step => step.usedCount);
        Holds(nameof(row.value), row.value <= copies, $"a card that is fully grown took {copies} copies: jokers would make more jokers");
    }
}

sealed class OverallRows : RowRule<PlayerDefineOverallValueData>
{
    /// <summary>
    /// The tolerance is needed because decimal weights such as 0.1 have no exact float, so a
    /// correct row may miss 1 by a hair.
    /// </summary>
    protected override void Check(PlayerDefineOverallValueData row) =>
        Holds(nameof(row.statWeight), MathF.Abs(row.statWeight.Sum() - 1) < 0.001f, $"the weights add up to {row.statWeight.Sum():0.###}, not 1");
}

sealed class EnchantRows : RowRule<PlayerEnchantData>
{
    protected override void Check(PlayerEnchantData row)
    {
        // The comparison with 2 binds before the equalities: steps 0 and 1 must need 0 copies, and
        // all later ones must not.
        Holds(nameof(row.needCount), row.needCount == 0 == row.enchant < 2, "copies are needed from step 2 on");
        Holds(nameof(row.needCount), row.needCount != 1, "the card itself is the first copy and stays, so this step would cost nothing");
        Holds(nameof(row.lowerLevel), row.lowerLevel <= row.maxLevel, "the lower level is above the highest");
    }
}

/// <summary>Every card that exists is worth something as material.</summary>
sealed class MaterialPoints : RowRule<PlayerEnchantData>
{
    /// <summary>
    /// Kind, step and level of each row that gives points, so that the search through the levels
    /// needn't read the table again.
    /// </summary>
    HashSet<(int, int, int)> known = null!;

    protected override void Begin() => known = [.. Tables.Rows<CombineDefinePointData>().Select(static row => (row.cardKind, row.enchant, row.cardLevel))];

    protected override void Check(PlayerEnchantData row)
    {
        // An empty points table gives no faults, rather than one for each step.
        if (known.Count == 0) return;
        // Levels count from 1, so the default 0 can only mean that none is missing. With a highest
        // level of 5 and rows for 1, 2 and 4, the result is 3; later gaps show up once this one is
        // filled.
        int missing = Enumerable.Range(1, row.maxLevel).FirstOrDefault(level => !known.Contains((row.cardKind, row.enchant, level)));
        Holds(nameof(row.maxLevel), missing == 0, $"CombineDefinePoint has no row for level {missing}");
    }
}

/// <summary>The chances for every sum of points are given in ten-thousandths.</summary>
sealed class CombineChances : GroupRule<CombinePlayerRewardData, (int Group, int Points)>
{
    protected override (int Group, int Points) KeyOf(CombinePlayerRewardData row) => (row.groupID, row.pointGroupID);

    protected override void Check((int Group, int Points) key, List<CombinePlayerRewardData> rows)
    {
        // Each pair of group and points is a draw of its own, so 7000, 2500 and 500 are complete,
        // while 7000 and 2500 leave 500 without a reward.
        int sum = rows.Sum(static row => row.probabilityUnit.probability);
        Holds(nameof(Combine.ProbabilityUnit.probability), sum == 10000, $"the chances of group {key.Group} at points {key.Points} add up to {sum}, not 10000");
    }
}

sealed class CombineGroups : GroupRule<CombinePlayerRewardData, int>
{
    protected override int KeyOf(CombinePlayerRewardData row) => row.groupID;

    protected override void Check(int group, List<CombinePlayerRewardData> rows)
    {
        // Takes the point groups of the other table and strikes out those this group has rows for:
        // of 1, 2 and 3 with rows for 1 and 3, the 2 remains.
        var missing = Tables.Rows<CombinePointGroupData>().Select(static points => points.groupID).Except(rows.Select(static row => row.pointGroupID)).ToList();
        Holds(nameof(CombinePlayerRewardData.groupID), missing.Count == 0, $"group {group} has no chances for points {string.Join(", ", missing)}");
    }
}

/// <summary>A mix of six cards needs a row of its own, and so do six cards of each kind.</summary>
sealed class CombineBonuses : ITableRule
{
    public IEnumerable<Platform.Base.Fault> Check(TableBook tables)
    {
        var lines = tables.Lines<CombinePlayerKindBuffData>().ToList();
        // An empty table is left alone, which also ensures that there is a last line to carry the
        // faults below.
        if (lines.Count == 0) yield break;
        foreach (var wanted in new[] { (0, 0), (1, 6), (2, 6), (3, 6), (4, 6) })
            if (!lines.Exists(line => (line.Row.cardKind, line.Row.needCount) == wanted))
                yield return lines[^1].Line.Fault(0, $"a row for {wanted.Item2} cards of kind {wanted.Item1} is missing");
    }
}

/// <summary>Nodes lead back to the first one without a loop, and those that open a slot name it.</summary>
sealed class TreeNodes : RowRule<PlayerTendencyNodeData>
{
    /// <summary>
    /// The slot that each unlocking kind must name, by its distance from S_UnlockPGlove: distance 1
    /// wants slot 2, and distance 6 does too. The kinds up to S_UnlockBSpike must keep this order
    /// and not outnumber the entries, or the lookup fails.
    /// </summary>
    static readonly int[] slots = [0, 2, 1, 3, 4, 0, 2, 1, 3, 4];

    HashSet<(int, int)> nodes = null!;

    /// <summary>
    /// The tree is part of the key, since node numbers repeat from tree to tree and a node of
    /// another tree mustn't count.
    /// </summary>
    protected override void Begin() => nodes = [.. Tables.Rows<PlayerTendencyNodeData>().Select(static node => (node.tendencyID, node.nodeNo))];

    protected override void Check(PlayerTendencyNodeData row)
    {
        bool slot = row.kindType is >= (int)TendencyType.S_UnlockPGlove and <= (int)TendencyType.S_UnlockBSpike;
        Holds(nameof(row.effectValue), slot ? row.effectValue == slots[row.kindType - (int)TendencyType.S_UnlockPGlove] : row.effectValue > 0, slot ? "this equipment has another slot" : "the node has no effect");
        Holds(nameof(row.nodeNo), row.nodeNo == 1 == (row.prevNodeCount == 0), "the first node, and only it, has none before it");
        foreach (var before in row.prevNodes.lstPrevNode)
        {
            Holds(nameof(row.prevNodes), nodes.Contains((row.tendencyID, before.prevNodeNo)), $"the tree has no node {before.prevNodeNo}");
            // Completing a node also completes all nodes before it, so a loop would never end.
            Holds(nameof(row.prevNodes), before.prevNodeNo < row.nodeNo, $"node {before.prevNodeNo} comes later");
        }
    }
}

sealed class Trees : GroupRule<PlayerTendencyNodeData, int>
{
    protected override int KeyOf(PlayerTendencyNodeData row) => row.tendencyID;

    protected override void Check(int tree, List<PlayerTendencyNodeData> rows)
    {
        var slots = rows.Where(static row => row.kindType is >= (int)TendencyType.S_UnlockPGlove and <= (int)TendencyType.S_UnlockBSpike).Select(static row => row.kindType).Order().ToList();
        // Five different kinds in order, the last 4 above the first, leave no gap. Distances 0, 1,
        // 2, 3, 5 fail by their span, and 0, 1, 1, 3, 4 only by Distinct. The count comes first
        // because slots[4] needs five entries.
        Holds(nameof(PlayerTendencyNodeData.kindType), slots.Count == 5 && slots[4] - slots[0] == 4 && slots.Distinct().Count() == 5, $"tree {tree} must open the five slots of pitchers or of batters once each");
        foreach (var twin in rows.GroupBy(static row => (row.kindType, row.effectValue)).Where(static twin => twin.Count() > 1))
            Holds(nameof(PlayerTendencyNodeData.kindType), false, $"tree {tree} has {(TendencyType)twin.Key.kindType} {twin.Key.effectValue} twice", twin.Last());
        // The highest total in the level table is what a card can earn; without rows, 999 stands
        // in. The check below allows 10 more: with 50 points, a tree may take 60 but not 61.
        int points = Tables.Rows<PlayerLevelupExpData>().Select(static row => row.totalTendencyPoint).DefaultIfEmpty(999).Max(), needed = rows.Sum(static row => row.maxCount);
        Holds(nameof(PlayerTendencyNodeData.maxCount), needed <= points + 10, $"tree {tree} takes {needed} points, a card gets {points}");
    }
}

sealed class StuffRows : RowRule<StuffData>
{
    protected override void Check(StuffData row)
    {
        // Dividing by 10 drops the last digit, the place: 345 becomes 34, which is kind 3 and
        // grade 4.
        Holds(nameof(row.stuffID), row.stuffID / 10 == row.kind * 10 + row.grade, "the number must consist of kind, grade and place");
        Holds(nameof(row.position), row.position == (row.kind < (int)StuffKind.Bat ? 1 : 2), "kinds 1 to 5 are for pitchers, the others for batters");
        // Kinds 1 to 5 take slots 0 to 4, and the next five start again: kind 7 has slot 1.
        Holds(nameof(row.index), row.index == (row.kind - 1) % 5, "another kind has this slot");
    }
}

sealed class StuffSets : GroupRule<StuffData, int>
{
    protected override int KeyOf(StuffData row) => row.setID;

    protected override void Check(int set, List<StuffData> rows)
    {
        // Rows with set 0 share no set, so the rules below don't apply to them.
        if (set == 0) return;
        Holds(nameof(StuffData.setID), rows.DistinctBy(static row => row.position).Count() == 1, $"set {set} is for pitchers and batters at once");
        int slots = rows.DistinctBy(static row => row.index).Count();
        Holds(nameof(StuffData.setID), slots == rows.Count, $"two pieces of set {set} want the same slot");
        // A row of StuffSetData may not count more pieces than there are different slots: with 4
        // slots, a row for 5 could never be fulfilled.
        Holds(nameof(StuffData.setID), Tables.Rows<StuffSetData>().All(row => row.setID != set || row.count <= slots), $"set {set} asks for more pieces than it has");
    }
}

sealed class RecipeRows : RowRule<StuffMakingData>
{
    protected override void Check(StuffMakingData row)
    {
        Holds(nameof(row.tID), row.tID == row.kind * 10 + row.grade, "the number must consist of kind and grade");
        foreach (var material in row.lstMaterials)
            if (Tables.Items.TryGetValue(material.tID, out var item))
                Holds(nameof(row.lstMaterials), item.itemEffectType == material.type, $"item {material.tID} is no {(ItemEffectType)material.type}");
    }
}

sealed class SkillChances : RowRule<SkillConditionData>
{
    /// <summary>
    /// Other situation types pass with whatever value they have; for a probability, 0 and 101 are
    /// both faults.
    /// </summary>
    protected override void Check(SkillConditionData row) =>
        Holds(nameof(row.situationValue), row.situationType != Skill.SituationType.eSituation_Probability || row.situationValue is >= 1 and <= 100, "a chance is 1 to 100");
}
