using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameResc : IGameResc
{
    public GameResc(RescType type, Func<bool>? load) { }
    public RescType type { get; private set; }
    public bool Load() => default!;
}
