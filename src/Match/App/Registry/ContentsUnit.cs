/*
 * Keeps the automatic sign-in switch in the settings file, off until set.
 */
namespace Ballclub.Registry;

/// <summary>Settings for the sign-in.</summary>
public sealed class ContentsUnit : Unit
{
    public bool isAutoLogin { get => Flag(false); set => Set(value); }

    public void SetAutoLogin(bool value) => isAutoLogin = value;
}
