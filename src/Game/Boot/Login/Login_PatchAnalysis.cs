/*
 * Compares the device's list of bundles with the patch host's and picks the next step. Enter reads
 * the remote list, Analyse has a job compare the two, and Prepare puts the result on a scene
 * object that Login_PatchDownLoad finds by its name. Without patch mode, or with nothing to fetch,
 * the download is skipped.
 */
using Ballclub.AB;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>Finds out which bundles are missing or old.</summary>
public sealed class Login_PatchAnalysis(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    public override void Enter()
    {
        scene.UpdateText(TextId.CheckingForUpdates);
        if (!Config.isPatchMode)
        {
            scene.OnMove(LoginSequence.LOADRESC);
            return;
        }
        // Prepare's object is kept in the world, so one from an earlier pass could still be there
        // and be found by name with its old patch.
        scene.World.Find(ABConfig.goPatchName)?.DestroyNow();
        Read<PatchJson>($"{versionPath}/{ABConfig.jsonName}", null, ABConfig.jsonName, remote => scene.Run(Analyse(remote)));
    }

    IEnumerator<Wait> Analyse(PatchJson remote)
    {
        // EnterLobby compares this with a newer list that has also gone through Write, so
        // differences in the host's formatting don't count.
        scene.offered = remote.Write();
        // PERF: this reads all bundles, which would stop the picture for 0.1 s at every start.
        var job = Job<ABPatch>.Start(_ =>
        {
            // The job returns a function, which keeps the creation of scene objects in Prepare
            // apart from the comparison.
            var patch = new ABPatch(ABUtil.LoadJson(ABConfig.LocalFile(ABConfig.jsonName)), remote);
            return Task.FromResult<Func<ABPatch?>>(patch.Compare() ? () => Prepare(patch) : static () => null);
        });
        while (!job.IsDone) yield return Wait.Frame;
        if (job.Failure is { } e) scene.OnError(FileFaults.Of(e) is var fault and not DiskFault.None ? Troubles.Of(fault) : e.Message);
        else scene.OnMove(job.Result == null ? LoginSequence.LOADRESC : LoginSequence.PATCH_DOWNLOAD);
    }

    static ABPatch Prepare(ABPatch patch)
    {
        var o = new SceneObject(ABConfig.goPatchName);
        o.Add<ABDownLoad>().Apply(patch);
        o.World.Keep(o);
        return patch;
    }
}
