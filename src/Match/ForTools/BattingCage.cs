using System.Numerics;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Plays thousands of plate appearances in a second, with the pitchers, batters and the ball of a loaded match but without
/// runners and fielders. Each one ends with a ball in play at the latest. Tools and checks use it to tune pitching and
/// batting.
/// </summary>
public sealed class BattingCage(GameManager match)
{
    /// <summary>Plate appearances of one club in a game, those against the starter, and those against each reliever.</summary>
    public const int GameLength = 38, Starter = 24, Reliever = 5;

    /// <summary>For foul flies: the seconds before a fielder starts to run, and his speed in m/s.</summary>
    const float Reaction = 0.3f, FielderSpeed = 7.2f;

    public enum Miss
    {
        None,
        /// <summary>The batter missed by chance alone.</summary>
        Roll,
        BesideBat, WrongTime, SweetSpotOutside,
    }

    /// <summary>A pitch and its result.</summary>
    public sealed class Pitch
    {
        public int Balls, Strikes;
        public Player Pitcher = null!, Batter = null!;
        public PitchInfo Info;
        public Vector2 Crossed;
        /// <summary>Metres between the pitch and its target.</summary>
        public float OffAim;
        public bool IsStrike, IsSwing, IsFoul;
        public Miss Miss;
        public HitInfo Hit;
        public HitResult Result;
        /// <summary>In metres per second, metres, and seconds in the air.</summary>
        public float ExitSpeed, Carry, HangTime;
        /// <summary>True for a foul fly that a fielder can reach.</summary>
        public bool IsCaughtFoul;
        public bool IsLast;
    }

    GameInfo info => match.gameInfo;
    GameAct.Pitching pitching => match.gameAct.pitching;
    GameAct.Batting batting => match.gameAct.batting;
    BallManager ball => match.ballMgr;

    readonly Pitch pitch = new();
    Vector3 hand;

    /// <summary>
    /// Lets both clubs bat in turn, each against the other's starters and relievers. It always returns the same object, with
    /// the values of the next pitch.
    /// </summary>
    public IEnumerable<Pitch> Play(int plateAppearances)
    {
        match.awayTeam.controlType = match.homeTeam.controlType = ControlType.AI;
        info.SetMainClient(true);
        for (int i = 0; i < plateAppearances; i++)
        {
            int game = i / GameLength, turn = i % GameLength;
            if (turn == 0) info.SetInningType(game % 2 == 0 ? InningType.Top : InningType.Bottom);
            if (turn == 0 || turn >= Starter && (turn - Starter) % Reliever == 0) SendIn(game / 2, turn);
            match.attackTeam.SetBattingOrder(i % 9);
            info.SetBallCount(0);
            info.SetStrikeCount(0);
            // In every other plate appearance, the pitcher throws as he does with a runner on base.
            hand = hands[match.defenseTeam.pitcher!][i % deliveries.Length];
            do yield return Throw();
            while (!pitch.IsLast);
        }
    }

    /// <summary>
    /// Brings in a rested pitcher. All batters are created anew, because some choose their side of the plate by the pitcher.
    /// </summary>
    void SendIn(int game, int turn)
    {
        var team = match.defenseTeam;
        if (turn == 0) hasPitched.Clear();
        int place = turn < Starter ? game % LineupRules.Rotation : FindReliever(game, turn);
        hasPitched.Add(place);
        if (team.pitchers[place] is not { } next) return;
        team.defender[PlayerPosition.P] = next;
        next.useStamina = 0;
        match.playerMgr.CreatePitcher();
        if (!hands.ContainsKey(next)) hands[next] = [.. deliveries.Select(delivery => ThrowOnce(next, delivery))];
        for (int batter = 0; batter < 9; batter++)
        {
            match.attackTeam.SetBattingOrder(batter);
            match.playerMgr.CreateBatter();
        }
    }

    readonly List<int> hasPitched = [];

    /// <summary>
    /// Finds the reliever whom the computer would bring in. From game to game, his team is between three runs behind and
    /// three runs ahead.
    /// </summary>
    int FindReliever(int game, int turn)
    {
        const int most = 3;
        int inning = 1 + turn * MatchLength.Innings / GameLength, margin = game % (2 * most + 1) - most;
        return AiPitcherChangeConditionTBL.GetData(inning)!.getCondition(margin)!.pitcherIndex.First(place => !hasPitched.Contains(place));
    }

    /// <summary>The motion that pitchers use with a runner on base, and the one with a wind-up.</summary>
    static readonly string[] deliveries = ["DEFENDER.PITCHER.P_THROW.P_throw_1", "DEFENDER.PITCHER.P_THROW.P_throw_2"];
    static readonly int released = PathHash.Of("DEFENDER.PITCHER.P_THROW.P_throw_end");

    /// <summary>
    /// The point at which each pitcher releases the ball, for both motions. Some are above their heads, others near the
    /// ground.
    /// </summary>
    readonly Dictionary<Player, Vector3[]> hands = [];

