/*
 * Packs the properties of a throw and its catch into one number and reads them back.
 * DThrowInfo.GetFlags supplies the bits of the throw, and DThrowCatchInfo.GetFlags takes that
 * number and adds the bits of the catch. Each ParseFlag picks its own bits out of the combined
 * number, so both can be given the same value. Parsing only sets what it finds, so the result
 * equals the flags only if the object starts without earlier values.
 */
namespace Ballclub.Vell.Mechanism;

/// <summary>Properties of a throw and its catch, packed into one number.</summary>
[Flags]
public enum D_THROW_FLAG
{
    None,
    THROW_IS_TOSS = 1 << 0,
    THROW_NOT_OUT_BLOCK_L = 1 << 1,
    THROW_NOT_OUT_BLOCK_R = 1 << 2,
    THROW_CATCH_TAG_NEED = 1 << 3,
    THROW_CATCH_TOSS_CATCH = 1 << 4,
    /// <summary>
    /// These six bits must stay adjacent and in the order of HOME_BASE_TAG_TYPE, because
    /// BangBangFlag computes them by shifting the first one.
    /// </summary>
    THROW_CATCH_BANGBANG_SHORT_1 = 1 << 5,
    THROW_CATCH_BANGBANG_SHORT_2 = 1 << 6,
    THROW_CATCH_BANGBANG_SHORT_3 = 1 << 7,
    THROW_CATCH_BANGBANG_LONG_1 = 1 << 8,
    THROW_CATCH_BANGBANG_LONG_2 = 1 << 9,
    THROW_CATCH_BANGBANG_LONG_3 = 1 << 10,
    THROW_CATCH_DIR_FRONT = 1 << 11,
    THROW_CATCH_DIR_FOREHAND = 1 << 12,
    THROW_CATCH_DIR_BACKHAND = 1 << 13,
    THROW_CATCH_DIR_BACK = 1 << 14,
    /// <summary>
    /// The detailed direction has bits apart from the four above, so one number can hold both Dir
    /// and DetailDir.
    /// </summary>
    THROW_CATCH_DETAIL_DIR_FRONT = 1 << 15,
    THROW_CATCH_DETAIL_DIR_FOREHAND = 1 << 16,
    THROW_CATCH_DETAIL_DIR_BACKHAND = 1 << 17,
    THROW_CATCH_DETAIL_DIR_BACK = 1 << 18,
    THROW_CATCH_DETAIL_DIR_FRONT_FOREHAND = 1 << 19,
    THROW_CATCH_DETAIL_DIR_FRONT_BACKHAND = 1 << 20,
    THROW_CATCH_DETAIL_DIR_BACK_FOREHAND = 1 << 21,
    THROW_CATCH_DETAIL_DIR_BACK_BACKHAND = 1 << 22
}

public partial class DThrowInfo
{
    public D_THROW_FLAG GetFlags() =>
        (IsToss ? D_THROW_FLAG.THROW_IS_TOSS : 0) |
        (IsCatcherNotoutBlockThrow_L ? D_THROW_FLAG.THROW_NOT_OUT_BLOCK_L : 0) |
        (IsCatcherNotoutBlockThrow_R ? D_THROW_FLAG.THROW_NOT_OUT_BLOCK_R : 0);

    /// <summary>Sets the properties that the flags contain. It never clears one.</summary>
    public void ParseFlag(D_THROW_FLAG flag)
    {
        // The |= keeps a property that is already true even if its bit is missing.
        IsToss |= flag.HasFlag(D_THROW_FLAG.THROW_IS_TOSS);
        IsCatcherNotoutBlockThrow_L |= flag.HasFlag(D_THROW_FLAG.THROW_NOT_OUT_BLOCK_L);
        IsCatcherNotoutBlockThrow_R |= flag.HasFlag(D_THROW_FLAG.THROW_NOT_OUT_BLOCK_R);
    }
}

public partial class DThrowCatchInfo
{
    /// <summary>
    /// GetFlags and ParseFlag share this table, so a direction added here works both ways. The
    /// order matters when parsing: if several bits are set, the first row wins.
    /// </summary>
    static readonly (DEFENSE_DIRECTION Side, D_THROW_FLAG Flag)[] Sides =
    [
        (DEFENSE_DIRECTION.Front, D_THROW_FLAG.THROW_CATCH_DIR_FRONT), (DEFENSE_DIRECTION.Back, D_THROW_FLAG.THROW_CATCH_DIR_BACK),
        (DEFENSE_DIRECTION.ForeHand, D_THROW_FLAG.THROW_CATCH_DIR_FOREHAND), (DEFENSE_DIRECTION.BackHand, D_THROW_FLAG.THROW_CATCH_DIR_BACKHAND),
    ];

