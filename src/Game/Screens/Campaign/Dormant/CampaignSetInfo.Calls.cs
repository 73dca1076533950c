using Ballclub.Campaign;
using Ballclub.Match;

namespace Ballclub;

public sealed partial class CampaignSetInfo
{
    public void Reset() => selPlayer = null;

    /// <summary>Changes to another chapter, and forgets the chosen player.</summary>
    public void SetStage(ChapterBase? chapter)
    {
        Reset();
        chapterBase = chapter ?? chapterBase;
    }

    /// <summary>Builds the team of one side: the computer's, or the player's with the roster that he uses in the campaign.</summary>
    public static TeamInfo? GetMatchTeamInfo(TeamSettingData side) => side.isAi
        ? TeamFactory.Make_Team_ByAiTeamID(side.aiTeamID, side.fieldType, side.isControl)
        : TeamFactory.Make_Team_ByRosterNo(campaignMgr.currRoster, side.fieldType, side.isControl);

    public int selChapterID => chapterBase?.chapterID ?? 0;
    public int selStageID => selStage?.StageID ?? 0;
}
