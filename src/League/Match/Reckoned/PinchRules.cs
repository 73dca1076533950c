using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// Decides when the computer uses a pinch hitter, and whom. Reads the tables AiBatterChange,
/// AiBatterChangeDefine and AIBatterChangeCondition.
/// </summary>
public sealed class PinchRules(Func<string, byte[]> table)
{
    readonly List<float[]> weights = ReliefRules.Read(table, "AiBatterChange", 1, 1), chances = ReliefRules.Read(table, "AiBatterChangeDefine", 0, 3);
    readonly List<float[]> choices = ReliefRules.Read(table, "AIBatterChangeCondition", 0, 9);

    /// <summary>Returns the pinch hitter's place on the bench, or -1 if the next batter stays in.</summary>
    /// <param name="behind">The number of runs by which the team is behind.</param>
    public int Choose(MatchSide side, MatchCard pitcher, int inning, InningType half, int behind, Chance chance)
    {
        int batter = side.Next;
        if (side.Of(batter, BatterRecord.Type.Bat) == 0) return -1;
        int points = Points(type => weights[(int)type][0], type => side.Of(batter, type), inning);
        float percent = chances.Find(row => row[0] <= points && points < row[1])?[2] ?? 0;
        if (percent <= 0 || 100 * chance.Value > percent) return -1;
        foreach (var row in choices)
        {
            if (row[0] != inning || !ReliefRules.IsScore((int)row[1], row[2], row[3], behind) || row[4] != (int)half) continue;
            for (int place = MatchSide.Order; place < MatchSide.FirstPitcher; place++)
                if (side.IsFresh(place) && IsBetter(side.Cards[place], side.Cards[batter], pitcher, row)) return place;
        }
        return -1;
    }

    /// <summary>Returns the points that speak for a pinch hitter. Played matches use them too.</summary>
    /// <param name="line">What the batter has done in this match.</param>
    public static int Points(Func<AIBatterChangePointType, float> weight, Func<BatterRecord.Type, int> line, int inning)
    {
        float points = inning switch
        {
            7 => weight(AIBatterChangePointType.B_ChangePoint_7Inn_Point),
            8 => weight(AIBatterChangePointType.B_ChangePoint_8Inn_Point),
            // Extra innings count like the ninth.
            >= 9 and <= 12 => weight(AIBatterChangePointType.B_ChangePoint_9Inn_Point),
            _ => 0,
        };
        if (line(BatterRecord.Type.Hit1) + line(BatterRecord.Type.Hit2) + line(BatterRecord.Type.Hit3) + line(BatterRecord.Type.Homerun) == 0)
        {
            int bats = line(BatterRecord.Type.Bat);
            if (bats == weight(AIBatterChangePointType.B_ChangePoint_AB1)) points += weight(AIBatterChangePointType.B_ChangePoint_AB1Point);
            if (bats == weight(AIBatterChangePointType.B_ChangePoint_AB2)) points += weight(AIBatterChangePointType.B_ChangePoint_AB2Point);
            if (bats >= weight(AIBatterChangePointType.B_ChangePoint_AB3)) points += weight(AIBatterChangePointType.B_ChangePoint_AB3Point);
        }
        return (int)(points + line(BatterRecord.Type.StrikeOut) * weight(AIBatterChangePointType.B_ChangePoint_SO));
    }

    /// <summary>
    /// Checks the last cells of a row: whether a pinch hitter must be able to play the batter's position, whether he must bat
    /// from the side opposite to the pitcher's arm, and how much better his contact and power must be.
    /// </summary>
    static bool IsBetter(MatchCard candidate, MatchCard batter, MatchCard pitcher, float[] row) =>
        (row[5] <= 0 || candidate.CanPlay(batter.Position)) && (row[6] <= 0 || candidate.IsLeft != pitcher.IsLeft)
            && IsAhead(candidate[PlayerStat.B_Contact] - batter[PlayerStat.B_Contact], row[7]) && IsAhead(candidate[PlayerStat.B_Power] - batter[PlayerStat.B_Power], row[8]);

    static bool IsAhead(float gap, float least) => least <= 0 || gap >= least;
}
