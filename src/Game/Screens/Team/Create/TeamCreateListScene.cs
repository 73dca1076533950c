using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The clubs to choose from.</summary>
public sealed class TeamCreateListScene(TeamCreateScene scene) : TeamCreateSubScene(scene, Type.List, isRootScene: true, isBackScene: true)
{
    public override void Enter()
    {
        base.Enter();
        if (scene.sceneUI?.ActiveUI(sceneType) is not TeamCreateListSceneUI ui) return;
        ui.onClickSelectTeam = OnClickSelectTeam;
        ui.onFinishAnim = OnFinishAnim;
        ui.Apply();
    }

    public void OnClickSelectTeam(int teamGroupTID)
    {
        Log.Info($"[TeamSelect] TeamGroupTID : {teamGroupTID}");
        setInfo.SetSelectTeamTID(teamGroupTID);
    }

    public void OnFinishAnim()
    {
        if (sceneMgr?.currentScene != Type.LineUp) sceneMgr?.Change(Type.LineUp, force: true);
    }
}
