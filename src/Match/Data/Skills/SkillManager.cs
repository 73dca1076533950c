using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// The skills of a match. Before every pitch, the conditions of the batter's, the runners' and the fielders' skills are
/// checked. A skill whose condition holds is active until the server ends it, or without a server until its duration is over.
/// </summary>
public sealed class SkillManager
{
    readonly GameManager gameMgr;

    public SkillCondition condition { get; }
    /// <summary>All effects that are active now.</summary>
    public SkillEffectListInfo effectListInfo { get; }
    /// <summary>True if a skill of the pitcher, or of the batter, has begun with this pitch.</summary>
    public bool isPitcherNewSkillEffect { get; set; }
    public bool isBatterNewSkillEffect { get; set; }
    /// <summary>Skills that have begun since the last report. The report clears the list.</summary>
    public List<CastSkill> lstCastSkill { get; } = [];

    public SkillManager(GameManager gameMgr)
    {
        this.gameMgr = gameMgr;
        condition = new SkillCondition(gameMgr);
        effectListInfo = new SkillEffectListInfo(gameMgr) { onClear = Clear };
    }

    /// <summary>
    /// Restores the skills that were active when the player left the match. They aren't reported, because the server knows
    /// them.
    /// </summary>
    public void Initialize(List<CastSkill> castSkills) => ApplySkill(castSkills);

    public void ApplySkill(List<CastSkill> castSkills)
    {
        foreach (var cast in castSkills) ApplySkill(cast);
    }

    public void ApplySkill(CastSkill? castSkill)
    {
        if (castSkill == null) return;
        var caster = (castSkill.teamType == CastSkill.Home ? gameMgr.homeTeam : gameMgr.awayTeam).FindPlayer(castSkill.playerTID);
        if (caster?.playerSkill.GetInfo(castSkill.skillTID) is not { } skill) return;
        ApplySkill(caster, skill);
        skill.SetActive(true);
    }

    public void ApplySkill()
    {
        // The flags are only for this pitch. Otherwise the same skill would be shown again at every later one.
        isPitcherNewSkillEffect = isBatterNewSkillEffect = false;
        if (MatchLink.SkillCast == null) lstCastSkill.Clear();
        ApplySkill(gameMgr.attackTeam.curBatter);
        for (var role = E_PLAYER_POSITION.ePP_RUNNER_1B; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++) ApplySkill(gameMgr.playerMgr.GetPlayer(role));
        foreach (var player in gameMgr.defenseTeam.defender.Values)
            if (player.isPitcher || !player.isLineupSubPlayer) ApplySkill(player);
    }

    public void ApplySkill(Player? player)
    {
        if (player == null) return;
        foreach (var skill in player.playerSkill.lstInfo)
        {
            if (skill.isActive || !condition.IsSatisfySituation(player, skill)) continue;
            ApplySkill(player, skill);
            AddCastSkill(player, skill);
            skill.SetActive(true);
        }
    }

    public void ApplySkill(Player? player, SkillInfo? skill)
    {
        if (player == null || skill is not { isActive: false }) return;
        if (player.isBatter) isBatterNewSkillEffect = true;
        else if (player.isPitcher) isPitcherNewSkillEffect = true;
        effectListInfo.Apply(player, skill);
    }

    public void AddCastSkill(Player player, SkillInfo skill) => lstCastSkill.Add(new CastSkill(player, skill));

    public void Refresh(GameStateType state) => isPitcherNewSkillEffect = isBatterNewSkillEffect = false;

    /// <summary>Counts down the duration of skills if there is no server that ends them.</summary>
    public void CountDown(GameStateType state)
    {
        if (MatchLink.SkillCast == null) effectListInfo.Refresh(state);
    }

    /// <summary>What a skill has changed for the player who has it.</summary>
    public int GetSelfAddedStatValue(int casterCardTID, bool isHome, int skillTID, int effectIndex) =>
        effectListInfo.GetEffectInfo(casterCardTID, isHome, skillTID, effectIndex) is SkillSingleEffectInfo effect ? effect.effectInfo.selfStatValue : 0;

    // --- The end of a skill

    public void Clear(int cardTID, bool isHome, int skillTID) => Clear(effectListInfo.GetEffectList(cardTID, isHome, skillTID));

    public void Clear(List<ISkillEffect> effects)
    {
        foreach (var effect in effects) Clear(effect);
    }

    public void Clear(ISkillEffect? effect)
    {
        if (effect == null) return;
        effect.Clear();
        if (effect.player.playerSkill.GetInfo(effect.skillTID) is { } skill)
        {
            skill.SetActive(false);
            Log.Step($"[Skill] Remove : ({effect.player.cardTID}) - {effect.skillTID}");
        }
        effectListInfo.Clear(effect);
    }
}
