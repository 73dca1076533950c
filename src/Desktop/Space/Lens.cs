using System.Numerics;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>
/// Brings a scene to the window that was drawn apart: with fewer pixels for slow machines, with smooth edges where no card
/// makes them, or with what lies before and behind the subject of a shot out of focus.
/// </summary>
sealed class Lens
{
    /// <summary>The blur is worked out with a quarter of the pixels a side: nobody sees that in what is blurred.</summary>
    const int Coarser = 4;
    /// <summary>Height of the picture on film in metres, and the widest spot that a point may become, as a share of it.</summary>
    const float Film = 0.024f, Widest = 0.034f;

    readonly Sheet scene = new(keepsDepth: true), gathered = new(), spread = new();
    readonly GpuMesh screen = GpuMesh.Screen();
    readonly GpuProgram plain = new("lens", "#define PLAIN"), smooth = new("lens", "#define PLAIN\n#define SMOOTH"), focus = new("lens"), smoothFocus = new("lens", "#define SMOOTH");
    readonly GpuProgram gather = new("lens", "#define GATHER"), soften = new("lens", "#define SPREAD");

    public void Begin(int width, int height)
    {
        scene.Fit(width, height);
        scene.Begin();
        Rlgl.ClearScreenBuffers();
    }

    /// <param name="isSmooth">Nothing else has smoothed its edges.</param>
    public void Show(in Picture picture, Camera camera, DepthOfField? blur, bool isSmooth)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        if (blur != null) Soften(camera, blur);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(picture.X, picture.Y, picture.Width, picture.Height);
        var last = (blur != null, isSmooth) switch
        {
            (false, false) => plain,
            (false, true) => smooth,
            (true, false) => focus,
            _ => smoothFocus,
        };
        last.Use();
        last.Texture("picture", 0, scene.Colour);
        if (blur != null)
        {
            Aim(last, camera, blur);
            last.Texture("soft", 2, spread.Colour);
        }
        screen.Draw();
        Rlgl.EnableColorBlend();
        Rlgl.DisableShader();
    }

    void Soften(Camera camera, DepthOfField blur)
    {
        foreach (var sheet in (ReadOnlySpan<Sheet>)[gathered, spread]) sheet.Fit(scene.Width / Coarser, scene.Height / Coarser);
        gathered.Begin();
        gather.Use();
        gather.Texture("picture", 0, scene.Colour);
        Aim(gather, camera, blur);
        screen.Draw();
        spread.Begin();
        soften.Use();
        soften.Texture("picture", 0, gathered.Colour);
        soften.Set("reach", new Vector2((float)scene.Height / scene.Width, 1) * Widest / 2);
        screen.Draw();
    }

    /// <summary>How wide a point at a distance becomes, as with glass: focal length² / (aperture * focus) * its way from the focus.</summary>
    void Aim(GpuProgram program, Camera camera, DepthOfField blur)
    {
        program.Texture("depth", 1, scene.Depth);
        float length = blur.focalLength / 1000, spot = length * length / (blur.aperture * MathF.Max(blur.focusDistance - length, 0.1f)) / Film;
        program.Set("sharp", new Vector4(camera.near, camera.far, blur.focusDistance, spot / Widest));
    }
}
