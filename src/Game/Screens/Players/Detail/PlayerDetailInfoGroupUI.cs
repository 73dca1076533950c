/*
 * Fills the ability page from a DetailInfo. The page loads the card, shows either the pitcher
 * group or the batter group, fills only that one, and then fills the records. Both groups pass the
 * card to their PlayerDetailStatItemUI items, which split an ability into base, tendency and
 * equipment, and they take the grades of positions from the DetailInfo. Init has to run before
 * Apply, because it makes the pool that the rows for pitches come from. Records that arrive later
 * are shown by ApplyRecords without filling the rest again.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerDetail;

namespace Ballclub;

/// <summary>
/// The page with a card's abilities. Each one shows how much the tendency tree and the equipment add. Pitches or
/// positions follow, then the records.
/// </summary>
[Authored("the page of a card's abilities")]
public sealed class PlayerDetailInfoGroupUI : PlayerDetailPageUI
{
    [Authored] SceneObject cardRoot = null!;
    [Authored] PlayerDetailPitcherGroupUI pitcherGroupUI = null!;
    [Authored] PlayerDetailBatterGroupUI batterGroupUI = null!;
    [Authored] PlayerDetailRecordGroupUI recordUI = null!;

    public override void Init()
    {
        pitcherGroupUI.Init();
        recordUI.Init();
    }

    public void Apply(DetailInfo info)
    {
        // Without a card the page stays as it was. The groups below depend on this check, since
        // they use info.playerBase without testing it for null.
        if (info.playerBase is not { } card) return;
        Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind)?.Apply(card);
        pitcherGroupUI.SetActive(card.isPitcher);
        batterGroupUI.SetActive(!card.isPitcher);
        if (card.isPitcher) pitcherGroupUI.Apply(info);
        else batterGroupUI.Apply(info);
        recordUI.Apply(info);
    }

    /// <summary>Shows the records, which arrive after the page was opened.</summary>
    public void ApplyRecords() => recordUI.Refresh();

    public override void Refresh(PlayerInfo info) => Apply(info.detailInfo);
}

[Authored("what a pitcher can do")]
public sealed class PlayerDetailPitcherGroupUI : UIBase
{
    /// <summary>If a pitcher has more pitches than this, the rows are lower.</summary>
    const int Usual = 6;
    const float UsualHeight = 46, LowHeight = 34;

    [Authored("the pitches go below it")] SceneObject goBallRoot = null!;
    [Authored("what makes a pitch good")] SceneObject? goToolTip = null;
    [Authored] PlayerDetailStatItemUI[] statItemUIs = [];
    [Authored("positions that he can play")] PlayerDetailPosItemUI[] posItemUIs = [];

    GameObjectPool? goBall;

    /// <summary>
    /// A repeated Init keeps the first pool, and with it the rows that already exist.
    /// </summary>
    public override void Init() => goBall ??= GameObjectPool.MakeComponent(Object, new UIResc("PlayerDetailUI", "PitcherBallItemUI").GetObject(), 8, 1);

    public void Apply(DetailInfo info)
    {
        SetBall(info);
        SetPosition(info);
        foreach (var item in statItemUIs) item.Apply(info.playerBase!);
    }

    void SetBall(DetailInfo info)
    {
        // Takes away the rows of the last call first. Apply runs at every refresh, so the rows
        // would pile up otherwise.
        goBall?.Remove(goBallRoot);
        var pitches = info.pitchStatValues ?? [];
        // Counts only the entries that hold a pitch, as the array has gaps. Six pitches keep the
        // height of 46; a seventh lowers all rows to 34.
        float height = pitches.Count(static pitch => pitch.pitchTID > 0) > Usual ? LowHeight : UsualHeight;
        for (int i = 0; i < pitches.Length; i++)
        {
            // A pitchTID below 1 marks a gap. It is tested first, so that no row is taken from the
            // pool for it. The index still moves on, because it is also the PitchType of the
            // pitch.
            if (pitches[i].pitchTID < 1 || goBall?.AddChild<PitcherBallItemUI>(goBallRoot) is not { } row) continue;
            row.Object.MakeRect().Height = height;
            row.Apply(info.playerBase, pitches[i], (PitchType)i);
        }
    }

    void SetPosition(DetailInfo info)
    {
        int shown = 0;
        // Packs the positions that have a value above 0 into the first items, in the order of the
        // enum. If only two positions have one, they fill items 0 and 1, shown ends at 2, and the
        // loop below hides the others. The search stops when the items run out, so further
        // positions are left out.
        for (var position = PlayerPosition.P; position <= PlayerPosition.CP && shown < posItemUIs.Length; position++)
            if (info.GetPositionDataByValue(position) is > 0 and var value) posItemUIs[shown++].Apply(position, value);
        for (int i = 0; i < posItemUIs.Length; i++) posItemUIs[i].SetActive(i < shown);
    }

    [Authored]
    public void OnClickToolTip()
    {
        if (goToolTip != null) ToolTipUI.Active(goToolTip, TextId.ControlKeepsAPitchOnTarget, ToolTipUI.AlignType.UpLeft, world: false, force: true);
    }
}

[Authored("what a batter can do")]
public sealed class PlayerDetailBatterGroupUI : UIBase
{
    [Authored] Label? label_Speed = null;
    [Authored("what the abilities are for")] SceneObject? goToolTip = null;
    [Authored] PlayerDetailStatItemUI[] statItemUIs = [];
    [Authored] PlayerDetailBatterItemUI[] batterItemUIs = [];

    public void Apply(DetailInfo info)
    {
        var card = info.playerBase!;
        foreach (var item in statItemUIs) item.Apply(card);
        // Each item brings its own position from the scene. Unlike the pitcher's positions, these
        // are not packed or hidden, so a value of 0 gets a grade too.
        foreach (var item in batterItemUIs) item.Apply(info.GetPositionDataByValue(item.posType));
        UIUtil.SetText(label_Speed, $"{Manage.Utility.GetPlayerStatName(PlayerDetailStat.R_Speed)} {card.GetStat(PlayerDetailStat.R_Speed)}");
    }

    [Authored]
    public void OnClickToolTip()
    {
        if (goToolTip != null) ToolTipUI.Active(goToolTip, TextId.ContactAndControlHelpToReach, ToolTipUI.AlignType.UpCenter, world: false, force: true);
    }
}

/// <summary>How well a batter plays a position.</summary>
[Authored("a position with its grade")]
public sealed class PlayerDetailBatterItemUI : UIBase
{
    [Authored] Label? label_Pos = null;
    [Authored] Label? label_Grade = null;
    [Authored] public PlayerPosition posType = PlayerPosition.None;

    public void Apply(int value)
    {
        UIUtil.SetText(label_Pos, Manage.Utility.GetPositionNameENG(posType));
        // A value below 0 is looked up as 0. If the table has no row for the value, the grade's
        // text and colour stay as they are.
        if (PlayerDefinePositionGradeTBL.GetData(Math.Max(value, 0)) is not { } grade) return;
        UIUtil.SetText(label_Grade, grade.gradeName);
        UIUtil.SetColor(label_Grade, grade.gradeColorID);
    }
}

/// <summary>How well a pitcher suits a role.</summary>
[Authored("a pitcher's role with its grade")]
public sealed class PlayerDetailPosItemUI : UIBase
{
    [Authored] Label? label_Title = null;
    [Authored] Label? label_Value = null;

    public void Apply(PlayerPosition position, int value)
    {
        UIUtil.SetText(label_Title, Manage.Utility.GetPositionNameENG(position));
        // The grade is searched by value in the pitchers' own table, not in the one that batters
        // use. Without a match only the title changes.
        if (PlayerDefinePitchGradeTBL.GetDataByValue(value) is not { } grade) return;
        UIUtil.SetText(label_Value, grade.gradeStringID);
        UIUtil.SetColor(label_Value, grade.gradeColorID);
    }
}

/// <summary>An ability and where its value comes from. A tap explains it.</summary>
[Authored("an ability by its sources")]
public sealed class PlayerDetailStatItemUI : UIBase
{
    /// <summary>
    /// Masks with one bit for each StatusCategory, as GetStatUnit takes several sources at once.
    /// Equipment joins the bits of Stuff and StuffSet, so both are shown as one number.
    /// </summary>
    const uint Base = 1u << (int)PlayerBase.StatusCategory.Base, Tendency = 1u << (int)PlayerBase.StatusCategory.Tendency,
        Equipment = 1u << (int)PlayerBase.StatusCategory.Stuff | 1u << (int)PlayerBase.StatusCategory.StuffSet;
    const float Faint = 0.4f;

    [Authored("which ability")] public PlayerDetailStat unitStatType = PlayerDetailStat.Max;
    [Authored("where its explanation lies")] ToolTipUI.AlignType toolTipAlign = ToolTipUI.AlignType.UpCenter;
    [Authored] SceneObject? goToolTip = null;
    [Authored] PlayerStatUI? uiBaseStat = null;
    [Authored] PlayerStatUI? uiTendencyStat = null;
    [Authored] PlayerStatUI? uiStuffStat = null;

    public void Apply(PlayerBase card)
    {
        // The missing format marks the base value: it is shown without a plus and is never made
        // faint.
        Show(uiBaseStat, Base, null);
        Show(uiTendencyStat, Tendency, Manage.Utility.GetString(TextId.PlusN));
        Show(uiStuffStat, Equipment, Manage.Utility.GetString(TextId.PlusN));

        // Asks the card for the part of its abilities that comes from the given sources, and shows
        // this item's ability from it. If the card has no status, unit is null; the comparison
        // with 0 is then false, and an added part gets the alpha of 0.4.
        void Show(PlayerStatUI? panel, uint sources, string? format)
        {
            var unit = card.playerStatus?.GetStatUnit(sources, isNeedLimit: false);
            panel?.SetType(0, unitStatType);
            panel?.ApplyStat(unit, format);
            // The part is faint if nothing comes from there yet.
            if (format != null && panel?.Object.Get<CanvasGroup>() is { } group) group.Alpha = unit?.Get(unitStatType) > 0 ? 1 : Faint;
        }
    }

    [Authored]
    public void OnClickToolTip()
    {
        // The help texts are found by position, so the order of the enum has to match the tables.
        // Batter abilities use their enum value itself as the index; fielder abilities count from
        // D_Stability, which has index 0. An ability without an explanation gives 0, which is
        // turned into an empty text below and not looked up.
        int text = unitStatType switch
        {
            >= PlayerDetailStat.B_ContactHit and <= PlayerDetailStat.R_StealSense => TextId.BatterAbilityHelp[(int)unitStatType],
            >= PlayerDetailStat.D_Stability and <= PlayerDetailStat.D_ThrowBalance => TextId.FielderAbilityHelp[unitStatType - PlayerDetailStat.D_Stability],
            PlayerDetailStat.P_Stamina => TextId.HowLongThePitcherLasts,
            PlayerDetailStat.P_Mental => TextId.SteadiesTheReleaseWithRunners,
            _ => 0,
        };
        if (goToolTip != null) ToolTipUI.Active(goToolTip, text == 0 ? "" : Manage.Utility.GetString(text), toolTipAlign, world: false, force: true);
    }
}
