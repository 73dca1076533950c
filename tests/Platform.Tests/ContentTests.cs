/*
 * Checks how text templates become trees of objects whose components have their [Authored] members
 * filled in, and how mistakes in them are reported. The constructor registers the kinds declared
 * here and writes a file of styles and the Box screen; a test may add more screens, then builds
 * one with a new Library. Build returns the root, or null if there are faults, which it adds to
 * the given list with file, line and column. The counts of lines in the tests depend on the exact
 * templates.
 */
using System.Numerics;
using System.Reflection;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>
/// The templates name these classes as kinds, so renaming a class or an authored member breaks the
/// texts below.
/// </summary>
[Authored] public class Words : Component { [Authored] public string text = ""; [Authored] public float size; }
[Authored] public class Knob : Component { [Authored] public readonly Signal click = new(); [Authored] public readonly Signal<float> turned = new(); }
public sealed class Step { [Authored] public float at; [Authored] public Vector2 to; }
/// <summary>
/// No component but a group of references. The field btnOK of Box is filled from the children of
/// the object btnOK.
/// </summary>
public sealed class Choice { [Authored] public Knob knob = null!; [Authored] public Words? txtName; }

[Authored]
public class Box : Component
{
    [Authored] public Words title = null!;
    /// <summary>
    /// A nullable reference may stay empty. One that isn't nullable, such as item, has to be found,
    /// or the build reports a fault.
    /// </summary>
    [Authored] public Words? note;
    [Authored] public Choice btnOK = new();
    [Authored] public SceneObject[] dots = [];
    [Authored] public SceneObject item = null!;
    [Authored] public List<Step> steps = [];
    public readonly List<string> Heard = [];
    /// <summary>
    /// The template gives only the bool, as in OnOk(true); the knob that was clicked arrives as the
    /// second argument.
    /// </summary>
    [Authored] public void OnOk(bool sure, Knob from) => Heard.Add($"{from.Object.Name} {sure}");
    [Authored] public void OnTurn(float value) => Heard.Add($"turned {value}");
}

[Authored]
public class Lamp : Component
{
    [Authored] public SceneObject[] bulbs = [];
    [Authored] public Step step = new();
    [Authored] public DayOfWeek day;
    /// <summary>
    /// Refuses every value, to check that an exception from a setter becomes a fault at the value's
    /// place.
    /// </summary>
    [Authored] public string Strict { get => ""; set => throw new ArgumentException($"'{value}' is not allowed"); }
    [Authored] public void OnOk() { }
}

/// <summary>
/// Adds nothing, to show that inherited members can be filled and connected too.
/// </summary>
[Authored] public class Lantern : Lamp;

