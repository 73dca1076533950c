using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The page with the clubs to choose from.</summary>
public sealed class TeamCreateListScene(TeamCreateScene scene) : TeamCreateSubScene(scene, Type.List, isRootScene: true, isBackScene: true)
{
    public override void Enter()
    {
        base.Enter();
        if (scene.sceneUI?.ActiveUI(sceneType) is not TeamCreateListSceneUI ui) return;
        ui.onClickSelectTeam = OnClickSelectTeam;
        ui.onFinishAnim = OnFinishAnim;
        ui.onClose = SignOut;
        ui.Apply();
    }

    public void OnClickSelectTeam(int teamGroupTID)
    {
        Log.Info($"[TeamSelect] TeamGroupTID : {teamGroupTID}");
        setInfo.SetSelectTeamTID(teamGroupTID);
    }

    /// <summary>Goes back to the sign-in, where the player can use another account. Without a club, he loses nothing.</summary>
    public void SignOut()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        WaitingUI.Active(true);
        // If the publisher can't be reached, the sign-in shows that.
        ServiceKit.Inst.Logout(static (_, _) => AppScene.Load(SceneType.LoginScene, force: true));
    }

    public void OnFinishAnim()
    {
        if (sceneMgr?.currentScene != Type.LineUp) sceneMgr?.Change(Type.LineUp, force: true);
    }
}
