using Ballclub.AB;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Opens all bundles at the same time, then loads the tables and the rest of the game's data.</summary>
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
        // Usually the last bundle to be opened calls this.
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
        // The message of this exception says where the table is faulty. If it weren't caught, this step would never end.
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
