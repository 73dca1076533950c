namespace Ballclub;

/// <summary>A mark beside a single thing that may be new.</summary>
public interface INotice
{
    NType getType { get; }
    void Refresh();
    void Remove();
}

/// <summary>A mark that counts notices of several kinds.</summary>
public interface INoticeGroup
{
    bool Exists(NType type);
    void Refresh();
}

/// <summary>What is new or needs the user's attention, and the marks on the screens for it.</summary>
public sealed class NoticeManager : Singleton<NoticeManager>
{
    readonly Dictionary<NType, NotifyData> dicData = [];
    readonly List<INotice> lstNotice = [];
    readonly List<INoticeGroup> lstNoticeGroup = [];

    NoticeManager() { }

    public void Initialize() => Destroy();

    /// <summary>
    /// The marks stay registered. They remove themselves, and those in the lobby's bars are still there after the next
    /// sign-in. If they were removed here, they would never be updated again.
    /// </summary>
    public void Destroy() => dicData.Clear();

    public NotifyData? Find(NType type) => dicData.GetValueOrDefault(type);

    public void Update(NotifyData.Notify notice, bool refresh)
    {
        if (!dicData.TryGetValue(notice.type, out var data)) dicData.Add(notice.type, data = new NotifyData(notice.type));
        data.Update(notice);
        if (refresh) Refresh(notice.type);
    }

    public void Remove(NotifyData.Notify notice)
    {
        if (Find(notice.type) is not { } data) return;
        data.Remove(notice);
        Refresh(notice.type);
    }

    /// <summary>Removes all notices of a kind. The marks aren't updated, because new notices usually follow.</summary>
    public void Remove(NType type) => dicData.Remove(type);

    // These are copies of the lists, because a mark may close its screen and so remove other marks.
    public void Refresh(NType type)
    {
        foreach (var mark in lstNotice.ToArray())
            if (mark.getType == type) mark.Refresh();
        foreach (var mark in lstNoticeGroup.ToArray())
            if (mark.Exists(type)) mark.Refresh();
    }

    /// <summary>
    /// Called when a screen becomes visible. Some notices begin or end by time alone, and hidden marks aren't updated then.
    /// </summary>
    public void RefreshTimed()
    {
        foreach (var (type, data) in dicData)
            if (data.isTimed) Refresh(type);
    }

    public void AddNotiUI(INotice mark) => lstNotice.Add(mark);
    public void RemoveNotiUI(INotice mark) => lstNotice.Remove(mark);
    public void AddNotiGroupUI(INoticeGroup mark) => lstNoticeGroup.Add(mark);
    public void RemoveNotiGroupUI(INoticeGroup mark) => lstNoticeGroup.Remove(mark);
}
