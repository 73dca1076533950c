/*
 * Generates the text of one large screen and times three ways to get its objects: reading and
 * building, building alone, and copying a finished screen. The Bench components exist only as
 * targets for that text, whose keys are the names of their fields and methods. They are registered
 * before the first build, which looks them up by name. Each timed run also destroys what it made,
 * so objects don't pile up and the figures include their removal.
 */
using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Bench;

[Authored] public sealed class BenchRow : Component
{
    [Authored] public BenchText name = null!;
    [Authored] public BenchText value = null!;
    [Authored] public SceneObject mark = null!;
    [Authored] public readonly Signal click = new();
}

[Authored] public sealed class BenchText : Component { [Authored] public string text = ""; [Authored] public float size; [Authored] public Colour colour; }

[Authored] public sealed class BenchScreen : Component
{
    [Authored] public BenchText title = null!;
    /// <summary>
    /// Takes the objects called "row" in the text, which repeats that name 74 times.
    /// </summary>
    [Authored] public BenchRow[] row = [];
    /// <summary>
    /// Does nothing, but must exist: every row names it in click=OnRow.
    /// </summary>
    [Authored] public void OnRow(BenchRow from) { }
}

/// <summary>Measures a screen of 300 objects: building it from its text, and copying it as lists do with their rows.</summary>
sealed class Templates : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        _ = new HeadlessHost();
        Kinds.Register(typeof(Templates).Assembly);
        var text = new StringBuilder("Screen: BenchScreen\n  title: BenchText text=Title\n");
        // Each round adds a row with three objects below it, so 74 × 4 and the screen with its
        // title make 298.
        for (int i = 0; i < 74; i++)
            text.Append("  row: BenchRow click=OnRow\n    name: BenchText text=\"A name\" size=20 colour=#FFF6E3\n    value: BenchText text=12 size=22\n    mark: active=false\n");
        var all = text.ToString();
        // The source ignores the name it is asked for, so "x" below stands for no real file.
        var library = new Library(ContentFolder.Path) { Source = _ => all };

        yield return new("template-read-and-build", Clock.Microseconds(10, () => { library.Forget(); library.Build("x")!.DestroyNow(); }) / 1000, "ms", 5);
        yield return new("template-build", Clock.Microseconds(10, () => library.Build("x")!.DestroyNow()) / 1000, "ms", 3);
        var screen = library.Build("x")!;
        yield return new("template-copy", Clock.Microseconds(10, () => screen.Copy().DestroyNow()) / 1000, "ms", 3);
    }
}
