namespace Ballclub;

/// <summary>One step of the sign-in.</summary>
public abstract class LoginSceneState(TStateManager<LoginSequence> mgr, LoginScene scene) : IState
{
    protected TStateManager<LoginSequence> sequenceMgr { get; } = mgr;
    protected LoginScene scene { get; } = scene;
    protected LoginSceneProtocol? sceneProtocol => scene.sceneProtocol;

    public virtual void Enter() { }
    public virtual void Execute() { }
    public virtual void Exit() { }

    /// <summary>The folder on the patch host for this version and app store.</summary>
    protected static string versionPath => AB.PatchHost.Root;

    /// <summary>Reads a JSON file of the patch host, or the program's own copy of it; any failure ends in the error box.</summary>
    /// <param name="local">The path of the program's own copy, if there is one.</param>
    /// <param name="name">The name of the file in error messages.</param>
    protected void Read<T>(string remote, string? local, string name, Action<T> onRead) where T : class
    {
        void OnResult(www.Result result)
        {
            if (!result.isOk) scene.OnError(result.resultStr);
            else if (JsonText.Read<T>(result.resultStr) is { } record) onRead(record);
            else scene.OnError($"format error : {name}");
        }
        scene.Run(local != null && Config.isLocalConfig ? www.Request.LoadLocalUri(local, OnResult) : www.Request.LoadRemoteUri(remote, OnResult));
    }
}
