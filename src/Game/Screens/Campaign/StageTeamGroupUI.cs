/*
 * Fills the panel that shows the two clubs of a stage and how play begins: inning, count, outs and
 * occupied bases. Init links the callbacks, so that a roster choice travels from the buttons
 * through its unit to whoever listens to the group. Apply then hands the same info to both units,
 * and each picks its side's data by isHome. The static helpers turn a side into a club, a roster
 * or a computer team's number, and the group uses them too for the ground's colours.
 */
using Ballclub.Campaign;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Both teams of a stage, and the situation in which it begins.</summary>
[Authored("the two clubs of a stage")]
public sealed class StageTeamGroupUI : UIBase
{
    [Authored] StageTeamUnitUI homeTeamUnitUI = null!;
    [Authored] StageTeamUnitUI awayTeamUnitUI = null!;
    [Authored("the ground in the colours of both")] ClubHalvesUI? halves = null;
    [Authored] Label? label_Inning = null;
    [Authored] Label? label_BallStrike = null;
    [Authored] Label? label_Out = null;
    [Authored("runners on first, second and third base")] SceneObject[] go_Bases = [];

    public Action<int>? onChangeRoster { get; set; }

    public override void Init()
    {
        foreach (var side in (StageTeamUnitUI[])[homeTeamUnitUI, awayTeamUnitUI])
        {
            side.Init();
            // The lambda reads the group's onChangeRoster at the moment of the click, so a
            // listener may be set after Init.
            side.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
        }
    }

    public void Apply(StageBoxSetInfo info)
    {
        if (info.settingData is not { } start) return;
        homeTeamUnitUI.Apply(info, isHome: true);
        awayTeamUnitUI.Apply(info, isHome: false);
        // The away club is passed first here, unlike in the two calls above. Either club may be
        // null if its data isn't found.
        halves?.Apply(StageTeamUnitUI.TeamOf(start.awayData), StageTeamUnitUI.TeamOf(start.homeData));
        UIUtil.SetText(label_Inning, start.inningType == 0 ? TextId.TopOfInningN : TextId.BottomOfInningN, start.startInning);
        UIUtil.SetText(label_BallStrike, TextId.NBNS, start.ballCount, start.strikeCount);
        UIUtil.SetText(label_Out, TextId.NOut, start.outCount);
        // An index above 0 means that a runner stands on the base. With 4, 0 and 7, first and
        // third base are lit and second stays dark. The array has three entries, so go_Bases may
        // not hold more.
        int[] runners = [start.base1_LineupIndex, start.base2_LineupIndex, start.base3_LineupIndex];
        for (int i = 0; i < go_Bases.Length; i++) UIUtil.SetActive(go_Bases[i], runners[i] > 0);
    }
}

/// <summary>One side of a stage.</summary>
[Authored("a club of a stage")]
public sealed class StageTeamUnitUI : UIBase
{
    const float MineScale = 1.3f;

    [Authored("marks the player's own club")] SceneObject? go_MyTeam = null;
    [Authored] Label? label_Rating = null;
    [Authored("runs at the start")] Label? label_Score = null;
    [Authored("the badge's place")] SceneObject? go_ImgRoot = null;
    [Authored] RawImage? texture_Badge = null;
    [Authored("the choice of a roster")] RosterButtonsUI? go_BtnGroup = null;

    public Action<int>? onChangeRoster { get; set; }

    public override void Init()
    {
        if (go_BtnGroup != null) go_BtnGroup.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
    }

    public void Apply(StageBoxSetInfo info, bool isHome)
    {
        if (info.settingData is not { } start) return;
        // True also for the away side when the player is away, as both values are false then.
        bool isMine = start.isMyHome == isHome;
        var team = isHome ? start.homeData : start.awayData;
        UIUtil.SetActive(go_MyTeam, isMine);
        UIUtil.SetText(label_Score, NumberTexts.Of(team.score));
        bool isOwn = isMine && team is { isAi: false, aiTeamID: -1 };
        UIUtil.SetActive(go_BtnGroup, isOwn);
        if (isOwn) go_BtnGroup?.Apply(info.currRoster);
        if (TeamOf(team) is { } club) UIUtil.SetRawImage(texture_Badge, Manage.Utility.GetBadgeImage(club.teamEmblemName));
        if (go_ImgRoot != null) go_ImgRoot.LocalScale = new(isMine ? MineScale : 1, isMine ? MineScale : 1, 1);
        // The rating comes last because a side without a roster leaves here, with all else already
        // shown.
        if (RosterOf(info, team) is not { } roster) return;
        UIUtil.SetText(label_Rating, TextId.CampaignRatingN, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRoster(roster)));
    }

    static Roster? RosterOf(StageBoxSetInfo info, TeamSettingData side) => side.aiTeamID == -1 ? UserTeamManager.Inst.FindRoster(info.currRoster) : TeamFactory.Make_AiRoster(ComputerOf(side));

    /// <summary>The club of a side: the computer's, or the player's own.</summary>
    public static TeamListData? TeamOf(TeamSettingData side) => side.aiTeamID > 0 ? TeamOf(ComputerOf(side)) : Manage.Utility.GetTeamListData(UserTeamManager.Inst.teamTID);

    /// <summary>The computer's team that the player meets. If it is the same club as the player's, another one takes its place.</summary>
    public static int ComputerOf(TeamSettingData side) => side.ComputerFor(UserTeamManager.Inst.teamGroupTID, static team => TeamOf(team)?.teamGroupTID ?? 0);

    /// <summary>
    /// Takes a row number of AiTeamTBL, not a club's own number. A missing row gives null, which
    /// ComputerOf counts as group 0.
    /// </summary>
    static TeamListData? TeamOf(int computer) => AiTeamTBL.GetData(computer) is { } row ? Manage.Utility.GetTeamListData(row.teamID) : null;
}
