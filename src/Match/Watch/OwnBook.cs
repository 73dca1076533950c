using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>Everybody's line as the umpire keeps it. Where a play can be judged in two ways, he goes by what is written.</summary>
sealed class OwnBook(Action<string> say)
{
    readonly Dictionary<PlayerRecorder, (int[] Bat, int[] Pitch)> lines = [];

    /// <summary>As they stand now, they are right.</summary>
    public void Copy(GameRecorder books)
    {
        lines.Clear();
        foreach (var side in (ReadOnlySpan<TeamRecorder>)[books.awayTeam, books.homeTeam])
            foreach (var man in side.playerRecorders) lines[man] = ([.. man.batterRecord.record], [.. man.pitcherRecord.record]);
    }

    /// <summary>What the play has brought him in the match's book.</summary>
    public int Written(PlayerRecorder? man, Bat what) => man != null && lines.TryGetValue(man, out var line) ? man.GetRecord(what) - line.Bat[(int)what] : 0;

    public void Count(PlayerRecorder? man, Bat what) => Count(man, what, 1, 1);
    public void Count(PlayerRecorder? man, Pitch what, int times = 1) => Count(man, what, times, times);

    /// <returns>How often it was.</returns>
    public int Count(PlayerRecorder? man, Bat what, int least, int most) => man != null && lines.TryGetValue(man, out var line) ? Count(ref line.Bat[(int)what], man.GetRecord(what), least, most) : 0;
    public int Count(PlayerRecorder? man, Pitch what, int least, int most) => man != null && lines.TryGetValue(man, out var line) ? Count(ref line.Pitch[(int)what], man.GetRecord(what), least, most) : 0;

    static int Count(ref int own, int written, int least, int most)
    {
        int times = Math.Clamp(written - own, least, most);
        own += times;
        return times;
    }

    /// <summary>Tells of each difference once. What pitchers are credited with is open until the end.</summary>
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