public sealed class ContentTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly string folder = Directory.CreateTempSubdirectory("content").FullName;

    const string BoxText = """
        # A box with all that can be bound.
        Box: Box
          .steps at=0.5 to=1,2
          .steps at=1 to=3
          title: Words text="Hello there" style=big
          btnOK: place=0,5,0
            knob: Knob click=OnOk(true) turned=OnTurn
            txtName: Words text=Yes
          dots: Words
          dots: active=false
          item: Words template=true text=pattern
            title: Words text=inner
        """;

    public ContentTests()
    {
        // Must come before any build, because the templates refer to the kinds by name.
        Kinds.Register(Assembly.GetExecutingAssembly());
        // The style also sets a text, which the title's own text must override, while size=28
        // stays.
        Put("Styles/words.tree", "big: Words size=28 text=styled\nround: Knob\n");
        Put("Screens/Box.tree", BoxText);
    }

    void Put(string path, string text)
    {
        path = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void A_template_becomes_a_bound_tree_and_copies_keep_their_own_references()
    {
        var built = new Library(folder).Build("Screens/Box")!;
        built.Wake();
        var box = built.Get<Box>()!;
        // The item has a 'title' inside it as well, which must not be taken for the box's.
        Assert.Equal(("Hello there", 28f), (box.title.text, box.title.size));
        Assert.Equal([0.5f, 1f], box.steps.Select(s => s.at));
        // A single number fills both parts of a vector, so to=3 becomes 3,3.
        Assert.Equal(new Vector2(3, 3), box.steps[1].to);
        Assert.Equal("Yes", box.btnOK.txtName!.text);
        // Children of the same name fill an array in their order, hidden ones included.
        Assert.Equal([true, false], box.dots.Select(d => d.Active));
        Assert.Null(box.note);
        Assert.False(box.item.Shown);

        // Changed after the build, to show that a copy takes the present state and not that of the
        // template.
        box.title.text = "changed";
        var copy = built.Copy().Get<Box>()!;
        Assert.Equal("Box(Clone)", copy.Object.Name);
        Assert.Equal("changed", copy.title.text);
        Assert.NotSame(box.title, copy.title);
        // The copied signals must call the copy's own methods, so the first box hears nothing.
        copy.btnOK.knob.click.Invoke();
        copy.btnOK.knob.turned.Invoke(0.5f);
        Assert.Equal(["knob True", "turned 0.5"], copy.Heard);
        Assert.Empty(box.Heard);

        // The template itself stays hidden, but a copy of it is shown.
        var item = copy.item.Copy(copy.Object);
        Assert.True(item.Shown);
        Assert.Equal("pattern", item.Get<Words>()!.text);
    }

    [Fact]
    public void A_screen_can_change_another_one()
    {
        // Only what is named here differs from Box: the title gets a new text but keeps size 28
        // from its style, txtName goes, and the knob beside it stays.
        Put("Screens/Small.tree", """
            Small: use=Box
              title: Words text=Small
              btnOK:
                txtName: remove=true
              extra: Words
            """);
        var box = new Library(folder).Build("Screens/Small")!.Get<Box>()!;
        Assert.Equal(("Small", 28f), (box.title.text, box.title.size));
        Assert.Null(box.btnOK.txtName);
        Assert.NotNull(box.btnOK.knob);
        Assert.NotNull(box.Object.Find("extra"));
    }

    [Fact]
    public void A_component_doesn_t_take_objects_that_belong_to_one_below_it()
    {
        // The inner box comes first and has parts of the same names, so a plain search for the
        // first match would give the outer box the wrong title.
        Put("Screens/Nested.tree", """
            Nested: Box
              inner: Box
                title: Words text=inner
                btnOK:
                  knob: Knob
                item: Words template=true
              title: Words text=outer
              btnOK:
                knob: Knob
              item: Words template=true
            """);
        var outer = new Library(folder).Build("Screens/Nested")!.Get<Box>()!;
        Assert.Equal(("outer", "inner"), (outer.title.text, outer.Object.Find("inner")!.Get<Box>()!.title.text));

        var faults = new List<Fault>();
        // Here 'other' has no component of its own, so the title below it counts as the box's too,
        // and two are one too many.
        Put("Screens/Twice.tree", "Twice: use=Box\n  other:\n    title: Words text=second");
        Assert.Null(new Library(folder).Build("Screens/Twice", faults));
        Assert.Contains("finds 2 objects 'title'", Assert.Single(faults).Text);
    }

    [Fact]
    public void All_mistakes_are_reported_at_their_place_and_no_half_built_object_remains()
    {
        var broken = BoxText
            .Replace("text=Yes", "txt=Yes").Replace("style=big", "style=bih").Replace("OnOk(true)", "OnOk(maybe)")
            .Replace("turned=OnTurn", "turned=OnTurm").Replace("to=3", "to=3,4,5").Replace("  item:", "  itme:").Replace("dots: Words", "dots: Wordz");
        Put("Screens/Broken.tree", broken);
        var faults = new List<Fault>();
        Assert.Null(new Library(folder).Build("Screens/Broken", faults));
        Assert.Equal([2, 4, 5, 7, 7, 8, 9], faults.Select(f => f.Line).Order());
        Assert.Contains(faults, f => f.Text == "no style 'bih'; valid: big, round");
        // Columns count from 1: four spaces, "txtName: " and "Words " take 19, so txt begins at
        // 20.
        Assert.Contains(faults, f => f is { Line: 8, Column: 20 } && f.Text.StartsWith("Words has no value 'txt'; valid: text"));
        Assert.All(faults, f => Assert.Equal("Screens/Broken.tree", f.File));
        Assert.Empty(host.World.FindAll<Box>(hiddenToo: true));
    }

    [Fact]
    public void Texts_may_contain_any_sign_and_lists_take_objects_by_name()
    {
        Put("Screens/Signs.tree", """
            Signs: Lantern bulbs=@b,@a step.at=2.5
              a: Words text="go -> \"next\"\nnow"
              b: Words text=@home
              c: Knob click=OnOk
            """);
        var lamp = new Library(folder).Build("Screens/Signs")!.Get<Lantern>()!;
        Assert.Equal("go -> \"next\"\nnow", lamp.Object.Find("a")!.Get<Words>()!.text);
        Assert.Equal("@home", lamp.Object.Find("b")!.Get<Words>()!.text);
        Assert.Equal(["b", "a"], lamp.bulbs.Select(static b => b.Name));
        Assert.Equal(2.5f, lamp.step.at);
    }

    [Fact]
    public void One_mistake_is_one_report_and_hides_no_other()
    {
        Put("Screens/Many.tree", """
            Many: Box
              title Words text=x
                deep: Words txt=1
                 odd: Words
                  deeper: Words size=big
              btnOK: use=Nothing
                knob: Knob
              item: Lamp day=9 Strict=x
                gone: remove=true
              .steps at=nan
              .dots at=1
            """);
        var faults = new List<Fault>();
        Assert.Null(new Library(folder).Build("Screens/Many", faults));
        Assert.Equal([2, 3, 4, 5, 6, 8, 8, 9, 10, 11], faults.Select(static f => f.Line).Order());
    }

    [Theory]
    [InlineData("A: Words\n   b: Words", 2, "3 spaces")]
    [InlineData("A: Words\n\tb: Words", 2, "a tab")]
    [InlineData("A: Words text", 1, "no part 'text'")]
    [InlineData("A: Words text=\"x", 1, "a quote that never ends")]
    [InlineData("A: Words\nB: Words", 2, "2 roots")]
    [InlineData("A: use=Odd", 1, "uses itself")]
    public void Mistakes_in_the_form_of_a_text_are_reported(string text, int line, string message)
    {
        // The name of the file matters: "use=Odd" refers to this very screen.
        Put("Screens/Odd.tree", text);
        var faults = new List<Fault>();
        Assert.Null(new Library(folder).Build("Screens/Odd", faults));
        Assert.Contains(faults, f => f.Line == line && f.Text.Contains(message));
    }
}
