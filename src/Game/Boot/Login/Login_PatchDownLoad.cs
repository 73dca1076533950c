/*
 * Asks the player to accept the download that Login_PatchAnalysis has prepared, then runs it. The
 * callbacks of the downloader lead on to LOADRESC, to the progress bar or to the scene's error
 * box.
 */
using Ballclub.AB;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Shows the size of the download and asks whether to start it, then shows its progress.</summary>
public sealed class Login_PatchDownLoad(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    public override void Enter()
    {
        scene.UpdateText(TextId.PreparingTheUpdate);
        if (scene.World.Find(ABConfig.goPatchName)?.Get<ABDownLoad>() is not { } downLoader) return;
        MessageBoxUI.Open(MsgType.Ok, answer =>
        {
            // Any answer but Ok starts the sign-in again, so declining doesn't lead on with old
            // bundles.
            if (answer != MsgID.Ok)
            {
                AppScene.Load(SceneType.LoginScene, force: true);
                return;
            }
            // The callbacks are set before the start, so even a download that ends or fails at
            // once reaches the scene.
            downLoader.onDone = () => scene.OnMove(LoginSequence.LOADRESC);
            downLoader.onProgress = OnProgress;
            downLoader.onError = scene.OnError;
            downLoader.StartDownLoad();
        }, Manage.Utility.GetStringFormat(TextId.NOfNewData, ABUtil.GetPatchSize(downLoader.totalByte)), Manage.Utility.GetString(TextId.BoxNotice));
    }

    void OnProgress(float fraction)
    {
        Log.Info($"Total Downloaded {fraction:P1}");
        scene.UpdateProgress(fraction);
    }
}
