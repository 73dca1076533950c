using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public static partial class ActState
{
    public static void OnPitchingStart() { }
    public static void OnPitching() { }
    public static void OnPitchingEnd() { }
    public static void OnCatcherCatch() { }
    public static void OnCatcherReturn() { }
    public static void OnCatcherReturn1B() { }
    public static void OnCatcherReturn3B() { }
    public static void OnHitBall() { }
    public static void OnRunToFirstBase() { }
    public static void OnBallReport(ObjectReportType type) { }
    public static void OnHitRewindStart() { }
    public static void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION role, MBaseType targetBase) { }
    public static void OnJudgeReport(AI_REPORT report, Player? player, MBaseType targetBase) { }
    public static void OnJudgeRunnerOut(E_PLAYER_POSITION role, bool isOut, bool isFlyOut) { }
    public static void OnThrowEnd() { }
    public static void PlayCheer() { }
    public static void SetErrorChance() { }
    public static void AddPlayPattern() { }
    public static void SetTieBreakingRunner() { }
    public static bool IsEqualSituation(int situationID, int scoreType, int scoreUnit) => default!;
    public static void OnDirectionNotOut() { }
    public static void OnDirectionWildPitch() { }
    public static void OnDirectionSteal() { }
    public static void OnDirectionSO() { }
    public static void OnDirectionContendBase1() { }
    public static void OnDirectionContendHome(E_PLAYER_POSITION role) { }
    public static void OnDirectionHomeRunScore(int runnerCount) { }
    public static void OnDirectionWinOnDefense() { }
    public static void OnDirectionGoodbyeHit() { }
    public static void OnDirectionGoodbyeHomerun() { }
    public static void OnDirectionGoodbyeBaseRunning() { }
    public static void OnDirectionDraw() { }
}
