namespace Ballclub.Net;

/// <summary>
/// Why a server refused, for the reasons that many requests share. It is the first byte of an answer, 0 when all went
/// well. Numbers below 100 belong to single messages: the same one means something else in each.
/// </summary>
public enum ResultCode : byte
{
    Success = 0,

    /// <summary>The request makes no sense: a number that is none, a place that isn't there.</summary>
    NotValid = 100,
    /// <summary>Nothing of that kind belongs to this account.</summary>
    NotOwned = 101,
    NotEnoughMoney = 102,
    NotEnoughItems = 103,
    /// <summary>A level, a step or a purchase before it is missing.</summary>
    NotOpen = 104,
    /// <summary>It has been done, taken or bought as often as it may be.</summary>
    AlreadyDone = 105,
    /// <summary>A time has to pass first.</summary>
    TooEarly = 106,
    /// <summary>Its time is over.</summary>
    TooLate = 107,
    /// <summary>The account holds as many of this kind as it can.</summary>
    Full = 108,
    /// <summary>It is worn, locked or in a roster.</summary>
    InUse = 109,
    /// <summary>The server doesn't know this request.</summary>
    NotServed = 254,
    /// <summary>The server failed; nothing was changed.</summary>
    Failed = 255,
}
