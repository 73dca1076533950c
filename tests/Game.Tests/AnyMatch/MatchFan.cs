using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using Ballclub.Platform.Tours;
using Ballclub.Pvp;

namespace Ballclub.Tests;

enum MatchKind { Season, PostSeason, Ranked, Revenge, Campaign, Lesson, Max }

/// <summary>
/// A player who wants a match of some kind. On the pages around it, he mostly presses the next step on the way there, and
/// sometimes anything else. During a match he plays well, badly or wildly.
/// </summary>
sealed class MatchFan(HeadlessHost host, Chance chance, Hands hands)
{
    /// <summary>The number of matches that the history shows without scrolling.</summary>
    const int Seen = 4;

    /// <summary>Buttons that help on any page.</summary>
    static readonly string[] helps =
    [
        "NetworkUI.OnClickTouch", "BreakSceneUI.OnClickOK", "NetworkFailUI.OnClickTouch", "NotAvailableUI.OnClickTouch", "NoticeDialogUI.close", "ItemReceiveBoxUI.btnOK", "MatchCampaignResultUI.OnClickTouch",
        "EffectPvpFluctuateBoxUI.OnClose", "PvpMatchRankingRewardUI.OnClose", "CRMPopupBoxUI.OnClose", "TeamLevelUpFxBoxUI.btnScreen", "SeasonTournamentBoxUI.btnClose", "MessageBoxUI.OnOk",
    ];

    static readonly string[] season =
    [
        "SeasonPlayCountBoxUI.OnGameStart", "SeasonLobbySceneUI.OnClickPlayStart", "SeasonDifficultBoxUI.OnClickCreate", "SeasonDifficultItemUI.OnClickItem", "SeasonTeamSceneUI.OnClickNext",
        "AwardPlayerRankGroupUI.btn_RecvItem", "AwardPlayerRankGroupUI.btn_Next", "SeasonAwardSceneUI.OnClickNext", "SeasonPostResultSceneUI.btnOK", "SeasonClearSceneUI.btnNext", "SeasonEndSceneUI.btn_NewSeason", "LobbySceneUI.OnClickSeason",
    ];
    static readonly string[] ranked = ["MessageCostBoxUI.OnUseCash", "PvpMatchMatchingItemUI.OnClickPlay", "PvpMatchingSceneUI.OnClickReroll", "PvpMatchLobbySceneUI.OnClickMating", "LobbySceneUI.OnClickVersus"];
    static readonly string[] revenge = ["PvpMatchHistoryItemUI.OnClickRevenge", "PvpMatchInfoGroupUI.OnClickHistory", "LobbySceneUI.OnClickVersus"];
    static readonly string[] campaign = ["CampaignStageBoxUI.OnGameStart", "CampaignStageIconUI.OnClickStage", "CampaignStageSceneUI.goNext", "ChapterItemUI.OnClickItem", "CampaignChapterSceneUI.goNext", "LobbySceneUI.OnClickCampaign"];
    /// <summary>A player who has left a stage of the tutorial has to find his own way back there.</summary>
    static readonly string[] lesson = ["TutorialUI.OnClickDesc", "TutorialFinger.OnClickFinger", .. campaign];

    /// <summary>Screens that belong to matches. This player doesn't use the other screens of a club.</summary>
    static readonly string[] around = ["Season", "Pvp", "PlaySimul", "Campaign", "Stage", "Chapter", "Award", "Match", "Round", "TeamDetail", "ToolTip", "MessageBox", "ItemReceive", "Network", "Effect"];

    /// <summary>The last one is a question that appears if he goes back while the coach is speaking.</summary>
    static readonly string[] waiting = ["NetworkUI.OnClickTouch", "TutorialUI.OnClickDesc", "MatchCampaignResultUI.OnClickTouch", "MessageBoxUI.OnOk"];

    /// <summary>The steps out of a match, the last one first.</summary>
    static readonly string[] leaving = ["MatchCampaignResultUI.OnClickTouch", "MessageBoxUI.OnOk", "MatchPausePopupUI.OnClickExit", "GamePlayerChangeUI.go_CloseButton", "GameMenuUI.OnTime"];

    Action? hand;
    double rest, answered, enough;
    SceneType restsIn;

    /// <summary>What the player has done, with the latest step at the end.</summary>
    public List<string> Way { get; } = [];

    /// <summary>The length of a frame in seconds. Some players have fast machines, others slow ones.</summary>
    public double Picture { get; private set; } = 0.1;

    static GameManager? match => AppScene.sceneType == SceneType.GamePlayScene ? TheMatch.gameMgr : null;

