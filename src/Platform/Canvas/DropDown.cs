/*
 * Keeps an index into a list of texts and shows the chosen one on a caption. A click copies the
 * template as an open list, with one toggle per choice, over a clear full-screen button. Turning a
 * toggle sets Value, which updates the caption and raises Changed, and then closes the list; a
 * click on the button behind only closes it. Fill Choices before setting Value, since the index is
 * clamped to the choices present at that moment.
 */
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>Lets the player choose one of several values. A tap opens their list above everything else.</summary>
[Authored("one of several choices")]
public class DropDown : Control, IPointerClick
{
    /// <summary>Above all screens. Only what covers the whole program has a higher order.</summary>
    const int ListOrder = 4000;

    int value;
    SceneObject? list, shade;

    [Authored("the present choice")] Label? caption = null;
    [Authored("copied for the list; a toggle in it is copied for each choice")] SceneObject? template = null;

    [Authored] public readonly Signal<int> Changed = new();
    [Authored("separated by commas")] public List<string> Choices { get; set; } = [];

    public Label? Caption { get => caption; set { caption = value; ShowChoice(); } }
    public SceneObject? Template { get => template; set => template = value; }

    /// <summary>The text in the template's toggle; the first one there unless it is set.</summary>
    public Label? ItemText { get; set; }

    public bool IsOpen => list is { IsAlive: true };

    [Authored]
    public virtual int Value
    {
        get => value;
        set
        {
            // With three choices, 7 becomes 2; with none, any number becomes 0.
            value = Math.Clamp(value, 0, Math.Max(Choices.Count - 1, 0));
            if (this.value == value) return;
            this.value = value;
            ShowChoice();
            // A value set before the control has an object is stored without raising Changed.
            if (Object != null) Changed.Invoke(value);
        }
    }

    public void SetChoices(IEnumerable<string> choices)
    {
        Choices = [.. choices];
        // A shorter list can move the choice without raising Changed: index 4 of five becomes 2
        // when three are left.
        value = Math.Clamp(value, 0, Math.Max(Choices.Count - 1, 0));
        ShowChoice();
    }

    void ShowChoice()
    {
        if (caption != null) caption.Text = value < Choices.Count ? Choices[value] : "";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (template is { IsTemplate: false }) template.Active = false;
        ShowChoice();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The shade hangs under the layer's root, not under this object, so it has to be removed
        // here or it would go on covering the screen.
        Close();
    }

    public virtual void PointerClick(Pointer pointer)
    {
        if (!IsInteractable) return;
        if (IsOpen) Close();
        else Open();
    }

    public void Open()
    {
        if (IsOpen || template == null || Object.GetAbove<CanvasLayer>() is not { } layer) return;
        // An invisible button behind the list covers the whole screen, so that a tap beside the list closes it and does nothing else.
        shade = new SceneObject("shade", layer.Root.Object);
        shade.MakeRect().Fill();
        shade.Add(new CanvasLayer { OwnOrder = true, Order = ListOrder });
        var back = shade.Add<Image>();
        back.Colour = Colour.Clear;
        shade.Add<Button>().Click.Add(Close);
        list = MakeList(template);
    }

    public void Close()
    {
        if (list is { IsAlive: true } open) RemoveList(open);
        shade?.Destroy();
        list = shade = null;
    }

    /// <summary>Builds the open list. It opens upwards where there is no room below.</summary>
    protected virtual SceneObject MakeList(SceneObject pattern)
    {
        var made = pattern.Copy(Object);
        made.Active = true;
        // The copy is a child of the control, so it is placed relative to it; a layer of its own,
        // one above the shade, lets it receive the taps first.
        made.Add(new CanvasLayer { OwnOrder = true, Order = ListOrder + 1 });
        if (made.GetBelow<Toggle>() is { } first)
        {
            var items = new List<Toggle> { first };
            // The copies are made before any toggle is filled, so each starts from the template's
            // untouched one. Four choices need three copies.
            for (int i = 1; i < Choices.Count; i++) items.Add(first.Copy(first.Object.Parent));
            for (int i = 0; i < items.Count; i++) Fill(items[i], i);
            if (Choices.Count == 0) first.Object.Active = false;
        }
        var rect = made.Rect!;
        if (rect.Pixels.Low.Y < 0)
        {
            // Hangs the list's lower edge on the control's upper edge; negating the offset turns 2
            // units below into 2 above.
            rect.AnchorLow = rect.AnchorLow with { Y = 1 };
            rect.AnchorHigh = rect.AnchorHigh with { Y = 1 };
            rect.Pivot = rect.Pivot with { Y = 0 };
            rect.Position = -rect.Position;
        }
        return made;
    }

    /// <summary>
    /// An override may remove the list later, as Close forgets it right after this call.
    /// </summary>
    protected virtual void RemoveList(SceneObject open) => open.Destroy();

    void Fill(Toggle item, int index)
    {
        // ItemText belongs to the template, so its counterpart in the copy is found by name.
        var label = ItemText is { } wanted ? item.Object.Find(wanted.Object.Name)?.Get<Label>() : item.Object.GetBelow<Label>();
        if (label != null) label.Text = Choices[index];
        item.SetQuietly(index == value);
        // Added after the mark is set, so that setting up the list can't choose a value or close
        // it.
        item.Changed.Add(_ =>
        {
            Value = index;
            Close();
        });
    }
}
