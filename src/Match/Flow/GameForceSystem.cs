using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameForceSystem
{
    public bool isActive { get; set; }
    public void Start() { }
    public void End() { }
    public void Reset() { }
}
