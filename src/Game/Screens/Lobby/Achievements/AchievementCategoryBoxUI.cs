/*
 * Shows a poster for each kind of achievement and opens AchievementBoxUI for the one that is
 * pressed. Init makes the posters and registers the packet handlers, and Open requests the current
 * list from the server. Each answer runs Apply, which has every poster read its numbers from
 * AchievementManager again. AchievementBoxUI uses the same poster type as its header.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The kinds of achievements, each with its progress.</summary>
[Authored("the kinds of achievements")]
public sealed class AchievementCategoryBoxUI : BoxUI
{
    [Authored("holds the kinds")] SceneObject goRoot = null!;
    [Authored("the pattern of a kind")] AchievementCategoryItemUI category = null!;
    [Authored] UIScrollRect? scrollRect = null;

    readonly List<AchievementCategoryItemUI> lstCategoryUIs = [];
    readonly PacketRegister packetEvent = new();

    public static AchievementCategoryBoxUI? Open()
    {
        var box = MainUI.ActiveUI<AchievementCategoryBoxUI>(eUIRootType.Overlay, UI.AchievementCategoryBoxUI, new UIResc("Achievement", "AchievementCategoryBoxUI"), 930);
        if (box == null) return null;
        box.scrollRect?.ResetPosition();
        // Until the answer arrives, the posters show what the manager already holds.
        GProtocol.OnSend_R_ACHIEVEMENT_LIST();
        return box;
    }

    public override void Init()
    {
        // Categories are numbered from 1, and the number of rows is the last one: 5 rows give 1 to
        // 5. The table's IDs therefore have to run without gaps, or the later ones get no poster.
        for (int i = 1; i <= AchievementDefineCategoryTBL.Inst.lstData.Count; i++)
        {
            if (UIUtil.GetPrefab<AchievementCategoryItemUI>(goRoot, category, force: true) is not { } made) continue;
            made.onClick = static chosen => AchievementBoxUI.Open(chosen);
            // Must come before Apply, which looks up the progress by the stored category.
            made.SetCategory(i);
            made.Apply();
            lstCategoryUIs.Add(made);
        }
        packetEvent.Register(PROTOCOL_TYPE.A_ACHIEVEMENT_LIST, UI.AchievementCategoryBoxUI, Apply);
        packetEvent.Register(PROTOCOL_TYPE.A_ACHIEVEMENT_REWARD, UI.AchievementCategoryBoxUI, Apply);
        // Games that the server plays can reach a goal while this window is open.
        packetEvent.Register(PROTOCOL_TYPE.E_ACHIEVEMENT_COMPLETE, UI.AchievementCategoryBoxUI, () =>
        {
            // The event itself redraws nothing. It requests the list, whose answer then runs
            // Apply; a hidden window sends no request.
            if (isActiveInHierarchy) GProtocol.OnSend_R_ACHIEVEMENT_LIST();
        });
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply()
    {
        foreach (var kind in lstCategoryUIs) kind.Apply();
    }
}

/// <summary>A kind of achievements, shown as a poster with its progress.</summary>
[Authored("a kind of achievements")]
public sealed class AchievementCategoryItemUI : UIBase
{
    const int AllDone = ColourId.Gold, Usual = ColourId.Plain;

    [Authored] UISpriteAtlas? atlas_BG = null;
    [Authored] Label? label_CategoryName = null;
    [Authored] Label? label_CategoryDesc = null;
    [Authored] Slider? slider = null;
    [Authored] Label? label_ProgressTitle = null;
    [Authored] Label? label_Progress = null;
    [Authored] Label? label_Slider = null;
    [Authored("something can be received")] SceneObject? goNotice = null;
    [Authored] Label? label_NoticeCount = null;

    public int category { get; private set; }
    /// <summary>
    /// Receives the category on a click. AchievementBoxUI sets no handler for its header, so a
    /// click there only plays the sound.
    /// </summary>
    public Action<int>? onClick { get; set; }

    public void SetCategory(int category)
    {
        this.category = category;
        // The number is stored even if the table has no such row. The picture and texts then stay
        // as they were, while Apply still asks for the progress of the new number.
        if (AchievementDefineCategoryTBL.GetData(category) is not { } row) return;
        UIUtil.SetSpritePatchImage(atlas_BG, SpriteAtlasType.Mission, row.iconName);
        UIUtil.SetText(label_ProgressTitle, TextId.Progress);
        UIUtil.SetText(label_CategoryName, row.nameStringID);
        UIUtil.SetText(label_CategoryDesc, row.descStringID);
    }

    /// <summary>
    /// Redraws only what changes with progress; the name, description and picture come from
    /// SetCategory.
    /// </summary>
    public void Apply()
    {
        var (percent, done, total) = AchievementManager.Inst.GetCompletePercent(category);
        UIUtil.SetSlider(slider, done, 0, total);
        UIUtil.SetText(label_Slider, TextId.ProgressNOfN, done, total);
        UIUtil.SetText(label_Progress, $"{percent}%");
        // Only exactly 100 counts as done, so 99 keeps the usual colour.
        UIUtil.SetColor(label_Progress, percent == 100 ? AllDone : Usual);
        int waiting = AchievementManager.Inst.GetRecvCount(category);
        // With nothing to collect, the notice is hidden, and the count is set to 0 beneath it.
        UIUtil.SetActive(goNotice, waiting > 0);
        UIUtil.SetText(label_NoticeCount, NumberTexts.Of(waiting));
    }

    [Authored]
    public void OnClick()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onClick?.Invoke(category);
    }
}
