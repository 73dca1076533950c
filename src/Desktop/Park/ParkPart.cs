using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;
using Raylib_cs;

namespace Ballclub.Desktop.Park;

/// <summary>
/// Draws the current ballpark, and tells other parts about its ground. It is created on another thread while the game continues.
/// </summary>
sealed class ParkPart : ISpacePart, IGround
{
    readonly GpuProgram crowd = new("crowd"), glow = new("glow"), net = new("net");
    readonly GpuProgram?[] solids = new GpuProgram?[Enum.GetValues<Surfacing>().Length];
    (GpuProgram Inner, GpuProgram Outer)?[] fields = new (GpuProgram, GpuProgram)?[Enum.GetValues<Mowing>().Length];
    readonly GpuMesh screen = GpuMesh.Screen();
    ParkOutline? shown;
    Task<ParkModel>? building;
    ParkModel? park;
    readonly ParkLight light = new();
    uint sunlight, people;
    /// <summary>How much of the crowd is standing. At a home run, it is nearly everybody.</summary>
    float cheer = Calm;
    const float Calm = 0.12f, Wild = 0.8f;

    public Vector4 Mound => new(ParkOutline.MoundMiddle.Y, ParkOutline.MoundTop, ParkOutline.MoundRadius - ParkOutline.MoundTop, ParkOutline.MoundHeight);
    public float Sunlit(Vector3 at) => light.Map?.At(at, Daylight.Now.lamps) ?? 1;

    /// <summary>True if everything has been created.</summary>
    public bool IsComplete => building == null && !light.IsMaking;

    /// <summary>Returns true if the ballpark can be drawn. Calling this while a match is loaded starts creating the ballpark.</summary>
    public bool CanBeDrawn()
    {
        Build(Daylight.Now);
        return IsComplete;
    }

    /// <summary>Waits until the ballpark is complete. This is needed for pictures that are saved.</summary>
    public void Settle()
    {
        Follow();
        building?.Wait();
        Take();
        Shade(Daylight.Now);
        light.Wait();
        Shade(Daylight.Now);
    }

    public void Prepare(in Frame frame) => Build(frame.Light);

    void Build(Daylight hour)
    {
        Follow();
        Take();
        Shade(hour);
    }

    void Follow()
    {
        if (shown == ParkOutline.Shown) return;
        shown = ParkOutline.Shown;
        park?.Dispose();
        (park, building) = (null, null);
        light.Forget();
        if (sunlight != 0) Rlgl.UnloadTexture(sunlight);
        sunlight = 0;
        if (shown != null) building = Task.Run(new ParkModel(shown).Build);
    }

    void Take()
    {
        if (building is not { IsCompleted: true } built) return;
        building = null;
        park = built.GetAwaiter().GetResult();
        park.Upload();
    }

    void Shade(Daylight hour)
    {
        if (park == null || !light.Follow(park, hour)) return;
        if (sunlight != 0) Rlgl.UnloadTexture(sunlight);
        // PERF: without mipmaps, and with both kinds of light in one texture. When the processor draws, the ground takes the most time.
        sunlight = CardTexture.Of(light.Map!.Light, SunMap.Side, SunMap.Side, PixelFormat.UncompressedGrayAlpha, repeat: false, TextureFilter.Bilinear);
    }

    public void Draw(in Frame frame)
    {
        if (park == null || sunlight == 0) return;
        // PERF: the ground is drawn first. It hides the land below it, which then needn't be painted.
        DrawField(frame, park.Looks);
        DrawCrowd(frame, park.Looks);
        DrawSolids(frame, park.Solids);
        foreach (var (thing, solids) in park.Switched)
            if (thing.Shown) DrawSolids(frame, solids);
        GpuProgram? solid = null;
        foreach (var (dugout, meshes) in park.Dugouts)
        {
            if (dugout.picture is not { } cloth) continue;
            (solid ??= UseSolid(frame, Surfacing.Plain, 0)).Texture("signs", 0, Textures.Of(cloth));
            foreach (var mesh in meshes) mesh.Draw();
        }
    }

    void DrawSolids(in Frame frame, (Surfacing Surface, GpuMesh Mesh)[] solids)
    {
        var used = (Surfacing)(-1);
        foreach (var (surface, mesh) in solids)
        {
            if (surface != used) UseSolid(frame, used = surface, park!.SignsTexture);
            mesh.Draw();
        }
    }

