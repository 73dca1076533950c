/*
 * Holds the parts of a panel that sets an outgoing player beside an incoming one: stat labels,
 * comparison images, skill items and a card for either side. GamePlayerChangeUI refers to it as
 * uiCompare.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlayerChangeCompareUI : UIBase
{
    [Authored] public SpriteAtlas? atlas;
    /// <summary>
    /// Nothing here ties the lengths of these arrays together, so an index that is valid in one may
    /// be out of range in another.
    /// </summary>
    [Authored] public Label[] label_StatNames = [], label_OutStats = [], label_InStats = [];
    [Authored] public Image[] sprite_OutCompare = [], sprite_InCompare = [];
    [Authored] public PlayerSkillItemUI[] outSkills = [], inSkills = [];
    [Authored] public GamePlayerChangeCompareUI.CardGroup? ui_OutCard, ui_InCard;
    public void Apply(MatchUI.ChangeCache? cache) { }
    public void Refresh() { }
    public sealed partial class CardGroup
    {
        [Authored] public SceneObject? go_Empty, go_CardGroup;
        public void Apply(Match.Player? player) { }
    }
}
