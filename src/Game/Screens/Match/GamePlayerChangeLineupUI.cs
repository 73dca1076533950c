/*
 * Holds two groups of entries, offence and defence, from which the outgoing player is picked. Its
 * callback has the same signature as that of its entries and as
 * GamePlayerChangeUI.OnSelectMainPlayer.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlayerChangeLineupUI : UIBase
{
    [Authored] public BoxFrameUI? frameUI;
    [Authored] public SceneObject? go_OffenseGroup, go_DefenseGroup;
    [Authored] public GamePlayerChangeOutItemUI[] item_Offense = [], item_Defense = [];
    public Action<PlayerChangeData?, int>? onSelectPlayer { get; set; }
    public int selectedIndex { get; private set; }
    public void Apply(MatchUI.ChangeCache cache) { }
    public void ResetSelectedIndex() { }
    [Authored] public void OnClickClose() { }
}
