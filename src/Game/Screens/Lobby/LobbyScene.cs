using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The lobby, from which the player reaches everything else.</summary>
[Authored("the lobby")]
public sealed class LobbyScene : Component, IScene
{
    public LobbySceneProtocol? sceneProtocol { get; private set; }
    public LobbySceneUI? sceneUI { get; private set; }

    /// <summary>True if the player is here because the connection was lost during a match. The lobby then tells him why.</summary>
    public static bool isMatchLost { get; set; }

    protected override void OnStart()
    {
        AppScene.Push(this);
        var protocol = new LobbySceneProtocol();
        if (!protocol.Initialize(this)) return;
        sceneProtocol = protocol;
        sceneUI = MainUI.ActiveUI<LobbySceneUI>(eUIRootType.Camera, UI.LobbyScene, new UIResc("Lobby", "LobbySceneUI"), 9000);
        MainTopUI.Active(true);
        MainBottomUI.Active(true);
        if (UserInfo.Inst.isTutorial) TutorialUI.Open();
        EventActionManager.Resume();
        MissionNoticeUI.Resume();
        WornUniforms.Watch();
        Net.GProtocol.UpdateTeamExpReward();
        GProtocol.OnSend_R_LOBBY_ENTER();
        UserLogin();
        if (isMatchLost) MessageBoxUI.Open(MsgType.Ok, TextId.TheMatchWasLost);
        isMatchLost = false;
    }

    protected override void OnDestroyed()
    {
        sceneProtocol?.Destroy();
        sceneProtocol = null;
        if (sceneUI != null) MainUI.CleanUIs();
        sceneUI = null;
    }

    /// <summary>Shows the player's progress, which the server has sent.</summary>
    public void Adjust(LobbyInfo info) => sceneUI?.Apply(info);

    public void UserLogin() => this.Run(AwaitNextDay(), nameof(AwaitNextDay));

    /// <summary>
    /// Reports the player's visit when a new day begins while he is in the lobby. This happens once: for the day after,
    /// he has to enter the lobby again.
    /// </summary>
    static IEnumerator<Wait> AwaitNextDay()
    {
        do yield return Wait.Seconds(1);
        while (!UserInfo.Inst.tNextLogin.isExpire);
        GProtocol.OnSend_R_USER_LOGIN();
    }

    public bool OnBack()
    {
        AppMaster.ShowGameExit();
        return false;
    }

    public bool OnMove(int subScene, int subTab) => false;
}
