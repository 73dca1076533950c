using Ballclub.Net;
using Ballclub.Season;
using Tab = Ballclub.SeasonAwardInfo.Tab;
using TrophyType = Ballclub.SeasonTrophyReward.TrophyType;

namespace Ballclub;

/// <summary>
/// Shows the final rank of the player's club, then the ten trophies one after the other. Each trophy is reported to the
/// server before the next one is shown. If one of the player's own men has won it, the player collects the reward with a
/// button.
/// </summary>
public sealed class SeasonAwardScene(SeasonScene scene) : SeasonSubScene(scene, Type.Award)
{
    SeasonAwardSceneUI? ui;
    SeasonAwardInfo? info;

    public override void Enter()
    {
        base.Enter();
        On<SeasonAwardInfo>(PROTOCOL_TYPE.A_SEASON_PANNENTRACE_TROPHY, Apply);
        ui = sceneUI?.ActiveUI(sceneType) as SeasonAwardSceneUI;
        if (ui != null)
        {
            ui.SetActive(false);
            ui.onClickRecv = OnClickRecv;
            ui.onClickNext = OnClickNext;
            ui.onClickTab = OnClickTab;
            ui.onClickBack = OnClickBack;
        }
        GProtocol.OnSend_R_SEASON_PANNENTRACE_TROPHY();
    }

    public override void Exit()
    {
        base.Exit();
        (ui, info) = (null, null);
    }

    void Apply(SeasonAwardInfo? info)
    {
        if (info == null) return;
        this.info = info;
        ui?.SetActive(true);
        ui?.Apply(info);
    }

    /// <summary>Called when the player has received a trophy's reward. The page stays open so that he can see it.</summary>
    public void UIRefresh()
    {
        if (info == null) return;
        info.curr1RankAward?.SetIsRecv(true);
        info.curr1RankAward?.SetIsSend(true);
        ui?.Adjust(info);
    }

    /// <summary>Called when the server has handled a trophy that another club has won. Shows the next one.</summary>
    public override void Adjust()
    {
        if (info == null) return;
        info.curr1RankAward?.SetIsSend(true);
        GoOn(info);
    }

    void GoOn(SeasonAwardInfo info)
    {
        if (info.currSubTab == TrophyType.SLUGGER)
        {
            scene.AdjustScene(info.isPostSeason ? Status.PostSeason : Status.Clear);
            return;
        }
        info.SetSubTab(info.currSubTab + 1);
        ui?.Adjust(info);
    }

    // --- Buttons

    void OnClickNext()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (info == null) return;
        if (info.currTab == Tab.None)
        {
            info.SetCurrTab(Tab.Pitcher);
            ui?.Adjust(info);
        }
        else if (info.curr1RankAward is { isSendServer: true }) GoOn(info);
        else Settle(info);
    }

    void OnClickRecv()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (info is { curr1RankAward: { isRecvReward: false } }) Settle(info);
    }

    static void Settle(SeasonAwardInfo info) => GProtocol.OnSend_R_SEASON_PANNENTRACE_TROPHY_REWARD(info.currSubTab);

    void OnClickTab(Tab tab)
    {
        if (info == null) return;
        info.SetCurrTab(tab);
        info.SetSubTab(tab == Tab.Batter ? TrophyType.AVG : TrophyType.ERA);
        ui?.Adjust(info);
    }

    void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        scene.OnBack();
    }
}
