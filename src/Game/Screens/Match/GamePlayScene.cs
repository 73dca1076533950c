using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class GamePlayScene : Component, IScene
{
    public Match.GamePlaySceneUI? sceneUI { get; private set; }
    public GamePlaySceneProtocol? sceneProtocol { get; private set; }
    public GameLoadScene? loadScene { get; private set; }
    public void OnLoadFinish() { }
    public bool OnBack() => default!;
    public bool OnMove(int subScene, int subTab) => default!;
}
