namespace Ballclub.Match;

/// <summary>One effect of a skill, while it is active.</summary>
public interface ISkillEffect
{
    /// <summary>The player who has the skill.</summary>
    Player player { get; }
    /// <summary>Index of the effect in its skill.</summary>
    int effectIndex { get; }
    int skillTID { get; }
    SkillEffectInfo effectInfo { get; }
    void Apply(List<Player>? targets);
    void Clear();
}

/// <summary>An effect that the client itself ends if no server does.</summary>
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

/// <summary>How long a skill stays active, in pitches, plate appearances or innings.</summary>
public sealed partial class SkillActionInfo(Skill.ActionType actionType, int maxValue)
{
    public Skill.ActionType actionType { get; } = actionType;
    public int value { get; private set; }
    public int maxValue { get; } = maxValue;
    public bool isValid => value < maxValue;

    public void AddValue(int n) => value += n;
}