    static readonly (DEFENSE_DIRECTION Side, D_THROW_FLAG Flag)[] DetailSides =
    [
        (DEFENSE_DIRECTION.Front, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FRONT), (DEFENSE_DIRECTION.Back, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACK),
        (DEFENSE_DIRECTION.ForeHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FOREHAND), (DEFENSE_DIRECTION.BackHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACKHAND),
        (DEFENSE_DIRECTION.Front_ForeHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FRONT_FOREHAND), (DEFENSE_DIRECTION.Front_BackHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_FRONT_BACKHAND),
        (DEFENSE_DIRECTION.Back_ForeHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACK_FOREHAND), (DEFENSE_DIRECTION.Back_BackHand, D_THROW_FLAG.THROW_CATCH_DETAIL_DIR_BACK_BACKHAND),
    ];

    /// <summary>Adds the flags of this catch to those of its throw.</summary>
    public D_THROW_FLAG GetFlags(D_THROW_FLAG throwFlags)
    {
        // Bits are only added from here on, so those of the throw survive.
        if (IsTagNeed) throwFlags |= D_THROW_FLAG.THROW_CATCH_TAG_NEED;
        if (IsTossCatch) throwFlags |= D_THROW_FLAG.THROW_CATCH_TOSS_CATCH;
        // None has no bit of its own and must not reach the shift. A type numbered 1 gives 32 << 0
        // = 32, the first short bit, and one numbered 6 gives 32 << 5 = 1024, the last long bit.
        if (BangBangPlayAtHomeType != HOME_BASE_TAG_TYPE.None) throwFlags |= BangBangFlag(BangBangPlayAtHomeType);
        foreach (var (side, flag) in Sides) if (Dir == side) throwFlags |= flag;
        // The comparison is for equality, so Front_ForeHand sets its own bit and not those of
        // Front and ForeHand. A direction that is missing from the table adds nothing.
        foreach (var (side, flag) in DetailSides) if (DetailDir == side) throwFlags |= flag;
        return throwFlags;
    }

    /// <summary>Sets the properties that the flags contain and leaves all others as they are.</summary>
    public void ParseFlag(D_THROW_FLAG flag)
    {
        IsTagNeed |= flag.HasFlag(D_THROW_FLAG.THROW_CATCH_TAG_NEED);
        IsTossCatch |= flag.HasFlag(D_THROW_FLAG.THROW_CATCH_TOSS_CATCH);
        // The loop doesn't stop at a match, so the highest type wins if several bits are set. With
        // none set, the old value stays.
        for (var type = HOME_BASE_TAG_TYPE.Home_Base_Tag_Short_1; type <= HOME_BASE_TAG_TYPE.Home_Base_Tag_Long_3; type++)
            if (flag.HasFlag(BangBangFlag(type))) BangBangPlayAtHomeType = type;
        // The present direction is passed as the fallback, so flags without a direction bit don't
        // reset it.
        Dir = First(Sides, flag, Dir);
        DetailDir = First(DetailSides, flag, DetailDir);
    }

    /// <summary>Each of the six kinds of close plays at home has its own bit. These bits follow each other.</summary>
    static D_THROW_FLAG BangBangFlag(HOME_BASE_TAG_TYPE type) => (D_THROW_FLAG)((int)D_THROW_FLAG.THROW_CATCH_BANGBANG_SHORT_1 << (int)type - 1);

    /// <summary>
    /// Goes through the table in its own order, not by bit value: with the bits for Back and
    /// ForeHand both set, Sides gives Back, because that row comes earlier.
    /// </summary>
    static DEFENSE_DIRECTION First((DEFENSE_DIRECTION Side, D_THROW_FLAG Flag)[] sides, D_THROW_FLAG flags, DEFENSE_DIRECTION otherwise)
    {
        foreach (var (side, flag) in sides)
            if (flags.HasFlag(flag)) return side;
        return otherwise;
    }
}
