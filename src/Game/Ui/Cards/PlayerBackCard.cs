/*
 * Keeps a page number over a player's values and fills one of two panels for it. Apply stores the
 * player, collects his valid pitches and goes back to page 0, while OnNext moves on by one page;
 * both end in ShowPage, which picks the panel. ShowPage reads the values in three parts and hands
 * them to ShowPitch or ShowStats. The page count rests on the pitch list and the pitcher flag that
 * Apply sets, and until Apply has stored a player, both panels stay hidden.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// The back of a card, with the player's values on several pages. A pitcher has a page for each of his pitches and one
/// for the other values.
/// </summary>
[Authored("the back of a card")]
public sealed class PlayerBackCard : PlayerCardUI, ICardFace
{
    /// <summary>
    /// Must equal the number of rows in batterRows, because OnNext wraps at this number and
    /// ShowPage uses the page as an index there.
    /// </summary>
    const int BatterPages = 2;

    static readonly PitchStatType[] pitchRows = [PitchStatType.Control, PitchStatType.BallPower, PitchStatType.Movement, PitchStatType.Velocity_Max, PitchStatType.Velocity_Min];

    static readonly PlayerDetailStat[] pitcherRows =
    [
        PlayerDetailStat.P_Stamina, PlayerDetailStat.P_Mental, PlayerDetailStat.D_Stability,
        PlayerDetailStat.D_Agility, PlayerDetailStat.D_ThrowPower, PlayerDetailStat.D_ThrowBalance,
    ];

    /// <summary>
    /// Both pages share one panel, and ShowStats only sets as many rows as the array has. With six
    /// entries each, turning the page replaces all the types that the other page has set.
    /// </summary>
    static readonly PlayerDetailStat[][] batterRows =
    [
        [PlayerDetailStat.B_ContactHit, PlayerDetailStat.B_BatControl, PlayerDetailStat.B_Impact, PlayerDetailStat.B_FollowSwing, PlayerDetailStat.R_RunningSense, PlayerDetailStat.Max],
        [PlayerDetailStat.R_StealSense, PlayerDetailStat.D_Stability, PlayerDetailStat.D_Agility, PlayerDetailStat.D_ThrowPower, PlayerDetailStat.D_ThrowBalance, PlayerDetailStat.Max],
    ];

    [Authored] UnitPlayerUI? uiUnitPlayer = null;
    [Authored("one pitch")] PlayerStatUI? uiBallStat = null;
    [Authored("everything else")] PlayerStatUI? uiStat = null;
    [Authored("takes the touches")] Image? img_Raycast = null;

    // The parts of a value: the card's own, what its owner added, and what its team adds. The last one is shown beside the number.
    static readonly Bit32Flag baseFlag = new(1u << (int)PlayerBase.StatusCategory.Base);
    static readonly Bit32Flag baseAddFlag = new((int)PlayerBase.StatusCategory.Tendency, (int)PlayerBase.StatusCategory.Stuff, (int)PlayerBase.StatusCategory.StuffSet);
    static readonly Bit32Flag addflag = new((int)PlayerBase.StatusCategory.TeamBuff, (int)PlayerBase.StatusCategory.UniformBadgeSet);

    /// <summary>
    /// In the order of the enum. The position in this list is also the number of the pitch's page.
    /// </summary>
    readonly List<PitchType> lstPitchType = [];
    bool isPitcher;
    int pitchCount => lstPitchType.Count;

    /// <summary>
    /// Counts from 0. For a pitcher, the value pitchCount itself stands for the page with his other
    /// values.
    /// </summary>
    public int currIndex { get; private set; }

    public static string GetTemplateName(int cardKind) => PlayerDefineKindTBL.GetBackCardPrefabName(cardKind);

    public override void Apply(PlayerBase? pBase)
    {
        base.Apply(pBase);
        if (pBase == null) return;
        currIndex = 0;
        isPitcher = pBase.isPitcher;
        lstPitchType.Clear();
        for (var pitch = PitchType.Pitch01; pitch < PitchType.Max; pitch++)
            if (pBase.IsValidPitch(pitch)) lstPitchType.Add(pitch);
        uiUnitPlayer?.Apply(pBase);
        ShowPage();
    }

    /// <summary>Shows the next page; after the last one the first one again.</summary>
    [Authored]
    public void OnNext()
    {
        // A pitcher with 3 pitches has 4 pages: 0 to 2 are pitches, 3 is the rest, and (3 + 1) % 4
        // leads back to 0.
        currIndex = (currIndex + 1) % (isPitcher ? pitchCount + 1 : BatterPages);
        ShowPage();
    }

    public void ResetStatUI()
    {
        UIUtil.SetActive(uiBallStat, false);
        UIUtil.SetActive(uiStat, false);
    }

    void ShowPage()
    {
        ResetStatUI();
        // A pitcher without a valid pitch gets 0 < 0 here, so his only page is the one with the
        // other values.
        bool isPitch = isPitcher && currIndex < pitchCount;
        var panel = isPitch ? uiBallStat : uiStat;
        if (panel == null || playerBase?.playerStatus is not { } status) return;
        panel.SetActive(true);
        StatUnit own = status.GetStatUnit(baseFlag.value, false), raised = status.GetStatUnit(baseAddFlag.value, false), team = status.GetStatUnit(addflag.value, false);
        if (isPitch) ShowPitch(panel, lstPitchType[currIndex], own, raised, team);
        else ShowStats(panel, isPitcher ? pitcherRows : batterRows[currIndex], own, raised, team);
    }

    void ShowPitch(PlayerStatUI panel, PitchType pitch, StatUnit own, StatUnit raised, StatUnit team)
    {
        // playerBase can't be null here, as ShowPage only goes on after reading its status.
        panel.SetPitchInfo(pitch, playerBase!.GetPitchTID(pitch));
        for (int row = 0; row < pitchRows.Length; row++) panel.SetType(row, pitchRows[row]);
        panel.ApplyPitch(own, pitch, null, raised);
        panel.SetAddPitchStat(team);
    }

    static void ShowStats(PlayerStatUI panel, PlayerDetailStat[] rows, StatUnit own, StatUnit raised, StatUnit team)
    {
        for (int row = 0; row < rows.Length; row++) panel.SetType(row, rows[row]);
        panel.ApplyStat(own, null, raised);
        panel.SetAddStat(team);
    }

    public override void SetRaycast(bool isRaycast) => TakeTouches(img_Raycast, isRaycast);

    [Authored]
    public void OnClickCard() => onClickCard?.Invoke(playerBase);
}
