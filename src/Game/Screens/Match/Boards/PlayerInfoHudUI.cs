/*
 * Fills a player's card in two steps. SetBaseInfo stores the card and sets what stays the same,
 * and SetPlayerInfo then adds stamina, team colour, skills and rating. When skills have just come
 * into effect, the rating counts up or drops at once, with the change beside it for a while. That
 * runs as a coroutine, which waits for OnEnabled if the card isn't visible yet.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The content of a player's card: name, rating and skills, and the remaining stamina of the user's own pitcher.</summary>
[Authored("a player's card in the park")]
public sealed class PlayerInfoHudUI : Component
{
    const int Mine = ColourId.Gain, Other = ColourId.Worse;
    const string Active = "IG_BATTER_HUD_SKILL_ACTIVE", Own = "IG_BATTER_HUD_SKILL_OWN";
    /// <summary>How many seconds a rating takes to count up, and how long the change stays visible beside it.</summary>
    const float countTime = 1;

    [Authored("the kind of his card")] UISpriteAtlas? kindIcon = null;
    [Authored("the bar's filling, coloured by what is left")] Image? hpBG = null;
    [Authored] Label? ratingText = null, ratingPlusText = null, infoText = null;
    [Authored("strength left")] Slider? hpSlider = null;
    [Authored("one for each skill that his kind may have")] UISpriteAtlas[] skills = [];

    PlayerBase? playerBase;
    int skillCount, baseRating, targetRating;
    /// <summary>
    /// True while a count is due that couldn't start because the object wasn't shown. OnEnabled
    /// starts it and clears this.
    /// </summary>
    bool isNeedCountNumber;

    public void SetBaseInfo(PlayerBase card)
    {
        playerBase = card;
        UIUtil.SetSpritePatchImage(kindIcon, Card.Utility.GetCardKindAtlasType(card.cardKind), Card.Utility.GetCardEmblem(card.cardEmblemID));
        // Only the last digits of the year remain, without a leading zero: 1998 gives 98, and 2005
        // gives 5.
        UIUtil.SetText(infoText, $"{card.year % 100}`   {card.name}");
        skillCount = PlayerDefineKindTBL.GetData(card.cardKind)?.skillMaxCount ?? 0;
        // A kind without a table row has a count of 0, which hides all icons.
        for (int i = 0; i < skills.Length; i++) UIUtil.SetActive(skills[i], i < skillCount);
    }

    public void SetPlayerInfo(Match.Player player, bool isMyPlayer, bool isPitcher)
    {
        bool isShown = isMyPlayer && isPitcher;
        UIUtil.SetActive(hpSlider, isShown);
        if (isShown)
        {
            float left = player.remainStaminaRate;
            UIUtil.SetSlider(hpSlider, left);
            // The table is searched by whole percent, so a rate of 0.734 looks for 73. Without
            // such a row, the bar keeps its colour.
            if (PitcherDefineHPTBL.GetData((int)MathF.Round(left * 100)) is { } row) UIUtil.SetColor(hpBG, row.colorID);
        }
        UIUtil.SetColor(infoText, isMyPlayer ? Mine : Other);
        SetSkillInfo(player);
    }

    public void SetSkillInfo(Match.Player player)
    {
        if (playerBase == null) return;
        baseRating = playerBase.GetAllRating();
        int working = 0;
        var list = player.playerSkill.lstInfo;
        for (int i = 0; i < list.Count && i < skills.Length; i++)
        {
            UIUtil.SetSpritePatchImage(skills[i], SpriteAtlasType.InGame_New, list[i].isActive ? Active : Own);
            if (list[i].isActive) working++;
        }
        // Both coroutines have to stop first. One left from an earlier call would overwrite the
        // new rating or hide the new change too soon.
        this.Stop(nameof(Count));
        this.Stop(nameof(HideLater));
        isNeedCountNumber = false;
        UIUtil.SetActive(ratingPlusText, false);
        // The skill rating only counts while at least one of the displayed skills is active.
        int change = working == 0 ? 0 : playerBase.skillStatus?.GetRating() ?? 0;
        bool isNew = working > 0 && TheMatch.gameMgr?.skillMgr is { } skillMgr && (player.isBatter ? skillMgr.isBatterNewSkillEffect : player.isPitcher && skillMgr.isPitcherNewSkillEffect);
        if (!isNew)
        {
            ShowRating(baseRating + change);
            return;
        }
        UIUtil.SetActive(ratingPlusText, true);
        UIUtil.SetText(ratingPlusText, change < 0 ? $"{change}" : $"+{change}");
        UIUtil.SetColor(ratingPlusText, change < 0 ? Other : Mine);
        targetRating = baseRating + change;
        // Count only climbs, and its loop would end at once for a lower target. A loss is
        // therefore shown directly, and only its text goes away later.
        if (change < 0)
        {
            ShowRating(targetRating);
            this.Run(HideLater(), nameof(HideLater));
            return;
        }
        ShowRating(baseRating);
        if (Object.Shown) this.Run(Count(), nameof(Count));
        else isNeedCountNumber = true;
    }

    protected override void OnEnabled()
    {
        if (!isNeedCountNumber) return;
        isNeedCountNumber = false;
        this.Run(Count(), nameof(Count));
    }

    void ShowRating(int rating) => UIUtil.SetText(ratingText, NumberTexts.Of(rating));

    IEnumerator<Wait> Count()
    {
        // A rise from 80 to 85 gives a step of 5 per second. The cast below cuts off fractions, so
        // 80 to 84 appear in turn, and 85 is set after the loop. With no change, the loop is
        // skipped and the text beside the rating disappears at once.
        float step = (targetRating - baseRating) / countTime;
        for (float now = baseRating; now < targetRating; now += step * Time.Delta)
        {
            ShowRating((int)now);
            yield return Wait.Frame;
        }
        ShowRating(targetRating);
        UIUtil.SetActive(ratingPlusText, false);
    }

    IEnumerator<Wait> HideLater()
    {
        yield return Wait.Seconds(countTime);
        UIUtil.SetActive(ratingPlusText, false);
    }
}
