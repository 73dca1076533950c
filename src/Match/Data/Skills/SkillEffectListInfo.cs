/*
 * Creates the effects of a skill that begins, finds the players they act on and keeps them until
 * the skill ends. SkillManager calls Apply, which resolves the targets, applies each effect and
 * appends it to lstInfo. Refresh turns a match state into a unit of duration, adds one to the
 * effects measured in it and hands those at their limit to onClear. SkillManager sets that
 * callback to its own Clear, which undoes the effect, frees the skill to begin again and then
 * calls Clear here.
 */
using System.Text;

namespace Ballclub.Match;

/// <summary>All active effects of skills in a match, in the order in which they began.</summary>
public sealed class SkillEffectListInfo(GameManager gameMgr)
{
    /// <summary>Called with the effects that have just ended.</summary>
    public Action<List<ISkillEffect>>? onClear;
    public List<ISkillEffect> lstInfo { get; } = [];
    /// <summary>
    /// SetRefreshEffect hands out this same list each time, so the result of one call is emptied by
    /// the next. Copy it to keep it.
    /// </summary>
    readonly List<ISkillEffect> over = [];

    /// <summary>
    /// For a home caster, true != false gives the home team; with isOther, true != true gives the
    /// away team.
    /// </summary>
    Team SideOf(Player caster, bool isOther = false) => caster.isHomeTeam != isOther ? gameMgr.homeTeam : gameMgr.awayTeam;

    public void Apply(Player? caster, SkillInfo? skill)
    {
        if (caster == null || skill == null || SkillEffectTBL.GetDataList(skill.effectID) is not { } effects) return;
        for (int i = 0; i < effects.lstData.Count; i++)
        {
            var row = effects.lstData[i];
            // Refresh counts down only the single kind. The index i becomes effectIndex, by which
            // GetEffectInfo finds the effect again.
            ISkillEffect effect = gameMgr.isNetworkGame ? new SkillNetEffectInfo(caster, row, skill, i) : new SkillSingleEffectInfo(caster, row, skill, i);
            effect.Apply(GetTargetPlayers(row.targetType, caster));
            lstInfo.Add(effect);
        }
        OnLog(caster, skill.data, effects);
    }

    public List<Player> GetTargetPlayers(Skill.TargetType targetType, Player caster)
    {
        // Each effect needs a list of its own, because it keeps this one as lstTargetPlayer and
        // empties it when it ends.
        List<Player> found = [];
        switch (targetType)
        {
            // Batter and Pitcher follow the current play, whichever club the caster belongs to.
            // The MyTeam and OtherTeam cases follow the caster's side.
            case Skill.TargetType.Batter: Add(gameMgr.attackTeam.curBatter); break;
            case Skill.TargetType.Pitcher: Add(gameMgr.defenseTeam.GetDefender(PlayerPosition.P)); break;
            case Skill.TargetType.Player: Add(caster); break;
            case Skill.TargetType.MyTeamBatters: AddOrder(SideOf(caster)); break;
            case Skill.TargetType.MyTeamPitcher: Add(SideOf(caster).pitcher); break;
            case Skill.TargetType.OtherTeamBatters: AddOrder(SideOf(caster, isOther: true)); break;
            case Skill.TargetType.OtherTeamPitcher: Add(SideOf(caster, isOther: true).pitcher); break;
        }
        return found;

        void Add(Player? player)
        {
            if (player != null) found.Add(player);
        }

        void AddOrder(Team team)
        {
            foreach (var player in team.batters)
                if (player is { isLineupSubPlayer: false }) found.Add(player);
        }
    }

    public void OnLog(Player? caster, SkillData? skill, SkillEffectListData? effects)
    {
        if (caster == null || skill == null || effects == null) return;
        var text = new StringBuilder($"{caster.playerBase.year} {caster.name} / {Manage.Utility.GetString(skill.skillNameStringID)} 스킬발동");
        // This is the raw number of the row, so for a percentage it isn't the amount by which a
        // stat changed.
        foreach (var row in effects.lstData) text.Append($"\n{row.targetType} / {row.kindType} {row.kindValue}");
        gameMgr.gameInterface?.OnSkillLog(text.ToString());
    }

    /// <summary>Both clubs may have the same card, but with skills of different levels.</summary>
    public ISkillEffect? GetEffectInfo(int casterCardTID, bool isHome, int skillTID, int index) =>
        GetEffectList(casterCardTID, isHome, skillTID).Find(effect => effect.effectIndex == index);

    /// <summary>
    /// The result is a new list, so SkillManager can remove effects from lstInfo while it loops
    /// over it.
    /// </summary>
    public List<ISkillEffect> GetEffectList(int casterCardTID, bool isHome, int skillTID) =>
        lstInfo.FindAll(effect => effect.player.cardTID == casterCardTID && effect.player.isHomeTeam == isHome && effect.skillTID == skillTID);

    /// <summary>
    /// Only drops the entry. The stat changes stay unless the effect's own Clear has run before.
    /// </summary>
    public void Clear(ISkillEffect effect) => lstInfo.Remove(effect);

    // --- How long they work

    /// <summary>Called when the match enters a state. Counts down the effects whose duration is measured in it, such as innings.</summary>
    public void Refresh(GameStateType state)
    {
        SetRefreshEffect(out var expired, state);
        if (expired.Count > 0) onClear?.Invoke(expired);
    }

    public void SetRefreshEffect(out List<ISkillEffect> expired, GameStateType state)
    {
        expired = over;
        expired.Clear();
        if (lstInfo.Count == 0 || UnitOf(state) is not (var unit and not Skill.ActionType.None)) return;
        foreach (var effect in GetRefreshEffectInfos(unit))
        {
            // With a maxValue of 3, the effect is still valid at 2 and expires with the third
            // matching state.
            effect.AddActionValue(1);
            if (!effect.isValid) expired.Add(effect);
        }
    }

    /// <summary>
    /// At the end of a turn the result of the pitch decides: no result counts nothing, and a result
    /// not listed counts as a strike only if the strike count rose.
    /// </summary>
    Skill.ActionType UnitOf(GameStateType state) => state switch
    {
        GameStateType.BatterAdmission => Skill.ActionType.InBat,
        GameStateType.ChangeInning => Skill.ActionType.Inning,
        GameStateType.GameEnd => Skill.ActionType.Match,
        GameStateType.TurnEnd => gameMgr.gameInfo.hitResult switch
        {
            HitResult.None => Skill.ActionType.None,
            HitResult.Ball or HitResult.Balls => Skill.ActionType.BallCount,
            HitResult.StrikeOut => Skill.ActionType.StrikeCount,
            _ => gameMgr.gameInfo.isIncStrikeCount ? Skill.ActionType.StrikeCount : Skill.ActionType.PitchCount,
        },
        _ => Skill.ActionType.None,
    };

    /// <summary>Balls and strikes count as pitches, too.</summary>
    public List<SkillSingleEffectInfo> GetRefreshEffectInfos(Skill.ActionType actionType) => [.. lstInfo.OfType<SkillSingleEffectInfo>().Where(effect =>
        effect.actionType == actionType || effect.actionType == Skill.ActionType.PitchCount && actionType is Skill.ActionType.BallCount or Skill.ActionType.StrikeCount)];
}
