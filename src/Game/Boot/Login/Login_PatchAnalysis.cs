using Ballclub.AB;
using Ballclub.Platform.Assets;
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
        scene.World.Find(ABConfig.goPatchName)?.DestroyNow();
        Read<PatchJson>($"{versionPath}/{ABConfig.jsonName}", null, ABConfig.jsonName, Analyse);
    }

    void Analyse(PatchJson remote)
    {
        scene.offered = remote.Write();
        ABPatch patch;
        try
        {
            patch = new ABPatch(ABUtil.LoadJson(ABConfig.LocalFile(ABConfig.jsonName)), remote);
            if (!patch.Compare())
            {
                scene.OnMove(LoginSequence.LOADRESC);
                return;
            }
            var o = new SceneObject(ABConfig.goPatchName);
            o.Add<ABDownLoad>().Apply(patch);
            o.World.Keep(o);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException)
        {
            scene.OnError(FileFaults.Of(e) is var fault and not DiskFault.None ? Troubles.Of(fault) : e.Message);
            return;
        }
        scene.OnMove(LoginSequence.PATCH_DOWNLOAD);
    }
}
