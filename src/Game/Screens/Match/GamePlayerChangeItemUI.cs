/*
 * Holds the labels, icon and state markers of one entry in the list of substitutes.
 * GamePlayerChangeSubPlayerUI keeps an array of these.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlayerChangeItemUI : UIBase
{
    [Authored] public Label? label_Rating, label_Pos, label_Level, label_Name;
    [Authored] public UISpriteAtlas? img_Kind;
    [Authored] public SceneObject? go_Selected, go_Info, go_Lock;
    [Authored] public RawImage? tex_Selected;
    /// <summary>
    /// Null while no owner has set it. The data it passes may be null too, so a handler has to
    /// accept that.
    /// </summary>
    public Action<PlayerChangeData?>? onSelectPlayer { get; set; }
    public int cardTID { get; private set; }
    public void Apply(PlayerChangeData? data, int teamGroupID, bool isChanged) { }
    public void SetSelect(bool on) { }
    [Authored] public void OnClickItem() { }
}
