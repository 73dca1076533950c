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
        GProtocol.OnSend_R_EVENT_INFO();
        // So that the shop can be marked.
        if (ProductManager.Inst.levelPass == null) GProtocol.OnSend_R_SHOPPRODUCT_MISSION_LIST();
        if (ProductManager.Inst.memberships == null) GProtocol.OnSend_R_SHOPPRODUCT_MONTH_LIST();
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

    /// <summary>Reports once for each new day that begins while the player is here. Events come and go with the days.</summary>
    public static IEnumerator<Wait> AwaitNextDay()
    {
        DateTime reported = default, day = UserInfo.Inst.tNextLogin.expireTime;
        while (true)
        {
            yield return Wait.Seconds(1);
            var next = UserInfo.Inst.tNextLogin;
            // The missions may have reported it, too.
            if (next.expireTime != day) GProtocol.OnSend_R_EVENT_INFO();
            day = next.expireTime;
            if (!next.isExpire || day == reported) continue;
            reported = day;
            GProtocol.OnSend_R_USER_LOGIN();
        }
    }

    public bool OnBack()
    {
        AppMaster.ShowGameExit();
        return false;
    }

    public bool OnMove(int subScene, int subTab) => false;
}
