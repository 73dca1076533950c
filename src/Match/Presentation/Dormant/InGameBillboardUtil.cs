using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Gives signs and labels in the park the same rotation as the match's camera, so that they can always be read.</summary>
[Authored("faces the match's camera")]
public sealed class InGameBillboardUtil : Component, ILate
{
    SceneObject? camera;

    protected override void OnCreated() => camera = GameUtil.gameCam?.Object;

    public void Late()
    {
        if (camera is { IsAlive: true }) Object.Rotation = camera.Rotation;
    }
}
