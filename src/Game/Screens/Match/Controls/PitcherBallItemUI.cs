/*
 * Shows one pitch of a card with the bonuses from the tendency tree and equipment added to its own
 * values. Apply remembers the card and the slot, because both the grade and the later tooltips
 * work out their numbers from them. The same three sources of bonuses feed the grade, the rows and
 * the tooltips, so a new source has to be added to the helpers for single values as well as to
 * Added.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>One of a card's pitches on a screen outside a match: its grade, and where its values come from.</summary>
[Authored("a pitch of a card with its values")]
public sealed class PitcherBallItemUI : UIBase
{
    const int AddedText = TextId.TendencyPlusNEquipmentPlusN, SpeedText = TextId.TendencyPlusNEquipmentPlusNUpToNKm;

    /// <summary>
    /// The position in this array is the index of the row in uiBallStat.
    /// </summary>
    static readonly PitchStatType[] rows = [PitchStatType.Control, PitchStatType.BallPower, PitchStatType.Movement, PitchStatType.Velocity_Max];

    [Authored("a row for control, power, movement and speed")] PlayerStatUI? uiBallStat = null;
    [Authored("name of the pitch")] Label? label_Title = null;
    [Authored("its grade")] Label? label_Value = null;
    [Authored("where the tooltips point")] SceneObject? goControl = null, goBallPower = null, goMovement = null, goVeloMax = null;

    PlayerBase? pBase;
    PitchType slot;

    public void Apply(PlayerBase? card, PlayerPitchStat? pitch, PitchType slot)
    {
        if (card == null || pitch == null) return;
        (pBase, this.slot) = (card, slot);
        SetGrade(pitch);
        if (uiBallStat == null) return;
        for (int i = 0; i < rows.Length; i++) uiBallStat.SetType(i, rows[i]);
        // One sum of all bonuses goes both into the values and into the part shown as added.
        var added = Added();
        uiBallStat.ApplyPitch(card.baseStatus, slot, null, added);
        uiBallStat.SetAddPitchStat(added);
    }

    void SetGrade(PlayerPitchStat pitch)
    {
        UIUtil.SetText(label_Title, Manage.Utility.GetPitchTypeString(pitch.pitchTID));
        // The grade rests on the average of control, power and movement; speed doesn't count. Own
        // values of 60, 70 and 80 with bonuses of 5 make 215, and the whole-number division by 3
        // gives 71.
        int sum = GetTendencyStat(PlayerDetailStat.P_Control) + GetStuffStat(PlayerDetailStat.P_Control) + GetTendencyStat(PlayerDetailStat.P_BallPower) + GetStuffStat(PlayerDetailStat.P_BallPower)
            + GetTendencyStat(PlayerDetailStat.P_Movement) + GetStuffStat(PlayerDetailStat.P_Movement) + pitch.control + pitch.ballPower + pitch.movement;
        if (PlayerDefinePitchGradeTBL.GetDataByValue(sum / 3) is not { } grade) return;
        UIUtil.SetText(label_Value, grade.gradeStringID);
        UIUtil.SetColor(label_Value, grade.gradeColorID);
    }

    int GetTendencyStat(PlayerDetailStat stat) => pBase?.tendencyStatus?.Get(stat) ?? 0;
    /// <summary>
    /// Equipment counts twice over: the pieces themselves and the bonus for a set. A missing status
    /// counts as 0.
    /// </summary>
    int GetStuffStat(PlayerDetailStat stat) => (pBase?.stuffStatus?.Get(stat) ?? 0) + (pBase?.stuffSetStatus?.Get(stat) ?? 0);

    StatUnit Added()
    {
        var all = StatUnit.Build();
        all.AddTo(pBase?.tendencyStatus);
        all.AddTo(pBase?.stuffStatus);
        all.AddTo(pBase?.stuffSetStatus);
        return all;
    }

    /// <summary>Explains how much of a value comes from the tendency tree, and how much from equipment.</summary>
    [Authored]
    public void OnClickToolTip(int stat)
    {
        var type = (PlayerDetailStat)stat;
        // The number comes from the button. One that isn't listed here gets no anchor, and so no
        // tooltip.
        var (anchor, text) = type switch
        {
            PlayerDetailStat.P_Control => (goControl, AddedText),
            PlayerDetailStat.P_BallPower => (goBallPower, AddedText),
            PlayerDetailStat.P_Movement => (goMovement, AddedText),
            PlayerDetailStat.P_VelocityMax => (goVeloMax, SpeedText),
            _ => (null, 0),
        };
        if (anchor == null || pBase == null) return;
        // Speed isn't a plain sum: the base value and the bonuses together look up a row in the
        // table, whose speedMax is rounded. Without a row it is 0.
        int speed = text == SpeedText
            ? (int)MathF.Round(PitcherPitchSpeedTBL.GetData(pBase.baseStatus!.Get(slot, PitchStatType.Velocity_Max) + GetTendencyStat(type) + GetStuffStat(type))?.speedMax ?? 0)
            : 0;
        ToolTipUI.Active(anchor, Manage.Utility.GetStringFormat(text, GetTendencyStat(type), GetStuffStat(type), speed), ToolTipUI.AlignType.UpCenter, world: false, force: true);
    }
}
