using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A picture in the list of tips on the loading page.</summary>
public sealed class GameLoadingPageItem : UnitLoopScrollItem
{
    [Authored] public Image? imgTutorial = null;
}

public sealed partial class GamePlayerChangeOutItemUI
{
    public bool isValid => changeData is { isValid: true };
}

public sealed partial class GameBatterAdmissionUI
{
    /// <summary>The statistics in the order in which they are shown.</summary>
    public enum RecordType { AVG, AB, HIT, RBI, OBP, StealSuccess, Homerun, Max }
}

public sealed partial class GameMenuUI
{
    public Action? onPlayerChange { get; set; }
}

/// <summary>Handlers for buttons that no screen has.</summary>
public sealed partial class MatchActionPlayUI
{
    /// <summary>Goes back to the pause menu instead of the match.</summary>
    [Authored]
    public void OnClosePlayerChange()
    {
        gameInterface?.OnChangePlayerCancel();
        if (TheMatch.gameMgr is not { isLocalGame: true } match) return;
        OnTime();
        match.SetGameState(GameStateType.Ready2Hit);
    }

    [Authored] public void OnChangeManual() => gameInterface?.OnManualMode();
    [Authored] public void OnChangeView() => gameInterface?.OnViewMode();

    [Authored] public void OnClickOKSound() => AppSound.PlayUISound(UIEffectSound.Ok);
    [Authored] public void OnClickCancelSound() => AppSound.PlayUISound(UIEffectSound.Cancel);
    [Authored] public void OnSelectSound() => AppSound.PlayUISound(UIEffectSound.Select);
    [Authored] public void OnTimeSound() => TheMatch.PlaySound(EffectSoundType.CallTime);
}

public sealed partial class MatchPausePopupUI
{
    public Action? onClickContinue { get; set; }
    public Action? onClickExit { get; set; }
}

public sealed partial class PlaySimulationUI
{
    public Action<int>? onClickTeamRank { get; set; }
}
