using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameJumper
{
    public GameJumper(GameManager gameMgr) { }
    public bool isSkip { get; private set; }
    public float delayTime { get; private set; }
    public void Initialize() { }
    public void SetSkipDelayTime() { }
    public float GetDelayTime() => default!;
    public void Update() { }
    public bool OnSkip() => default!;
    public void SetSkipState(bool value) { }
}
