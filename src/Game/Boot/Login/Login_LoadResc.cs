using Ballclub.AB;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Opens all bundles side by side, then loads the tables and whatever else the game stands on.</summary>
public sealed class Login_LoadResc(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    float fTotal;
    float[] fCurrent = [];
    int loadCount;

    public override void Enter()
    {
        scene.UpdateText(TextId.LoadingGameData);
        if (!Config.isPatchMode)
        {
            scene.Run(LoadData());
            return;
        }
        scene.UpdateProgress(0);
        var list = ABUtil.LoadJson(ABConfig.LocalFile(ABConfig.jsonName))?.GetList() ?? [];
        fCurrent = new float[list.Count];
        for (int i = 0; i < list.Count; i++)
        {
            fTotal++;
            scene.Run(LoadBundle(i, list[i].bundleName));
        }
        // Without a bundle there is none whose end could start what follows.
        if (list.Count == 0) Finish();
    }

    public override void Execute()
    {
        if (loadCount < fCurrent.Length) scene.UpdateProgress(fCurrent.Sum() / fTotal);
    }

    IEnumerator<Wait> LoadBundle(int i, string bundleName)
    {
        var job = Bundle.OpenLater(ABConfig.LocalFile(bundleName));
        while (!job.IsDone)
        {
            fCurrent[i] = job.Progress;
            Log.Info($"[Async LoadBundle] {bundleName} : {job.Progress:P1}");
            yield return Wait.Frame;
        }
        if (job.Result is not { } bundle)
        {
            Log.Error(job.Error ?? "");
            scene.OnError($"{bundleName} bundle Load error");
            yield break;
        }
        fCurrent[i] = 1;
        Log.Warning($"[Async LoadBundle Done] {bundleName} : 100%");
        AssetLoader.LoadBundles(bundleName, bundle);
        if (++loadCount == fCurrent.Length) Finish();
    }

    void Finish()
    {
        scene.ProgressActive(false);
        scene.Run(LoadData());
    }

    IEnumerator<Wait> LoadData()
    {
        yield return Wait.Seconds(0.5f);
        // A fault in a table names its place. Unheard it would leave the player in front of this step for ever.
        try { AppData.Initialize(); }
        catch (Exception e)
        {
            Log.Error($"{e}");
            scene.OnError(e.Message);
            yield break;
        }
        AssetLoader.UnLoadResc();
        scene.OnMove(LoginSequence.SERVICE);
    }
}
