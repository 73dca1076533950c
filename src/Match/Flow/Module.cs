namespace Ballclub.Match;

/// <summary>Reacts to the states of a match. Only one module is active at a time, and all of them use the running match.</summary>
public class Module
{
    public static GameManager? gameMgr { get; protected set; }

    public virtual bool Initialize(GameManager gameMgr)
    {
        Module.gameMgr = gameMgr;
        return true;
    }

    internal static void Leave() => gameMgr = null;

    public virtual void Destroy() { }
    public virtual PlayModuleType GetModuleType() => PlayModuleType.Max;
    public virtual float CalcTimeScale(GameStateType state) => 1;
    public virtual void OnEnter(GameStateType state) { }
    public virtual void OnUpdate(GameStateType state) { }
    public virtual void OnExit(GameStateType state) { }
}
