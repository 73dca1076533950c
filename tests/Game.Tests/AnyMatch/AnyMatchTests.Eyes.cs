using Ballclub.Match;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Tours;
using Ballclub.Season;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

// What he sees, beside what the servers have.
public sealed partial class AnyMatchTests
{
    /// <summary>The watched match as he saw it last, and how the last one has ended.</summary>
    string last = "", final = "";
    double heard;
    bool isRead;

    /// <summary>A pitch is due: the match and the server's books stand alike.</summary>
    void Compare(GameManager match)
    {
        if (!match.pause && PlayingHand.ReadBoard(host) is var read && read != PlayingHand.Standing) Fault($"the scoreboard shows '{read}', but the match is at '{PlayingHand.Standing}'");
        if (match.curModuleType is PlayModuleType.CampaignSingleBatter or PlayModuleType.CampaignSinglePitcher || !league.IsQuiet) return;
        pitches++;
        if (ApartFromServer(match) == "") return;
        // A new man may be on his way, or the word that somebody plays elsewhere in his place.
        host.StepUntil(static () => false, 1 / 3f);
        if (league.IsQuiet && Net.IsConnected(SERVER_TYPE.ASERVER) && ApartFromServer(match) is { Length: > 0 } apart) Fault($"the played match isn't the server's\n{apart}");
    }

    string ApartFromServer(GameManager match)
    {
        string known = "", seen = $"{MatchEyes.Standing(match)}\n{MatchEyes.Lines(match)}";
        Speak(call => known = Matches.Find(call, TheMatch.dataMgr!.gameMode) is { } running ? $"{MatchEyes.Standing(running)}\n{MatchEyes.Lines(running.At(0))}" : "nothing");
        return known == seen ? "" : Apart(seen, known);
    }

    /// <summary>There is music wherever he has come to.</summary>
    void Listen()
    {
        bool isMenu = AppScene.scene is LobbyScene or CampaignScene or SeasonScene or PvpMatchScene && AppScene.sceneType != SceneType.GamePlayScene;
        if (!isMenu || Array.Exists(Enum.GetValues<BGMSoundType>(), AppSound.uiBGMMgr.IsPlaying)) heard = Time.RealNow;
        else if (Time.RealNow > heard + 5) Fault($"{AppScene.sceneType} is silent");
    }

    /// <summary>What he is shown of a match is what the server has told.</summary>
    void Watch()
    {
        // On other pages the last one may still be known, while he is on his way to the next.
        var shown = AppScene.scene switch
        {
            SeasonScene { sceneMgr.currentScene: SeasonSubScene.Type.Play } => SeasonManager.Inst.matchDataMgr,
            PvpMatchScene { sceneMgr.currentScene: PvpMatchSubScene.Type.Play } => PvpMatchManager.Inst.matchDataMgr,
            _ => null,
        };
        if (shown is not { matchStatus: MatchNetStatus.SingleSimul } || !league.Match.IsQuiet || chance.Range(0, 30) > 0) return;
        if (Told(shown.gameMode) == "") return;
        host.Step(5);
        // What a bad line has held up comes at once, and he reads one message in each step.
        if (!Agrees() && !host.StepUntil(Agrees, 3)) Fault($"the watched match isn't the server's\n{Apart(Seen(), Told(shown.gameMode))}");
        if (Seen() is var seen && seen != last) (last, since) = (seen, Time.RealNow);
        looks++;

        string Seen() => MatchEyes.Watched(shown.gameLoader, shown.gameMode == GameMode.Season ? SeasonManager.Inst.matchDetail : PvpMatchManager.Inst.matchDetail);
        bool Agrees() => !league.Match.IsQuiet || !Net.IsConnected(SERVER_TYPE.ASERVER) || Told(shown.gameMode) is var known && (known == "" || known == Seen());
    }

    /// <summary>Nothing while he has a match of another mode on another device.</summary>
    string Told(GameMode mode)
    {
        string told = "";
        Speak(call => told = call.Matches.Of(call.Account) is { IsSetUp: true } watcher && Matches.Find(call, watcher.Number) is { } running && running.Mode == mode ? MatchEyes.Watched(running.At(watcher.Told)) : "");
        return told;
    }

    /// <summary>What his club has, and how each mode stands on its page, is what a fresh sign-in would show.</summary>
    void CompareAll()
    {
        string before = DifferenceOfAll();
        if (before == "") return;
        // An answer may have been on its way. How late a line is the client finds out every 10 s.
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

    /// <summary>The score that lies over the page after a match.</summary>
    void ReadScore()
    {
        if (!MatchEndUI.isOver) isRead = false;
        // The match may have ended while he compared something else.
        else if (!isRead && ReadLog() && Sight.Text(host.World, "MatchEndUI.uiAway.txtScores", out _) is { } away && Sight.Text(host.World, "MatchEndUI.uiHome.txtScores", out _) is { } home)
        {
            isRead = true;
            finals++;
            if ($"{away}:{home}" != final) Fault($"the page shows {away}:{home} after a match that ended {final}");
        }
    }

    /// <summary>The server finds a stage's goals reached where the match does. Won it is only if that was in time.</summary>
    void ReadVerdict(GameManager match)
    {
        if (TheMatch.dataMgr!.campaignResult is { stageID: > 0 } verdict && verdict.isStageClear != match.campaignMission.IsSatisfy())
            Fault($"the server says that the goals are {(verdict.isStageClear ? "met" : "missed")} with {string.Join(", ", match.campaignMission.lstMission.Select(static goal => $"{goal.type} {goal.value} of {goal.targetValue}"))}");
    }

    static string Apart(string seen, string known) =>
        $"he sees\n{string.Join('\n', seen.Split('\n').Except(known.Split('\n')))}\nthe server has\n{string.Join('\n', known.Split('\n').Except(seen.Split('\n')))}";

    /// <summary>What the servers have said meanwhile; false while nobody can ask them about it.</summary>
    bool ReadLog()
    {
        for (; read < log.Count && !league.IsAway; read++) Read(log[read]);
        return !league.IsAway;
    }

    /// <summary>A match has ended at the server.</summary>
    void Read(string line)
    {
        if (mishaps.SparesLines && line.StartsWith("##Network disconnected")) Fault($"{line} without a reason");
        if (!line.StartsWith("[MATCH] ") || !line.Contains(" of account ")) return;
        int number = int.Parse(line.Split(' ')[1]);
        RunningMatch? done = null;
        Speak(call => done = Matches.Read(call, "SELECT * FROM ended WHERE number = ?1", number));
        // A request that was refused then has taken it back: it ends once more.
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
