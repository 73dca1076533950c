/*
 * Adds pitch counts and rates, orders for player lists and a few shortcuts to the match data. The
 * comparisons build on each other: a tie in the lineup is settled by changeSeq.
 */
using Ballclub.Match;

namespace Ballclub;

public partial class PitchUseRate
{
    public void AddPitchCount(PitchType type)
    {
        // A type that isn't in the list is ignored, so it doesn't enter the total either.
        if (Find(type) is { } pitch) pitch.count++;
    }

    /// <summary>
    /// Divisor for GetPitchUseRate: 3 sliders among 12 pitches give 25. The rate checks its own
    /// count first, so it never divides by zero.
    /// </summary>
    public int GetAllPitchCount() => pitchData.Sum(static pitch => pitch.count);
    public int GetPitchUseCount(PitchType type) => Find(type)?.count ?? 0;

    /// <summary>In percent.</summary>
    public float GetPitchUseRate(PitchType type) => GetPitchUseCount(type) is var count and > 0 ? (float)count / GetAllPitchCount() * 100 : 0;
}

public sealed partial class MatchDetailTeam
{
    /// <summary>Puts the current pitcher first.</summary>
    public int CompareIndex(MatchPlayerData left, MatchPlayerData right) =>
        (right.lineupIndex == pitcherIndex).CompareTo(left.lineupIndex == pitcherIndex) is not 0 and var order ? order : ComparePitcher(left, right);

    public static int ComparePitcher(MatchPlayerData left, MatchPlayerData right) => left.changeSeq.CompareTo(right.changeSeq);
    /// <summary>
    /// Players who shared a place in the lineup stay together, the lower changeSeq first.
    /// </summary>
    public static int CompareBatter(MatchPlayerData left, MatchPlayerData right) => CompareByLineupIndex(left, right) is not 0 and var order ? order : ComparePitcher(left, right);
    public static int CompareByLineupIndex(MatchPlayerData left, MatchPlayerData right) => left.lineupIndex.CompareTo(right.lineupIndex);
}

public static partial class GameData
{
    public static GameSubMode matchSubMode => matchDataMgr?.gameSubMode ?? GameSubMode.None;
}

public sealed partial class MatchPlayerData
{
    public bool recordType => isPitcher;
    public void SetModePitchCount(int count) => modePitchCount = count;
    public int modePitchCount { get; private set; }

    public float Inning => RecordCalc.Inning(Of(PitcherRecord.Type.Outs));
    public string InningString => RecordCalc.InningString(Of(PitcherRecord.Type.Outs));
}
