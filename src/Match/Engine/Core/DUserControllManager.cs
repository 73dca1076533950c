/*
 * Takes the user's presses of base buttons and keeps one reserved base.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DUserControllManager
{
    public DUserControllManager(DefenseManager cm) { }
    public MBaseType ReservedBase = default!;
    public bool OnBaseButton(MBaseType Base) => default!;
}
