/*
 * Draws one chapter of the list, plays its opening and reports taps on it and on its reward. Two
 * flags steer it: isOpenClient decides about the lock, the night and the flags, while
 * isEnterServer decides whether progress or entry conditions are shown, and a tap gets in only if
 * both are true. Apply draws the chapter at rest. RefreshEffect draws the same contents but then
 * plays the clip, whose events come back through OnEvent and tell onAnimationStart when the
 * opening begins and ends.
 */
using System.Numerics;
using Ballclub.Campaign;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A chapter in the list, with the player's progress or the conditions for entering it.</summary>
[Authored("a chapter of the campaign")]
public sealed class ChapterItemUI : UIBase, IClipListener
{
    const string OpenClip = "FX_ChapterItemUI";
    /// <summary>
    /// The number that the clip sends at its start. OnAnimationStart takes any other number as the
    /// end.
    /// </summary>
    const int Begins = 1;
    const float NightGrey = 0.25f;

    [Authored("what the reward's tooltip points at")] SceneObject? go_ToolTipRoot = null;
    [Authored("the place itself")] UITexture? paper_unLock = null;
    [Authored("night and lock over it")] SceneObject? paper_Lock = null;
    [Authored("the flags over an open one")] SceneObject? paper_Deco = null;
    [Authored] UISpriteAtlas? grade_Icon = null;
    [Authored] Label? label_Grade = null;
    [Authored("stages cleared")] SceneObject? stages = null;
    [Authored] Label? label_Amount = null;
    [Authored] Label? label_AmountValue = null;
    [Authored] Slider? gauge_Slider = null;
    [Authored("of the slider, in another colour when it is full")] Graphic? fill = null;
    [Authored] Graphic? deco_Color = null;
    [Authored] Graphic? top_Color = null;
    [Authored] SceneObject? rewardObj = null;
    [Authored] ItemIconUI? itemIconUI = null;
    [Authored("the reward is taken")] SceneObject? img_RecvItem = null;
    [Authored("something in it can be received")] SceneObject? dot = null;
    [Authored("what the player needs to get in")] SceneObject? termObj = null;
    [Authored("the chapter before it has to be complete")] Label? label_Before = null;
    [Authored] Label[] label_Term = [];
    [Authored("at the chapter that is played")] SceneObject? goNext = null;
    [Authored] Label? txtNext = null;

    /// <summary>Shows how the chapter opens.</summary>
    ClipPlayer ani_OpenEffect = null!;
    /// <summary>
    /// The tooltip opened last from here, kept so that OnDisabled can hide it.
    /// </summary>
    Kept<ToolTipUI> toolTipUI;

    public ChapterBase? chapterBase { get; private set; }
    public int chapterID => chapterBase?.chapterID ?? 0;
    public Action<int>? onClickItem { get; set; }
    public Action<int>? onClickReward { get; set; }
    /// <summary>
    /// Gets true when the opening begins and false when it ends. Apply also sends false if it cuts
    /// the clip short, so a listener that waits for the end isn't left waiting.
    /// </summary>
    public Action<bool>? onAnimationStart { get; set; }

    /// <summary>
    /// The clip player has to be on the same object, because Apply, RefreshEffect and OnClickItem
    /// use it without a null check.
    /// </summary>
    protected override void OnCreated() => ani_OpenEffect = Object.Get<ClipPlayer>()!;

    public override void Init()
    {
        if (itemIconUI != null)
        {
            itemIconUI.Init();
            itemIconUI.onClickItem = OnClickReward;
        }
        UIUtil.SetText(txtNext, TextId.PlayBall);
    }

    public void Apply(ChapterBase? chapter)
    {
        // A clip that is interrupted doesn't report its end.
        if (ani_OpenEffect.IsPlaying) onAnimationStart?.Invoke(false);
        // The rewind has to come before SetPaperObj, which then restores the size of the flags
        // that the clip's first frame rolls up.
        ani_OpenEffect.Rewind(OpenClip);
        if (chapter == null) return;
        chapterBase = chapter;
        SetPaperObj(chapter);
        Fill(chapter);
    }

