using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public abstract partial class CoachAct
{
    public E_PLAYER_POSITION role { get; private set; } = default!;
    public virtual void Initialize() { }
    public virtual void Reset() { }
    public virtual void Update(float t) { }
    public virtual void HitTimeRecord() { }
    public virtual void OnRewind(float hitTime) { }
}
