using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Match;

// What a match needs if two clients play it together.

public partial class GameManager
{
    public bool isNetworkGame => curModuleType is PlayModuleType.NetPlay or PlayModuleType.NetView;
    public bool isLocalGame => !isNetworkGame;

    /// <summary>The connection to the other client. Null in all matches that game modes start.</summary>
    public MatchProtocol? otherClient => isNetworkGame ? TheMatch.matchProtocol : null;

    /// <summary>Reports the state of this client when the server has asked for it.</summary>
    public void OnSynchMatchState()
    {
        if (TheMatch.matchProtocol is not { } protocol) return;
        switch (gameState.state)
        {
            case GameStateType.None:
                if (awayTeam.matchPlayerState == MatchPlayerStatus.Disconnect || homeTeam.matchPlayerState == MatchPlayerStatus.Disconnect)
                    protocol.OnSend_N_MATCH_STATUS(MatchStatus.InPlayEnd);
                SetGameState(GameStateType.Wait, true);
                break;
            case GameStateType.Wait: protocol.OnSend_N_MATCH_STATUS(MatchStatus.InPlayEnd); break;
            case GameStateType.PitcherAdmission: Repeat(MatchStatus.IntroComplete); break;
            case GameStateType.BatterAdmission or GameStateType.PlayerCompare: Repeat(MatchStatus.BatterAdmissionComplete); break;
            case GameStateType.Ready2Hit: SetGameState(GameStateType.Ready2Hit, true); break;
            case GameStateType.ThrowWait:
                gameAct.pitching.CatcherLead();
                gameAct.pitching.OnPitchInfo();
                protocol.OnSend_N_MATCH_PREPARE2THROW_PITCHER_COMPLETE();
                protocol.OnSend_N_MATCH_PREPARE2THROW_BATTER_COMPLETE();
                break;
            case GameStateType.Throw: gameInfo.isAttackThrowEnd = true; break;
            case GameStateType.ThrowEnd or GameStateType.ControlEnd or GameStateType.HomeRun: Repeat(MatchStatus.InPlayEnd); break;
            case GameStateType.TurnEnd: Repeat(MatchStatus.TurnEndComplete); break;
            case GameStateType.Score: Repeat(MatchStatus.ScoreComplete); break;
            case GameStateType.ChangeInningEnd: protocol.OnSend_N_MATCH_STATUS(MatchStatus.ChangeInningComplete); break;
            case GameStateType.ChangePlayer: Repeat(MatchStatus.ChangePlayerComplete); break;
            case GameStateType.Pause:
                if (!gameInfo.isMyPause) protocol.OnSend_N_MATCH_PAUSE(false, awayTeam.isMyTeam, false);
                break;
        }

        void Repeat(MatchStatus status)
        {
            if (gameInfo.matchStatus == status) protocol.OnSend_N_MATCH_STATUS(status);
        }
    }
}

public partial class Team
{
    /// <summary>True if the other client controls this side. This never happens in the matches that game modes start.</summary>
    public bool IsRemote => !isControl && !isAI;
}

public partial class GameJumper
{
    /// <summary>Tells the server that this client has come to a certain state. Some states only end when both clients have done so.</summary>
    static GameStateType NetTarget(GameStateType state)
    {
        MatchStatus? status = state switch
        {
            GameStateType.PitcherAdmission => MatchStatus.IntroComplete,
            GameStateType.PlayerCompare => MatchStatus.BatterAdmissionComplete,
            GameStateType.HomeRun => MatchStatus.InPlayEnd,
            GameStateType.ChangePlayer => MatchStatus.ChangePlayerComplete,
            _ => null,
        };
        if (status is { } told) TheMatch.matchProtocol?.OnSend_N_MATCH_STATUS(told);
        return state is GameStateType.HomeRun or GameStateType.ChangePlayer ? GameStateType.Max : Target(state);
    }
}

public partial class GameInterface
{
    const byte LeavingPenalty = 2;

    MatchProtocol? otherClient => gameMgr.otherClient;
    bool isAwayMine => gameMgr.awayTeam.isMyTeam;

    /// <summary>The kind of penalty that is reported when a player leaves.</summary>
    public byte penaltyType { get; set; }
    public bool isPenalty => penaltyType == LeavingPenalty;

    /// <summary>Pauses the match on both clients.</summary>
    void CallTime(MatchProtocol other)
    {
        gameInfo.pause = true;
        other.OnSend_N_MATCH_PAUSE(true, isAwayMine, true);
        gameMgr.gameSound.PlaySound(EffectSoundType.CallTime);
    }

    public void OnShowEmoticon(int emoticonID, bool isAttack) => ExeDelegate(nameof(OnShowEmoticon), emoticonID, isAttack);
}

public sealed partial class GameAct
{
    public sealed partial class Steal
    {
        /// <summary>Cancels a steal if the runner on the next base stays there.</summary>
        public void OnVerifyStealState()
        {
            for (int i = 1; i >= 0; i--)
                if (plans[i].Type != 0 && plans[i + 1].Type == 0 && Engine.GetRunner(ePP_RUNNER_1B + i + 1) != null)
                    plans[i].Straight = plans[i].Delayed = false;
        }
    }
}
