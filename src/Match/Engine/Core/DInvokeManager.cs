/*
 * Declares delayed steps under a key; Invoke takes a delay, whereas DInvoke waits for a moment on
 * the clock.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DInvokeManager
{
    public static void SetManager(DefenseManager director) { }
    public static void Invoke(string key, Action func, float delay) { }
    public static void Update() { }
    public static bool IsInvoking(string key) => default!;
    public static void RemoveInvoke(string key) { }
    public static void Reset() { }
}
