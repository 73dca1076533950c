using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// The skills of a match. Before every pitch those of batter, runners and fielders are tried; what holds works until the
/// server says that it is over, or without a server until its time has run out.
/// </summary>
public sealed class SkillManager
{
    readonly GameManager gameMgr;

    public SkillCondition condition { get; }
    /// <summary>Everything that works now.</summary>
    public SkillEffectListInfo effectListInfo { get; }
    /// <summary>A skill of the man on the mound, or at the plate, has begun with this pitch.</summary>
    public bool isPitcherNewSkillEffect { get; set; }
    public bool isBatterNewSkillEffect { get; set; }
    /// <summary>Begun and not yet reported. The report empties it.</summary>
    public List<CastSkill> lstCastSkill { get; } = [];

    public SkillManager(GameManager gameMgr)
    {
        this.gameMgr = gameMgr;
        condition = new SkillCondition(gameMgr);
        effectListInfo = new SkillEffectListInfo(gameMgr) { onClear = Clear };
    }

    /// <summary>Skills that worked when the match was left go on. The server knows them.</summary>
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
        // The marks are for this pitch; else they would show the same skill again at every one that follows.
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

    /// <summary>The server ends skills. A match on its own counts for itself.</summary>
    public void CountDown(GameStateType state)
    {
        if (MatchLink.SkillCast == null) effectListInfo.Refresh(state);
    }

    /// <summary>What a skill gave its own player.</summary>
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
