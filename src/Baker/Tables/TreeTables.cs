using static Ballclub.PlayerTendency.NodeLineDirectType;

namespace Ballclub.Baker;

/// <summary>
/// The tendency trees. All trees of batters have the same shape, and so do all trees of pitchers. They differ in what their nodes do.
/// </summary>
sealed class TreeTables() : TableRecipe("trees")
{
    /// <summary>Texts by kind: names, descriptions, effects with their amount; and where an effect counts.</summary>
    const int Names = 3420000, Descriptions = 3421000, Effects = 3423000, Ranges = 3422000;

    /// <summary>Texts by tree.</summary>
    const int Styles = 3424000;

    /// <summary>
    /// The nodes are in columns of 1, 2, 3, 2, 3, 2, 1 and 1 nodes, from home plate at the left to the fence. The lines lead
    /// back to the left: up (11 o'clock), straight (9) or down (7).
    /// </summary>
    static readonly (int Row, (int Node, PlayerTendency.NodeLineDirectType Line)[] Before)[] batters =
    [
        (1, []),
        (2, [(1, Line_07)]), (2, [(1, Line_11)]),
        (3, [(2, Line_07)]), (3, [(2, Line_11), (3, Line_07)]), (3, [(3, Line_11)]),
        (4, [(4, Line_11), (5, Line_07)]), (4, [(5, Line_11), (6, Line_07)]),
        (5, [(7, Line_07)]), (5, [(7, Line_11), (8, Line_07)]), (5, [(8, Line_11)]),
        (6, [(9, Line_11), (10, Line_07)]), (6, [(10, Line_11), (11, Line_07)]),
        (7, [(12, Line_11), (13, Line_07)]),
        (8, [(14, Line_09)]),
    ];

    /// <summary>
    /// The nodes are in columns of 1, 2, 3, 2, 1, 2, 3 and 1 nodes. All ways meet in the middle, and two of the last nodes lead no further.
    /// </summary>
    static readonly (int Row, (int Node, PlayerTendency.NodeLineDirectType Line)[] Before)[] pitchers =
    [
        .. batters[..8],
        (5, [(7, Line_11), (8, Line_07)]),
        (6, [(9, Line_07)]), (6, [(9, Line_11)]),
        (7, [(10, Line_07)]), (7, [(10, Line_11), (11, Line_07)]), (7, [(11, Line_11)]),
        (8, [(13, Line_09)]),
    ];

