/*
 * Handles requests from the screens by writing to the match state, the options or the acts, and
 * tells the other client where there is one.
 */
namespace Ballclub.Match;

public sealed partial class GameInterface
{
    public void OnPitchStart() => gameInfo.isPitchStart = true;
    public void OnAutoContact() => GameSetting.isPlayOptionAutoTracking = !GameSetting.isPlayOptionAutoTracking;

    public void OnOverLead(E_PLAYER_POSITION role)
    {
        gameMgr.watch.Note(role);
        gameAct.overLead.SetOverLeadRunner(role, true);
    }

    public void OnSwitchDefenseFormation(int shiftFormTID)
    {
        // The formation must be stored before OnDefenseFormation is called. Afterwards either the
        // other client is told or, without one, the own screen refreshes.
        gameAct.shift.shiftFormTID = shiftFormTID;
        gameAct.shift.OnDefenseFormation();
        if (otherClient is { } other) other.OnSend_N_MATCH_SWITCH_DEFFORM();
        else OnRefreshFormShift();
    }

    public void OnChangePlayerMeToo() => otherClient?.OnSend_N_MATCH_PAUSE(true, isAwayMine, false);
    public void OnRefreshFormShift() => ExeDelegate(nameof(OnRefreshFormShift));

    public sealed partial class UIDelegates
    {
        public bool isAvailable => true;
        public bool isExistData => dicDelegates.Count > 0;
    }
}
