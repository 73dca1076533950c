using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>
/// The players' statistics as this check counts them. If a play can be scored in two ways, it accepts the match's decision.
/// </summary>
sealed class OwnBook(Action<string> say)
{
    readonly Dictionary<PlayerRecorder, (int[] Bat, int[] Pitch)> lines = [];

    /// <summary>Takes the match's current statistics as correct.</summary>
    public void Copy(GameRecorder books)
    {
        lines.Clear();
        foreach (var side in (ReadOnlySpan<TeamRecorder>)[books.awayTeam, books.homeTeam])
            foreach (var man in side.playerRecorders) lines[man] = ([.. man.batterRecord.record], [.. man.pitcherRecord.record]);
    }

    /// <summary>How much this play has added to the player's statistic in the match.</summary>
    public int Written(PlayerRecorder? man, Bat what) => man != null && lines.TryGetValue(man, out var line) ? man.GetRecord(what) - line.Bat[(int)what] : 0;

    public void Count(PlayerRecorder? man, Bat what) => Count(man, what, 1, 1);
    public void Count(PlayerRecorder? man, Pitch what, int times = 1) => Count(man, what, times, times);

    /// <returns>How many were counted: as many as the match has, within the two limits.</returns>
    public int Count(PlayerRecorder? man, Bat what, int least, int most) => man != null && lines.TryGetValue(man, out var line) ? Count(ref line.Bat[(int)what], man.GetRecord(what), least, most) : 0;
    public int Count(PlayerRecorder? man, Pitch what, int least, int most) => man != null && lines.TryGetValue(man, out var line) ? Count(ref line.Pitch[(int)what], man.GetRecord(what), least, most) : 0;

    static int Count(ref int own, int written, int least, int most)
    {
        int times = Math.Clamp(written - own, least, most);
        own += times;
        return times;
    }

    /// <summary>
    /// Reports each difference from the match's statistics once. Wins, losses, saves and holds aren't compared, because they
    /// are open until the end.
    /// </summary>
    public void Compare()
    {
        foreach (var (man, (bat, pitch)) in lines)
        {
            for (var what = Bat.Bat; what < Bat.RecordMax; what++)
                if (man.GetRecord(what) != bat[(int)what]) Tell(man, what, man.GetRecord(what), ref bat[(int)what]);
            for (var what = Pitch.Outs; what < Pitch.RecordMax; what++)
                if (man.GetRecord(what) != pitch[(int)what] && what is not (>= Pitch.Win and <= Pitch.Save or >= Pitch.QS and <= Pitch.Hold)) Tell(man, what, man.GetRecord(what), ref pitch[(int)what]);
        }
    }

    void Tell(PlayerRecorder man, Enum what, int written, ref int own)
    {
        say($"{Name(man)} has {what} {written} in the book, and {own} by the plays");
        own = written;
    }

    public static string Name(PlayerRecorder? man) => man == null ? "nobody" : PlayerTBL.GetData(man.cardTID)?.fullName ?? $"{man.cardTID}";
}
