using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.Park;

/// <summary>
/// Draws the ball with its trail, its shadow, and the ring on the ground where a fly will come down. A distant ball is drawn at
/// least a few pixels wide, so that the player can follow it, but not while somebody holds it.
/// </summary>
sealed class BallPart : ISpacePart
{
    /// <summary>
    /// The smallest radius of the ball in pixels. That of a batted ball is larger, as it must be visible in front of the crowd.
    /// </summary>
    const float LeastPixels = 3.6f, LeastBattedPixels = 5;
    /// <summary>The size of its dark rim, in radii of the ball. The rim makes a distant ball visible in front of clouds.</summary>
    const float Rim = 1.8f;
    /// <summary>The size of the area around the pitcher, in metres.</summary>
    const float AroundPitcher = 1.5f;
    enum Shape { Ball, Spot, Streak, Ring }
    /// <summary>
    /// How clearly the ring is visible: for a player who controls the fielders and must run to the ball, and
    /// for all others, who only watch.
    /// </summary>
    const float Guiding = 0.7f, Faint = 0.15f;
    static readonly Vector3 ringColour = new(1, 0.79f, 0.30f);

    readonly GpuMesh square = GpuMesh.Square();
    readonly Between places = new(1);
    /// <summary>
    /// The hand of a fielder who runs out is drawn beside its place (<see cref="Figure.DrawnPlace"/>), and the ball with it. This is
    /// how far, and when he last held it: a thrown ball comes to its own path in a moment.
    /// </summary>
    (Vector3 Way, double At) held;
    const float ComesBack = 0.15f;
    GpuProgram? program;

    public void Draw(in Frame frame) { }

    public void DrawTransparent(in Frame frame)
    {
        if (BallBody.Shown is not { } ball || !frame.Camera.Sees(ball.Object.Layer)) return;
        program ??= new GpuProgram("ball");
        frame.Use(program);
        program.Set("tint", ringColour);
        program.Set("held", 0f);
        Rlgl.DisableBackfaceCulling();
        var match = TheMatch.gameMgr;
        var type = match?.ballMgr.ballType;
        if (type == BallType.CatchBall && Holder(ball.Object) is { } holder) held = (holder.DrawnPlace(ball.Object) - ball.Object.Position, Time.Now);
        var aside = held.Way * (float)Math.Clamp(1 - (Time.Now - held.At) / ComesBack, 0, 1);
        places.Latest[0] = new Vector4(ball.Object.Position + aside, 0);
        Span<Vector4> at = stackalloc Vector4[1];
        places.Fill(at, frame.Moment);
        var place = at[0].AsVector3();
        // When the ball is thrown back to the pitcher, it is only drawn if he is in the picture. Otherwise it would just flash across.
        if (type == BallType.DirectionThrowBall && !frame.View.Sees(GameDirection.Mound + Vector3.UnitY, AroundPitcher)) return;
        bool isBatted = type == BallType.HitBall;
        float least = isBatted ? LeastBattedPixels : type == BallType.CatchBall ? 0 : LeastPixels;
        float radius = BallBody.Radius * ball.Object.Scale.X, size = MathF.Max(radius, least / frame.PixelsPerMetre(place));
        var below = place with { Y = ParkOutline.GroundHeight(new Vector2(place.X, place.Z)) + 0.01f };
        if (ball.Shadow is { Shown: true }) One(below, Vector3.UnitX * size * 1.6f, Vector3.UnitZ * size * 1.6f, 0.6f, Shape.Spot);
        // In the shot of the contact, the ring would be at the pitcher's feet, where it is useless.
        if (ball.Mark is { IsRunning: true } mark && match?.GetGameState() != Match.GameStateType.Hit) One(below, Vector3.UnitX * mark.Size, Vector3.UnitZ * mark.Size, match?.defenseTeam.isControl == true ? Guiding : Faint, Shape.Ring);
        program.Set("tint", isBatted ? ringColour : Vector3.One);
        if (ball.Trail is { IsRunning: true } trail) Trail(frame, place, aside, trail.Places, size);

        if (size > radius) One(place, frame.View.Right * size * Rim, frame.View.Up * size * Rim, 0.7f, Shape.Spot);
        if (type == BallType.CatchBall) program.Set("held", size);
        // Rotates the seam if the ball is spinning.
        var (sin, cos) = MathF.SinCos(ball.Spins ? (float)(Time.Now % 100) * 24 : 0.6f);
        One(place, (frame.View.Right * cos + frame.View.Up * sin) * size, (frame.View.Up * cos - frame.View.Right * sin) * size, 1, Shape.Ball);
        Rlgl.EnableBackfaceCulling();
    }

    static Figure? Holder(SceneObject ball)
    {
        for (var part = ball.Parent; part != null; part = part.Parent)
            if (part.Get<Figure>() is { } figure) return figure;
        return null;
    }

    /// <summary>Draws the trail. In front of the crowd, the ball can only be found by it.</summary>
    void Trail(in Frame frame, Vector3 ball, Vector3 aside, ReadOnlySpan<Vector3> places, float size)
    {
        for (int i = 0; i + 1 < places.Length; i++)
        {
            // The picture may be a little earlier than the newest place.
            var begin = i == 0 ? ball : places[i] + aside;
            var along = (begin - places[i + 1] - aside) / 2;
            if (along.LengthSquared() < 1e-5f) continue;
            float left = 1 - (float)i / places.Length;
            One(begin - along, along, Vector3.Cross(along, begin - frame.View.Eye).Unit() * size * (0.4f + 0.6f * left), 0.9f * left, Shape.Streak);
        }
    }

    void One(Vector3 middle, Vector3 right, Vector3 up, float strength, Shape shape)
    {
        program!.Set("middle", middle);
        program.Set("right", right);
        program.Set("up", up);
        program.Set("strength", strength);
        program.Set("shape", (float)shape);
        square.Draw();
    }
}
