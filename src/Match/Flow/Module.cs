using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial class Module
{
    public static GameManager? gameMgr { get; protected set; }
    public virtual bool Initialize(GameManager gameMgr) => default!;
    public virtual void Destroy() { }
    public virtual PlayModuleType GetModuleType() => default!;
    public virtual float CalcTimeScale(GameStateType state) => default!;
    public virtual void OnEnter(GameStateType state) { }
    public virtual void OnUpdate(GameStateType state) { }
    public virtual void OnExit(GameStateType state) { }
}
