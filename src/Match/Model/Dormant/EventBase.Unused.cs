/*
 * Gives an event's description, empty without a table row, and sets its type.
 */
namespace Ballclub;

public sealed partial class EventBase
{
    public string descString => eventData is { } row ? Manage.Utility.GetString(row.descStringID) : "";
    public void SetEventType(int type) => eventType = type;
}
