/*
 * Fills the line score and the cards of the coming batters when the match enters ChangeInning.
 * Apply takes the clubs and score from TheMatch, gives each club to its TeamInfo row, and then
 * takes the batters from the club now in the field. The nested TeamInfo writes one club's innings
 * and totals, and NextBatter draws one card with that player's figures. The rows read the score
 * from TheMatch themselves, so it must be available there as well.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Between two half innings: the line score, and who bats next.</summary>
[Authored("the line score between two half innings")]
public sealed class GameInningChangeUI : UIBase, IGameStateUI
{
    const int Top = TextId.TopOfInningN, Bottom = TextId.BottomOfInningN, OrderSize = 9;

    [Authored] TeamInfo? uiAway = null, uiHome = null;
    [Authored] Label? txtInning = null;
    [Authored] NextBatter[] nextBatters = [];
    [Authored] RawImage? texNextTeamBg = null;

    public void OnEnter(GameStateType state)
    {
        SetActive(state);
        if (isActive) Apply();
    }

    public void SetActive(GameStateType state) => SetActive(state == GameStateType.ChangeInning);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }

    public void Apply()
    {
        if (TheMatch.gameMgr is not { } match) return;
        var score = match.gameInfo.gameScore;
        uiAway?.Apply(match.awayTeam.teamInfo, isHome: false);
        uiHome?.Apply(match.homeTeam.teamInfo, isHome: true);
        UIUtil.SetText(txtInning, score.inningType == InningType.Top ? Top : Bottom, score.inning);
        // The fielding club is taken as the next to bat, so this must run while defenseTeam still
        // means the side that fielded in the half just played.
        var next = match.defenseTeam;
        // The order wraps after nine places. With curBattingOrder 7 and three cards, the indexes
        // are 7, 8 and 0.
        for (int i = 0; i < nextBatters.Length; i++) nextBatters[i].Apply(next.FindBatterByIndex((next.curBattingOrder + i) % OrderSize));
        ClubArt.Show(texNextTeamBg, "NEXT", next.teamInfo.teamGroupTID);
    }

    /// <summary>A club's row in the line score.</summary>
    public sealed class TeamInfo
    {
        const int Scored = ColourId.Gold, Nothing = ColourId.Dim;

        [Authored] Label? txtTeamName = null, txtBigR = null, txtR = null, txtH = null, txtE = null, txtB = null;
        [Authored("a cell for each inning")] Label[] txtScores = [];
        [Authored] RawImage? textureBg = null;
        [Authored] Emblem3DUnit? unitEmblem = null;
        [Authored] SceneObject? goIsMyTeam = null;

        public void Apply(Match.TeamInfo teamInfo, bool isHome)
        {
            if (TheMatch.gameScore is not { } score) return;
            // While the visitors bat, the home team hasn't played its half of this inning yet.
            int played = isHome && score.inningType == InningType.Top ? score.inning - 1 : score.inning;
            for (int i = 0; i < txtScores.Length; i++)
            {
                // Cells count from 0 but innings from 1, so cell 0 asks for inning 1. A cell
                // beyond the played innings isn't looked up. It gets 0 runs, which leaves its text
                // empty and its colour dim.
                int runs = i < played ? score.GetInningScore(i + 1, isAway: !isHome) : 0;
                UIUtil.SetText(txtScores[i], i < played ? NumberTexts.Of(runs) : "");
                // A played inning without runs shows its 0 in the dim colour. Gold needs at least
                // one run.
                UIUtil.SetColor(txtScores[i], runs > 0 ? Scored : Nothing);
            }
            var line = isHome ? score.homeRecord : score.awayRecord;
            UIUtil.SetText(txtTeamName, Manage.Utility.GetTeamnameString(teamInfo.teamGroupTID));
            UIUtil.SetText(txtBigR, NumberTexts.Of(line.runs));
            UIUtil.SetText(txtR, NumberTexts.Of(line.runs));
            UIUtil.SetText(txtH, NumberTexts.Of(line.hits));
            UIUtil.SetText(txtE, NumberTexts.Of(line.errors));
            UIUtil.SetText(txtB, NumberTexts.Of(line.balls));
            ClubArt.Show(textureBg, "RESULT", teamInfo.teamGroupTID);
            ClubArt.ShowEmblem(unitEmblem, teamInfo.teamTID, isHome);
            UIUtil.SetActive(goIsMyTeam, teamInfo.isUserTeam);
        }
    }

    /// <summary>One of the next batters: his card, with his results in this match.</summary>
    public sealed class NextBatter
    {
        [Authored] SceneObject? goCardRoot = null, record = null;
        [Authored] Label? txtBatterRecord = null;

        public void Apply(Match.Player? player)
        {
            // Without a player the place keeps the card and text it had.
            if (player == null) return;
            Card.CardObjects.CreatePlayerCard(goCardRoot, player.playerBase)?.SetRaycast(false);
            // Only batters show the hits and at-bats. The text is still written for a pitcher, but
            // its record object is off.
            UIUtil.SetActive(record, !player.playerBase.isPitcher);
            // Hits come first, then at-bats. A player with no batting record yet reads 0 / 0.
            UIUtil.SetText(txtBatterRecord, $"{player.batterRec?.HIT ?? 0} / {player.batterRec?.AB ?? 0}");
        }
    }
}
