/*
 * Ends a match by noting it in the shared list Ended, paying the account 1000 gold and pushing a
 * season end message, while the static field Left lets a test choose what WhenLeft answers.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>A game mode that has nothing but matches, and remembers their results for tests.</summary>
sealed class TestMode : MatchMode
{
    public static readonly List<FinishedMatch> Ended = [];
    public static WhenLeft Left = WhenLeft.GoesOn;

    public override GameMode Mode => GameMode.Editor;
    public override WhenLeft WhenLeft => Left;
    public override PROTOCOL_TYPE_AX EndOf(RunningMatch match) => PROTOCOL_TYPE_AX.E_SEASON_MATCH_END;

    public override void End(Call call, FinishedMatch match)
    {
        Ended.Add(match);
        call.Db.Run("UPDATE account SET gold = gold + 1000 WHERE id = ?1", call.Account);
        var to = call.Push(PROTOCOL_TYPE_AX.E_SEASON_MATCH_END);
        to.Serialize((byte)0);
        // A match without a result is reported with 0 runs for both sides.
        new SeasonMatchEnd(match.Match.Place, match.Result?.Away.Runs ?? 0, match.Result?.Home.Runs ?? 0, match.Lines(FieldType.Away), match.Lines(FieldType.Home)).Write(to);
    }
}
