using Ballclub.Desktop.Space;
using Ballclub.Platform.World;
using Raylib_cs;
using Target = Ballclub.Platform.World.CameraView;

namespace Ballclub.Desktop.People;

/// <summary>Draws people in views on screens, such as the player whose card is open. There is nothing behind them.</summary>
public sealed class ViewPainter : IPainter
{
    readonly Lazy<PeoplePart> people;

    public ViewPainter() : this(new Lazy<PeoplePart>()) { }

    /// <summary>Uses the same meshes and textures as the people in the ballpark.</summary>
    internal ViewPainter(Lazy<PeoplePart> people) => this.people = people;

    /// <summary>Draws twice as many pixels in each direction as the screen shows, for smooth outlines.</summary>
    const int Finer = 2;

    readonly List<(WeakReference<Target> View, Sheet Sheet)> sheets = [];
    readonly IGround ground = new FlatGround();

    /// <summary>Waits until everybody can be drawn; for stored pictures.</summary>
    public void Settle()
    {
        if (Camera.All.Any(static camera => camera.Target != null)) people.Value.Settle();
    }

    public bool IsStill => !Camera.All.Any(static camera => camera.Target != null);

    public void Paint(in Picture picture)
    {
        for (int i = sheets.Count - 1; i >= 0; i--)
            if (!sheets[i].View.TryGetTarget(out _))
            {
                sheets[i].Sheet.Drop();
                sheets.RemoveAt(i);
            }
        var cameras = Camera.All;
        for (int i = 0; i < cameras.Count; i++)
            if (cameras[i] is { Target: { Size: { X: >= 1, Y: >= 1 } } target } camera && camera.World == GameWorld.Current) Draw(camera, target);
    }

    void Draw(Camera camera, Target target)
    {
        int width = (int)target.Size.X * Finer, height = (int)target.Size.Y * Finer;
        float aspect = (float)width / height;
        var frame = new Frame(camera, new View(camera, aspect), camera.Light ?? Daylight.Now, ground, height, aspect);
        ISpacePart part = people.Value;
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        part.Prepare(frame);

        var sheet = SheetOf(target);
        sheet.Fit(width, height);
        sheet.Begin();
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        part.Draw(frame);
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableDepthMask();
        part.DrawTransparent(frame);
        Rlgl.EnableDepthMask();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.DisableFramebuffer();
        Rlgl.ClearColor(0, 0, 0, 255);
        target.Handle = sheet.Colour;
    }

    Sheet SheetOf(Target target)
    {
        foreach (var (view, known) in sheets)
            if (view.TryGetTarget(out var same) && same == target) return known;
        var sheet = new Sheet();
        sheets.Add((new WeakReference<Target>(target), sheet));
        return sheet;
    }
}
