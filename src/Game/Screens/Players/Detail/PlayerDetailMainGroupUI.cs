/*
 * Fills the first page of the card's window and reports taps on its buttons. Init sets the
 * captions that stay the same; Refresh calls Apply for everything that depends on the card. The
 * page carries out no action itself: each button goes through Tell, which plays a sound and calls
 * the owner's callback.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>The main page of the detail window: the card, its skills, and buttons for the other pages.</summary>
[Authored("the first page of a card's window")]
public sealed class PlayerDetailMainGroupUI : PlayerDetailPageUI
{
    [Authored] SceneObject cardRoot = null!;
    [Authored("he has a motion of his own")] SceneObject? img_SpecialMotion = null;
    [Authored] Label? label_Skill = null;
    [Authored] PlayerSkillItemUI[] skillUIs = [];
    [Authored] Label? label_Lock = null;
    [Authored] Label? label_CreateData = null;
    [Authored] Label? label_Info = null;
    [Authored] Label? label_Enchant = null;
    [Authored] Label? label_Equip = null;
    [Authored] Label? label_Property = null;
    [Authored("points of the tendency tree wait to be spent")] SceneObject? goisUpgradeAble = null;
    [Authored("there are enough copies for the next step")] SceneObject? goisEnchantAble = null;

    public Action? onClickInfo { get; set; }
    public Action? onClickEnchant { get; set; }
    public Action? onClickEquip { get; set; }
    public Action? onClickProperty { get; set; }
    public Action? onClickLock { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_Info, TextId.Abilities);
        UIUtil.SetText(label_Enchant, TextId.CardEnchant);
        UIUtil.SetText(label_Equip, TextId.CardEquipment);
        UIUtil.SetText(label_Property, TextId.Tendency);
        UIUtil.SetText(label_Skill, TextId.Skills);
    }

    public void Apply(PlayerBase? card)
    {
        // Without a card the page keeps what it shows.
        if (card == null) return;
        Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind)?.Apply(card);
        UIUtil.SetActive(img_SpecialMotion, card.isSpecialMotion);
        var skills = card.playerSkill?.lstPlayerSkill;
        for (int i = 0; i < skillUIs.Length; i++)
        {
            // A comparison with a missing count is false, so a card without a skill list hides all
            // items. With two skills and four items, items 0 and 1 are filled, and 2 and 3 are
            // hidden. Skills beyond the last item aren't shown.
            skillUIs[i].SetActive(i < skills?.Count);
            if (i < skills?.Count) skillUIs[i].Apply(skills[i]);
        }
        // The caption names what a tap will do, not the present state: a locked card offers to
        // unlock.
        UIUtil.SetText(label_Lock, card.isLock ? TextId.Unlock : TextId.Lock);
        UIUtil.SetText(label_CreateData, TextId.JoinedN, card.createData.ToString("yyyy.MM.dd"));
        // A card without a tendency tree gives null here, which counts as false and hides the
        // mark.
        UIUtil.SetActive(goisUpgradeAble, card.tendencyBase?.isUpgradeAble == true);
        UIUtil.SetActive(goisEnchantAble, card.isEnchantAble);
    }

    public override void Refresh(PlayerInfo info) => Apply(info.playerBase);

    // --- Buttons

    [Authored] public void OnClickInfo() => Tell(onClickInfo);
    [Authored] public void OnClickEquip() => Tell(onClickEquip);
    [Authored] public void OnClickEnchant() => Tell(onClickEnchant);
    [Authored] public void OnClickProperty() => Tell(onClickProperty);
    [Authored] public void OnClickLock() => Tell(onClickLock);

    /// <summary>
    /// The sound comes first and is played even if nobody has set the callback.
    /// </summary>
    static void Tell(Action? call)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        call?.Invoke();
    }
}
