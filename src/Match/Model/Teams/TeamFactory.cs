/*
 * Builds a TeamInfo from a roster, either one of the user's or one put together from the
 * computer's tables. Both ways end in the private Make_Team, which looks up the team and its club,
 * copies players and uniforms, and draws the starter. For the computer, Make_AiRoster fills the
 * places, and Make_AiPlayer creates each card with its progress and equipment. A missing roster,
 * team or club gives null instead of a partly filled team.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Creates teams for matches and displays, from one of the user's rosters or from the tables of the computer's teams.</summary>
public static class TeamFactory
{
    public static TeamInfo? Make_Team_ByRosterNo(int rosterNo, FieldType fieldType, bool bControl)
    {
        if (UserTeamManager.Inst.FindRoster(rosterNo) is not { } roster) return null;
        return Make_Team(roster, UserInfo.Inst.accountID, UserTeamManager.Inst.teamTID, fieldType, bControl);
    }

    /// <summary>
    /// The computer team's tID takes the place that the account number has for a user's team.
    /// </summary>
    public static TeamInfo? Make_Team_ByAiTeamID(int aiTeamID, FieldType fieldType, bool bControl)
    {
        if (AiTeamTBL.GetData(aiTeamID) is not { } aiTeam || Make_AiRoster(aiTeam) is not { } roster) return null;
        return Make_Team(roster, aiTeam.tID, aiTeam.teamID, fieldType, bControl);
    }

    /// <summary>
    /// The players must be set before the starter is drawn, because the draw only considers places
    /// where GetLineupPitcher finds a card.
    /// </summary>
    static TeamInfo? Make_Team(Roster roster, int userCode, int teamTID, FieldType fieldType, bool bControl)
    {
        if (TeamListTBL.GetData(teamTID) is not { } team || TeamGroupTBL.GetData(team.teamGroupTID) is not { } group) return null;
        var info = new TeamInfo
        {
            userCode = userCode,
            fieldType = fieldType,
            myTeam = bControl,
            teamName = Manage.Utility.GetString(group.teamNameFullNo),
            teamTID = team.teamTID,
            teamGroupTID = team.teamGroupTID,
        };
        SetTeamInfoPlayers(info, roster);
        SetTeamInfoUniform(info, roster);
        // The starter is picked at random from the rotation, with the match's random numbers: the same seed then gives the same match.
        int[] rotation = [.. Enumerable.Range(0, LineupRules.Rotation).Where(i => info.GetLineupPitcher(i) != null)];
        // The draw picks an entry of the list, not a place: if places 0, 2 and 3 are filled, a
        // draw of 1 gives starter 2. If none is filled, the starter is 0 and no random number is
        // used up.
        info.starter = rotation.Length > 0 ? rotation[Chance.Match.Range(0, rotation.Length)] : 0;
        return info;
    }

    public static void SetTeamInfoPlayers(TeamInfo? teamInfo, Roster? roster)
    {
        if (teamInfo == null || roster == null) return;
        // A new array of the roster's size leaves nothing of an earlier lineup behind.
        teamInfo.players = new PlayerBase?[roster.lineupCount];
        for (int i = 0; i < roster.lineupCount; i++) teamInfo.SetLineupPlayer(i, roster.GetLineupPlayerByIndex(i));
    }

    public static void SetTeamInfoUniform(TeamInfo? teamInfo, Roster? roster)
    {
        if (teamInfo == null || roster == null) return;
        teamInfo.teamUniformTID = roster.uniformID;
        // Without uniform data, the away and home uniforms keep the values that they had.
        if (roster.uniData is { } uniform) (teamInfo.awayUniformTID, teamInfo.homeUniformTID) = (uniform.awayTID, uniform.homeTID);
    }

    // --- The computer's teams

    public static Roster? Make_AiRoster(int aiTeamID) => Make_AiRoster(AiTeamTBL.GetData(aiTeamID));

    /// <summary>
    /// Builds a new roster with new cards on each call. Places without a table row are skipped.
    /// </summary>
    public static Roster? Make_AiRoster(AiTeamData? aiTeam)
    {
        if (aiTeam == null) return null;
        var roster = new Roster(aiTeam.tID);
        for (int i = 0; i < aiTeam.lineupCount; i++)
            if (aiTeam.GetAiLineupData(i) is { } place) roster.ApplyLineup(place.index_, place.posType, Make_AiPlayer(place.aiPlayerID));
        roster.SetTeamUniform(aiTeam.uniformID);
        foreach (var buff in aiTeam.lstTeamBuffs) roster.SetTeamBuff(buff.index_, buff.teambuffID);
        return roster;
    }

    public static PlayerBase? Make_AiPlayer(int aiPlayerID) => Make_AiPlayer(AiPlayerTBL.GetData(aiPlayerID));

    /// <summary>Creates a card with the progress that the computer's tables give it.</summary>
    public static PlayerBase? Make_AiPlayer(AiPlayerData? aiData)
    {
        // Null if the computer's player is unknown or no card can be built from its playerID.
        if (aiData == null || PlayerFactory.BuildNewCard(aiData.playerID) is not { } card) return null;
        card.playerExp = aiData.exp_;
        card.playerEnchant = aiData.playerEnchant;
        foreach (int node in aiData.lstTendencyNodeNo) card.SetTendencyNodeBase(node, AiPlayerData.NodePoints);
        // A skill's position in the list is also its index on the card. A card without playerSkill
        // gets none.
        for (int i = 0; i < aiData.lstSkillLv.Count; i++) card.playerSkill?.AddSkill(i, aiData.lstSkillLv[i]);
        // Set 0 means a card without equipment, which isn't an error.
        if (aiData.aiStuffID > 0 && AiStuffSetTBL.GetData(aiData.aiStuffID) is { } set)
            foreach (var item in set.lstAiStuffs) card.OnEquipStuff(new StuffUnit(1, item.stuffID, item.lstAddStat));
        return card;
    }
}
