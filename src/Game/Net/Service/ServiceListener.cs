namespace Ballclub.service;

/// <summary>Shows notices from the publisher's services. On a desktop, these are only the scheduled ones.</summary>
public sealed class ServiceListener : Component, IFrame
{
    public void Frame()
    {
        // Two notices can be due at once, and a notice must not replace the reason for a refusal.
        if (ToastUI.main is not { isActive: true } && LocalNotices.TakeDue() is { } text) ToastUI.Active(text);
    }
}
