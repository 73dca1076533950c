/*
 * Places a slider by the timing of the last swing when the hit or the end of the throw is entered,
 * and hides itself in other states.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>Shows after a swing how early or late it was.</summary>
[Authored("how early or late a swing was")]
public sealed class HitTimingUI : UIBase, IGameStateUI
{
    [Authored("early at the left")] Slider? slider = null;
    [Authored("the words at its ends")] UnitStringUI? unit_Strings = null;

    public override void Init()
    {
        base.Init();
        unit_Strings?.Apply();
    }

    public void Apply()
    {
        // Maps -1..1 to the slider's 0..1: -1 gives 0, 0 gives 0.5, and 0.5 gives 0.75. Values
        // outside are clamped first.
        if (slider != null) slider.Value = (Math.Clamp(TheMatch.gameInfo!.hitTiming, -1, 1) + 1) * 0.5f;
    }

    public void OnEnter(GameStateType state)
    {
        var info = TheMatch.gameInfo!;
        // The conditions after the states apply to both of them, so a strikeout or a bunt shows
        // nothing.
        SetActive(state is GameStateType.Hit or GameStateType.ThrowEnd && info.hitResult != HitResult.StrikeOut
            && (int)info.swingType is >= 0 and <= 6 && info is { isSwing: true, isBuntReady: false });
        if (isActive) Apply();
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
