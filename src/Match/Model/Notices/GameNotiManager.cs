namespace Ballclub;

/// <summary>What the program itself marks as new. A kind below Max has a single mark; the others have one for each value.</summary>
public enum GameNotiType { Quest_New, Quest_Complete, Season_End, Shop_End, Lineup_New, Account_New, Max, EmblemIcon }

public interface INoti
{
    GameNotiType notiType { get; }
    int notiValue { get; }
    bool isActive { get; }

    /// <summary>Called when the user has seen it.</summary>
    void Read();
    /// <summary>For marks that depend only on the time.</summary>
    void Refresh() { }
    bool IsEquals(INoti other) => notiType == other.notiType && (notiType < GameNotiType.Max || notiValue == other.notiValue);
    /// <param name="value">New if this is above 0</param>
    void SetActive(int value);
}

/// <summary>A mark on a screen. It is visible while something of its kind is new.</summary>
public interface INotiMark
{
    GameNotiType notiType { get; }
    void Show(bool isNew);
}

public sealed class GameNotification(GameNotiType notiType, int notiValue, bool isActive) : INoti
{
    public GameNotiType notiType { get; } = notiType;
    public int notiValue { get; } = notiValue;
    public bool isActive { get; private set; } = isActive;

    public void Read() => isActive = false;
    public void SetActive(int value) => isActive = value > 0;
}

/// <summary>All marks of one kind.</summary>
public sealed partial class GameNewNotiList(GameNotiType notiType)
{
    readonly List<INoti> lstNotis = [];

    public GameNotiType notiType { get; } = notiType;
    public bool isActive => lstNotis.Exists(static noti => noti.isActive);

    public INoti? Find(int value) => lstNotis.Find(noti => noti.notiType < GameNotiType.Max || noti.notiValue == value);

    /// <summary>If this one exists already, only its state is updated.</summary>
    public void Add(INoti noti)
    {
        if (lstNotis.Find(noti.IsEquals) is { } known) known.SetActive(noti.isActive ? 1 : 0);
        else lstNotis.Add(noti);
    }

    public bool Read(int value)
    {
        var found = Find(value);
        found?.Read();
        return found != null;
    }

    public bool ReadAll()
    {
        foreach (var noti in lstNotis) noti.Read();
        return lstNotis.Count > 0;
    }

    public bool Remove(int value) => Find(value) is { } found && lstNotis.Remove(found);
}

/// <summary>
/// Marks for what the program itself knows to be new, until the user has seen it or signs out. Notices from the server are in
/// <see cref="NoticeManager"/>.
/// </summary>
public sealed partial class GameNotiManager : Singleton<GameNotiManager>
{
    readonly Dictionary<GameNotiType, GameNewNotiList> dicNotis = [];
    readonly List<INotiMark> lstMark = [];

    GameNotiManager() { }

    public void Initialize() => Destroy();

    /// <summary>The marks on the screens stay, as they do for the server's notices.</summary>
    public void Destroy()
    {
        dicNotis.Clear();
        CheckNotiMark();
    }

    public static void AddData(GameNotiType type, int value, bool isActive) => Inst.Add(new GameNotification(type, value, isActive));
    public static INoti? FindData(GameNotiType type, int value = 0) => Inst.FindNoti(type, value);
    public static bool ReadData(GameNotiType type, int value = 0) => Inst.Read(type, value);

    public void Add(INoti noti)
    {
        if (!dicNotis.TryGetValue(noti.notiType, out var list)) dicNotis.Add(noti.notiType, list = new GameNewNotiList(noti.notiType));
        list.Add(noti);
        CheckNotiMark();
    }

    public GameNewNotiList? FindNotiList(GameNotiType type) => dicNotis.GetValueOrDefault(type);
    public INoti? FindNoti(GameNotiType type, int value) => FindNotiList(type)?.Find(value);

    public bool Read(GameNotiType type) => Seen(FindNotiList(type)?.ReadAll() == true);
    public bool Read(GameNotiType type, int value) => Seen(FindNotiList(type)?.Read(value) == true);

    bool Seen(bool isFound)
    {
        if (isFound) CheckNotiMark();
        return isFound;
    }

    // --- Marks

    public void AddMark(INotiMark mark)
    {
        lstMark.Add(mark);
        Show(mark);
    }

    public void RemoveMark(INotiMark mark) => lstMark.Remove(mark);

    public void CheckNotiMark() => lstMark.ForEach(Show);

    void Show(INotiMark mark) => mark.Show(FindNotiList(mark.notiType)?.isActive == true);
}
