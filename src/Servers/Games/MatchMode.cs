using System.Reflection;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>What becomes of a match when its player has gone.</summary>
enum WhenLeft
{
    /// <summary>It goes on by the clock, and he may come back to it.</summary>
    GoesOn,
    /// <summary>It is reckoned to its end at once: pulling the plug saves nobody.</summary>
    Finishes,
    /// <summary>Only he can play it, so it counts as not done.</summary>
    Fails,
}

/// <summary>
/// What a mode of the game does with its matches. Writing the class is all it takes: the servers find it.
/// </summary>
abstract class MatchMode
{
    public abstract GameMode Mode { get; }

    public abstract WhenLeft WhenLeft { get; }

    /// <summary>The message with which a match of this mode ends at the client. It must come even when there is nothing to end.</summary>
    public abstract PROTOCOL_TYPE_AX EndOf(RunningMatch match);

    /// <summary>A client has come for a match; what he needs before its set-up is pushed here.</summary>
    public virtual void Welcome(Call call, RunningMatch match) { }

    /// <summary>
    /// The match is over. Writes results, pays, counts missions, tells the client with the mode's messages, and may begin the
    /// next match. Runs exactly once for each match, in the transaction that takes it away.
    /// </summary>
    public abstract void End(Call call, FinishedMatch match);
}

/// <summary>The modes, and the matches to which a client is connected at present.</summary>
public sealed class MatchKeeper
{
    /// <summary>A connected client and how much of his match he has been told.</summary>
    internal sealed class Watcher(int number, GameMode mode)
    {
        public int Number = number;
        public readonly GameMode Mode = mode;
        /// <summary>Steps since the match stood as its row has it.</summary>
        public int Told;
        /// <summary>The set-up has gone out.</summary>
        public bool IsSetUp;
        /// <summary>When there is something to do, in seconds.</summary>
        public double Due = double.MaxValue;
        /// <summary>When his line was last measured, and how many milliseconds the answer took; none before it has come.</summary>
        public double Measured;
        public uint? Delay = 0;
        /// <summary>How the client's last match ended, for one that asks again.</summary>
        public PROTOCOL_TYPE_AX Last;
    }

    readonly Dictionary<GameMode, MatchMode> modes = [];

    internal MatchKeeper(params ReadOnlySpan<Assembly> assemblies)
    {
        foreach (var assembly in assemblies)
            foreach (var type in assembly.GetTypes())
                if (type.IsSubclassOf(typeof(MatchMode)) && !type.IsAbstract && Activator.CreateInstance(type, nonPublic: true) is MatchMode mode) modes.Add(mode.Mode, mode);
    }

    internal Dictionary<long, Watcher> Watchers { get; } = [];

    /// <summary>The ranked league as it was last looked at.</summary>
    internal RankedField? Field { get; set; }

    internal IEnumerable<GameMode> Modes => modes.Keys;
    internal MatchMode this[GameMode mode] => modes[mode];

    internal Watcher? Of(long account) => Watchers.GetValueOrDefault(account);

    /// <summary>Somebody is connected to this very match.</summary>
    internal bool IsJoined(long account, int number) => Of(account)?.Number == number;
}
