namespace Ballclub.Match;

using Kind = Skill.EffectKindType;

/// <summary>What an effect of a skill changes, and for which players.</summary>
public partial class SkillEffectInfo(SkillEffectData row, int playerTID)
{
    public int playerTID { get; } = playerTID;
    /// <summary>What the effect has changed for the player who has the skill.</summary>
    public int selfStatValue { get; protected set; }
    public SkillEffectData data { get; } = row;
    public List<Player> lstTargetPlayer { get; protected set; } = [];
    public int kindValue => data.kindValue;
    public Skill.OperatorType operType => data.operatorType;

    public virtual void Apply(List<Player>? targets)
    {
        if (targets != null) lstTargetPlayer = targets;
    }

    public virtual void Clear() => lstTargetPlayer.Clear();
}

/// <summary>
/// Changes detail stats in a layer of the card that only skills use, and undoes exactly this change at its end. A change of
/// stamina isn't undone.
/// </summary>
public sealed class SkillEffectStatInfo(SkillEffectData row, int playerTID) : SkillEffectInfo(row, playerTID)
{
    const float Percent = 0.01f;

    /// <summary>One stat of one card.</summary>
    public readonly struct AssignSkill(StatUnit statUnit, PlayerDetailStat statType, int statValue)
    {
        public void Active() => statUnit.Add(statType, statValue);
        public void DeActive() => statUnit.Sub(statType, statValue);
    }

    /// <summary>The kind of stat that the row changes; <see cref="Kind.Max"/> if it changes none.</summary>
    public int statType { get; } = ConvertStatType(row.kindType);
    public List<AssignSkill> lstAssignSkill { get; } = [];

    public static int ConvertStatType(Kind kind) =>
        (int)(kind is >= Kind.B_ContactHit and <= Kind.P_VelocityMin or Kind.P_Hp or Kind.A_AllStat or Kind.P_AllStat or Kind.B_AllStat ? kind : Kind.Max);

    public int ConvertStatValue(int statType, Player target)
    {
        bool isStamina = statType == (int)Kind.P_Hp;
        return operType switch
        {
            Skill.OperatorType.Add => kindValue,
            Skill.OperatorType.Sub => -kindValue,
            Skill.OperatorType.PercentAdd => Share(Percent),
            Skill.OperatorType.PercentSub => Share(-Percent),
            _ => 0,
        };

        // The percentage is taken from the stat without any skills, so that skills don't increase each other.
        int Share(float part) => (int)MathF.Round(isStamina
            ? target.totalStamina * kindValue * part
            : kindValue * (target.playerBase.GetStat((PlayerDetailStat)statType) - (target.playerBase.skillStatus?.Get((PlayerDetailStat)statType) ?? 0)) * part);
    }

    /// <summary>The detail stats that a kind changes.</summary>
    static (PlayerDetailStat First, PlayerDetailStat Last) Stats(int statType) => (Kind)statType switch
    {
        Kind.A_AllStat => (PlayerDetailStat.B_ContactHit, PlayerDetailStat.P_Mental),
        Kind.P_AllStat => (PlayerDetailStat.D_Stability, PlayerDetailStat.P_Mental),
        Kind.B_AllStat => (PlayerDetailStat.B_ContactHit, PlayerDetailStat.D_ThrowBalance),
        _ => ((PlayerDetailStat)statType, (PlayerDetailStat)statType),
    };

    public override void Apply(List<Player>? targets)
    {
        base.Apply(targets);
        if (statType == (int)Kind.Max) return;
        var (first, last) = Stats(statType);
        foreach (var target in lstTargetPlayer)
        {
            int amount = 0;
            if (statType == (int)Kind.P_Hp) target.IncStamina(amount = ConvertStatValue(statType, target));
            else if (target.playerBase.skillStatus is { } layer)
                for (var stat = first; stat <= last; stat++)
                {
                    // For a group of stats, the percentage is calculated for each of them.
                    amount = ConvertStatValue((int)stat, target);
                    var change = new AssignSkill(layer, stat, amount);
                    lstAssignSkill.Add(change);
                    change.Active();
                }
            if (target.cardTID == playerTID) selfStatValue = amount;
        }
    }

    public override void Clear()
    {
        foreach (var change in lstAssignSkill) change.DeActive();
        lstAssignSkill.Clear();
        base.Clear();
    }
}