    GpuProgram UseSolid(in Frame frame, Surfacing surface, uint signs)
    {
        var solid = solids[(int)surface] ??= new GpuProgram("solid", $"#define KIND {(int)surface}");
        frame.Use(solid);
        solid.Set("glow", park!.Looks.glow[(int)surface]);
        solid.Set("mirror", frame.Light.mirror);
        solid.Set("horizon", frame.Light.horizon);
        solid.Set("zenith", frame.Light.zenith);
        solid.Set("time", (float)(Time.RealNow % 1000));
        solid.Set("run", new Vector3(park.Looks.run, Signs.Ribbon.Top, Signs.Ribbon.Bottom));
        solid.Texture("grain", 1, SkyPart.Grain);
        solid.Texture("signs", 0, signs);
        return solid;
    }

    void DrawField(in Frame frame, ParkLooks looks)
    {
        var (inner, outer) = fields[(int)looks.mowing] ??= (Field(""), Field("\n#define OUTFIELD"));
        Lay(frame, inner, park!.Infield);
        Lay(frame, outer, park.Outfield);

        GpuProgram Field(string more) => new("field", $"#define MOWING {(int)looks.mowing}{more}");

        void Lay(in Frame frame, GpuProgram field, GpuMesh lawn)
        {
            frame.Use(field);
            field.Set("lawn", Amounts(looks.lawn));
            // Wet earth is darker.
            field.Set("soil", Amounts(looks.earth) * (1 - 0.35f * frame.Light.rain));
            field.Set("band", looks.band);
            field.Texture("grain", 0, SkyPart.Grain);
            field.Texture("lit", 1, sunlight);
            lawn.Draw();
        }
    }

    void DrawCrowd(in Frame frame, ParkLooks looks)
    {
        if (people == 0) people = CardTexture.Of(CrowdPainter.Paint(), CrowdPainter.Width, CrowdPainter.Height, PixelFormat.UncompressedR8G8B8A8, repeat: false);
        cheer = Maths.Lerp(cheer, Fireworks.Shown == null ? Calm : Wild, 1 - MathF.Exp(-Time.Delta * 1.5f));
        frame.Use(crowd);
        crowd.Set("time", (float)(Time.RealNow % 1000));
        crowd.Set("cheer", cheer);
        crowd.Set("homeShirt", Paint(looks.shirts));
        crowd.Set("seatColour", Paint(looks.seats));
        crowd.Set("lawn", Amounts(looks.lawn));
        crowd.Texture("people", 0, people);
        park!.Seats?.Draw();
    }

    static Vector3 Paint(Colour colour) => new(colour.R, colour.G, colour.B);
    static Vector3 Amounts(Colour colour) => Paint(colour) * Paint(colour);

    public void DrawTransparent(in Frame frame)
    {
        if (park == null || sunlight == 0) return;
        DrawNearGround(frame, park.Looks);
        frame.Use(net);
        foreach (var mesh in park.Nets) mesh.Draw();
        if (frame.HasBloom) DrawGlow(frame, park);
    }

    /// <summary>
    /// Shots from behind the plate cut away the people in front of the camera. When the camera zooms out after a hit, the ground
    /// below them becomes visible. It is nearer than everything that was drawn, so it is drawn here.
    /// </summary>
    void DrawNearGround(in Frame frame, ParkLooks looks)
    {
        var lowest = frame.View.Ahead - frame.View.Up / frame.View.Zoom;
        if (frame.View.Eye.Y > -lowest.Y * frame.Camera.near) return;
        Rlgl.DisableDepthTest();
        DrawField(frame with { View = frame.View.Before(frame.Camera.near) }, looks);
        Rlgl.EnableDepthTest();
    }

    /// <summary>Draws discs of light around the lamps. They replace the bloom if that would take too long.</summary>
    void DrawGlow(in Frame frame, ParkModel park)
    {
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.DisableBackfaceCulling();
        frame.Use(glow);
        glow.Set("right", frame.View.Right);
        glow.Set("up", frame.View.Up);
        glow.Set("strength", frame.Light.bloom);
        foreach (var lamp in park.Lamps)
        {
            glow.Set("middle", lamp);
            screen.Draw();
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
