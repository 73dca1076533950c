using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub.Unit;

/// <summary>A row of dots, one for each page.</summary>
[Authored("a row of dots, one for each page")]
public sealed class PaginationParentUI : UIBase
{
    [Authored("the pattern of a dot")] UnitPaginationUI? paginationChildPrefab = null;

    public void Apply(int count)
    {
        for (; count > 0; count--) paginationChildPrefab?.Copy(Object);
    }
}

/// <summary>A page's dot. It can be shown in a club's colour.</summary>
[Authored("the dot of a page")]
public sealed class UnitPaginationUI : UIBase
{
    [Authored] ColorSetter? colorSetter = null;
    [Authored] Toggle? toggle = null;

    public void SetSelect(bool on)
    {
        if (toggle != null) toggle.IsOn = on;
    }

    /// <summary>Colours the dot by the toggle's state; the parameter is ignored.</summary>
    [Authored]
    public void SetToggleSelect(bool on)
    {
        if (toggle != null) colorSetter?.SetColor(toggle.IsOn ? ColorSetter.State.Custom0 : ColorSetter.State.Disable);
    }

    public void Apply(int teamTID)
    {
        if (TeamListTBL.GetData(teamTID) is { } team) Apply((byte)team.teamGroupTID);
    }

    public void Apply(byte teamGroupTID)
    {
        if (colorSetter == null || TeamGroupTBL.GetData(teamGroupTID) == null) return;
        colorSetter.FindUnit(ColorSetter.State.Custom0)?.SetColor(Manage.Utility.GetTeamColor(teamGroupTID));
        colorSetter.SetColor(ColorSetter.State.Custom0);
    }
}
