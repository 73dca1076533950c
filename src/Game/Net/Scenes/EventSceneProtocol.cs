/*
 * Registers the answers of the events scene in its constructor. Each reader runs before its
 * action, and most hand over an event through the captured variable some, which the action passes
 * to open screens. The answer with the list of events adjusts the scene itself instead.
 */
using Ballclub.Net;

namespace Ballclub;

/// <summary>Handles messages in the scene of the events.</summary>
public sealed class EventSceneProtocol : SceneProtocol<EventScene>
{
    public EventSceneProtocol()
    {
        EventBase? some = null;
        List<ItemUnit> items = [];
        On(PROTOCOL_TYPE.A_EVENT_INFO, GProtocol.OnRecv_A_EVENT_INFO, () => scene?.Adjust());
        On(PROTOCOL_TYPE.A_USER_EVENT_EXCHANGE_INFO, reader => GProtocol.OnRecv_A_USER_EVENT_EXCHANGE_INFO(reader, out some),
            () => PacketHandler.PacketAction(PROTOCOL_TYPE.A_USER_EVENT_EXCHANGE_INFO, some));
        On(PROTOCOL_TYPE.A_EVENT_ATTENDANCE_UPDATE, reader => GProtocol.OnRecv_A_EVENT_ATTENDANCE_UPDATE(reader, out some), () =>
        {
            // Screens are only informed if both numbers are above zero. An event with attendDay 0,
            // for example, is read successfully but changes nothing on screen.
            if (some is { eventTID: > 0, attendDay: > 0 }) PacketHandler.PacketAction(PROTOCOL_TYPE.A_EVENT_ATTENDANCE_UPDATE, some);
        });
        On(PROTOCOL_TYPE.A_EVENT_EXCHANGE_UPDATE, reader => GProtocol.OnRecv_A_EVENT_EXCHANGE_UPDATE(reader, out some, out items), () =>
        {
            MainTopUI.Refresh();
            // The top bar is refreshed even without an event, but the box with the items and the
            // screens' actions need one.
            if (some == null) return;
            ItemReceiveBoxUI.Open(items);
            PacketHandler.PacketAction(PROTOCOL_TYPE.A_EVENT_EXCHANGE_UPDATE, some);
        });
    }

    protected override string SceneName => "EventScene";
}
