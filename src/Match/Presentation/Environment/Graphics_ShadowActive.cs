/*
 * Holds the authored shadow objects of one figure: three single ones, which may be missing, and a
 * list for meshes that starts empty.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Model;

public sealed partial class Graphics_ShadowActive : Component, ILate
{
    [Authored] public SceneObject? footStep, planeShadow, projectionShadow;
    [Authored] public List<SceneObject> meshShadows = [];
    public void Setting() { }
    public void Active(bool isHighLevel) { }
    public static void ActiveAll(bool isHighLevel) { }
    public void Late() { }
}
