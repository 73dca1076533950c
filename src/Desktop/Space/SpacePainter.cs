using Ballclub.Platform.World;
using Raylib_cs;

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

    public void Paint(in Picture picture)
    {
        isSeen = Camera.Main != null;
        if (Camera.Main is not { } camera) return;
        var frame = new Frame(camera, new View(camera, picture.Aspect), Daylight.Now, Ground, picture.Height, picture.Aspect);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        foreach (var part in Parts) part.Prepare(frame);
        Rlgl.Viewport(picture.X, picture.Y, picture.Width, picture.Height);
        foreach (var part in Parts) part.Draw(frame);

        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableDepthMask();
        foreach (var part in Parts) part.Glaze(frame);
        Rlgl.EnableDepthMask();
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableDepthTest();
    }
}
