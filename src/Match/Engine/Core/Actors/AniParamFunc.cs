using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// The play engine sets and reads all animator parameters through this class. It writes nothing to an animator that is
/// missing, hidden or switched off.
/// </summary>
public static class AniParamFunc
{
    static Animator? Running(Actor? actor) => actor?.animator is { IsRunning: true } animator ? animator : null;

    public static void SetBool(Actor? actor, string name, bool value) => Running(actor)?.SetBool(name, value);
    public static void SetInt(Actor? actor, string name, int value) => Running(actor)?.SetInt(name, value);
    public static void SetFloat(Actor? actor, string name, float value) => Running(actor)?.SetFloat(name, value);
    public static void SetTrigger(Actor? actor, string name) => Running(actor)?.SetTrigger(name);
    public static void ResetTrigger(Actor? actor, string name) => Running(actor)?.ResetTrigger(name);

    public static void CrossFadeInFixedTime(Actor? actor, string stateName, float fixedDuration, int layer, float fixedTimeOffset) =>
        Running(actor)?.CrossFade(stateName, fixedDuration, layer, fixedTimeOffset);

    public static void ClearTriggers(Actor? actor) => Running(actor)?.ClearTriggers();

    // Parameters of a hidden animator can be read.
    public static int GetInt(Actor? actor, string name) => actor?.animator?.GetInt(name) ?? -1;
    public static float GetFloat(Actor? actor, string name) => actor?.animator?.GetFloat(name) ?? -1;
    public static bool GetBool(Actor? actor, string name) => actor?.animator?.GetBool(name) ?? false;
}
