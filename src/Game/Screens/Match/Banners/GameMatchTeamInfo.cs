/*
 * Draws the introduction of one club from its match data: art, buffs, rating, standing, uniform
 * and name. Apply is the entry point and hands each area to its own method, with the game mode
 * deciding which name and which records appear. The rating isn't read from the team but worked out
 * from a temporary Roster, built from the cards, uniform and buffs of this match. Standings and
 * rankings come from MatchNews for the mode.
 */
using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Introduces a club before the first pitch: emblem, rating, buffs, uniform and its record in the game mode.</summary>
[Authored("a club before the first pitch")]
public sealed class GameMatchTeamInfo : UIBase
{
    const int Rating = TextId.Rating, WinDrawLoss = TextId.BannerNWNDNL, Rank = TextId.Rank, RankNumber = TextId.NoN;
    /// <summary>Means the roster that is currently in use.</summary>
    const int RosterInUse = 255;

    [Authored] Emblem3DUnit? unit_Emblem = null;
    [Authored("at the user's club")] SceneObject? go_MyTeam = null;
    [Authored] Label? label_TeamName = null, label_RatingTitle = null, label_Rating = null, label_WDL = null;
    [Authored("ranked matches only")] SceneObject? ranked = null;
    [Authored] Label? label_Score = null, label_Rank = null, label_RankVal = null;
    [Authored] RawImage? texture_BG = null, texture_Uniform = null;
    [Authored] BuffPlace[] uiBuff = [];

    /// <summary>A place for a team buff.</summary>
    public sealed class BuffPlace
    {
        const float Idle = 0.4f;

        [Authored] Unit.UnitBuffUI? buff = null;
        [Authored("of the club whose cards it asks for")] Vell.UI.UISpriteAtlas? emblem = null;

        /// <summary>Shows a buff. It is pale if the line-up doesn't meet its condition.</summary>
        public void SetBuff(int buffTID, IEnumerable<PlayerBase> lineup)
        {
            // An id of 0 or less means an empty place. It gives no row, and a missing row switches
            // the buff object off.
            var row = buffTID > 0 ? TeamBuff.Utility.FindTeamBuff(buffTID) : null;
            UIUtil.SetActive(buff, row != null);
            buff?.Apply(row);
            if (buff?.Object.Get<CanvasGroup>() is { } group) group.Alpha = TeamBuff.Utility.IsEnableAtLineup(row, lineup) ? 1 : Idle;
            // The row names a team group, but the mark needs a team id, so the group is converted
            // first. Without a row the mark isn't touched.
            if (row != null) ClubArt.ShowMark(emblem, Manage.Utility.GetTeamTIDFromTeamGroupTID(row.teamGroupTID));
        }
    }

    public void Apply(Match.Team? team, GameMode gMode, bool isHome)
    {
        if (team == null) return;
        var info = team.teamInfo;
        ClubArt.Show(texture_BG, "VERSUS_MARK", info.teamGroupTID);
        ClubArt.ShowEmblem(unit_Emblem, info.teamTID, isHome);
        // OfType drops the empty places among the players, so the check of a buff's condition only
        // sees real cards.
        SetTeamBuff(info.lstTeamBuff, [.. info.players.OfType<PlayerBase>()]);
        SetRating(info);
        SetWDL(info, gMode);
        // If the uniform's id isn't found, the picture stays as it was.
        if (TeamUniform.Utility.FindTeamUniform(info.teamUniformTID) is { } uniform)
            UIUtil.SetRawImage(texture_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", uniform.icon));
        // A team's own name is used only in Pvp, and only if it isn't empty. Otherwise the name is
        // looked up from the team id.
        UIUtil.SetText(label_TeamName, gMode == GameMode.Pvp && info.teamName.Length > 0 ? info.teamName : Manage.Utility.GetTeamNameFromTeamTID(info.teamTID, false));
        SetScore(info, gMode);
        UIUtil.SetActive(go_MyTeam, team.isMyTeam);
    }

    void SetTeamBuff(List<Roster.TeamBuffSlotInfo> buffs, List<PlayerBase> lineup)
    {
        // Places beyond the list get id 0 and are switched off. The list must also fit as a whole:
        // with three places, two buffs fill the first two, but four buffs leave all three empty.
        for (int i = 0; i < uiBuff.Length; i++) uiBuff[i].SetBuff(i < buffs.Count && buffs.Count <= uiBuff.Length ? buffs[i].teamBuffTID : 0, lineup);
    }

    /// <summary>Shows the rating of the line-up in this match, including the team's buffs.</summary>
    void SetRating(TeamInfo info)
    {
        // The marker 255 is turned into 0 before the number is used to build the roster below.
        if (info.rosterNo == RosterInUse) info.rosterNo = 0;
        var roster = new Roster(info.rosterNo);
        // Cards, uniform and buffs must all be in the roster before GetRatingByRoster runs,
        // because the rating is calculated from the roster as it stands then. Empty places are
        // skipped, and each card keeps its own index and position from the match.
        foreach (var card in info.players)
            if (card != null) roster.ApplyLineup(card.lineupIndex, card.lineupPosition, card);
        roster.SetTeamUniform(info.teamUniformTID);
        foreach (var slot in info.lstTeamBuff) roster.SetTeamBuff(slot.index, slot.teamBuffTID);
        UIUtil.SetText(label_RatingTitle, Rating);
        UIUtil.SetText(label_Rating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRoster(roster)));
    }

    void SetWDL(TeamInfo info, GameMode gMode)
    {
        var standing = MatchNews.Of(gMode).StandingOf(info);
        // A mode with no standing for this club hides the label, so no stale or empty record is
        // displayed.
        UIUtil.SetActive(label_WDL, standing != null);
        if (standing is { } held) UIUtil.SetText(label_WDL, WinDrawLoss, held.win, held.draw, held.lose);
    }

    void SetScore(TeamInfo info, GameMode gMode)
    {
        // The ranked block is switched before the early return, so that leaving Pvp also turns it
        // off.
        UIUtil.SetActive(ranked, gMode == GameMode.Pvp);
        if (gMode != GameMode.Pvp || MatchNews.Of(gMode).RankingOf(info) is not { } rank) return;
        UIUtil.SetText(label_Score, Manage.Utility.GetMoneyText(rank.score));
        UIUtil.SetText(label_Rank, Rank);
        // A rank number below 1 isn't a place in the table, so 0 reads as a dash while 1 and above
        // go into the rank text.
        UIUtil.SetText(label_RankVal, rank.number < 1 ? "-" : Manage.Utility.GetStringFormat(RankNumber, rank.number));
    }
}
