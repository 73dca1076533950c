/*
 * Writes messages of the match protocol into a buffer, reads them back and checks what they do to
 * a match. Written runs a writer on a fresh buffer and returns a reader over its bytes together
 * with their length; a test then reads in the order of writing, and often checks that Left is 0,
 * so that no byte stays unread. Messages that only a server would send are put together by hand,
 * value by value. The tests with a WatchedMatch first run it to a certain state, then look at
 * TheMatch or at what arrives at MatchLink.Send and MatchLink.Report. Those two hooks are static,
 * so Dispose clears them after each test.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>In a match between two clients, each must be able to read what the other one writes.</summary>
public sealed class TwoClientTests : MatchTest, IDisposable
{
    /// <summary>
    /// Kept only so that Dispose can end it; the captured text is discarded.
    /// </summary>
    readonly IDisposable listening = Log.Capture(out _);

    /// <summary>
    /// A delegate left in the static hooks would still be called by whichever test runs next.
    /// </summary>
    public void Dispose()
    {
        (MatchLink.Send, MatchLink.Report) = (null, null);
        listening.Dispose();
    }

    /// <summary>
    /// ToArray copies the bytes, so the reader doesn't depend on the buffer any more.
    /// </summary>
    static (PacketRead Body, int Length) Written(Action<BodyWriter> write)
    {
        var body = new BodyWriter(new WireBuffer());
        write(body);
        return (new PacketRead(SERVER_TYPE.ASERVER, 0, body.Written.ToArray()), body.Length);
    }

    [Fact]
    public void Messages_about_plays_are_read_as_they_were_written()
    {
        // Distinct values such as 21, -12 and 38 make a swapped or skipped field show up in the
        // comparison.
        var swing = new SwingPacket
        {
            hit = new HitInfo { hitPos = new Vector3(0.1f, 0.9f, 0.4f), LHValue = 21, LRValue = -12, hitForce = 38, hitSlice = true, sliceAngle = 3, slicePoint = 0.5f },
            indicator = new Vector2(0.2f, 0.7f), swingType = (batter_swing)2, zone = (strikezoneArea)3, result = HitResult.GroundBall, isFoul = false, hasPlan = true,
            plan = new HitCatchPlan { fielder = 6, catchType = 2, isFly = true, x = 12, z = 40, time = 2.5f, motion = 101 },
        };
        var (body, length) = Written(swing.Write);
        // Elements of a tuple are evaluated from left to right, so Left is taken only after Read
        // has gone through the message.
        Assert.Equal((swing, 0), (SwingPacket.Read(body), body.Left));
        // A message without a plan has the same length. Zeros take the plan's place, and nobody reads them.
        Assert.Equal(length, Written(default(SwingPacket).Write).Length);

        var thrown = new EventDefenderThrow { throwPlayerRole = 6, throwTargetRole = 3, targetBase = 1, targetPosition = new Vector3(19, 1, 19), fBallReachTime = 1.5f, bThrowBound = true, motionParameter = 12, catchMotionParameter = 1 << 20 };
        (body, length) = Written(thrown.Write);
        // The fixed length guards the layout itself. A field that grew in both the writer and the
        // reader would still come back equal, but the message would no longer have 52 bytes.
        Assert.Equal((52, thrown), (length, EventDefenderThrow.Read(body)));
        var run = new EventDefenderRunToBase { playerRole = 3, TargetBase = 1, fStartTime = 1, fEndTime = 2, fEndPosX = 19, fEndPosZ = 19, MoveType = 1 };
        (body, length) = Written(run.Write);
        Assert.Equal((30, run), (length, EventDefenderRunToBase.Read(body)));
        var tag = new EventDefenderTag { tagPlayer = 4, tagBase = 2, tagType = 1, tagTargetPlayer = 11, startTime = 1, endTime = 2, motionParameter = 301 };
        (body, length) = Written(tag.Write);
        Assert.Equal((16, tag), (length, EventDefenderTag.Read(body)));
        Assert.Equal(18, Written(default(EventFormationBehav).Write).Length);

        // A move of type 2 to third base, during which the runner looks elsewhere.
        var move = PacketHandler.Pack(new ORunnerMoveInfo(E_PLAYER_POSITION.ePP_RUNNER_1B, (RMoveType)2, MBaseType.Base3, 1, 2, new Vector3(0, 0, 38), isLookAt: false));
        // Pack folds three things into one number: 123 is 100 for looking elsewhere, 2 × 10 for
        // the type and 3 for the base. The end time of 3 is the sum of the two times passed above,
        // 1 and 2.
        Assert.Equal((123, 3f, 23), (move.targetBase, move.endTime, Written(to => PacketHandler.Write(to, move)).Length));
    }

    [Fact]
    public void Reports_are_read_as_they_were_written()
    {
        var pattern = new UserPlayPattern();
        pattern.SetHotColdCount(isPitcher: true, isLeft: false, [9, 8, 7, 6, 5, 4, 3, 2, 1], [1, 2, 3, 2, 1, 0, 1, 2, 1]);
        // 300 doesn't fit into a byte, so a count that was narrowed to one would come back
        // changed.
        pattern.directionHitBall[1].direction[2] = 300;
        var (body, _) = Written(to => MatchProtocol.OnPack_USER_PLAYPATTERN(to, pattern));
        var read = MatchProtocol.OnRead_A_MATCH_PLAYPATTERN(body);
        var zones = Assert.Single(read.locationHotCold);
        Assert.Equal((true, false, 0, 300), (zones.isPitcher, zones.isLeft, body.Left, read.directionHitBall[1].direction[2]));
        Assert.Equal(pattern.locationHotCold[0].total.Concat(pattern.locationHotCold[0].count), zones.total.Concat(zones.count));
        (body, int length) = Written(static to => MatchProtocol.OnPack_USER_PLAYPATTERN(to, null));
        // No pattern at all still takes two bytes, and reading them gives an object with an empty
        // list, not null.
        Assert.Equal((2, 0), (length, MatchProtocol.OnRead_A_MATCH_PLAYPATTERN(body).locationHotCold.Count));

        (body, _) = Written(static to => MatchProtocol.OnPack_MATCH_PLAYER_STREAK_RECORD(to, [new xStreakRecord(21, 2, new StreakRecord.Value(3, 700))]));
        var streak = Assert.Single(MatchProtocol.OnRead_E_MATCH_PLAYER_STREAK_RECORD(body));
        Assert.Equal((21, 2, 3, 700, 0), (streak.cardTID, streak.recordType, streak.recordValue.ongoing, streak.recordValue.maximum, body.Left));
    }

    /// <summary>Reads the whole message in parts, as a server would. After that, there is nothing left to report.</summary>
    [Fact]
    public void A_turn_is_reported_completely_and_only_once()
    {
        TestTables.Load();
        var match = new WatchedMatch(host, 1, 3103, 3203, 220001);
        // The match runs through a Score state and on to the next pitch, so that there are records
        // and situations to report.
        Assert.True(match.RunTo(GameStateType.Ready2Hit), $"{match.Failure}");
        Assert.True(match.RunTo(GameStateType.Score), $"{match.Failure}");
        Assert.True(match.RunTo(GameStateType.Ready2Hit), $"{match.Failure}");
        PacketRead? told = null;
        // The writer runs inside the hook, while the message is being sent. What is kept is
        // therefore the bytes of that moment, and a second message replaces the first.
        MatchLink.Report = (_, write) =>
        {
            told = Written(write).Body;
            return Net.Result.OK;
        };
        var protocol = TheMatch.matchProtocol!;
        Assert.True(protocol.OnSend_N_INGAME_TURNEND(Net.PROTOCOL_TYPE.R_SEASON_ROUND).isOK);
        var (records, situations) = Read(told!);
        Assert.True(records > 0 && situations > 0);
        Assert.True(protocol.OnSend_N_INGAME_TURNEND(Net.PROTOCOL_TYPE.R_SEASON_ROUND).isOK);
        Assert.Equal((0, 0), Read(told!));

        // The reader only moves forward, so parts that nobody compares must be read as well, in
        // the order of the message. The result counts the player records and the situations, the
        // two things that must be gone from a second report.
        static (int Records, int Situations) Read(PacketRead body)
        {
            var info = TheMatch.gameInfo!;
            Assert.Equal((info.inning, (int)info.inningType, info.inningScore, 0), (body.ReadByte(), body.ReadByte(), body.ReadInt16(), body.ReadInt16()));
            // Player records come as four lists in a row, and an empty list is still there to be
            // read.
            int records = Enumerable.Range(0, 4).Sum(_ => MatchProtocol.OnRead_E_MATCH_PLAYER_RECORD(body).Count);
            MatchProtocol.OnRead_E_MATCH_PLAYER_STREAK_RECORD(body);
            body.ReadInt32();
            // The number of outs is the second of two bytes; the first is passed over.
            Assert.Equal((info.outCount, info.strikeCount, info.ballCount), (body.ReadBytes(2)[1], body.ReadByte(), body.ReadByte()));
            for (int i = 0; i < 3; i++) BaseRunner.Read(body);
            body.ReadBytes(12);
            MatchProtocol.OnRead_A_MATCH_PLAYPATTERN(body);
            int situations = body.ReadList(static one => one.ReadBytes(12)).Count;
            // Each side has a list of twelve pitchers with seven bytes for each. A wrong size here
            // or above would leave Left at something other than 0.
            for (int side = 0; side < 2; side++) Assert.Equal(12, body.ReadList(static pitcher => pitcher.ReadBytes(7)).Count);
            Assert.Equal(0, body.Left);
            return (records, situations);
        }
    }

    /// <summary>The message has seven runs in two innings, a batter with two hits, and the winning pitcher.</summary>
    [Fact]
    public void A_match_takes_over_the_result_that_a_server_sends()
    {
        TestTables.Load();
        const int Batter = 11, Pitcher = 12;
        // The order and width of each value must be those that OnRecv_E_MATCH_GAME_RESULT expects,
        // since the message carries no names or marks by which a shifted value could be noticed.
        var (body, _) = Written(static to =>
        {
            foreach (byte value in (ReadOnlySpan<byte>)[0, 0, 0, 0, (byte)InningType.Bottom, 9, 0]) to.Serialize(value);
            // The number of scores that follow. Home gets 4 runs in the third inning and away gets
            // 3 in the fifth, which gives the 3 to 4 expected below.
            to.Serialize((short)2);
            Score(3, FieldType.Home, 4);
            Score(5, FieldType.Away, 3);
            to.Serialize((byte)0);
            to.SerializeList<(int Card, byte[] Places)>([(Batter, [255, 255, 7, 0]), (Pitcher, [1, 0, 255, 255])], static (to, player) =>
            {
                to.Serialize(player.Card);
                foreach (byte place in player.Places) to.Serialize(place);
            });
            to.Serialize((short)0);
            // All four lists are written even when empty, because their place alone tells whose
            // records they hold. The two hits in the last one must turn up as hits of the home
            // team.
            MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, []);
            MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, []);
            MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, [new xPlayerRecord(0, Pitcher, (int)PitcherRecord.Type.Win, 1)]);
            MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, [new xPlayerRecord(0, Batter, (int)BatterRecord.Type.Hit1, 2)]);
            foreach (int value in (ReadOnlySpan<int>)[Pitcher, 0, 0]) to.Serialize(value);
            to.Serialize((byte)0);
            // The third number becomes the most valuable player and the last one the winning
            // streak.
            foreach (int value in (ReadOnlySpan<int>)[15, 2, Batter, 5, 3]) to.Serialize(value);

            // The type of the argument decides how many bytes Serialize writes: one for the
            // inning, one for the side and two for the runs.
            void Score(byte inning, FieldType side, short runs)
            {
                to.Serialize(inning);
                to.Serialize((byte)side);
                to.Serialize(runs);
            }
        });
        var match = new DataManager();
        match.setInfo.endInning = match.setInfo.extendedInning = 9;
        Assert.True(MatchProtocol.OnRecv_E_MATCH_GAME_RESULT(body, match).isOK);
        var result = match.gameResult;
        Assert.Equal((0, 3, 4, 2, 9), (body.Left, result.gameScore!.awayScore, result.gameScore.homeScore, result.gameScore.homeRecord.hits, result.finishInning));
        Assert.Equal((Pitcher, Batter, 20, 3), (result.winPitcherTID, result.mvpPlayerTID, match.gameReward!.addTotalPoint, match.gameReward.streakWin));
    }

    /// <summary>A client that joins a running match gets all of it. If the message comes twice, nothing counts twice.</summary>
    [Fact]
    public void A_running_match_is_restored_from_a_single_message()
    {
        TestTables.Load();
        var running = new WatchedMatch(host, 1, 3103, 3203, 220001);
        Assert.True(running.RunTo(GameStateType.Ready2Hit), $"{running.Failure}");
        var match = TheMatch.gameMgr!;
        // These four are picked before the first message, which puts the reliever in the place of
        // the away team's pitcher.
        var (runner, reliever) = (match.homeTeam.batters[4]!, match.awayTeam.pitchers.First(man => man is { isLineupSubPlayer: true })!);
        var (starter, other) = (match.awayTeam.pitcher!, match.homeTeam.pitcher!);
        // On the second pass the pitcher has already been changed and the hits are already
        // counted. They must stay at 2 and not become 4.
        for (int times = 0; times < 2; times++)
        {
            var (body, _) = Written(to =>
            {
                // The last seven bytes are the batting orders of home (5) and away (2), then the
                // bottom half, inning 3, two outs, one strike and three balls.
                foreach (byte value in (ReadOnlySpan<byte>)[0, (byte)MatchStatus.Wait, 0, 0, 0, 0, 0, 0, 0, 0, 5, 2, (byte)InningType.Bottom, 3, 2, 1, 3]) to.Serialize(value);
                to.Serialize((short)1);
                // The only score: four runs in the top of the second inning, so away leads 4 to 0.
                foreach (byte value in (ReadOnlySpan<byte>)[2, (byte)InningType.Top, 4, 0]) to.Serialize(value);
                MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, []);
                MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, [new xPlayerRecord(0, runner.cardTID, (int)BatterRecord.Type.Hit1, 2)]);
                MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, []);
                MatchProtocol.OnPack_MATCH_PLAYER_RECORD(to, []);
                to.Serialize((byte)1);
                to.Serialize(1);
                to.Serialize((byte)3);
                // The player who leaves comes first, then the one who takes his place.
                foreach (int card in (ReadOnlySpan<int>)[starter.cardTID, reliever.cardTID]) to.Serialize(card);
                to.Serialize((byte)0);
                // Each base takes two numbers, the runner and the pitcher who is charged with him;
                // here only first base is occupied. It is the starter who is charged, although the
                // reliever pitches by now. After the bases come the winning and the losing
                // pitcher, and at the end the pauses of home (1) and away (2).
                foreach (int value in (ReadOnlySpan<int>)[runner.cardTID, starter.cardTID, 0, 0, 0, 0, starter.cardTID, other.cardTID, 0, 1, 2]) to.Serialize(value);
            });
            TheMatch.matchProtocol!.Recv_E_MATCH_INFO(body);
            var game = match.gameInfo;
            Assert.Equal((0, 4, 0, 3, InningType.Bottom), (body.Left, game.awayScore, game.homeScore, game.inning, game.inningType));
            Assert.Equal((2, 1, 3, 5, 2), (game.outCount, game.strikeCount, game.ballCount, match.homeTeam.curBattingOrder, match.awayTeam.curBattingOrder));
            Assert.Equal((reliever, 2, 1, 2), (match.awayTeam.pitcher, match.gameRecorder.homeTeam.record!.hits, match.homeTeam.pauseCount, match.awayTeam.pauseCount));
            Assert.Equal((runner.cardTID, starter.recorder), (match.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B)?.cardTID, runner.recorder!.opponentPitcher));
            Assert.Equal((starter.cardTID, other.cardTID), (match.gameRecorder.winPitcherUID, match.gameRecorder.losePitcherUID));
        }
    }

    [Fact]
    public void A_match_of_one_client_sends_nothing_about_its_plays()
    {
        TestTables.Load();
        var match = new WatchedMatch(host, 1, 3103, 3203, 220001);
        int sent = 0;
        MatchLink.Send = (_, _, _) =>
        {
            sent++;
            return Net.Result.OK;
        };
        Assert.True(match.RunTo(GameStateType.Ready2Hit), $"{match.Failure}");
        Assert.True(match.RunTo(GameStateType.TurnEnd), $"{match.Failure}");
        var protocol = TheMatch.matchProtocol!;
        // Called directly, so that these three messages are covered whatever happened in the turn
        // that was played.
        protocol.OnSend_N_MATCH_SWING();
        protocol.OnSend_N_MATCH_PREPARE2THROW_PITCHER_COMPLETE();
        protocol.OnSend_N_MATCH_DEFENDER_BASE_REACH(E_PLAYER_POSITION.ePP_BATTER, E_PLAYER_POSITION.ePP_NONE, true);
        Assert.Equal(0, sent);
    }
}
