/*
 * Holds the labels and pictures for the ballpark, the weather and the commentators.
 * MatchGamePlayUI loads it hidden into its StadiumInfo slot and activates its own group before it
 * passes on a new state.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameStadiumInfoUI : UIBase, IGameStateUI
{
    [Authored] public Label? label_Weather, label_Stadium, label_Caster, label_CasterName, label_Commentator, label_CommentatorName;
    [Authored] public UISpriteAtlas? img_Weather, img_Caster, img_Commentator;
    [Authored] public RawImage? texture_Stadium;
    /// <summary>
    /// This and SetStadium both take a plain int, so the compiler won't notice if the two numbers
    /// are mixed up.
    /// </summary>
    public void SetWeather(int tID) { }
    public void SetStadium(int tID) { }
    public void SetCaster() { }
    public void SetActive(GameStateType state) { }
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