    /// <summary>
    /// Holds what Apply and RefreshEffect have in common. The lock, the flags and the night are
    /// left out, because during the opening they differ from those of a chapter at rest.
    /// </summary>
    void Fill(ChapterBase chapter)
    {
        SetPaperColor(chapter);
        SetPaperInfo(chapter);
        SetPaperTerm(chapter);
        SetSlider(chapter);
        SetPaperReward(chapter);
    }

    void SetPaperObj(ChapterBase chapter)
    {
        UIUtil.SetActive(paper_Deco, chapter.isOpenClient);
        UIUtil.SetActive(paper_Lock, !chapter.isOpenClient);
        // The clip of the opening starts with rolled-up flags, so their size is reset here.
        if (paper_Deco != null) paper_Deco.LocalScale = Vector3.One;
        if (paper_unLock == null) return;
        UIUtil.SetRawImage(paper_unLock, AssetLoader.LoadAsset<Texture>("Texture/Campaign", $"chapter_place_{chapter.chapterID}"));
        paper_unLock.Grey = chapter.isOpenClient ? 0 : NightGrey;
    }

    void SetPaperColor(ChapterBase chapter)
    {
        UIUtil.SetColor(deco_Color, chapter.chapterData!.bodyColorID);
        UIUtil.SetColor(top_Color, chapter.chapterData.topColorID);
    }

    void SetPaperInfo(ChapterBase chapter)
    {
        UIUtil.SetSpritePatchImage(grade_Icon, SpriteAtlasType.CampaignIcon, chapter.chapterIcon);
        UIUtil.SetText(label_Grade, chapter.chapterName);
        UIUtil.SetText(label_Amount, TextId.Stages);
        UIUtil.SetText(label_AmountValue, TextId.CampaignNOfN, chapter.clearStage, chapter.lstBase.Count);
    }

    /// <summary>
    /// Shows the conditions for entering the chapter. The object may have been used for a chapter with more of them, so
    /// the other labels are hidden.
    /// </summary>
    void SetPaperTerm(ChapterBase chapter)
    {
        // Conditions and progress take turns: whichever way isEnterServer stands, one of the two
        // is shown and the other hidden.
        UIUtil.SetActive(termObj, !chapter.isEnterServer);
        UIUtil.SetActive(stages, chapter.isEnterServer);
        // This label is about the chapter before, so it stays hidden when CheckOpenClient accepts
        // the chapter, even if isOpenClient is still false.
        UIUtil.SetActive(label_Before, !chapter.isOpenClient && !CampaignManager.Inst.CheckOpenClient(chapter.chapterID));
        for (int i = 0; i < label_Term.Length; i++)
        {
            // If the list is null, the comparison is false and the label is hidden. With 3 labels
            // and 2 conditions, the labels 0 and 1 are filled and 2 is hidden.
            bool isTerm = i < chapter.lstEnterTerms?.Count;
            UIUtil.SetActive(label_Term[i], isTerm);
            if (!isTerm) continue;
            var terms = chapter.lstEnterTerms![i];
            UIUtil.SetText(label_Term[i], GetStringTerm(terms));
            // Conditions that are met get a quieter colour than those that aren't.
            UIUtil.SetColor(label_Term[i], terms.IsSatisfy(chapter) ? ColourId.Quiet : ColourId.Sky);
        }
    }

    /// <summary>
    /// A kind of condition that isn't listed here gives an empty text, so a new kind needs its own
    /// case to be readable.
    /// </summary>
    static string GetStringTerm(Campaign.EnterTerms terms) => terms.termsType switch
    {
        EnterTermsType.TeamLevel => Manage.Utility.GetStringFormat(TextId.CampaignTeamLevelNOrHigher, terms.termsValue),
        EnterTermsType.TeamRating => Manage.Utility.GetStringFormat(TextId.TeamRatingNOrHigher, NumberTexts.Of(terms.termsValue)),
        _ => "",
    };

    void SetSlider(ChapterBase chapter)
    {
        // The slider runs from 0 to the number of stages, so 3 cleared stages of 10 fill three
        // tenths of it.
        UIUtil.SetSlider(gauge_Slider, chapter.clearStage, 0, chapter.lstBase.Count);
        int colour = chapter.isComplete ? ColourId.Gold : ColourId.Gain;
        UIUtil.SetColor(fill, colour);
        // The number takes the colour of the slider only once the chapter is complete; before that
        // it keeps the normal text colour.
        UIUtil.SetColor(label_AmountValue, chapter.isComplete ? colour : ColourId.Text);
    }

