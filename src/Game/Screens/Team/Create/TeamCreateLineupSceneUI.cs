/*
 * Shows the chosen club's details and puts its first players' cards on a pitchers' tab and a
 * batters' tab. The page doesn't switch tabs by itself: a tap invokes onChangeLineupType, and the
 * scene stores the type in SetInfo and calls SetPitcherCard or SetBatterCard, which both end in
 * SetCards. Apply takes the same path to show the pitchers, so the callbacks must be set before
 * it. The labels below the cards are made when first needed and then kept. OpenCreateBox uses the
 * SetInfo that Apply stored.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamCreate;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The screen with the chosen club and the cards of its first players on two tabs.</summary>
[Authored("the page of a club's first players")]
public sealed class TeamCreateLineupSceneUI : UIBase
{
    [Authored] UISpriteAtlas sprite_TeamBG = null!;
    [Authored] UISpriteAtlas sprite_Emblem = null!;
    [Authored] Label? label_Login = null;
    [Authored] Label label_Notice = null!;
    [Authored("the tab of the pitchers as chosen")] SceneObject btn_OnPitcher = null!;
    [Authored("the tab of the batters as chosen")] SceneObject btn_OnBatter = null!;
    [Authored] Label label_TeamName = null!;
    [Authored] Label label_Local = null!;
    [Authored] Label label_LocalValue = null!;
    [Authored] Label label_Year = null!;
    [Authored] Label label_YearValue = null!;
    [Authored] Label label_Victory = null!;
    [Authored] Label label_VictoryValue = null!;
    [Authored] SceneObject pitcherGroup = null!;
    [Authored] SceneObject batterGroup = null!;
    [Authored("places of the cards")] SceneObject[] pitcherCardRoots = [];
    [Authored("places of the cards")] SceneObject[] batterCardRoots = [];

    /// <summary>
    /// One slot for each card root, at the same index. SetLabel fills a slot when its place first
    /// gets a card and uses that label again on later changes of the tab.
    /// </summary>
    TeamCreateCardLabelUI?[] uiPitcherLabels = [], uiBatterLabels = [];
    SetInfo? setInfo;
    TeamCreateBoxUI? createBoxUI;

    public Action? onClose { get; set; }
    public Action? onClickNext { get; set; }
    public Action? onClickStart { get; set; }
    public Action<LineupType>? onChangeLineupType { get; set; }

    public override void Init()
    {
        // The lengths match the roots, so a place that SetCards has checked against the roots also
        // fits in the labels.
        uiPitcherLabels = new TeamCreateCardLabelUI?[pitcherCardRoots.Length];
        uiBatterLabels = new TeamCreateCardLabelUI?[batterCardRoots.Length];
    }

    public void Apply(SetInfo setInfo)
    {
        this.setInfo = setInfo;
        UIUtil.SetText(label_Login, TextId.CreateYourClub);
        UIUtil.SetText(label_Notice, TextId.ThesePlayersStartWithYou);
        // Without a row for the club, the club's texts and images stay as they are, but the cards
        // are still requested below.
        if (TeamGroupTBL.GetData(setInfo.selTeamTID) is { } club)
        {
            UIUtil.SetSpritePatchImage(sprite_TeamBG, SpriteAtlasType.TeamBuff, club.teamCreateBGName);
            UIUtil.SetSpritePatchImage(sprite_Emblem, SpriteAtlasType.TeamBuff, club.teamCreateEmblem);
            // Set for every club, even when the shift is 0, so that the shift of a club shown
            // earlier doesn't remain. X becomes 2 for club 3, 8 for club 5 and 0 for the others.
            sprite_Emblem.Rect.Position = sprite_Emblem.Rect.Position with { X = TeamCreateListItemUI.EmblemShift(club.teamGroupNo) };
            UIUtil.SetText(label_TeamName, club.teamNameFullNo);
            UIUtil.SetText(label_Local, TextId.HomeTown);
            UIUtil.SetText(label_LocalValue, club.teamHometownNo);
            UIUtil.SetText(label_Year, TextId.Founded);
            UIUtil.SetText(label_YearValue, club.teamCreateYear);
            UIUtil.SetText(label_Victory, TextId.Championships);
            UIUtil.SetText(label_VictoryValue, TextId.NTitles, club.teamVictoryCount);
        }
        // Makes the page open on the pitchers, even if the batters were the last tab stored in
        // SetInfo.
        onChangeLineupType?.Invoke(LineupType.Pitcher);
    }

    // --- Cards

    public void SetPitcherCard() => SetCards(isPitcher: true);
    public void SetBatterCard() => SetCards(isPitcher: false);

    /// <summary>
    /// Switches the buttons and groups first, then goes through the whole lineup and fills the
    /// places of one tab. It builds the cards anew on each call.
    /// </summary>
    void SetCards(bool isPitcher)
    {
        UIUtil.SetActive(btn_OnPitcher, isPitcher);
        UIUtil.SetActive(btn_OnBatter, !isPitcher);
        UIUtil.SetActive(pitcherGroup, isPitcher);
        UIUtil.SetActive(batterGroup, !isPitcher);
        var (roots, labels) = isPitcher ? (pitcherCardRoots, uiPitcherLabels) : (batterCardRoots, uiBatterLabels);
        // Without a SetInfo or a chosen club, the list is empty: the tab still switches, but no
        // card is loaded.
        foreach (var row in setInfo?.teamBase?.lstLineupData ?? [])
        {
            // Skips rows without a player and rows of the other tab. The >= binds tighter than the
            // !=, so an index from SP1 up counts as a pitcher's, and the row is skipped if that
            // differs from isPitcher.
            if (row.playerTID < 1 || row.lineupIndex >= (int)PlayerLineupIndexType.SP1 != isPitcher) continue;
            // SP1 gives place 0 and CP place 7; C gives 1 and BENCH 9. A value that neither method
            // lists gives 0, the place of the first starter or the designated hitter.
            int place = isPitcher ? PitcherPlace((PlayerLineupIndexType)row.lineupIndex) : BatterPlace((PlayerPosition)row.position);
            // The place is checked before the card is built, so a page with fewer roots than
            // places leaves out the last ones: with 7 pitcher roots, the closer at 7 gets no card.
            if (place >= roots.Length || PlayerFactory.BuildNewCard(row.playerTID) is not { } card) continue;
            card.playerSkill?.AddSkill(0, 1);
            Card.CardObjects.LoadPlayerCard<PlayerCard>(roots[place], card.cardKind)?.Apply(card);
            SetLabel(ref labels[place], roots[place], row);
        }
    }

    /// <summary>Returns a pitcher's place on the page: starters, long reliever, middle reliever, closer.</summary>
    public static int PitcherPlace(PlayerLineupIndexType index) => index switch
    {
        >= PlayerLineupIndexType.SP1 and <= PlayerLineupIndexType.MR1 => index - PlayerLineupIndexType.SP1,
        PlayerLineupIndexType.CP => 7,
        _ => 0,
    };

    /// <summary>Returns a batter's place on the page: designated hitter, the fielders from catcher to right field, bench.</summary>
    public static int BatterPlace(PlayerPosition position) => position switch
    {
        >= PlayerPosition.C and <= PlayerPosition.RF => position - PlayerPosition.C + 1,
        PlayerPosition.BENCH => 9,
        _ => 0,
    };

    /// <summary>
    /// The label is passed by ref so that a new one is kept in the caller's array. If the prefab
    /// can't be loaded, the slot stays null and the next call tries again.
    /// </summary>
    static void SetLabel(ref TeamCreateCardLabelUI? label, SceneObject root, TeamCreateLineupData row)
    {
        label ??= UIUtil.GetPrefab<TeamCreateCardLabelUI>(root, new UIResc("TeamCreate", "TeamCreateCardLabelUI"));
        if (label == null) return;
        label.Object.Index = 0;
        label.Apply(row);
    }

    // --- Buttons

    [Authored] public void OnChangePitcher() => Change(LineupType.Pitcher);
    [Authored] public void OnChangeBatter() => Change(LineupType.Batter);
    [Authored] public void OnClickNext() => onClickNext?.Invoke();
    [Authored] public void OnClickStart() => onClickStart?.Invoke();
    [Authored] public void OnClose() => onClose?.Invoke();

    void Change(LineupType type)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        onChangeLineupType?.Invoke(type);
    }

    /// <summary>Asks the player to confirm before the account is created.</summary>
    public void OpenCreateBox()
    {
        // There is no SetInfo before Apply, and then there is no club to confirm.
        if (setInfo == null) return;
        createBoxUI = TeamCreateBoxUI.Open(setInfo);
        // The box's yes goes through OnClickStart to the scene, which sends the request.
        if (createBoxUI != null) createBoxUI.onClickStart = OnClickStart;
    }
}

/// <summary>The text below a card, with the player's position and his number in the batting order.</summary>
[Authored("the label of a card in a first lineup")]
public sealed class TeamCreateCardLabelUI : UIBase
{
    [Authored] Label label_Index = null!;
    [Authored] Label label_Position = null!;

    public void Apply(TeamCreateLineupData row)
    {
        var position = (PlayerPosition)row.position;
        if (PlayerDefineLineupPositionTBL.GetData(position, row.lineupIndex) is { } name) UIUtil.SetText(label_Position, name.shortStrTID);
        // Positions up to RF show their number in the batting order, counted from 1: lineupIndex 0
        // gives "1." and 8 gives "9.". Other positions get an empty text, which also clears the
        // number from a label that is used again.
        UIUtil.SetText(label_Index, position <= PlayerPosition.RF ? $"{row.lineupIndex + 1}." : "");
    }
}
