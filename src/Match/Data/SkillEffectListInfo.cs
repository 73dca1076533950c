/*
 * Holds the skill effects in one list, with lookups by caster card, skill and index, and a
 * callback that takes a list of effects.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class SkillEffectListInfo
{
    public Action<List<ISkillEffect>>? onClear;
    public List<ISkillEffect> lstInfo { get; private set; } = [];
    public void Apply(Player? caster, SkillInfo? skill) { }
    /// <summary>
    /// Returns null in spite of its type, as do the other methods here that return a list, so test
    /// the result before going through it.
    /// </summary>
    public List<Player> GetTargetPlayers(Skill.TargetType targetType, Player caster) => default!;
    public void OnLog(Player? caster, SkillData? skill, SkillEffectListData? effects) { }
    public void Refresh(GameStateType state) { }
    public void SetRefreshEffect(out List<ISkillEffect> expired, GameStateType state) { expired = default!; }
    public List<SkillSingleEffectInfo> GetRefreshEffectInfos(Skill.ActionType actionType) => default!;
    public ISkillEffect? GetEffectInfo(int casterCardTID, int skillTID, int index) => default!;
    public List<ISkillEffect> GetEffectList(int casterCardTID, bool isHome, int skillTID) => default!;
    public void Clear(ISkillEffect effect) { }
}
