namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Charges errors. A fumble or a juggle is one only when it has cost the defense a play that it had; a throw that nobody
/// holds is one when a runner is on his way to that base.
/// </summary>
public sealed class DErrorJudgeManager(DefenseManager owner)
{
    bool b21DoublePossible, b41DoublePossible;

    public bool SetupDone { get; private set; }
    public DPlayer? targetPlayer { get; private set; }
    /// <summary>Where the best play was before it went wrong.</summary>
    public MBaseType targetBase { get; private set; }

    public void Reset()
    {
        (SetupDone, targetPlayer, targetBase) = (false, null, MBaseType.None);
        b21DoublePossible = b41DoublePossible = false;
    }

    DBaseDefenseTimeInfo? BestPlay => owner.TIME_EXPECT_MANAGER.SelectBestDefense_Situation(false, MBaseType.None, true);

    public void RecordBeforeError(DPlayer? player)
    {
        if (player == null) return;
        (SetupDone, targetPlayer, targetBase) = (true, player, MBaseType.None);
        if (BestPlay is not { } play) return;
        (b21DoublePossible, b41DoublePossible) = (owner.TIME_EXPECT_MANAGER.b21Double, owner.TIME_EXPECT_MANAGER.b41Double);
        targetBase = play.Base;
    }

    /// <summary>He has the ball again.</summary>
    public void Judge(DPlayer? player)
    {
        if (!SetupDone || player == null || player != targetPlayer) return;
        var now = BestPlay?.Base ?? MBaseType.None;
        var expect = owner.TIME_EXPECT_MANAGER;
        bool lostDouble = b21DoublePossible && !expect.b21Double || b41DoublePossible && !expect.b41Double;
        if (targetBase != MBaseType.None && (now != targetBase || lostDouble)) player.AddErrorCount();
    }

    public void ThrowErrorJudge(DPlayer? player, MBaseType baseType)
    {
        if (baseType > MBaseType.BaseH || player is not { ErrorCount: < 1 }) return;
        if (Instance.OFFENSE_MANAGER.GetRunnerAheadToBase(baseType) != E_PLAYER_POSITION.ePP_NONE) player.AddErrorCount();
    }
}
