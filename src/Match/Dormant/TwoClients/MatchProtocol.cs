/*
 * Receives the messages of a match between two clients and repeats them in the local game.
 * OnRecvMessageAx picks a handler by type and passes the types it doesn't know to OnEnginePacket,
 * which gives moves to the play engine if the game state allows them. The handlers read the packet
 * in a fixed order, update gameInfo and the teams, raise engine events and, in many cases, force
 * the next state. The sending methods use the same control flags, state tests and constants.
 * SwingPacket keeps the reading and the writing of a swing side by side.
 */
using System.Numerics;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Lets two clients play one match: each sends the decisions of the side that it controls and repeats those that it receives.
/// No game mode offers such matches yet, so other matches never use this class.
/// </summary>
public sealed partial class MatchProtocol(GameManager gameMgr) : CallBackManager.Sender
{
    /// <summary>
    /// Base for the roles of batter and runners in packets: senders subtract it and OnJudgement
    /// adds it again, so both clients must use the same value.
    /// </summary>
    const E_PLAYER_POSITION FirstRole = E_PLAYER_POSITION.ePP_BATTER;

    public GameManager gameMgr { get; } = gameMgr;

    /// <summary>
    /// These are looked up through gameMgr at each use and not stored, so code that runs after a
    /// change of half gets the teams of the new half.
    /// </summary>
    GameInfo gameInfo => gameMgr.gameInfo;
    GameAct act => gameMgr.gameAct;
    Team attackTeam => gameMgr.attackTeam;
    Team defenseTeam => gameMgr.defenseTeam;
    static Vell.Mechanism.EventManager events => Engine.EVENT_MANAGER;

    /// <summary>True if this client decides for the side.</summary>
    public bool isAttackControl => gameMgr.isNetworkGame && !attackTeam.IsRemote;
    /// <summary>
    /// Each flag tests only its own team, so one being true says nothing about the other.
    /// </summary>
    public bool isDefenseControl => gameMgr.isNetworkGame && !defenseTeam.IsRemote;

    void Force(GameStateType state) => gameMgr.SetGameState(state, true);

    bool IsIn(params ReadOnlySpan<GameStateType> states) => states.Contains(gameMgr.GetGameState());

    /// <summary>Returns to the play if it seemed to be over but goes on.</summary>
    void BackToControl()
    {
        // Any state other than ControlEnd is left as it is.
        if (IsIn(GameStateType.ControlEnd)) Force(GameStateType.Control);
    }

    // --- What the other client has done

