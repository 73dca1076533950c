namespace Ballclub;

/// <summary>A mark beside one thing that may be new.</summary>
public interface INotice
{
    NType getType { get; }
    void Refresh();
    void Remove();
}

/// <summary>A mark that counts the notices of several kinds.</summary>
public interface INoticeGroup
{
    bool Exists(NType type);
    void Refresh();
}

/// <summary>What is new or waits for the user, and the marks on the screens that show it.</summary>
public sealed class NoticeManager : Singleton<NoticeManager>
{
    readonly Dictionary<NType, NotifyData> dicData = [];
    readonly List<INotice> lstNotice = [];
    readonly List<INoticeGroup> lstNoticeGroup = [];

    NoticeManager() { }

    public void Initialize() => Destroy();

    /// <summary>
    /// The marks stay: they leave by themselves, and those on the lobby's bars outlive a sign-in. Forgotten here, they
    /// would never hear of anything again.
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

    /// <summary>All of a kind. The marks aren't told: as a rule new notices follow.</summary>
    public void Remove(NType type) => dicData.Remove(type);

    // Copies: a mark may close its screen, and other marks with it.
    public void Refresh(NType type)
    {
        foreach (var mark in lstNotice.ToArray())
            if (mark.getType == type) mark.Refresh();
        foreach (var mark in lstNoticeGroup.ToArray())
            if (mark.Exists(type)) mark.Refresh();
    }

    /// <summary>
    /// A screen has come into sight. Time alone makes some notices count and others lapse, and a mark that is hidden can't
    /// notice that.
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
