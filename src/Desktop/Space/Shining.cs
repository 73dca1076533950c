using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>
/// The bloom: draws a glow around everything that shines at night, such as lamps, windows or the moon. The bright parts are
/// blurred and added to the picture.
/// </summary>
sealed class Shining
{
    /// <summary>Bright parts are searched for with a quarter of the pixels in each direction, and blurred with an eighth.</summary>
    const int Coarser = 4, Coarsest = 8;
    /// <summary>The distance between the samples of the blur in pixels, and the strength of the glow.</summary>
    const float Step = 1.5f, Share = 0.8f;
    const uint Reading = 0x8CA8, Drawing = 0x8CA9;
    const int Colours = 0x4000, One = 1, OneMinusSource = 0x301, Add = 0x8006;

    readonly Sheet taken = new(), found = new(), across = new(), around = new();
    readonly GpuMesh screen = GpuMesh.Screen();
    readonly GpuProgram find = new("lens", "#define SHINING"), spill = new("lens", "#define SPILL"), air = new("lens", "#define AIR");

    /// <param name="scene">The picture as a texture; 0 if it was drawn directly to the window.</param>
    /// <param name="strength">1 on a clear night.</param>
    public void Show(in Picture picture, uint scene, float strength)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        if (scene == 0) scene = Take(picture);
        Pass(find, scene, found, picture, Coarser, default);
        Pass(spill, found.Colour, across, picture, Coarsest, Vector2.UnitX);
        Pass(spill, across.Colour, around, picture, Coarsest, Vector2.UnitY);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(picture.X, picture.Y, picture.Width, picture.Height);
        Rlgl.EnableColorBlend();
        // Bright areas stay as they are, and the dark ones around them get lighter.
        Rlgl.SetBlendFactors(One, OneMinusSource, Add);
        Rlgl.SetBlendMode(BlendMode.Custom);
        air.Use();
        air.Texture("picture", 0, around.Colour);
        air.Set("strength", strength * Share);
        screen.Draw();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.DisableShader();
    }

    void Pass(GpuProgram program, uint from, Sheet to, in Picture picture, int coarser, Vector2 way)
    {
        to.Fit(picture.Width / coarser, picture.Height / coarser);
        to.Begin();
        program.Use();
        program.Texture("picture", 0, from);
        program.Set("reach", way * Step / new Vector2(to.Width, to.Height));
        screen.Draw();
    }

    /// <summary>Copies the picture from the window, where the graphics card has smoothed its edges.</summary>
    uint Take(in Picture picture)
    {
        taken.Fit(picture.Width, picture.Height);
        Rlgl.BindFramebuffer(Reading, 0);
        Rlgl.BindFramebuffer(Drawing, taken.Buffer);
        Copy(picture.X, picture.Y, picture.X + picture.Width, picture.Y + picture.Height, 0, 0, picture.Width, picture.Height, Colours);
        return taken.Colour;
    }

    // Raylib-cs has this function without its parameters, which are two corners of each picture.
    [DllImport(Raylib.NativeLibName, EntryPoint = "rlBlitFramebuffer", CallingConvention = CallingConvention.Cdecl)]
    static extern void Copy(int fromLeft, int fromLow, int fromRight, int fromHigh, int left, int low, int right, int high, int what);
}
