/*
 * Shows the state of the match on a board in the park. Init fits the display to the board's
 * surface, and the first OnEnter that finds a match calls Initialize for names, emblems and
 * colours. Later state changes call Apply, which reads the match and passes the values to the
 * nested classes, each of which fills one area. Nothing is refreshed between those states except
 * the clock, which runs in Frame.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.UnitEnum;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The scoreboard in the park: line score, both line-ups, the count, and who is at bat. Every park shows the same one.</summary>
[Authored("the scoreboard in the park")]
public sealed class StadiumDisplay : UIBase, IGameStateUI, IFrame
{
    /// <summary>How many metres in front of the board's surface this is drawn.</summary>
    const float Before = 0.15f;

    [Authored] TeamInfoUI? teamInfoUI = null;
    [Authored] TeamRosterUI awayRosterUI = new(), homeRosterUI = new();
    [Authored] InningScoreBoardUI inningScoreUI = new();
    [Authored] RHEBUI? rhebUI = null;
    [Authored] CountUI? countUI = null;
    [Authored] PlayerUI? batterUI = null;
    [Authored] SubDisplayUI? subDisplayUI = null;
    [Authored] TimeUI? timeUI = null;

    /// <summary>
    /// Stays false as long as there is no match, so each OnEnter tries again until Initialize
    /// succeeds.
    /// </summary>
    bool isInit;

    /// <summary>Places and scales this display to cover the surface of the park's board.</summary>
    public override void Init()
    {
        base.Init();
        // Without a board below the parent, the display keeps the position and scale it has.
        if (Object.Parent?.GetBelow<ParkBoard>() is not { } board) return;
        var turn = board.Object.Rotation;
        var size = Object.MakeRect().Size;
        Object.Rotation = turn;
        // The scale is the board's extent divided by the display's own size. A board 20 wide and a
        // display 1000 wide give 0.02.
        Object.LocalScale = new Vector3(board.extent / size, 1);
        // The display's centre goes half the board's height above the board's position. It then
        // moves back along the board's forward axis, so that the two surfaces don't lie in the
        // same plane.
        Object.Position = board.Object.Position + new Vector3(0, board.extent.Y / 2, 0) - Vector3.Transform(Vector3.UnitZ, turn) * Before;
    }

    public void OnEnter(GameStateType state)
    {
        // This has to come before Apply, as it gives the line-up rows the colours that SetSelect
        // uses.
        if (!isInit) Initialize();
        switch (state)
        {
            // The batter's area is switched on before Apply fills it, as ChangeInning and GameEnd
            // switch it off.
            case GameStateType.BatterAdmission or GameStateType.TurnEnd or GameStateType.ChangePlayer:
                batterUI?.SetActive(true);
                Apply();
                break;
            case GameStateType.StartWait or GameStateType.StadiumIntro:
                Apply();
                break;
            // Only the batter's area is hidden here. Scores, line-ups and count keep their last
            // values until a later state calls Apply.
            case GameStateType.ChangeInning or GameStateType.GameEnd:
                batterUI?.SetActive(false);
                break;
        }
    }

    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
    public void Frame() => timeUI?.SetTime();

    public void Initialize()
    {
        // Returns before isInit is set, so the setup is repeated later and not lost.
        if (TheMatch.gameMgr is not { } match) return;
        awayRosterUI.Init();
        homeRosterUI.Init();
        teamInfoUI?.Apply(match.awayTeam, match.homeTeam);
        inningScoreUI.Init(match.awayTeam.teamInfo.teamTID, match.homeTeam.teamInfo.teamTID);
        // The batter's area starts hidden. In the states that show it, OnEnter switches it on
        // right after this.
        batterUI?.SetActive(false);
        isInit = true;
    }

    public void Apply()
    {
        if (TheMatch.gameMgr is not { } match) return;
        var (info, log) = (match.gameInfo, match.gameSituation);
        // The away team bats in the top half and the home team in the bottom half, so just one of
        // the two line-ups can have a highlighted batter.
        awayRosterUI.Apply(match.awayTeam, log, info.inning, info.inningType, info.inningType == InningType.Top);
        homeRosterUI.Apply(match.homeTeam, log, info.inning, info.inningType, info.inningType == InningType.Bottom);
        inningScoreUI.Apply(info.gameScore, info.inning);
        rhebUI?.Apply(info.gameScore);
        countUI?.Apply(info.ballCount, info.strikeCount, info.outCount);
        // The general areas are already up to date at this point. Without a current batter, only
        // the two areas about him keep their old content.
        if (match.attackTeam.curBatter is not { } batter) return;
        batterUI?.Apply(batter);
        subDisplayUI?.Apply(batter, log, info.inningType);
    }

    /// <summary>The batter's statistics of this season, or those of his career in a match outside the season.</summary>
    static IRecord? RecordOf(Match.Player player) => TheMatch.dataMgr?.gameMode == GameMode.Season ? player.sBatterRec : player.realRec;

    /// <summary>
    /// Hides the emblem if the team isn't in the table, so that no earlier emblem stays visible.
    /// </summary>
    static void SetMark(Image? image, int teamTID)
    {
        if (image == null) return;
        var team = TeamListTBL.GetData(teamTID);
        UIUtil.SetActive(image, team != null);
        if (team != null) UIUtil.SetImage(image, Manage.Utility.GetSpriteAtlas(SpriteAtlasType.TeamEmblem), team.teamSmallEmblem);
    }

    public sealed class TeamInfoUI
    {
        [Authored] Image? image_AwayLogo = null, image_HomeLogo = null;
        [Authored] UIDualText? text_AwayTeam = null, text_HomeTeam = null;

        public void Apply(Match.Team away, Match.Team home)
        {
            SetMark(image_AwayLogo, away.teamInfo.teamTID);
            SetMark(image_HomeLogo, home.teamInfo.teamTID);
            UIUtil.SetText(text_AwayTeam, Manage.Utility.GetTeamNameFromTeamTID(away.teamInfo.teamTID, false));
            UIUtil.SetText(text_HomeTeam, Manage.Utility.GetTeamNameFromTeamTID(home.teamInfo.teamTID, false));
        }
    }

    public sealed class TeamRosterUI
    {
        [Authored] Colour color_Default = Colour.White;
        [Authored("of the man at bat")] Colour color_Select = Colour.Parse("#FFD979");
        [Authored] RosterPlayerUI[] players = [];

        public void Init()
        {
            foreach (var row in players) row.Init(color_Default, color_Select);
        }

        public void Apply(Match.Team team, GameSituation? log, int inning, InningType half, bool isAttack)
        {
            // Stops at the shorter of the two arrays. Rows beyond the team's batters aren't
            // touched.
            for (int i = 0; i < players.Length && i < team.batters.Length; i++)
            {
                // A missing batter, or one whose position is Max, leaves his row as it was.
                if (team.batters[i] is not { batterPos: not PlayerPosition.Max } batter) continue;
                // Looks for the batter's first finished at-bat in this inning and half. A result
                // makes the row keep its numbers. The fielding team gets null and so has its
                // numbers updated.
                var result = isAttack ? log?.GetListByCardTID(batter.cardTID, half).Find(entry => entry.inning == inning && Unit.Utility.IsAtBatResult(entry.situation)) : null;
                players[i].Apply(batter, result);
                // Called for both teams, because the colour of the last batter has to be reset
                // once his team takes the field.
                players[i].SetSelect(isAttack && batter == team.curBatter);
            }
        }
    }

    public sealed class RosterPlayerUI
    {
        [Authored] UIDualText? text_PlayerName = null, text_Position = null, text_Record = null;
        Colour defaultColor, selectColor;

        /// <summary>
        /// Stores both colours for SetSelect and sets a record that stays valid until the first
        /// Apply without a result.
        /// </summary>
        public void Init(Colour defaultColor, Colour selectColor)
        {
            (this.defaultColor, this.selectColor) = (defaultColor, selectColor);
            UIUtil.SetText(text_Record, "0 - 0");
        }

        /// <summary>Shows a batter. Once he has batted in a half inning, his numbers don't change until the half is over.</summary>
        public void Apply(Match.Player player, GameSituationInfo? info)
        {
            UIUtil.SetText(text_PlayerName, player.name);
            UIUtil.SetText(text_Position, Manage.Utility.GetPositionNameENG(player.batterPos));
            // Hits come first, then at-bats: two hits in four at-bats read "2 - 4". Without a
            // record, both are 0.
            if (info == null) UIUtil.SetText(text_Record, $"{player.batterRec?.HIT ?? 0} - {player.batterRec?.AB ?? 0}");
        }

        public void SetSelect(bool value)
        {
            foreach (var text in new[] { text_PlayerName, text_Position, text_Record }) UIUtil.SetColor(text?.getGraphic, value ? selectColor : defaultColor);
        }
    }

    public sealed class InningScoreBoardUI
    {
        const int Top = TextId.TOPN, Bottom = TextId.BOTN, Regular = 9;

        [Authored] UIDualText? text_TopTeamName = null, text_BottomTeamName = null, text_Inning = null;
        [Authored] Image? image_TopTeamIcon = null, image_TopSelect = null, image_BottomTeamIcon = null, image_BottomSelect = null;
        [Authored] ScoreUI[] scoreUI = [];
        [Authored] Colour color_Top = Colour.White, color_Bot = Colour.White;
        [Authored("of the half that is played")] Colour color_Atk = Colour.Parse("#ED1717");

        public void Init(int topTeamTID, int bottomTeamTID)
        {
            // Titles start at 1. Apply replaces them when the innings move on.
            for (int i = 0; i < scoreUI.Length; i++) scoreUI[i].Init($"{i + 1}");
            SetCurrInningText(1, isTop: true);
            SetMark(image_TopTeamIcon, topTeamTID);
            SetMark(image_BottomTeamIcon, bottomTeamTID);
            UIUtil.SetText(text_TopTeamName, Manage.Utility.GetTeamNameFromTeamTID(topTeamTID, true));
            UIUtil.SetText(text_BottomTeamName, Manage.Utility.GetTeamNameFromTeamTID(bottomTeamTID, true));
        }

        /// <summary>Shows the line score. In extra innings, only the last nine innings are visible.</summary>
        public void Apply(GameScoreboard? score, int currInning)
        {
            // Up to the ninth inning, the first column is 1. In the 11th it is 11 - 9 + 1 = 3, so
            // the ninth column shows the current inning.
            int first = currInning <= Regular ? 1 : currInning - Regular + 1;
            // Without a score, this counts as the top half, which matches the text that Init sets.
            bool isTop = score is not { inningType: InningType.Bottom };
            SetCurrInningText(currInning, isTop);
            UIUtil.SetActive(image_TopSelect, isTop);
            UIUtil.SetActive(image_BottomSelect, !isTop);
            for (int i = 0; i < scoreUI.Length; i++)
            {
                int inning = first + i;
                bool isNow = inning == currInning;
                // Only the half being played gets the attack colour. In the top of the fifth, the
                // away team's cell is coloured and shows its runs so far, while GetScore returns
                // -1 for the home team and its cell stays empty.
                scoreUI[i].Apply($"{inning}", GetScore(inning, score, true), isNow && isTop ? color_Atk : color_Top, GetScore(inning, score, false), isNow && !isTop ? color_Atk : color_Bot);
            }
        }

        public void SetCurrInningText(int inning, bool isTop) => UIUtil.SetText(text_Inning, Manage.Utility.GetStringFormat(isTop ? Top : Bottom, inning));

        /// <summary>Returns the runs of a half inning, or -1 if it hasn't been played yet.</summary>
        public int GetScore(int inning, GameScoreboard? score, bool isAway) =>
            score == null || score.inning < inning || !isAway && score.inning == inning && score.inningType == InningType.Top ? -1 : score.GetInningScore(inning, isAway);
    }

    public sealed class ScoreUI
    {
        [Authored] UIDualText? text_Title = null, text_Top = null, text_Bottom = null;

        /// <summary>
        /// Empties both values, so nothing is shown before the first Apply.
        /// </summary>
        public void Init(string title)
        {
            UIUtil.SetText(text_Title, title);
            UIUtil.SetText(text_Top, "");
            UIUtil.SetText(text_Bottom, "");
        }

        public void Apply(string title, int top, Colour topColor, int bottom, Colour bottomColor)
        {
            UIUtil.SetText(text_Title, title);
            // A value below 0 means a half inning that hasn't been played and gives an empty text.
            // A real 0 is still written as "0".
            UIUtil.SetText(text_Top, top < 0 ? "" : $"{top}");
            UIUtil.SetText(text_Bottom, bottom < 0 ? "" : $"{bottom}");
            UIUtil.SetColor(text_Top?.getGraphic, topColor);
            UIUtil.SetColor(text_Bottom?.getGraphic, bottomColor);
        }
    }

    public sealed class RHEBUI
    {
        const int Runs = TextId.ScoreR, Hits = TextId.ScoreH, Errors = TextId.ScoreE;

        [Authored] ScoreUI? r = null, h = null, e = null;
        [Authored] Colour color_Top = Colour.White, color_Bot = Colour.White;

        public void Apply(GameScoreboard? score)
        {
            // Without a score, both records are null, and each total below becomes 0.
            var (away, home) = (score?.awayRecord, score?.homeRecord);
            Apply(r, Runs, away?.runs, home?.runs);
            Apply(h, Hits, away?.hits, home?.hits);
            Apply(e, Errors, away?.errors, home?.errors);
        }

        /// <summary>
        /// Totals fall back to 0 and not to -1, so these cells show a number from the first Apply
        /// on, unlike those of innings to come.
        /// </summary>
        void Apply(ScoreUI? cell, int title, int? top, int? bottom) => cell?.Apply(Manage.Utility.GetString(title), top ?? 0, color_Top, bottom ?? 0, color_Bot);
    }

    public sealed class CountUI
    {
        [Authored] Image[] image_Ball = [], image_Strike = [], image_Out = [];

        public void Apply(int ball, int strike, int @out)
        {
            ApplyCount(image_Ball, ball);
            ApplyCount(image_Strike, strike);
            ApplyCount(image_Out, @out);
        }

        static void ApplyCount(Image[] lamps, int count)
        {
            // Lights the first lamps up to the count: 2 lights those at 0 and 1. A count above the
            // number of lamps lights them all, and 0 turns them all off.
            for (int i = 0; i < lamps.Length; i++) UIUtil.SetActive(lamps[i], i < count);
        }
    }

    public sealed class PlayerUI
    {
        [Authored] SceneObject? go_CardRoot = null;
        [Authored] UIDualText? text_number = null, text_name = null, text_position = null;
        [Authored] UnitRecordUI? unitSRecord = null;

        /// <summary>
        /// Card, texts and statistics are switched one by one, since each is held in a separate
        /// field.
        /// </summary>
        public void SetActive(bool value)
        {
            UIUtil.SetActive(go_CardRoot, value);
            UIUtil.SetActive(text_number?.getGraphic, value);
            UIUtil.SetActive(text_name?.getGraphic, value);
            UIUtil.SetActive(text_position?.getGraphic, value);
            unitSRecord?.SetActive(value);
        }

        public void Apply(Match.Player player)
        {
            // The card is created first. If that returns null, the method stops, and number,
            // position, name and statistics keep their earlier values.
            if (Card.CardObjects.CreatePlayerCard(go_CardRoot, player.playerBase) == null) return;
            UIUtil.SetText(text_number, $"{player.playerBase.playerData?.backNO ?? 0}");
            UIUtil.SetText(text_position, Manage.Utility.GetPositionNameENG(player.position));
            // Splits only at the first space, so "A B C" becomes "A" above "B C". A name without a
            // space stays on one line.
            var names = player.name.Split(' ', 2);
            UIUtil.SetText(text_name, names.Length > 1 ? $"{names[0]}\n{names[1]}" : player.name);
            unitSRecord?.Apply(RecordOf(player));
        }
    }

    /// <summary>
    /// Shows the batter's results in this match, or his statistics before his first plate appearance. There is
    /// room for the last four results.
    /// </summary>
    public sealed class SubDisplayUI
    {
        const int Result = TextId.Tagged, Figures = TextId.AVGNHRNOPSN, Lines = 4;

        [Authored] UIDualText? txt_BatterRecord = null;

        public void Apply(Match.Player player, GameSituation? log, InningType half)
        {
            // The caller passes the half that is being played, which is the one in which this
            // batter's team bats. Without a log, the list is empty and his statistics are shown.
            var results = log?.GetListByCardTID(player.cardTID, half).FindAll(static entry => Unit.Utility.IsAtBatResult(entry.situation)) ?? [];
            // The results are numbered before TakeLast drops the older ones, so they keep their
            // true numbers: of six results, the third to the sixth remain.
            UIUtil.SetText(txt_BatterRecord, results.Count == 0 ? FiguresOf(player)
                : string.Join('\n', results.Select(static (entry, i) =>
                    Manage.Utility.GetStringFormat(Result, i + 1, Manage.Utility.GetOrdinalNumberShortenString(i + 1), Unit.Utility.GetResultFromSituationType(entry.situation, entry.extraValue))).TakeLast(Lines)));
        }

        /// <summary>
        /// Uses the same record as the batter's area, so both show figures from the same source.
        /// </summary>
        static string FiguresOf(Match.Player player)
        {
            var record = RecordOf(player);
            string Value(PlayerRecord type) => Manage.Record.Utility.GetRecordValueString(type, record);
            return Manage.Utility.GetStringFormat(Figures, Value(PlayerRecord.B_AVG), Value(PlayerRecord.B_Homerun), Value(PlayerRecord.B_OPS));
        }
    }

    /// <summary>The real time of day.</summary>
    public sealed class TimeUI
    {
        /// <summary>
        /// The dot is visible from millisecond 0 to 500 and hidden for the rest, so it blinks once
        /// a second.
        /// </summary>
        const int Blink = 500;

        [Authored] UIDualText? txt_Hour = null, txt_Minute = null;
        [Authored] SceneObject? go_Dot = null;
        /// <summary>
        /// No minute equals -1, so the first call always writes the time.
        /// </summary>
        int shown = -1;

        public void SetTime()
        {
            var now = Time.Date;
            UIUtil.SetActive(go_Dot, now.Millisecond <= Blink);
            // PERF: this runs in each frame, but the text only changes once a minute.
            if (now.Minute == shown) return;
            shown = now.Minute;
            UIUtil.SetText(txt_Hour, $"{now.Hour:D2}");
            UIUtil.SetText(txt_Minute, $"{now.Minute:D2}");
        }
    }
}
