using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

// Sets texts, given by number or directly. "\n" starts a new line, and <colorid=#7> uses a colour from the table of colours.
public static partial class UIUtil
{
    const string ColorTag = "<colorid=#", ColorEnd = "</colorid>";

    static string? Process(string? desc)
    {
        if (string.IsNullOrEmpty(desc)) return desc;
        if (desc.Contains("\\n", StringComparison.Ordinal)) desc = desc.Replace("\\n", "\n");
        return desc.Contains("/colorid", StringComparison.Ordinal) ? ColorStringReplace(desc) : desc;
    }

    public static void SetText(Label? text, string? desc)
    {
        if (text != null) text.Text = Process(desc) ?? "";
    }

    public static void SetText(Label? text, int stringID) => SetText(text, Manage.Utility.GetString(stringID));
    public static void SetText(Label? text, string desc, params ReadOnlySpan<object?> args) => SetText(text, args.Length == 0 ? desc : string.Format(desc, args));
    public static void SetText(Label? text, int stringID, params ReadOnlySpan<object?> args) => SetText(text, Manage.Utility.GetStringFormat(stringID, args));
    public static void SetText(SceneObject? root, string childName, string? desc) => SetText(GameObjectUtil.FindChildComponentByName<Label>(root, childName), desc);
    public static void SetText(SceneObject? root, string childName, int stringID) => SetText(root, childName, Manage.Utility.GetString(stringID));
    public static void SetText(UIDualText? txt, string? desc) => txt?.setText(Process(desc) ?? "");
    public static void SetText(UIDualText? txt, int stringID) => SetText(txt, Manage.Utility.GetString(stringID));

    public static void SetText(InputField? inputField, string? desc)
    {
        if (inputField != null) inputField.Text = Process(desc) ?? "";
    }

    public static void SetText(InputField? inputField, int stringID) => SetText(inputField, Manage.Utility.GetString(stringID));

    public static void SetTextFontSize(Label? text, int size)
    {
        if (text != null) text.FontSize = size;
    }

    public static void SetTextAlign(Label? text, Align align)
    {
        if (text != null) text.Align = align;
    }

    /// <summary>
    /// Replaces colours given by number with their values. If a number doesn't exist, the tag stays in the text, so that
    /// the mistake is visible.
    /// </summary>
    public static string ColorStringReplace(string source)
    {
        source = source.Replace(ColorEnd, "</color>");
        for (int at = 0; (at = source.IndexOf(ColorTag, at, StringComparison.Ordinal)) >= 0; at++)
        {
            int end = source.IndexOf('>', at);
            if (end < 0) break;
            if (int.TryParse(source.AsSpan(at + ColorTag.Length, end - at - ColorTag.Length), out int id) && ColorRegister.GetColorData(id) is { } colour)
                source = $"{source[..at]}<color=#{colour.uiColor}>{source[(end + 1)..]}";
        }
        return source;
    }

    /// <summary>
    /// Puts spaces between the letters of a name, more of them in short names, so that names of two to four letters are
    /// about equally wide.
    /// </summary>
    public static string ConvertName(string name) => name.Length switch
    {
        < 2 => name,
        2 => string.Join("     ", name.ToCharArray()),
        3 => string.Join("  ", name.ToCharArray()),
        _ => string.Join(' ', name.ToCharArray()),
    };
}
