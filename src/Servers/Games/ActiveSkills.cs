using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>A skill at work in a played match, and how much of its time is over, in its own unit.</summary>
record struct ActiveSkill(SkillCast Cast, int Used);

/// <summary>
/// Ends the skills of a played match. The client tells which have begun; how long they work is counted here, pitch by pitch.
/// </summary>
static class ActiveSkills
{
    public static void Begin(RunningMatch match, List<SkillCast> cast)
    {
        foreach (var skill in cast)
            if (match.Skills.TrueForAll(active => active.Cast != skill) && RowOf(match, skill) != null) match.Skills.Add(new ActiveSkill(skill, 0));
    }

    /// <summary>A turn, a plate appearance or a half-inning is over: whatever is counted in it comes nearer to its end.</summary>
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

    /// <summary>At the level that the card has it; null when it hasn't.</summary>
    static SkillData? RowOf(RunningMatch match, SkillCast cast)
    {
        var team = cast.Side == (byte)FieldType.Home ? match.Setup.Home : match.Setup.Away;
        if (team.Players.Find(player => player.Card == cast.Player) is not { } player || Tables.CardSkills.Find(cast.Player) is not { } skills) return null;
        int place = Array.IndexOf(skills.skill, cast.Skill);
        return place >= 0 && place < player.Skills.Length ? Tables.Skills.Find((cast.Skill, player.Skills[place])) : null;
    }

    /// <summary>What was called, if a ball or a strike was.</summary>
    public static Skill.ActionType CallOf(MatchTurn turn, bool hasBatted, int strikes, int balls)
    {
        if (hasBatted) return Has(BatterRecord.Type.Balls) ? Skill.ActionType.BallCount : Has(BatterRecord.Type.StrikeOut) ? Skill.ActionType.StrikeCount : Skill.ActionType.None;
        return turn.State.Balls > balls ? Skill.ActionType.BallCount : turn.State.Strikes > strikes ? Skill.ActionType.StrikeCount : Skill.ActionType.None;

        // Types of pitchers overlap with these; the batter's line is the one that has a plate appearance in it.
        bool Has(BatterRecord.Type type) => turn.Away.Concat(turn.Home).Any(entry => entry.Type == (byte)type
            && turn.Away.Concat(turn.Home).Any(other => other.Card == entry.Card && other.Type == (byte)BatterRecord.Type.Bat));
    }
}
