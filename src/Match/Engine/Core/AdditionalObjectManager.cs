/*
 * Accepts scene objects and flush requests without acting on them, so neither call changes
 * Flushed.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class AdditionalObjectManager
{
    public void AddToList(SceneObject obj) { }
    public void Flush() { }
    public bool Flushed { get; private set; }
}
