/*
 * Gives each component its own setting object, created together with the component.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Model;

public sealed partial class Graphics_EnvSetting : Component, IFrame
{
    public Graphics.EnvSetting setting = new();
    public void Frame() { }
}
