using Ballclub.Season;

namespace Ballclub;

// The player's progress in each mode, for the tiles of the lobby. The Read and Write of each record must match.

/// <summary>Games that a club has won, lost and drawn.</summary>
public readonly record struct GamesPlayed(byte Win, byte Lose, byte Draw)
{
    public static GamesPlayed Read(PacketRead body) => new(body.ReadByte(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Win);
        to.Serialize(Lose);
        to.Serialize(Draw);
    }
}

/// <param name="Won">The number of stages that the player has won.</param>
public readonly record struct LobbyChapter(int Chapter, int Won)
{
    public static LobbyChapter Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Chapter);
        to.Serialize(Won);
    }
}

/// <summary>A club's place in the standings.</summary>
public readonly record struct LobbyClub(int Team, int Rank, GamesPlayed Games)
{
    public static LobbyClub Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), GamesPlayed.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Team);
        to.Serialize(Rank);
        Games.Write(to);
    }
}

/// <summary>Two clubs that meet in the post-season, and the games that they have played.</summary>
public readonly record struct LobbyPairing(int Seed, int Round, int FirstTeam, GamesPlayed First, int SecondTeam, GamesPlayed Second)
{
    public static LobbyPairing Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), GamesPlayed.Read(body), body.ReadInt32(), GamesPlayed.Read(body));

    public void Write(BodyWriter to)
    {
        to.Serialize(Seed);
        to.Serialize(Round);
        to.Serialize(FirstTeam);
        First.Write(to);
        to.Serialize(SecondTeam);
        Second.Write(to);
    }
}

/// <param name="Rounds">The number of rounds that have been played.</param>
public sealed record LobbySeason(byte Difficulty, SeriesType Series, int Team, int Rounds, List<LobbyClub> Standings, List<LobbyPairing> Pairings)
{
    public static LobbySeason Read(PacketRead body) =>
        new(body.ReadByte(), (SeriesType)body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadList(LobbyClub.Read), body.ReadList(LobbyPairing.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Difficulty);
        to.Serialize((int)Series);
        to.Serialize(Team);
        to.Serialize(Rounds);
        to.SerializeList(Standings, static (to, club) => club.Write(to));
        to.SerializeList(Pairings, static (to, pairing) => pairing.Write(to));
    }
}

/// <summary>The player's place among all players of ranked matches; 0 if he hasn't played any yet.</summary>
public sealed record LobbyRank(int Place = 0, int Win = 0, int Lose = 0, int Draw = 0)
{
    public static LobbyRank Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Place);
        to.Serialize(Win);
        to.Serialize(Lose);
        to.Serialize(Draw);
    }
}

public sealed record LobbyProgress(List<LobbyChapter> Chapters, LobbySeason Season, LobbyRank Rank)
{
    public static LobbyProgress Read(PacketRead body) => new(body.ReadList(LobbyChapter.Read), LobbySeason.Read(body), LobbyRank.Read(body));

    public void Write(BodyWriter to)
    {
        to.SerializeList(Chapters, static (to, chapter) => chapter.Write(to));
        Season.Write(to);
        Rank.Write(to);
    }
}
