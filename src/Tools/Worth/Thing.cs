/*
 * Lists the comparisons that the worth command can play. An entry holds two functions that turn a
 * club's number into a team, one for the side with the advantage and one for its opponent, so it
 * serves any pair of clubs. Apart from the difficulties, both sides start from Club, and Changed
 * then alters that team in place.
 */
using Ballclub.Match;

namespace Ballclub.Tools;

/// <summary>A single difference between two clubs that are otherwise equal.</summary>
/// <param name="Better">The side that should win more often, made of one of the season's clubs.</param>
sealed record Thing(string Name, string About, Func<int, xTeamLoadData> Better, Func<int, xTeamLoadData> Other)
{
    const float TiredShare = 0.25f;

    /// <summary>
    /// Range takes a start and a count, so 2 and 4 give difficulties 2 to 5.
    /// </summary>
    public static readonly Thing[] All =
    [
        .. Enumerable.Range(2, 4).Select(static level => new Thing($"difficulty{level}", $"difficulty {level} against {level - 1}", club => SeasonClubs.Side(club, level), club => SeasonClubs.Side(club, level - 1))),
        new("levels", "level 50 against level 10", static club => Raised(club, 50), static club => Raised(club, 10)),
        new("buffs", "team buffs against none", Club, static club => Changed(club, static team => team.lstBuffTID = [])),
        new("gear", "gear of grade 3 against none", static club => Geared(club, 3), static club => Geared(club, 0)),
        new("rest", "rested pitchers against tired ones", Club, static club => Changed(club, Tire)),
        new("positions", "right positions against wrong ones", Club, static club => Changed(club, MixUp)),
    ];

    static xTeamLoadData Club(int club) => SeasonClubs.Side(club, SeasonClubs.Average);

    static xTeamLoadData Changed(int club, Action<xTeamLoadData> change)
    {
        var team = Club(club);
        change(team);
        return team;
    }

    static xTeamLoadData Raised(int club, int level) => Changed(club, team => SeasonClubs.Raise(team, _ => level));

    static xTeamLoadData Geared(int club, int grade) => Changed(club, team =>
    {
        // Grade 3 becomes 13 for a pitcher and 23 for anyone else, while grade 0 passes 0 for
        // both.
        foreach (var player in team.players) player.Equip(grade == 0 ? 0 : (PlayerDefineMainPositionTBL.IsPitcher(player.position) ? 10 : 20) + grade);
    });

    static void Tire(xTeamLoadData team)
    {
        foreach (var player in team.players)
            if (player.BuildPlayer() is { isPitcher: true } card)
                player.remainStamina = (int)(TiredShare * IngameCommonTBL.GetData(IngameCommonData.Pitcher_HP_Constant) * card.GetStat(PlayerDetailStat.P_Stamina));
    }

    /// <summary>Every fielder plays in the position of the next one.</summary>
    static void MixUp(xTeamLoadData team)
    {
        var field = team.players.Where(static player => player.position is >= PlayerPosition.C and <= PlayerPosition.RF).ToList();
        // The positions are copied first because the loop overwrites them. The last fielder takes
        // the old position of the first: p, q, r become q, r, p.
        var positions = field.ConvertAll(static player => player.position);
        for (int i = 0; i < field.Count; i++) field[i].position = positions[(i + 1) % field.Count];
    }
}
