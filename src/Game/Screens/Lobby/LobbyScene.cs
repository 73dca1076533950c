using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The hub that every way leads back to.</summary>
[Authored("the lobby")]
public sealed class LobbyScene : Component, IScene
{
    public LobbySceneProtocol? sceneProtocol { get; private set; }
    public LobbySceneUI? sceneUI { get; private set; }

    /// <summary>The connection has broken in a match, and the way led here without the player's doing: he is told why.</summary>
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

    /// <summary>The server's word on how far the player has come.</summary>
    public void Adjust(LobbyInfo info) => sceneUI?.Apply(info);

    public void UserLogin() => this.Run(AwaitNextDay(), nameof(AwaitNextDay));

    /// <summary>Reports the player when a new day begins while he is here. For the day after he has to come back.</summary>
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
