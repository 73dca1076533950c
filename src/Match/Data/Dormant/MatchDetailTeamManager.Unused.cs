/*
 * Adds lines to the two team lists and finds them again by card and role. The role is part of the
 * key, so a lookup for a pitcher and one for a batter stay apart.
 */
namespace Ballclub;

public sealed partial class MatchDetailTeamManager
{
    public void AddAwayTeam(MatchPlayerData? line)
    {
        if (line != null) matchAwayTeam.Add(line);
    }

    public void AddHomeTeam(MatchPlayerData? line)
    {
        if (line != null) matchHomeTeam.Add(line);
    }

    public MatchPlayerData? FindAwayData(MatchPlayerData line) => FindAwayData(line.cardTID, line.isPitcher);
    public MatchPlayerData? FindHomeData(MatchPlayerData line) => FindHomeData(line.cardTID, line.isPitcher);
    public MatchPlayerData? FindAwayData(int playerTID, bool isPitcher) => matchAwayTeam.Find(playerTID, isPitcher);
    public MatchPlayerData? FindHomeData(int playerTID, bool isPitcher) => matchHomeTeam.Find(playerTID, isPitcher);
}