    /// <summary>Returns false if the message isn't about a match between two clients.</summary>
    public bool OnRecvMessageAx(PROTOCOL_TYPE_AX type, PacketRead reader)
    {
        switch (type)
        {
            case PROTOCOL_TYPE_AX.E_MATCH_STATUS: OnStatus((MatchStatus)reader.ReadByte()); return true;
            case PROTOCOL_TYPE_AX.E_PLAYER_STATUS: OnPlayerStatus(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_BATTER_ADMISSION: OnBatterAdmission(reader); return true;
            // The elements and arguments are evaluated from left to right, which gives the
            // packet's order: three runners, inning, half.
            case PROTOCOL_TYPE_AX.E_MATCH_RUNNER_INFO: OnRunners([reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()], reader.ReadByte(), (InningType)reader.ReadByte()); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_BALL_COUNT: OnBallCount(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_PREPARE2THROW: Force(GameStateType.Ready2Hit); return true;
            // Needs no action, but has to return true. Otherwise it would reach OnEnginePacket and
            // be reported as a message of some other kind.
            case PROTOCOL_TYPE_AX.E_MATCH_PREPARE2THROW_PITCHER_COMPLETE: return true;
            case PROTOCOL_TYPE_AX.E_MATCH_PREPARE2THROW_BATTER_COMPLETE: reader.ReadByte(); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_THROW: OnThrow(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_BUNT: OnBunt(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_SWING: OnSwing(SwingPacket.Read(reader)); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_HIT: gameInfo.isAttackThrowEnd = true; return true;
            case PROTOCOL_TYPE_AX.E_MATCH_THROWEND: OnThrowEnd(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_DEFENDER_BASE_REACH: OnJudgement(reader, "Recv_E_MATCH_DEFENDER_BASE_REACH", GameStateType.Control); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_DEFENDER_BASE_TAG: OnJudgement(reader, "Recv_E_MATCH_DEFENDER_BASE_TAG", GameStateType.Control, GameStateType.Hold); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_SWITCH_DEFFORM:
                // The old shift is cleared before the new formation is set and applied. The event
                // for the fielders comes last, when the formation is in place.
                act.shift.Reset();
                act.shift.SetShiftFormationTID(reader.ReadInt32());
                act.shift.OnDefenseFormation();
                events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Ready2Hit);
                return true;
            case PROTOCOL_TYPE_AX.E_MATCH_PAUSE: OnPause(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_INNING_CHANGE: OnInningChange(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_PLAYER_CHANGE: OnPlayerChange(reader); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_GAME_SCORE: OnScore(reader.ReadByte(), reader.ReadByte()); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_EMOTICON: gameMgr.gameInterface.OnShowEmoticon(reader.ReadInt32(), reader.ReadBoolean()); return true;
            case PROTOCOL_TYPE_AX.E_MATCH_SITUATION:
                OnRead_E_MATCH_GAME_SITUATION(reader, gameMgr.gameSituation);
                return true;
            case PROTOCOL_TYPE_AX.E_MATCH_TEAM_ADJUST: OnTeamAdjust(reader); return true;
            case PROTOCOL_TYPE_AX.E_BM_USER_OUT:
                gameMgr.gameInterface.penaltyType = reader.ReadByte();
                if (gameMgr.gameInterface.isPenalty) gameMgr.gameInterface.OnViewMode();
                return true;
            case PROTOCOL_TYPE_AX.A_MATCH_INGAME_INNING_CHANGE: OnInningAnswer(reader); return true;
            case PROTOCOL_TYPE_AX.A_MATCH_INGAME_PLAYER_CHANGE: OnPlayerAnswer(reader); return true;
            case PROTOCOL_TYPE_AX.E_VERSUS_BUFF_SYNC: return true;
            default: return OnEnginePacket(type, reader);
        }
    }

    /// <summary>
    /// Hands moves of runners and fielders to the play engine, which reads them itself. Moves that arrive at a wrong time are
    /// dropped.
    /// </summary>
    bool OnEnginePacket(PROTOCOL_TYPE_AX type, PacketRead reader)
    {
        // The states are tested here, before BackToControl below can change them, so ControlEnd
        // has to be in the lists itself. Reaching a base and formation moves are accepted in any
        // state.
        var (kind, isAllowed) = type switch
        {
            PROTOCOL_TYPE_AX.E_MATCH_ATTACKER_BASE_REACH => (MECHANISM_PACKET_TYPE.RUNNER_BASE_REACH, true),
            PROTOCOL_TYPE_AX.E_MATCH_ATTACKER_CHANGE_TOBASE => (MECHANISM_PACKET_TYPE.RUNNER_CHANGE_TO_BASE, IsIn(whileRunning)),
            PROTOCOL_TYPE_AX.E_MATCH_DEFENDER_THROW => (MECHANISM_PACKET_TYPE.DEFENDER_THROW,
                IsIn(GameStateType.Control, GameStateType.ControlEnd, GameStateType.Hold, GameStateType.Throw, GameStateType.ThrowEnd, GameStateType.TurnEnd)),
            PROTOCOL_TYPE_AX.E_MATCH_DEFENDER_RUN_TO_BASE => (MECHANISM_PACKET_TYPE.DEFENDER_RUN_TO_BASE, IsIn(GameStateType.Control, GameStateType.ControlEnd, GameStateType.TurnEnd)),
            PROTOCOL_TYPE_AX.E_MATCH_TAG => (MECHANISM_PACKET_TYPE.DEFENDER_TAG, IsIn(GameStateType.Control, GameStateType.ControlEnd, GameStateType.Hold)),
            PROTOCOL_TYPE_AX.E_MATCH_FORMATION_BEHAV => (MECHANISM_PACKET_TYPE.DEFENDER_FORMATION_BEHAV, true),
            _ => (MECHANISM_PACKET_TYPE.None, false),
        };
        // Leaves before BackToControl, so a message that isn't meant for this class can't change
        // the game state.
        if (kind == MECHANISM_PACKET_TYPE.None) return false;
        // A formation move doesn't mean that the play goes on, so it leaves ControlEnd alone. The
        // other kinds are all allowed in ControlEnd, so whenever the state is turned back here the
        // move is also handed on.
        if (kind != MECHANISM_PACKET_TYPE.DEFENDER_FORMATION_BEHAV) BackToControl();
        if (isAllowed) PacketHandler.OnReceive(kind, reader);
        else Log.Warning($"Recv_{type} failed - Game Status : {gameMgr.GetGameState()}");
        // A dropped move counts as handled too, as it did belong to this kind of match.
        return true;
    }

    /// <summary>
    /// Used both to send and to accept runner moves. With two different lists, one client could
    /// send moves that the other drops.
    /// </summary>
    static readonly GameStateType[] whileRunning =
    [
        GameStateType.Control, GameStateType.ControlEnd, GameStateType.Ready2Hit, GameStateType.Hit, GameStateType.Throw, GameStateType.ThrowEnd,
        GameStateType.ThrowStart, GameStateType.ThrowWildPitch, GameStateType.TurnEnd, GameStateType.Score, GameStateType.NotOut, GameStateType.Hold,
    ];

    // --- Status

    void OnStatus(MatchStatus status)
    {
        // Once the status is Max, later status messages are ignored.
        if (gameInfo.matchStatus == MatchStatus.Max) return;
        // Compares with the old status, so it must come before the assignment below.
        if (status == MatchStatus.Ready && gameInfo.matchStatus == MatchStatus.Buff) OnSend_N_PLAYER_STATUS(MatchPlayerStatus.Loading);
        gameInfo.matchStatus = status;
        switch (status)
        {
            // Start is answered with Start, and the next four force a game state. Any other status
            // is only stored.
            case MatchStatus.Start: OnSend_N_MATCH_STATUS(MatchStatus.Start); break;
            case MatchStatus.Intro: Force(GameStateType.StadiumIntro); break;
            case MatchStatus.Prepare2Throw: Force(GameStateType.Ready2Hit); break;
            case MatchStatus.TurnEnd: Force(GameStateType.TurnEnd); break;
            case MatchStatus.End: Force(GameStateType.GameEnd); break;
        }
    }

    void OnPlayerStatus(PacketRead reader)
    {
        // Each half of the message starts with four bytes that aren't used. Away comes first.
        reader.ReadInt32();
        var (away, awayFaced) = ((MatchPlayerStatus)reader.ReadByte(), reader.ReadByte());
        reader.ReadInt32();
        var (home, homeFaced) = ((MatchPlayerStatus)reader.ReadByte(), reader.ReadByte());
        (gameMgr.awayTeam.matchPlayerState, gameMgr.homeTeam.matchPlayerState) = (away, home);
        // Both teams get their control type before Follow runs, because Follow asks whether a team
        // is under control. Drive may also take the main role from this client, and Follow may
        // give it back.
        Drive(gameMgr.homeTeam, home, homeFaced);
        Drive(gameMgr.awayTeam, away, awayFaced);
        // The first call handles the home client's status, with away as the side that stays. The
        // second handles the reverse.
        Follow(home, away, gameMgr.awayTeam, gameMgr.homeTeam);
        Follow(away, home, gameMgr.homeTeam, gameMgr.awayTeam);
        // With both clients only viewing, each would claim the main role through Follow or not at
        // all. This settles it: only the client whose own team is home becomes main.
        if (away == MatchPlayerStatus.View && home == MatchPlayerStatus.View)
        {
            gameInfo.SetMainClient(gameMgr.homeTeam.isMyTeam);
            gameMgr.OnSynchMatchState();
        }
        // Comes last because the control types may have changed above, and the engine needs the
        // final ones.
        events.OnSetup_ControlType(defenseTeam.isControl, defenseTeam.isAI, gameMgr.isAutoDefense, attackTeam.isControl, attackTeam.isAI, gameMgr.isAutoRunning);
    }

    /// <summary>If a player is absent, the computer of the other client plays for him.</summary>
    void Drive(Team team, MatchPlayerStatus status, int faced)
    {
        // Only Play leaves the team to a person. Every other status hands it to the computer.
        team.controlType = status == MatchPlayerStatus.Play ? ControlType.Player : ControlType.AI;
        // The number of batters faced comes from the message, so it is recorded with isSend false.
        if (status == MatchPlayerStatus.Play) team.pitcher?.recorder?.SetRecord(PitcherRecord.Type.OpponentBat, faced, isSend: false);
        else gameInfo.SetMainClient(false);
    }

    /// <param name="team">The side of the client that stays in the match.</param>
    void Follow(MatchPlayerStatus status, MatchPlayerStatus otherStatus, Team team, Team gone)
    {
        // status belongs to the client of gone, otherStatus to the client of team. If home
        // disconnects while away is viewing, for example, the Disconnect case makes the away side
        // take over.
        switch (status)
        {
            case MatchPlayerStatus.Play: return;
            case MatchPlayerStatus.View:
                if (team.isControl) TakeOver();
                return;
            case MatchPlayerStatus.Wait:
                if (team.isMyTeam) gameInfo.SetMainClient(true);
                // Applies on the machine whose own client is waiting, and only if no state has
                // been set there yet.
                if (gone.isMyTeam && IsIn(GameStateType.None)) Force(GameStateType.Wait);
                return;
            case MatchPlayerStatus.Disconnect:
                // Takes over if the remaining client is viewing or its team is under control.
                // Otherwise it reports Play, unless the remaining client is still in Init or
                // Ready.
                if (otherStatus == MatchPlayerStatus.View || team.isControl) TakeOver();
                else if (otherStatus is not (MatchPlayerStatus.Init or MatchPlayerStatus.Ready)) OnSend_N_PLAYER_STATUS(MatchPlayerStatus.Play);
                return;
            // The statuses not named above only decide who is the main client and don't
            // synchronize the match.
            default:
                if (team.isMyTeam) gameInfo.SetMainClient(true);
                return;
        }

        void TakeOver()
        {
            gameInfo.SetMainClient(true);
            gameMgr.OnSynchMatchState();
        }
    }

    void OnPause(PacketRead reader)
    {
        // Home comes first here, unlike in OnPlayerStatus.
        bool home = reader.ReadBoolean(), away = reader.ReadBoolean();
        // With 3 pauses left, a received 3 leaves 3, a 1 gives 1, and a 5 gives 2, the smaller of
        // 5 and 3 - 1. With none left the result stays 0.
        SetPauses(gameMgr.homeTeam, reader.ReadInt32());
        SetPauses(gameMgr.awayTeam, reader.ReadInt32());
        (gameInfo.isMyPause, gameInfo.isOtherPause) = gameMgr.awayTeam.isMyTeam ? (away, home) : (home, away);
        // The counts and flags above are updated in any case. A message that ends a pause, or
        // comes during one, must not restart the time and the sound.
        if (!home && !away || IsIn(GameStateType.Pause)) return;
        gameInfo.changePlayerTime = IngameCommonTBL.GetData(IngameCommonData.VsUser_SubstituteTime);
        gameMgr.gameSound?.PlaySound(EffectSoundType.CallTime);
        Force(GameStateType.Pause);

        // The number of pauses that are left can only fall.
        static void SetPauses(Team team, int count) => team.pauseCount = Math.Max(0, count == team.pauseCount ? count : Math.Min(count, team.pauseCount - 1));
    }

    // --- Innings, count and score

    void OnRunners(int[] runners, int inning, InningType half)
    {
        // Must come before SynchRunner, because a change of half clears the runners.
        SwitchTo(half);
        gameInfo.SetInning(inning);
        GameAct.Change.SynchRunner(runners[0], runners[1], runners[2]);
    }

    void SwitchTo(InningType half)
    {
        // With the same half nothing is rebuilt, so handlers can call this for every message that
        // names a half.
        if (half == gameInfo.inningType) return;
        gameInfo.ChangeInning();
        gameMgr.ChangeInning(half, true);
        // The old fielders and runners are cleared before new players are created, and Setup is
        // raised only when the pitcher and the defenders exist.
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Clear);
        events.OnEvent_Offense(OFFENSE_EVENT_TYPE.ClearRunner);
        gameMgr.playerMgr.CreatePitcher();
        gameMgr.playerMgr.CreateDefender();
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Setup);
    }

    void OnBatterAdmission(PacketRead reader)
    {
        int order = reader.ReadByte();
        var line = new int[5];
        // Five numbers of two bytes each. Their meaning comes from the order of types below.
        for (int i = 0; i < line.Length; i++) line[i] = reader.ReadUInt16();
        int[] runners = [reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()];
        int inning = reader.ReadByte();
        var half = (InningType)reader.ReadByte();
        // Finishes a change of innings that is still running before the new half is set up.
        if (IsIn(GameStateType.ChangeInning)) Force(GameStateType.ChangeInningEnd);
        SwitchTo(half);
        gameInfo.SetInning(inning);
        // attackTeam is looked up after SwitchTo, so the order goes to the side that bats in the
        // half just received. It also has to be set before curBatter is used below.
        attackTeam.SetBattingOrder(order);
        // Removes the previous batter before the bases are filled from the message.
        Engine.DestroyRunner(FirstRole);
        GameAct.Change.SynchRunner(runners[0], runners[1], runners[2]);
        // Must keep the order of the numbers in the packet: line[0] is Bat and line[4] is Homerun.
        // Without a current batter the numbers are dropped.
        BatterRecord.Type[] types = [BatterRecord.Type.Bat, BatterRecord.Type.Hit1, BatterRecord.Type.Hit2, BatterRecord.Type.Hit3, BatterRecord.Type.Homerun];
        for (int i = 0; i < types.Length; i++) attackTeam.curBatter?.recorder?.SetRecord(types[i], line[i]);
        Force(GameStateType.BatterAdmission);
    }

    void OnBallCount(PacketRead reader)
    {
        gameInfo.SetOutCount(reader.ReadByte());
        gameInfo.SetStrikeCount(reader.ReadByte());
        gameInfo.SetBallCount(reader.ReadByte());
        int pitches = reader.ReadUInt16();
        // Out, strike and ball counts are already set at this point. Without a pitcher the rest of
        // the packet stays unread, which does no harm as nothing else is read from it.
        if (defenseTeam.pitcher is not { } pitcher) return;
        pitcher.pitchCount = pitches;
        pitcher.playerAttribute.RefreshAttributes();
        // One byte for each type, in exactly this order.
        foreach (var type in (ReadOnlySpan<PitcherRecord.Type>)[PitcherRecord.Type.Outs, PitcherRecord.Type.ER, PitcherRecord.Type.PHit, PitcherRecord.Type.PHomerun,
            PitcherRecord.Type.Balls, PitcherRecord.Type.BallD, PitcherRecord.Type.OpponentBat])
            pitcher.recorder?.SetRecord(type, reader.ReadByte(), isSend: false);
    }

    void OnInningChange(PacketRead reader)
    {
        int order = reader.ReadByte();
        var next = reader.ReadByte() == 0 ? gameMgr.awayTeam : gameMgr.homeTeam;
        reader.ReadByte();
        var score = gameInfo.gameScore;
        int[] totals = new int[6];
        // Three totals for away, then three for home: hits, errors, balls.
        for (int i = 0; i < totals.Length; i++) totals[i] = reader.ReadUInt16();
        int away = reader.ReadByte(), home = reader.ReadByte();
        // AddScore takes an increase, not a total, so with 3 received and 2 here it adds 1. Equal
        // scores add nothing.
        if (away != gameInfo.awayScore) gameInfo.AddScore(away - gameInfo.awayScore, InningType.Top);
        if (home != gameInfo.homeScore) gameInfo.AddScore(home - gameInfo.homeScore, InningType.Bottom);
        next.SetBattingOrder(order);
        // The totals are written after the scores have been added and the state has changed, so
        // the received numbers are the ones that remain.
        Force(GameStateType.ChangeInning);
        (score.awayRecord.hits, score.awayRecord.errors, score.awayRecord.balls) = (totals[0], totals[1], totals[2]);
        (score.homeRecord.hits, score.homeRecord.errors, score.homeRecord.balls) = (totals[3], totals[4], totals[5]);
    }

    void OnScore(int away, int home)
    {
        // Only the side at bat can gain here. In the top half with 4 received for away and 2 here,
        // 2 runs are added and credited to the current batter.
        int more = gameInfo.inningType == InningType.Top ? away - gameInfo.awayScore : home - gameInfo.homeScore;
        gameInfo.AddScore(more, InningType.Max);
        GameRecorder.OnRunsBattedIn(attackTeam.curBatter, more);
        // A difference that is left, such as one in the score of the side not at bat, is logged
        // but not corrected.
        if (gameInfo.awayScore != away) Log.Error("diff away score");
        if (gameInfo.homeScore != home) Log.Error("diff home score");
        Force(GameStateType.Score);
    }

    // --- Pitch and swing

    void OnThrow(PacketRead reader)
    {
        var pitch = new PitchInfo { pitchTID = reader.ReadInt32(), ballReachTime = reader.ReadFloat(), ballMovement = reader.ReadFloat() };
        reader.ReadFloat();
        reader.ReadFloat();
        pitch.pitchPos = new Vector2(reader.ReadFloat(), reader.ReadFloat());
        float[] delays = [reader.ReadFloat(), reader.ReadFloat(), reader.ReadFloat()];
        // Entry 0 is the runner on first: his lead belongs to Base_1 and his steal to Base_2. A
        // code of 12 means too great a lead and steal type 2, and 2 means the same steal without
        // it.
        for (int i = 0; i < delays.Length; i++)
        {
            int code = reader.ReadByte();
            gameInfo.SetOverLeadBase(BaseType.Base_1 + i, code >= OverLead);
            gameInfo.SetStealBase(BaseType.Base_2 + i, code % OverLead, delays[i]);
        }
        pitch.carelessPitch = (CarelessPitchType)reader.ReadByte();
        pitch.pitchRelease = (PitchRelease)reader.ReadByte();
        gameInfo.SetHoldBase((BaseType)reader.ReadByte());
        // The mark for the pitch stays where it is, unless the computer on this machine is pitching.
        if (!defenseTeam.isAI || defenseTeam.isControl) pitch.indicatorPos = gameInfo.pitchPos;
        gameInfo.SetPitchInfo(pitch);
        // Follows SetPitchInfo. On false the hit result stays as it was.
        if (reader.ReadBoolean()) gameInfo.SetHitResult(HitResult.Balls);
        // Base_H or above means that no base is held, so the pitch goes ahead. A lower value leads
        // to Hold, after the fielders and the judgement have been told which base it is.
        if (gameInfo.holdBase >= BaseType.Base_H)
        {
            Force(GameStateType.ThrowStart);
            return;
        }
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.HoldBase, (MBaseType)gameInfo.holdBase);
        events.OnEvent_Judgement(JUDGE_EVENT_TYPE.HoldBase, (MBaseType)gameInfo.holdBase);
        Force(GameStateType.Hold);
    }

    /// <summary>Added to the number for a runner's steal if he takes too great a lead.</summary>
    const int OverLead = 10;

    void OnBunt(PacketRead reader)
    {
        // A bunt that arrives after the swing is ignored, because the swing has already decided
        // the play.
        if (gameInfo.isSwing)
        {
            Log.Warning("already swing");
            return;
        }
        bool isPressed = reader.ReadBoolean();
        var type = (BuntType)reader.ReadByte();
        if (isPressed) gameMgr.gameInterface.OnPressBunt(type);
        else gameMgr.gameInterface.OnReleaseBunt(type);
    }

    void OnSwing(SwingPacket swing)
    {
        act.batting.SetHitIndicatorPos(swing.indicator);
        gameInfo.SetSwingMotion(swing.swingType, swing.zone);
        gameInfo.SetFoul(swing.isFoul);
        gameInfo.SetHitByPitch(swing.result == HitResult.HitByPitch);
        gameInfo.SetHitResult(swing.result);
        var hit = swing.hit;
        // Not part of the packet, so each receiver works it out. A batter hit by the pitch never
        // gives an active hit, whatever the type of swing.
        hit.active = swing.result != HitResult.HitByPitch && GameInfo.IsHit(swing.swingType, swing.isFoul);
        gameInfo.SetHitInfo(hit);
        gameInfo.SetSwing(true);
        // The result, the hit and the swing flag must be set before this event, because the
        // defense reacts to them.
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Hit);
        // Takes over the sender's choice of fielder, so that both clients send the same one to the
        // ball.
        if (swing.hasPlan) Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.Setup_By_Network(swing.plan);
        AIFunc.SetBatterHitStep(batter_hitstep.hit);
        Engine.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER.OnEvent(FIELD_FORMATION_EVENT.Batter_Hit);
        // The rewind events need both a plan from the sender and a true answer from IsNoRewind.
        if (!swing.hasPlan || !Utility.IsNoRewind()) return;
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.HitRewind);
        events.OnEvent_Offense(OFFENSE_EVENT_TYPE.HitRewind);
        events.OnEvent_Judgement(JUDGE_EVENT_TYPE.HitRewind);
        events.OnEvent_Coach(COACH_EVENT_TYPE.Rewind);
    }

    void OnThrowEnd(PacketRead reader)
    {
        var result = (HitResult)reader.ReadByte();
        gameInfo.SetHitResult(result);
        gameInfo.SetWildPitchInfo(new WildPitchInfo
        {
            active = reader.ReadBoolean(), pos = new Vector3(reader.ReadFloat(), reader.ReadFloat(), 0), lh = reader.ReadFloat(), lr = reader.ReadFloat(), power = reader.ReadFloat(),
        });
        gameInfo.isAttackThrowEnd = true;
        // ThrowEnd is forced in every case, and at most one further state follows. NotOut goes
        // before a wild pitch if both apply.
        Force(GameStateType.ThrowEnd);
        if (result == HitResult.NotOut) Force(GameStateType.NotOut);
        else if (gameInfo.isWildPitch) Force(GameStateType.ThrowWildPitch);
    }

    void OnJudgement(PacketRead reader, string name, params ReadOnlySpan<GameStateType> states)
    {
        // Must come before the test, as a judgement is valid in a play that seemed to be over, but
        // ControlEnd isn't among the states.
        BackToControl();
        if (!IsIn(states))
        {
            Log.Warning($"{name} failed - Game Status : {gameMgr.GetGameState()}");
            return;
        }
        int offset = reader.ReadByte();
        reader.ReadByte();
        bool isOut = reader.ReadBoolean();
        // Offsets 0 to 3 mean the batter and the three roles after him. A greater one is dropped.
        if (offset > 3) return;
        ActState.OnJudgeRunnerOut(FirstRole + offset, isOut, false);
        events.OnEvent_Judgement(JUDGE_EVENT_TYPE.BaseJudgement, FirstRole + offset, isOut);
    }

    // --- Substitutions

    static List<ChangeData> ReadChanges(PacketRead reader) => reader.ReadList(static body =>
    {
        byte inning = body.ReadByte();
        // The outgoing card comes first in the packet, but the constructor takes it last. Reading
        // it into a variable keeps the two cards from being swapped.
        int outCard = body.ReadInt32();
        return new ChangeData(inning, body.ReadInt32(), outCard);
    });

    void OnPlayerChange(PacketRead reader)
    {
        const int Ended = 1, Ignored = 2;
        // Code 0 carries changes to apply, 1 ends the pause, and 2 does nothing further. Any other
        // code applies no changes but still reports the end of the pause for a team that isn't
        // remote.
        int code = reader.ReadByte();
        bool isAway = reader.ReadBoolean();
        var team = isAway ? gameMgr.awayTeam : gameMgr.homeTeam;
        if (code == Ended)
        {
            EndPause();
            return;
        }
        if (code == 0)
        {
            if (team.isMyTeam) gameInfo.isMyPause = false;
            act.change.ChangePlayer(team, ReadChanges(reader), null);
        }
        if (code != Ignored && !team.IsRemote) OnSend_N_MATCH_PAUSE(false, isAway, false);

        void EndPause()
        {
            gameMgr.gameInterface.OnPause(false);
            // If this client's own team hasn't reached Play, its players are built again from the
            // current lineup and the pending changes are cleared instead of shown. The pause flags
            // aren't touched on this path.
            if (team.isMyTeam && team.matchPlayerState < MatchPlayerStatus.Play)
            {
                gameMgr.playerMgr.CreatePitcher();
                gameMgr.playerMgr.CreateBatter();
                gameMgr.playerMgr.CreateDefender();
                events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Setup);
                events.OnEvent_Judgement(JUDGE_EVENT_TYPE.Setup);
                act.change.Clear();
                return;
            }
            gameInfo.isMyPause = gameInfo.isOtherPause = false;
            // Pending changes are shown first, in a state of their own. Without any, completion is
            // reported at once, in NetPlay even for a remote team.
            if (HasChanges) gameMgr.SetGameState(GameStateType.ChangePlayer);
            else if (!team.IsRemote || gameMgr.curModuleType == PlayModuleType.NetPlay) OnSend_N_MATCH_STATUS(MatchStatus.ChangePlayerComplete);
        }
    }

