/*
 * Presents a season that the player is about to start. Open hands the difficulty and the club to
 * Apply, which sets the title and passes them on: SelectGuideGroupUI shows the club with its past
 * record, and DifficultGuideGroupUI shows the length and the goals. The window keeps the
 * difficulty so that the create button can give it to onClickCreate.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows a season before it begins: the club with its earlier results, the difficulty, and the goals.</summary>
[Authored("a season before it begins")]
public sealed class SeasonDifficultBoxUI : SeasonBoxUI<SeasonDifficultBoxUI>
{
    [Authored] BoxFrameUI frameUI = null!;
    [Authored] SelectGuideGroupUI selectGroupUI = null!;
    [Authored] DifficultGuideGroupUI difficultGroupUI = null!;
    [Authored] Label? label_Create = null;

    /// <summary>
    /// Set by Apply and read by OnClickCreate. It is null until the first Apply.
    /// </summary>
    DifficultBaseInfo? info;

    public Action<DifficultBaseInfo>? onClickCreate { get; set; }

    protected override UIEffectSound? closeSound => null;

    public static SeasonDifficultBoxUI? Open(DifficultBaseInfo info, int teamID)
    {
        var box = Show(UI.SeasonDifficultBoxUI);
        box?.Apply(info, teamID);
        return box;
    }

    public override void Init() => UIUtil.SetText(label_Create, TextId.StartTheSeason);

    public void Apply(DifficultBaseInfo info, int teamID)
    {
        this.info = info;
        // A difficulty without data uses text id 0 for its name instead of failing on the null
        // row.
        frameUI.SetTitle(Manage.Utility.GetStringFormat(TextId.SeasonNSeason, Manage.Utility.GetString(info.data?.name ?? 0)));
        selectGroupUI.Apply(info, teamID);
        difficultGroupUI.Apply(info);
    }

    [Authored]
    public void OnClickCreate()
    {
        // The window hides before the callback runs, so whatever the handler opens comes after it.
        // Without a difficulty the button just hides the window.
        SetActive(false);
        if (info != null) onClickCreate?.Invoke(info);
    }
}

/// <summary>The chosen club, and the player's earlier results at this difficulty.</summary>
[Authored("the club before a season")]
public sealed class SelectGuideGroupUI : UIBase
{
    [Authored("the club's cover")] UISpriteAtlas? img_BG = null;
    [Authored] RawImage? texture_TeamBG = null, texture_Badge = null;
    [Authored] Label? label_SelectTeam = null, label_TeamName = null, label_Record = null;
    [Authored] Label? label_seriesWinCount = null, label_Clear = null, label_PlayTime = null, label_TotalRecord = null;

    public void Apply(DifficultBaseInfo info, int teamID)
    {
        UIUtil.SetText(label_SelectTeam, TextId.SeasonSelectTeam);
        UIUtil.SetText(label_Record, TextId.YourRecord);
        // The team row leads to the club row through teamGroupTID, and both are needed below. If
        // either is missing, just the two captions above are written.
        if (TeamListTBL.GetData(teamID) is not { } team || TeamGroupTBL.GetData(team.teamGroupTID) is not { } club) return;
        UIUtil.SetSpritePatchImage(img_BG, SpriteAtlasType.TeamBuff, club.teamCreateBGName);
        UIUtil.SetRawImage(texture_TeamBG, AssetLoader.LoadAsset<Texture>("Texture/TeamEmblem", team.teamLargeEmblem));
        UIUtil.SetRawImage(texture_Badge, Manage.Utility.GetBadgeImage(team.teamEmblemName));
        UIUtil.SetText(label_TeamName, club.teamNameFullNo);
        UIUtil.SetText(label_seriesWinCount, TextId.SeriesWonN, info.seriesWinCount);
        UIUtil.SetText(label_Clear, TextId.SeasonsClearedN, info.clearCount);
        UIUtil.SetText(label_PlayTime, TextId.TimePlayedN, Manage.Utility.ToTimeString(info.playTime));
        // Draws are left out of the percentage. With 2 wins, 5 draws and 1 loss, decided is 3 and
        // the text shows 66.7. The check for less than 1 avoids dividing zero by zero, and the
        // float cast prevents an integer division that would turn 2 / 3 into 0.
        int decided = info.winCount + info.loseCount;
        UIUtil.SetText(label_TotalRecord, TextId.SeasonNWNDNL, info.winCount, info.drawCount, info.loseCount, $"{(decided < 1 ? 0 : info.winCount / (float)decided * 100):0.#}");
    }
}

/// <summary>The difficulty, with the season's length and goals.</summary>
[Authored("a difficulty before its season")]
public sealed partial class DifficultGuideGroupUI : UIBase
{
    [Authored] RawImage? texture_Icon = null;
    [Authored] Label? label_Difficult = null, label_TotalRound = null;
    [Authored("a line for each condition")] SceneObject[] terms = [];

    public void Apply(DifficultBaseInfo info)
    {
        if (info.data is not { } row) return;
        UIUtil.SetRawImage(texture_Icon, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", row.icon));
        UIUtil.SetText(label_Difficult, row.name);
        UIUtil.SetText(label_TotalRound, TextId.NRounds, row.totalRound);
        // The loop runs over the lines of the layout, not over the goals, so leftover lines get
        // hidden. With five lines and three goals, indexes 3 and 4 yield null and are switched
        // off. A null lstClear hides them all, and the number of lines limits how many goals
        // appear.
        for (int i = 0; i < terms.Length; i++)
        {
            var goal = info.lstClear?.ElementAtOrDefault(i);
            UIUtil.SetActive(terms[i], goal != null);
            if (goal != null) UIUtil.SetText(terms[i].GetBelow<UILabel>(), goal.clearString);
        }
    }
}
