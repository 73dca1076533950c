namespace Ballclub.Match;

/// <summary>
/// What a match tells the server that keeps it. The protocol fills this in when the client starts; where it is empty,
/// as in tools, a match plays on its own.
/// </summary>
public static class MatchLink
{
    /// <summary>The first pitch of a module is due.</summary>
    public static Func<Net.Result>? Sync { get; set; }
    public static Func<PitchRelease, Net.Result>? Pitch { get; set; }
    /// <summary>Takes the skills off the list that it tells of.</summary>
    public static Func<List<CastSkill>, Net.Result>? SkillCast { get; set; }
    public static Func<Net.Result>? Turn { get; set; }
    public static Func<Net.Result>? End { get; set; }

    /// <summary>For matches of two clients, which write their own messages.</summary>
    public static Func<Net.PROTOCOL_TYPE_AX, PACKET_ENCRYPT_TYPE, Action<BodyWriter>, Net.Result>? Send { get; set; }
    /// <summary>False while the same request waits for its answer.</summary>
    public static Func<Net.PROTOCOL_TYPE_AX, bool>? Lock { get; set; }
    public static Action<Net.PROTOCOL_TYPE_AX>? Unlock { get; set; }
    public static Action? Leave { get; set; }

    /// <summary>To the game server: a report, a question, and the end of a question.</summary>
    public static Func<Net.PROTOCOL_TYPE, Action<BodyWriter>, Net.Result>? Report { get; set; }
    public static Func<Net.PROTOCOL_TYPE, Action<BodyWriter>, Net.Result>? Ask { get; set; }
    public static Action<Net.PROTOCOL_TYPE>? Answered { get; set; }

    /// <summary>Puts the protocol's requests into the slots of the <see cref="GameKeeper"/>.</summary>
    public static Action? BindKeeper { get; set; }
}
