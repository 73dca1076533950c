/*
 * Holds the entries for the substitutes, with a background and an icon. Its callback passes the
 * player's data without an index and so fits GamePlayerChangeUI.OnSelectSubPlayer.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlayerChangeSubPlayerUI : UIBase
{
    [Authored] public RawImage? texture_BarBG;
    [Authored] public UISpriteAtlas? img_Icon;
    [Authored] public GamePlayerChangeItemUI[] item_SubPlayers = [];
    public Action<PlayerChangeData?>? onSelectPlayer { get; set; }
    public void Apply(MatchUI.ChangeCache cache) { }
    public void Refresh() { }
    public void RefreshSelectState() { }
}
