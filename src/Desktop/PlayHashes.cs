using Ballclub.Match;
using Ballclub.Platform.Host;

namespace Ballclub.Desktop;

/// <summary>Prints a hash of the match after each play, and ends the program with the match.</summary>
static class PlayHashes
{
    public static void Tell(GameHost host)
    {
        int told = 0;
        host.Loop.Layout += () =>
        {
            if (TheMatch.gameMgr is not { } match) return;
            if (match.trace.Plays > told) Console.WriteLine($"{told = match.trace.Plays} {match.trace.Hash:x16}");
            if (match.GetGameState() == GameStateType.GameEnd) host.End();
        };
    }
}
