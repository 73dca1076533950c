/*
 * Copies a game's current state to the score board each time Apply is called, and passes taps on
 * through onClickRecord. Apply fills the score, bases, inning and counts itself and calls ShowClub
 * once for each side. No game data is kept between calls, so a lookup that fails leaves what the
 * widgets showed before.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The score of a game that the server simulates. A tap opens its details.</summary>
[Authored("the score board of a watched game")]
public sealed class SeasonScoreBoardUI : UIBase
{
    /// <summary>
    /// Rotations about the z axis, in degrees: the arrow stays as drawn for the top half and is
    /// turned upside down for the bottom.
    /// </summary>
    const int UpwardsTop = 0, DownwardsBottom = 180;

    [Authored] Label? label_AwayScore = null, label_HomeScore = null, txtAwayCode = null, txtHomeCode = null;
    [Authored("the strip in the club's colours")] UISpriteAtlas? img_AwayBG = null, img_HomeBG = null;
    [Authored] UISpriteAtlas? img_AwayIcon = null, img_HomeIcon = null;
    [Authored] SceneObject? img_AwayMy = null, img_HomeMy = null;
    [Authored("runners on first, second and third")] SceneObject[] goRunner = [];
    [Authored] SceneObject? img_InningArrow = null;
    [Authored] Label? label_Inning = null, label_BallCount = null, label_PitchCount = null;

    public Action? onClickRecord { get; set; }

    public void Apply(GameLoader? progress, bool isMyHomeTeam)
    {
        if (progress == null) return;
        UIUtil.SetText(label_AwayScore, NumberTexts.Of(progress.awayTeamInfo.score));
        UIUtil.SetText(label_HomeScore, NumberTexts.Of(progress.homeTeamInfo.score));
        // The order must match goRunner: first, second, third. A base counts as taken when its
        // card number is above 0, so [0, 512, 0] lights only the second marker.
        ReadOnlySpan<int> runners = [progress.runner_01base.cardTID, progress.runner_02base.cardTID, progress.runner_03base.cardTID];
        for (int i = 0; i < goRunner.Length && i < runners.Length; i++) UIUtil.SetActive(goRunner[i], runners[i] > 0);
        if (img_InningArrow != null) img_InningArrow.LocalEuler = new Vector3(0, 0, progress.playInningType == InningType.Top ? UpwardsTop : DownwardsBottom);
        UIUtil.SetText(label_Inning, NumberTexts.Of(progress.playInning));
        UIUtil.SetText(label_BallCount, TextId.NBNSNO, progress.ballCount, progress.strikeCount, progress.outCount);
        // Taken from defTeam, so the number follows whichever side that is at the moment.
        UIUtil.SetText(label_PitchCount, NumberTexts.Of(progress.defTeam.pitchCount));
        ShowClub(progress.awayTeamInfo.teamTID, img_AwayBG, img_AwayIcon, txtAwayCode);
        ShowClub(progress.homeTeamInfo.teamTID, img_HomeBG, img_HomeIcon, txtHomeCode);
        UIUtil.SetActive(img_AwayMy, !isMyHomeTeam);
        UIUtil.SetActive(img_HomeMy, isMyHomeTeam);
    }

    static void ShowClub(int teamTID, UISpriteAtlas? strip, UISpriteAtlas? icon, Label? code)
    {
        // An unknown club returns before anything is set, so its strip, icon and code stay as they
        // were.
        if (TeamListTBL.GetData(teamTID) is not { } team) return;
        ClubArt.ShowStrip(strip, team.teamGroupTID);
        UIUtil.SetSpritePatchImage(icon, SpriteAtlasType.SeasonMode, team.teamSeasonScore);
        UIUtil.SetText(code, Manage.Utility.GetTeamName(team.teamGroupTID, UnitEnum.Length.Short));
    }

    [Authored]
    public void OnClickRecord()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onClickRecord?.Invoke();
    }
}
