/*
 * Puts a newly made piece of equipment on show as one step of the popup queue. Action opens the
 * popup through Open and hands the result, null included, to Show. Open calls Apply, which keeps
 * the info, fills the labels and the equipment view, and hides the words until a timer shows them.
 * When the popup closes, OnClosed calls onRefreshUI of the info that was applied last.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A new piece of equipment, as a step in the queue of popups.</summary>
public sealed class EffectStuffMakingInfo(StuffBase stuffBase) : EffectInfo
{
    public StuffBase stuffBase { get; } = stuffBase;
    /// <summary>Called when the player has closed the popup.</summary>
    public Action? onRefreshUI { get; set; }

    public override EventActionType type => EventActionType.StuffMaking;
    public override void Action() => Show(ResultStuffMakingBoxUI.Open(this));
}

/// <summary>Shows a new piece of equipment. Its name and effects appear a moment later, and only then can the popup be closed.</summary>
[Authored("shows a piece of equipment that was made")]
public sealed class ResultStuffMakingBoxUI : EffectBoxUI
{
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Name = null;
    [Authored] Label? label_Option = null;
    [Authored] Label? label_Close = null;
    [Authored("comes with the words")] SceneObject? facts = null;
    [Authored] StuffViewUI uiStuffView = null!;

    EffectStuffMakingInfo? making;

    public static ResultStuffMakingBoxUI? Open(EffectStuffMakingInfo info)
    {
        var box = MainUI.ActiveUI<ResultStuffMakingBoxUI>(eUIRootType.Camera, UI.ResultStuffMakingBoxUI, new UIResc("StuffManagerBoxUI", "ResultStuffMakingBoxUI"), 960);
        box?.Apply(info);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.EquipmentMade);
        UIUtil.SetText(label_Close, TextId.TouchToClose);
        uiStuffView.Init();
    }

    public override void Clear() => uiStuffView.Clear();

    public void Apply(EffectStuffMakingInfo info)
    {
        making = info;
        Begin(info);
        var stuff = info.stuffBase;
        // Equipment without table data passes text number 0 as its name. In the same way, a
        // missing list of effects counts as an empty one.
        UIUtil.SetText(label_Name, TextId.GradeAndName, Manage.Utility.GetStuffGradeString(stuff.stuffGrade), Manage.Utility.GetString(stuff.stuffData?.nameStr ?? 0));
        UIUtil.SetText(label_Option, Manage.Utility.GetStuffAddStat(stuff.lstAddStat ?? []));
        ShowWords(false);
        uiStuffView.Apply(stuff.stuffID);
        // A popup that is applied again may still have a timer running from the time before. It is
        // cancelled first, or it would show the new words too early.
        this.CancelAfter(nameof(ShowWords));
        this.After(closeTime, nameof(ShowWords), () => ShowWords(true));
    }

    void ShowWords(bool value)
    {
        UIUtil.SetActive(facts, value);
        UIUtil.SetActive(label_Close, value);
    }

    protected override void OnClosed() => making?.onRefreshUI?.Invoke();
}
