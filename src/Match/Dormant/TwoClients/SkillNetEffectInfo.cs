namespace Ballclub.Match;

/// <summary>An effect of a skill in a match between two clients. Only the server knows when it ends.</summary>
public sealed class SkillNetEffectInfo(Player player, SkillEffectData row, SkillInfo skill, int index) : ISkillEffect
{
    public Player player { get; } = player;
    public int effectIndex { get; } = index;
    public int skillTID { get; } = skill.skillTID;
    public SkillEffectInfo effectInfo { get; } = new SkillEffectStatInfo(row, player.cardTID);

    public void Apply(List<Player>? targets) => effectInfo.Apply(targets);
    public void Clear() => effectInfo.Clear();
}
