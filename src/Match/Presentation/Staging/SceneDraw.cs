using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>Draws one of the ways to show a scene. Those that one has just seen rest.</summary>
sealed class SceneDraw
{
    readonly List<IngameDirectionConditionTBL.Group> candidates = [];
    /// <summary>How the last batters have come to bat, of either hand: the next ones are seen in other ways.</summary>
    readonly Queue<int> lastWays = [];
    const int WaysToRest = 4;
    /// <summary>How each other scene was last shown.</summary>
    readonly IngameDirectionConditionTBL.Group?[] shown = new IngameDirectionConditionTBL.Group?[Enum.GetValues<IngameDirectionType>().Length];

    IngameDirectionType type;
    List<IngameDirectionConditionTBL.Group> ways = [];
    /// <summary>The weights of those that can be drawn, and of those that rest.</summary>
    int total, resting;

    bool isComing => type is IngameDirectionType.BatterAdmission_L or IngameDirectionType.BatterAdmission_R;

    public void Begin(IngameDirectionType type, List<IngameDirectionConditionTBL.Group> ways)
    {
        (this.type, this.ways, total, resting) = (type, ways, 0, 0);
        candidates.Clear();
    }

    /// <summary>One that fits.</summary>
    public void Add(IngameDirectionConditionTBL.Group way)
    {
        if (isComing ? lastWays.Contains(ways.IndexOf(way)) : way == shown[(int)type]) resting += way.rows[0].probability;
        else
        {
            candidates.Add(way);
            total += way.rows[0].probability;
        }
    }

    public IngameDirectionConditionTBL.Group? Take()
    {
        if (candidates.Count == 0 && resting > 0)
        {
            // No other one fits.
            candidates.Add(shown[(int)type]!);
            (total, resting) = (resting, 0);
        }
        if (Draw() is not { } chosen) return null;
        shown[(int)type] = chosen;
        if (!isComing) return chosen;
        if (lastWays.Count == WaysToRest) lastWays.Dequeue();
        lastWays.Enqueue(ways.IndexOf(chosen));
        return chosen;
    }

    /// <summary>
    /// Weights that don't add up to 100 leave a chance for nothing. Scenes differ in length and put people somewhere, so the match's
    /// own chance draws them.
    /// </summary>
    IngameDirectionConditionTBL.Group? Draw()
    {
        if (candidates.Count == 0) return null;
        int left = Chance.Match.Range(0, Math.Max(total, 100 - resting));
        foreach (var way in candidates)
            if ((left -= way.rows[0].probability) < 0) return way;
        return null;
    }
}
