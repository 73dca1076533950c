namespace Ballclub.service;

/// <summary>Shows notices from the publisher's services. On a desktop, these are only the scheduled ones.</summary>
public sealed class ServiceListener : Component, IFrame
{
    public void Frame()
    {
        if (LocalNotices.TakeDue() is { } text) ToastUI.Active(text);
    }
}
