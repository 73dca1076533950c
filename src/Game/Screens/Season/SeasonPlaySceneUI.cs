/*
 * Joins the simulation view, the score board and both clubs' score panels into one page and passes
 * their events on to callbacks. Init wires the children once. Apply then fills the whole page for
 * the match found by NextMatch, while Adjust refreshes only the parts that change during a game.
 * The waiting timer belongs to the base class: Apply stops it, and so does Adjust once the match
 * has ended.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Season;

namespace Ballclub;

/// <summary>A game of the season that the server simulates, between the panels of both clubs.</summary>
[Authored("a season game that is watched")]
public sealed class SeasonPlaySceneUI : JoinableMatchUI
{
    [Authored] ClubHalvesUI? halves = null;
    [Authored] PlaySimulationUI? simulationUI = null;
    [Authored] SeasonTeamScoreUI? homeScoreUI = null, awayScoreUI = null;
    [Authored] SeasonScoreBoardUI? scoreBoardUI = null;

    public Action? onEnterSimul { get; set; }
    public Action? onClickAction { get; set; }
    public Action? onClickRecord { get; set; }
    public Action? onClickBack { get; set; }
    public Action<SeriesType>? onOpenRoundBox { get; set; }
    public Action? onOpenCancelBox { get; set; }
    public Action<int>? onChangeRoster { get; set; }
    public Action? onOpenClearBox { get; set; }
    public Action<FieldType>? onOpenTeamInfo { get; set; }
    public Action<int>? onClickTeamRank { get; set; }

    static SeasonManager seasonMgr => SeasonManager.Inst;

    public override void Init()
    {
        // Most of these lambdas read the page's callbacks when the event occurs, so the scene can
        // set them after Init.
        if (simulationUI != null)
        {
            simulationUI.Init();
            simulationUI.onOpenTeamInfo = side => onOpenTeamInfo?.Invoke(side);
            simulationUI.onChangeRoster = roster => onChangeRoster?.Invoke(roster);
            simulationUI.onOpenRoundBox = series => onOpenRoundBox?.Invoke(series);
            simulationUI.onOpenClearBox = () => onOpenClearBox?.Invoke();
            simulationUI.onEnterSimul = () => onEnterSimul?.Invoke();
            // The names cross here: the view's onEnterAction is the button press and goes to
            // onClickAction, not to the inherited onEnterAction. The scene answers the press by
            // starting the waiting timer.
            simulationUI.onEnterAction = () => onClickAction?.Invoke();
            simulationUI.onCancelAction = OnEnterStopAction;
            simulationUI.onOpenCancelBox = () => onOpenCancelBox?.Invoke();
            simulationUI.onClickCard = OnClickCard;
        }
        if (scoreBoardUI != null) scoreBoardUI.onClickRecord = () => onClickRecord?.Invoke();
        foreach (var panel in new[] { awayScoreUI, homeScoreUI })
            if (panel != null) panel.onClickTeamRank = team => onClickTeamRank?.Invoke(team);
    }

    public void Apply()
    {
        // Without a match the club panels keep their content, but the simulation and the score
        // board below are still updated.
        if (NextMatch() is { } match)
        {
            awayScoreUI?.Apply(match.awayTeamID);
            homeScoreUI?.Apply(match.homeTeamID);
            halves?.Apply(TeamListTBL.GetData(match.awayTeamID), TeamListTBL.GetData(match.homeTeamID));
            // Takes the home club first, unlike halves.Apply above, which takes the away club
            // first. Both are plain integers, so the compiler wouldn't notice a swap.
            simulationUI?.SetTeamInfo(match.homeTeamID, match.awayTeamID);
        }
        simulationUI?.Apply(seasonMgr.matchDetail);
        ApplyScoreBoard();
        StopTimer();
    }

    public void Adjust()
    {
        simulationUI?.Adjust();
        ApplyScoreBoard();
        // Any status other than End leaves the timer running, so a refresh during the wait doesn't
        // cut it short.
        if (seasonMgr.matchDataMgr.matchStatus == MatchNetStatus.End) StopTimer();
    }

    static SeasonMatch? NextMatch()
    {
        // In the pennant race the current round and the player's club are enough to find the
        // match.
        if (!seasonMgr.isPlayOff) return seasonMgr.FindMatchByTeamID(seasonMgr.seasonInfo.roundNo, seasonMgr.myTeamID, isForce: true);
        // In the post-season the club's seed leads to the match one round after its own number:
        // roundNo 0 looks up round 1. Without a seed or a match the result is null.
        if (seasonMgr.FindPostSeedByTeamID(seasonMgr.myTeamID) is not { } seed || seasonMgr.FindPostMatchByRoundNo(seed.roundNo + 1) is not { } match) return null;
        // Translates the bracket places into team IDs and stores them in the match, where Apply
        // reads them. A place without a club becomes 0.
        match.homeTeamID = seed.GetTeamByPrimaryNo(match.homePrimaryNo)?.teamID ?? 0;
        match.awayTeamID = seed.GetTeamByPrimaryNo(match.awayPrimaryNo)?.teamID ?? 0;
        return match;
    }

    /// <summary>
    /// The second argument is true only if the home team exists and is the player's own.
    /// </summary>
    void ApplyScoreBoard() => scoreBoardUI?.Apply(seasonMgr.matchDataMgr?.gameLoader, seasonMgr.matchDataMgr?.teamMgr.homeTeam is { myTeam: true });

    public void SetOffStopIcon() => simulationUI?.SetStopIcon(false);

    // --- Buttons

    ToolTipUI? OnClickCard(PlayerBase card, SceneObject place)
    {
        // Before a game is loaded there is no team to look up, so the click gives no sound and no
        // tooltip.
        if (seasonMgr.matchDataMgr?.gameLoader is not { } game) return null;
        AppSound.PlayUISound(UIEffectSound.Select);
        // Pitchers open to CenterLeft, left-handed batters to UpLeft and the rest to UpRight,
        // including batters without playerData.
        var side = card.isPitcher ? ToolTipUI.AlignType.CenterLeft : card.playerData?.IsLeftHand == true ? ToolTipUI.AlignType.UpLeft : ToolTipUI.AlignType.UpRight;
        // The pitcher belongs to the team in the field and the batter to the one at bat, so the
        // club follows from the card and the current half-inning.
        return SeasonRecordToolTips.Open(place, side, card, (card.isPitcher ? game.defTeam : game.atkTeam)?.teamTID ?? 0);
    }

    public override bool Shuts() => simulationUI?.Shuts() == true;

    [Authored] public void OnClickBack() => onClickBack?.Invoke();
}
