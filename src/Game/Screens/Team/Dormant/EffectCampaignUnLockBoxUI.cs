using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A new chapter of the campaign, as a step in the queue of popups.</summary>
public sealed class EffectChapterOpenInfo : EffectInfo
{
    public override EventActionType type => EventActionType.ChapterOpen;
    public override void Action() => Show(EffectCampaignUnLockBoxUI.Open(this));
}

/// <summary>Tells the player that a chapter has opened, and closes by itself.</summary>
[Authored("tells that a chapter has opened")]
public sealed class EffectCampaignUnLockBoxUI : EffectBoxUI
{
    public static EffectCampaignUnLockBoxUI? Open(EffectChapterOpenInfo info)
    {
        var box = MainUI.ActiveUI<EffectCampaignUnLockBoxUI>(eUIRootType.Overlay, UI.EffectCampaignUnLockBoxUI, new UIResc("Campaign", "EffectCampaignUnLockBoxUI"), 930);
        box?.Apply(info);
        return box;
    }

    void Apply(EffectChapterOpenInfo info)
    {
        Begin(info);
        ToastUI.Active(TextId.ANewChapterIsOpen);
        this.After(closeTime, nameof(Close), Close);
    }
}
