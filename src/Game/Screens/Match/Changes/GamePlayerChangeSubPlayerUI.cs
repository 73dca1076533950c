/*
 * Shows the bench as a scrolling row of seats and reports which one is tapped. Apply stores the
 * shared change cache and the club's look, then Refresh picks pitchers or batters and fills the
 * seats. RefreshSelectState and SetEnabled read the card ID of each seat, so they have to run
 * after Refresh. A tap goes from the seat through this list to the owner, which changes the cache
 * and refreshes everything.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The players on the bench who can come in: pitchers for the pitcher, and the others for everybody else.</summary>
[Authored("the bench in the substitutions")]
public sealed class GamePlayerChangeSubPlayerUI : UIBase
{
    [Authored("in the club's colours")] RawImage? texture_BarBG = null;
    [Authored("the club's emblem")] UISpriteAtlas? img_Icon = null;
    [Authored] GamePlayerChangeItemUI[] item_SubPlayers = [];
    [Authored("moves them")] ScrollView scroll = null!;

    MatchUI.ChangeCache? cache;
    List<PlayerChangeData>? shown;
    int teamGroupID;

    public Action<PlayerChangeData?>? onSelectPlayer { get; set; }

    /// <summary>
    /// Forgets the last list, so the next Refresh scrolls to the top even if it gets the same one.
    /// </summary>
    protected override void OnEnabled() => shown = null;

    public void Apply(MatchUI.ChangeCache cache)
    {
        this.cache = cache;
        if (cache.myTeam is { } team)
        {
            teamGroupID = team.teamInfo.teamGroupTID;
            ClubArt.Show(texture_BarBG, "ATT_LINEUP", teamGroupID);
            ClubArt.ShowMark(img_Icon, team.teamInfo.teamTID);
        }
        Refresh();
    }

    public void Refresh()
    {
        if (cache?.changeMgr is not { } manager) return;
        // While the team bats, the bench offers batters, whatever position the outgoing player
        // has.
        bool isPitcher = !cache.isOffense && cache.srcData is { } going && going.lineupData.IsPitcherPosition();
        var candidates = isPitcher ? manager.subPitchers : manager.subBatters;
        for (int i = 0; i < item_SubPlayers.Length; i++)
        {
            bool isChanged = i < candidates.Count && manager.IsChangedPlayer(candidates[i].cardTID);
            item_SubPlayers[i].onSelectPlayer = OnSelectPlayer;
            // A seat ends in one of three states. With three valid candidates, the second already
            // changed, and five seats, seats 1 and 3 show players, seat 2 gets null with isChanged
            // true and is hidden, and seats 4 and 5 get null with false and show as empty.
            item_SubPlayers[i].Apply(i < candidates.Count && !isChanged ? candidates[i] : null, teamGroupID, isChanged);
        }
        // If the list is a different one, it starts at the top.
        if (shown != candidates) scroll.SetNormalizedPosition(1, 1);
        // Lists are compared by reference, so picking from the same list object doesn't move the
        // scroll position.
        shown = candidates;
    }

    public void RefreshSelectState()
    {
        // Runs over all seats, so the mark of an earlier choice goes out; with no valid choice,
        // every mark does.
        foreach (var item in item_SubPlayers) item.SetSelect(cache?.dstData is { isValid: true } coming && coming.cardTID == item.cardTID);
    }

    void OnSelectPlayer(PlayerChangeData? data) => onSelectPlayer?.Invoke(data);

    /// <summary>
    /// Enables or disables the list. It is disabled if the chosen player can't be replaced yet. A tap on an empty seat
    /// cancels the choice.
    /// </summary>
    public void SetEnabled(bool isChangeable)
    {
        bool isChosen = cache?.dstData is { isValid: true };
        // An empty seat has card ID 0, so it can be tapped only while there is a choice to cancel.
        foreach (var item in item_SubPlayers) UIUtil.SetButtonEnabled(item.Object, isChangeable && (isChosen || item.cardTID > 0));
    }
}

/// <summary>A player on the bench, or an empty seat.</summary>
[Authored("a man on the bench")]
public sealed class GamePlayerChangeItemUI : UIBase
{
    const int LevelText = TextId.LevelN;

    [Authored] Label? label_Rating = null, label_Pos = null, label_Level = null, label_Name = null;
    [Authored] UISpriteAtlas? img_Kind = null;
    [Authored] SceneObject? go_Selected = null, go_Info = null;
    [Authored("an empty seat")] SceneObject? go_Lock = null;
    [Authored("in the club's colours")] RawImage? tex_Selected = null;

    PlayerChangeData? changeData;
    int teamGroupID;

    public Action<PlayerChangeData?>? onSelectPlayer { get; set; }
    public int cardTID => changeData?.cardTID ?? 0;

    /// <param name="isChanged">True if the player is already on the field.</param>
    public void Apply(PlayerChangeData? data, int teamGroupID, bool isChanged)
    {
        (changeData, this.teamGroupID) = (data, teamGroupID);
        bool isThere = data is { isValid: true };
        SetActive(isThere || !isChanged);
        UIUtil.SetActive(go_Info, isThere);
        UIUtil.SetActive(go_Lock, !isThere);
        if (!isThere) return;
        var card = data!.player!.playerBase;
        UIUtil.SetText(label_Pos, Manage.Utility.GetPositionName(card.isPitcher ? card.lineupPosition : card.mainPosition));
        UIUtil.SetText(label_Rating, NumberTexts.Of(card.GetAllRating()));
        UIUtil.SetText(label_Level, NumberTexts.Of(LevelText, card.playerLevel));
        UIUtil.SetText(label_Name, card.name);
        UIUtil.SetSpritePatchImage(img_Kind, Card.Utility.GetCardKindAtlasType(card.cardKind), Card.Utility.GetCardEmblem(card.cardEmblemID));
    }

    public void SetSelect(bool on)
    {
        // Uses the club group stored by Apply, so a seat has to be filled before it is marked.
        if (on) ClubArt.Show(tex_Selected, "C_SELECT", teamGroupID);
        UIUtil.SetActive(go_Selected, on);
    }

    /// <summary>
    /// An empty seat passes null, which GamePlayerChangeUI stores as the incoming player; that is
    /// how the choice is cancelled.
    /// </summary>
    [Authored] public void OnClickItem() => onSelectPlayer?.Invoke(changeData);
}
