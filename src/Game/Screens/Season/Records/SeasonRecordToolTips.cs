/*
 * Opens a tooltip beside an object and fills it with a player's season statistics. The first Open
 * picks the pitcher's or the batter's record, the generic Open creates the content named after its
 * class, and SeasonRecordToolTipUI.Apply goes through the template's items, asking Line for the
 * caption and value of each. So the template chooses what is shown, and the derived classes only
 * translate each type to a text and a value.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The statistics that a line can show.</summary>
public enum SeasonRecordToolTipType
{
    /// <summary>
    /// Both kinds of players share these names. AVG is a batter's own average but the opponents'
    /// average for a pitcher, and PlayCount and BSD exist for both.
    /// </summary>
    ERA, PlayCount, Inning, Win, Lose, Save, Hold, PStrikeOut, PHit, PHomerun, ER, BSD, AVG, WHIP,
    /// <summary>
    /// Max stands for no statistic; it has no case of its own in either Line.
    /// </summary>
    AB, Hit, Homerun, RBI, Runs, Steal, StrikeOut, OBP, SLG, OPS, Max
}

/// <summary>Tooltips with a player's statistics in this season.</summary>
public static class SeasonRecordToolTips
{
    /// <summary>
    /// Looks the player up by club and player number. A null record is passed on, and the tooltip
    /// then opens with dashes for values.
    /// </summary>
    public static ToolTipUI? Open(SceneObject place, ToolTipUI.AlignType align, PlayerBase card, int teamID)
    {
        var season = SeasonManager.Inst.seasonRecord;
        return card.isPitcher ? Open(place, align, card, season.FindByPitcher(teamID, card.playerTID)) : Open(place, align, card, season.FindByBatter(teamID, card.playerTID));
    }

    public static ToolTipUI? Open(SceneObject place, ToolTipUI.AlignType align, PlayerBase card, PitcherRecord? record) =>
        Open<SeasonPitcherRecordToolTipUI>(place, align, tip => tip.Apply(card, record));

    public static ToolTipUI? Open(SceneObject place, ToolTipUI.AlignType align, PlayerBase card, BatterRecord? record) =>
        Open<SeasonBatterRecordToolTipUI>(place, align, tip => tip.Apply(card, record));

    static ToolTipUI? Open<T>(SceneObject place, ToolTipUI.AlignType align, Action<T> fill) where T : UIBase
    {
        // The template is found by the class's own name, so renaming T means renaming the template
        // too.
        var tip = ToolTipUI.Active(place, new UIResc("Season/BoxUI", typeof(T).Name), align, force: true);
        // Fills the content only if the first one is a T. Otherwise the tooltip is returned as it
        // is.
        if (tip?.Contents is [T content, ..]) fill(content);
        return tip;
    }
}

/// <summary>A value with its name.</summary>
[Authored("a value with its name")]
public sealed class SeasonToolTipItemUI : UIBase
{
    /// <summary>
    /// Set by the template. Left at Max, the item gets an empty title.
    /// </summary>
    [Authored("what it says")] public SeasonRecordToolTipType type { get; set; } = SeasonRecordToolTipType.Max;
    [Authored] Label? label_Title = null, label_Value = null;

    public void Apply(string title, string value)
    {
        UIUtil.SetText(label_Title, title);
        UIUtil.SetText(label_Value, value);
    }
}

/// <summary>The content of such a tooltip. The template decides which statistics it has.</summary>
public abstract class SeasonRecordToolTipUI<TRecord> : UIBase where TRecord : class
{
    [Authored] Label? label_Name = null;
    [Authored] SeasonToolTipItemUI[] items = [];

    /// <param name="record">Null if the player hasn't played yet.</param>
    public void Apply(PlayerBase? card, TRecord? record)
    {
        if (card == null) return;
        foreach (var item in items)
        {
            // Line is asked even without a record, because the captions don't depend on it.
            var (name, value) = Line(item.type, record);
            // A name of 0 means that this kind of player lacks the statistic: the title is empty,
            // and the value is "0" with a record or "-" without one.
            item.Apply(name == 0 ? "" : Manage.Utility.GetString(name), record == null ? "-" : value);
        }
        UIUtil.SetText(label_Name, card.name);
    }

    /// <summary>
    /// Returns the text with the statistic's name, and its value. Both are empty for one that this kind of player doesn't
    /// have.
    /// </summary>
    protected abstract (int Name, string Value) Line(SeasonRecordToolTipType type, TRecord? record);
}

[Authored("a batter's season")]
public sealed class SeasonBatterRecordToolTipUI : SeasonRecordToolTipUI<BatterRecord>
{
    /// <summary>
    /// With a null record, r?. yields null, which is written as an empty string. Apply shows "-"
    /// instead, so the cases need no check of their own. An average of .3 becomes 0.300.
    /// </summary>
    protected override (int Name, string Value) Line(SeasonRecordToolTipType type, BatterRecord? r) => type switch
    {
        SeasonRecordToolTipType.PlayCount => (TextId.SeasonG, $"{r?.GetRecord(BatterRecord.Type.Game)}"),
        SeasonRecordToolTipType.BSD => (TextId.RecordBB, $"{r?.BSD}"),
        SeasonRecordToolTipType.AVG => (TextId.AVG, $"{r?.AVG:0.000}"),
        SeasonRecordToolTipType.AB => (TextId.AB, $"{r?.AB}"),
        SeasonRecordToolTipType.Hit => (TextId.RecordHits, $"{r?.HIT}"),
        SeasonRecordToolTipType.Homerun => (TextId.RecordHR, $"{r?.GetRecord(BatterRecord.Type.Homerun)}"),
        SeasonRecordToolTipType.RBI => (TextId.RBI, $"{r?.GetRecord(BatterRecord.Type.RBI)}"),
        SeasonRecordToolTipType.Runs => (TextId.RecordR, $"{r?.GetRecord(BatterRecord.Type.Runs)}"),
        SeasonRecordToolTipType.Steal => (TextId.SB, $"{r?.GetRecord(BatterRecord.Type.StealSuccess)}"),
        SeasonRecordToolTipType.StrikeOut => (TextId.SO, $"{r?.GetRecord(BatterRecord.Type.StrikeOut)}"),
        SeasonRecordToolTipType.OBP => (TextId.RecordOBP, $"{r?.OBP:0.000}"),
        SeasonRecordToolTipType.SLG => (TextId.SLG, $"{r?.SLG:0.000}"),
        SeasonRecordToolTipType.OPS => (TextId.OPS, $"{r?.OPS:0.000}"),
        _ => (0, "0"),
    };
}

[Authored("a pitcher's season")]
public sealed class SeasonPitcherRecordToolTipUI : SeasonRecordToolTipUI<PitcherRecord>
{
    /// <summary>
    /// Pitchers read AVG from OBA, with three digits, while ERA and WHIP have two. A type without a
    /// case here, such as RBI, takes the last one.
    /// </summary>
    protected override (int Name, string Value) Line(SeasonRecordToolTipType type, PitcherRecord? r) => type switch
    {
        SeasonRecordToolTipType.ERA => (TextId.SeasonERA, $"{r?.ERA:0.00}"),
        SeasonRecordToolTipType.PlayCount => (TextId.SeasonG, $"{r?.GetRecord(PitcherRecord.Type.Game)}"),
        SeasonRecordToolTipType.Inning => (TextId.SeasonIP, $"{r?.InningString}"),
        SeasonRecordToolTipType.Win => (TextId.RecordW, $"{r?.GetRecord(PitcherRecord.Type.Win)}"),
        SeasonRecordToolTipType.Lose => (TextId.RecordL, $"{r?.GetRecord(PitcherRecord.Type.Lose)}"),
        SeasonRecordToolTipType.Save => (TextId.SV, $"{r?.GetRecord(PitcherRecord.Type.Save)}"),
        SeasonRecordToolTipType.Hold => (TextId.HLD, $"{r?.GetRecord(PitcherRecord.Type.Hold)}"),
        SeasonRecordToolTipType.PStrikeOut => (TextId.K, $"{r?.GetRecord(PitcherRecord.Type.PStrikeOut)}"),
        SeasonRecordToolTipType.PHit => (TextId.SeasonH, $"{r?.GetRecord(PitcherRecord.Type.PHit)}"),
        SeasonRecordToolTipType.PHomerun => (TextId.SeasonHR, $"{r?.GetRecord(PitcherRecord.Type.PHomerun)}"),
        SeasonRecordToolTipType.ER => (TextId.SeasonER, $"{r?.GetRecord(PitcherRecord.Type.ER)}"),
        SeasonRecordToolTipType.BSD => (TextId.SeasonBB, $"{r?.BSD}"),
        SeasonRecordToolTipType.AVG => (TextId.OppAVG, $"{r?.OBA:0.000}"),
        SeasonRecordToolTipType.WHIP => (TextId.RecordWHIP, $"{r?.WHIP:0.00}"),
        _ => (0, "0"),
    };
}
