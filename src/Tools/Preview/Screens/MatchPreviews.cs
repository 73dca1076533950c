/*
 * Puts the screens of a match into the middle of a game without playing up to it. MadeUpMatch.Open
 * loads a match into the static TheMatch when there is none, then sets the score and the counts
 * anew on every call; previews that need a match call it before they start their screen. They
 * share that match and its players, so a preview that changes a player has to restore him. Watch
 * instead prepares the next game of a season that its caller has set up.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

// Screens of a match, shown during its sixth inning. The home club is the player's.

static class MadeUpMatch
{
    const int Away = 3403, Home = 3303;

    /// <param name="isTop">True if the away side bats.</param>
    public static GameManager Open(bool isTop = false)
    {
        // Loads the match once and keeps it for later calls. The seed is set before the loading,
        // so that random draws made there can repeat.
        if (TheMatch.gameMgr == null)
        {
            GameGlobal.Inst.Initialize();
            Chance.Seed(7);
            var set = DataLoader.BetweenClubs(Away, Home)!;
            set.teamMgr.homeTeam!.myTeam = true;
            TheMatch.Initialize(set, null);
            TheMatch.Loading();
            TheMatch.LoadMatch01(null);
        }
        var match = TheMatch.gameMgr!;
        var score = match.gameInfo.gameScore;
        // Adds up to 3 runs for the away side and 4 for the home side. All six innings are written
        // again on every call, which also removes runs that an earlier preview put in, such as the
        // four of MatchEndUIPreview.
        int[] away = [0, 1, 0, 0, 2, 0], home = [3, 0, 0, 0, 1, 0];
        for (int i = 0; i < away.Length; i++)
        {
            score.SetInningScore(i + 1, InningType.Top, away[i]);
            score.SetInningScore(i + 1, InningType.Bottom, home[i]);
        }
        score.SetInning(6);
        score.SetInningType(isTop ? InningType.Top : InningType.Bottom);
        score.awayRecord.SetHits(7);
        score.homeRecord.SetHits(9);
        score.awayRecord.SetErrors(1);
        score.homeRecord.SetBalls(3);
        match.gameInfo.SetBallCount(2);
        match.gameInfo.SetStrikeCount(1);
        match.gameInfo.SetOutCount(1);
        return match;
    }

    /// <summary>Opens the next game of the season, in its sixth inning or just before its beginning.</summary>
    public static void Watch(SeasonManager season, MatchNetStatus status)
    {
        var next = season.FindMatchByTeamID(season.seasonInfo.roundNo, season.myTeamID, isForce: true)!;
        // Turns the season's team numbers into those the loader takes: 202103 ends in 03, which
        // gives 3 * 100 + 3003 = 3303.
        var set = DataLoader.BetweenClubs(next.awayTeamID % 100 * 100 + 3003, next.homeTeamID % 100 * 100 + 3003)!;
        var data = season.InitMatchData();
        foreach (var team in set.teamMgr.gameTeams)
        {
            // Compares the last two digits, because the teams were loaded under other numbers than
            // the season uses.
            team.myTeam = team.teamTID % 100 == season.myTeamID % 100;
            team.rosterNo = 0;
            data.teamMgr.AddTeam(team);
        }
        data.SetMatchStatus(status);
        data.setInfo.playTime = 251;
        var game = data.gameLoader;
        (game.awayTeamInfo.teamTID, game.homeTeamInfo.teamTID) = (next.awayTeamID, next.homeTeamID);
        (game.playInning, game.playInningType, game.ballCount, game.strikeCount, game.outCount) = (6, InningType.Bottom, 1, 2, 1);
        // In the bottom of the sixth the home side bats, so the runner is its first batter. He is
        // read from data, so the teams have to be added before.
        game.runner_01base = new xRunnerData(data.teamMgr.homeTeam!.GetLineupBatters()[0]!.playerTID, 0);
        game.awayTeamInfo.SetInningScore(2, 2);
        game.homeTeamInfo.SetInningScore(5, 3);
        game.awayTeamInfo.pitchCount = 58;
        foreach (var (team, info) in new[] { (data.teamMgr.awayTeam!, game.awayTeamInfo), (data.teamMgr.homeTeam!, game.homeTeamInfo) })
        {
            // 16 outs are five innings and one out, which fits the away pitcher with one out in
            // the bottom of the sixth.
            foreach (var (type, value) in new[] { (PitcherRecord.Type.Outs, 16), (PitcherRecord.Type.PHit, 4), (PitcherRecord.Type.ER, 2), (PitcherRecord.Type.PStrikeOut, 5), (PitcherRecord.Type.Balls, 1) })
                info.AddPitcherRecord(0, team.GetLineupPitchers()[team.starter]!.playerTID, (int)type, value);
            foreach (var batter in team.GetLineupBatters().Take(9)) info.AddBatterRecord(0, batter!.playerTID, (int)BatterRecord.Type.Bat, 3);
        }
        // Handed over last, when the teams, the score and the records are complete.
        season.SetMatchDetailTeam(data);
    }
}

sealed class ActionPlayUIPreview
{
    public void Score(SceneObject screen) => Board(screen);

    public void Pause(SceneObject screen)
    {
        Board(screen).homeTeam.controlType = ControlType.Player;
        var pause = screen.Find("MatchPausePopupUI")!.Get<MatchPausePopupUI>()!;
        pause.Init();
        // Board has switched this window off together with the other children, so it has to be
        // switched on again.
        pause.SetActive(true);
        pause.ApplyButton(GameStateType.Ready2Hit);
    }

    static GameManager Board(SceneObject screen)
    {
        var match = MadeUpMatch.Open();
        foreach (var child in screen.Children.ToArray()) child.Active = child.Name is "MatchGameScoreBoardUI" or "GameMenuUI";
        screen.Find("MatchGameScoreBoardUI")!.Get<MatchGameScoreBoardUI>()!.Apply();
        return match;
    }
}

sealed class GamePlayUIPreview
{
    public void Stadium(SceneObject screen)
    {
        MadeUpMatch.Open();
        screen.Find("HomerunUI")!.Active = false;
        screen.Find("StadiumInfoUI")!.Get<GameStadiumInfoUI>()!.Init();
    }
}

sealed class MatchTeamInfoUIPreview
{
    public void Clubs(GameMatchTeamInfoUI screen)
    {
        MadeUpMatch.Open();
        screen.Init();
    }
}

sealed class DefenseLineupUIPreview
{
    public void Nine(GameDefLineupUI screen)
    {
        // In the top of the inning the away side bats, so the player's club is in the field.
        MadeUpMatch.Open(isTop: true);
        screen.Init();
    }
}

sealed class OffenseLineupUIPreview
{
    public void Order(GameOffLineupUI screen)
    {
        MadeUpMatch.Open(isTop: true);
        screen.Init();
    }
}

sealed class GamePitcherAdmissionUIPreview
{
    public void Starter(GamePitcherAdmissionUI screen)
    {
        MadeUpMatch.Open(isTop: true);
        screen.Init();
        screen.Apply();
    }
}

sealed class GameBatterAdmissionUIPreview
{
    public void Batter(GameBatterAdmissionUI screen)
    {
        MadeUpMatch.Open(isTop: true);
        screen.Init();
        screen.Apply();
    }
}

sealed class MatchHitResultUIPreview
{
    public void Strike(MatchHitResultUI screen) => Call(screen, TurnResult.Strike);
    public void StrikeOut(MatchHitResultUI screen) => Call(screen, TurnResult.StrikeOut);
    public void Walk(MatchHitResultUI screen) => Call(screen, TurnResult.BaseOnBalls);
    public void Homerun(MatchHitResultUI screen) => Call(screen, TurnResult.Grandslam);

    static void Call(MatchHitResultUI screen, TurnResult result)
    {
        MadeUpMatch.Open();
        screen.Init();
        screen.SetActive(true);
        screen.OnTurnResult([result]);
    }
}

sealed class GameScoreUIPreview
{
    /// <summary>The screen one second later.</summary>
    public void Runs(GameGetScoreUI screen)
    {
        MadeUpMatch.Open();
        screen.Apply();
        // Stops the clip first, so that it can't move the parts again once they are placed by hand
        // below.
        screen.Object.Get<ClipPlayer>()!.Stop();
        foreach (string part in (ReadOnlySpan<string>)["away", "home"]) screen.Object.Find(part)!.MakeRect().Position = default;
        screen.Object.Find("inning")!.Active = true;
    }
}

sealed class GameInningChangeUIPreview
{
    public void Sixth(GameInningChangeUI screen)
    {
        MadeUpMatch.Open(isTop: true);
        screen.Apply();
    }

    /// <summary>The screen two seconds later.</summary>
    public void UpNext(GameInningChangeUI screen)
    {
        // Begins with the first view, then does by hand what the clip would have reached: the
        // score is hidden and the next part stands at the zero position.
        Sixth(screen);
        screen.Object.Get<ClipPlayer>()!.Stop();
        screen.Object.Find("score")!.Active = false;
        screen.Object.Find("next")!.MakeRect().Position = default;
    }
}

sealed class HomerunUIPreview
{
    public void Second(SceneObject screen) => Trot(screen, IngameDirectionType.HomeRun_base2);
    public void Third(SceneObject screen) => Trot(screen, IngameDirectionType.HomeRun_base3);

    static void Trot(SceneObject screen, IngameDirectionType type)
    {
        var trot = screen.Get<Vell.ZEV3.GamePlay.HomerunUI>()!;
        trot.Init();
        // Calls the step directly, so that no home run has to be played first.
        trot.Callback_PlayDirection(type);
    }
}

sealed class MatchEndUIPreview
{
    public void Win(MatchEndUI screen) => End(screen, InningType.Max);
    public void Loss(MatchEndUI screen) => End(screen, InningType.Top);

    public void OfSeason(MatchEndUI screen)
    {
        // The season has to exist before ApplyDesc is called in season mode.
        MadeUpSeason.Play(12);
        End(screen, InningType.Max);
        screen.ApplyDesc(GameMode.Season);
    }

    public void InThePark(MatchEndUI screen)
    {
        OfSeason(screen);
        screen.ShowInThePark();
    }

    /// <summary>
    /// Max stands for no added runs, so the home club wins 4:3. With Top, the away side gets four
    /// runs in its empty sixth inning and wins 7:4.
    /// </summary>
    static void End(MatchEndUI screen, InningType added)
    {
        var match = MadeUpMatch.Open();
        if (added != InningType.Max) match.gameInfo.gameScore.SetInningScore(6, added, 4);
        screen.Apply();
    }
}

sealed class GamePlayerChangeUIPreview
{
    public void Pitcher(GamePlayerChangeUI screen) => Open(screen);

    public void Compared(GamePlayerChangeUI screen)
    {
        var change = Open(screen);
        var goes = change.mainPlayers![6];
        // Gives the player as many skills as a legend can learn. They are restored afterwards, since other previews use the same player.
        var skills = goes.player!.playerBase.playerSkill!;
        // Keeping the reference is enough, because the next line puts a new list with the skills
        // 101 to 105 in its place and leaves the old one unchanged.
        var learned = skills.lstPlayerSkill;
        skills.lstPlayerSkill = [.. Enumerable.Range(101, 5).Select(static id => new PlayerBase.SkillInfo(id, 1))];
        // The player who goes is chosen first, so that the second bench batter has somebody to be
        // compared with.
        screen.OnSelectMainPlayer(goes, 6);
        screen.OnSelectSubPlayer(change.subBatters[1]);
        skills.lstPlayerSkill = learned;
    }

    static ChangeManager Open(GamePlayerChangeUI screen)
    {
        // The home club is in the field in the top of the inning, which agrees with isAttack:
        // false below. It is also set as player-controlled and paused by the player before the
        // screen enters the pause.
        var match = MadeUpMatch.Open(isTop: true);
        (match.homeTeam.controlType, match.gameInfo.isMyPause) = (ControlType.Player, true);
        var change = match.gameAct.change.manager;
        // The manager belongs to the shared match, so changes left by an earlier preview are
        // dropped before a new start.
        change.Clear();
        change.Start(isAttack: false);
        screen.Init();
        screen.OnEnter(GameStateType.Pause);
        return change;
    }
}

sealed class GamePlayerChangeInfoUIPreview
{
    public void Batter(GamePlayerChangeInfoUI screen)
    {
        var match = MadeUpMatch.Open();
        var team = match.attackTeam;
        var change = match.gameAct.change;
        change.Clear();
        // Index 10 lies beyond the nine of the batting order, so a bench player comes in for the
        // fifth batter.
        var (comes, goes) = (team.batters[10]!, team.batters[4]!);
        change.AddData(team, new ChangeInfo(comes, goes, ChangeInfo.ChangeType.PlayerChange));
        var bench = comes.batterPos;
        // The newcomer takes the position of the player he replaces while the screen is applied,
        // so that it shows him there and not on the bench.
        comes.batterPos = goes.batterPos;
        screen.Apply();
        // Restored, since other previews use the same players.
        comes.batterPos = bench;
    }
}

sealed class StadiumDisplayUIPreview
{
    public void Sixth(StadiumDisplay screen)
    {
        MadeUpMatch.Open();
        screen.Initialize();
        screen.OnEnter(GameStateType.TurnEnd);
    }
}

sealed class MatchCampaignResultUIPreview
{
    public void Cleared(MatchCampaignResultUI screen) => End(screen, 1003, true, false);
    public void Again(MatchCampaignResultUI screen) => End(screen, 1003, true, true);

    /// <summary>The stage with the longest texts.</summary>
    public void Failed(MatchCampaignResultUI screen) => End(screen, 2005, false, false);

    static void End(MatchCampaignResultUI screen, int stage, bool isClear, bool isAgain)
    {
        MadeUpMatch.Open();
        var data = TheMatch.dataMgr!;
        // The chapter is the stage number without its last three digits: 1003 gives 1 and 2005
        // gives 2. The info is set first, since the quests are read from it below.
        data.SetCampaignInfo(new Campaign.StageBase(CampaignStageTBL.GetData(stage / 1000, stage)));
        var result = data.campaignResult!;
        (result.isTimeClear, result.isStageClear, result.isClearAgain) = (true, isClear, isAgain);
        // Each quest gets 3 if the stage is cleared and 0 if not. The time counts as cleared in
        // both cases.
        foreach (var quest in data.campaignInfo!.defineData!.lstQuests) result.AddRecord(quest.type, isClear ? 3 : 0);
        screen.Apply();
    }
}

sealed class PlaySimulationUIPreview
{
    public void Running(PlaySimulationUI screen) => Open(screen, MatchNetStatus.SingleSimul);
    public void Waiting(PlaySimulationUI screen) => Open(screen, MatchNetStatus.Wait);

    static void Open(PlaySimulationUI screen, MatchNetStatus status)
    {
        MadeUpMatch.Open();
        // A manager of its own takes the status and the play time, so those of the shared match
        // stay as they are. The teams are the shared ones, and they are added before their numbers
        // are read for SetTeamInfo.
        var data = new DataManager(GameMode.Season);
        foreach (var team in TheMatch.dataMgr!.teamMgr.gameTeams) data.teamMgr.AddTeam(team);
        data.SetMatchStatus(status);
        data.setInfo.playTime = 251;
        var teams = new MatchDetailTeamManager();
        teams.SetMatchManager(data, null, null);
        teams.SetPlayCount(3, 4);
        screen.Init();
        screen.SetTeamInfo(data.homeTeamTID, data.awayTeamTID);
        screen.Apply(teams);
        // A waiting match ends here; Adjust is called for the running simulation.
        if (status == MatchNetStatus.Wait) return;
        screen.Adjust();
    }
}
