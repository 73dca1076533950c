using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tests;

/// <summary>What one client of a match for two writes, the other must be able to read.</summary>
public sealed class TwoClientTests : MatchTest, IDisposable
{
    readonly IDisposable listening = Log.Capture(out _);

    public void Dispose()
    {
        MatchLink.Send = null;
        listening.Dispose();
    }

    static (PacketRead Body, int Length) Written(Action<BodyWriter> write)
    {
        var body = new BodyWriter(new WireBuffer());
        write(body);
        return (new PacketRead(SERVER_TYPE.ASERVER, 0, body.Written.ToArray()), body.Length);
    }

    [Fact]
    public void Plays_arrive_as_they_were_sent()
    {
        var swing = new SwingPacket
        {
            hit = new HitInfo { hitPos = new Vector3(0.1f, 0.9f, 0.4f), LHValue = 21, LRValue = -12, hitForce = 38, hitSlice = true, sliceAngle = 3, slicePoint = 0.5f },
            indicator = new Vector2(0.2f, 0.7f), swingType = (batter_swing)2, zone = (strikezoneArea)3, result = HitResult.GroundBall, isFoul = false, hasPlan = true,
            plan = new HitCatchPlan { fielder = 6, catchType = 2, isFly = true, x = 12, z = 40, time = 2.5f, motion = 101 },
        };
        var (body, length) = Written(swing.Write);
        Assert.Equal((swing, 0), (SwingPacket.Read(body), body.Left));
        // As long without a plan; nobody reads those zeros.
        Assert.Equal(length, Written(default(SwingPacket).Write).Length);

        var thrown = new EventDefenderThrow { throwPlayerRole = 6, throwTargetRole = 3, targetBase = 1, targetPosition = new Vector3(19, 1, 19), fBallReachTime = 1.5f, bThrowBound = true, motionParameter = 12, catchMotionParameter = 1 << 20 };
        (body, length) = Written(thrown.Write);
        Assert.Equal((52, thrown), (length, EventDefenderThrow.Read(body)));
        var run = new EventDefenderRunToBase { playerRole = 3, TargetBase = 1, fStartTime = 1, fEndTime = 2, fEndPosX = 19, fEndPosZ = 19, MoveType = 1 };
        (body, length) = Written(run.Write);
        Assert.Equal((30, run), (length, EventDefenderRunToBase.Read(body)));
        var tag = new EventDefenderTag { tagPlayer = 4, tagBase = 2, tagType = 1, tagTargetPlayer = 11, startTime = 1, endTime = 2, motionParameter = 301 };
        (body, length) = Written(tag.Write);
        Assert.Equal((16, tag), (length, EventDefenderTag.Read(body)));
        Assert.Equal(18, Written(default(EventFormationBehav).Write).Length);

        // Type 2 to third base, with his eyes somewhere else.
        var move = PacketHandler.Pack(new ORunnerMoveInfo(E_PLAYER_POSITION.ePP_RUNNER_1B, (RMoveType)2, MBaseType.Base3, 1, 2, new Vector3(0, 0, 38), isLookAt: false));
        Assert.Equal((123, 3f, 23), (move.targetBase, move.endTime, Written(to => PacketHandler.Write(to, move)).Length));
    }

    [Fact]
    public void A_match_of_one_client_tells_nobody_of_its_plays()
    {
        TestTables.Load();
        var match = new WatchedMatch(new HeadlessHost(), 1, 3103, 3203, 220001);
        int sent = 0;
        MatchLink.Send = (_, _, _) =>
        {
            sent++;
            return Net.Result.OK;
        };
        Assert.True(match.RunTo(GameStateType.Ready2Hit), $"{match.Failure}");
        Assert.True(match.RunTo(GameStateType.TurnEnd), $"{match.Failure}");
        var protocol = Ballclub.Match.Instance.matchProtocol!;
        protocol.OnSend_N_MATCH_SWING();
        protocol.OnSend_N_MATCH_PREPARE2THROW_PITCHER_COMPLETE();
        protocol.OnSend_N_MATCH_DEFENDER_BASE_REACH(E_PLAYER_POSITION.ePP_BATTER, E_PLAYER_POSITION.ePP_NONE, true);
        Assert.Equal(0, sent);
    }
}
