namespace Ballclub;

/// <summary>
/// The looks of a card's player: his face, and what he wears instead of the team's clothes. Parts are given by their number; 0 is none.
/// </summary>
public sealed class PlayerPartsData : IKeyedRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int TID;
    /// <summary>His build, unless there is one with his own number.</summary>
    [RefersTo<PlayerScaleData>] public int scaleTID;
    public string specialMotionPath = "";
    /// <summary>The name of his own motion: a delivery if it has a capital P, a batting stance if it has a B.</summary>
    public string specialMotion = "";
    [Valid("0..2 10 11 20 21")] public armType type_arm = armType.total;
    /// <summary>Whether the trousers end above the socks or reach the shoes. There is no model for the old kind.</summary>
    [Valid("0 1")] public pantsType type_pants = pantsType.total;
    [Valid("0..2")] public helmetType type_helmet = helmetType.total;
    [Valid("0 1")] public capType type_cap = capType.total;
    public readonly PlayerPartsCommon common = new();
    public readonly PlayerPartsBatter batter = new();
    public readonly PlayerPartsRunner runner = new();
    public readonly PlayerPartsDefense defense = new();
    public readonly PlayerPartsCatcher catcher = new();

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        scaleTID = cells.Int();
        specialMotionPath = cells.Text();
        specialMotion = cells.Text();
        type_arm = (armType)cells.Int();
        type_pants = (pantsType)cells.Int();
        type_helmet = (helmetType)cells.Int();
        type_cap = (capType)cells.Int();
        common.Read(ref cells);
        batter.Read(ref cells);
        runner.Read(ref cells);
        defense.Read(ref cells);
        catcher.Read(ref cells);
    }
}

public sealed class PlayerPartsCommon
{
    [RefersTo<PartsPrefab>] public int face, handL, handR;
    [RefersTo<PartsPrefab>(Or = "0")] public int neck, goggle, noneShirtL, noneShirtR, sleeveL, sleeveR, underShirtHalfL, underShirtHalfR, beard, hair, necklace, spike;

    public void Read(ref Cells cells)
    {
        face = cells.Int();
        neck = cells.Int();
        goggle = cells.Int();
        handL = cells.Int();
        handR = cells.Int();
        noneShirtL = cells.Int();
        noneShirtR = cells.Int();
        sleeveL = cells.Int();
        sleeveR = cells.Int();
        underShirtHalfL = cells.Int();
        underShirtHalfR = cells.Int();
        beard = cells.Int();
        hair = cells.Int();
        necklace = cells.Int();
        spike = cells.Int();
    }

    /// <summary>Returns the sleeve for an arm, or the bare arm.</summary>
    public int getArm(armType arm, bool bLeft)
    {
        var (longOne, half, none) = bLeft ? (sleeveL, underShirtHalfL, noneShirtL) : (sleeveR, underShirtHalfR, noneShirtR);
        return arm switch
        {
            armType.undershirt_long => longOne,
            armType.none => none,
            armType.undershirt_short => half,
            armType.undershirt_long_L => bLeft ? longOne : none,
            armType.undershirt_long_R => bLeft ? none : longOne,
            armType.undershirt_long_L_short_R => bLeft ? longOne : half,
            armType.undershirt_long_R_short_L => bLeft ? half : longOne,
            _ => -1,
        };
    }
}

public sealed class PlayerPartsBatter
{
    [RefersTo<PartsPrefab>(Or = "0")] public int batL, batR, armGuardL, armGuardR, elbowGuardL, elbowGuardR, footGuardL, footGuardR, batGloveL, batGloveR;

    public void Read(ref Cells cells)
    {
        batL = cells.Int();
        batR = cells.Int();
        armGuardL = cells.Int();
        armGuardR = cells.Int();
        elbowGuardL = cells.Int();
        elbowGuardR = cells.Int();
        footGuardL = cells.Int();
        footGuardR = cells.Int();
        batGloveL = cells.Int();
        batGloveR = cells.Int();
    }
}

public sealed class PlayerPartsRunner
{
    [RefersTo<PartsPrefab>(Or = "0")] public int runnerGloveL, runnerGloveR;

    public void Read(ref Cells cells) => (runnerGloveL, runnerGloveR) = (cells.Int(), cells.Int());
}

public sealed class PlayerPartsDefense : DefenseGloves;
public sealed class PlayerPartsCatcher : CatcherGear;
