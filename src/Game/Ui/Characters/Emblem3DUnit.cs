/*
 * Looks up a club's emblem by team or by group, builds it from its template below goRoot, and
 * passes states down to it and its click reports up to the owner.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A club's emblem on the screens of a match. Home and away emblems have their own animations for appearing and resting.
/// </summary>
[Authored("a club's emblem that moves")]
public sealed partial class Emblem3DUnit : UIBase
{
    const string Templates = "3DEmblem";

    [Authored("the emblem is made below it")] SceneObject? goRoot = null;
    Emblem3DUnitItem? emblemItem;

    public bool isHome { get; private set; }
    public Action<bool>? onClickEnable { get; set; }

    public void ApplyByTeamID(int teamTID, bool isHome)
    {
        if (TeamListTBL.GetData(teamTID) is { } team) ApplyByGroupID(team.teamGroupTID, isHome);
    }

    public void ApplyByGroupID(int teamGroupTID, bool isHome)
    {
        this.isHome = isHome;
        SetEmblem(teamGroupTID);
    }

    void SetEmblem(int teamGroupTID)
    {
        // Checked before the old emblem is destroyed, so an unknown group leaves that one on the
        // screen.
        if (TeamGroupTBL.GetData(teamGroupTID) is not { } club)
        {
            Log.Error($"CAN NOT FOUND TEAMGROUPID : {teamGroupTID} ");
            return;
        }
        UIUtil.DestroyChildren(goRoot);
        emblemItem = MakeUI<Emblem3DUnitItem>(goRoot, new UIResc(Templates, club.emblemPrefabName));
        if (emblemItem == null) return;
        // Connected before Apply, so that a report made during Apply already reaches the owner.
        emblemItem.onClickEnable = OnClickEnable;
        emblemItem.Apply(isHome);
    }

    /// <summary>
    /// Ignored while there is no emblem, so a state has to be set after the emblem is made.
    /// </summary>
    public void SetEmblemState(EmblemState state) => emblemItem?.SetState(state);
    public void OnClickEnable(bool value) => onClickEnable?.Invoke(value);
}
