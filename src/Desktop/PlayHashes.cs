using Ballclub.Match;
using Ballclub.Platform.Host;

namespace Ballclub.Desktop;

/// <summary>Tells after each play of a match what all has come to so far, and ends the program with the match.</summary>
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
