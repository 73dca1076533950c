/*
 * Shows the batter and pitcher of a simulated match, with one pitcher slot and separate L and R
 * batter slots, each with its own tooltip object. Clicks on a card go out through onClickCard.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlaySimulCardUI : UIBase
{
    [Authored] public SceneObject? goPitcherToolTip, goLBatterToolTip, goRBatterToolTip;
    [Authored] public SeasonCardItemUI? pitcherItemUI, LBatterItemUI, RBatterItemUI;
    public Action<PlayerBase, SceneObject>? onClickCard { get; set; }
    public void Apply(PlayerBase? batter, PlayerBase? pitcher) { }
    public void SetPlayer(PlayerBase? batter, PlayerBase? pitcher) { }
}
