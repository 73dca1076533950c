using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;
using Raylib_cs;
using Screen = Ballclub.Platform.Input.Screen;

namespace Ballclub.Desktop.Space;

/// <summary>
/// Draws the 3D scene of the main camera, below all screens. Its parts are only created with the first camera, so that a start
/// which only shows screens doesn't wait for them.
/// </summary>
sealed class SpacePainter(Func<List<ISpacePart>> make) : IPainter
{
    List<ISpacePart>? parts;

    /// <summary>In drawing order: near things come first.</summary>
    public List<ISpacePart> Parts => parts ??= make();
    IGround Ground => ground ??= Parts.OfType<IGround>().FirstOrDefault() ?? new FlatGround();
    IGround? ground;

    /// <summary>A scene is never still.</summary>
    public bool IsStill => Camera.Main == null && !isSeen;
    bool isSeen;

    /// <summary>
    /// The resolution for each quality, as a share of the window's. With a graphics card, shots with depth of field use <see cref="Fine"/>.
    /// </summary>
    static readonly float[] shares = [0.5f, 0.8f, 1, 1];
    const float Fine = 2;
    Lens? lens;
    Shining? shining;

    public void Paint(in Picture picture)
    {
        isSeen = Camera.Main != null;
        if (Camera.Main is not { } camera) return;
        float share = shares[Screen.Quality];
        // Only the highest quality has depth of field, graded colours and bloom.
        bool isRichest = share == 1, isGraded = isRichest && camera.Object.Get<ColorGrading>() is { Enabled: true };
        var blur = isRichest && camera.Object.GetBelow<DepthOfField>() is { Enabled: true } found ? found : null;
        // The graphics card doesn't smooth the edges of a texture, so more pixels are drawn instead.
        if ((blur != null || isGraded) && GameWindow.HasGraphicsCard) share = Fine;
        int width = (int)(picture.Width * share), height = (int)(picture.Height * share);
        var (view, moment) = Look(camera, picture.Aspect);
        var frame = new Frame(camera, view, Daylight.Now, Ground, height, picture.Aspect) { IsBlurred = blur != null, Moment = moment };
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        foreach (var part in Parts) part.Prepare(frame);
        bool isSmooth = share == 1 && !GameWindow.HasGraphicsCard && !GameWindow.IsLate, isApart = share != 1 || blur != null || isGraded || isSmooth;
        if (isApart) (lens ??= new Lens()).Begin(width, height);
        else Rlgl.Viewport(picture.X, picture.Y, picture.Width, picture.Height);
        foreach (var part in Parts) part.Draw(frame);

        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableDepthMask();
        foreach (var part in Parts) part.DrawTransparent(frame);
        if (isApart) lens!.Show(picture, camera, blur, isSmooth, isGraded);
        if (frame.IsBlurred)
        {
            Rlgl.DisableDepthTest();
            foreach (var part in Parts) part.DrawOverlay(frame);
            Rlgl.EnableDepthTest();
        }
        if (isRichest && !GameWindow.IsLate && frame.HasBloom) (shining ??= new Shining()).Show(picture, isApart ? lens!.Scene : 0, frame.Light.bloom);
        Rlgl.EnableDepthMask();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableDepthTest();
    }

    readonly PictureTime time = new();
    readonly Between sight = new(2);
    Quaternion looked;
    long cut;

    /// <summary>Chooses the moment that this picture shows, and finds the view of the camera at that moment.</summary>
    (View, Moment) Look(Camera camera, float aspect)
    {
        // Turning by 14 degrees within a tick counts as a cut, like moving by a metre.
        const float turning = 10, widest = 180;
        var (eye, turn) = (camera.Object.Position, camera.Object.Rotation);
        // Each direction has two opposite quaternions. This takes the one that is nearer to the last.
        if (Quaternion.Dot(turn, looked) < 0) turn = -turn;
        looked = turn;
        Span<Vector4> now = sight.Latest;
        (now[0], now[1]) = (new(eye, camera.fieldOfView / widest), new Vector4(turn.X, turn.Y, turn.Z, turn.W) * turning);
        if (sight.IsNew) cut = Time.Ticks;
        var moment = new Moment(time.Next(), cut);
        Span<Vector4> seen = stackalloc Vector4[2];
        sight.Fill(seen, moment);
        turn = Quaternion.Normalize(new(seen[1].X, seen[1].Y, seen[1].Z, seen[1].W));
        return (new View(seen[0].AsVector3(), turn, seen[0].W * widest, aspect, camera.near, camera.far), moment);
    }
}
