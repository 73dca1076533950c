/*
 * Writes numbered texts into a list of labels, all at once with Apply or one by index with Set.
 * Set accepts a missing widget or index and then does nothing.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Unit;

/// <summary>Texts by number, in labels that the template provides.</summary>
[Authored("texts by number")]
public sealed partial class UnitStringUI : UIBase
{
    [Authored] List<UnitS.String> mStrings = [];

    public void Apply()
    {
        foreach (var row in mStrings) UIUtil.SetText(row.txtStrings, row.stringID);
    }

    public static void Set(UnitStringUI? ui, int index, int stringID, params ReadOnlySpan<object?> args)
    {
        if (ui?.Row(index) is not { } row) return;
        // Kept so that a later Apply writes this text again, though without its args.
        row.stringID = stringID;
        UIUtil.SetText(row.txtStrings, stringID, args);
    }

    public static void Set(UnitStringUI? ui, int index, string format, params ReadOnlySpan<object?> args) => UIUtil.SetText(ui?.Row(index)?.txtStrings, format, args);

    UnitS.String? Row(int index) => (uint)index < (uint)mStrings.Count ? mStrings[index] : null;
}
