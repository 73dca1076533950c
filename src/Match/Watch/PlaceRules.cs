using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Checks who is on the field before a pitch: nine fielders of one team in different places, and the batter and runners that
/// the scoreboard and the last play require.
/// </summary>
sealed class PlaceRules(Action<string> say)
{
    /// <summary>In metres: the least distance between two fielders, and the greatest between a runner and his base.</summary>
    const float Apart = 3, Near = 2;

    readonly Vector3[] places = new Vector3[10];

    public void Check(GameManager match, Bases expected)
    {
        // In a lesson of the tutorial, the teams have no players.
        if (match.defenseTeam.defender.Count == 0) return;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++) CheckFielder(match, role);
        for (var place = MBaseType.Base1; place <= MBaseType.Base3; place++) CheckRunner(match, place, expected);
        var info = match.gameInfo;
        if (match.attackTeam.curBatter?.cardTID != Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)?.actor?.cardTID) say("at the plate stands somebody else than the batter");
        if (info is { outCount: > 2 } or { ballCount: > 3 } or { strikeCount: > 2 }) say("a pitch is due although the turn is over");
    }

    void CheckFielder(GameManager match, E_PLAYER_POSITION role)
    {
        places[(int)role] = default;
        if (Engine.GetActor(role) is not { model: { } model } actor)
        {
            say($"nobody plays {role}");
            return;
        }
        if (match.defenseTeam.GetDefender((PlayerPosition)role)?.cardTID != actor.cardTID) say($"{role} is played by somebody else than the line-up says");
        if (model.gameObject is not { Active: true }) say($"{role} isn't seen");
        var place = places[(int)role] = model.GetPlayerPos_YZero();
        for (var other = E_PLAYER_POSITION.ePP_P; other < role; other++)
            if (Vector3.Distance(place, places[(int)other]) < Apart) say($"{role} and {other} stand in one place");
    }

    void CheckRunner(GameManager match, MBaseType place, Bases expected)
    {
        var role = E_PLAYER_POSITION.ePP_BATTER + (int)place;
        var (runner, player) = (Engine.GetRunner(role), match.playerMgr.GetPlayer(role));
        int there = runner?.actor?.cardTID ?? 0;
        if (!expected.Allows(place, there)) say($"the last play has left {Name(match, expected[place])} on {place}, now there is {Name(match, there)}");
        if (runner == null) return;
        if (player == null || Array.IndexOf(match.attackTeam.batters, player) is < 0 or > 8) say($"the runner on {place} isn't in the order");
        if (runner.model?.gameObject is not { Active: true }) say($"the runner on {place} isn't seen");
        if (Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(place)) is > Near and var off) say($"the runner on {place} stands {off:f1} m away");
    }

    static string Name(GameManager match, int card) => card == 0 ? "nobody" : match.attackTeam.FindPlayer(card)?.name ?? $"{card}";
}
