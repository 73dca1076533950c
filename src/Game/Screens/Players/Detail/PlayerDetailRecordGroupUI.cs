/*
 * Shows a card's statistics under three tabs. Apply keeps the DetailInfo and opens the season;
 * taps and Refresh also end in Show, which remembers the open tab, so that data arriving late
 * fills the tab that the player is looking at. Show takes the values from the real season's array
 * or from two lines of lstRecord, and RecordItemUI names and formats them. Everything relies on
 * the order of PlayerBaseRecord, where the statistics of batters come first and those of pitchers
 * follow.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>
/// A card's statistics: in the season and in ranked matches, each for now and in total, and those of the real season that
/// the card stands for.
/// </summary>
[Authored("a card's statistics")]
public sealed class PlayerDetailRecordGroupUI : UIBase
{
    /// <summary>
    /// The numbers of the tabs are also the indexes into img_Tab, label_Tab and CardRecordTabs, and
    /// the values that OnClickTab receives. They have to change together.
    /// </summary>
    const int Season = 0, Versus = 1, Record = 2, Chosen = ColourId.On, NotChosen = ColourId.Dim;

    [Authored] UISpriteAtlas[] img_Tab = [];
    [Authored] Label[] label_Tab = [];
    [Authored] Label? label_Total = null;
    [Authored("the sums; the real season has none")] SceneObject? goTotalCareer = null;
    [Authored] RecordItemUI[] recordItemUIs = [];
    [Authored] RecordItemUI[] totalRecordItemUIs = [];

    int type;
    /// <summary>
    /// Kept from the last Apply, because tabs and late answers read from it again.
    /// </summary>
    DetailInfo? detailInfo;

    /// <summary>
    /// Where the card's statistics start in PlayerBaseRecord: at 0 for a batter, at gap for a
    /// pitcher. Item i therefore shows the statistic First + i. Before the first Apply it is 0.
    /// </summary>
    int First => detailInfo?.isPitcher == true ? RecordItemUI.gap : 0;

    public override void Init()
    {
        for (int i = 0; i < label_Tab.Length; i++) UIUtil.SetText(label_Tab[i], TextId.CardRecordTabs[i]);
        UIUtil.SetText(label_Total, TextId.Total);
    }

    public void Apply(DetailInfo? info)
    {
        if (info == null) return;
        detailInfo = info;
        // Every new DetailInfo starts on the season tab, whichever tab was open before.
        Show(Season);
    }

    /// <summary>Called when the server has sent the statistics.</summary>
    public void Refresh() => Show(type);

    [Authored]
    public void OnClickTab(int tab)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        Show(tab);
    }

    void Show(int tab)
    {
        // Stored before anything is drawn, since the loop compares with it and a later Refresh
        // repeats it.
        type = tab;
        for (int i = 0; i < img_Tab.Length; i++)
        {
            UIUtil.SetSpritePatchImage(img_Tab[i], SpriteAtlasType.Common_New, i == type ? "tab_on" : "tab_off");
            // If there are fewer labels than images, this gives null instead of running past the
            // end.
            UIUtil.SetColor(label_Tab.ElementAtOrDefault(i), i == type ? Chosen : NotChosen);
        }
        UIUtil.SetActive(goTotalCareer, type != Record);
        if (type == Record) ShowRealSeason();
        else ShowCareer(type == Versus ? 2 : 0);
    }

    void ShowRealSeason()
    {
        if (detailInfo?.playerBase?.playerBaseRecord is not { } season) return;
        // This array covers the statistics of batters and pitchers alike, so its index needs the
        // offset too. It has to reach at least First plus the number of items.
        for (int i = 0; i < recordItemUIs.Length; i++) recordItemUIs[i].Apply((PlayerBaseRecord)(First + i), season.baseRecord[First + i]);
    }

    void ShowCareer(int line)
    {
        // All four lines must be there, because ranked matches read up to index 3. A shorter list
        // is treated like a missing one.
        if (detailInfo?.lstRecord is not { Count: > 3 } records)
        {
            // Shows only the names of the statistics until the answer arrives.
            for (int i = 0; i < recordItemUIs.Length; i++) recordItemUIs[i].Clear((PlayerBaseRecord)(First + i));
            foreach (var item in totalRecordItemUIs) item.Clear(PlayerBaseRecord.Max);
            return;
        }
        Fill(recordItemUIs, records[line]);
        Fill(totalRecordItemUIs, records[line + 1]);
    }

    /// <summary>
    /// The place of a value in the array decides which statistic it is, so Values has to keep the
    /// order of the enum. The shorter length sets the limit: with 13 values and 10 items, the first
    /// 10 are shown. A record of an unknown kind gives no values and changes nothing.
    /// </summary>
    void Fill(RecordItemUI[] items, IRecord record)
    {
        var values = Values(record);
        for (int i = 0; i < Math.Min(items.Length, values.Length); i++) items[i].Apply((PlayerBaseRecord)(First + i), values[i]);
    }

    /// <summary>Returns the values in the order of <see cref="PlayerBaseRecord"/>.</summary>
    static float[] Values(IRecord record) => record switch
    {
        BatterRecord b =>
        [
            b.GetRecord(BatterRecord.Type.Game), b.AB, b.AVG, b.HIT, b.GetRecord(BatterRecord.Type.Homerun), b.GetRecord(BatterRecord.Type.RBI),
            b.GetRecord(BatterRecord.Type.Runs), b.GetRecord(BatterRecord.Type.Balls), b.GetRecord(BatterRecord.Type.StealSuccess),
            b.GetRecord(BatterRecord.Type.StrikeOut), b.OBP, b.SLG, b.OPS,
        ],
        PitcherRecord p =>
        [
            p.GetRecord(PitcherRecord.Type.Game), p.Inning, p.ERA, p.GetRecord(PitcherRecord.Type.Win), p.GetRecord(PitcherRecord.Type.Lose),
            p.GetRecord(PitcherRecord.Type.Hold), p.GetRecord(PitcherRecord.Type.Save), p.GetRecord(PitcherRecord.Type.PHomerun),
            p.GetRecord(PitcherRecord.Type.ER), p.GetRecord(PitcherRecord.Type.PStrikeOut), p.BSD, p.OBA, p.WHIP,
        ],
        _ => [],
    };
}

/// <summary>A statistic. If its value is abbreviated, a tap shows the whole number.</summary>
[Authored("a statistic with its name")]
public sealed class RecordItemUI : UIBase
{
    /// <summary>Values from this number on are abbreviated.</summary>
    const int standard = 1000;
    /// <summary>The number of statistics for batters. Those for pitchers follow after them.</summary>
    public const int gap = (int)PlayerBaseRecord.P_GAME;

    [Authored] SceneObject? goTooltip = null;
    [Authored] Label? label_Title = null;
    [Authored] Label label_Value = null!;

    /// <summary>
    /// The long form of the value from the last Apply, kept for the tap. Clear leaves it alone, but
    /// switches the button off.
    /// </summary>
    string toolTipStr = "";

    /// <summary>
    /// Formats the value twice, short for the label and in full for the tooltip. The label can be
    /// tapped only from 1000 on: 999 can't, 1250 can.
    /// </summary>
    public void Apply(PlayerBaseRecord type, float value)
    {
        UIUtil.SetText(label_Title, TitleOf(type));
        UIUtil.SetText(label_Value, TextOf(type, value, isShort: true));
        toolTipStr = TextOf(type, value, isShort: false);
        UIUtil.SetButtonEnabled(label_Value.Object, value >= standard);
    }

    /// <summary>
    /// Shows a dash for a value that isn't known, and switches the button off so that a tap can't
    /// bring up the text of an earlier value.
    /// </summary>
    public void Clear(PlayerBaseRecord type)
    {
        UIUtil.SetText(label_Title, TitleOf(type));
        UIUtil.SetText(label_Value, "-");
        UIUtil.SetButtonEnabled(label_Value.Object, false);
    }

    /// <summary>
    /// Returns the statistic's name. Games and walks have the same name for batters and pitchers. A pitcher's walks
    /// include the batters that he has hit.
    /// </summary>
    static string TitleOf(PlayerBaseRecord type) => type switch
    {
        < PlayerBaseRecord.P_GAME => Manage.Utility.GetString(TextId.BatterRecords[(int)type]),
        PlayerBaseRecord.P_GAME => Manage.Utility.GetString(TextId.RecordG),
        <= PlayerBaseRecord.P_SO => Manage.Utility.GetString(TextId.PitcherRecords[type - PlayerBaseRecord.P_INNING]),
        PlayerBaseRecord.P_BSD => Manage.Utility.GetString(TextId.RecordBB),
        PlayerBaseRecord.P_OBA => Manage.Utility.GetString(TextId.OppAVG),
        PlayerBaseRecord.P_WHIP => Manage.Utility.GetString(TextId.RecordWHIP),
        _ => "",
    };

    /// <summary>
    /// isShort matters only for innings and for plain counts; averages read the same either way.
    /// Counts arrive as float, and the cast cuts off any fraction.
    /// </summary>
    public static string TextOf(PlayerBaseRecord type, float value, bool isShort) => type switch
    {
        PlayerBaseRecord.B_AVG or PlayerBaseRecord.B_OBP or PlayerBaseRecord.B_SLG or PlayerBaseRecord.B_OPS or PlayerBaseRecord.P_OBA or PlayerBaseRecord.P_WHIP => value.ToString("0.000"),
        PlayerBaseRecord.P_ERA => value.ToString("0.00"),
        PlayerBaseRecord.P_INNING => Manage.Utility.GetInningString(value, force: !isShort),
        _ => isShort ? Manage.Utility.GetNotationString((int)value) : Manage.Utility.GetMoneyText((int)value),
    };

    [Authored]
    public void OnClickToolTip()
    {
        if (goTooltip != null) ToolTipUI.Active(goTooltip, toolTipStr, ToolTipUI.AlignType.UpCenter, world: false, force: true);
    }
}
