namespace Ballclub.Match;

/// <summary>One line of a skill's effects at work.</summary>
public interface ISkillEffect
{
    /// <summary>Whose skill it is.</summary>
    Player player { get; }
    /// <summary>The line's place among the skill's effects.</summary>
    int effectIndex { get; }
    int skillTID { get; }
    SkillEffectInfo effectInfo { get; }
    void Apply(List<Player>? targets);
    void Clear();
}

/// <summary>An effect that this client ends itself where no server does.</summary>
public sealed partial class SkillSingleEffectInfo(Player player, SkillEffectData row, SkillInfo skill, int index) : ISkillEffect
{
    public Player player { get; } = player;
    public int effectIndex { get; } = index;
    public int skillTID { get; } = skill.skillTID;
    public SkillEffectInfo effectInfo { get; } = new SkillEffectStatInfo(row, player.cardTID);
    public SkillActionInfo actionInfo { get; } = new(skill.data.actionType, skill.data.actionValue);
    public Skill.ActionType actionType => actionInfo.actionType;
    public bool isValid => actionInfo.isValid;

    public void AddActionValue(int n) => actionInfo.AddValue(n);
    public void Apply(List<Player>? targets) => effectInfo.Apply(targets);
    public void Clear() => effectInfo.Clear();
}

/// <summary>How long a skill works: so many pitches, plate appearances, innings.</summary>
public sealed partial class SkillActionInfo(Skill.ActionType actionType, int maxValue)
{
    public Skill.ActionType actionType { get; } = actionType;
    public int value { get; private set; }
    public int maxValue { get; } = maxValue;
    public bool isValid => value < maxValue;

    public void AddValue(int n) => value += n;
}
