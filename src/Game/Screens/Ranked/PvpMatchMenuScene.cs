using Ballclub.Net;

namespace Ballclub;

/// <summary>
/// The base of the pages with the ranking and with the opponents. Both lead to past matches, the clubs' ranking and the
/// rewards, start matches for a ticket, and show times. When a time is over, they send a request to the server.
/// </summary>
public abstract class PvpMatchMenuScene(PvpMatchScene scene, PvpMatchSubScene.Type type, bool isRootScene, bool isBackScene) : PvpMatchSubScene(scene, type, isRootScene, isBackScene)
{
    const string RatingKey = "RefreshRating";

    protected abstract string RefreshKey { get; }

    protected readonly PacketRegister packetReg = new();

    /// <summary>True if new free matches or searches were requested and haven't arrived yet.</summary>
    protected bool isSend;

    /// <summary>True if the season is over and the data of the next one was requested.</summary>
    protected bool isSeasonReLoad;

    /// <summary>
    /// True if the player wants to see his past matches. They are also requested to find out whether there are rewards to
    /// collect.
    /// </summary>
    protected bool isHistoryAsked;

    string TickerName => $"{GetType().Name}.{nameof(Tick)}";

    public override void Enter()
    {
        base.Enter();
        packetReg.Register<object>(PROTOCOL_TYPE.A_TEAM_UPGRADE_UPDATE, UI.PvpMatchScene, static _ => GProtocol.OnSend_R_PVP_LOAD());
        packetReg.Register(PROTOCOL_TYPE.A_PVP_TEAM_LIST, UI.PvpMatchScene, static () => PvpMatchTeamRankBoxUI.Open(pvpMatchMgr.teamList, info));
        packetReg.Register(PROTOCOL_TYPE.A_PVP_ROUND, UI.PvpMatchScene, OnHistory);
        packetReg.Register<SeasonRoundRewardInfo>(PROTOCOL_TYPE.A_PVP_ROUND_REWARD, UI.PvpMatchScene, static reward =>
        {
            if (reward != null && SeasonRoundRewardBoxUI.Open(reward) != null) SendRecvReward(reward);
        });
        packetReg.Register(PROTOCOL_TYPE.A_PVP_ROUND_REWARD_UPDATE, UI.PvpMatchScene, () =>
        {
            PvpMatchHistoryBoxUI.Adjust(pvpMatchMgr.historyList, info);
            SeasonRoundRewardBoxUI.Reward();
            Refresh();
        });
        packetReg.Register<RoundRecord>(PROTOCOL_TYPE.A_PVP_ROUND_MATCHRESULT, UI.PvpMatchScene, static record => SeasonRoundRecordBoxUI.Open(record, 0, isSeason: false));
        packetReg.Register<object>(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, UI.PvpMatchScene, _ => Adjust());
        packetReg.Register(PROTOCOL_TYPE.A_BADGE_EQUIP, UI.PvpMatchScene, Refresh);
        // The player may have got a ticket from an item.
        packetReg.Register(PROTOCOL_TYPE.A_ITEM_USE, UI.PvpMatchScene, Refresh);
        RefreshUI.Register(RefreshKey, RefreshType.RefreshUserName, Refresh);
        RefreshUI.Register(RatingKey, RefreshType.RefreshRating, Refresh);
    }

    public override void Exit()
    {
        scene.Stop(TickerName);
        packetReg.Clear();
        RefreshUI.Remove(RefreshKey);
        RefreshUI.Remove(RatingKey);
        sceneUI?.InActiveUI(sceneType);
        base.Exit();
    }

    // --- Times

    /// <summary>
    /// Shows the times. Requests for times that are over only start after a second, so that no two follow each other
    /// directly.
    /// </summary>
    protected void StartTimes()
    {
        ShowTimes();
        scene.Stop(TickerName);
        scene.Run(Tick(), TickerName);
    }

    IEnumerator<Wait> Tick()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            UpdateTime();
        }
    }

    void UpdateTime()
    {
        if (info.seasonTime.isExpire && !isSeasonReLoad)
        {
            isSeasonReLoad = true;
            GProtocol.OnSend_R_PVP_LOAD();
        }
        if (IsRefillDue && !isSend)
        {
            isSend = true;
            GProtocol.OnSend_R_PVP_REFILL_COUNT();
        }
        else ShowTimes();
    }

    protected abstract bool IsRefillDue { get; }
    protected abstract void ShowTimes();

    // --- Buttons that both pages have

    public void OnClickBack() => Back();

    public static void OnClickTeamRank()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        GProtocol.OnSend_R_PVP_TEAM_LIST();
    }

    public static void OnClickReward()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        PvpMatchRewardBoxUI.Open();
    }

    public void OnClickHistory()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        isHistoryAsked = true;
        GProtocol.OnSend_R_PVP_ROUND();
    }

    void OnHistory()
    {
        if (isHistoryAsked) OnOpenHistoryBox();
        isHistoryAsked = false;
        Refresh();
    }

    /// <summary>Updates the player's standing.</summary>
    public abstract void Refresh();

    /// <summary>Called when the player has got new free matches. Revenge matches may be possible again.</summary>
    public override void Adjust() => PvpMatchHistoryBoxUI.Adjust(pvpMatchMgr.historyList, info);

    public void OnOpenHistoryBox()
    {
        if (PvpMatchHistoryBoxUI.Open(pvpMatchMgr.historyList, info) is not { } box) return;
        box.onClickRevenge = OnClickRevenge;
        box.onClickReward = OnClickRoundReward;
        box.onClickRecord = OnClickRecord;
    }

    public static void OnClickRoundReward(int roundNo)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_PVP_ROUND_REWARD(roundNo);
    }

    public static void OnClickRecord(int round)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_PVP_ROUND_MATCHRESULT(round);
    }

    /// <summary>Collects a reward as soon as it is shown.</summary>
    public static void SendRecvReward(SeasonRoundRewardInfo reward) => GProtocol.OnSend_R_PVP_ROUND_REWARD_UPDATE(reward.roundNo, reward.lstPlayer.ConvertAll(static player => player.pBase.playerTID));

    public virtual void OnClickRevenge(int roundNo) => Play(roundNo, isRevenge: true);

    // --- Matches

    protected static void Play(int place, bool isRevenge)
    {
        if (IsPlay(place, isRevenge)) return;
        MessageBoxUI.Open(MsgType.OkCancel, static answer =>
        {
            if (answer == MsgID.Ok) ShopBoxUI.Open(ShopGroupType.VIP);
        }, TextId.YouHaveNoTicketsLeftGo, TextId.BoxNotice, TextId.MessageOK, TextId.MessageCancel);
    }

    /// <summary>Starts a match. Uses a free match first, then a bought ticket. Returns false if the player has neither.</summary>
    public static bool IsPlay(int place, bool isRevenge)
    {
        PvpMatchHistoryBoxUI.Close();
        int item = 0;
        if (info.ticketCount < 1)
        {
            if (info.challengeCount < 1 || ItemManager.Inst.GetItemBaseByEffectType(ItemEffectType.ChallengeTicket) is not { } ticket) return false;
            item = ticket.itemID;
        }
        pvpMatchMgr.isLeft = false;
        if (isRevenge) GProtocol.OnSend_R_PVP_REVENGE_START(place, item);
        else GProtocol.OnSend_R_PVP_MATCH_START(place, item);
        return true;
    }
}