    /// <summary>
    /// Plays the motion of a pitch to find the release point, because the height of the ball affects how it is hit. Otherwise
    /// nobody moves in this class.
    /// </summary>
    Vector3 ThrowOnce(Player pitcher, string delivery)
    {
        const int longest = 300;
        var events = Engine.EVENT_MANAGER;
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Setup);
        match.OnReset();
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Ready2Hit);
        events.OnEvent_Defense(DEFENSE_EVENT_TYPE.PitcherThrowMotionStart);
        if (Engine.GetActor(E_PLAYER_POSITION.ePP_P)?.animator is { } body)
        {
            body.Play(delivery);
            for (int i = 0; i < longest && (body.NextState() ?? body.CurrentState()).FullHash != released; i++) body.Advance(Time.Step);
        }
        return pitcher.GetPitchHandPos();
    }

    Pitch Throw()
    {
        info.ResetResult();
        batting.ResetPrediction();
        batting.CalcPredictionSize();
        pitching.CatcherLead();
        pitching.OnPitchInfo();

        var (pitcher, batter) = (match.defenseTeam.pitcher!, match.attackTeam.curBatter!);
        batting.CalcAutoTrackingPos(info.pitchPos);
        ball.BuildSplinePoint(pitcher.GetBallData(info.pitchTID, true)!, info.ballMovement, hand, new Vector3(info.pitchPos, 0), true);
        batting.SetupBattingAI(ball);
        batting.CheckAIPredictionHit(info.pitchPos);
        pitching.OnCheckHitByPitch(ball);
        pitcher.IncPitchCount();
        info.SetBuntReady(batting.aiBunt);

        (pitch.Balls, pitch.Strikes, pitch.Info, pitch.Crossed) = (info.ballCount, info.strikeCount, info.pitchInfo, ball.splineZeroPos);
        (pitch.Pitcher, pitch.Batter, pitch.IsStrike) = (pitcher, batter, GameUtil.IsStrike(ball.splineZeroPos));
        pitch.OffAim = Vector2.Distance(info.pitchPos, pitching.pitchPos);
        (pitch.Miss, pitch.IsCaughtFoul, pitch.ExitSpeed, pitch.Carry, pitch.HangTime) = (Miss.None, false, 0, 0, 0);

        for (float time = 0.05f; ball.pitchRatio < 1 && !info.isSwing && !info.isHitByPitch; time += Time.Step)
        {
            ball.UpdateBallLocation(time, info.ballReachTime);
            if (batting.IsTimeToAct(ball, out var aim)) Act(aim);
        }
        if (!info.isHit) info.SetHitResult(GameAct.CalcNonHitResult(info, ball.splineZeroPos));
        (pitch.Hit, pitch.IsSwing, pitch.IsFoul, pitch.Result) = (info.hitInfo, info.isSwing, info.isHit && info.isFoul, info.hitResult);
        if (info.isHit) Measure();
        Count();
        return pitch;
    }

    void Act(Vector2 aim)
    {
        if (!batting.aiSwing)
        {
            batting.OnBunt(ball.pitchTiming, ball);
            return;
        }
        batting.SetHitIndicatorPos(aim);
        batting.OnSwing(ball);
        if (info.isHit) return;
        var met = ball.splineBall!.FindPosition((GameGlobal.Inst.swingHitTiming + ball.pitchTiming) / info.ballReachTime);
        pitch.Miss = !batting.predictionZone.CheckPosInZone(met.X, met.Y) ? Miss.BesideBat
            : MathF.Abs(info.hitTiming) > 1 ? Miss.WrongTime
            : batting.predictionPowerZone.CheckPosInZone(met.X, met.Y) && !GameUtil.IsStrike(new Vector2(met.X, met.Y)) ? Miss.SweetSpotOutside
            : Miss.Roll;
    }

    void Measure()
    {
        var flight = ball.ballPhysics!.GetBallBounceItem(0);
        pitch.ExitSpeed = flight.Velocity;
        pitch.Carry = BallPhysicsUtil.TriangleXDist(Vector3.Zero, flight.CalcFreeEnd());
        pitch.HangTime = flight.ImpactTime;
        flight.CalcMaxY(out var top);
        pitch.IsCaughtFoul = pitch.IsFoul && top.Y > 3 && flight.ImpactMesh == MeshAttribute.NN_Normal && IsReached(flight);
    }

    static bool IsReached(BallBounceItem flight)
    {
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (Vector3.Distance(Utility.GetDefaultPosition(role, false), flight.ImpactPos) < (flight.ImpactTime - Reaction) * FielderSpeed) return true;
        return false;
    }

    void Count()
    {
        pitch.IsLast = info.hitResult is not (HitResult.Ball or HitResult.Strike or HitResult.Foul) || pitch.IsCaughtFoul;
        if (info.hitResult == HitResult.Ball) info.IncBallCount();
        else if (info.hitResult == HitResult.Strike || info.hitResult == HitResult.Foul && info.strikeCount < 2) info.IncStrikeCount();
    }
}
