using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>
/// Checks which pitchers got the win, the loss, saves and holds. The winner was pitching when his club took the lead for
/// good, the loser is responsible for the run that gave it this lead, and a save needs a lead that was in danger.
/// </summary>
sealed class CreditRules(Action<string> say)
{
    const int StarterOuts = 15, LongOuts = 9, InningOuts = 3, ShortLead = 3, NextBatters = 2;

    PlayerRecorder? winner, loser;
    /// <summary>True if some of the runs so far were charged to nobody. The match's own rules may then find another loser.</summary>
    bool isLossOpen;
    /// <summary>
    /// False if the check started in the middle of the match and the score hasn't been tied since. Winner and loser aren't
    /// known then.
    /// </summary>
    bool isKnown;
    /// <summary>The home club's runs minus the away club's.</summary>
    int lead;
    /// <summary>The lead of each relief pitcher's club when he came in, and how many men were on base.</summary>
    readonly Dictionary<PlayerRecorder, (int Ahead, int Runners)> relief = [];

    public void Renew()
    {
        isKnown = false;
        relief.Clear();
    }

    /// <summary>Called when a play begins.</summary>
    public void See(GameRecorder books, TeamRecorder field, int runners)
    {
        lead = books.homeTeam.Runs - books.awayTeam.Runs;
        isKnown |= lead == 0;
        if (field.Staff.Count > 1) relief.TryAdd(LastOf(field), (field == books.homeTeam ? lead : -lead, runners));
    }

    /// <summary>Called when a run scores, with the pitcher who is responsible for it.</summary>
    public void Score(GameRecorder books, InningType half, PlayerRecorder? pitcher)
    {
        var (side, field, step) = half == InningType.Top ? (books.awayTeam, books.homeTeam, -1) : (books.homeTeam, books.awayTeam, 1);
        lead += step;
        isKnown |= lead == 0;
        if (lead != step) return;
        int last = side.Staff.Count - 1;
        while (last > 0 && side.Of(side.Staff[last], Pitch.Outs) == 0) last--;
        (winner, loser) = (side.playerRecorders[side.Staff[last]], pitcher);
        int earned = 0;
        foreach (int place in field.Staff) earned += field.Of(place, Pitch.ER);
        isLossOpen = earned < side.Runs;
    }

    /// <summary>
    /// True if he came in with a lead that could soon be lost, or pitched long and well with a larger one. Such a lead could be tied
    /// by the men on base and the next two batters.
    /// </summary>
    bool HasKeptLead(PlayerRecorder man)
    {
        int outs = man.GetRecord(Pitch.Outs);
        return relief.TryGetValue(man, out var entry) && entry.Ahead is > 0 and var ahead && (ahead <= entry.Runners + NextBatters || ahead <= ShortLead && outs >= InningOuts
            || outs >= LongOuts && man.GetRecord(Pitch.ER) <= IngameCommonTBL.GetData(IngameCommonData.Inn3_SaveCondition));
    }

    static PlayerRecorder LastOf(TeamRecorder side) => side.playerRecorders[side.Staff[^1]];

    /// <summary>Called when the match's statistics are complete.</summary>
    public void End(GameRecorder books)
    {
        if (!isKnown || lead != 0 && winner == null) return;
        var (won, lost, saved) = (Who(Pitch.Win), Who(Pitch.Lose), Who(Pitch.Save));
        if (lead == 0)
        {
            if ((won ?? lost ?? saved) is { } any) say($"{OwnBook.Name(any)} is credited with a tie");
            return;
        }
        var (ahead, behind) = lead > 0 ? (books.homeTeam, books.awayTeam) : (books.awayTeam, books.homeTeam);
        // A starter with fewer than five innings can't win. Then one of the pitchers after him does.
        bool isShort = winner!.pitcherOrder == 1 && ahead.Staff.Count > 1 && winner.GetRecord(Pitch.Outs) < StarterOuts;
        if (isShort ? won == winner || won?.teamRecorder != ahead : won != winner) say($"the win is that of {OwnBook.Name(winner)}, not of {OwnBook.Name(won)}");
        // The loss may also go to a later pitcher of the club, if he has let in further runs.
        if (lost != loser && loser != null && !isLossOpen && !(lost?.teamRecorder == behind && lost.pitcherOrder > loser.pitcherOrder)) say($"the loss is that of {OwnBook.Name(loser)}, not of {OwnBook.Name(lost)}");
        var last = LastOf(ahead);
        var saver = last != won && HasKeptLead(last) ? last : null;
        if (saved != saver) say($"the save is that of {OwnBook.Name(saver)}, not of {OwnBook.Name(saved)}");
        foreach (var side in (ReadOnlySpan<TeamRecorder>)[ahead, behind])
            foreach (int place in side.Staff)
                if (side.Of(place, Pitch.Hold) > 0 && side.playerRecorders[place] is var man && relief.ContainsKey(man) && !HasKeptLead(man)) say($"{OwnBook.Name(man)} has a hold without a lead in danger");

        PlayerRecorder? Who(Pitch credit)
        {
            foreach (var side in (ReadOnlySpan<TeamRecorder>)[books.awayTeam, books.homeTeam])
                foreach (int place in side.Staff)
                    if (side.Of(place, credit) > 0) return side.playerRecorders[place];
            return null;
        }
    }
}
