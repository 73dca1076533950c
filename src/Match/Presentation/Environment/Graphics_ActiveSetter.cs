/*
 * Holds what is authored for a setter that works by ActiveType: the kind, its table and whether
 * the change comes at once.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Model;

public sealed partial class Graphics_ActiveSetter : Graphics.EnvSetter
{
    [Authored] public bool changeImmediately;
    [Authored] public Graphics_ActiveSetter.ActiveType actType;
    [Authored] public Graphics.ActiveTable table = default!;
    public void OnChangeActiveObject(int type, bool force) { }
    public enum ActiveType { None = 0, Shadow = 1, ReceiveShadows = 2 }
}
