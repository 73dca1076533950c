using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamSelect;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>Lets the player choose a team. The teams are side by side, and the one in the centre is chosen.</summary>
[Authored("picks a team")]
public sealed class TeamSelectUI : UIBase
{
    [Authored] TeamSelectInfoUI? infoUI = null;
    [Authored("its title")] UnitStringUI? stringUI = null;
    [Authored] TeamSelectListUI listUI = null!;

    public SetInfo? setInfo { get; private set; }
    public Action? onClose { get; set; }
    public Action<TeamBase>? onSelectTeam { get; set; }

    public int selectTeamTID => setInfo?.selectedTeam.teamTID ?? 0;
    public int selectGroupTID => setInfo?.selectedTeam.teamGroupTID ?? 0;

    public override void Init()
    {
        stringUI?.Apply();
        listUI.Init();
    }

    /// <param name="changed">True if the list has changed.</param>
    public void Apply(SetInfo? info, bool changed)
    {
        setInfo = info;
        if (info == null) return;
        if (!info.startTeam.isValid) info.startTeam.Reset();
        listUI.onPageChanged = listUI.onPageChangeEnd = OnCentered;
        listUI.Apply(info, changed);
    }

    public void OnCentered(TeamBase team)
    {
        infoUI?.Apply(team);
        setInfo?.selectedTeam.Set(team);
        onSelectTeam?.Invoke(team);
    }

    [Authored]
    public void OnClickClose()
    {
        OnCancelSound();
        SetActive(false);
        onClose?.Invoke();
    }

    public void OnCancelSound() => AppSound.PlayUISound(UIEffectSound.Cancel);
}

/// <summary>Information about the team in the centre.</summary>
[Authored("tells of the team in the centre")]
public sealed class TeamSelectInfoUI : UIBase
{
    [Authored] UnitTeamUI? unitTeamUI = null;
    [Authored("for whoever opens the picker")] public Label? txtTeamDesc = null;

    public void Apply(TeamBase team) => unitTeamUI?.ApplyByGroupTID(team.teamGroupTID);
}

/// <summary>The seasons of a team. They can't be chosen yet: a tap only says so.</summary>
[Authored("the seasons of a team")]
public sealed class TeamSelectYearUI : UIBase
{
    const int Years = 10;

    [Authored] UnitScrollRectUI unitScrollRect = null!;

    public bool isOpen { get; private set; }

    public override void Init()
    {
        isOpen = false;
        unitScrollRect.Init();
        unitScrollRect.SetActive(false);
        unitScrollRect.RemoveAll();
        for (int i = 0; i < Years; i++) unitScrollRect.AddItem();
    }

    [Authored]
    public void OnClickList() => MessageBoxUI.Open(MsgType.Ok, TextId.ThisSeasonCantBeChosenYet, TextId.BoxNotice, TextId.MessageOK, TextId.MessageCancel);
}
