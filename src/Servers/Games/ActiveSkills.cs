using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>A skill that is active in a played match. Used says how much of its duration is over, in the unit of the skill.</summary>
record struct ActiveSkill(SkillCast Cast, int Used);

/// <summary>
/// Counts how long skills last in a played match. The client reports which skills have begun; the server decides when they end.
/// </summary>
static class ActiveSkills
{
    public static void Begin(RunningMatch match, List<SkillCast> cast)
    {
        foreach (var skill in cast)
            if (match.Skills.TrueForAll(active => active.Cast != skill) && RowOf(match, skill) != null) match.Skills.Add(new ActiveSkill(skill, 0));
    }

    /// <summary>Counts a pitch, a plate appearance or a half-inning, and ends all skills whose duration is over.</summary>
    public static void Count(Call call, RunningMatch match, params ReadOnlySpan<Skill.ActionType> units)
    {
        var over = new List<SkillCast>();
        for (int i = match.Skills.Count - 1; i >= 0; i--)
        {
            var (cast, used) = match.Skills[i];
            var row = RowOf(match, cast);
            if (row != null && !units.Contains(row.actionType)) continue;
            match.Skills[i] = new ActiveSkill(cast, used + 1);
            if (row != null && used + 1 < row.actionValue) continue;
            over.Add(cast);
            match.Skills.RemoveAt(i);
        }
        if (over.Count > 0) call.Push(PROTOCOL_TYPE_AX.E_MATCH_SKILLRELEASE).SerializeList(over, static (to, skill) => skill.Write(to));
    }

    /// <summary>Returns the skill at the level that it has on the card; null if the card doesn't have it.</summary>
    static SkillData? RowOf(RunningMatch match, SkillCast cast)
    {
        var team = cast.Side == (byte)FieldType.Home ? match.Setup.Home : match.Setup.Away;
        if (team.Players.Find(player => player.Card == cast.Player) is not { } player || Tables.CardSkills.Find(cast.Player) is not { } skills) return null;
        int place = Array.IndexOf(skills.skill, cast.Skill);
        return place >= 0 && place < player.Skills.Length ? Tables.Skills.Find((cast.Skill, player.Skills[place])) : null;
    }

    /// <summary>Returns what the umpire called: a ball, a strike, or neither.</summary>
    public static Skill.ActionType CallOf(MatchTurn turn, bool hasBatted, int strikes, int balls)
    {
        if (hasBatted) return Has(BatterRecord.Type.Balls) ? Skill.ActionType.BallCount : Has(BatterRecord.Type.StrikeOut) ? Skill.ActionType.StrikeCount : Skill.ActionType.None;
        return turn.State.Balls > balls ? Skill.ActionType.BallCount : turn.State.Strikes > strikes ? Skill.ActionType.StrikeCount : Skill.ActionType.None;

        // The record types of pitchers have the same numbers. Only the batter's entries include a plate appearance.
        bool Has(BatterRecord.Type type) => turn.Away.Concat(turn.Home).Any(entry => entry.Type == (byte)type
            && turn.Away.Concat(turn.Home).Any(other => other.Card == entry.Card && other.Type == (byte)BatterRecord.Type.Bat));
    }
}
