using System.Runtime.InteropServices;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// The results of a match after each play, as numbers with names. Two runs with the same seed must agree in all of them. If
/// they don't, <see cref="Difference"/> names the first number that differs.
/// </summary>
public sealed class MatchTrace
{
    readonly List<string> names = [];
    readonly List<ulong> values = [];
    int width;
    long begun;

    public int Plays => width == 0 ? 0 : values.Count / width;

    /// <summary>The hash of everything so far.</summary>
    public ulong Hash => state.Value;
    Fingerprint state = new();

    /// <summary>Adds the results of a play. Causes come before their effects, so that the first difference is the one to examine.</summary>
    public void Add(GameManager match)
    {
        // Times are counted from here, because loading takes longer with a window.
        if (width == 0) begun = Time.Ticks;
        var info = match.gameInfo;
        Put("inning", info.inning);
        Put("half", (int)info.inningType);
        Put("batter", match.attackTeam.curBatter?.cardTID ?? 0);
        Put("pitcher", match.defenseTeam.pitcher?.cardTID ?? 0);
        Put("pitch", info.pitchTID);
        Put("pitch x", info.pitchPos.X);
        Put("pitch y", info.pitchPos.Y);
        Put("swing", (int)info.swingType);
        Put("hit up", info.LHValue);
        Put("hit aside", info.LRValue);
        Put("hit force", info.hitForce);
        Put("result", (int)info.hitResult);
        foreach (var role in Enum.GetValues<E_PLAYER_POSITION>().AsSpan(1, 13))
            if (Engine.GetActor(role)?.model is { } model)
            {
                var place = model.GetPosition();
                Put(Of(role, "x"), place.X);
                Put(Of(role, "z"), place.Z);
            }
            else
            {
                Put(Of(role, "x"), 0);
                Put(Of(role, "z"), 0);
            }
        for (var role = E_PLAYER_POSITION.ePP_BATTER; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
        {
            var runner = Engine.GetRunner(role);
            Put(Of(role, "base"), runner == null ? -1 : (int)runner.currentBase);
            Put(Of(role, "out"), runner is { isOut: true } ? 1 : 0);
        }
        Put("outs", info.outCount);
        Put("balls", info.ballCount);
        Put("strikes", info.strikeCount);
        Put("away runs", info.awayScore);
        Put("home runs", info.homeScore);
        Put("away order", match.awayTeam.curBattingOrder);
        Put("home order", match.homeTeam.curBattingOrder);
        Put("strength", match.defenseTeam.pitcher?.remainStaminaRate ?? 0);
        Put("ticks", (int)(Time.Ticks - begun));
        var (a, b, c, d) = Chance.Match.State;
        Put("chance", (int)(a ^ b ^ c ^ d));
        if (width == 0) width = values.Count;
    }

    /// <summary>Names are only needed for the first play.</summary>
    string Of(E_PLAYER_POSITION role, string what) => width == 0 ? $"{role} {what}" : what;

    void Put(string name, float value) => Put(name, BitConverter.SingleToInt32Bits(value));

    void Put(string name, int value)
    {
        if (width == 0) names.Add(name);
        values.Add((uint)value);
        state.Add(value);
    }

    /// <summary>Returns the play and the first value in which two runs differ, or null if they are the same.</summary>
    public static string? Difference(MatchTrace one, MatchTrace other)
    {
        var left = CollectionsMarshal.AsSpan(one.values);
        var right = CollectionsMarshal.AsSpan(other.values);
        int same = left.CommonPrefixLength(right);
        if (same == left.Length && same == right.Length) return null;
        if (same == Math.Min(left.Length, right.Length)) return $"one run has {one.Plays} plays, the other {other.Plays}";
        return $"play {same / one.width + 1}, {one.names[same % one.width]}: {Show(left[same])} against {Show(right[same])}";

        static string Show(ulong value)
        {
            float real = BitConverter.UInt32BitsToSingle((uint)value);
            return MathF.Abs(real) is > 1e-6f and < 1e6f ? $"{real}" : $"{(int)value}";
        }
    }
}