    /// <summary>The slot of the card that each kind of equipment opens, from the pitcher's glove to the batter's spikes.</summary>
    static readonly int[] slots = [0, 2, 1, 3, 4, 0, 2, 1, 3, 4];

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source)
    {
        var trees = new Lazy<SourceRows<TreeLine>>(() => source.Read<TreeLine>("trees"));
        return new()
        {
            ["TendencyDefine"] = table =>
            {
                foreach (var tree in trees.Value) table.Row(tree.Id, Styles + tree.Id, tree.IsForPitchers ? "TendencyTreePitcher" : "TendencyTree");
            },
            ["TendencyList"] = table =>
            {
                foreach (var tree in trees.Value)
                    for (int i = 0; i < tree.Nodes.Count; i++) WriteNode(table, tree, i);
            },
        };
    }

    static void WriteNode(TableText table, TreeLine tree, int index)
    {
        var (kind, amount, points) = tree.Nodes[index];
        var (row, before) = (tree.IsForPitchers ? pitchers : batters)[index];
        bool slot = kind is >= TendencyType.S_UnlockPGlove and <= TendencyType.S_UnlockBSpike, play = kind >= TendencyType.M_JumpCatch;
        // The campaign has a text, but no number of its own.
        var (range, place) = kind switch
        {
            TendencyType.P_AllStatInSeason or TendencyType.B_AllStatInSeason => (PlayerTendency.RangeType.Season, 2),
            TendencyType.P_AllStatInPvp or TendencyType.B_AllStatInPvp => (PlayerTendency.RangeType.Versus, 3),
            TendencyType.P_AllStatInCampaign or TendencyType.B_AllStatInCampaign => (PlayerTendency.RangeType.All, 4),
            _ => (PlayerTendency.RangeType.All, 1),
        };
        var lines = new List<int>();
        for (int i = 0; i < 3; i++) lines.AddRange(i < before.Length ? [before[i].Node, (int)before[i].Line] : [0, (int)Max]);
        table.Row(tree.Id, index + 1, "", row, Names + (int)kind, Descriptions + (int)kind, range, Ranges + place, kind,
            slot || play ? PlayerTendency.ValueType.None : PlayerTendency.ValueType.Absolute, slot ? slots[kind - TendencyType.S_UnlockPGlove] : amount, points,
            $"tree_{Icon(kind)}", lines, 10 + row * 5, slot || play ? 2 : 1, Effects + (int)kind);
    }

    static string Icon(TendencyType kind) => kind switch
    {
        TendencyType.B_ContactHit => "contact",
        TendencyType.B_BatControl => "bat_control",
        TendencyType.B_Impact => "power",
        TendencyType.B_FollowSwing => "follow",
        TendencyType.R_RunningSense => "speed",
        TendencyType.R_StealSense => "steal",
        TendencyType.D_Stability => "glove",
        TendencyType.D_Agility => "range",
        TendencyType.D_ThrowPower => "arm",
        TendencyType.D_ThrowBalance => "accuracy",
        TendencyType.P_Control => "pitch",
        TendencyType.P_BallPower => "stuff",
        TendencyType.P_Movement => "movement",
        TendencyType.P_VelocityMax => "velocity",
        TendencyType.P_Stamina => "stamina",
        TendencyType.P_Mental => "mental",
        TendencyType.P_AllStatInSeason or TendencyType.B_AllStatInSeason => "season",
        TendencyType.P_AllStatInPvp or TendencyType.B_AllStatInPvp => "ranked",
        TendencyType.P_AllStatInCampaign or TendencyType.B_AllStatInCampaign => "campaign",
        < TendencyType.S_UnlockPGlove => "all",
        TendencyType.S_UnlockPGlove => "slot_glove",
        TendencyType.S_UnlockPSunglass or TendencyType.S_UnlockBSunglass => "slot_goggles",
        TendencyType.S_UnlockNecklace => "slot_necklace",
        TendencyType.S_UnlockRosinBag => "slot_rosin",
        TendencyType.S_UnlockPSpike or TendencyType.S_UnlockBSpike => "slot_spikes",
        TendencyType.S_UnlockBat => "slot_bat",
        TendencyType.S_UnlockBGlove => "slot_gloves",
        TendencyType.S_UnlockGuard => "slot_guard",
        TendencyType.M_DivingCatch => "dive",
        TendencyType.M_FenceCatch or TendencyType.M_FoulFenceCatch => "fence",
        TendencyType.M_LineDriveCatchDefender or TendencyType.M_LineDriveCatchPitcher => "liner",
        TendencyType.M_BareHandCatch => "barehand",
        TendencyType.M_RunningThrow => "run_throw",
        _ => "play",
    };
}

/// <summary>A tree as the source has it.</summary>
sealed class TreeLine : IKeyedRow
{
    public int Id;
    public readonly List<(TendencyType Kind, int Amount, int Points)> Nodes = [];

    /// <summary>True if the first node raises an ability of pitchers.</summary>
    public bool IsForPitchers => Nodes[0].Kind is >= TendencyType.P_Control and <= TendencyType.P_Mental;

    public int Key => Id;

    public void Read(ref Cells cells)
    {
        Id = cells.Int();
        // The name of the tree, which is only for people who read the source.
        cells.Skip();
        for (int i = 0; i < 15; i++)
        {
            // KIND+AMOUNT*POINTS. A node that opens a slot has no amount.
            var parts = cells.Text().Trim().Split('+', '*');
            int amount = 0;
            if (!Enum.TryParse(parts[0], out TendencyType kind) || parts.Length < 2 || !int.TryParse(parts[^1], out int points) || parts.Length > 2 && !int.TryParse(parts[1], out amount)) throw cells.Fault("a node such as B_ContactHit+3*4 belongs here");
            Nodes.Add((kind, amount, points));
        }
    }
}
