using System.Reflection;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>What happens to a match when its player leaves.</summary>
enum WhenLeft
{
    /// <summary>It continues by the clock, and he can come back.</summary>
    GoesOn,
    /// <summary>The rest is simulated at once, so that disconnecting doesn't save anybody from a loss.</summary>
    Finishes,
    /// <summary>Nobody else can play it, so it counts as lost.</summary>
    Fails,
}

/// <summary>The rules of a game mode for its matches. The servers find the derived classes by themselves.</summary>
abstract class MatchMode
{
    public abstract GameMode Mode { get; }

    public abstract WhenLeft WhenLeft { get; }

    /// <summary>
    /// The message that tells the client that a match of this mode is over. It must be sent even if there was nothing to end.
    /// </summary>
    public abstract PROTOCOL_TYPE_AX EndOf(RunningMatch match);

    /// <summary>Called when a client has connected to a match. Sends what the client needs before the set-up.</summary>
    public virtual void Welcome(Call call, RunningMatch match) { }

    /// <summary>
    /// Called when a match is over. It stores the results, gives rewards, counts missions, sends the mode's messages to the
    /// client, and may begin the next match. It is called exactly once for each match, in the same transaction that deletes it.
    /// </summary>
    public abstract void End(Call call, FinishedMatch match);
}

/// <summary>The game modes, and the clients that are connected to a match at the moment.</summary>
public sealed class MatchKeeper
{
    /// <summary>A connected client, and how much of the match it has been sent.</summary>
    internal sealed class Watcher(int number, GameMode mode)
    {
        public int Number = number;
        public readonly GameMode Mode = mode;
        /// <summary>How many steps of the match have been sent, since the state that is stored in its row.</summary>
        public int Told;
        /// <summary>True if the set-up has been sent.</summary>
        public bool IsSetUp;
        /// <summary>The time of the next thing to do, in seconds.</summary>
        public double Due = double.MaxValue;
        /// <summary>
        /// When the delay of the connection was last measured, and the result in milliseconds; null until the answer has arrived.
        /// </summary>
        public double Measured;
        public uint? Delay = 0;
        /// <summary>How the client's last match ended, in case the client asks again.</summary>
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

    /// <summary>The ranked league, as it was when it was last read.</summary>
    internal RankedField? Field { get; set; }

    internal IEnumerable<GameMode> Modes => modes.Keys;
    internal MatchMode this[GameMode mode] => modes[mode];

    internal Watcher? Of(long account) => Watchers.GetValueOrDefault(account);

    /// <summary>Returns true if a client is connected to this match.</summary>
    internal bool IsJoined(long account, int number) => Of(account)?.Number == number;
}
