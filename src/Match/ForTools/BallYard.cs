using System.Numerics;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>A ballpark with a ball but without people, for tools, previews and tests.</summary>
public sealed class BallYard
{
    /// <summary>Where a bat usually meets the ball.</summary>
    public static readonly Vector3 Contact = new(0, 0.9f, 0.3f);

    public ParkOutline Outline { get; }
    public BallManager Manager { get; } = new();
    public BallPhysics Ball => Manager.ballPhysics!;

    public BallYard(string park)
    {
        foreach (ITable table in (ITable[])[BallPhysicsConstantsTBL.Inst, BallDataTBL.Inst, DefaultCommonTBL.Inst, AIDefenseConstTBL.Inst])
        {
            table.Destroy();
            table.Initialize();
        }
        var built = Library.Main.Build($"Stadiums/{park}") ?? throw new FormatException($"the park {park} has mistakes");
        built.Wake();
        Outline = built.Get<ParkOutline>()!;
        Library.Main.Build("Models/Model/BaseBall")?.Wake();
        Manager.Initialize();
    }

    /// <summary>
    /// Hits a ball with a speed in m/s, an angle above the ground, and an angle from centre field towards first base, both in
    /// degrees.
    /// </summary>
    public bool Hit(float speed, float up, float side)
    {
        Manager.OnHit(Contact);
        return Manager.MakeHitBall(Contact, up, side, BallPhysicsUtil.RevertForce(speed * BallPhysicsUtil.cfBallMass));
    }

    /// <summary>How far the ball would fly if nothing stood in its way.</summary>
    public float Carry => BallPhysicsUtil.TriangleXDist(Vector3.Zero, Ball.GetBallBounceItem(0).CalcFreeEnd());
}
