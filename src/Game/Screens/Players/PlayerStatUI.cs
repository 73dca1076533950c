using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Rows of abilities, each with a value and what is added to it. The screen that uses them sets the ability of each row
/// and the sources of its value. Rows that the template doesn't have are skipped.
/// </summary>
[Authored("rows of abilities")]
public sealed partial class PlayerStatUI : UIBase
{
    public sealed class StatUI
    {
        const float Pale = 0.45f;

        public PlayerDetailStat statType { get; private set; } = PlayerDetailStat.Max;
        public PitchStatType pitchStatType { get; private set; } = PitchStatType.Max;
        public PitchType pitchType { get; private set; } = PitchType.Max;
        [Authored("name of the ability")] public Label? txtName = null;
        [Authored("its value")] public Label? txtStat = null;
        [Authored("what is added")] public Label? addStat = null;

        PlayerDetailStat detail => Manage.Utility.GetDetailStatByPitchStat(pitchStatType);

        /// <summary>Sets the ability of this row. Without one, the row is hidden.</summary>
        public void SetType(PlayerDetailStat type)
        {
            statType = type;
            UIUtil.SetText(txtName, type == PlayerDetailStat.Max ? "" : Manage.Utility.GetPlayerStatName(type));
            foreach (var text in (ReadOnlySpan<Label?>)[txtName, txtStat, addStat]) UIUtil.SetActive(text, type != PlayerDetailStat.Max);
        }

        public void SetType(PitchStatType type)
        {
            pitchStatType = type;
            UIUtil.SetText(txtName, Manage.Utility.GetPitchStatString(type));
        }

        public void SetPitchInfo(PitchType pitch) => pitchType = pitch;

        public void ApplyStat(StatUnit? unit, string? desc, StatUnit? add) => SetValue(Of(unit, statType) + Of(add, statType), desc);
        public void ApplyPitch(StatUnit? unit, PitchType pitch, string? desc, StatUnit? add) => SetValue((unit?.Get(pitch, pitchStatType) ?? 0) + Of(add, detail), desc);
        public void SetPale(StatUnit? unit)
        {
            foreach (var text in (ReadOnlySpan<Label?>)[txtName, txtStat]) UIUtil.SetAlpha(text, Of(unit, statType) > 0 ? 1 : Pale);
        }

        public void ApplyStat(PlayerBase card) => SetValue(card.GetStat(statType));
        public void ApplyPitch(PlayerBase card, PitchType pitch) => SetValue(card.GetPitchStat(pitch, pitchStatType));
        public void SetAddStat(StatUnit? unit) => SetAdd(Of(unit, statType));
        public void SetPitchAddStat(StatUnit? unit) => SetAdd(Of(unit, detail));

        /// <summary>Returns an ability's value; 0 if there is no ability, as <see cref="StatUnit"/> has no value for that.</summary>
        static int Of(StatUnit? unit, PlayerDetailStat stat) => unit == null || (int)stat >= StatUnit.DetailCount ? 0 : unit.Get(stat);

        void SetValue(int value, string? desc) => UIUtil.SetText(txtStat, NumberTexts.Of(string.IsNullOrEmpty(desc) ? "{0}" : desc, value));
        void SetValue(int value) => UIUtil.SetText(txtStat, value < 1 ? "" : NumberTexts.Of("{0}", value));

        void SetAdd(int value)
        {
            UIUtil.SetActive(addStat, value > 0);
            if (value > 0) UIUtil.SetText(addStat, NumberTexts.Of("+{0}", value));
        }
    }

    [Authored("name of the pitch")] Label? label_pitchName = null;
    [Authored("rows for abilities")] StatUI[] stats = [];
    [Authored("rows for what a pitch is like")] StatUI[] pitches = [];
    [Authored("its rows tell gains: those without one are pale")] bool isGain = false;

    public void SetType(int index, PlayerDetailStat type)
    {
        if ((uint)index < (uint)stats.Length) stats[index].SetType(type);
    }

    public void SetType(int index, PitchStatType type)
    {
        if ((uint)index < (uint)pitches.Length) pitches[index].SetType(type);
    }

    public void SetPitchInfo(PitchType pitch, int pitchTID)
    {
        foreach (var row in pitches) row.SetPitchInfo(pitch);
        UIUtil.SetText(label_pitchName, Manage.Utility.GetPitchTypeString(pitchTID));
    }

    /// <param name="desc">A text with a place for the number; null for the number alone.</param>
    /// <param name="add">Values that are added to the number.</param>
    public void ApplyStat(StatUnit? unit, string? desc = null, StatUnit? add = null)
    {
        foreach (var row in stats)
        {
            row.ApplyStat(unit, desc, add);
            if (isGain) row.SetPale(unit);
        }
    }

    public void ApplyPitch(StatUnit? unit, PitchType pitch, string? desc = null, StatUnit? add = null)
    {
        foreach (var row in pitches) row.ApplyPitch(unit, pitch, desc, add);
    }

    /// <summary>Shows additional values beside the numbers.</summary>
    public void SetAddStat(StatUnit? unit)
    {
        foreach (var row in stats) row.SetAddStat(unit);
    }

    public void SetAddPitchStat(StatUnit? unit)
    {
        foreach (var row in pitches) row.SetPitchAddStat(unit);
    }
}
