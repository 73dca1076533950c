using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The number of new things behind a button or a tab, of one kind or several. If there are none it is hidden, but still
/// updated.
/// </summary>
[Authored("a dot with the number of new things")]
public sealed class NoticeGroupUI : Component, INoticeGroup
{
    const int MostShown = 99;

    [Authored("kinds of notices")] NType[] eType = [NType.nMAX];
    [Authored] Label? label_Count = null;

    protected override void OnCreated() => NoticeManager.Inst.AddNotiGroupUI(this);
    protected override void OnDestroyed() => NoticeManager.Inst.RemoveNotiGroupUI(this);
    protected override void OnEnabled() => Refresh();

    public void Apply(NType type)
    {
        eType[0] = type;
        Refresh();
    }

    public bool Exists(NType type) => Array.IndexOf(eType, type) >= 0;

    public void Refresh()
    {
        int total = 0;
        foreach (var type in eType) total += NoticeManager.Inst.Find(type)?.getCount ?? 0;
        UIUtil.SetText(label_Count, total > MostShown ? "'''" : total.ToString());
        bool appears = total > 0 && !Object.Active;
        UIUtil.SetActive(Object, total > 0);
        if (!appears || !IsRunning) return;
        // If the screen already shows what is new, the notice is gone again within a few frames. Then nobody must see it flash.
        const float wait = 0.1f, fade = 0.15f;
        var group = Object.GetOrAdd<CanvasGroup>();
        group.Alpha = 0;
        this.Tween(fade, part => group.Alpha = part, delay: wait);
    }
}
