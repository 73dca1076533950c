using Ballclub.Match;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Tours;
using Ballclub.Season;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

// Compares what the player sees with the data of the servers.
public sealed partial class AnyMatchTests
{
    /// <summary>The watched match as the player last saw it, and the result of the last one.</summary>
    string last = "", final = "";
    double heard;
    bool isRead;

    /// <summary>Before a pitch, the match and the servers must have the same situation and the same statistics.</summary>
    void Compare(GameManager match)
    {
        if (!match.pause && PlayingHand.ReadBoard(host) is var read && read != PlayingHand.Standing) Fault($"the scoreboard shows '{read}', but the match is at '{PlayingHand.Standing}'");
        if (match.curModuleType is PlayModuleType.CampaignSingleBatter or PlayModuleType.CampaignSinglePitcher || !league.IsQuiet) return;
        pitches++;
        if (ApartFromServer(match) == "") return;
        // A substitution may still be on its way, or the message that the match is played on another device.
        host.StepUntil(static () => false, 1 / 3f);
        if (league.IsQuiet && Net.IsConnected(SERVER_TYPE.ASERVER) && ApartFromServer(match) is { Length: > 0 } apart) Fault($"the played match isn't the server's\n{apart}");
    }

    string ApartFromServer(GameManager match)
    {
        string known = "", seen = $"{MatchEyes.Standing(match)}\n{MatchEyes.Lines(match)}";
        Speak(call => known = Matches.Find(call, TheMatch.dataMgr!.gameMode) is { } running ? $"{MatchEyes.Standing(running)}\n{MatchEyes.Lines(running.At(0))}" : "nothing");
        return known == seen ? "" : Apart(seen, known);
    }

    /// <summary>There has to be music on every page.</summary>
    void Listen()
    {
        bool isMenu = AppScene.scene is LobbyScene or CampaignScene or SeasonScene or PvpMatchScene && AppScene.sceneType != SceneType.GamePlayScene;
        if (!isMenu || Array.Exists(Enum.GetValues<BGMSoundType>(), AppSound.uiBGMMgr.IsPlaying)) heard = Time.RealNow;
        else if (Time.RealNow > heard + 5) Fault($"{AppScene.sceneType} is silent");
    }

    /// <summary>The watched match must look as the servers have described it.</summary>
    void Watch()
    {
        // On other pages, the last match may still be stored while the player is on his way to the next.
        var shown = AppScene.scene switch
        {
            SeasonScene { sceneMgr.currentScene: SeasonSubScene.Type.Play } => SeasonManager.Inst.matchDataMgr,
            PvpMatchScene { sceneMgr.currentScene: PvpMatchSubScene.Type.Play } => PvpMatchManager.Inst.matchDataMgr,
            _ => null,
        };
        if (shown is not { matchStatus: MatchNetStatus.SingleSimul } || !league.Match.IsQuiet || chance.Range(0, 30) > 0) return;
        if (Told(shown.gameMode) == "") return;
        host.Step(5);
        // After a bad connection, several messages arrive at the same time, but the client only reads one in each step.
        if (!Agrees() && !host.StepUntil(Agrees, 3)) Fault($"the watched match isn't the server's\n{Apart(Seen(), Told(shown.gameMode))}");
        if (Seen() is var seen && seen != last) (last, since) = (seen, Time.RealNow);
        looks++;

        string Seen() => MatchEyes.Watched(shown.gameLoader, shown.gameMode == GameMode.Season ? SeasonManager.Inst.matchDetail : PvpMatchManager.Inst.matchDetail);
        bool Agrees() => !league.Match.IsQuiet || !Net.IsConnected(SERVER_TYPE.ASERVER) || Told(shown.gameMode) is var known && (known == "" || known == Seen());
    }

    /// <summary>Empty while the player has a match of another mode on another device.</summary>
    string Told(GameMode mode)
    {
        string told = "";
        Speak(call => told = call.Matches.Of(call.Account) is { IsSetUp: true } watcher && Matches.Find(call, watcher.Number) is { } running && running.Mode == mode ? MatchEyes.Watched(running.At(watcher.Told)) : "");
        return told;
    }

    /// <summary>The club and the pages of the game modes must look as they would after signing in again.</summary>
    void CompareAll()
    {
        string before = DifferenceOfAll();
        if (before == "") return;
        // An answer may have been on its way. The client needs up to 10 s to notice that a connection is slow.
        host.Step(660);
        if (DifferenceOfAll() == before) Fault(before);
    }

