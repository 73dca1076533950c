using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>
/// What the pages share from which the season's games can be looked up: boxes with rounds, their results and rewards, the
/// conditions, and the way to give the season up.
/// </summary>
public abstract partial class SeasonRoundsScene(SeasonScene scene, SeasonSubScene.Type type, bool isRootScene = false) : SeasonSubScene(scene, type, isRootScene)
{
    /// <summary>The player wants to see the rounds. Else they only come to mark the menu.</summary>
    bool isBoxAsked;
    Queue<SeriesType> unseen = [];

    /// <summary>Heard when the player asks to see something.</summary>
    protected virtual UIEffectSound? viewSound => UIEffectSound.Select;

    public override void Enter()
    {
        base.Enter();
        isBoxAsked = false;
        // One that is read from one page to the next asks the page that it lies over now.
        Bind(MainUI.GetUI<SeasonRoundBoxUI>(UI.SeasonRoundBoxUI));
        Bind(MainUI.GetUI<SeasonPostRoundBoxUI>(UI.SeasonPostRoundBoxUI));
        On(PROTOCOL_TYPE.A_SEASON_ROUND, OnRounds);
        On<SeasonRoundRewardInfo>(PROTOCOL_TYPE.A_SEASON_ROUNDREWARD, OpenRewardBox);
        On(PROTOCOL_TYPE.A_SEASON_ROUNDREWARDUPDATE, OnRewardReceived);
        On<RoundRecord>(PROTOCOL_TYPE.A_SEASON_ROUND_MATCHRESULT, static record => SeasonRoundRecordBoxUI.Open(record, roundNo: 0, isSeason: true));
    }

    // --- Rounds

    /// <summary>So that the menu can mark rounds that still pay. Each series is asked for when the one before has come.</summary>
    protected void LookForRewards()
    {
        unseen = new(SeasonMenuUI.Series);
        LookOn();
    }

    void LookOn()
    {
        while (unseen.TryDequeue(out var series))
        {
            // The number is that of the series that goes on.
            bool isPlayed = series == SeriesType.PENNANT_RACE ? seasonMgr.seriesType != series || seasonMgr.seasonInfo.roundNo > 0 : SeasonMenuUI.IsActiveBtn(series);
            if (!isPlayed) continue;
            GProtocol.OnSend_R_SEASON_ROUND(series);
            return;
        }
    }

    void OnRounds()
    {
        if (isBoxAsked) OpenRoundBox();
        // It may have been opened while another series was on its way.
        else RefreshBoxes();
        isBoxAsked = false;
        MarkRewards();
        LookOn();
    }

    /// <summary>While the bracket is shown there is no menu behind it.</summary>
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

    /// <summary>Shown is what the round would pay; it is asked for at once.</summary>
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

    // --- Other boxes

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
