using System.Numerics;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>
/// Copies a scene to the window that was first drawn to a texture. This is used for lower resolutions on slow machines, for
/// smooth edges without a graphics card, for depth of field, and for graded colours.
/// </summary>
sealed class Lens
{
    /// <summary>The blur is calculated with a quarter of the pixels in each direction, which nobody notices.</summary>
    const int Coarser = 4;
    /// <summary>The height of the film in metres, and the size of the largest blurred spot as a share of the picture's height.</summary>
    const float Film = 0.024f, Widest = 0.034f;
    /// <summary>How much graded colours are shifted towards the light of the time of day.</summary>
    const float Tint = 0.12f;

    readonly Sheet scene = new(keepsDepth: true), gathered = new(), spread = new();
    readonly GpuMesh screen = GpuMesh.Screen();
    /// <summary>
    /// The programs for the last step, without and with graded colours. Each array has: plain, smooth edges, depth of field, both.
    /// </summary>
    readonly GpuProgram[]?[] last = new GpuProgram[2][];
    readonly GpuProgram gather = new("lens", "#define GATHER"), soften = new("lens", "#define SPREAD");

    /// <summary>The scene as it was drawn, as a texture.</summary>
    public uint Scene => scene.Colour;

    public void Begin(int width, int height)
    {
        scene.Fit(width, height);
        scene.Begin();
        Rlgl.ClearScreenBuffers();
    }

    /// <param name="isSmooth">True if the edges must be smoothed here.</param>
    public void Show(in Picture picture, Camera camera, DepthOfField? blur, bool isSmooth, bool isGraded)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        if (blur != null) Soften(camera, blur);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(picture.X, picture.Y, picture.Width, picture.Height);
        var program = LastSteps(isGraded)[(blur != null ? 2 : 0) + (isSmooth ? 1 : 0)];
        program.Use();
        program.Texture("picture", 0, scene.Colour);
        if (isGraded) Grade(program, Daylight.Now);
        if (blur != null)
        {
            Aim(program, camera, blur);
            program.Texture("soft", 2, spread.Colour);
        }
        screen.Draw();
        Rlgl.EnableColorBlend();
        Rlgl.DisableShader();
    }

    // All four are created at once, so that the first shot with depth of field needn't wait for its program.
    GpuProgram[] LastSteps(bool isGraded) => last[isGraded ? 1 : 0] ??= MakeLastSteps(isGraded);

    // PERF: this is a method of its own because the lambda would otherwise create an object in every frame.
    static GpuProgram[] MakeLastSteps(bool isGraded) =>
        [.. new[] { "#define PLAIN", "#define PLAIN\n#define SMOOTH", "", "#define SMOOTH" }.Select(step => new GpuProgram("lens", isGraded ? step + "\n#define GRADED" : step))];

    /// <summary>Shifts dark areas towards the colour of the sky, and bright ones towards that of the sun or the lamps.</summary>
    static void Grade(GpuProgram program, Daylight light)
    {
        program.Set("shade", Hue(light.skyLight));
        program.Set("shine", Hue(light.sunLight));

        static Vector3 Hue(Vector3 light) => Vector3.Lerp(Vector3.One, light * (3 / MathF.Max(light.X + light.Y + light.Z, 0.01f)), Tint);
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

    /// <summary>
    /// Sets the values for the size of blurred spots. As with a real lens, it is focal length² / (aperture * focus)
    /// * the distance from the focus.
    /// </summary>
    void Aim(GpuProgram program, Camera camera, DepthOfField blur)
    {
        program.Texture("depth", 1, scene.Depth);
        float length = blur.focalLength / 1000, spot = length * length / (blur.aperture * MathF.Max(blur.focusDistance - length, 0.1f)) / Film;
        program.Set("sharp", new Vector4(camera.near, camera.far, blur.focusDistance, spot / Widest));
    }
}
