using Ballclub.Desktop;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>
/// Tools open several windows, one after the other. Each of them begins again with the numbers of its textures, so nothing may
/// remember those of an earlier window.
/// </summary>
public sealed class SecondWindowTests
{
    [Fact(Explicit = true)]
    public void Shows_a_lawn_with_a_sign_in_two_windows() => Assert.Equal(Look(), Look());

    static byte[] Look()
    {
        var host = new HeadlessHost();
        using var window = new GameWindow(host, new(640, 360));
        new SceneObject("camera").Add<Camera>();
        var sign = new SceneObject("sign").Add<CanvasLayer>().Object;
        new SceneObject("board", sign).Add<Image>().Sprite = BuiltIn.Main.Load<SpriteAtlas>("SpriteAtlas/Common_New")!["row"];
        new SceneObject("words", sign).Add<Label>().Text = "Saltmarch";
        window.Painters.AddRange([new SpacePainter(static () => [new LawnPart(), new SkyPart()]), new CanvasPainter(host.World)]);
        string file = DataFolder.File("window.png");
        window.Shoot(file);
        host.Frame(0.1);
        return File.ReadAllBytes(file);
    }

    [Fact(DisableParallelization = true)]
    public void A_second_window_shows_the_same_picture() => Windowed.RunTest(typeof(SecondWindowTests), nameof(Shows_a_lawn_with_a_sign_in_two_windows));
}
