using Ballclub.Net;

namespace Ballclub;

/// <summary>The page for choosing the club of the next season. Changing to another one than in the last season costs money.</summary>
public sealed class SeasonTeamScene(SeasonScene scene) : SeasonSubScene(scene, Type.Team)
{
    public override void Enter()
    {
        base.Enter();
        if (sceneUI?.ActiveUI(sceneType) is not SeasonTeamSceneUI ui) return;
        ui.onClickNext = TeamSelect;
        ui.onClickBack = Back;
        ui.Apply();
    }

    public void TeamSelect(int teamID)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (teamID == seasonMgr.myTeamID) sceneMgr?.Change(Type.Level, force: true);
        else if (SeasonTeamSelectBoxUI.Open(teamID) is { } box) box.onChangeTeam = OnChangeTeam;
    }

    void OnChangeTeam(int teamID)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        GProtocol.OnSend_R_SEASON_UPDATE_TEAM(teamID);
    }
}
