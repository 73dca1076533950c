namespace Ballclub;

/// <summary>Shown while an answer is awaited. Requests count it up, their answers down.</summary>
public static class WaitingUI
{
    static int activeCount;

    public static bool isActive => activeCount > 0;

    /// <summary>An answer that comes after <see cref="Break"/> has nothing left to take away.</summary>
    public static void Active(bool on, string? text = null) => activeCount = on ? activeCount + 1 : Math.Max(0, activeCount - 1);

    /// <summary>Away with it, whatever is still open.</summary>
    public static void Break() => activeCount = 0;
}
