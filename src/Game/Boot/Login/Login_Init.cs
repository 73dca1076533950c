/*
 * Runs the first two steps of the start: Login_Init brings up the services, the settings and the
 * network, then Login_Config reads the configuration that later steps use. Each one ends by moving
 * the scene on.
 */
namespace Ballclub;

/// <summary>Starts the publisher's services and the network.</summary>
public sealed class Login_Init(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    public override void Enter()
    {
        scene.UpdateText(TextId.StartingUp);
        ServiceKit.Inst.Init();
        GameSetting.Initialize();
        NetworkManager.Inst.Initialize(new AppNetwork());
        scene.Run(GoOn());
    }

    IEnumerator<Wait> GoOn()
    {
        // The second is a minimum: servers that are ready after 0.4 s still mean a move after 1 s,
        // slower ones are checked in every frame.
        yield return Wait.Seconds(1);
        while (Config.IsServerStarting()) yield return Wait.Frame;
        scene.OnMove(LoginSequence.CONFIG);
    }
}

/// <summary>Reads the patch host's settings for this version.</summary>
public sealed class Login_Config(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    public override void Enter()
    {
        scene.UpdateText(TextId.ReadingTheSettings);
        Read<CFG.CommonData>($"{versionPath}/{Config.name}.{Config.extName}", Config.name, Config.name, config =>
        {
            // Must be stored before the move, as the next step reads it on entry.
            Config.commonConfig = config;
            scene.OnMove(LoginSequence.PLATFORM);
        });
    }
}
