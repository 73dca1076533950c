namespace Ballclub.Match;

/// <summary>What reacts to the states of a match. One is in play at a time; all share the running match.</summary>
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
