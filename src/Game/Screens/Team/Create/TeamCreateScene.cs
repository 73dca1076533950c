using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Where an account without a club chooses one.</summary>
[Authored("the choice of a club")]
public sealed class TeamCreateScene : Component, IScene
{
    protected override void OnStart() => AppScene.Push(this);
    public bool OnBack() => false;
    public bool OnMove(int subScene, int subTab) => false;
}