    bool HasChanges => act.change.offenseTeamChangeList.Count + act.change.defenseTeamChangeList.Count > 0;

    void OnTeamAdjust(PacketRead reader)
    {
        var team = reader.ReadByte() == 0 ? gameMgr.awayTeam : gameMgr.homeTeam;
        foreach (var (card, position, index) in reader.ReadList(static body =>
        {
            // Each entry takes eight bytes: four for the card, one each for position and index,
            // and two that are dropped.
            var place = (body.ReadInt32(), (PlayerPosition)(sbyte)body.ReadByte(), body.ReadByte());
            body.ReadByte();
            body.ReadByte();
            return place;
        }))
        {
            // A card that isn't in the team is skipped, and the rest of the list still applies.
            if (team.FindPlayer(card) is not { } player) continue;
            // The new place is stored on playerBase before the lineup data is reset and the team
            // places the player again.
            player.playerBase.SetLineupIndex(index);
            player.playerBase.SetLineupPosition(position);
            player.ResetLineupData();
            team.LocatePosition(player);
        }
        // The substitutions follow the moved players in the packet and are applied after them.
        foreach (var change in ReadChanges(reader)) team.ChangePlayer(change.inning, change.outCardTID, change.inCardTID);
        if (HasChanges) Force(GameStateType.ChangePlayer);
        else if (!team.IsRemote) OnSend_N_MATCH_STATUS(MatchStatus.ChangePlayerComplete);
    }

