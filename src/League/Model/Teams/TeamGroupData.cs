/*
 * Describes a club apart from its seasons: its names, colours, pictures and latest team. Read
 * fills a row from its cells by position, and Key gives the club's number. Texts, colours and the
 * team are kept as numbers of other rows, so they have to be looked up before they can be shown.
 */
namespace Ballclub;

/// <summary>A club, whatever the year.</summary>
[Rows(5)]
public sealed class TeamGroupData : IKeyedRow
{
    [Unique, Valid("1..5", Each = true)] public int teamGroupNo;
    [TextId] public int teamNameFullNo;
    [TextId] public int teamNameShortNo;
    [TextId] public int teamHometownNo;
    [TextId] public int teamTeamNameNo;
    /// <summary>
    /// All three colours come from one table, where each use has its own range, such as 1, 101 and
    /// 201. A number from the wrong range therefore still finds a row.
    /// </summary>
    [RefersTo<TeamColorData>] public int teamMainColorTID;
    [RefersTo<TeamColorData>] public int teamSubColorTID;
    [RefersTo<TeamColorData>] public int teamSymbolColorTID;
    /// <summary>Its team of the latest year.</summary>
    [RefersTo<TeamListData>] public int teamTID;
    [Asset("SpriteAtlas/TeamBuff")] public string largeImgName = "";
    [Asset("SpriteAtlas/TeamEmblem")] public string smallImgName = "";
    [Asset("UI/3DEmblem")] public string emblemPrefabName = "";
    /// <summary>The year. The screen looks for a text with this number, and shows the number itself as there is none.</summary>
    [Valid("1001..2021")] public int teamCreateYear;
    public int teamVictoryCount;
    [Asset("SpriteAtlas/TeamBuff")] public string teamCreateBGName = "";
    [Asset("SpriteAtlas/TeamBuff")] public string teamCreateEmblem = "";
    public string lobbyAtlasName = "";
    [RefersTo<ContentsColorData>] public int simulTeamBG;
    [RefersTo<ContentsColorData>] public int simulTeamMaskBG;

    public int Key => teamGroupNo;

    /// <summary>
    /// No column is named here, so these calls must keep the order of the table's columns.
    /// Exchanging two calls of the same type compiles and silently fills the wrong fields.
    /// </summary>
    public void Read(ref Cells cells)
    {
        teamGroupNo = cells.Int();
        teamNameFullNo = cells.Int();
        teamNameShortNo = cells.Int();
        teamHometownNo = cells.Int();
        teamTeamNameNo = cells.Int();
        teamMainColorTID = cells.Int();
        teamSubColorTID = cells.Int();
        teamSymbolColorTID = cells.Int();
        teamTID = cells.Int();
        largeImgName = cells.Text();
        smallImgName = cells.Text();
        emblemPrefabName = cells.Text();
        teamCreateYear = cells.Int();
        teamVictoryCount = cells.Int();
        teamCreateBGName = cells.Text();
        teamCreateEmblem = cells.Text();
        lobbyAtlasName = cells.Text();
        simulTeamBG = cells.Int();
        simulTeamMaskBG = cells.Int();
    }
}
