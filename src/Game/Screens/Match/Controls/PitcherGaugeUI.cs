/*
 * Runs the needle and its bands from the start of ThrowRelease. OnEnter clears the last throw with
 * Reset, and Apply then reads the pitcher's stamina and mental strength to place the bands and set
 * the needle's speed. Frame moves the needle until OnRelease stops it, or until it reaches the
 * end, where Frame itself raises onPitch. Both ways leave indicatorSpeed at 0, which marks a
 * needle at rest, and pitchRelease reads the result from indicatorValue and hpData.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// The gauge above the strike zone while the throw button is held. A needle moves along four bands, and the band that it
/// points to at the release decides how good the release is. A tired pitcher has narrower bands, and a nervous one a
/// faster needle.
/// </summary>
[Authored("the gauge of the release")]
public sealed partial class PitcherGaugeUI : UIBase, IGameStateUI, IFrame
{
    const float maxArea = 1, EffectTime = 0.5f, GaugeUnit = 0.0001f, RunnerStress = 0.1f, Middle = 0.5f;

    [Authored("runs the other way for a right-hander")] SceneObject? goPitcherGauge = null;
    [Authored("as long as the gauge; the bands stand in it")] SceneObject? bands = null;
    [Authored("in the order of the grades")] Image[] band = [];
    [Authored] SceneObject? needle = null;
    [Authored("the word for the release")] UISpriteAtlas? sprite_ReleaseResult = null;
    [Authored("how hard he will throw")] SceneObject? speed = null;
    [Authored("the slowest first")] Image[] step = [];

    /// <summary>
    /// indicatorSpeed is in gauge lengths per second. effect runs from 0 at the release to 1, when
    /// the light of the band has gone out.
    /// </summary>
    float indicatorSpeed, effect = 1, pitchSpeedValue = Middle;

    public Action? onPitch { get; set; }
    public Action? onSetPosition { get; set; }
    public PitcherDefineHPData? hpData { get; set; }
    public float indicatorValue { get; set; }
    public PitchRelease pitchRelease => hpData?.areas.GetPitchRelease(indicatorValue) ?? PitchRelease.Miss;
    public PitchVelocity pitchVelocity => GetVelocity(pitchSpeedValue);

    /// <summary>
    /// An upper limit belongs to its own step: 0.6 is Normal, and anything above it up to 0.8 is
    /// Fast. Values up to 0.2 or above 1 fall to Worst.
    /// </summary>
    public static PitchVelocity GetVelocity(float value) => value switch
    {
        > 0.2f and <= 0.4f => PitchVelocity.Slow,
        > 0.4f and <= 0.6f => PitchVelocity.Normal,
        > 0.6f and <= 0.8f => PitchVelocity.Fast,
        > 0.8f and <= 1 => PitchVelocity.Best,
        _ => PitchVelocity.Worst,
    };

    public void SetVelocity(float value)
    {
        pitchSpeedValue = value;
        for (int i = 0; i < step.Length; i++) UIUtil.SetColor(step[i], i <= (int)pitchVelocity ? ColourId.Gold : ColourId.Off);
    }

    public override void Init()
    {
        base.Init();
        NameCardUI.Covers.Add(Object);
    }

    public override void Clear()
    {
        NameCardUI.Covers.Remove(Object);
        base.Clear();
    }

    // --- Start of a throw

    void Reset()
    {
        (indicatorSpeed, hpData, effect) = (0, null, 1);
        SetVelocity(Middle);
        UIUtil.SetActive(speed, true);
        UIUtil.SetActive(sprite_ReleaseResult, false);
        SetIndicatorBar(0);
        ShowEffect();
    }

    void Apply()
    {
        if (TheMatch.defenseTeam?.pitcher is not { } pitcher) return;
        if (goPitcherGauge != null) goPitcherGauge.LocalScale = new Vector3(pitcher.isLeftHand ? 1 : -1, 1, 1);
        // The rate becomes a whole percentage, cut off and not rounded: 0.579 looks up 57.
        hpData = PitcherDefineHPTBL.GetData((int)(pitcher.remainStaminaRate * 100));
        if (hpData == null) return;
        SetGaugeArea();
        StartIndicatorBar(pitcher, hpData.addGaugeSpeed);
    }

    void SetGaugeArea()
    {
        if (bands == null) return;
        float length = bands.MakeRect().Width;
        for (int i = 0; i < band.Length; i++)
        {
            var area = hpData!.areas[i];
            // The last band is stretched to the end of the gauge whatever its max. On a length of
            // 500, another band from 0.6 to 0.8 starts at 300 and is 100 wide, and one that starts
            // beyond 1 gets no width.
            float from = Math.Min(area.min, maxArea), to = i == band.Length - 1 ? maxArea : Math.Min(area.max, maxArea);
            band[i].Rect.Position = band[i].Rect.Position with { X = from * length };
            band[i].Rect.Width = Math.Max(to - from, 0) * length;
        }
    }

    void StartIndicatorBar(Player pitcher, float addSpeed)
    {
        float mental = pitcher.playerAttribute.GetStat(PlayerDetailStat.P_Mental, false);
        for (int i = 0; i < 3; i++)
            if (TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B + i) != null)
            {
                // One runner on any base takes off a tenth, and the break keeps further runners
                // from adding to it: 80 becomes 72 with one runner or three.
                mental -= mental * RunnerStress;
                break;
            }
        // Without a row the speed stays at the 0 from Reset and the needle doesn't move. A sum of
        // 5000 gives 0.5, so the needle needs 2 seconds for the whole gauge.
        if (PitcherDefineMentalTBL.GetData((int)mental) is { } row) indicatorSpeed = (row.gaugeSpeed + addSpeed) * GaugeUnit;
    }

    void SetIndicatorBar(float value)
    {
        indicatorValue = Math.Min(maxArea, value);
        if (needle != null && bands != null) needle.MakeRect().Position = needle.MakeRect().Position with { X = indicatorValue * bands.MakeRect().Width };
    }

    // --- The needle moves in real time at any speed of the game, and stops during a pause

    void IFrame.Frame()
    {
        if (TheMatch.gameMgr is { pause: true }) return;
        // Comes before the check of indicatorSpeed, which is 0 after a release, when the light
        // still has to fade.
        if (effect < 1)
        {
            effect = Math.Min(effect + Time.Delta / EffectTime, 1);
            ShowEffect();
        }
        if (indicatorSpeed <= 0) return;
        SetIndicatorBar(indicatorValue + Time.RealDelta * indicatorSpeed);
        if (indicatorValue < maxArea) return;
        // Set before the call, so the end of the gauge raises onPitch once per throw.
        indicatorSpeed = 0;
        onPitch?.Invoke();
    }

    public void OnRelease()
    {
        // Moves the needle back to where it was when the player released the button.
        SetIndicatorBar(Math.Max(indicatorValue - Touches.SinceRelease * indicatorSpeed, 0));
        // Cleared only now, as the step back above needs the speed. At 0.6 per second and 0.05
        // seconds since the release, a needle at 0.8 goes back to 0.77, and pitchRelease below is
        // judged there.
        indicatorSpeed = 0;
        UIUtil.SetActive(speed, false);
        UIUtil.SetActive(sprite_ReleaseResult, true);
        UIUtil.SetSpriteImage(sprite_ReleaseResult, pitchRelease switch
        {
            PitchRelease.Normal => "IG_PG_GAUGE_NORMAL_FONT",
            PitchRelease.Good => "IG_PG_GAUGE_GOOD_FONT",
            PitchRelease.Perfect => "IG_PG_GAUGE_PERFECT_FONT",
            _ => "IG_PG_GAUGE_MISS_FONT",
        });
        effect = 0;
        ShowEffect();
    }

    /// <summary>Lights up the band that the needle points to.</summary>
    void ShowEffect()
    {
        int hit = (int)pitchRelease;
        for (int i = 0; i < band.Length; i++) band[i].Light = i == hit ? 1 - effect : 0;
    }

    // --- States

    public void SetActive(GameStateType state) => SetActive(state is >= GameStateType.ThrowRelease and <= GameStateType.ThrowStart);

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (state != GameStateType.ThrowRelease) return;
        onSetPosition?.Invoke();
        // Reset has to come before Apply: if Apply finds no pitcher or no data, the needle stays
        // at 0 without speed and pitchRelease is Miss.
        Reset();
        Apply();
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
