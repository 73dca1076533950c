using Ballclub.Campaign;
using Ballclub.Match;

namespace Ballclub;

public sealed partial class CampaignSetInfo
{
    public void Reset() => selPlayer = null;

    /// <summary>Another chapter, in which nobody is chosen yet.</summary>
    public void SetStage(ChapterBase? chapter)
    {
        Reset();
        chapterBase = chapter ?? chapterBase;
    }

    /// <summary>The team of one side: the computer's, or the roster with which the player is in the campaign.</summary>
    public static TeamInfo? GetMatchTeamInfo(TeamSettingData side) => side.isAi
        ? TeamFactory.Make_Team_ByAiTeamID(side.aiTeamID, side.fieldType, side.isControl)
        : TeamFactory.Make_Team_ByRosterNo(campaignMgr.currRoster, side.fieldType, side.isControl);

    public int selChapterID => chapterBase?.chapterID ?? 0;
    public int selStageID => selStage?.StageID ?? 0;
}
