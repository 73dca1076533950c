namespace Ballclub.Match;

/// <summary>
/// What a match sends to the server that keeps it. The protocol sets these functions when the client starts. If they aren't
/// set, as in tools, the match runs on its own.
/// </summary>
public static class MatchLink
{
    /// <summary>Called when the first pitch of a module is due.</summary>
    public static Func<Net.Result>? Sync { get; set; }
    public static Func<PitchRelease, Net.Result>? Pitch { get; set; }
    /// <summary>Reports skills, and removes those from the list.</summary>
    public static Func<List<CastSkill>, Net.Result>? SkillCast { get; set; }
    public static Func<Net.Result>? Turn { get; set; }
    public static Func<Net.Result>? End { get; set; }

    /// <summary>For matches between two clients, which write their own messages.</summary>
    public static Func<Net.PROTOCOL_TYPE_AX, PACKET_ENCRYPT_TYPE, Action<BodyWriter>, Net.Result>? Send { get; set; }
    /// <summary>Returns false while the same request is waiting for its answer.</summary>
    public static Func<Net.PROTOCOL_TYPE_AX, bool>? Lock { get; set; }
    public static Action<Net.PROTOCOL_TYPE_AX>? Unlock { get; set; }
    public static Action? Leave { get; set; }

    /// <summary>For the game server: sends a report, sends a request, and marks a request as answered.</summary>
    public static Func<Net.PROTOCOL_TYPE, Action<BodyWriter>, Net.Result>? Report { get; set; }
    public static Func<Net.PROTOCOL_TYPE, Action<BodyWriter>, Net.Result>? Ask { get; set; }
    public static Action<Net.PROTOCOL_TYPE>? Answered { get; set; }

    /// <summary>Connects the functions of the <see cref="GameKeeper"/> with the protocol's requests.</summary>
    public static Action? BindKeeper { get; set; }
}
