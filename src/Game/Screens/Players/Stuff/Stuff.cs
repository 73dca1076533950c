namespace Ballclub.Stuff;

/// <summary>What the equipment window shows; both of its pages read it.</summary>
public sealed class ManagerInfo
{
    public InvenInfo invenInfo { get; } = new();
    public MakingInfo makingInfo { get; } = new();
}

/// <summary>The held equipment that passes the filters, in the order in which it came.</summary>
public sealed class InvenInfo
{
    /// <summary>A StuffGrade and a StuffKind; 0 lets all pass.</summary>
    public int gradeFilter { get; set; }
    public int kindFilter { get; set; }
    public StuffBase? selectBase { get; set; }

    public static StuffManager stuffMgr => StuffManager.Inst;
    public int haveStuff => stuffMgr.stuffCount;
    public int maxStuffInven => stuffMgr.maxStuffInvenCount;
    public bool isMaxInven => haveStuff >= maxStuffInven;

    public List<StuffBase> GetList() => stuffMgr.lstStuff.FindAll(stuff =>
        (gradeFilter == 0 || (int)stuff.stuffGrade == gradeFilter) && (kindFilter == 0 || (int)stuff.stuffKind == kindFilter));
}

/// <summary>Everything that can be made.</summary>
public sealed partial class MakingInfo
{
    public List<StuffMakingData> lstMaking => StuffMakingTBL.GetList();
}

/// <summary>A page of the equipment window: shows again what an answer has changed.</summary>
public interface IStuffAdjust
{
    void Adjust(ManagerInfo info);
}
