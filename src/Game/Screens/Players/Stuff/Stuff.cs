namespace Ballclub.Stuff;

/// <summary>The data of the equipment window, which both of its pages use.</summary>
public sealed class ManagerInfo
{
    public InvenInfo invenInfo { get; } = new();
    public MakingInfo makingInfo { get; } = new();
}

/// <summary>The club's equipment after filtering, in the order in which the player received it.</summary>
public sealed class InvenInfo
{
    /// <summary>A <c>StuffGrade</c> and a <c>StuffKind</c>; 0 switches the filter off.</summary>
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

/// <summary>All recipes.</summary>
public sealed partial class MakingInfo
{
    public List<StuffMakingData> lstMaking => StuffMakingTBL.GetList();
}

/// <summary>A page of the equipment window. It is updated after each answer of the server.</summary>
public interface IStuffAdjust
{
    void Adjust(ManagerInfo info);
}
