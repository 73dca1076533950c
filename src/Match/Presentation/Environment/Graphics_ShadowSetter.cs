/*
 * Holds an authored shadow table and flag for each setter, while objList is static and so one list
 * for all of them.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Model;

public sealed partial class Graphics_ShadowSetter : Graphics.EnvSetter
{
    public static readonly List<Graphics.ShadowObject> objList = [];
    [Authored] public bool changeImmediately;
    [Authored] public Graphics.ShadowTable table = default!;
    public static void Register(Graphics.ShadowObject? obj) { }
    public static void Remove(Graphics.ShadowObject? obj) { }
}
