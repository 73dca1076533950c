using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class Mission
{
    public Mission(int uID, ITerms terms, IControls? controls) { }
    public int uID { get; private set; }
    public ITerms terms { get; private set; } = default!;
    public IControls? controls { get; private set; }
    public eState state { get; private set; }
    public bool isReady { get; private set; }
    public bool isDoing { get; private set; }
    public bool isClear { get; private set; }
    public void Checking(GameManager gameMgr, bool isMatchEnd) { }
    public void Setting(GameManager gameMgr) { }
    public void OnDoing() { }
    public void OnBreaking() { }
    public void OnState(eState state) { }
    public enum eState { eReady = 0, eDoing = 1, eClear = 2, eBreak = 3, eRemain = 4 }
    public partial interface ITerms
    {
        int count { get; }
        int exValue { get; }
        string typeInfo { get; }
        string valueInfo { get; }
        eState Checking(bool isMatchEnd);
    }
    public partial interface IControls
    {
        void Setting(GameManager gameMgr);
    }
}
