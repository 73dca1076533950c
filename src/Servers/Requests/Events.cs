using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Returns the events that are running for this player, and how often he has come to them.</summary>
[Serves(PROTOCOL_TYPE.R_EVENT_INFO, PlainAnswer = true)]
sealed class EventInfo : Request
{
    public override ResultCode Run(Call call)
    {
        var events = Events.Of(call);
        call.Answer.SerializeList(events, static (to, some) => some.Write(to));
        call.Answer.SerializeList(events.FindAll(static some => some.Type == EventContents.eEventType.Attend), (to, some) => Events.AttendanceOf(call, some.Uid).Write(to));
        return ResultCode.Success;
    }
}

/// <summary>Returns how often the player has taken each offer of an event.</summary>
[Serves(PROTOCOL_TYPE.R_USER_EVENT_EXCHANGE_INFO, PlainAnswer = true)]
sealed class EventExchangeInfo : Request
{
    int uid;

    public override void Read(PacketRead body) => uid = body.ReadInt32();

    public override ResultCode Run(Call call)
    {
        Events.Exchanged(call, uid).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Counts the player's visit to an event. The request says for which day he wants the gift.</summary>
[Serves(PROTOCOL_TYPE.R_EVENT_ATTENDANCE_UPDATE)]
sealed class EventAttendanceUpdate : Request
{
    int uid, day;

    public override void Read(PacketRead body) => (uid, day) = EventVisit.Read(body);

    public override ResultCode Run(Call call)
    {
        Events.Attend(call, uid, day).Write(call.Answer);
        return ResultCode.Success;
    }
}

/// <summary>Takes an offer of an event, several times at once if the player can pay for it.</summary>
[Serves(PROTOCOL_TYPE.R_EVENT_EXCHANGE_UPDATE)]
sealed class EventExchangeUpdate : Request
{
    int uid, offer, times;

    public override void Read(PacketRead body) => (uid, offer, times) = ExchangeOrder.Read(body);

    public override ResultCode Run(Call call)
    {
        Events.Exchange(call, uid, offer, times).Write(call.Answer);
        return ResultCode.Success;
    }
}
