using Ballclub.Match;

namespace Ballclub.Season;

// Messages between client and game server about a season. The Read and Write of each record must match.

/// <summary>A player's statistics of a whole season with a club.</summary>
public readonly record struct SeasonLine(int Team, PlayerLine Line)
{
    public static SeasonLine Read(PacketRead body) => new(body.ReadInt32(), PlayerLine.Read(body));

    /// <summary>A batter's or a pitcher's record.</summary>
    public IRecord ToRecord(bool isPitcher)
    {
        if (isPitcher)
        {
            var pitcher = new PitcherRecord(Line.Player, Line.Player, Team);
            for (int i = 0; i < Line.Values.Length; i++) pitcher[i] = Line.Values[i];
            return pitcher;
        }
        var batter = new BatterRecord(Line.Player, Line.Player, Team);
        for (int i = 0; i < Line.Values.Length; i++) batter[i] = Line.Values[i];
        return batter;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Team);
        Line.Write(to);
    }
}

/// <summary>The state of the account's season.</summary>
/// <param name="Round">The last finished round.</param>
/// <param name="Ordered">How many games were ordered last. <paramref name="Remaining"/> of them haven't been played yet.</param>
public sealed record SeasonState(
    SeriesType Series, int Team, byte Difficulty, int Round, int Match, byte Ordered, byte Remaining, int Speed, byte Roster, List<TeamStanding> Standings, List<SeasonLine> Lines)
{
    public static SeasonState Read(PacketRead body)
    {
        var state = new SeasonState((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadByte(), body.ReadInt32(), body.ReadByte(),
            body.ReadList(TeamStanding.Read), []);
        for (int left = body.ReadUInt16(); left > 0; left--) state.Lines.Add(SeasonLine.Read(body));
        return state;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize(Team);
        to.Serialize(Difficulty);
        to.Serialize(Round);
        to.Serialize(Match);
        to.Serialize(Ordered);
        to.Serialize(Remaining);
        to.Serialize(Speed);
        to.Serialize(Roster);
        to.SerializeList(Standings, static (to, team) => team.Write(to));
        to.Serialize(checked((ushort)Lines.Count));
        foreach (var line in Lines) line.Write(to);
    }
}

/// <summary>The club for the next season, and the remaining money.</summary>
public readonly record struct SeasonClub(int Team, int Gold, int Cash)
{
    public static SeasonClub Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Team);
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}

/// <summary>An account's results at a difficulty.</summary>
public readonly record struct DifficultyProgress(byte Difficulty, int Plays, int Clears, int Titles, int Minutes, int Win, int Lose, int Draw)
{
    public static DifficultyProgress Read(PacketRead body) =>
        new(body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Difficulty);
        foreach (int value in (ReadOnlySpan<int>)[Plays, Clears, Titles, Minutes, Win, Lose, Draw]) to.Serialize(value);
    }
}

/// <summary>A finished game. If it is one of the player's own, it has a reward until he collects it.</summary>
public readonly record struct RoundResult(int Round, int Match, int AwayTeam, int HomeTeam, int AwayScore, int HomeScore, int Seconds, bool IsRewarded)
{
    public static RoundResult Read(PacketRead body) =>
        new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadByte() != 0);

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Round, Match, AwayTeam, HomeTeam, AwayScore, HomeScore, Seconds]) to.Serialize(value);
        to.Serialize(IsRewarded);
    }
}

/// <summary>The finished games of a series, of all clubs.</summary>
public sealed record RoundResults(SeriesType Series, List<RoundResult> Games)
{
    public static RoundResults Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadList(RoundResult.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.SerializeList(Games, static (to, game) => game.Write(to));
    }
}

/// <summary>Which round a request is about.</summary>
public readonly record struct SeasonRound(SeriesType Series, int Round)
{
    public static SeasonRound Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize(Round);
    }
}

/// <summary>Asks to collect the reward of a round. These cards get experience.</summary>
public sealed record SeasonRewardClaim(SeasonRound Round, List<int> Cards)
{
    public static SeasonRewardClaim Read(PacketRead body) => new(SeasonRound.Read(body), body.ReadList(static card => card.ReadInt32()));

    public void Write(BodyWriter to)
    {
        Round.Write(to);
        to.SerializeList(Cards, static (to, card) => to.Serialize(card));
    }
}

/// <summary>The reward of a round, before or after the player has collected it.</summary>
public sealed record RoundReward(List<(int Item, int Count)> Items, List<(int Card, int Experience)> Cards)
{
    static (int, int) Pair(PacketRead body) => (body.ReadInt32(), body.ReadInt32());

    static void Pair(BodyWriter to, (int First, int Second) pair)
    {
        to.Serialize(pair.First);
        to.Serialize(pair.Second);
    }

    public static RoundReward Read(PacketRead body) => new(body.ReadList(Pair), body.ReadList(Pair));

    public void Write(BodyWriter to)
    {
        to.SerializeList(Items, Pair);
        to.SerializeList(Cards, Pair);
    }
}

/// <summary>A reward that the player can collect.</summary>
public sealed record RoundRewardOffer(SeriesType Series, int Round, int Gold, int Experience, RoundReward Reward)
{
    public static RoundRewardOffer Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), RoundReward.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize(Round);
        to.Serialize(Gold);
        to.Serialize(Experience);
        Reward.Write(to);
    }
}

