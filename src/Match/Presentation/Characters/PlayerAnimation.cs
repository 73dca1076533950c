/*
 * Picks a set of clips for one player and writes them over the common clips in his animator's
 * overrides. SetActor has to come first, since the animator and its overrides are reached through
 * the actor. SetReplaceMotion notes the wanted name and may raise isRefresh; ReplaceAnimation then
 * lowers it, settles the name, finds the controller and replaces clips by role. The paths for
 * staged scenes and for common replacements share ReplaceSpecialMotion, which matches clips by
 * parts of their names.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// Gives a player motions of his own: clips of his stance or delivery replace the common ones. In a staged scene, one clip is
/// replaced by whatever the scene asks for.
/// </summary>
public sealed class PlayerAnimation(string motion) : ActorAnimation.ISetter
{
    const string Wait = "Wait", Throw = "Throw", SetPosition = "SetPosition_", WindUp = "WindUpPosition_";

    Actor? actor;
    /// <summary>
    /// The name asked for, while replaceMotion is the one last tried. Empty leaves the choice to
    /// GetReplaceMotion.
    /// </summary>
    string inputMotion = motion;

    /// <summary>True if the clips have to be replaced again although the controller is the same.</summary>
    public bool isRefresh { get; private set; } = true;
    public string replaceMotion { get; private set; } = "";

    public ActorAnimation? actorAnim => actor?.actorAnim;
    public Animator? animator => actorAnim?.animator;
    public ClipOverrides? animOverrideCtrl => actorAnim?.animOverrideCtrl;

    public void SetActor(Actor? actor) => this.actor = actor;

    public void SetReplaceMotion(string motion)
    {
        inputMotion = motion;
        // Neither an empty name nor the one already tried raises the flag; a flag that is already
        // up stays up.
        if (motion.Length > 0 && motion != replaceMotion) isRefresh = true;
    }

    /// <summary>
    /// A name that was asked for wins. Without one, a pitcher gets the default for his hand and arm
    /// angle, and everybody else gets an empty name, which means the common clips.
    /// </summary>
    public string GetReplaceMotion() =>
        inputMotion.Length > 0 ? inputMotion
        : actor is { isPitcher: true } ? DefaultPitcherMotion((PlayerPitcherHand)actor.pitcherHand)
        : "";

    public static string DefaultPitcherMotion(PlayerPitcherHand hand) => hand switch
    {
        PlayerPitcherHand.R_Over => "P_R",
        PlayerPitcherHand.R_Side => "P11000001",
        PlayerPitcherHand.R_Under => "P11000002",
        PlayerPitcherHand.L_Over => "P_L",
        PlayerPitcherHand.L_Side => "P11000004",
        PlayerPitcherHand.L_Under => "P11000005",
        _ => "",
    };

    public bool FindSrcAnimator(out Controller? controller)
    {
        controller = actor == null ? null : ResourceCaching.FindDefaultAnimation(actor.playerRole);
        return controller != null;
    }

    public bool ReplaceAnimation()
    {
        // Lowered before the search, so a motion that can't be found isn't searched for and logged
        // again on account of this flag.
        isRefresh = false;
        replaceMotion = GetReplaceMotion();
        // No motion of his own counts as success: the overrides stay as they are and the animator
        // isn't restarted.
        if (replaceMotion.Length == 0) return true;
        if (ResourceCaching.FindSpecialAnimation(replaceMotion) is { } controller) return ReplaceAnimation(controller);
        Log.Error($"[PLAYER] find failed Special Motion : {replaceMotion}");
        return false;
    }

    public bool ReplaceAnimation(Controller? controller)
    {
        if (controller == null || actor == null || animOverrideCtrl == null) return false;
        // A batter's targets depend on his side. Somebody who is neither batter nor pitcher gets
        // no clips here, but the animator is still restarted and the result is true.
        if (actor.isBatter) ReplaceBatter(controller.Clips, actor.isLeftHand ? "Batter_Left_" : "Batter_Right_");
        else if (actor.isPitcher) ReplacePitcher(controller.Clips);
        RefreshAnimator();
        return true;
    }

    void ReplaceBatter(IReadOnlyList<Clip> clips, string side)
    {
        ReplaceSpecialMotion("wait", "", clips, side + "Batting_Wait");
        ReplaceSpecialMotion("ready", "", clips, side + "Batting_Ready");
        ReplaceSpecialMotion("hit", "", clips, side + "BattingZone5_Hit");
    }

    void ReplacePitcher(IReadOnlyList<Clip> clips)
    {
        // A pitcher with clips for only one of the two deliveries uses it both with runners on base and without.
        int only = clips.Any(static c => c.Name.Contains("throw_1")) ? 1 : 0;
        // After the loop, 1 means that there is only throw_1 and 2 only throw_2. With throw_1 and
        // one throw_2 clip it goes from 1 to 0, and 0 also stands when neither exists.
        foreach (var clip in clips)
            if (clip.Name.Contains("throw_2")) only = only == 1 ? 0 : 2;
        // At 0 the set position takes the _1 clips and the wind-up the _2 clips. At 1 both take
        // _1, at 2 both take _2.
        Replace(SetPosition, only == 2);
        Replace(WindUp, only != 1);
        // The targets carry the right overhand names for every pitcher, whatever his hand, because
        // only the clips put in their place differ.
        ReplaceSpecialMotion("throw_end", "ThrowEnd", clips, "Pitcher_Right_Overhand_ThrowEnd");

        void Replace(string target, bool fromWindUp)
        {
            // This chooses the source only; the target stays the one passed in. So at 2 the set
            // position's target gets a clip named with throw_2 or WindUpPosition_Throw.
            var (number, name) = fromWindUp ? ("_2", WindUp) : ("_1", SetPosition);
            ReplaceSpecialMotion("throw" + number, name + Throw, clips, "Pitcher_Right_Overhand_" + target + Throw);
            ReplaceSpecialMotion("wait" + number, name + Wait, clips, "Pitcher_Right_Overhand_" + target + Wait);
        }
    }

    public bool ReplaceDirectingAnimation(string clipName)
    {
        if (ResourceCaching.FindDirectingAnimation() is { } controller) return ReplaceDirectingAnimation(controller, clipName);
        Log.Error("[Directing] Animator not found");
        return false;
    }

    /// <summary>Doesn't restart the animator, because the scene starts the clip itself.</summary>
    public bool ReplaceDirectingAnimation(Controller? controller, string clipName)
    {
        if (controller == null || animOverrideCtrl == null) return false;
        // Scenes share this one target, so each clip that is found takes the place of the one
        // before.
        ReplaceSpecialMotion(clipName, "", controller.Clips, "Directing_Motion");
        return true;
    }

    public bool ReplaceDefaultAnimation()
    {
        if (actor == null || animOverrideCtrl == null) return false;
        var type = actor.isBatter ? MOTION_REPLACE_TYPE.Offense : MOTION_REPLACE_TYPE.Defense;
        // No replacement for this type is a success, and it ends here without a restart of the
        // animator.
        if (!Default_Motion_ReplaceTBL.Inst.GetAnimatorName(type, out var name)) return true;
        if (ResourceCaching.FindSpecialAnimation(name) is not { } controller || !Default_Motion_ReplaceTBL.Inst.GetClipList(type, out var list)) return false;
        foreach (var row in list) ReplaceSpecialMotion(row.ReplaceClip, "", controller.Clips, row.OriginalClip);
        RefreshAnimator();
        return true;
    }

    /// <summary>Replaces the target by the first clip whose name contains one of the two names. If there is none, the target stays.</summary>
    public bool ReplaceSpecialMotion(string name, string secondName, IReadOnlyList<Clip> clips, string target)
    {
        if (animOverrideCtrl is not { } overrides) return false;
        // The second name counts only if it isn't empty, because Contains is true for an empty
        // string and the first clip would match at once. Upper and lower case matter. If several
        // clips match, their order in the list decides.
        int number = 0;
        while (number < clips.Count && !clips[number].Name.Contains(name) && (secondName.Length == 0 || !clips[number].Name.Contains(secondName))) number++;
        // Reached when no clip matches, and also for an empty list.
        if (number == clips.Count) return false;
        overrides[target] = clips[number];
        return true;
    }

    public void RefreshAnimator() => animator?.Rebind();
}
