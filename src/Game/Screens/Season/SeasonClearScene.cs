using Ballclub.Net;
using Ballclub.Season;

namespace Ballclub;

/// <summary>The season is judged: first the conditions, then what they have brought.</summary>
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
        // A report that leaves a condition out hasn't judged it.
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

    /// <summary>The server has paid what there was to pay.</summary>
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
