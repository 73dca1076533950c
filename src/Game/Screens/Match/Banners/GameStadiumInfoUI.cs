/*
 * Presents the park and weather chosen for the match while it is in StadiumIntro. Init looks up
 * both by their ids in the match settings and writes the texts and pictures once, and entering a
 * state afterwards only switches visibility.
 */
using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Introduces the ballpark, the weather and the commentators.</summary>
[Authored("park, weather and voices")]
public sealed class GameStadiumInfoUI : UIBase, IGameStateUI
{
    const int Caster = TextId.PlayByPlay, Commentator = TextId.Analyst;

    [Authored] Label? label_Weather = null, label_Stadium = null, label_Caster = null, label_Commentator = null;
    [Authored] UISpriteAtlas? img_Weather = null;
    [Authored] RawImage? texture_Stadium = null;

    public override void Init()
    {
        base.Init();
        // Without match settings the weather and park are left alone, but the commentators' titles
        // are still written.
        if (TheMatch.dataMgr?.setInfo is { } set)
        {
            SetWeather(set.weatherTID);
            SetStadium(set.stadiumTID);
        }
        SetCaster();
    }

    public void SetWeather(int tID)
    {
        // An id that isn't in the table leaves both the text and the icon unchanged.
        if (WeatherSettingTBL.GetData(tID) is not { } weather) return;
        UIUtil.SetText(label_Weather, weather.nameTID);
        UIUtil.SetSpritePatchImage(img_Weather, SpriteAtlasType.GameMatch_New, weather.weatherIcon);
    }

    public void SetStadium(int tID)
    {
        if (StadiumTBL.GetData(tID) is not { } park) return;
        UIUtil.SetText(label_Stadium, park.nameStringTID);
        UIUtil.SetRawImage(texture_Stadium, AssetLoader.LoadAsset<Texture>("Texture/GameMatch", park.icon));
    }

    /// <summary>
    /// Writes two fixed titles that need no match data, which is why Init can call it in any case.
    /// </summary>
    public void SetCaster()
    {
        UIUtil.SetText(label_Caster, Caster);
        UIUtil.SetText(label_Commentator, Commentator);
    }

    public void OnEnter(GameStateType state) => SetActive(state);
    public void SetActive(GameStateType state) => SetActive(state == GameStateType.StadiumIntro);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
