using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>
/// Where things stand that a window of a screen shows. It is in the world and not among the elements, whose measure are
/// pixels; the park's cameras don't see it.
/// </summary>
static class ScreenStage
{
    public const int Layer = 5;

    /// <summary>Metres from one stage to the next: a camera sees its own only.</summary>
    const float Apart = 60;

    static readonly SceneObject?[] places = new SceneObject?[16];
    static readonly Lazy<Daylight> light = new(static () => Records.Read<Daylight>("Lights.tree", File.ReadAllText(ContentFolder.File("Models", "Lights.tree")), [])["card"]);

    /// <summary>A stage with a camera, which stands at its origin until it is moved.</summary>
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
