/*
 * Draws one place of a lineup and turns a touch on it into a callback. Init writes the name of the
 * position; each Apply then stores the player and the open flag, loads a card if there is a
 * player, and shows the card, the lock or the button to fill the place. SetSelect marks or dims
 * the card during a change and needs an Apply with a player before it. OnClickCard decides by the
 * same stored player and flag, so a touch matches what is shown.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A place in a lineup, with its card. If it is empty, it shows a button to fill it, or a lock.</summary>
[Authored("a place of a lineup")]
public sealed class PlayerRosterCardUI : UIBase
{
    const int AddRatingText = TextId.RatingBonusPlusN;

    [Authored("where the card goes")] SceneObject go_Card = null!;
    [Authored] SceneObject? lockGroup = null;
    [Authored] SceneObject? openGroup = null;
    [Authored("when he bats")] Label? label_SlotIndex = null;
    [Authored] Label? label_Position = null;
    [Authored("over a card that can't be chosen now")] Image? sprite_Dim = null;
    [Authored] NoticeUI? uiNoticeNew = null;
    [Authored] NoticeUI? uiNoticeUpgrade = null;
    /// <summary>
    /// Also the key by which the lineup finds the card for a player; a card left at Max is never
    /// matched and gets no info.
    /// </summary>
    [Authored("which place of the lineup it is")] public PlayerLineupIndexType slotPosition = PlayerLineupIndexType.Max;

    PlayerCard? uiCard;
    bool isOpen;

    public PlayerBase? player { get; private set; }
    public int lineupIndex => (int)slotPosition;
    /// <summary>
    /// An empty place gives 0, so comparisons by ID need no null check.
    /// </summary>
    public int playerTID => player?.playerTID ?? 0;

    public Action<PlayerBase>? onClickCard { get; set; }
    public Action<int>? onClickOpen { get; set; }

    public override void Init()
    {
        if (PlayerDefineLineupPositionTBL.GetData(Manage.Utility.GetPlayerPosition(slotPosition), lineupIndex) is { } place) UIUtil.SetText(label_Position, place.shortStrTID);
    }

    public void Apply(Roster.PlayerLineupInfo? info)
    {
        // Without info nothing is touched, so the place keeps the player and the look it had.
        if (info == null) return;
        player = info.playerBase;
        isOpen = info.isOpen;
        if (player != null)
        {
            uiCard = Card.CardObjects.LoadPlayerCard<PlayerCard>(go_Card, player.cardKind);
            uiCard?.Apply(player);
            // This object handles the touches, whether there is a card or not.
            uiCard?.SetRaycast(false);
        }
        // Only DH and the range from C to RF count as starters, so the test depends on the order
        // of the enum's values. The index starts at 0: a starter with slotIndex 2 shows "3.",
        // while an empty place or another position hides the number with its parent.
        bool isStarter = player?.lineupPosition is PlayerPosition.DH or (>= PlayerPosition.C and <= PlayerPosition.RF);
        UIUtil.SetText(label_SlotIndex, isStarter ? NumberTexts.Of("{0}.", player!.slotIndex + 1) : "");
        UIUtil.SetActive(label_SlotIndex?.Object.Parent, isStarter);
        // After a player has left, uiCard still holds the old card, so it is hidden here and the
        // methods below test player as well.
        UIUtil.SetActive(uiCard, player != null);
        UIUtil.SetActive(lockGroup, player == null && !isOpen);
        UIUtil.SetActive(openGroup, player == null && isOpen);
        uiCard?.SetSelected(player != null, Card.SelectType.None);
        UIUtil.SetActive(sprite_Dim, false);
        SetAddRating(info.rosterNo);
        SetNotice(uiNoticeNew);
        SetNotice(uiNoticeUpgrade);
    }

    /// <summary>Shows the rating that buffs, uniform and badge add to the card in this roster.</summary>
    void SetAddRating(int rosterNo)
    {
        if (uiCard == null || player == null) return;
        var team = UserTeamManager.Inst;
        var roster = team.FindRoster(rosterNo);
        int rating = Manage.Rating.Utility.GetAddRating(team.badgeID, roster, player);
        // A positive bonus isn't enough: the roster must also have uniform data, and either an
        // equipped team buff or a complete uniform and badge set.
        bool isShown = rating > 0 && roster is { uniData: not null } && (roster.isEquipTeamBuff || team.IsUniformBadgeSet(rosterNo));
        uiCard.SetAddRating(isShown, rating, AddRatingText);
    }

    void SetNotice(NoticeUI? mark)
    {
        if (player == null) UIUtil.SetActive(mark, false);
        else mark?.Apply(playerTID);
    }

    public void RemoveNotice() => uiNoticeNew?.Remove();

    public void SetSelect(bool isValid, Card.SelectType type)
    {
        if (player == null || uiCard == null) return;
        uiCard.SetSelected(isValid, type);
        UIUtil.SetActive(sprite_Dim, !isValid);
    }

    [Authored]
    public void OnClickCard()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (player != null) onClickCard?.Invoke(player);
        else if (isOpen) onClickOpen?.Invoke(lineupIndex);
        else ToastUI.Active(TextId.OpenThisPlaceWithATeam);
    }
}
