using Ballclub.Match;

namespace Ballclub.Season;

// What client and game server tell each other about a season. Each record writes itself and reads what it wrote.

/// <summary>A player's whole season with a club.</summary>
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

/// <summary>Where the account's season stands.</summary>
/// <param name="Round">The last one that is over.</param>
/// <param name="Ordered">Games of the last order, of which <paramref name="Remaining"/> are still to come.</param>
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

/// <summary>The club of the next season, and the money that is left.</summary>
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

/// <summary>What an account has done on a difficulty.</summary>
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

/// <summary>A finished game. The player's own has a reward until he takes it.</summary>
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

/// <summary>What a round pays shall be taken, for these cards too.</summary>
public sealed record SeasonRewardClaim(SeasonRound Round, List<int> Cards)
{
    public static SeasonRewardClaim Read(PacketRead body) => new(SeasonRound.Read(body), body.ReadList(static card => card.ReadInt32()));

    public void Write(BodyWriter to)
    {
        Round.Write(to);
        to.SerializeList(Cards, static (to, card) => to.Serialize(card));
    }
}

/// <summary>What a round pays: an offer, or with the account's money what has been paid.</summary>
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

/// <summary>A reward that waits to be taken.</summary>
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

/// <summary>A reward that has been taken, and what the account has now.</summary>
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

/// <summary>All games of a round.</summary>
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

/// <summary>A player's place in a category of the awards.</summary>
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

/// <summary>A trophy has been dealt with. It pays only the owner of the winner, and once.</summary>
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

/// <summary>A pairing of the post-season. Its winner is 0 until it has one.</summary>
public readonly record struct PairingResult(SeriesType Series, int Seed, int Round, int Wins, int Winner)
{
    public static PairingResult Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[(int)Series, Seed, Round, Wins, Winner]) to.Serialize(value);
    }
}

/// <summary>Who stands in a place of a pairing, and how he has played there.</summary>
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
/// <param name="Ended">Of each series, how many pairings are over.</param>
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

/// <summary>How the post-season ended for the player: 1 is the champion, 2 lost the final, 3 a play-off.</summary>
public readonly record struct PostSeasonPlace(int Place, SeriesType Series, int Item, int Count)
{
    public static PostSeasonPlace Read(PacketRead body) => new(body.ReadInt32(), (SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Place, (int)Series, Item, Count]) to.Serialize(value);
    }
}

/// <summary>What a goal of the difficulty has come to. Rates are whole numbers here.</summary>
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

/// <summary>What clearing the difficulty has brought. It pays better the first time, which <paramref name="HasFirst"/> says has been.</summary>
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
