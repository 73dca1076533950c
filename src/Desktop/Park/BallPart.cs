using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Raylib_cs;

namespace Ballclub.Desktop.Park;

/// <summary>The ball with its trail, its spot on the ground and the ring below a fly. Far away it stays a few pixels wide, so that it can be followed, but not in a hand.</summary>
sealed class BallPart : ISpacePart
{
    /// <summary>From its middle to its edge; a batted one must be found before the crowd.</summary>
    const float LeastPixels = 3.6f, LeastBattedPixels = 5;
    /// <summary>Its dark rim then, in its own radii: it must be seen before a cloud as well.</summary>
    const float Rim = 1.8f;
    /// <summary>Metres around the middle of the mound.</summary>
    const float AroundPitcher = 1.5f;
    enum Shape { Ball, Spot, Streak, Ring }
    /// <summary>How strong the ring is for whoever plays in the field and runs for the ball, and for all others, who only watch it come down.</summary>
    const float Guiding = 0.7f, Faint = 0.15f;
    static readonly Vector3 ringColour = new(1, 0.79f, 0.30f);

    readonly GpuMesh square = GpuMesh.Square();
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
        var place = ball.Object.Position;
        var match = TheMatch.gameMgr;
        var type = match?.ballMgr.ballType;
        // One that goes back to the pitcher would only flash across a picture of somebody else.
        if (type == BallType.DirectionThrowBall && !frame.View.Sees(GameDirection.Mound + Vector3.UnitY, AroundPitcher)) return;
        bool isBatted = type == BallType.HitBall;
        float least = isBatted ? LeastBattedPixels : type == BallType.CatchBall ? 0 : LeastPixels;
        float radius = BallBody.Radius * ball.Object.Scale.X, size = MathF.Max(radius, least / frame.PixelsPerMetre(place));
        var below = place with { Y = ParkOutline.GroundHeight(new Vector2(place.X, place.Z)) + 0.01f };
        if (ball.Shadow is { Shown: true }) One(below, Vector3.UnitX * size * 1.6f, Vector3.UnitZ * size * 1.6f, 0.6f, Shape.Spot);
        // In the shot of the contact the ring would lie at the pitcher's feet and tell nothing.
        if (ball.Mark is { IsRunning: true } mark && match?.GetGameState() != Match.GameStateType.Hit) One(below, Vector3.UnitX * mark.Size, Vector3.UnitZ * mark.Size, match?.defenseTeam.isControl == true ? Guiding : Faint, Shape.Ring);
        program.Set("tint", isBatted ? ringColour : Vector3.One);
        if (ball.Trail is { IsRunning: true } trail) Trail(frame, trail.Places, size);

        if (size > radius) One(place, frame.View.Right * size * Rim, frame.View.Up * size * Rim, 0.7f, Shape.Spot);
        if (type == BallType.CatchBall) program.Set("held", size);
        // Spinning turns the seam in the picture.
        var (sin, cos) = MathF.SinCos(ball.Spins ? (float)(Time.Now % 100) * 24 : 0.6f);
        One(place, (frame.View.Right * cos + frame.View.Up * sin) * size, (frame.View.Up * cos - frame.View.Right * sin) * size, 1, Shape.Ball);
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Before the crowd the eye finds the ball only by it.</summary>
    void Trail(in Frame frame, ReadOnlySpan<Vector3> places, float size)
    {
        for (int i = 0; i + 1 < places.Length; i++)
        {
            var along = (places[i] - places[i + 1]) / 2;
            if (along.LengthSquared() < 1e-5f) continue;
            float left = 1 - (float)i / places.Length;
            One(places[i] - along, along, Vector3.Cross(along, places[i] - frame.View.Eye).Unit() * size * (0.4f + 0.6f * left), 0.9f * left, Shape.Streak);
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
