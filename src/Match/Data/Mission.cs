namespace Ballclub.Match;

/// <summary>A goal within a match. Other objects provide its terms, and what it changes in the match.</summary>
public sealed partial class Mission(int uID, Mission.ITerms terms, Mission.IControls? controls)
{
    /// <summary>
    /// <see cref="eRemain"/> is never the state of a goal. <see cref="ITerms.Checking"/> returns it if the state stays the
    /// same.
    /// </summary>
    public enum eState { eReady, eDoing, eClear, eBreak, eRemain }

    public interface ITerms
    {
        int count { get; }
        int exValue { get; }
        string typeInfo { get; }
        string valueInfo { get; }
        eState Checking(bool isMatchEnd);
    }

    public interface IControls
    {
        void Setting(GameManager gameMgr);
    }

    public int uID { get; } = uID;
    public ITerms terms { get; } = terms;
    public IControls? controls { get; } = controls;
    public eState state { get; private set; } = eState.eDoing;
    public bool isDoing => state == eState.eDoing;

    public void Checking(GameManager gameMgr, bool isMatchEnd)
    {
        if (isDoing && terms.Checking(isMatchEnd) is var answer and not eState.eRemain) OnState(answer);
    }

    public void Setting(GameManager gameMgr)
    {
        if (isDoing) controls?.Setting(gameMgr);
    }

    public void OnBreaking()
    {
        if (isDoing) OnState(eState.eBreak);
    }

    public void OnState(eState state) => this.state = state;
}
