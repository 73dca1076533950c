/*
 * Gives static access to the camera, match, ball and stadium, so that callers need no reference to
 * the manager. The getters keep no values of their own: each read goes to the live object, and two
 * reads can differ if the match moves on between them. Some members accept a missing object and
 * return null, false or a default, while others need the match to exist.
 */
using System.Numerics;

namespace Ballclub.Match;

public static partial class Instance
{
    /// <summary>
    /// Without an interface the call is dropped silently, and so is OnStealThrow below.
    /// </summary>
    public static void OnChangePlayer(List<ChangeData> changes) => gameInterface?.OnChangePlayerComplete(changes);

    public static class Camera
    {
        public static int curViewCameraNo => GameCamera.Inst.curViewCameraNO;
        public static bool isActiveName => GameCamera.Inst.isActiveName;
    }

    public static class MatchFunc
    {
        public static void OnStealThrow() => gameInterface?.OnStealThrow();
    }

    public static partial class MatchInfo
    {
        /// <summary>
        /// Ask this before reading the others here, which go through info or match without a null
        /// test of their own.
        /// </summary>
        public static bool isValid => gameInfo != null;
        public static bool isLocalGame => match.isLocalGame;
        public static bool isViewGame => match.isViewGame;
        public static bool isWithDH => match.isWithDH;
        public static bool isAllStar => match.isAllStar;
        /// <summary>
        /// This and isAutoPredict come from the play options in GameSetting by way of the match, so
        /// they change when the option does.
        /// </summary>
        public static bool isCatcherLead => match.isCatcherLead;
        public static bool isAutoPredict => match.isAutoPredict;
        public static bool isAutoRunning => match.isAutoRunning;
        public static InningType inningType => info.inningType;
        public static int inningLimit => info.inningLimit;
        public static int inningScore => info.inningScore;
        public static int strikeCount => info.strikeCount;
        public static int ballCount => info.ballCount;
        public static int outCount => info.outCount;
        public static int awayScore => info.awayScore;
        public static int homeScore => info.homeScore;
        public static Vector2 pitchPos => info.pitchPos;
        public static float ballReachTime => info.ballReachTime;
        public static Vector2 pitchIndicatorPos => info.pitchIndicatorPos;
        public static Vector2 pitchIndicatorStartPos => info.pitchIndicatorStartPos;
        public static bool isPitchStart => info.isPitchStart;
        /// <summary>
        /// No copy is made here, so callers should treat the list as read-only.
        /// </summary>
        public static List<PitchingData> listPitching => info.listPitching;
        public static BaseType holdBase => info.holdBase;
        public static int remainHoldCount => info.remainHoldCount;
        public static bool isSwing => info.isSwing;
        public static bool isHit => info.isHit;
        public static bool isBuntReady => info.isBuntReady;
        public static bool isContactMiss => info.isContactMiss;
        public static batter_swing swingType => info.swingType;
        public static SwingTiming swingTiming => info.swingTiming;
        public static TurnResult turnResult => info.turnResult;
        public static Vector3 hitPos => info.hitPos;
        public static float LHValue => info.LHValue;
        public static float LRValue => info.LRValue;
        public static float hitForce => info.hitForce;
        public static float impactDistance => info.impactDistance;
        public static bool hitSlice => info.hitSlice;
        public static float sliceAngle => info.sliceAngle;
        public static float slicePoint => info.slicePoint;
        /// <summary>
        /// The number names the base that the runner leaves: isSteal1B is the steal from first to
        /// second, and isSteal3B the one from third to home.
        /// </summary>
        public static bool isSteal1B => info.steal1Bto2B;
        public static bool isSteal2B => info.steal2Bto3B;
        public static bool isSteal3B => info.steal3BtoHB;
        /// <summary>
        /// GameInfo asks the engine for the three delayed steals on each read.
        /// </summary>
        public static bool isDelayedSteal1B => info.delayedSteal1Bto2B;
        public static bool isDelayedSteal2B => info.delayedSteal2Bto3B;
        public static bool isDelayedSteal3B => info.delayedSteal3BtoHB;
        public static bool isOverLead1B => info.isOverLead1B;
        public static bool isOverLead2B => info.isOverLead2B;
        public static bool isOverLead3B => info.isOverLead3B;
        public static float playerStatusTime => info.playerStatusTime;
        public static float pitchAndStealTime => info.pitchAndStealTime;
        public static float changePlayerTime => info.changePlayerTime;
        public static float hrModeStartTime => info.hrModeStartTime;
        public static bool isMyPause => info.isMyPause;
        public static bool isOtherPause => info.isOtherPause;
        public static MatchStatus matchStatus => info.matchStatus;
        public static bool mainClient => info.mainClient;
        /// <summary>
        /// Comes from the match itself and not from info, unlike its neighbours.
        /// </summary>
        public static GameSituation gameSituation => match.gameSituation;
    }

    public static partial class Ball
    {
        /// <summary>
        /// Without a spline the result is the zero vector, which looks like a real position.
        /// Callers that must tell the two apart need another check. GetImpactPosition does the same
        /// when there are no ball physics.
        /// </summary>
        public static Vector3 FindPosition(float ratio) => ball.splineBall?.FindPosition(ratio) ?? default;
        public static Vector3 GetImpactPosition(int index) => ball.ballPhysics?.GetImpactPosition(index) ?? default;
    }

    public static partial class StadiumInfo
    {
        /// <summary>
        /// Tests only that the stadium manager exists and doesn't look at stadiumObject, so
        /// goStadium still needs its own null check.
        /// </summary>
        public static bool isValid => gameMgr?.stadiumMgr != null;
        public static SceneObject? goStadium => gameMgr?.stadiumMgr?.stadiumObject;
    }
}