    // --- Answers

    void OnInningAnswer(PacketRead reader)
    {
        // The lock is held under the ID of the request, not of the answer. It is released before
        // anything is checked, so a failed answer doesn't block the next request.
        MatchLink.Unlock?.Invoke(PROTOCOL_TYPE_AX.R_MATCH_INGAME_INNING_CHANGE);
        GameKeeper.UnPauseInningChange();
        // Reading the result also moves the reader on to the half inning, which is only read if
        // the result is OK.
        if (!new Net.Result(reader, 0).isOK || gameMgr.gameKeeper is not { } keeper) return;
        var now = HalfInning.Read(reader);
        // If the server names the half and inning that the keeper already has, the innings aren't
        // changed a second time.
        if (now.Half == keeper.playInningType && now.Inning == keeper.playInning) return;
        gameInfo.ChangeInning();
        gameInfo.SetInning(now.Inning);
    }

    void OnPlayerAnswer(PacketRead reader)
    {
        MatchLink.Unlock?.Invoke(PROTOCOL_TYPE_AX.R_MATCH_INGAME_PLAYER_CHANGE);
        var result = new Net.Result(reader, 0);
        if (!result.isOK)
        {
            // The server refused the substitution, so the pending changes are cleared and the game
            // goes on from the end of the turn.
            act.change.Clear();
            Log.Error($"[INGAME] OnRecv_A_VERSUS_INGAME_PLAYER_CHANGE error! code : {result.server}");
            Force(GameStateType.TurnEnd);
            return;
        }
        var team = reader.ReadByte() == 0 ? gameMgr.awayTeam : gameMgr.homeTeam;
        // Applies the changes that the answer contains, not those that were asked for.
        act.change.ChangePlayer(team, ReadChanges(reader), null);
        gameMgr.gameInterface.OnPause(false);
        Force(GameStateType.ChangePlayer);
    }

