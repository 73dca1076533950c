namespace Ballclub.Match;

/// <summary>The result of a swing in a home-run derby. Everything but a home run is an out.</summary>
public enum HRGameResult { Homerun, Out }

// Calls to the screens that no kind of match makes yet.
public sealed partial class GameInterface
{
    public void OnChangeSimulation() => ExeDelegate(nameof(OnChangeSimulation));
    public void OnShowQuestionError(Player player) => ExeDelegate("OnShowError", player, 1, player.isPitcher ? 0 : 1);
    public void OnShieldEffect() => ExeDelegate("OnShield");
    public void OnSpecialBall(int ballID) => ExeDelegate(nameof(OnSpecialBall), ballID);
    public void OnBurningEffect() => ExeDelegate("OnBurningStart");

    // --- A home-run derby: its clock, the part of the park that a ball has reached, and what it was worth

    public void OnStartTime(int time) => ExeDelegate(nameof(OnStartTime), time);
    public void OnBullsEye(bool left, bool center, bool right) => ExeDelegate(nameof(OnBullsEye), left, center, right);
    public void OnStadiumHR(bool left, bool center, bool right) => ExeDelegate(nameof(OnStadiumHR), left, center, right);
    public void OnHRResult(HRGameResult result, int value, int subValue, int ratio) => ExeDelegate("OnHRHitResult", result, value, subValue, ratio);
}
