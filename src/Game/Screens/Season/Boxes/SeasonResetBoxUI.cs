/*
 * Asks for confirmation before a season is given up. Open calls Apply, which shows the round, the
 * record, the rank and the club's art, so the player sees what is at stake. These parts come from
 * separate sources and are filled independently, so a missing one doesn't stop those before it.
 * The reset button raises onClickReset and leaves closing to the owner, through Close.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Asks the player whether to give up the season, and shows what he would lose. The server's answer closes the window.</summary>
[Authored("gives a season up")]
public sealed class SeasonResetBoxUI : SeasonBoxUI<SeasonResetBoxUI>
{
    [Authored] UISpriteAtlas? img_TeamBG = null;
    [Authored] RawImage? texture_Emblem = null;
    [Authored] Label? label_Desc = null, label_CurrRound = null, label_WDL = null, label_Rank = null, label_Caution = null, label_OK = null, label_Cancel = null;

    public Action? onClickReset { get; set; }

    public static SeasonResetBoxUI? Open()
    {
        var box = Show(UI.SeasonResetBoxUI);
        box?.Apply();
        return box;
    }

    public static void Close() => Shown(UI.SeasonResetBoxUI)?.OnClose();

    public override void Init()
    {
        UIUtil.SetText(label_Desc, TextId.GiveUpThisSeason);
        UIUtil.SetText(label_Caution, TextId.ItsResultsAndUnclaimedRewards);
        UIUtil.SetText(label_OK, TextId.OK);
        UIUtil.SetText(label_Cancel, TextId.Cancel);
    }

    public void Apply()
    {
        var season = SeasonManager.Inst;
        if (season.GetCurrDifficult()?.data is { } row)
        {
            // roundNo counts pennant race rounds only during that race. In a later series the race
            // is complete, so the total stands in: with 30 rounds, round 12 of the race reads 12
            // of 30, and a play-off game reads 30 of 30.
            int round = season.seriesType == SeriesType.PENNANT_RACE ? season.seasonInfo.roundNo : row.totalRound;
            UIUtil.SetText(label_CurrRound, TextId.NRoundNOfN, Manage.Utility.GetString(row.name), round, row.totalRound);
        }
        if (season.myTeam is { } mine)
        {
            UIUtil.SetText(label_WDL, TextId.NWNLND, mine.winCount, mine.loseCount, mine.drawCount);
            // A rank of 0 means none yet and is shown as a dash.
            UIUtil.SetText(label_Rank, TextId.SeasonNoN2, mine.rank == 0 ? "-" : mine.rank);
        }
        if (TeamListTBL.GetData(season.myTeamID) is not { } team) return;
        UIUtil.SetRawImage(texture_Emblem, Manage.Utility.GetBadgeImage(team.teamEmblemName));
        // The background needs the club's group row as well, but the badge above doesn't, so it
        // appears even if the group is missing.
        if (TeamGroupTBL.GetData(team.teamGroupTID) is { } club) UIUtil.SetSpritePatchImage(img_TeamBG, SpriteAtlasType.TeamBuff, club.teamCreateBGName);
    }

    [Authored] public void OnClickReset() => onClickReset?.Invoke();
}
