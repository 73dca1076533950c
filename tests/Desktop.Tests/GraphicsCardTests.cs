/*
 * Draws new letter sizes and new combinations of clothes for 60 rounds and counts the textures and
 * buffers that are left after each. The limits stay the same throughout, so anything that piles up
 * from round to round exceeds them in the end. The ordinary test starts the explicit one through
 * Windowed.RunTest.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Desktop.Space;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>A game that is left open all day keeps only what it still draws in the memory of the graphics card.</summary>
public sealed class GraphicsCardTests
{
    /// <summary>
    /// The index of a shape is its bit in the number that chooses a person's clothes.
    /// </summary>
    static readonly string[] shapes = ["cap", "helmet", "jersey", "trousers", "shoes", "mask", "pouch"];

    [Fact(Explicit = true)]
    public void Shows_many_letters_and_clothes_in_a_window()
    {
        var host = new GameHost(DateTime.Now);
        using var window = new GameWindow(host, new(640, 360));
        var people = new PeoplePart();
        people.Settle();
        window.Painters.AddRange([new SpacePainter(() => [people]), new CanvasPainter(host.World)]);
        var eye = new SceneObject("camera");
        eye.Add<Camera>();
        eye.Position = new Vector3(0, 0, -5);
        var sheet = new SceneObject("sheet");
        sheet.Add<CanvasLayer>();
        var label = new SceneObject("label", sheet).Add<Label>();
        label.Text = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";

        for (int round = 0; round < 60; round++)
        {
            label.FontSize = 300 + round;
            // Each group wears different clothes.
            var group = new SceneObject("group");
            for (int i = 0; i < 6; i++)
            {
                var looks = new SceneObject("man", group).Add<Looks>();
                // The sum is shifted before the bit is tested. Person 4 of round 0 has number 5,
                // binary 101, and wears the cap and the jersey. Seven bits repeat after 128
                // numbers, but the six of a group always differ.
                for (int s = 0; s < shapes.Length; s++)
                    if ((round * 6 + i + 1 >> s & 1) == 1) looks.Wear(shapes[s]);
            }
            do host.Frame(0.1);
            while (!people.IsComplete);
            group.Destroy();
            // One more frame is drawn without the group before the finalizers run and the count is
            // taken.
            host.Frame(0.1);
            GC.Collect();
            GC.WaitForPendingFinalizers();
            Assert.True(Kept() is { Textures: < 30, Buffers: < 80 }, $"round {round}: {Kept()}");
        }
    }

    /// <summary>Textures and buffers that exist at the moment.</summary>
    static (int Textures, int Buffers) Kept()
    {
        // Only names from 1 to 4096 are counted. The calls ask the current graphics context, so
        // the window must still be open.
        var numbers = Enumerable.Range(1, 4096).ToArray();
        return (numbers.Count(static n => glIsTexture((uint)n) != 0), numbers.Count(static n => glIsBuffer((uint)n) != 0));
    }

    /// <summary>
    /// The library returns its truth value as a single byte, hence the comparison with 0.
    /// </summary>
    [DllImport("libGL.so.1")] static extern byte glIsTexture(uint number);
    [DllImport("libGL.so.1")] static extern byte glIsBuffer(uint number);

    [Fact(DisableParallelization = true)]
    public void Things_that_are_no_longer_drawn_leave_the_graphics_card()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "the graphics library has another name on this system");
        Windowed.RunTest(typeof(GraphicsCardTests), nameof(Shows_many_letters_and_clothes_in_a_window));
    }
}
