using Ballclub.Platform.World;
using Raylib_cs;
using Screen = Ballclub.Platform.Input.Screen;

namespace Ballclub.Desktop.Space;

/// <summary>
/// Draws the three-dimensional scene that the main camera sees, below all screens. Its parts are made with the first
/// camera: a start that shows only screens doesn't wait for them.
/// </summary>
sealed class SpacePainter(Func<List<ISpacePart>> make) : IPainter
{
    List<ISpacePart>? parts;

    /// <summary>Near things first.</summary>
    public List<ISpacePart> Parts => parts ??= make();
    IGround Ground => ground ??= Parts.OfType<IGround>().FirstOrDefault() ?? new FlatGround();
    IGround? ground;

    /// <summary>A park always moves.</summary>
    public bool IsStill => Camera.Main == null && !isSeen;
    bool isSeen;

    /// <summary>Pixels a side in each quality, as a share of the window's; with a card, those of a blurred shot.</summary>
    static readonly float[] shares = [0.5f, 0.8f, 1, 1];
    const float Fine = 2;
    Lens? lens;
    Shining? shining;

    public void Paint(in Picture picture)
    {
        isSeen = Camera.Main != null;
        if (Camera.Main is not { } camera) return;
        float share = shares[Screen.Quality];
        // Only the richest pictures have a focus, graded colours and light in the air.
        bool isRichest = share == 1, isGraded = isRichest && camera.Object.Get<ColorGrading>() is { Enabled: true };
        var blur = isRichest && camera.Object.GetBelow<DepthOfField>() is { Enabled: true } found ? found : null;
        // What is drawn apart has no smooth edges from the card; more pixels make up for it.
        if ((blur != null || isGraded) && GameWindow.HasGraphicsCard) share = Fine;
        int width = (int)(picture.Width * share), height = (int)(picture.Height * share);
        var frame = new Frame(camera, new View(camera, picture.Aspect), Daylight.Now, Ground, height, picture.Aspect) { IsBlurred = blur != null };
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
}