    /// <summary>Called once in each frame.</summary>
    public void Move(MatchKind wanted)
    {
        if (match != null)
        {
            if (hand == null) TakeUp();
            // A lost connection, the words of the coach and the result of a stage wait for a press. After that, he begins to play again.
            if (Time.RealNow > answered && (MainUI.IsActiveUI(UI.TutorialUI) || MainUI.IsActiveUI(UI.NetworkUI) || match.GetGameState() == GameStateType.GameEnd))
            {
                answered = Time.RealNow + chance.Range(0.5f, 3);
                if (Array.Exists(waiting, Try))
                {
                    LetGo();
                    return;
                }
            }
            if (Time.RealNow < enough) hand!();
            else if (Time.RealNow > rest)
            {
                rest = Time.RealNow + 0.5;
                Touches.Set();
                // He may have held a key when he stopped playing.
                Keys.ReleaseAll();
                if (!Array.Exists(leaving, Try) && chance.Range(0, 4) == 0) GoBack();
            }
            return;
        }
        // The match may have ended while he was playing.
        if (hand != null) LetGo();
        Picture = 0.1;
        if (Time.RealNow < rest && AppScene.sceneType == restsIn) return;
        restsIn = AppScene.sceneType;
        // Sometimes he only watches for a while.
        rest = Time.RealNow + (chance.Range(0, 12) == 0 && Sight.Find(host.World, nameof(PlaySimulationUI), out _) != null ? chance.Range(10f, 300f) : chance.Range(0.1f, 1.5f));
        Touches.Set();
        if (wanted != MatchKind.Lesson && chance.Range(0, 4) == 0 && hands.Places().FindAll(static one => IsAround(one.Control)) is { Count: > 0 } all) Way.Add($"{AppScene.sceneType} {hands.Act(all)}");
        else if (!Go(wanted) && AppScene.sceneType != SceneType.LobbyScene && wanted != MatchKind.Lesson && chance.Range(0, 12) == 0) GoBack();
    }

    void GoBack()
    {
        Way.Add($"{AppScene.sceneType} Escape");
        Keys.Press(Key.Escape);
        host.Step();
        Keys.Release(Key.Escape);
    }

    void LetGo()
    {
        Touches.Set();
        Keys.ReleaseAll();
        hand = null;
    }

    /// <summary>Some matches are played well, and others by a player who presses anything.</summary>
    void TakeUp()
    {
        ulong seed = (ulong)chance.Range(0, int.MaxValue);
        int kind = chance.Range(0, 5);
        hand = kind < 3 ? new RestlessHand(host, seed).Move : new PlayingHand(host, new PlayingHand.Skill(kind == 3 ? PlayingHand.Kind.Steady : PlayingHand.Kind.Wild), seed: seed).Move;
        Picture = Mishaps.FindPicture(chance);
        // Most matches are played to their end. A stage may never end for this player, so he gives it up after a while.
        enough = Time.RealNow + (chance.Range(0, 5) == 0 ? chance.Range(20f, 1000f) : match!.campaignMission.lstMission.Count == 0 ? double.MaxValue : 3000);
        Way.Add($"plays {(kind < 3 ? "anyhow" : kind == 3 ? "well" : "wildly")} at {1 / Picture:f0} pictures a second");
    }

    /// <summary>
    /// Presses the next step on the way to such a match: the first one that can be pressed. Then he either watches the match or plays it.
    /// </summary>
    bool Go(MatchKind wanted)
    {
        var (scene, steps) = wanted switch
        {
            MatchKind.Season or MatchKind.PostSeason => (SceneType.SeasonScene, season),
            MatchKind.Revenge when PvpMatchManager.Inst.historyList.lstHistory.Take(Seen).Any(static round => round.revengeType == RevengeType.IsRevenge) => (SceneType.PvpMatchScene, revenge),
            MatchKind.Ranked or MatchKind.Revenge => (SceneType.PvpMatchScene, ranked),
            MatchKind.Campaign => (SceneType.CampaignScene, campaign),
            _ => (SceneType.CampaignScene, lesson),
        };
        string[] ways = wanted == MatchKind.Lesson ? steps : [.. AppScene.sceneType == scene || AppScene.sceneType == SceneType.LobbyScene ? steps : [$"{AppScene.sceneType}UI.btnBack"], "TutorialUI.OnSkip"];
        foreach (string name in (string[])[.. helps, .. ways])
            if (Try(name)) return true;
        return chance.Range(0, wanted <= MatchKind.PostSeason ? 3 : 15) == 0 && Try("PlaySimulationUI.OnEnterAction");
    }

    bool Try(string name)
    {
        if (Sight.Touch(host.World, name, out var place) != null) return false;
        if (name == "MessageBoxUI.OnOk" && Sight.Reads(host.World, Manage.Utility.GetString(TextId.QuitTheGame), out _)) Sight.Touch(host.World, "MessageBoxUI.OnCancel", out place);
        // If there are several such buttons, any of them is fine.
        if (name is "CampaignStageIconUI.OnClickStage" or "ChapterItemUI.OnClickItem")
        {
            if (chance.Range(0, 2) == 0) return false;
            var all = hands.Places().FindAll(one => one.Control.Object.GetAbove<CampaignStageIconUI>() != null || one.Control.Object.GetAbove<ChapterItemUI>() != null);
            if (all.Count == 0) return false;
            place = all[chance.Range(0, all.Count)].At;
        }
        Way.Add($"{AppScene.sceneType} {name}");
        hands.Tap(name, place);
        return true;
    }

    static bool IsAround(Control control)
    {
        for (var o = control.Object; o != null; o = o.Parent)
            foreach (var part in o.Components)
                if (part is UIBase && Array.Exists(around, name => part.GetType().Name.StartsWith(name, StringComparison.Ordinal))) return true;
        return false;
    }
}