    void SetPaperReward(ChapterBase chapter)
    {
        // The server removes the notice only after the reward has arrived, so the reward is checked too.
        UIUtil.SetActive(dot, !chapter.isRewardRecv && NoticeManager.Inst.Find(NType.nCAMPAIGN_CHAPTER)?.isExists(chapter.chapterID) == true
            || NoticeManager.Inst.Find(NType.nCAMPAIGN_STAGE) is { } rewards && chapter.lstBase.Exists(stage => rewards.isExists(stage.StageID)));
        UIUtil.SetActive(rewardObj, chapter.isEnterServer);
        UIUtil.SetActive(img_RecvItem, chapter is { isComplete: true, isRewardRecv: true });
        if (itemIconUI == null) return;
        itemIconUI.Apply(new ItemBase(chapter.chapterData!.rewardItemID, chapter.chapterData.rewardItemCount, 0), ItemIconUI.Type.Campaign, isDisplayCount: true);
        // The focus marks a reward that a tap will request. Once it is taken, the stamp above
        // replaces the focus.
        itemIconUI.SetFocus(chapter is { isComplete: true, isRewardRecv: false });
    }

    /// <summary>Shows the button that leads to the current chapter.</summary>
    public void SetNext(bool value) => UIUtil.SetActive(goNext, value);

    // --- Opening the chapter

    public void RefreshEffect(ChapterBase? chapter)
    {
        if (chapter == null) return;
        chapterBase = chapter;
        Fill(chapter);
        // The opening needs both states at once: the flags appear while the lock is still there
        // for the clip to remove. The place gets its full colour now, since the clip's end only
        // hides the lock.
        UIUtil.SetActive(paper_Deco, true);
        UIUtil.SetActive(paper_Lock, true);
        if (paper_unLock != null) paper_unLock.Grey = 0;
        ani_OpenEffect.Play(OpenClip);
    }

    void IClipListener.OnEvent(int number) => OnAnimationStart(number);

    /// <summary>Called at the start and at the end of the clip.</summary>
    public void OnAnimationStart(int mark)
    {
        onAnimationStart?.Invoke(mark == Begins);
        // The lock is hidden at the end mark and not before, so that it can be seen during the
        // whole clip.
        if (mark != Begins) UIUtil.SetActive(paper_Lock, false);
    }

    // --- Taps

    [Authored]
    public void OnClickItem()
    {
        // Taps are ignored during the opening, so the chapter can't be entered halfway through the
        // clip.
        if (ani_OpenEffect.IsPlaying) return;
        AppSound.PlayUISound(UIEffectSound.Select);
        if (CheckTerm()) onClickItem?.Invoke(chapterID);
    }

    /// <summary>Returns true if the chapter can be entered. Otherwise tells the player why not.</summary>
    public bool CheckTerm()
    {
        if (chapterBase is { isOpenClient: true, isEnterServer: true }) return true;
        // An open chapter can fail only on its entry conditions, so the player is told about
        // those. A closed one, or none at all, gives the message about the chapter before.
        ToastUI.Active(chapterBase is { isOpenClient: true } ? TextId.CampaignYourClubDoesntMeetTheEntry : TextId.CompleteTheChapterBefore);
        return false;
    }

    /// <summary>Requests the reward, or shows what it is.</summary>
    void OnClickReward(ItemBase item)
    {
        // A tap requests the reward only while it is waiting. Before the chapter is complete, and
        // after the reward is taken, the same tap explains the item instead.
        if (chapterBase is { isComplete: true, isRewardRecv: false }) onClickReward?.Invoke(chapterID);
        else if (go_ToolTipRoot != null && item.itemData is { } row)
            toolTipUI = ToolTipUI.Active(go_ToolTipRoot, Manage.Utility.GetStringFormat(TextId.TwoLines, row.itemName, row.itemDesc), ToolTipUI.AlignType.DownRight);
    }

    /// <summary>
    /// The tooltip is hidden along with the chapter it points at.
    /// </summary>
    protected override void OnDisabled() => toolTipUI.Value?.SetActive(false);
}
