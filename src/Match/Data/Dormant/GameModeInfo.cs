using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial class GameModeInfo
{
    public int awayValue { get; set; }
    public int homeValue { get; set; }
    public string modeString { get; private set; } = "";
    public string awayString { get; private set; } = "";
    public string homeString { get; private set; } = "";
    public virtual void Apply(params object[] values) { }
    public virtual GameMode GetGameMode() => default!;
    public virtual string GetModeString() => default!;
    public virtual string GetValueString(bool isAway) => default!;
}
