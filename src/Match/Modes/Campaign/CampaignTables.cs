/*
 * Gives access to the campaign's table rows. Chapters are searched in a plain list, stages are
 * grouped by their chapter, and the other tables have one key each. CampaignManager builds its
 * chapters from the first table, and each ChapterBase takes its stages from the second.
 */
namespace Ballclub;

public sealed class CampaignChapterTBL : ListTable<CampaignChapterTBL, CampaignChapterData>
{
    CampaignChapterTBL() { }

    /// <summary>
    /// Searches from the start, so the first row with this number wins. A number that isn't found
    /// is reported to TableManager before null is returned.
    /// </summary>
    public static CampaignChapterData? GetData(int chapterID)
    {
        if (Inst.lstData.Find(row => row.chapterID == chapterID) is { } chapter) return chapter;
        TableManager.Missing(Inst, "chapterID", chapterID);
        return null;
    }
}

public sealed class CampaignStageTBL : GroupedTable<CampaignStageTBL, CampaignStageData, CampaignStageDataList>
{
    CampaignStageTBL() { }
    protected override string KeyWord => "chapterID";
    protected override int KeyOf(CampaignStageData row) => row.chapterID;
    protected override CampaignStageDataList NewGroup(int key) => new(key);

    /// <summary>
    /// Add returns false if the group refuses the row; it is then reported with its chapter and
    /// stage.
    /// </summary>
    protected override void AddTo(CampaignStageDataList group, CampaignStageData row)
    {
        if (!group.Add(row)) TableManager.Overlap(this, $"chapterID({row.chapterID}, nodeNo {row.stageID} )");
    }

    public static CampaignStageDataList? GetDataList(int chapterID) => Find(chapterID);
    public static CampaignStageData? GetData(int chapterID, int stageID) => Find(chapterID)?.GetData(stageID);
}

/// <summary>
/// The key is a stage's type, not its number, so stages of the same type share a row.
/// </summary>
public sealed class CampaignStageTypeDefineTBL : KeyedTable<CampaignStageTypeDefineTBL, CampaignStageTypeDefineData>
{
    CampaignStageTypeDefineTBL() { }
    protected override string KeyWord => "situationID ";
}

public sealed class CampaignStageSettingTBL : KeyedTable<CampaignStageSettingTBL, CampaignStageSettingData>
{
    CampaignStageSettingTBL() { }
    protected override string KeyWord => "CampaignStageID ";
}

public sealed class CampaignStageRewardTBL : KeyedTable<CampaignStageRewardTBL, CampaignStageRewardData>
{
    CampaignStageRewardTBL() { }
    protected override string KeyWord => "CampaignStageID ";
}
