namespace Ballclub.Net;

/// <summary>
/// Why a server refused a request, for reasons that many requests share. It is the first byte of an answer, and 0 means success.
/// Numbers below 100 belong to single messages, so the same number can have different meanings.
/// </summary>
public enum ResultCode : byte
{
    Success = 0,

    /// <summary>The request makes no sense, for example with an ID that doesn't exist.</summary>
    NotValid = 100,
    /// <summary>The account doesn't own this.</summary>
    NotOwned = 101,
    NotEnoughMoney = 102,
    NotEnoughItems = 103,
    /// <summary>Something is needed first: a level, a step or a purchase.</summary>
    NotOpen = 104,
    /// <summary>It can't be done, received or bought again.</summary>
    AlreadyDone = 105,
    /// <summary>The player has to wait first.</summary>
    TooEarly = 106,
    /// <summary>Its time is over.</summary>
    TooLate = 107,
    /// <summary>The account can't hold any more of this kind.</summary>
    Full = 108,
    /// <summary>The card or item is being worn, is locked, or is in a roster.</summary>
    InUse = 109,
    /// <summary>The server doesn't know this request.</summary>
    NotServed = 254,
    /// <summary>An error on the server. Nothing was changed.</summary>
    Failed = 255,
}
