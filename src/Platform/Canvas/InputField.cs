/*
 * Edits one line of text in a StringBuilder, and mirrors it to a label and a cursor. Once a frame,
 * while the field is selected, Frame turns keys into calls to Write, Delete and Go; pointer events
 * only move the caret. Positions here count characters of the string, while the cursor counts
 * letters on the screen, so ToText and ToLetters convert between them. After a change of the text
 * or the caret, Show has to run to bring label, hint, cursor and scroll position up to date.
 */
using System.Numerics;
using System.Text;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>
/// A line of text that the player can edit. While it is selected, it receives the keys. Hangul arrives as whole syllables,
/// composed by the system.
/// </summary>
[Authored("a line that the player writes")]
public class InputField : Control, IPointerClick, IDrag, IFrame
{
    [Authored("shows the text; it can't have objects below it")] Label text = null!;
    [Authored("shown while the text is empty")] SceneObject? hint = null;

    [Authored] public readonly Signal<string> Changed = new();
    [Authored("after Enter, or when something else is touched")] public readonly Signal<string> Ended = new();
    [Authored("the greatest number of letters; 0 for no limit")] public int Most { get; set; }

    readonly StringBuilder written = new();
    TextCursor cursor = null!;
    /// <summary>
    /// Indices into written. The selection lies between them in either order, and equal values mean
    /// that nothing is selected. The caret is the end that moves; the anchor stays while a
    /// selection grows.
    /// </summary>
    int caret, anchor;
    /// <summary>
    /// The label's horizontal position at creation, to which Show returns it once the text fits
    /// again.
    /// </summary>
    float home;

    public Label Label => text;

    public virtual string Text
    {
        get => written.ToString();
        set
        {
            value = (value ?? "").Replace("\n", " ");
            // Returning early for an equal text keeps caret and selection, and lets a listener of
            // Changed assign the same text without starting a loop.
            if (written.Equals(value)) return;
            written.Clear().Append(value);
            caret = anchor = written.Length;
            Show();
            Changed.Invoke(value);
        }
    }

    public bool IsFocused => IsRunning && Pointers.Of(World).Selected == Object;

