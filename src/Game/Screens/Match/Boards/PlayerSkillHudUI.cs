/*
 * Presents a player's active skills in a timed sequence and tells the match's HUD manager when it
 * is over. ActiveHud records a request, and Begin turns it into the coroutine ShowSkills as soon
 * as the object is visible. The sequence can end by itself, by a call with false, or because the
 * object gets disabled. Two flags keep these ways apart, so that one sequence doesn't report its
 * end twice.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows a player's active skills one after another, with the effects of each.</summary>
[Authored("skills that have come into effect")]
public sealed class PlayerSkillHudUI : Component
{
    const float ShownFor = 1.5f, Between = 0.1f;

    [Authored] UISpriteAtlas? icon = null, board = null;
    [Authored] Label? nameText = null, effectText = null;
    [Authored] SceneObject? go_skillObj = null;
    [Authored("its part 'SkillHud' begins with each skill")] Unit.UnitTweener? tweenAni = null;

    Match.Player? player;
    /// <summary>
    /// The first flag is a request that hasn't started yet, the second a sequence that is running.
    /// </summary>
    bool isNeedSetSkillInfo, isTelling;

    public void ActiveHud(Match.Player player, bool isActive)
    {
        this.player = player;
        if (!isActive)
        {
            // End clears isTelling before the object goes inactive. Otherwise OnDisabled would
            // report the end once more.
            End();
            Object.Active = false;
            return;
        }
        isNeedSetSkillInfo = true;
        Object.Active = true;
        // An object that was already visible needs this direct call. If OnEnabled has run as well,
        // the request is used up and Begin returns at once.
        if (Object.Shown) Begin();
    }

    protected override void OnEnabled() => Begin();

    /// <summary>
    /// Ends early if the camera changes to a view without cards. The rest isn't shown later, as that would be in the
    /// middle of a play.
    /// </summary>
    protected override void OnDisabled()
    {
        // An object that is being destroyed, or one without a running sequence, reports nothing.
        if (!isTelling || !Object.IsAlive) return;
        isTelling = false;
        Object.Active = false;
        TheMatch.gameMgr?.playerHudManager.OnEndSkillHudDirection(player);
    }

    void Begin()
    {
        if (!isNeedSetSkillInfo) return;
        (isNeedSetSkillInfo, isTelling) = (false, true);
        this.Run(ShowSkills(), nameof(ShowSkills));
    }

    void End()
    {
        isNeedSetSkillInfo = isTelling = false;
        this.Stop(nameof(ShowSkills));
        TheMatch.gameMgr?.playerHudManager.OnEndSkillHudDirection(player);
    }

    IEnumerator<Wait> ShowSkills()
    {
        // Inactive skills are skipped without a pause. If none is active, the sequence ends at
        // once.
        foreach (var skill in player!.playerSkill.lstInfo)
        {
            if (!skill.isActive) continue;
            UIUtil.SetActive(go_skillObj, true);
            tweenAni?.Restart("SkillHud");
            UIUtil.SetSpritePatchImage(icon, SpriteAtlasType.PlayerSkill, skill.data.skillIcon);
            UIUtil.SetSpritePatchImage(board, SpriteAtlasType.InGame_New, player.isMyTeam ? "IG_SKILL_HUD_BACK_B" : "IG_SKILL_HUD_BACK_L");
            UIUtil.SetText(nameText, skill.data.skillNameStringID);
            var effects = SkillEffectTBL.GetDataList(skill.effectID)?.lstData ?? [];
            UIUtil.SetText(effectText, "");
            for (int i = 0; i < effects.Count; i++)
            {
                int value = TheMatch.gameMgr!.skillMgr.GetSelfAddedStatValue(player.cardTID, player.isHomeTeam, skill.skillTID, i);
                // A plus is only added from 1 upwards. A 0 stays plain, and a negative value
                // brings its own sign.
                UIUtil.SetText(effectText, $"{effects[i].GetStringSkillEffectType()} {(value < 1 ? "" : "+")}{value}");
                // The effects share the skill's time and replace each other in the same label:
                // three of them get 0.5 seconds each. A skill without effects gets the full 1.5
                // seconds below.
                yield return Wait.Seconds(ShownFor / effects.Count);
            }
            if (effects.Count == 0) yield return Wait.Seconds(ShownFor);
            UIUtil.SetActive(go_skillObj, false);
            yield return Wait.Seconds(Between);
        }
        // This has to come before the object is deactivated, or OnDisabled would take the finished
        // sequence for an interrupted one.
        isTelling = false;
        Object.Active = false;
        TheMatch.gameMgr?.playerHudManager.OnEndSkillHudDirection(player);
    }
}
