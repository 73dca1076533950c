/*
 * Writes and sends the messages of a match between two clients. Most methods first check that this
 * client controls the side concerned, then pass a callback that writes the body to Send, which
 * hands it to MatchLink. Messages about a running play also test the game state, and several of
 * them first turn ControlEnd back into Control. The methods for the server return a Net.Result,
 * and requests among them hold a lock until OnInningAnswer or OnPlayerAnswer releases it. The
 * order of the writes is the format, so it must change together with the reader.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

// Sends what this client has decided for the side that it controls.
public sealed partial class MatchProtocol
{
    /// <summary>
    /// If MatchLink.Send isn't set, the comparison with true gives false, just as for a result that
    /// isn't OK. Callers that ignore the value lose the message silently.
    /// </summary>
    static bool Send(PROTOCOL_TYPE_AX id, Action<BodyWriter> write, PACKET_ENCRYPT_TYPE kind = PACKET_ENCRYPT_TYPE.pET_NONE) => MatchLink.Send?.Invoke(id, kind, write).isOK == true;

    /// <summary>
    /// The callers pass isAttackControl or isDefenseControl, so nothing goes out for a side that
    /// the other client plays, or outside a network game.
    /// </summary>
    void SendIf(bool speaks, PROTOCOL_TYPE_AX id, Action<BodyWriter> write)
    {
        if (speaks) Send(id, write);
    }

    /// <summary>
    /// Writes no count, so the number and order of the arguments are part of the format.
    /// </summary>
    static void WriteAll(BodyWriter to, params ReadOnlySpan<float> values)
    {
        foreach (float value in values) to.Serialize(value);
    }

    // --- The match

    public void OnSend_N_MATCH_STATUS(MatchStatus status)
    {
        // Set before sending, so this client is in the new status even if the message can't be
        // sent.
        gameInfo.matchStatus = status;
        Send(PROTOCOL_TYPE_AX.N_MATCH_STATUS, to => to.Serialize((byte)status));
    }

    public void OnSend_N_PLAYER_STATUS(MatchPlayerStatus status) => Send(PROTOCOL_TYPE_AX.N_PLAYER_STATUS, to => to.Serialize((byte)status));

    public void OnSend_N_MATCH_BALL_COUNT(bool decreaseStamina) => SendIf(isDefenseControl, PROTOCOL_TYPE_AX.N_MATCH_BALL_COUNT, to =>
    {
        to.Serialize(decreaseStamina);
        to.Serialize((byte)gameInfo.strikeCount);
        to.Serialize((byte)gameInfo.ballCount);
        // Sent in hundredths to keep two decimals in a whole number: 12 goes out as 1200. Without
        // a pitcher it is 0. A short ends at 32767, which limits the stamina to about 327.
        to.Serialize((short)((defenseTeam.pitcher?.useStamina ?? 0) * 100));
    });

    public void OnSend_N_MATCH_PREPARE2THROW_BATTER_COMPLETE()
    {
        // Runs even if nothing is sent, and must come first because the codes below are made from
        // the steal types.
        act.steal.OnVerifyStealState();
        SendIf(isAttackControl, PROTOCOL_TYPE_AX.N_MATCH_PREPARE2THROW_BATTER_COMPLETE, to =>
        {
            WriteAll(to, gameInfo.stealDelayTime1Bto2B, gameInfo.stealDelayTime2Bto3B, gameInfo.stealDelayTime3BtoHB);
            to.Serialize(Code(act.steal.runner1BStealType, gameInfo.isOverLead1B));
            to.Serialize(Code(act.steal.runner2BStealType, gameInfo.isOverLead2B));
            to.Serialize(Code(act.steal.runner3BStealType, gameInfo.isOverLead3B));
        });

        // Packs two facts into one byte: steal type 2 gives 2, and 12 with too great a lead.
        // OnThrow separates them again with a comparison and a remainder, which works only while
        // steal types stay below OverLead.
        static byte Code(int steal, bool isOverLead) => (byte)(steal + (isOverLead ? OverLead : 0));
    }

    public void OnSend_N_MATCH_PREPARE2THROW_PITCHER_COMPLETE() => SendIf(isDefenseControl, PROTOCOL_TYPE_AX.N_MATCH_PREPARE2THROW_PITCHER_COMPLETE, to =>
    {
        to.Serialize(gameInfo.pitchTID);
        // The two zeros fill the places between movement and position where OnThrow reads and
        // drops two floats.
        WriteAll(to, gameInfo.ballReachTime, gameInfo.ballMovement, 0, 0, gameInfo.pitchPos.X, gameInfo.pitchPos.Y);
        to.Serialize((byte)gameInfo.carelessPitch);
        to.Serialize((byte)gameInfo.pitchRelease);
        to.Serialize((byte)act.hold.holdBase);
        // Tells only whether the result is already Balls. OnThrow sets that result on true and
        // leaves its own alone on false.
        to.Serialize(gameInfo.hitResult == HitResult.Balls);
    });

    public void OnSend_N_MATCH_THROWEND() => SendIf(isAttackControl, PROTOCOL_TYPE_AX.N_MATCH_THROWEND, to =>
    {
        var wild = gameInfo.wildPitchInfo;
        to.Serialize((byte)gameInfo.hitResult);
        to.Serialize(wild.active);
        // The height isn't sent. OnThrowEnd reads these five floats in the same order and sets Z
        // to 0.
        WriteAll(to, wild.pos.X, wild.pos.Y, wild.lh, wild.lr, wild.power);
    });

    public void OnSend_N_MATCH_BUNT() => SendIf(isAttackControl, PROTOCOL_TYPE_AX.N_MATCH_BUNT, to =>
    {
        to.Serialize(gameInfo.isBuntReady);
        to.Serialize((byte)gameInfo.buntType);
    });

    /// <summary>
    /// The packet is filled before SendIf looks at its condition, so the engine is asked for its
    /// plan even when nothing is sent. The values are those of this moment.
    /// </summary>
    public void OnSend_N_MATCH_SWING() => SendIf(isAttackControl, PROTOCOL_TYPE_AX.N_MATCH_SWING, new SwingPacket
    {
        hit = gameInfo.hitInfo, indicator = act.batting.hitIndicatorPos, swingType = gameInfo.swingType, zone = gameInfo.strikezoneType, result = gameInfo.hitResult, isFoul = gameInfo.isFoul,
        hasPlan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.SetupDone, plan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.GetPlan(),
    }.Write);

    public void OnSend_N_MATCH_HIT() => SendIf(isAttackControl, PROTOCOL_TYPE_AX.N_MATCH_HIT, to => to.Serialize((byte)gameInfo.hitResult));
    public void OnSend_N_MATCH_SWITCH_DEFFORM() => SendIf(isDefenseControl, PROTOCOL_TYPE_AX.N_MATCH_SWITCH_DEFFORM, to => to.Serialize(act.shift.shiftFormTID));

    public void OnSend_N_MATCH_PAUSE(bool pause, bool away, bool decrease) => Send(PROTOCOL_TYPE_AX.N_MATCH_PAUSE, to =>
    {
        // The order in the packet differs from that of the parameters: decrease, pause, away.
        to.Serialize(decrease);
        to.Serialize(pause);
        to.Serialize(away);
    });

    public void OnSend_N_MATCH_PLAYER_CHANGE(bool away, List<ChangeData> changes) => Send(PROTOCOL_TYPE_AX.N_MATCH_PLAYER_CHANGE, to =>
    {
        to.Serialize(away);
        Write(to, changes);
    });

    /// <summary>
    /// Each change gets the current inning of the game, not one of its own. The outgoing card comes
    /// before the incoming one, as ReadChanges expects.
    /// </summary>
    void Write(BodyWriter to, List<ChangeData> changes) => to.SerializeList(changes, (to, change) =>
    {
        to.Serialize((byte)gameInfo.inning);
        to.Serialize(change.outCardTID);
        to.Serialize(change.inCardTID);
    });

    public void OnSend_N_MATCH_EMOTICON(int emoticonID, bool attackSide) => Send(PROTOCOL_TYPE_AX.N_MATCH_EMOTICON, to =>
    {
        to.Serialize(emoticonID);
        to.Serialize(attackSide);
    });

    public void OnSend_N_MATCH_DEFENDER_ERROR(int cardTID) => SendIf(isDefenseControl, PROTOCOL_TYPE_AX.N_MATCH_DEFENDER_ERROR, to => to.Serialize(cardTID));

    /// <summary>
    /// An empty list isn't sent at all.
    /// </summary>
    public void OnSend_N_MATCH_SITUATION() => SendIf(isDefenseControl && gameMgr.sendSituation.count > 0, PROTOCOL_TYPE_AX.N_MATCH_SITUATION, to =>
        to.SerializeList(gameMgr.sendSituation.lstInfo, static (to, line) => Write(to, line, 1)));

    /// <summary>
    /// After the card each value takes one byte, so only its low eight bits travel. Position -1
    /// becomes 255, and ReadSituation gets -1 back through sbyte. The mark lies where ReadSituation
    /// skips a byte.
    /// </summary>
    static void Write(BodyWriter to, GameSituationInfo line, byte mark)
    {
        to.Serialize(line.cardTID);
        foreach (int value in (ReadOnlySpan<int>)[line.inning, (int)line.inningType, (int)line.situation, mark, (int)line.position, line.index, line.overall, line.extraValue]) to.Serialize((byte)value);
    }

    public void OnSend_N_MATCH_PLAYPATTERN(UserPlayPattern pattern) => Send(PROTOCOL_TYPE_AX.N_MATCH_PLAYPATTERN, to => OnPack_USER_PLAYPATTERN(to, pattern));

    // --- Calls at a base

    public void OnSend_N_MATCH_ATTACKER_BASE_REACH(E_PLAYER_POSITION role)
    {
        // A missing runner ends this silently before the state is tested, while a wrong state also
        // logs a warning.
        if (!isDefenseControl || Engine.GetRunner(role) is not { } runner || !MaySend(GameStateType.Control)) return;
        // Roles of runners travel as their distance from the batter, so the batter himself is 0.
        Send(PROTOCOL_TYPE_AX.N_MATCH_ATTACKER_BASE_REACH, new EventRunnerBaseReach { attackerRole = role - FirstRole, reachBase = (int)runner.currentBase }.Write);
    }

    public void OnSend_N_MATCH_DEFENDER_BASE_REACH(E_PLAYER_POSITION role, E_PLAYER_POSITION throwErrorPlayer, bool isOut) =>
        SendJudgement(PROTOCOL_TYPE_AX.N_MATCH_DEFENDER_BASE_REACH, role, throwErrorPlayer, isOut, GameStateType.Control);

    /// <summary>
    /// Unlike reaching a base, a tag also counts in Hold, the state that OnThrow forces when a base
    /// before home is held. The receiving side allows the same states.
    /// </summary>
    public void OnSend_N_MATCH_DEFENDER_BASE_TAG(E_PLAYER_POSITION role, E_PLAYER_POSITION throwErrorPlayer, bool isOut) =>
        SendJudgement(PROTOCOL_TYPE_AX.N_MATCH_DEFENDER_BASE_TAG, role, throwErrorPlayer, isOut, GameStateType.Control, GameStateType.Hold);

    /// <summary>
    /// For judgements without a throwing error: ePP_NONE is sent as the player who caused one.
    /// </summary>
    public void SendJudgement(E_PLAYER_POSITION role, bool isOut, bool isTag)
    {
        if (isTag) OnSend_N_MATCH_DEFENDER_BASE_TAG(role, E_PLAYER_POSITION.ePP_NONE, isOut);
        else OnSend_N_MATCH_DEFENDER_BASE_REACH(role, E_PLAYER_POSITION.ePP_NONE, isOut);
    }

    void SendJudgement(PROTOCOL_TYPE_AX id, E_PLAYER_POSITION role, E_PLAYER_POSITION throwErrorPlayer, bool isOut, params ReadOnlySpan<GameStateType> states)
    {
        if (!isDefenseControl) return;
        // Must come before the test: ControlEnd is in neither list of states, so a judgement made
        // just after the play seemed over would be dropped.
        BackToControl();
        if (!MaySend(states)) return;
        Send(id, to =>
        {
            to.Serialize((byte)(role - FirstRole));
            // OnJudgement reads this byte and drops it, but it has to be there to keep isOut in
            // its place.
            to.Serialize((byte)throwErrorPlayer);
            to.Serialize(isOut);
        });
    }

    /// <summary>
    /// A message that the state forbids is dropped with a warning and isn't kept for later.
    /// </summary>
    bool MaySend(params ReadOnlySpan<GameStateType> states)
    {
        if (IsIn(states)) return true;
        Log.Warning($"Send failed - Game Status : {gameMgr.GetGameState()}");
        return false;
    }

    // --- Moves in the play engine. It calls these methods in every match, but they only send something if there is another client.

    public override void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(OChangeToBaseInfo Info)
    {
        // Control is tested first, so a match without another client logs no warnings about the
        // state.
        if (isAttackControl && MaySend(whileRunning)) SendRunner(Info);
    }

    void SendRunner(OChangeToBaseInfo info) => Send(PROTOCOL_TYPE_AX.N_MATCH_ATTACKER_CHANGE_TOBASE, to => PacketHandler.Write(to, info));

    /// <summary>
    /// State, move and motion are all packed as a change of base and pass the same checks, so one
    /// message type covers every kind of runner move here.
    /// </summary>
    public override void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) => OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(PacketHandler.Pack(Info));
    public override void OnSend_N_MATCH_ATTACKER_MOVE(ORunnerMoveInfo Info) => OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(PacketHandler.Pack(Info));
    public override void OnSend_N_MATCH_ATTACKER_MOTION(ORunnerMotionInfo Info) => OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(PacketHandler.Pack(Info));

    public override void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info)
    {
        if (!isDefenseControl || Info.Player is not { } fielder) return;
        BackToControl();
        // ControlEnd isn't listed because BackToControl has just turned it into Control.
        if (!MaySend(GameStateType.Control, GameStateType.ThrowEnd, GameStateType.TurnEnd)) return;
        Send(PROTOCOL_TYPE_AX.N_MATCH_DEFENDER_RUN_TO_BASE, new EventDefenderRunToBase
        {
            playerRole = (int)fielder.DefenseRole, TargetBase = (int)Info.Base, fStartTime = Info.StartTime, fEndTime = Info.Time,
            fStartPosX = Info.Start_Pos.X, fStartPosZ = Info.Start_Pos.Z, fEndPosX = Info.End_Pos.X, fEndPosZ = Info.End_Pos.Z, MoveType = Info.MoveType,
        }.Write);
    }

    public override void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo)
    {
        // The pattern also fails on a null Info, so this covers a missing throw, thrower and
        // receiver at once.
        if (!isDefenseControl || Info is not { Player: { } thrower, TargetPlayer: { } receiver }) return;
        BackToControl();
        if (!MaySend(GameStateType.Control, GameStateType.ThrowEnd, GameStateType.ThrowWait, GameStateType.TurnEnd, GameStateType.NotOut)) return;
        // The catch's flags are worked out from those of the throw. Without motion info the motion
        // parameter is 0.
        Send(PROTOCOL_TYPE_AX.N_MATCH_DEFENDER_THROW, new EventDefenderThrow
        {
            throwPlayerRole = (int)thrower.DefenseRole, throwTargetRole = (int)receiver.DefenseRole, targetBase = (int)Info.TargetBase, targetPosition = Info.TargetPos,
            fThrowStartTime = Info.Time, fBallStartTime = Info.BallStartTime, fBallReachTime = Info.RealReachTime, WaitTime = Info.WaitTime, fThrowAngle = Info.LHAngle, fThrowSpeed = Info.Speed,
            bThrowWide = Info.IsThrowWide, bThrowBound = Info.IsThrowBound, bOnBaseCatch = Info.IsOnBaseCatch, bTargetRunCatch = catchInfo.IsRunCatch,
            motionParameter = Info.MotionInfo?.ParameterValue ?? 0, catchMotionParameter = (int)catchInfo.GetFlags(Info.GetFlags()),
        }.Write);
    }

    public override void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info)
    {
        // Doesn't call BackToControl, so a throw around the bases leaves a finished play finished.
        // That is why ControlEnd is in this list.
        if (!isDefenseControl || !MaySend(GameStateType.Control, GameStateType.ControlEnd, GameStateType.ThrowEnd, GameStateType.ThrowWait, GameStateType.TurnEnd)) return;
        // Shares the message of a real throw. The receiver can tell them apart by isRounding, and
        // fields that aren't set here go out with their defaults.
        Send(PROTOCOL_TYPE_AX.N_MATCH_DEFENDER_THROW, new EventDefenderThrow
        {
            throwPlayerRole = (int)Info.throwPlayer, throwTargetRole = (int)Info.targetPlayer, fThrowStartTime = Info.time, motionParameter = Info.motionParam, isRounding = true,
        }.Write);
    }

    public override void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType)
    {
        if (!isDefenseControl || Info?.Player is not { } fielder) return;
        BackToControl();
        if (!MaySend(GameStateType.ThrowEnd, GameStateType.Control, GameStateType.Hold)) return;
        // Without a target runner the role is sent as 0, and without motion info so is the motion
        // parameter.
        Send(PROTOCOL_TYPE_AX.N_MATCH_TAG, new EventDefenderTag
        {
            tagPlayer = (int)fielder.DefenseRole, tagBase = (int)Info.Base, tagType = (int)tagType, tagTargetPlayer = (int)(Info.TargetRunner?.playerRole ?? 0),
            startTime = Info.StartTime, endTime = Info.Time, motionParameter = Info.motionInfo?.ParameterValue ?? 0,
        }.Write);
    }

    public override void OnSend_N_MATCH_FORMATION_BEHAV(DFieldFormationBehaviour behav)
    {
        // Neither tests nor changes the state. OnEnginePacket accepts this message in any state
        // too.
        if (!isDefenseControl || behav.Player is not { } fielder) return;
        Send(PROTOCOL_TYPE_AX.N_MATCH_FORMATION_BEHAV, new EventFormationBehav
        {
            defenseRole = (byte)fielder.DefenseRole, actionType = (byte)behav.actionType, startTime = behav.startTime, endTime = behav.endTime, posX = behav.endPos.X, posZ = behav.endPos.Z,
        }.Write);
    }

    // --- To the server of such a match

    public Net.Result OnSend_N_MATCH_INGAME_TURNEND()
    {
        if (gameMgr.gameKeeper is not { } keeper) return Net.Result.Failed;
        // The whole turn goes out as one message, and as pET_AES instead of the default pET_NONE.
        // The result is kept because the keeper may only be reset after a successful send.
        bool isSent = Send(PROTOCOL_TYPE_AX.N_MATCH_INGAME_TURNEND, to =>
        {
            to.Serialize((byte)keeper.playInningScore);
            to.Serialize((short)(keeper.pitcherStamina * 100));
            to.Serialize(keeper.pitchCount);
            to.Serialize((byte)keeper.batterIndex);
            // Without a DataManager the game number is 0.
            to.Serialize(TheMatch.dataMgr?.setInfo.gameNo ?? 0);
            foreach (int value in (ReadOnlySpan<int>)[(int)gameInfo.hitResult, keeper.outCount, keeper.strikeCount, keeper.ballCount]) to.Serialize((byte)value);
            // Home comes before away here, the reverse of the match result, with pitchers before
            // batters in both teams.
            OnPack_MATCH_PLAYER_RECORD(to, keeper.homeTeamData.pitcherRecords);
            OnPack_MATCH_PLAYER_RECORD(to, keeper.homeTeamData.batterRecords);
            OnPack_MATCH_PLAYER_RECORD(to, keeper.awayTeamData.pitcherRecords);
            OnPack_MATCH_PLAYER_RECORD(to, keeper.awayTeamData.batterRecords);
            OnPack_MATCH_SITUATION(to, keeper);
            PackRunners(to, keeper);
            to.SerializeList(keeper.userTeamData.pitcherStamina, static (to, entry) =>
            {
                to.Serialize(entry.cardTID);
                to.Serialize((byte)entry.statValue);
            });
        }, PACKET_ENCRYPT_TYPE.pET_AES);
        if (isSent)
        {
            // Clears the keeper only now. After a failed send it still holds the whole turn.
            keeper.Reset();
            return Net.Result.OK;
        }
        Log.Error("[INGAME] N_MATCH_INGAME_TURNEND error!");
        return Net.Result.Failed;
    }

    /// <summary>
    /// Without a keeper it fails before Ask is reached, so no lock is taken that no answer would
    /// release.
    /// </summary>
    public Net.Result OnSend_R_MATCH_INGAME_INNING_CHANGE() => gameMgr.gameKeeper is not { } keeper ? Net.Result.Failed
        : Ask(PROTOCOL_TYPE_AX.R_MATCH_INGAME_INNING_CHANGE, "OnSend_R_SEASON_INGAME_INNING_CHANGE", to =>
        {
            to.Serialize(TheMatch.dataMgr?.setInfo.gameNo ?? 0);
            // Sends the keeper's own half and inning. OnInningAnswer compares the answer with the
            // same two values.
            new HalfInning(keeper.playInningType, (byte)keeper.playInning).Write(to);
        });

    public Net.Result OnSend_R_MATCH_INGAME_PLAYER_CHANGE(FieldType fieldType, List<ChangeData> changes) =>
        Ask(PROTOCOL_TYPE_AX.R_MATCH_INGAME_PLAYER_CHANGE, "OnSend_R_SEASON_INGAME_PLAYER_CHANGE", to =>
        {
            to.Serialize((byte)fieldType);
            Write(to, changes);
        });

    /// <summary>Sends a request. It can't be sent again before its answer has arrived.</summary>
    static Net.Result Ask(PROTOCOL_TYPE_AX id, string name, Action<BodyWriter> write)
    {
        // An unset Lock counts as refused, so nothing is sent then. After a successful send the
        // lock stays, and the handler of the answer releases it.
        if (MatchLink.Lock?.Invoke(id) != true) return Net.Result.Failed;
        if (Send(id, write)) return Net.Result.OK;
        Log.Error($"[INGAME] {name} error!");
        // No answer will come for a request that wasn't sent, so without this every later one of
        // its kind would be refused.
        MatchLink.Unlock?.Invoke(id);
        return Net.Result.Failed;
    }
}
