/*
 * Adds shortcuts for showing and closing screens, for adjusting an emblem and for registering a
 * refresh callback.
 */
namespace Ballclub;

public static partial class MainUI
{
    /// <summary>Shows a screen again that was opened before.</summary>
    public static T? ActiveUI<T>(UI type) where T : UIBase
    {
        // Null if GetUI finds no screen; nothing is created here.
        var screen = GetUI<T>(type);
        screen?.SetActive(true);
        return screen;
    }

    public static void ShutsUIs() => Manager?.ShutsAll();
}

public sealed partial class Emblem3DUnitItem
{
    public void Adjust() { }
}

public sealed partial class Emblem3DUnit
{
    public void Adjust() => emblemItem?.Adjust();
}

public static partial class RefreshUI
{
    /// <summary>
    /// String hash codes differ between runs of .NET, so the number is only good within one run.
    /// </summary>
    public static void Register<T1, T2>(string key, RefreshType type, Action<T1, T2>? action, T1 arg1, T2 arg2, bool isOnlyOne = false) =>
        main?.Register(key.GetHashCode(), new UIRefresh.UIAction<T1, T2>((int)type, action, arg1, arg2, isOnlyOne));
}