    /// <summary>
    /// The sequence isn't in the packet, so the caller supplies it.
    /// </summary>
    static GameSituationInfo ReadSituation(PacketRead body, int sequence)
    {
        var line = new GameSituationInfo
        {
            sequence = sequence, cardTID = body.ReadInt32(), inning = body.ReadByte(), inningType = (InningType)body.ReadByte(), situation = (GameSituationType)body.ReadByte(),
        };
        body.ReadByte();
        (line.position, line.index, line.overall, line.extraValue) = ((PlayerPosition)(sbyte)body.ReadByte(), body.ReadByte(), body.ReadByte(), body.ReadByte());
        return line;
    }
}

/// <summary>A swing, and who fields the ball. Both clients send and receive it in the same form.</summary>
public struct SwingPacket
{
    public HitInfo hit;
    public Vector2 indicator;
    public batter_swing swingType;
    public strikezoneArea zone;
    public HitResult result;
    public bool isFoul, hasPlan;
    public HitCatchPlan plan;

    /// <summary>
    /// Initializers run in the order in which they are written, so moving a member here changes
    /// which bytes it gets. Write must keep the same order.
    /// </summary>
    public static SwingPacket Read(PacketRead body)
    {
        var swing = new SwingPacket
        {
            hit = new HitInfo { hitPos = new Vector3(body.ReadFloat(), body.ReadFloat(), body.ReadFloat()), LHValue = body.ReadFloat(), LRValue = body.ReadFloat(), hitForce = body.ReadFloat() },
            indicator = new Vector2(body.ReadFloat(), body.ReadFloat()), swingType = (batter_swing)body.ReadByte(), zone = (strikezoneArea)body.ReadByte(),
        };
        (swing.hit.hitSlice, swing.hit.sliceAngle, swing.hit.slicePoint) = (body.ReadBoolean(), body.ReadFloat(), body.ReadFloat());
        (swing.result, swing.isFoul, swing.hasPlan) = ((HitResult)body.ReadByte(), body.ReadBoolean(), body.ReadByte() == 1);
        // The plan is the last part. Write adds it even if hasPlan is false, and Read can then
        // leave it unread.
        if (swing.hasPlan) swing.plan = HitCatchPlan.Read(body);
        return swing;
    }

    public readonly void Write(BodyWriter to)
    {
        // Eight floats in the order of Read: position, the two angles, force, indicator.
        // hit.active isn't sent, because OnSwing works it out.
        foreach (float value in (ReadOnlySpan<float>)[hit.hitPos.X, hit.hitPos.Y, hit.hitPos.Z, hit.LHValue, hit.LRValue, hit.hitForce, indicator.X, indicator.Y]) to.Serialize(value);
        to.Serialize((byte)swingType);
        to.Serialize((byte)zone);
        to.Serialize(hit.hitSlice);
        to.Serialize(hit.sliceAngle);
        to.Serialize(hit.slicePoint);
        to.Serialize((byte)result);
        to.Serialize(isFoul);
        to.Serialize(hasPlan);
        plan.Write(to);
    }
}
