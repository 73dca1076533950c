using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial interface IGameResc
{
    RescType type { get; }
    bool Load();
}
