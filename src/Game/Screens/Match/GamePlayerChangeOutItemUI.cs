/*
 * Holds the parts of one line-up entry in GamePlayerChangeLineupUI. Unlike GamePlayerChangeItemUI,
 * its callback also carries an index beside the player's data, which may be null.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlayerChangeOutItemUI : UIBase
{
    [Authored] public SceneObject? go_Info, go_CardGroup;
    [Authored] public UISpriteAtlas? img_Info;
    public Action<PlayerChangeData?, int>? onSelectPlayer { get; set; }
    public void Apply(PlayerChangeData? data, int index, bool isChanged) { }
    public void SetSelect(bool on) { }
    [Authored] public void OnClickItem() { }
}
