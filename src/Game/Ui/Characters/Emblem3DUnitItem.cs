using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class Emblem3DUnitItem : UIBase
{
    public const float APPEARTIME = 1, CLICKTIME = 5;
    public EmblemState state { get; private set; }
    public Action<bool>? onClickEnable { get; set; }
    public void Apply(bool isHome) { }
    public void SetState(EmblemState state) { }
    public void Adjust() { }
}
