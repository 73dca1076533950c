using System.Numerics;
using Ballclub.Desktop.Space;
using Ballclub.Platform.World;
using Ballclub.Vell.Model;
using Raylib_cs;

namespace Ballclub.Desktop.Park;

/// <summary>
/// Everything that is created once for a ballpark: meshes and lettering. Most of it can be created on any thread, and is
/// then uploaded on the main one.
/// </summary>
sealed class ParkModel : IDisposable
{
    readonly SolidMesh built = new();
    readonly Stands stands;
    readonly ParkDugout[] dugouts;
    readonly ParkBoard? board;
    readonly Dictionary<SceneObject, SolidMesh> switched = [];
    LawnMesh lawn = null!;
    byte[] lettering = [];

    public IReadOnlyList<WallSpot> Spots { get; }
    public ParkLooks Looks { get; }
    public Vector3[] Lamps { get; }

    public GpuMesh Infield { get; private set; } = null!;
    public GpuMesh Outfield { get; private set; } = null!;
    public GpuMesh? Seats { get; private set; }
    public (Surfacing Surface, GpuMesh Mesh)[] Solids { get; private set; } = [];
    public GpuMesh[] Nets { get; private set; } = [];
    /// <summary>Parts that are only visible at times, each with the object that decides it.</summary>
    public (SceneObject Switch, (Surfacing Surface, GpuMesh Mesh)[] Solids)[] Switched { get; private set; } = [];
    public (ParkDugout, GpuMesh[] Cloth)[] Dugouts { get; private set; } = [];
    public uint SignsTexture { get; private set; }

    /// <summary>
    /// Reads the ballpark's tree. This must happen on the main thread, since loading a match adds the scoreboard to the same
    /// tree. After that, <see cref="Build"/> can run on any thread.
    /// </summary>
    public ParkModel(ParkOutline park)
    {
        (Spots, Looks) = (park.Spots, park.Object.GetBelow<ParkLooks>() ?? new ParkLooks());
        Lamps = [.. park.Object.GetAllBelow<ParkLamps>().Select(static l => l.Object.Position)];
        dugouts = [.. park.Object.GetAllBelow<ParkDugout>()];
        board = park.Object.GetBelow<ParkBoard>();
        stands = new Stands(Spots, Looks, built);
        Furniture.Build(park, Looks, built, MeshOf);
    }

    public ParkModel Build()
    {
        lawn = new LawnMesh(Spots);
        stands.Build();
        lettering = Signs.Paint(Looks, board);
        return this;
    }

    SolidMesh MeshOf(Component thing)
    {
        if (thing.Object.GetAbove<Graphics_ActiveSetter>() is not { Object: var o }) return built;
        return switched.TryGetValue(o, out var own) ? own : switched[o] = new SolidMesh();
    }

    public void Upload()
    {
        Switched = [.. switched.Select(static s => (s.Key, s.Value.Upload()))];
        (Infield, Outfield, Seats, Solids) = (lawn.Upload(inner: true), lawn.Upload(inner: false), stands.UploadSeats(), built.Upload());
        Dugouts = [.. dugouts.Select(d => (d, Meshes(stands.Cloths[d.Object.Position.X > 0 ? 0 : 1])))];
        Nets = Meshes(stands.Nets);
        SignsTexture = CardTexture.Of(lettering, Signs.Width, Signs.Height, PixelFormat.UncompressedR8G8B8A8, repeat: true);
        lettering = [];

        static GpuMesh[] Meshes(SolidMesh built) => [.. built.Upload().Select(static m => m.Mesh)];
    }

    public void Dispose()
    {
        Infield?.Dispose();
        Outfield?.Dispose();
        Seats?.Dispose();
        foreach (var (_, mesh) in Switched.SelectMany(static s => s.Solids).Concat(Solids)) mesh.Dispose();
        foreach (var mesh in Dugouts.SelectMany(static d => d.Cloth).Concat(Nets)) mesh.Dispose();
        if (SignsTexture != 0) Rlgl.UnloadTexture(SignsTexture);
    }
}
