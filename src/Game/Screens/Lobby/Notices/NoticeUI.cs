using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The dot on a single new thing. It is updated even while it is hidden.</summary>
[Authored("a dot on what is new")]
public sealed class NoticeUI : UIBase, INotice
{
    [Authored("kind of notice")] NType eType = NType.nMAX;
    int noticeKey;
    NotifyData.Notify? notiData;

    public NType getType => eType;

    protected override void OnCreated() => NoticeManager.Inst.AddNotiUI(this);
    protected override void OnDestroyed() => NoticeManager.Inst.RemoveNotiUI(this);
    protected override void OnEnabled() => Refresh();

    public void Apply(NType type, int key)
    {
        eType = type;
        Apply(key);
    }

    public void Apply(int key)
    {
        noticeKey = key;
        Refresh();
    }

    public void Refresh()
    {
        notiData = NoticeManager.Inst.Find(eType)?.Find(noticeKey);
        SetActive(notiData?.isValid == true);
    }

    /// <summary>Removes the mark, since the player has seen the new thing, and tells the server.</summary>
    public new void Remove()
    {
        if (notiData is not { } seen) return;
        GProtocol.OnSend_N_NOTIFY_UPDATE((byte)seen.type, noticeKey, 0);
        NoticeManager.Inst.Remove(seen);
        notiData = null;
    }

    public override void Clear() => notiData = null;
}
