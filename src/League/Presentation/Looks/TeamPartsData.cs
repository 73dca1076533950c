/*
 * Holds one table row with a team's clothes and gear for one uniform. TeamPartsData.Read takes the
 * cells strictly from left to right and passes the same cursor to the groups, so the order of the
 * calls is the column order and a moved line shifts everything after it. Shirts, trousers and
 * undershirts exist once per bodyType, while gear is shared by all builds.
 */
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// The clothes of a team in one of its uniforms, for players without parts of their own. Parts are given by their number; 0 is none.
/// </summary>
public sealed class TeamPartsData : IKeyedRow
{
    /// <summary>The number of the uniform x 10, plus 1 for home games or 2 for away games.</summary>
    [Unique] public int TID;
    public string name = "";
    public int year;
    [RefersTo<TeamGroupData>] public int groupTID;
    [Asset("Texture/Stadium/Dugout")] public string res_dugout = "";
    public readonly TeamPartsCommon common = new();
    public readonly TeamPartsBatter batter = new();
    public readonly TeamPartsDefense defense = new();
    public readonly TeamPartsCatcher catcher = new();
    /// <summary>By <see cref="bodyType"/>.</summary>
    public readonly TeamPartsUniform[] uniform = [new(), new(), new()];
    public Lettering nameFont, frontNumberFont, backNumberFont;
    public bool useBackName, useFrontNumber;

    public int Key => TID;

    /// <summary>
    /// With one cell per value, the undershirts take cells 6 to 17, spikes 18, batter 19 to 26,
    /// defense 27 to 36, catcher 37 to 41, uniforms 42 to 56, and lettering with its two switches
    /// 57 to 61.
    /// </summary>
    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        name = cells.Text();
        year = cells.Int();
        groupTID = cells.Int();
        res_dugout = cells.Text();
        // The cells are grouped by build, not by sleeve: four for normal, four for fat, four for
        // buff. The bound is the length of uniform, so the undershirt arrays must be at least as
        // long.
        for (int body = 0; body < uniform.Length; body++)
        {
            common.undershirtL[body] = cells.Int();
            common.undershirtR[body] = cells.Int();
            common.undershirtHalfL[body] = cells.Int();
            common.undershirtHalfR[body] = cells.Int();
        }
        common.spike = cells.Int();
        batter.Read(ref cells);
        defense.Read(ref cells);
        catcher.Read(ref cells);
        foreach (var clothes in uniform) clothes.Read(ref cells);
        nameFont = cells.Enum<Lettering>();
        frontNumberFont = cells.Enum<Lettering>();
        backNumberFont = cells.Enum<Lettering>();
        // Only the exact text 1 turns this on. An empty cell or any other text means false and
        // raises no error.
        useBackName = cells.Next() is "1";
        useFrontNumber = cells.Next() is "1";
    }
}

/// <summary>
/// Has no Read of its own, since TeamPartsData.Read fills it build by build. In getArm,
/// undershirt_long_L gives the left arm its long sleeve and the right arm -1, whereas
/// PlayerPartsCommon returns a bare-arm part there.
/// </summary>
public sealed class TeamPartsCommon
{
    /// <summary>
    /// Indexed by bodyType, so a new build needs longer arrays here and in uniform.
    /// </summary>
    [RefersTo<PartsPrefab>(Or = "0")] public readonly int[] undershirtL = new int[3], undershirtR = new int[3], undershirtHalfL = new int[3], undershirtHalfR = new int[3];
    [RefersTo<PartsPrefab>(Or = "0")] public int spike;

    /// <summary>The sleeve of an arm; -1 for a bare one.</summary>
    public int getArm(bodyType body, armType type, bool isLeft) => (type, isLeft) switch
    {
        (armType.undershirt_long or armType.undershirt_long_L or armType.undershirt_long_L_short_R, true) => undershirtL[(int)body],
        (armType.undershirt_long or armType.undershirt_long_R or armType.undershirt_long_R_short_L, false) => undershirtR[(int)body],
        (armType.undershirt_short or armType.undershirt_long_R_short_L, true) => undershirtHalfL[(int)body],
        (armType.undershirt_short or armType.undershirt_long_L_short_R, false) => undershirtHalfR[(int)body],
        _ => -1
    };
}

public sealed class TeamPartsBatter
{
    [RefersTo<PartsPrefab>(Or = "0")] public int helmetNormalL, helmetNormalR, helmetBoth, helmetGuardL, helmetGuardR, helmetCoach, batL, batR;

    public void Read(ref Cells cells)
    {
        helmetNormalL = cells.Int();
        helmetNormalR = cells.Int();
        helmetBoth = cells.Int();
        helmetGuardL = cells.Int();
        helmetGuardR = cells.Int();
        helmetCoach = cells.Int();
        batL = cells.Int();
        batR = cells.Int();
    }
}

public sealed class TeamPartsDefense : DefenseGloves
{
    [RefersTo<PartsPrefab>(Or = "0")] public int capNormal, capSnapback;

    /// <summary>
    /// The two caps stand before the gloves in the row, so they must be read before the base class
    /// takes its eight cells.
    /// </summary>
    public override void Read(ref Cells cells)
    {
        capNormal = cells.Int();
        capSnapback = cells.Int();
        base.Read(ref cells);
    }
}

public sealed class TeamPartsCatcher : CatcherGear;

public sealed class TeamPartsUniform
{
    /// <summary>
    /// Unlike the parts below, these two don't list 0 as an allowed value, so each build needs a
    /// top and normal trousers.
    /// </summary>
    [RefersTo<PartsPrefab>] public int upperBody, lowerNormal;
    [RefersTo<PartsPrefab>(Or = "0")] public int lowerSocks, lowerGuardL, lowerGuardR;

    public void Read(ref Cells cells)
    {
        upperBody = cells.Int();
        lowerNormal = cells.Int();
        lowerSocks = cells.Int();
        lowerGuardL = cells.Int();
        lowerGuardR = cells.Int();
    }
}
