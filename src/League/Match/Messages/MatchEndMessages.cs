using Ballclub.Season;

namespace Ballclub.Match;

// The results of a match in each mode. Each message starts with a result byte, unless its comment says otherwise.

/// <summary>A player's complete statistics in a match: the values of all record types of a batter, or of a pitcher.</summary>
public readonly record struct PlayerLine(int Player, int[] Values)
{
    public static PlayerLine Read(PacketRead body)
    {
        int player = body.ReadInt32();
        var values = new int[RecordCount.Max];
        for (int i = 0; i < values.Length; i++) values[i] = body.ReadInt32();
        return new PlayerLine(player, values);
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Player);
        foreach (int value in Values) to.Serialize(value);
    }
}

/// <summary>The result of a campaign stage, and the values that decided its goals.</summary>
public sealed record StageMatchEnd(int Stage, bool IsInTime, bool IsMet, List<(int Goal, int Value)> Goals, byte Again)
{
    public const byte First = 0, Repeated = 1;

    public static StageMatchEnd Read(PacketRead body) =>
        new(body.ReadInt32(), body.ReadByte() != 0, body.ReadByte() != 0, body.ReadList(static goal => (goal.ReadInt32(), goal.ReadInt32())), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Stage);
        to.Serialize(IsInTime);
        to.Serialize(IsMet);
        to.SerializeList(Goals, static (to, goal) =>
        {
            to.Serialize(goal.Goal);
            to.Serialize(goal.Value);
        });
        to.Serialize(Again);
    }
}

/// <summary>The result of a game of the pennant race, with the statistics of everybody who played.</summary>
public sealed record SeasonMatchEnd(int Match, int AwayScore, int HomeScore, List<PlayerLine> Away, List<PlayerLine> Home)
{
    public static SeasonMatchEnd Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadList(PlayerLine.Read), body.ReadList(PlayerLine.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Match);
        to.Serialize(AwayScore);
        to.Serialize(HomeScore);
        to.SerializeList(Away, static (to, line) => line.Write(to));
        to.SerializeList(Home, static (to, line) => line.Write(to));
    }
}

/// <summary>A club and what it has won, lost and drawn.</summary>
public readonly record struct TeamStanding(int Team, int Rank, byte Win, byte Lose, byte Draw)
{
    public static TeamStanding Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Team);
        to.Serialize(Rank);
        to.Serialize(Win);
        to.Serialize(Lose);
        to.Serialize(Draw);
    }
}

/// <summary>All games of a round are over.</summary>
public sealed record SeasonRoundEnd(SeriesType Series, int Round, byte Remaining, List<TeamStanding> Standings)
{
    public static SeasonRoundEnd Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadByte(), body.ReadList(TeamStanding.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize(Round);
        to.Serialize(Remaining);
        to.SerializeList(Standings, static (to, team) => team.Write(to));
    }
}

/// <summary>A round of the post-season is over. It has no result byte.</summary>
public readonly record struct PostSeasonRoundEnd(int Round, byte Remaining)
{
    public static PostSeasonRoundEnd Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Round);
        to.Serialize(Remaining);
    }
}

public readonly record struct PostSeasonMatchEnd(int Round, int AwayTeam, int HomeTeam, int AwayScore, int HomeScore)
{
    public static PostSeasonMatchEnd Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Round, AwayTeam, HomeTeam, AwayScore, HomeScore]) to.Serialize(value);
    }
}

/// <summary>A club in a series of the post-season, and its results there.</summary>
public readonly record struct PairingTeam(int Team, byte Win, byte Lose, byte Draw)
{
    public static PairingTeam Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Team);
        to.Serialize(Win);
        to.Serialize(Lose);
        to.Serialize(Draw);
    }
}

/// <summary>The result of a series of the post-season.</summary>
public readonly record struct PostSeasonSeedEnd(int Seed, int Winner, PairingTeam First, PairingTeam Second)
{
    public static PostSeasonSeedEnd Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), PairingTeam.Read(body), PairingTeam.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Seed);
        to.Serialize(Winner);
        First.Write(to);
        Second.Write(to);
    }
}

public readonly record struct PostSeasonSeriesEnd(SeriesType Series, byte Remaining)
{
    public static PostSeasonSeriesEnd Read(PacketRead body) => new((SeriesType)body.ReadInt32(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize((int)Series);
        to.Serialize(Remaining);
    }
}

/// <summary>Players' files contain these numbers, so they must not change.</summary>
public enum MatchOutcome : byte { Win = 0, Loss = 1, Draw = 2 }

/// <summary>The result of a ranked match or of a revenge match, and how it changed the player's rank.</summary>
public readonly record struct RankedMatchEnd(int AwayScore, int HomeScore, int RankBefore, int Rank, int Score, int Gained, MatchOutcome Outcome)
{
    public static RankedMatchEnd Read(PacketRead body) =>
        new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), (MatchOutcome)body.ReadByte());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[AwayScore, HomeScore, RankBefore, Rank, Score, Gained]) to.Serialize(value);
        to.Serialize((byte)Outcome);
    }
}

/// <summary>One team of a ranked match, with its manager's results before the match.</summary>
public sealed record RankedSide(int Rank, int Score, int Win, int Loss, int Draw, List<PlayerLine> Lines);

/// <summary>The data of both teams in a ranked match. This message is sent before the match's set-up and has no result byte.</summary>
public sealed record RankedMatchData(RankedSide Away, RankedSide Home)
{
    public static RankedMatchData Read(PacketRead body)
    {
        RankedSide away = Standing(body), home = Standing(body);
        Lines(body, away);
        Lines(body, home);
        return new RankedMatchData(away, home);

        static RankedSide Standing(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), []);

        static void Lines(PacketRead body, RankedSide side)
        {
            for (int left = body.ReadUInt16(); left > 0; left--) side.Lines.Add(PlayerLine.Read(body));
        }
    }

    public void Write(BodyWriter to)
    {
        ReadOnlySpan<RankedSide> sides = [Away, Home];
        foreach (var side in sides)
            foreach (int value in (ReadOnlySpan<int>)[side.Rank, side.Score, side.Win, side.Loss, side.Draw]) to.Serialize(value);
        foreach (var side in sides)
        {
            to.Serialize(checked((ushort)side.Lines.Count));
            foreach (var line in side.Lines) line.Write(to);
        }
    }
}
