/*
 * Holds a player's compact display in the match: kind, rating, information text, HP bar and skill
 * icons. It takes either a card for basic data or a match player for live data.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlayerInfoHudUI : Component
{
    [Authored] public UISpriteAtlas? kindIcon, hpBG;
    [Authored] public Label? ratingText, ratingPlusText, infoText;
    [Authored] public Slider? hpSlider;
    /// <summary>
    /// Starts empty, so the number of icons comes from the scene, not from the code.
    /// </summary>
    [Authored] public UISpriteAtlas[] skills = [];
    public void SetBaseInfo(PlayerBase card) { }
    public void SetPlayerInfo(Match.Player player, bool isMyPlayer, bool isPitcher) { }
    public void SetSkillInfo(Match.Player player) { }
}
