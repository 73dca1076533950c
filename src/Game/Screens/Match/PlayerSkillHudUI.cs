/*
 * Holds the display of a player's skill: icon, board, name and effect texts, two scene objects and
 * a tween. One method, ActiveHud, takes both the player and whether to show the display.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Unit;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlayerSkillHudUI : Component
{
    [Authored] public SpriteAtlas? atlas;
    [Authored] public UISpriteAtlas? icon, board;
    [Authored] public Label? nameText, effectText;
    [Authored] public SceneObject? go_skillObj, go_skillEffect;
    [Authored] public UnitTweener? tweenAni;
    public void ActiveHud(Match.Player player, bool isActive) { }
}