    protected override void OnCreated()
    {
        base.OnCreated();
        // Appended directly rather than through Text, so the label's initial text doesn't raise
        // Changed.
        written.Append(text.Text);
        text.Marks = text.Wrap = false;
        home = text.Rect.Position.X;
        cursor = text.Object.GetOrAdd<TextCursor>();
        text.Object.Parent!.GetOrAdd<Mask>();
        Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Pointers.Of(World).Selected == Object) Pointers.Of(World).Selected = null;
    }

    /// <summary>Selects this field, so that it receives the keys.</summary>
    public void Focus()
    {
        if (IsInteractable) Pointers.Of(World).Selected = Object;
    }

    public void Clear() => Text = "";

    public override void Selected() => Show();

    public override void Deselected()
    {
        // The selection is collapsed before Show, so that the cursor isn't given a range any more
        // when the field loses the keys.
        anchor = caret;
        Show();
        Ended.Invoke(Text);
    }

    public override void PointerDown(Pointer pointer)
    {
        base.PointerDown(pointer);
        pointer.WaitsToDrag = false;
        caret = anchor = IndexAt(pointer);
        Show();
    }

    public virtual void PointerClick(Pointer pointer) { }

    public virtual void Drag(Pointer pointer)
    {
        caret = IndexAt(pointer);
        Show();
    }

    /// <summary>
    /// If the pointer can't be mapped onto the label, the caret stays where it is.
    /// </summary>
    int IndexAt(Pointer pointer) => text.Rect.TryFromPixels(pointer.Position, out var point) ? ToText(cursor.IndexAt(point)) : caret;

    // Unicode letters after the first 65,536 take two characters in a string, but are one letter on the screen.
    int ToText(int letter)
    {
        int at = 0;
        // Letter 2 of "a😀b" gives 1 + 2 = 3, the index of "b". A number past the end stops at the
        // length.
        for (; letter > 0 && at < written.Length; letter--) at += char.IsHighSurrogate(written[at]) ? 2 : 1;
        return at;
    }

    int ToLetters(int at)
    {
        int letters = 0;
        for (int i = 0; i < at; i++)
            if (!char.IsLowSurrogate(written[i])) letters++;
        return letters;
    }

    public virtual void Frame()
    {
        if (!IsFocused) return;
        bool shift = Keys.IsDown(Key.Shift), control = Keys.IsDown(Key.Control);
        if (Keys.Typed.Length > 0 && !control) Write(Keys.Typed);
        if (Keys.Strikes(Key.Backspace)) Delete(-1);
        if (Keys.Strikes(Key.Delete)) Delete(1);
        // Without Shift, an existing selection collapses to its edge instead of moving by a
        // letter: with anchor 2 and caret 5, Left goes to 2 and Right to 5.
        if (Keys.Strikes(Key.Left)) Go(caret == anchor || shift ? Step(caret, -1) : Math.Min(caret, anchor), shift);
        if (Keys.Strikes(Key.Right)) Go(caret == anchor || shift ? Step(caret, 1) : Math.Max(caret, anchor), shift);
        if (Keys.Began(Key.Home)) Go(0, shift);
        if (Keys.Began(Key.End)) Go(written.Length, shift);
        if (control) Shortcut();
        if (Keys.Began(Key.Enter)) Pointers.Of(World).Selected = null;
        cursor.Blink();
    }

    void Shortcut()
    {
        if (Keys.Began((Key)'A')) (anchor, caret) = (0, written.Length);
        else if (Keys.Began((Key)'C') || Keys.Began((Key)'X'))
        {
            if (caret == anchor) return;
            Clipboard.Text = written.ToString(Math.Min(caret, anchor), Math.Abs(caret - anchor));
            // The selection isn't empty here, so Delete removes just that and its direction of 0
            // isn't used.
            if (Keys.Began((Key)'X')) Delete(0);
        }
        else if (Keys.Began((Key)'V')) Write(Compose(Clipboard.Text));
        else return;
        Show();
    }

    /// <summary>
    /// Joins single Hangul letters into syllables, since names of files on a Mac are copied letter by letter. String.Normalize
    /// does nothing in a program without cultures.
    /// </summary>
    static string Compose(string text)
    {
        const char syllables = '\uAC00', leads = '\u1100', vowels = '\u1161', ends = '\u11A7';
        const int vowelCount = 21, endCount = 28;
        var whole = new StringBuilder();
        foreach (char letter in text)
        {
            // Each letter is compared with the last one written. U+1112 (lead 18) and U+1161
            // (vowel 0) become U+AC00 + 18 * 21 * 28 = U+D558; U+11AB (end 4) then makes it
            // U+D55C. A remainder of 0 by endCount means that the syllable has no end yet.
            int before = whole.Length > 0 ? whole[^1] : 0, lead = before - leads, syllable = before - syllables, vowel = letter - vowels, end = letter - ends;
            if (lead is >= 0 and < 19 && vowel is >= 0 and < vowelCount) whole[^1] = (char)(syllables + (lead * vowelCount + vowel) * endCount);
            else if (syllable is >= 0 and < 19 * vowelCount * endCount && syllable % endCount == 0 && end is > 0 and < endCount) whole[^1] = (char)(before + end);
            else whole.Append(letter);
        }
        return whole.ToString();
    }

    int Step(int from, int way)
    {
        int to = Math.Clamp(from + way, 0, written.Length);
        // A step that lands inside a surrogate pair goes one further the same way, so the caret
        // never splits a letter.
        return to > 0 && to < written.Length && char.IsLowSurrogate(written[to]) ? to + way : to;
    }

    void Go(int to, bool selecting)
    {
        caret = to;
        if (!selecting) anchor = to;
        Show();
    }

    void Write(string more)
    {
        // Removed before the limit is checked, so that the replaced letters make room for new
        // ones.
        RemoveSelected();
        foreach (var rune in more.EnumerateRunes())
        {
            if (Rune.IsControl(rune) || Most > 0 && ToLetters(written.Length) >= Most) continue;
            var letter = rune.ToString();
            written.Insert(caret, letter);
            caret += letter.Length;
        }
        Edited();
    }

    void Delete(int way)
    {
        // With nothing selected, the neighbouring letter is selected first. At either end of the
        // text Step doesn't move, and the method returns without raising Changed.
        if (caret == anchor) anchor = Step(caret, way);
        if (caret == anchor) return;
        RemoveSelected();
        Edited();
    }

    void RemoveSelected()
    {
        int first = Math.Min(caret, anchor);
        written.Remove(first, Math.Abs(caret - anchor));
        caret = anchor = first;
    }

    void Edited()
    {
        anchor = caret;
        Show();
        Changed.Invoke(Text);
    }

    void Show()
    {
        // Set first, since the cursor's place and NaturalWidth below are measured on the new text.
        text.Text = written.ToString();
        if (hint != null) hint.Active = written.Length == 0;
        bool focused = IsFocused;
        cursor.Set(focused, ToLetters(caret), ToLetters(anchor));
        // A text that is longer than the field is scrolled until the caret can be seen.
        var room = text.Object.Parent!.Rect!;
        var at = text.Rect;
        if (text.NaturalWidth <= at.Width)
        {
            at.Position = at.Position with { X = home };
            return;
        }
        // The edges of the parent, relative to the label's pivot and 2 units inside. With right =
        // 98 and the caret at 130, the label moves by -32. Without focus, the start of the text
        // takes the caret's place, so a scrolled text returns to its beginning.
        float left = room.Low.X - at.Place.X + 2, right = room.High.X - at.Place.X - 2, x = focused ? cursor.At(ToLetters(caret)).X : at.Low.X + 2;
        if (x < left) at.Position += new Vector2(left - x, 0);
        else if (x > right) at.Position += new Vector2(right - x, 0);
    }
}
