namespace Ballclub.Match;

/// <summary>A substitution, as messages contain it.</summary>
public readonly record struct MatchChange(int Number, byte Inning, InningType Half, int Out, int In)
{
    public static MatchChange Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), (InningType)body.ReadByte(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Number);
        to.Serialize(Inning);
        to.Serialize((byte)Half);
        to.Serialize(Out);
        to.Serialize(In);
    }
}

/// <summary>The kinds of plays that a result sheet lists. Players' files contain these numbers, so they must not change.</summary>
public enum HighlightType { None = 0, FinalHit = 1, HomeRun = 2, Hit3 = 3, Hit2 = 4, Steal = 5 }

public readonly record struct MatchHighlight(HighlightType Type, byte Inning, int Card);

/// <summary>
/// The progress of a team in a match. Players' files contain it with these names, so they must not change. Lines has place, type
/// and value of every statistic that isn't 0.
/// </summary>
public sealed record SideProgress(
    int Next, int[] Innings, int[] Staff, int PitchCount, float UsedStamina, int HoldCondition, int Hits, int Walks, int Errors, int[] Lines, MatchChange[] Changes,
    MatchHighlight[] Highlights, MatchHighlight LeadHit);

/// <summary>One team in a match: who plays, and what everybody has done so far.</summary>
public sealed partial class MatchSide : IPitchingStaff
{
    /// <summary>Places of the roster: 9 who bat, 5 on the bench, 12 pitchers.</summary>
    public const int Places = (int)PlayerLineupIndexType.Max, Order = 9, FirstPitcher = (int)PlayerLineupIndexType.SP1;

    readonly int[][] lines = new int[Places][];

    readonly MatchCard[] cards;

    MatchSide(int team, IReadOnlyList<MatchCard> cards)
    {
        (Team, this.cards) = (team, [.. cards]);
        for (int i = 0; i < Places; i++) lines[i] = new int[RecordCount.Max];
        Refresh();
    }

    public MatchSide(int team, IReadOnlyList<MatchCard> cards, int starter) : this(team, cards)
    {
        for (int i = 0; i < Order; i++) Count(i, BatterRecord.Type.Game);
        Enter(FirstPitcher + starter);
    }

    /// <summary>Restores a team from its stored progress. The cards are those that started the match.</summary>
    public MatchSide(int team, IReadOnlyList<MatchCard> cards, SideProgress progress) : this(team, cards)
    {
        foreach (var change in progress.Changes) Seat(PlaceOf(change.Out), PlaceOf(change.In));
        Refresh();
        Next = progress.Next;
        Innings.AddRange(progress.Innings);
        Runs = progress.Innings.Sum();
        Staff.AddRange(progress.Staff);
        Changes.AddRange(progress.Changes);
        Highlights.AddRange(progress.Highlights);
        LeadHit = progress.LeadHit;
        (PitchCount, UsedStamina, HoldCondition) = (progress.PitchCount, progress.UsedStamina, progress.HoldCondition);
        (Hits, Walks, Errors) = (progress.Hits, progress.Walks, progress.Errors);
        for (int i = 0; i < progress.Lines.Length; i += 3) lines[progress.Lines[i]][progress.Lines[i + 1]] = progress.Lines[i + 2];
    }

    public SideProgress Progress
    {
        get
        {
            var all = new List<int>();
            for (int place = 0; place < Places; place++)
                for (int type = 0; type < RecordCount.Max; type++)
                    if (lines[place][type] is not 0 and var value) all.AddRange([place, type, value]);
            return new SideProgress(Next, [.. Innings], [.. Staff], PitchCount, UsedStamina, HoldCondition, Hits, Walks, Errors, [.. all], [.. Changes], [.. Highlights], LeadHit);
        }
    }

    public int Team { get; }
    /// <summary>By place in the roster; the first nine bat in this order.</summary>
    public IReadOnlyList<MatchCard> Cards => cards;

    /// <summary>Who bats next, from 0 to 8.</summary>
    public int Next { get; set; }
    public int Runs { get; private set; }
    public int Hits { get; set; }
    public int Walks { get; set; }
    public int Errors { get; set; }
    /// <summary>Runs by inning, the first one in place 0.</summary>
    public List<int> Innings { get; } = [];
    /// <summary>The places of all pitchers so far. The last one is the current pitcher.</summary>
    public List<int> Staff { get; } = [];
    public List<MatchChange> Changes { get; } = [];
    public List<MatchHighlight> Highlights { get; } = [];
    /// <summary>The hit that brought the current lead, or none.</summary>
    public MatchHighlight LeadHit { get; set; }
    /// <summary>How many outs the pitcher in line for a save or a hold must get in all.</summary>
    public int HoldCondition { get; set; }

    public int Pitcher => Staff[^1];
    public int PitchCount { get; private set; }
    public float UsedStamina { get; private set; }

    /// <summary>Averages over the players of each part of the field.</summary>
    public float InfieldHands { get; private set; }
    public float InfieldArms { get; private set; }
    public float OutfieldLegs { get; private set; }
    public float OutfieldArms { get; private set; }
    public float CatcherArm { get; private set; }

    public ReadOnlySpan<int> Line(int place) => lines[place];
    public int Of(int place, PitcherRecord.Type type) => lines[place][(int)type];
    public int Of(int place, BatterRecord.Type type) => lines[place][(int)type];
    public void Count(int place, BatterRecord.Type type, int by = 1) => lines[place][(int)type] += by;
    public void Count(int place, PitcherRecord.Type type, int by = 1) => lines[place][(int)type] += by;

    public void Enter(int pitcher)
    {
        Staff.Add(pitcher);
        Count(pitcher, PitcherRecord.Type.Game);
        (PitchCount, UsedStamina) = (0, 0);
    }

    public void Throw(int pitches, float stamina)
    {
        PitchCount += pitches;
        UsedStamina += stamina;
    }

    public void Score(int inning, int runs)
    {
        while (Innings.Count < inning) Innings.Add(0);
        Innings[inning - 1] += runs;
        Runs += runs;
    }

    /// <summary>Calculates the averages of the defence again after a change in the field.</summary>
    public void Refresh()
    {
        InfieldHands = Mean(static c => c[PlayerDetailStat.D_Stability], PlayerPosition.SS, PlayerPosition.SB, PlayerPosition.TB);
        InfieldArms = Mean(static c => c[PlayerDetailStat.D_ThrowPower], PlayerPosition.SS, PlayerPosition.SB, PlayerPosition.TB);
        OutfieldLegs = Mean(static c => c[PlayerDetailStat.D_Agility], PlayerPosition.LF, PlayerPosition.CF, PlayerPosition.RF);
        OutfieldArms = Mean(static c => c[PlayerDetailStat.D_ThrowPower], PlayerPosition.LF, PlayerPosition.CF, PlayerPosition.RF);
        CatcherArm = Mean(static c => c[PlayerStat.D_Throw], PlayerPosition.C);
    }

    float Mean(Func<MatchCard, float> value, params ReadOnlySpan<PlayerPosition> positions)
    {
        float sum = 0;
        for (int i = 0; i < Order; i++)
            if (positions.Contains(Cards[i].Position)) sum += value(Cards[i]);
        return sum / positions.Length;
    }
}
