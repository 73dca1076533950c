namespace Ballclub.Vell.Mechanism;

public sealed partial class DTimeExpectManager
{
    public float GetExpectTime(MBaseType Base) => GetExpectDefense(Base)?.GetReachTime(dManager.CurTime) ?? float.MaxValue;
}

public sealed partial class DThrowCatchInfo
{
    /// <summary>The flags of a throw together with those of its receive.</summary>
    public D_THROW_FLAG GetFlags(D_THROW_FLAG throwFlags)
    {
        if (IsTagNeed) throwFlags |= D_THROW_FLAG.THROW_CATCH_TAG_NEED;
        if (IsTossCatch) throwFlags |= D_THROW_FLAG.THROW_CATCH_TOSS_CATCH;
        if (BangBangPlayAtHomeType != HOME_BASE_TAG_TYPE.None) throwFlags |= BangBangFlag(BangBangPlayAtHomeType);
        foreach (var (side, flag) in Sides) if (Dir == side) throwFlags |= flag;
        foreach (var (side, flag) in DetailSides) if (DetailDir == side) throwFlags |= flag;
        return throwFlags;
    }
}

public sealed partial class DThrowManager
{
    public bool IsThrowWide => Info.IsThrowWide;
}

public sealed partial class DThrowInfo
{
    public D_THROW_FLAG GetFlags() =>
        (IsToss ? D_THROW_FLAG.THROW_IS_TOSS : 0) |
        (IsCatcherNotoutBlockThrow_L ? D_THROW_FLAG.THROW_NOT_OUT_BLOCK_L : 0) |
        (IsCatcherNotoutBlockThrow_R ? D_THROW_FLAG.THROW_NOT_OUT_BLOCK_R : 0);
}

public sealed partial class DTagManager
{
    public RunnerAI? TargetRunner => Info.TargetRunner;
}
