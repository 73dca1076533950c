using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// The base of pages that open the season's other windows: those with rounds, results, rewards and goals, and the one for
/// giving up the season.
/// </summary>
public abstract partial class SeasonRoundsScene(SeasonScene scene, SeasonSubScene.Type type, bool isRootScene = false) : SeasonSubScene(scene, type, isRootScene)
{
    /// <summary>True if the player wants to see the rounds. Otherwise they were only requested to mark the menu.</summary>
    bool isBoxAsked;
    Queue<SeriesType> unseen = [];

    /// <summary>The sound of a button that opens a window.</summary>
    protected virtual UIEffectSound? viewSound => UIEffectSound.Select;

    public override void Enter()
    {
        base.Enter();
        isBoxAsked = false;
        // A window that stays open when the page changes has to report to the new page.
        Bind(MainUI.GetUI<SeasonRoundBoxUI>(UI.SeasonRoundBoxUI));
        Bind(MainUI.GetUI<SeasonPostRoundBoxUI>(UI.SeasonPostRoundBoxUI));
        On(PROTOCOL_TYPE.A_SEASON_ROUND, OnRounds);
        On<SeasonRoundRewardInfo>(PROTOCOL_TYPE.A_SEASON_ROUNDREWARD, OpenRewardBox);
        On(PROTOCOL_TYPE.A_SEASON_ROUNDREWARDUPDATE, OnRewardReceived);
        On<RoundRecord>(PROTOCOL_TYPE.A_SEASON_ROUND_MATCHRESULT, static record => SeasonRoundRecordBoxUI.Open(record, roundNo: 0, isSeason: true));
    }

    // --- Rounds

    /// <summary>
    /// Requests the rounds of each series, so that the menu can mark rewards that haven't been collected. Each request
    /// waits for the answer to the one before.
    /// </summary>
    protected void LookForRewards()
    {
        unseen = new(SeasonMenuUI.Series);
        LookOn();
    }

    void LookOn()
    {
        while (unseen.TryDequeue(out var series))
        {
            // The number of the round only belongs to the pennant race while that is still running.
            bool isPlayed = series == SeriesType.PENNANT_RACE ? seasonMgr.seriesType != series || seasonMgr.seasonInfo.roundNo > 0 : SeasonMenuUI.IsActiveBtn(series);
            if (!isPlayed) continue;
            GProtocol.OnSend_R_SEASON_ROUND(series);
            return;
        }
    }

    void OnRounds()
    {
        if (isBoxAsked) OpenRoundBox();
        // The player may have opened a window while the answer for another series was on its way.
        else RefreshBoxes();
        isBoxAsked = false;
        MarkRewards();
        LookOn();
    }

    /// <summary>Marks rewards in the menu. At the end of the post-season, the bracket is shown instead of a menu.</summary>
    void MarkRewards()
    {
        if (seasonMgr.seriesType != SeriesType.POSTSEASON_END) Adjust();
    }

    protected void OnSendRoundBox(SeriesType series)
    {
        Hear(viewSound);
        isBoxAsked = true;
        seasonMgr.roundBoxSeriesType = series;
        GProtocol.OnSend_R_SEASON_ROUND(series);
    }

    protected virtual void OpenRoundBox()
    {
        switch (seasonMgr.roundBoxSeriesType)
        {
            case SeriesType.PENNANT_RACE: Bind(SeasonRoundBoxUI.Open()); break;
            case SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL: Bind(SeasonPostRoundBoxUI.Open()); break;
        }
    }

    void Bind(SeasonRoundBoxUI? box)
    {
        if (box != null) (box.onClickReward, box.onClickRecord, box.onClickOpenReset) = (OnClickReward, OnClickRecord, OnClickOpenReset);
    }

    void Bind(SeasonPostRoundBoxUI? box)
    {
        if (box != null) (box.onClickReward, box.onClickRecord) = (OnClickReward, OnClickRecord);
    }

    static void RefreshBoxes()
    {
        SeasonPostRoundBoxUI.Refresh();
        SeasonRoundBoxUI.Refresh();
    }

    protected virtual void OnClickRecord(SeasonMatch.Status status, int roundNo, SeriesType series)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_SEASON_ROUND_MATCHRESULT(roundNo, series);
    }

    // --- Rewards

    void OnClickReward(int roundNo)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_SEASON_ROUNDREWARD(roundNo, seasonMgr.roundBoxSeriesType);
    }

    /// <summary>Shows a round's reward and requests it at once.</summary>
    static void OpenRewardBox(SeasonRoundRewardInfo? info)
    {
        if (info == null || SeasonRoundRewardBoxUI.Open(info) == null) return;
        GProtocol.OnSend_R_SEASON_ROUNDREWARDUPDATE(info.roundNo, info.lstPlayer.ConvertAll(static man => man.pBase.playerTID), seasonMgr.roundBoxSeriesType);
    }

    protected virtual void OnRewardReceived()
    {
        RefreshBoxes();
        SeasonRoundRewardBoxUI.Reward();
        MarkRewards();
    }

    // --- Other windows

    protected void OnOpenClearBox()
    {
        Hear(viewSound);
        SeasonClearBoxUI.Open();
    }

    protected void OnClickTeamRank(int teamID)
    {
        Hear(viewSound);
        SeasonRankViewBoxUI.Open(teamID);
    }

    protected void OnChangeRoster(int rosterNo)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_SEASON_UPDATE_ROSTERNO((byte)rosterNo);
    }

    protected virtual void OnClickOpenReset()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (SeasonResetBoxUI.Open() is { } box) box.onClickReset = OnClickReset;
    }

    protected virtual void OnClickReset() => GProtocol.OnSend_R_SEASON_CANCEL();

    static void Hear(UIEffectSound? sound)
    {
        if (sound is { } heard) AppSound.PlayUISound(heard);
    }
}
