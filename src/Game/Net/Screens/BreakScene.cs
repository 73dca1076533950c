using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// The scene in which the game ends up when it can't go on. It closes both connections, clears the screen and shows the
/// notice for the reason. From here, the player can only start again.
/// </summary>
[Authored("the scene of a fatal stop")]
public sealed class BreakScene : Component, IScene
{
    protected override void OnStart()
    {
        AppScene.Push(this);
        WaitingUI.Break();
        Initialize();
    }

    public void Initialize()
    {
        NetworkManager.Inst.Disconnect(SERVER_TYPE.GSERVER);
        NetworkManager.Inst.Disconnect(SERVER_TYPE.ASERVER);
        AssetLoader.UnLoadResc();
        AppSound.StopBGMSound();
        service.ServiceDialog.Abandon();
        MainUI.SettingUI();
        var sceneUI = MainUI.ActiveUI<BreakSceneUI>(eUIRootType.Camera, UI.BreakScene, new UIResc("Break", "BreakSceneUI"), 5000);
        if (sceneUI == null) return;
        MainUI.InactiveUI<UIBase>(UI.MainBottomUI);
        MainUI.InactiveUI<UIBase>(UI.MainTopUI);
        MainUI.InactiveUI<UIBase>(UI.CRMListBoxUI);
        WaitingUI.Break();
        ToastUI.Break();
        sceneUI.Apply(AppBreak.bt);
    }

    protected override void OnDestroyed() => MainUI.CleanUIs();

    /// <summary>There is nothing to go back to.</summary>
    public bool OnBack() => true;
    public bool OnMove(int subScene, int subTab) => false;
}

/// <summary>The screen behind the notice of a fatal stop, with a button that leads to the sign-in.</summary>
[Authored("the screen of a fatal stop")]
public sealed class BreakSceneUI : UIManager
{
    public override void Init()
    {
        NewBases(1);
        base.Init();
    }

    public void Apply(BreakType reason)
    {
        switch (reason)
        {
            case BreakType.Break_NetworkConnectError: NetworkFailUI.Open(); break;
            case BreakType.Break_Maintenance: MaintenanceUI.Open(); break;
            case BreakType.Break_VersionUpdate: NewVersionUI.Open(); break;
            default: NotAvailableUI.Open(reason); break;
        }
    }

    [Authored]
    public void OnClickOK() => AppScene.Load(SceneType.LoginScene);
}
