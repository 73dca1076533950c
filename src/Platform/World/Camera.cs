namespace Ballclub.Platform.World;

/// <summary>
/// Sees the scene from its object's place along +z. The visible camera with the highest <see cref="depth"/> fills the picture;
/// if several have the same, the latest one does.
/// </summary>
[Authored]
public sealed class Camera : Component
{
    /// <summary>Layers that have cameras of their own: screens and emblems.</summary>
    const int OwnLayers = 1 << 5 | 1 << 16 | 1 << 17;
    static readonly List<Camera> shown = [];

    /// <summary>From the upper to the lower edge, in degrees.</summary>
    [Authored] public float fieldOfView = 40;
    [Authored] public float near = 0.3f;
    [Authored] public float far = 900;
    [Authored] public int depth;
    /// <summary>A bit for each layer that it sees.</summary>
    [Authored] public int layers = ~OwnLayers;

    /// <summary>If set, the camera draws into a part of a screen, instead of the picture behind all screens.</summary>
    public CameraView? Target { get; set; }

    /// <summary>The light for this camera; null for that of the ballpark.</summary>
    public Daylight? Light { get; set; }

    public static IReadOnlyList<Camera> All => shown;

    public bool Sees(int layer) => (layers >> layer & 1) != 0;

    public static Camera? Main
    {
        get
        {
            Camera? main = null;
            foreach (var camera in shown)
                if (camera.Target == null && camera.World == GameWorld.Current && (main == null || camera.depth >= main.depth)) main = camera;
            return main;
        }
    }

    protected override void OnEnabled() => shown.Add(this);
    protected override void OnDisabled() => shown.Remove(this);
}
