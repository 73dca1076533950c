namespace Ballclub.Publishing;

// Messages between the game and the publisher's services. They are JSON over HTTP, with one record for each
// question and one for each answer.

/// <summary>How a sign-in ended. The numbers are the service's own.</summary>
public enum LoginResult { Success, Cancelled, Failed, NeedUpdate, Maintenance, AppClose, Exit }

/// <summary>How a purchase or the linking of an account ended.</summary>
public enum StoreResult { Success, Cancelled, Failed }

/// <summary>Why a service refuses something. The game has a text for each, in the player's language.</summary>
public enum Refused { None, WayNotOffered, NotLinkable, AccountTaken, LastWayIn, NotSold, PaymentDeclined, NoSuchCoupon, CouponUsed, SignedOut }

/// <summary>The ways to sign in. Those above <see cref="Guest"/> are accounts with other services.</summary>
public static class LoginKind
{
    public const int None = 0, Guest = 1, Mail = 2, Code = 3, Account = 4, Phone = 5, Last = 9;
}

/// <summary>A signed-in person.</summary>
public sealed record Member(string Id, string Token, string SocialId, string Email, string Name);

/// <summary>Why nobody can play at the moment. Times are in days since the end of 1899.</summary>
public sealed record ServiceStatus(string Message = "", string Url = "", double StartTime = 0, double EndTime = 0, string UpdateVersionName = "", bool IsForceUpdate = false);

/// <param name="Device">A secret that only this device has. It replaces the passwords of all its accounts.</param>
/// <param name="Kept">The secret that was found beside the clubs, if it is another one. It counts if nobody knows the device.</param>
public sealed record LoginQuestion(int Kind, string Device, string Version, string? Kept = null);
public sealed record LoginAnswer(LoginResult Result, Member? Member = null, ServiceStatus? Status = null, Refused Why = Refused.None, DiskFault Disk = DiskFault.None);

/// <summary>A question from somebody who is signed in.</summary>
public sealed record MemberQuestion(string Token);
public sealed record LinkQuestion(string Token, int Kind, string Device);
public sealed record LinksAnswer(int[] Kinds);

public sealed record PushState(bool Enabled = true, bool Night = false, bool Advertising = true);
public sealed record PushQuestion(string Device, PushState State);

/// <summary>A product as the store shows it.</summary>
public sealed record StoreItem(string ProductId, string Type, int Price, string CurrencyCode, string PriceWithCurrency, string Title, string Description);
public sealed record StoreItems(StoreItem[] Items);

/// <param name="UniqueId">The game's own number for the product.</param>
/// <param name="Declined">
/// True if the payment is to be declined. The store's dialog has a button for this, so that it can be tested.
/// </param>
public sealed record BuyQuestion(string Token, string ProductId, string UniqueId, string ServerId, string PlayerId, string Extra, bool Declined);
public sealed record CouponQuestion(string Token, string Number, string UserData);

public sealed record CharacterQuestion(string Token, string Name, string PlayerId, string Level, string ServerId, string UserData);

/// <summary>The answer to all questions that either succeed or fail.</summary>
public sealed record StoreAnswer(StoreResult Result, Refused Why = Refused.None);

/// <summary>News for all players.</summary>
/// <param name="Id">Every text has another ID, so that a client knows which ones it has shown before.</param>
public sealed record Notice(string Id, string Title, string Text);

/// <summary>
/// Requests for pages and notices contain the player's language. Without it, the answer is in the international language.
/// </summary>
public static class PageLanguage
{
    public const string Korean = "kor";

    public static string In(string page, bool isKorean) => isKorean ? $"{page}?lang={Korean}" : page;
}