    string DifferenceOfAll()
    {
        host.Step(40);
        if (AppScene.sceneType is not (SceneType.LobbyScene or SceneType.SeasonScene or SceneType.PvpMatchScene or SceneType.CampaignScene) || UserInfo.Inst.accountID == 0 || !league.IsQuiet
            || Packet.IsDisorder(0) || !Net.IsConnected(SERVER_TYPE.GSERVER) || Net.IsReconnect(SERVER_TYPE.GSERVER)) return "";
        compared++;
        string difference = Difference();
        if (difference != "") return $"his club isn't the server's\n{difference}";
        string seen = "", known = "";
        Speak(call => (seen, known) = AppScene.sceneType switch
        {
            SceneType.SeasonScene when SeasonManager.Inst.seriesType > 0 => (ModeEyes.Season(), ModeEyes.Season(call)),
            SceneType.PvpMatchScene => (ModeEyes.Ranked(), ModeEyes.Ranked(call)),
            SceneType.CampaignScene => (ModeEyes.Campaign(), ModeEyes.Campaign(call)),
            _ => ("", ""),
        });
        return seen == known ? "" : $"the page of {AppScene.sceneType} isn't the server's\n{Apart(seen, known)}";
    }

    /// <summary>Checks the score that is shown over the page after a match.</summary>
    void ReadScore()
    {
        if (!MatchEndUI.isOver) isRead = false;
        // The match may have ended while something else was compared.
        else if (!isRead && ReadLog() && Sight.Text(host.World, "MatchEndUI.uiAway.txtScores", out _) is { } away && Sight.Text(host.World, "MatchEndUI.uiHome.txtScores", out _) is { } home)
        {
            isRead = true;
            finals++;
            if ($"{away}:{home}" != final) Fault($"the page shows {away}:{home} after a match that ended {final}");
        }
    }

    /// <summary>
    /// Client and server must agree on whether the goals of a stage are reached. The stage is only won if that also happened in time.
    /// </summary>
    void ReadVerdict(GameManager match)
    {
        if (TheMatch.dataMgr!.campaignResult is { stageID: > 0 } verdict && verdict.isStageClear != match.campaignMission.IsSatisfy())
            Fault($"the server says that the goals are {(verdict.isStageClear ? "met" : "missed")} with {string.Join(", ", match.campaignMission.lstMission.Select(static goal => $"{goal.type} {goal.value} of {goal.targetValue}"))}");
    }

    static string Apart(string seen, string known) =>
        $"he sees\n{string.Join('\n', seen.Split('\n').Except(known.Split('\n')))}\nthe server has\n{string.Join('\n', known.Split('\n').Except(seen.Split('\n')))}";

    /// <summary>Reads the new lines in the servers' log. False while the servers are away.</summary>
    bool ReadLog()
    {
        for (; read < log.Count && !league.IsAway; read++) Read(log[read]);
        return !league.IsAway;
    }

    /// <summary>The line says that a match has ended on the server.</summary>
    void Read(string line)
    {
        if (mishaps.SparesLines && line.StartsWith("##Network disconnected")) Fault($"{line} without a reason");
        if (!line.StartsWith("[MATCH] ") || !line.Contains(" of account ")) return;
        int number = int.Parse(line.Split(' ')[1]);
        RunningMatch? done = null;
        Speak(call => done = Matches.Read(call, "SELECT * FROM ended WHERE number = ?1", number));
        // The request in which the match ended was refused and taken back, so the match will end once more.
        if (done == null) return;
        bool isLesson = fan.Way.FindLast(static step => step.StartsWith("--")) == "-- Lesson";
        fan.Way.Add(line);
        since = Time.RealNow;
        if (done.IsDayOff) return;
        ended.Add((done.Mode switch
        {
            GameMode.Season => done.Place < ((int)SeriesType.PENNANT_RACE + 1) * 1000 ? MatchKind.Season : MatchKind.PostSeason,
            GameMode.Pvp => done.Place < 0 ? MatchKind.Revenge : MatchKind.Ranked,
            _ => isLesson ? MatchKind.Lesson : MatchKind.Campaign,
        }, line.Split(", ")[^1]));
        if (done.Mode == GameMode.Campaign) return;
        var result = done.At(int.MaxValue);
        final = $"{result.Away.Runs}:{result.Home.Runs}";
        if (done.State != MatchState.Played || match is not { } played || played.GetGameState() != GameStateType.GameEnd || TheMatch.dataMgr!.gameMode != done.Mode || !Net.IsConnected(SERVER_TYPE.ASERVER)) return;
        string known = MatchEyes.Lines(result), seen = MatchEyes.Lines(played);
        if (known != seen) Fault($"the end isn't the server's\n{Apart(seen, known)}");
        ends++;
    }
}
