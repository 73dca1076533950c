namespace Ballclub.Vell.Mechanism;

/// <summary>Charges an error when a dropped or badly thrown ball has cost the defense a play that it would have made.</summary>
public sealed class DErrorJudgeManager(DefenseManager owner)
{
    bool b21DoublePossible, b41DoublePossible;

    public bool SetupDone { get; private set; }
    public DPlayer? targetPlayer { get; private set; }
    /// <summary>Where the best play was before the mishap.</summary>
    public MBaseType targetBase { get; private set; }

    DTimeExpectManager Plays => owner.TIME_EXPECT_MANAGER;

    public void Reset()
    {
        (SetupDone, targetPlayer, targetBase) = (false, null, MBaseType.None);
        b21DoublePossible = b41DoublePossible = false;
    }

    public void RecordBeforeError(DPlayer? player)
    {
        if (player == null) return;
        (SetupDone, targetPlayer, targetBase) = (true, player, MBaseType.None);
        if (Plays.SelectBestDefense_Situation(false, MBaseType.None, true) is not { } best) return;
        (b21DoublePossible, b41DoublePossible, targetBase) = (Plays.b21Double, Plays.b41Double, best.Base);
    }

    /// <summary>He has picked the ball up again: is the same play still there?</summary>
    public void Judge(DPlayer? player)
    {
        if (!SetupDone || player == null || player != targetPlayer) return;
        var now = Plays.SelectBestDefense_Situation(false, MBaseType.None, true)?.Base ?? MBaseType.None;
        bool doubleLost = b21DoublePossible && !Plays.b21Double || b41DoublePossible && !Plays.b41Double;
        if (targetBase != MBaseType.None && (now != targetBase || doubleLost)) player.AddErrorCount();
    }

    /// <summary>A throw that was missed while somebody ran for its base. One error a play is enough.</summary>
    public void ThrowErrorJudge(DPlayer? player, MBaseType baseType)
    {
        if (baseType <= MBaseType.BaseH && player is { ErrorCount: < 1 } &&
            Instance.OFFENSE_MANAGER.GetRunnerAheadToBase(baseType) != E_PLAYER_POSITION.ePP_NONE) player.AddErrorCount();
    }
}