/// <summary>A reward that has been collected. Gold, Cash and Experience are the account's new totals.</summary>
public sealed record RoundRewardTaken(SeriesType Series, int Round, int Gold, int Cash, int Experience, RoundReward Reward)
{
    public static RoundRewardTaken Read(PacketRead body) =>
        new((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), RoundReward.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        foreach (int value in (ReadOnlySpan<int>)[Round, Gold, Cash, Experience]) to.Serialize(value);
        Reward.Write(to);
    }
}

/// <summary>The result sheets of all games of a round.</summary>
public sealed record RoundSheets(SeriesType Series, int Round, List<MatchSheet> Games)
{
    public static RoundSheets Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadList(static game => MatchSheet.Read(game, isRanked: false)));

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize(Round);
        to.SerializeList(Games, static (to, game) => game.Write(to, isRanked: false));
    }
}

// --- Awards, post-season, clearing

/// <summary>A player's place in one of the categories with awards.</summary>
public readonly record struct TrophyPlace(SeasonTrophyReward.TrophyType Type, int Rank, int Team, int Player, bool IsReceived)
{
    public static TrophyPlace Read(PacketRead body) => new((SeasonTrophyReward.TrophyType)body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadByte() != 0);

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Type);
        to.Serialize(Rank);
        to.Serialize(Team);
        to.Serialize(Player);
        to.Serialize(IsReceived);
    }
}

/// <summary>An award has been handled. The player only gets its item if the winner plays for his club, and only once.</summary>
public readonly record struct TrophyTaken(SeriesType Series, SeasonTrophyReward.TrophyType Type, int Item, int Count, bool IsGiven)
{
    public static TrophyTaken Read(PacketRead body) => new((SeriesType)body.ReadInt32(), (SeasonTrophyReward.TrophyType)body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadByte() != 0);

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize((byte)Type);
        to.Serialize(Item);
        to.Serialize(Count);
        to.Serialize(IsGiven);
    }
}

/// <summary>A series of the post-season. The winner is 0 until it is decided.</summary>
public readonly record struct PairingResult(SeriesType Series, int Seed, int Round, int Wins, int Winner)
{
    public static PairingResult Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[(int)Series, Seed, Round, Wins, Winner]) to.Serialize(value);
    }
}

/// <summary>A team in a series of the post-season, with its results there.</summary>
public readonly record struct PairingPlace(SeriesType Series, int Seed, int Team, byte Place, byte Win, byte Lose, byte Draw)
{
    public static PairingPlace Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadByte(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize(Seed);
        to.Serialize(Team);
        to.Serialize(Place);
        to.Serialize(Win);
        to.Serialize(Lose);
        to.Serialize(Draw);
    }
}

/// <summary>The post-season's bracket.</summary>
/// <param name="Ended">How many series are over, for each stage of the post-season.</param>
public sealed record PostSeasonState(List<(SeriesType Series, int Count)> Ended, List<PairingResult> Pairings, List<PairingPlace> Places)
{
    public static PostSeasonState Read(PacketRead body) =>
        new(body.ReadList(static ended => ((SeriesType)ended.ReadInt32(), ended.ReadInt32())), body.ReadList(PairingResult.Read), body.ReadList(PairingPlace.Read));

    public void Write(BodyWriter to)
    {
        to.SerializeList(Ended, static (to, ended) =>
        {
            to.Serialize((int)ended.Series);
            to.Serialize(ended.Count);
        });
        to.SerializeList(Pairings, static (to, pairing) => pairing.Write(to));
        to.SerializeList(Places, static (to, place) => place.Write(to));
    }
}

/// <summary>The player's result in the post-season: 1: champion, 2: lost the final, 3: lost a play-off.</summary>
public readonly record struct PostSeasonPlace(int Place, SeriesType Series, int Item, int Count)
{
    public static PostSeasonPlace Read(PacketRead body) => new(body.ReadInt32(), (SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Place, (int)Series, Item, Count]) to.Serialize(value);
    }
}

/// <summary>The result of one goal of the difficulty. Rates are sent as whole numbers.</summary>
public readonly record struct GoalResult(SeasonDifficultClearData.ClearType Type, int Value, bool IsMet)
{
    public static GoalResult Read(PacketRead body) => new((SeasonDifficultClearData.ClearType)body.ReadInt32(), body.ReadInt32(), body.ReadByte() == 1);

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Type);
        to.Serialize(Value);
        to.Serialize(IsMet);
    }
}

/// <summary>
/// The reward for clearing the difficulty. The first time, it is higher. <paramref name="HasFirst"/> is true if the
/// player has already had that one.
/// </summary>
public readonly record struct ClearRewardTaken(bool IsCleared, bool HasFirst, SeriesType Series, int Item, int Count)
{
    public static ClearRewardTaken Read(PacketRead body) => new(body.ReadByte() == 1, body.ReadByte() == 1, (SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(IsCleared);
        to.Serialize(HasFirst);
        foreach (int value in (ReadOnlySpan<int>)[(int)Series, Item, Count]) to.Serialize(value);
    }
}
