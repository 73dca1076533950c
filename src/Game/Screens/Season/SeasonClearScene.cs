using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>Shows whether the season's goals were reached, and then the reward.</summary>
public sealed class SeasonClearScene(SeasonScene scene) : SeasonSubScene(scene, Type.Clear)
{
    SeasonClearSceneUI? ui;

    public override void Enter()
    {
        base.Enter();
        On(PROTOCOL_TYPE.A_SEASON_LOAD_CLEAR, Apply);
        seasonMgr.clearSetInfo.ResetInfo();
        ui = sceneUI?.ActiveUI(sceneType) as SeasonClearSceneUI;
        if (ui != null)
        {
            ui.SetActive(false);
            ui.onClickOK = OnClickOK;
            ui.onClickBack = Back;
        }
        GProtocol.OnSend_R_SEASON_LOAD_CLEAR();
    }

    public override void Exit()
    {
        base.Exit();
        ui = null;
    }

    void Apply()
    {
        var result = seasonMgr.clearSetInfo;
        // If the server's report lacks a goal, that goal doesn't count as reached.
        result.SetClearState(result.lstInfo.Count >= (seasonMgr.GetCurrDifficult()?.lstClear?.Count ?? 0) && result.lstInfo.TrueForAll(static goal => goal.bClear));
        ui?.SetActive(true);
        ui?.Apply();
    }

    void OnClickOK()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (seasonMgr.clearSetInfo.isServerRecv) scene.AdjustScene(Status.SeasonEnd);
        else GProtocol.OnSend_R_SEASON_REWARD_CLEAR();
    }

    /// <summary>Called when the server has paid the reward, if there was one.</summary>
    public void GotoNextScene()
    {
        if (seasonMgr.clearSetInfo is not { isClear: true, clearItem: not null } result)
        {
            scene.AdjustScene(Status.SeasonEnd);
            return;
        }
        result.SetState(xClearSetInfo.State.ItemView);
        ui?.Apply();
    }
}
