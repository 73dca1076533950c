/*
 * Carries one fielder's movement, with role and action limited to 0 to 255.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct EventFormationBehav
{
    public byte defenseRole, actionType;
    public float startTime, endTime, posX, posZ;
}
