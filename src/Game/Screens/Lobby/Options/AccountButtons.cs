using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Publishing;

namespace Ballclub;

/// <summary>
/// The buttons for the ways to sign in, which two pages show in the same order. The last two are only for phones, one for
/// each system.
/// </summary>
static class AccountButtons
{
    static readonly int[] names = [TextId.StartMail, TextId.Code, TextId.Account, TextId.StartPhone2, TextId.StartPhone];

    public static void Prepare(Button[] buttons, Label[] labels)
    {
        for (int i = 0; i < Math.Min(labels.Length, names.Length); i++) UIUtil.SetText(labels[i], names[i]);
        for (int i = 0; i < buttons.Length; i++) UIUtil.SetActive(buttons[i], IsOffered((OptionLoginUI.LoginType)i));
    }

    static bool IsOffered(OptionLoginUI.LoginType type) => type switch
    {
        OptionLoginUI.LoginType.GooglePlay => Device.Kind == DeviceKind.Android,
        OptionLoginUI.LoginType.GameCenter => Device.Kind == DeviceKind.IOS,
        _ => true,
    };

    /// <summary>The button of a kind of account. Some kinds have none, for example guests.</summary>
    public static int? IndexOf(int kind) => kind switch
    {
        LoginKind.Mail => (int)OptionLoginUI.LoginType.FaceBook,
        LoginKind.Code => (int)OptionLoginUI.LoginType.Google,
        LoginKind.Account => (int)OptionLoginUI.LoginType.AppleID,
        LoginKind.Phone => (int)(Device.Kind == DeviceKind.IOS ? OptionLoginUI.LoginType.GameCenter : OptionLoginUI.LoginType.GooglePlay),
        _ => null,
    };
}
