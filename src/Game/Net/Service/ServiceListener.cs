namespace Ballclub.service;

/// <summary>Hears what the publisher's services tell unasked. On a desktop that is the notices whose time has come.</summary>
public sealed class ServiceListener : Component, IFrame
{
    public void Frame()
    {
        if (LocalNotices.TakeDue() is { } text) ToastUI.Active(text);
    }
}
