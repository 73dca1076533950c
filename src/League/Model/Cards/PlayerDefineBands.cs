namespace Ballclub;

/// <summary>The frame, marks and label of a card, for a range of enchant steps.</summary>
public sealed partial class PlayerDefineEnchantData : IRow
{
    [CountsUp(1)] public int tID;
    [Band(nameof(max), 0, 5)] public int min;
    public int max;
    public string stroke_L = "";
    public string stroke_L_FX = "";
    public string stroke_S = "";
    public string stroke_S_FX = "";
    public string mark_L = "";
    public string mark_L_FX = "";
    public string mark_S = "";
    public string mark_S_FX = "";
    [RefersTo<ContentsColorData>] public int labelColorID;
    public int labelOptionID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        min = cells.Int();
        max = cells.Int();
        stroke_L = cells.Text();
        stroke_L_FX = cells.Text();
        stroke_S = cells.Text();
        stroke_S_FX = cells.Text();
        mark_L = cells.Text();
        mark_L_FX = cells.Text();
        mark_S = cells.Text();
        mark_S_FX = cells.Text();
        labelColorID = cells.Int();
        labelOptionID = cells.Int();
    }
}

/// <summary>The name and colour for a range of card levels.</summary>
public sealed partial class PlayerDefineLevelData : IRow
{
    [CountsUp(1)] public int tID;
    [Band(nameof(max), 1, 50)] public int min;
    public int max;
    [TextId] public int stringID;
    [RefersTo<ContentsColorData>] public int colorID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        min = cells.Int();
        max = cells.Int();
        stringID = cells.Int();
        colorID = cells.Int();
    }
}

/// <summary>The grade for a range of aptitudes for a position. S is the best.</summary>
public sealed class PlayerDefinePositionGradeData : IRow
{
    [CountsUp(1)] public int tID;
    [Band(nameof(maxValue), 0, 100)] public int minValue;
    public int maxValue;
    public string gradeName = "";
    [RefersTo<ContentsColorData>] public int gradeColorID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        minValue = cells.Int();
        maxValue = cells.Int();
        gradeName = cells.Text();
        gradeColorID = cells.Int();
    }
}

/// <summary>The grade for a range of pitch stats.</summary>
public sealed class PlayerDefinePitchGradeData : IKeyedRow
{
    [CountsUp(1)] public int tID;
    [Band(nameof(statMax), 0, 200)] public int statMin;
    public int statMax;
    /// <summary>The grade itself, not the number of a text.</summary>
    public string gradeStringID = "";
    [RefersTo<ContentsColorData>] public int gradeColorID;
    public string gradeSelImgName = "";
    public string gradeBGImgName = "";

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        statMin = cells.Int();
        statMax = cells.Int();
        gradeStringID = cells.Text();
        gradeColorID = cells.Int();
        gradeSelImgName = cells.Text();
        gradeBGImgName = cells.Text();
    }
}
