using Ballclub.Platform.Content;

namespace Ballclub.Match;

/// <summary>
/// The scene of a match: the ball, the camera and a group for each side. It also updates the running match. The play scene
/// adds the screens, and the way into the match and back. A match without a window needs only this class.
/// </summary>
public class MatchScene : Component, ITick, IFrame, ILate
{
    static readonly string[] groups = ["[_HOME]", "[_AWAY]", "[JUDGE]", "[COACH]"];

    protected override void OnCreated()
    {
        Library.Main.Build("Models/Model/BaseBall")?.Wake();
        var camera = new SceneObject("BatterCamera");
        camera.Add<Platform.World.Camera>();
        camera.Add<DepthOfField>();
        camera.Add<Bloom>();
        camera.Add<ColorGrading>();
        foreach (var group in groups) _ = new SceneObject(group);
    }

    public virtual void Tick() => TheMatch.FixedUpdate();
    public virtual void Frame() => TheMatch.Update();
    public virtual void Late() => TheMatch.LateUpdate();

    protected override void OnDestroyed() => TheMatch.Destroy();
}
