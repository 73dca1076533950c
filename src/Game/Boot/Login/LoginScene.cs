using Ballclub.AB;
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>The steps of every start, in their order.</summary>
public enum LoginSequence { none = -1, INIT, CONFIG, PLATFORM, PATCH_ANALYSIS, PATCH_DOWNLOAD, LOADRESC, SERVICE, CONNECT }

/// <summary>
/// Leads the player from the logo into the game. Each step is a state: it does its work when it is entered, then moves
/// the scene to the next step. Any failure ends in <see cref="OnError"/>, which starts again with the first step.
/// </summary>
[Authored("the scene of the sign-in")]
public sealed class LoginScene : Component, IScene, IFrame
{
    const int DataPushes = 6;
    /// <summary>The last message stays for at least this many seconds, so the player can read it.</summary>
    const float Farewell = 1.2f;
    /// <summary>
    /// How many seconds to wait for the patch host's current list. Without an answer, the player goes on with the data
    /// that he has.
    /// </summary>
    const double PatchHostPatience = 3;

    readonly TStateManager<LoginSequence> loginStateMgr = new();
    Action<LoginResult, AppStatus, ServiceError?>? onLoginResult;

    public LoginSceneProtocol? sceneProtocol { get; private set; }
    public LoginSceneUI? sceneUI { get; private set; }
    public LoginSequence sequence => loginStateMgr.currentState;
    /// <summary>The patch host's list of bundles, as this sign-in read it.</summary>
    public string offered { get; set; } = "";

    static ILog? logKit => ServiceKit.getLog;
    static IEnvironment envKit => ServiceKit.getEnv;

    // Exceptions here go to the crash handler: see <c>Failed</c> in <c>GameStart</c>.
    protected override void OnStart()
    {
        AppData.Destroy();
        MissionNoticeUI.Forget();
        AssetLoader.Destroy();
        AppScene.Push(this);
        // After a sign-out, the way back must not lead into the old account's lobby.
        AppScene.ForgetWay();
        PacketChecker.UnlockAll();
        AppMaster.Initialize();
        GServer.OnDefault(DataPushes);
        Initialize();
    }

    public bool Initialize()
    {
        MainUI.SettingUI();
        sceneUI = MainUI.ActiveUI<LoginSceneUI>(eUIRootType.Camera, UI.LoginScene, new UIResc("Login", "LoginSceneUI"), 5000);
        sceneProtocol = new LoginSceneProtocol();
        sceneProtocol.Initialize(this);

        loginStateMgr.Add(LoginSequence.INIT, new Login_Init(loginStateMgr, this));
        loginStateMgr.Add(LoginSequence.CONFIG, new Login_Config(loginStateMgr, this));
        loginStateMgr.Add(LoginSequence.PLATFORM, new Login_Platform(loginStateMgr, this));
        loginStateMgr.Add(LoginSequence.PATCH_ANALYSIS, new Login_PatchAnalysis(loginStateMgr, this));
        loginStateMgr.Add(LoginSequence.PATCH_DOWNLOAD, new Login_PatchDownLoad(loginStateMgr, this));
        loginStateMgr.Add(LoginSequence.LOADRESC, new Login_LoadResc(loginStateMgr, this));
        loginStateMgr.Add(LoginSequence.SERVICE, new Login_Service(loginStateMgr, this));
        loginStateMgr.Add(LoginSequence.CONNECT, new Login_Connect(loginStateMgr, this));
        loginStateMgr.ChangeState(LoginSequence.INIT, forced: true);

        if (sceneUI != null)
        {
            sceneUI.Apply(envKit.VersionName());
            sceneUI.onTeamCreate = TeamCreate;
            sceneUI.onLogin = Login;
        }
        MainUI.InactiveUI<UIBase>(UI.MainTopUI);
        MainUI.InactiveUI<UIBase>(UI.CRMListBoxUI);
        MainUI.InactiveUI<UIBase>(UI.MainBottomUI);
        return true;
    }

    void IFrame.Frame() => loginStateMgr.Update();

    protected override void OnDestroyed() => Destroy();

    public void Destroy()
    {
        sceneProtocol?.Destroy();
        sceneProtocol = null;
        if (sceneUI == null) return;
        sceneUI = null;
        MainUI.CleanUIs();
    }

    // --- The way through

    /// <summary>The back key does nothing here: there is nothing to go back to.</summary>
    public bool OnBack() => true;

    /// <summary>Goes on to the next step. An answer that arrives after the player left this scene has no effect.</summary>
    public bool OnMove(int subScene, int subTab = 0)
    {
        if (IsAlive) loginStateMgr.ChangeState((LoginSequence)subScene);
        return true;
    }

    public void OnMove(LoginSequence next) => OnMove((int)next);

    /// <summary>
    /// Shows which step failed. However the player closes the message, the sign-in starts again, as there is no other way
    /// on.
    /// </summary>
    public void OnError(string msg)
    {
        if (!IsAlive) return;
        var text = $"[state:{sequence}]\n{msg}";
        Log.Error(text);
        MessageBoxUI.Open(MsgType.Ok, static _ => AppScene.Load(SceneType.LoginScene, force: true), text, Manage.Utility.GetString(TextId.BoxError));
    }

    // --- What the game server says

    /// <summary>Called after each part of the account's data. The last part opens the lobby.</summary>
    public void OnLobby()
    {
        if (!GServer.isLogin) return;
        logKit?.SendCharacterInfo(UserInfo.Inst.accountName ?? "", UserInfo.Inst.accountLevel, UserInfo.Inst.accountID);
        this.Run(EnterLobby());
    }

    IEnumerator<Wait> EnterLobby()
    {
        double since = Time.Now;
        if (Config.isPatchMode)
        {
            // The servers may have restarted with other tables since these were downloaded.
            bool isOld = false;
            var asking = www.Request.LoadRemoteUri($"{PatchHost.Root}/{ABConfig.jsonName}",
                answer => isOld = answer.isOk && JsonText.Read<PatchJson>(answer.resultStr)?.Write() is { } now && now != offered, PatchHostPatience);
            while (asking.MoveNext()) yield return asking.Current;
            if (isOld)
            {
                AppScene.Load(SceneType.LoginScene, force: true);
                yield break;
            }
        }
        yield return Wait.Seconds(Farewell - (float)(Time.Now - since));
        envKit.showNotice(true);
        AppScene.Load(SceneType.LobbyScene);
    }

    /// <summary>The account has no team yet.</summary>
    public void OnTeamCreate()
    {
        if (sceneUI == null) return;
        sceneUI.ActiveGameStart(true);
        // If the clubs were lost, this notice tells their owners why they have to found a new one.
        envKit.showNotice(false);
    }

    public void TeamCreate() => AppScene.Load(SceneType.TeamCreateScene);

    // --- Sign-in

    /// <summary>Shows or hides the ways to sign in. The callback gets the result of the one that the player chose.</summary>
    public void OnLogin(bool active, Action<LoginResult, AppStatus, ServiceError?>? callback)
    {
        onLoginResult = callback;
        sceneUI?.ActiveLogin(active);
    }

    public void Login(int type)
    {
        if (onLoginResult is { } callback) ServiceKit.Inst.Login(type, callback);
    }

    // --- Screen

    public void UpdateText(int id) => UpdateText(Manage.Utility.GetString(id));
    public void UpdateText(string msg) => sceneUI?.UpdateText(msg);
    public void UpdateProgress(float f) => sceneUI?.UpdateProgress(f);
    public void ProgressActive(bool active) => sceneUI?.ProgressActive(active);
}
