/*
 * Shows the player's card and its opponent for a stage, and the text of a tutorial stage. The
 * group passes the same StageBoxSetInfo to two units, which differ only in isMy; from it each unit
 * works out its job, whether it can be changed, and whose card to load. Init has to run on the
 * group first, because it sets up both units and connects the player's own one to the callbacks.
 */
using Ballclub.Campaign;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The player's card and its opponent, in a stage in which the player only bats or only pitches.</summary>
[Authored("the two players of a stage")]
public sealed class StagePlayerGroupUI : UIBase
{
    [Authored] StagePlayerUnitUI myPlayerUnitUI = null!;
    [Authored] StagePlayerUnitUI aiPlayerUnitUI = null!;
    [Authored("the ground in the colours of both")] ClubHalvesUI? halves = null;
    [Authored] Label? label_VS = null;

    public Action<int>? onChangeRoster { get; set; }
    public Action? onClickChange { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_VS, TextId.CampaignVS);
        myPlayerUnitUI.Init();
        aiPlayerUnitUI.Init();
        // Only the player's own unit is connected. The other is applied with isMy false, so it
        // never offers a change.
        myPlayerUnitUI.onClickChange = () => onClickChange?.Invoke();
        myPlayerUnitUI.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
    }

    public void Apply(StageBoxSetInfo info)
    {
        myPlayerUnitUI.Apply(info, isMy: true);
        aiPlayerUnitUI.Apply(info, isMy: false);
        if (info is { myTeamData: { } mine, aiTeamData: { } other }) halves?.Apply(StageTeamUnitUI.TeamOf(mine), StageTeamUnitUI.TeamOf(other));
    }
}

/// <summary>One of the two, shown as a card. The player can exchange his own.</summary>
[Authored("a player of a stage")]
public sealed class StagePlayerUnitUI : UIBase
{
    [Authored("bat or ball")] UISpriteAtlas? img_Position = null;
    [Authored("where the card is made")] SceneObject? go_CardRoot = null;
    [Authored("the choice of a roster")] RosterButtonsUI? go_Roster = null;
    [Authored("a button to change him")] SceneObject? change = null;

    /// <summary>
    /// Set by Apply and read again at a tap, because the card reacts to taps on both sides.
    /// </summary>
    bool isChangeable;

    public Action? onClickChange { get; set; }
    public Action<int>? onChangeRoster { get; set; }

    public override void Init()
    {
        if (go_Roster != null) go_Roster.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
    }

    public void Apply(StageBoxSetInfo info, bool isMy)
    {
        if (info is not { myTeamData: { } mine, aiTeamData: { } other }) return;
        // The two sides always get opposite jobs. In a pitcher stage, true == true makes the
        // player's side the pitcher and true == false makes the other the batter; in a batter
        // stage it is the reverse.
        bool isPitcher = info.isPitcherStage == isMy;
        // An aiTeamID of -1 means that the side has no computer team. The player can change only
        // his own side, and only if he controls it.
        isChangeable = isMy && mine is { isControl: true, aiTeamID: -1 };
        UIUtil.SetSpritePatchImage(img_Position, SpriteAtlasType.CampaignIcon, isPitcher ? "stage_pitcher" : "stage_batter");
        UIUtil.SetActive(go_Roster, isChangeable);
        UIUtil.SetActive(change, isChangeable);
        if (isChangeable) go_Roster?.Apply(info.currRoster);
        SetPlayerCardUI(info, isMy ? mine : other, isPitcher);
    }

    void SetPlayerCardUI(StageBoxSetInfo info, TeamSettingData side, bool isPitcher)
    {
        // There are three sources. A side with no computer team that isn't played by the computer
        // shows the chosen player; one with no computer team that is played by the computer takes
        // a player from the user's current roster; any other side gets a roster made for its
        // computer team. The last two pick the starter for the side's job, and a missing roster
        // gives null.
        var player = side.aiTeamID == -1 && !side.isAi ? info.pBase
            : (side.aiTeamID == -1 ? UserTeamManager.Inst.FindRoster(info.currRoster) : TeamFactory.Make_AiRoster(StageTeamUnitUI.ComputerOf(side)))
                ?.GetLineupPlayerByIndex(isPitcher ? side.startPitcherIndex : side.startBatterIndex);
        if (player == null || Card.CardObjects.LoadPlayerCard<PlayerCard>(go_CardRoot, player.cardKind) is not { } card) return;
        // This is set for both sides; OnClickChange drops the tap where isChangeable is false.
        card.onClickCard = _ => OnClickChange();
        card.Apply(player);
    }

    [Authored]
    public void OnClickChange()
    {
        if (isChangeable) onClickChange?.Invoke();
    }
}

/// <summary>A coach explains the task of one of the first stages.</summary>
[Authored("the task of a first stage")]
public sealed class StageTutorialGroupUI : UIBase
{
    [Authored] Label? label_Desc = null;

    /// <summary>
    /// The text ID in the stage's nameID serves as the explanation, and 0 is passed if there is no
    /// stage data.
    /// </summary>
    public void Apply(StageBoxSetInfo info) => UIUtil.SetText(label_Desc, info.stageData?.nameID ?? 0);
}
