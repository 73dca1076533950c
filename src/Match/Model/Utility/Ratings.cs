namespace Ballclub.Manage.Rating;

/// <summary>
/// The rating is a number for the strength of a card, a roster or the whole team. Anything without a row, a uniform or an
/// emblem counts as 0.
/// </summary>
public static partial class Utility
{
    static CardManager cardMgr => CardManager.Inst;
    static UserTeamManager userTeamMgr => UserTeamManager.Inst;

    // --- Sums

    public static int GetRating(IRating? irate) => irate?.GetRating() ?? 0;

    public static int GetRating<T>(IEnumerable<T>? ratings)
    {
        int sum = 0;
        foreach (var element in ratings ?? [])
            if (element is IRating rated) sum += rated.GetRating();
        return sum;
    }

    public static int GetRating<TKey, T>(IReadOnlyDictionary<TKey, T>? ratings) => GetRating(ratings?.Values);

    // --- The team

    public static int GetRatingByTeamManage() =>
        GetRating(cardMgr.cards.cards) + TeamBuffManager.Inst.GetRatingByTeam() + TeamUpgradeManager.Inst.GetRating()
        + UserInfo.Inst.GetRating() + TeamUniformManager.Inst.GetRating();

    // --- Rosters: the ratings of their cards, and what buffs and the emblem add to them

    public static int GetRatingByRoster(int rosterNo) => GetRatingByRoster(userTeamMgr.FindRoster(rosterNo));
    public static int GetRatingByRoster(Roster? roster) => GetRatingByRosterPitchers(roster) + GetRatingByRosterBatters(roster);
    public static int GetRatingByRosterPitchers(int rosterNo) => GetRatingByRosterPitchers(userTeamMgr.FindRoster(rosterNo));
    public static int GetRatingByRosterPitchers(Roster? roster) => GetRatingByRoster(roster, roster?.GetLineupPitchers());
    public static int GetRatingByRosterBatters(int rosterNo) => GetRatingByRosterBatters(userTeamMgr.FindRoster(rosterNo));
    public static int GetRatingByRosterBatters(Roster? roster) => GetRatingByRoster(roster, roster?.GetLineupBatters());

    static int GetRatingByRoster(Roster? roster, List<PlayerBase>? cards) => roster == null ? 0
        : GetRating(cards) + GetRatingByTeamBuff(roster, cards) + GetRatingByUniformBadge(roster.badgeID, roster.uniformID, cards);

    // --- Team buffs. A buff counts once for each card, even if several of its effects change it

    public static int GetRatingByTeamBuff(int buffID, PlayerBase? card) => GetRatingByTeamBuff(TeamBuff.Utility.FindTeamBuff(buffID), card);
    public static int GetRatingByTeamBuff(TeamBuffData? buff, PlayerBase? card) =>
        buff != null && card != null && buff.effectData.Any(effect => TeamBuff.Utility.IsEnableEffect(effect, card)) ? buff.PRating : 0;

    public static int GetRatingByTeamBuff(int buffID, List<PlayerBase>? cards) => GetRatingByTeamBuff(TeamBuff.Utility.FindTeamBuff(buffID), cards);
    public static int GetRatingByTeamBuff(TeamBuffData? buff, List<PlayerBase>? cards) => cards?.Sum(card => GetRatingByTeamBuff(buff, card)) ?? 0;

    public static int GetRatingByTeamBuff(Roster.TeamBuffListInfo? slots, PlayerBase card) => slots?.teamBuffs.Sum(slot => GetRatingByTeamBuff(slot.teamBuffTID, card)) ?? 0;
    public static int GetRatingByTeamBuff(Roster.TeamBuffListInfo? slots, List<PlayerBase>? cards) => cards?.Sum(card => GetRatingByTeamBuff(slots, card)) ?? 0;

    public static int GetRatingByTeamBuff(Roster? roster, PlayerBase card) => GetRatingByTeamBuff(roster, [card]);

    /// <summary>
    /// Counts only buffs whose conditions are met. This is checked with the roster's own lineup: with its number, a
    /// computer's roster would be checked with the user's cards.
    /// </summary>
    public static int GetRatingByTeamBuff(Roster? roster, List<PlayerBase>? cards)
    {
        if (roster is not { isEquipTeamBuff: true } || cards == null) return 0;
        // The places are read directly. Reading the roster would tell the cards that this is their place now.
        List<PlayerBase> lineup = [.. roster.lineupPlayers.Select(static place => place.playerBase).OfType<PlayerBase>()];
        int sum = 0;
        foreach (var slot in roster.teamBuffs.teamBuffs)
            if (TeamBuff.Utility.FindTeamBuff(slot.teamBuffTID) is { } buff && TeamBuff.Utility.IsEnableAtLineup(buff, lineup)) sum += GetRatingByTeamBuff(buff, cards);
        return sum;
    }

    // --- Uniform and emblem

    public static int GetRatingByUniformBadge(int badgeID, int uniformID, PlayerBase? card) =>
        GetRatingByUniformBadge(TeamBadgeTBL.GetData(badgeID), TeamUniform.Utility.FindTeamUniform(uniformID), card);

    public static int GetRatingByUniformBadge(TeamBadgeData? badge, UniformListData? uniform, PlayerBase? card) =>
        uniform != null && TeamBadge.Utility.IsEnableAtPlayer(badge, uniform.tID, card) ? badge!.ratingBadgeSet : 0;

    public static int GetRatingByUniformBadge(int badgeID, int uniformID, List<PlayerBase>? cards)
    {
        if (cards is not { Count: > 0 } || badgeID < 1 || TeamUniform.Utility.FindTeamUniform(uniformID) is not { } uniform) return 0;
        var badge = TeamBadgeTBL.GetData(badgeID);
        return cards.Sum(card => GetRatingByUniformBadge(badge, uniform, card));
    }

    // --- What is shown beside a card's own rating

    public static int GetAddRating(int badgeID, Roster? roster, PlayerBase card) =>
        roster == null ? 0 : GetRatingByTeamBuff(roster, card) + GetRatingByUniformBadge(badgeID, roster.uniformID, card);

    public static int GetAddRating(int badgeID, int uniformID, int teambuffID, PlayerBase card) =>
        GetRatingByTeamBuff(teambuffID, card) + GetRatingByUniformBadge(badgeID, uniformID, card);
}
