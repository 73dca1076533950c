using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>The state of a play that the match and the play engine share.</summary>
public sealed class InfoContainer
{
    /// <summary>Selects the park's formations.</summary>
    public int stadiumTID;
    public bool isHomeDugOut1B;
    public HitResult hitResult;
    /// <summary>Where bat met ball.</summary>
    public Vector3 hitPos;
}
