namespace Ballclub.Match;

// Messages between client and match server during a match. The Read and Write of each record must match.

/// <summary>The match that the client shall join, and the server that runs it.</summary>
public readonly record struct MatchAddress(int Number, GameMode Mode, string Host, ushort Port)
{
    public static MatchAddress Read(PacketRead body) => new(body.ReadInt32(), (GameMode)body.ReadByte(), body.ReadStringA(), body.ReadUInt16());

    public void Write(BodyWriter to)
    {
        to.Serialize(Number);
        to.Serialize((byte)Mode);
        to.SerializeA(Host);
        to.Serialize(Port);
    }
}

/// <summary>A player's sign-in at the match server, with the number of his match.</summary>
public readonly record struct MatchLogin(PlayerLogin Player, int Number)
{
    public static MatchLogin Read(PacketRead body) => new(PlayerLogin.Read(body), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        Player.Write(to);
        to.Serialize(Number);
    }
}

/// <summary>The answer to a successful sign-in: the player's key, and the server's address.</summary>
public readonly record struct MatchWelcome(int UserKey, string Host, ushort Port)
{
    public static MatchWelcome Read(PacketRead body) => new(body.ReadInt32(), body.ReadString(), body.ReadUInt16());

    public void Write(BodyWriter to)
    {
        to.Serialize(UserKey);
        to.Serialize(Host);
        to.Serialize(Port);
    }
}

/// <summary>
/// An increase of one value in a card's statistics. The meaning of Type depends on the card: batters and
/// pitchers have their own record types.
/// </summary>
public readonly record struct RecordEntry(int Card, byte Type, byte Value)
{
    public static RecordEntry Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Card);
        to.Serialize(Type);
        to.Serialize(Value);
    }
}

/// <summary>The beginning of each report about a turn. Runs are those of the current half-inning.</summary>
public readonly record struct TurnState(byte Runs, byte Batter, byte Outs, byte Strikes, byte Balls, int PitchCount, int Winner, int Loser, int Saver)
{
    public static TurnState Read(PacketRead body) => new(
        body.ReadByte(), body.ReadByte(), body.ReadByte(), body.ReadByte(), body.ReadByte(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Runs);
        to.Serialize(Batter);
        to.Serialize(Outs);
        to.Serialize(Strikes);
        to.Serialize(Balls);
        to.Serialize(PitchCount);
        to.Serialize(Winner);
        to.Serialize(Loser);
        to.Serialize(Saver);
    }
}

/// <summary>
/// The client's report after each pitch. It is sent before the next batter comes up, so batter and runners are still those of the play.
/// </summary>
public sealed record MatchTurn(TurnState State, BaseRunner First, BaseRunner Second, BaseRunner Third, List<RecordEntry> Away, List<RecordEntry> Home, List<(int Type, int Value)> Goals)
{
    public static MatchTurn Read(PacketRead body) => new(TurnState.Read(body), BaseRunner.Read(body), BaseRunner.Read(body), BaseRunner.Read(body),
        body.ReadList(RecordEntry.Read), body.ReadList(RecordEntry.Read), body.ReadList(static goal => (goal.ReadInt32(), goal.ReadInt32())));

    public void Write(BodyWriter to)
    {
        State.Write(to);
        First.Write(to);
        Second.Write(to);
        Third.Write(to);
        to.SerializeList(Away, static (to, record) => record.Write(to));
        to.SerializeList(Home, static (to, record) => record.Write(to));
        to.SerializeList(Goals, static (to, goal) =>
        {
            to.Serialize(goal.Type);
            to.Serialize(goal.Value);
        });
    }
}

/// <summary>A turn that the server has simulated and the client shows.</summary>
public sealed record WatchedTurn(TurnState State, int AwayHold, int HomeHold, BaseRunner First, BaseRunner Second, BaseRunner Third, List<RecordEntry> Away, List<RecordEntry> Home)
{
    public static WatchedTurn Read(PacketRead body) => new(TurnState.Read(body), body.ReadInt32(), body.ReadInt32(), BaseRunner.Read(body), BaseRunner.Read(body), BaseRunner.Read(body),
        body.ReadList(RecordEntry.Read), body.ReadList(RecordEntry.Read));

    public void Write(BodyWriter to)
    {
        State.Write(to);
        to.Serialize(AwayHold);
        to.Serialize(HomeHold);
        First.Write(to);
        Second.Write(to);
        Third.Write(to);
        to.SerializeList(Away, static (to, record) => record.Write(to));
        to.SerializeList(Home, static (to, record) => record.Write(to));
    }
}

/// <summary>Half and inning, in this order.</summary>
public readonly record struct HalfInning(InningType Half, byte Inning)
{
    public static HalfInning Read(PacketRead body) => new((InningType)body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Half);
        to.Serialize(Inning);
    }
}

/// <summary>Asks for substitutions: who leaves the match, and who comes in.</summary>
public sealed record ChangeRequest(FieldType Side, List<(int Out, int In)> Changes)
{
    public static ChangeRequest Read(PacketRead body) => new((FieldType)body.ReadByte(), body.ReadList(static change => (change.ReadInt32(), change.ReadInt32())));

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Side);
        to.SerializeList(Changes, static (to, change) =>
        {
            to.Serialize(change.Out);
            to.Serialize(change.In);
        });
    }
}

/// <summary>Substitutions that have been made: the answer to a request, or news of a watched match.</summary>
public sealed record MatchChanges(FieldType Side, List<MatchChange> Changes)
{
    public static MatchChanges Read(PacketRead body) => new(body.ReadByte() == 0 ? FieldType.Away : FieldType.Home, body.ReadList(MatchChange.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize((byte)Side);
        to.SerializeList(Changes, static (to, change) => change.Write(to));
    }
}
