using Ballclub.Platform.Base;
using static Ballclub.IngameDirectionType;

namespace Ballclub.Tools;

/// <summary>The scenes that a match asks for exist, with cameras of their own, and a chain of them ends.</summary>
sealed class DirectionRule : ITableRule
{
    static readonly IngameDirectionType[] asked =
    [
        Wait_01, Start, Lineup_Def, PitcherAdmission_L, PitcherAdmission_R, BatterAdmission_L, BatterAdmission_R,
        HitByPitch_L, HitByPitch_R, IntentionalWalk_L, IntentionalWalk_R, Balls_L, Balls_R, ThrowEnd_Steal3B_Att,
        ThrowEnd_Steal3B_Def, ThrowEnd_Steal2B_Att, ThrowEnd_Steal2B_Def, Looking_StrikeOut_L, Looking_StrikeOut_R,
        StrikeOut_L, StrikeOut_R, StrikeOut_Change_L, StrikeOut_Change_R, StrikeOut_Pitcher_L, StrikeOut_Pitcher_R,
        Hold_1B, Hold_2B_Att, Hold_2B_Def, Hold_3B, Homerun_L, Homerun_R, HomeRun_base1, HomeRun_Score1, HomeRun_Score2,
        HomeRun_Score3, HomeRun_Score4, ChangeInning, ChangePitcher_L, ChangePitcher_R, ChangeCatcher, ChangeDefender,
        ChangeBatter_L, ChangeBatter_R, ChangeRunner, GameEnd, Contend_base1, Contend_home, Defense_Win_P_C_Ceremony_L,
        Defense_Win_P_C_Ceremony_R, Draw_L_Pitcher, Draw_R_Pitcher, Goodbye_Hit_Team_Run, Goodbye_Homerun_Runner,
        Goodbye_BaseRunning_Ceremony
    ];

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var rows = tables.Lines<IngameDirectionConditionData>().ToList();
        if (rows.Count == 0) yield break;
        var scenes = rows.ToLookup(static l => l.Row.type);
        foreach (var type in asked)
            if (!scenes.Contains(type)) yield return rows[^1].Line.Fault(0, $"a scene {type} is missing");
        var shots = tables.Rows<CameraData>().Select(static shot => shot.type).ToHashSet();
        var motions = ResourceCaching.FindDirectingAnimation()?.Clips.Select(static clip => clip.Name).ToHashSet();
        var groups = new HashSet<(IngameDirectionType, int)>();
        foreach (var (row, line) in rows)
        {
            if (row.camType.Length > 1 && shots.Count > 0 && !(Enum.TryParse<CameraType>(row.camType, out var shot) && shots.Contains(shot)))
                yield return line.Fault(3, $"there is no shot {row.camType}");
            if (row.motion.Length > 0 && motions?.Contains(row.motion) == false) yield return line.Fault(9, $"there is no motion {row.motion}; {Fault.Valid(row.motion, motions)}");
            if (row.nextDirection != None && !scenes.Contains(row.nextDirection)) yield return line.Fault(18, $"there is no scene {row.nextDirection}");
            if (groups.Add((row.type, row.directionLink)) && row.probability == 0) yield return line.Fault(19, "the scene is never drawn: the first row of a group has its weight");
            if (IsEndless(row)) yield return line.Fault(18, $"{row.nextDirection} leads back to {row.type}");
        }

        bool IsEndless(IngameDirectionConditionData row)
        {
            var seen = new HashSet<IngameDirectionType>();
            var next = new Queue<IngameDirectionType>([row.nextDirection]);
            while (next.TryDequeue(out var type))
            {
                if (type == row.type) return true;
                if (type == None || !seen.Add(type)) continue;
                foreach (var (following, _) in scenes[type]) next.Enqueue(following.nextDirection);
            }
            return false;
        }
    }
}

/// <summary>What a shot is to travel by exists.</summary>
sealed class CameraClipRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var (shot, line) in tables.Lines<CameraData>())
            if (shot.animationClip is { } name && CameraClip.Find(name) == null) yield return line.Fault(16, $"there is no clip {name} in {CameraClip.File}");
    }
}

/// <summary>What is sharp belongs to a shot that exists.</summary>
sealed class FocusRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var shots = tables.Rows<CameraData>().Select(static shot => (shot.no, shot.type)).ToHashSet();
        foreach (var (focus, line) in tables.Lines<CameraData.DOF>())
            if (!shots.Contains((focus.no, focus.type))) yield return line.Fault(0, $"there is no shot {focus.no} of {focus.type}");
    }
}

/// <summary>Every situation has something to say, and always: one line of a group depends on nothing.</summary>
sealed class CommentaryRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var situations = tables.Lines<CommentatorData>().ToDictionary(static l => l.Row.Type);
        foreach (var (row, line) in situations.Values)
            if (!row.CommentatorList.Any(static group => group > 0)) yield return line.Fault(3, $"nothing is said at {row.Type}");
        if (situations.TryGetValue(CommentarySituation.WildPitch, out var wild) && situations.TryGetValue(CommentarySituation.Ball, out var ball) && wild.Row.Priority <= ball.Row.Priority)
            yield return wild.Line.Fault(2, "a wild pitch is a ball too: it must cut in on the call of the ball");
        foreach (var group in tables.Lines<CommentatorListData>().GroupBy(static l => l.Row.groupID))
            if (!group.Any(static l => l.Row.Func == CommentatorFuncType.Random)) yield return group.Last().Line.Fault(3, $"group {group.Key} may have nothing to say: a line with Random is missing");
    }
}
