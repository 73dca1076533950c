/*
 * Plays the emblem's entrance or idle motion for one side and lets clicks through after a delay.
 * Apply has to come before SetState, which picks the motion's name by the side that Apply stored.
 */
using Ballclub.Platform.Base;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The emblem itself, with its animations for the home and the away side.</summary>
[Authored("an emblem with its motions")]
public sealed partial class Emblem3DUnitItem : UIBase
{
    public const float APPEARTIME = 1, CLICKTIME = 5;

    [Authored("HOMEAPPEAR, AWAYAPPEAR, HOMEIDLE, AWAYIDLE")] UnitTweener? emblemTween = null;
    bool isHome;

    public EmblemState state { get; private set; }
    public Action<bool>? onClickEnable { get; set; }

    public override void Init() => state = EmblemState.Idle;

    public void Apply(bool isHome)
    {
        this.isHome = isHome;
        GameObjectUtil.SetLayer(Object, isHome ? Layers.HomeEmblem : Layers.AwayEmblem, child: true);
        // The callback has to be set before Apply, because without one the timer isn't started.
        if (onClickEnable != null) this.Run(IClickTime(), nameof(IClickTime));
    }

    /// <summary>Allows clicks only after some seconds, so that the player can't skip the emblem's entrance.</summary>
    IEnumerator<Wait> IClickTime()
    {
        yield return Wait.Seconds(CLICKTIME);
        onClickEnable?.Invoke(true);
    }

    public void SetState(EmblemState state)
    {
        this.state = state;
        if (emblemTween == null) return;
        if (state == EmblemState.Idle) emblemTween.Restart(isHome ? "HOMEIDLE" : "AWAYIDLE");
        if (state != EmblemState.Appear) return;
        var motion = isHome ? "HOMEAPPEAR" : "AWAYAPPEAR";
        // Only the tweens of the chosen side get the entrance's length of 1 second, and they get
        // it before the restart so that it plays with it.
        foreach (var part in emblemTween.tweenList)
            if (part.id == motion) part.duration = APPEARTIME;
        emblemTween.Restart(motion);
    }
}
