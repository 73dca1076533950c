namespace Ballclub;

/// <summary>A club in one season: its uniform, park and emblems of that year.</summary>
[Rows(20)]
public sealed class TeamListData : IKeyedRow
{
    /// <summary>Year and club: 202101.</summary>
    [Unique] public int teamTID;
    [RefersTo<TeamGroupData>] public int teamGroupTID;
    public int foundationYear;
    /// <summary>The uniform that the club wears if the player hasn't bought another one.</summary>
    [RefersTo<UniformListData>] public int teamUniform;
    [Asset("Sound/cheersong")] public readonly List<string> lstCheerSongs = [];
    [Asset("Texture/TeamBadge")] public string teamEmblemName = "";
    [RefersTo<TeamBadgeData>] public int badgeID;
    [RefersTo<StadiumData>] public int stadiumID;
    [Asset("Texture/PlayerDetail")] public string teamTitleBG = "";
    [Asset("SpriteAtlas/TeamBuff")] public string teamBG = "";
    [Asset("Texture/TeamEmblem")] public string teamLargeEmblem = "";
    [Asset("SpriteAtlas/TeamEmblem")] public string teamSmallEmblem = "";
    [Asset("Texture/TeamEmblem")] public string team512Emblem = "";
    [Asset("SpriteAtlas/SeasonMode")] public string teamSeasonScore = "";
    [Asset("SpriteAtlas/TeamEmblem")] public string teamInGameScore = "";
    /// <summary>Unused: no column of the table has it.</summary>
    public int championshipCount;

    public int Key => teamTID;

    public void Read(ref Cells cells)
    {
        teamTID = cells.Int();
        teamGroupTID = cells.Int();
        foundationYear = cells.Int();
        teamUniform = cells.Int();
        for (int i = 0; i < 5; i++) AddCheersong(cells.Text());
        teamEmblemName = cells.Text();
        badgeID = cells.Int();
        stadiumID = cells.Int();
        teamTitleBG = cells.Text();
        teamBG = cells.Text();
        teamLargeEmblem = cells.Text();
        teamSmallEmblem = cells.Text();
        team512Emblem = cells.Text();
        teamSeasonScore = cells.Text();
        teamInGameScore = cells.Text();
    }

    public int year => teamTID / 100;

    public void AddCheersong(string name) => lstCheerSongs.Add(name);
}
