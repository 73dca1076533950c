/*
 * Writes a player's data into whatever labels and images the template has. Apply runs through the
 * single setters in turn, and screens can also call a setter alone to change one element. Each
 * setter checks its own elements, so a missing one doesn't stop the others. As the same object is
 * filled again for other players, a setter that returns early leaves the former content in place.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>
/// The data that a card shows about its player. Screens without room for a whole card use it too. Only the elements that
/// the template contains are filled.
/// </summary>
[Authored("a player's name, photo, rating and so on")]
public sealed partial class UnitPlayerUI : UIBase
{
    const int Rises = 1, Falls = 0, GrowthSteps = 5;
    const string NoPlace = " ";

    [Authored] UnitS.PlayerYear? playerYear = new();
    [Authored] UnitS.PlayerName? playerName = new();
    [Authored] UnitS.PlayerCard? cardData = new();
    [Authored] UnitS.PlayerCardKind? kindData = new();
    [Authored] UnitS.TeamBase? team = new();
    [Authored] UnitS.PlayerPositionBase? playerPos = new();

    public void Apply(int cardTID) => Apply(PlayerFactory.BuildNewCard(cardTID));

    public void Apply(PlayerBase? player)
    {
        // Null keeps the player shown before.
        if (player == null) return;
        SetPlayerName(player.name);
        SetPlayerYear(player.year);
        SetPlayerLevel(player.playerLevel);
        SetPlayerRating(player);
        SetPlayerPhoto(player);
        UIUtil.SetText(cardData?.text_Hands, Card.Utility.GetHandName(player));
        SetCardKind(player.cardKind);
        SetCardEmblem(player.cardEmblemID);
        // Without a row for the player, 0 is looked up as the team.
        SetTeamEmblem(player.playerData?.teamTID ?? 0);
        SetPlayerPosition(player.mainPosition);
        SetPlayerLineupPosition((int)player.lineupPosition, player.lineupIndex, isShort: true);
        SetBattingNo(player.slotIndex);
        UIUtil.SetActive(cardData?.img_Special, player.isSpecialMotion);
        SetGrowth(player.playerEnchant);
        // Hides the added rating that a former player may have left. A screen that wants to show
        // one must therefore call SetAddRating after Apply.
        SetAddRating(false, 0, 0);
    }

    // --- Single elements

    public void SetPlayerName(string name) => UIUtil.SetText(playerName?.text_Name, name);
    /// <summary>
    /// Only the last two digits count: 1998 gives 98, and 2008 gives 8 without a leading zero.
    /// </summary>
    public void SetPlayerYear(int year) => UIUtil.SetText(playerYear?.txt_Year, NumberTexts.Of("{0}'", year % 100));
    public void SetPlayerLevel(int level) => UIUtil.SetText(cardData?.text_Level, NumberTexts.Of(TextId.IconLvN, level));

    public void SetPlayerRating(PlayerBase player)
    {
        // The live gap is updated below, so a template without a rating label doesn't get one
        // either.
        if (cardData?.text_Rating == null || player.playerData is not { } row) return;
        SetAlignRatingLabel(row.isRatingAlignRight ? Align.Right : Align.Left);
        UIUtil.SetText(cardData.text_Rating, NumberTexts.Of(player.GetRating()));
        // A gap of 0 hides the background of the gap, which a live player may have left visible.
        SetLiveGap(player.isLivePlayer ? player.liveGapRating : 0);
    }

    public void SetAlignRatingLabel(Align align)
    {
        // The added rating follows the side of the main one, so that the two stay lined up.
        UIUtil.SetTextAlign(cardData?.text_Rating, align);
        UIUtil.SetTextAlign(cardData?.text_AddRating, align);
    }

    /// <summary>How much the player's rating has risen or fallen during the current season.</summary>
    void SetLiveGap(int gap)
    {
        UIUtil.SetActive(cardData?.img_LiveGapBG, gap != 0);
        // The arrow alone carries the sign: a gap of -3 becomes 3 with ▼ and the state Falls.
        UIUtil.SetText(cardData?.label_LiveGapRating, NumberTexts.Of(Math.Abs(gap)));
        UIUtil.SetText(cardData?.label_LiveGapArrow, gap > 0 ? "▲" : "▼");
        cardData?.label_LiveGapArrow?.UpdateState(gap > 0 ? Rises : Falls, applyChild: false);
    }

    /// <summary>The rating that the team, its uniform and its badge add to the card.</summary>
    public void SetAddRating(bool bActive, int addRating, int stringID)
    {
        if (cardData?.text_Rating == null) return;
        // An added rating of 0 or less is hidden even if the caller asks for it.
        bool isShown = bActive && addRating > 0;
        UIUtil.SetActive(cardData.text_AddRating, isShown);
        // A stringID below 1 means the bare number; otherwise it names the text into which the
        // number is put.
        if (isShown) UIUtil.SetText(cardData.text_AddRating, stringID < 1 ? NumberTexts.Of(addRating) : Manage.Utility.GetStringFormat(stringID, NumberTexts.Of(addRating)));
    }

    public void SetPlayerPhoto(PlayerBase player)
    {
        if (cardData?.texture_Picture is { } picture) UIUtil.SetRawImage(picture, Card.Utility.GetPlayerPhoto(player));
    }

    public void SetCardKind(int cardKind)
    {
        var atlas = Card.Utility.GetCardKindAtlasType(cardKind);
        UIUtil.SetSpritePatchImage(kindData?.img_KindBG, atlas, Card.Utility.GetCardBGName(cardKind));
        UIUtil.SetSpritePatchImage(kindData?.img_KindFrame, atlas, Card.Utility.GetCardFrameName(cardKind));
    }

    /// <summary>
    /// The atlas is looked up with the emblem's number, not with the card's kind as in SetCardKind.
    /// </summary>
    public void SetCardEmblem(int emblemID) =>
        UIUtil.SetSpritePatchImage(kindData?.img_KindEmblem, Card.Utility.GetCardKindAtlasType(emblemID), Card.Utility.GetCardEmblem(emblemID));

    public void SetTeamEmblem(int teamTID)
    {
        // If the table doesn't know the team, the image stays as it was.
        if (team?.atlas_Badge is { } badge && TeamListTBL.GetData(teamTID) is { } row) UIUtil.SetSpritePatchImage(badge, SpriteAtlasType.TeamEmblem, row.teamSmallEmblem);
    }

    public void SetPlayerPosition(PlayerPosition position)
    {
        if (playerPos?.text_Position is not { } text) return;
        // A card has room for the short code only, which is the same in every language.
        UIUtil.SetText(text, playerPos.enum_Language == UnitEnum.Language.English ? Manage.Utility.GetPositionNameENG(position) : Manage.Utility.GetPositionName(position));
    }

    public void SetPlayerLineupPosition(int position, int lineupIndex, bool isShort)
    {
        if (playerPos?.text_LineupPosition is { } text) UIUtil.SetText(text, Manage.Utility.GetLineupPositionName((PlayerPosition)position, lineupIndex, isShort));
    }

    /// <summary>
    /// Slots count from 0, so slot 0 is shown as 1. A negative slot means no place in the order and
    /// blanks the label.
    /// </summary>
    public void SetBattingNo(int slotIndex) => UIUtil.SetText(playerPos?.text_BattingNo, slotIndex < 0 ? NoPlace : NumberTexts.Of("{0}", slotIndex + 1));

    /// <summary>Shows the card's enchantment as a runner's progress: one base further with each step, and home at the last one.</summary>
    public void SetGrowth(int enchant)
    {
        // Enchantments start at 1 and the names at 0: 1 gives grade_0 and 5 gives grade_4. The
        // clamp keeps the index inside the array, so 0 also gives grade_0 and 8 gives grade_4.
        if (cardData?.img_Growth is { } mark) UIUtil.SetSpritePatchImage(mark, SpriteAtlasType.PlayerCardCommon, steps[Math.Clamp(enchant, 1, GrowthSteps) - 1]);
    }

    /// <summary>
    /// The names run from grade_0 to grade_4 and must match sprites in the PlayerCardCommon atlas.
    /// </summary>
    static readonly string[] steps = [.. Enumerable.Range(0, GrowthSteps).Select(static step => $"grade_{step}")];
}
