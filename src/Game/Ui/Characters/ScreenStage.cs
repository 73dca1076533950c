using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// Places in the 3D world for the models that a screen shows in a picture. They aren't among the screen's elements, which
/// are measured in pixels, and the cameras of the ballpark don't see them.
/// </summary>
static class ScreenStage
{
    public const int Layer = 5;

    /// <summary>Metres between two stages, so that each camera sees only its own.</summary>
    const float Apart = 60;

    static readonly SceneObject?[] places = new SceneObject?[16];
    static readonly Lazy<Daylight> light = new(static () => Records.Read<Daylight>("Lights.tree", File.ReadAllText(ContentFolder.File("Models", "Lights.tree")), [])["card"]);

    /// <summary>Makes a stage with a camera at its origin; the caller moves the camera.</summary>
    public static (SceneObject Stage, Camera Camera) Make(string name, ViewImage window)
    {
        int free = Math.Max(Array.FindIndex(places, static stage => stage is not { IsAlive: true }), 0);
        var stage = places[free] = new SceneObject(name) { Layer = Layer, Position = new Vector3(free * Apart, 0, 0) };
        stage.World.Keep(stage);
        var camera = new SceneObject("camera", stage).Add<Camera>();
        (camera.layers, camera.Target, camera.Light) = (1 << Layer, window.View, light.Value);
        return (stage, camera);
    }
}
