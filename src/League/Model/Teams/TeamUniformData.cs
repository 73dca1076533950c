/*
 * Describes what a team wears in one season, as numbers for the pieces of clothing and settings
 * for the lettering. Read copies the cells into the fields by position, and Key is the team of a
 * season, not the club. Only the team and the club carry attributes that check them, so a wrong
 * number in another column isn't noticed here.
 */
namespace Ballclub;

/// <summary>The pieces of a team's uniform. The table is loaded but not used: the models get their clothes from TeamParts.</summary>
public sealed class TeamUniformData : IKeyedRow
{
    [Unique, RefersTo<TeamListData>, EachOf<TeamListData>] public int teamTID;
    public string szTeamName = "";
    /// <summary>
    /// TeamListData gets the year from the team's number instead: 202101 / 100 gives 2021. Here it
    /// has a column of its own, which must agree with teamTID.
    /// </summary>
    public int nYear;
    [RefersTo<TeamGroupData>] public int teamGroupTID;
    public string szDugOut = "";
    public int nUnderShirtLongL;
    public int nUnderShirtLongR;
    public int nUnderShirtHalf;
    public int nCap1;
    public int nCap2;
    public int nHelmetR;
    public int nHelmetL;
    /// <summary>
    /// The left one comes first here, but the ordinary helmets above have the right one first. Read
    /// follows the same order, so don't sort one pair like the other.
    /// </summary>
    public int gladiatorHelmetL;
    public int gladiatorHelmetR;
    public int nBody;
    public int nBodyFat;
    public int nPants;
    public int nPantsFat;
    public int nPantsShort;
    public int nPantsShortFat;
    public int nShoes;
    public int nCBody;
    public int nCFoot;
    public int nCHelmet;
    public int nCGlove;
    public string fontType = "";
    public bool useFrontFont;
    public int nStrokeColorBack;
    public int nStroke2ColorBack;
    public int nNumColorBack;
    public int nStrokeColorFront;
    public int nStroke2ColorFront;
    public int nNumColorFront;
    public bool useNameTexture;
    public int nNameColor;
    public int nameStrokeColor;
    public string szPreview = "";

    public int Key => teamTID;

    /// <summary>
    /// With so many numbers in a row, one call left out or added shifts all the fields after it.
    /// Change a field and its call together, at the place of the column.
    /// </summary>
    public void Read(ref Cells cells)
    {
        teamTID = cells.Int();
        szTeamName = cells.Text();
        nYear = cells.Int();
        teamGroupTID = cells.Int();
        szDugOut = cells.Text();
        nUnderShirtLongL = cells.Int();
        nUnderShirtLongR = cells.Int();
        nUnderShirtHalf = cells.Int();
        nCap1 = cells.Int();
        nCap2 = cells.Int();
        nHelmetR = cells.Int();
        nHelmetL = cells.Int();
        gladiatorHelmetL = cells.Int();
        gladiatorHelmetR = cells.Int();
        nBody = cells.Int();
        nBodyFat = cells.Int();
        nPants = cells.Int();
        nPantsFat = cells.Int();
        nPantsShort = cells.Int();
        nPantsShortFat = cells.Int();
        nShoes = cells.Int();
        nCBody = cells.Int();
        nCFoot = cells.Int();
        nCHelmet = cells.Int();
        nCGlove = cells.Int();
        fontType = cells.Text();
        useFrontFont = cells.Flag();
        nStrokeColorBack = cells.Int();
        nStroke2ColorBack = cells.Int();
        nNumColorBack = cells.Int();
        nStrokeColorFront = cells.Int();
        nStroke2ColorFront = cells.Int();
        nNumColorFront = cells.Int();
        useNameTexture = cells.Flag();
        nNameColor = cells.Int();
        nameStrokeColor = cells.Int();
        szPreview = cells.Text();
    }
}
