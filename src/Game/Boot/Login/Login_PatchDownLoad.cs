using Ballclub.AB;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Asks whether so much may be downloaded, then follows the download.</summary>
public sealed class Login_PatchDownLoad(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    ABDownLoad downLoader = null!;

    public override void Enter()
    {
        scene.UpdateText(TextId.ThereIsAnUpdate);
        if (scene.World.Find(ABConfig.goPatchName)?.Get<ABDownLoad>() is not { } found) return;
        downLoader = found;
        MessageBoxUI.Open(MsgType.Ok, answer =>
        {
            if (answer != MsgID.Ok)
            {
                AppScene.Load(SceneType.LoginScene, force: true);
                return;
            }
            downLoader.onDone = () => scene.OnMove(LoginSequence.LOADRESC);
            downLoader.onProgress = OnProgress;
            downLoader.onError = scene.OnError;
            scene.sceneUI?.ActivePatch(true);
            downLoader.StartDownLoad();
        }, Manage.Utility.GetStringFormat(TextId.NOfNewData, ABUtil.GetPatchSize(downLoader.totalByte)), Manage.Utility.GetString(TextId.BoxNotice));
    }

    public override void Exit() => scene.sceneUI?.ActivePatch(false);

    void OnProgress(float fraction)
    {
        Log.Info($"Total Downloaded {fraction:P1}");
        scene.sceneUI?.UpdatePatch(fraction, $"{ABUtil.GetPatchSize(downLoader.loadedByte)} / {ABUtil.GetPatchSize(downLoader.totalByte)}", downLoader.doneCount, downLoader.fileCount);
    }
}
