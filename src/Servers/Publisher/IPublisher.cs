using Ballclub.Publishing;

namespace Ballclub.Servers.Publisher;

/// <summary>Something that a member has paid for, or that he got for a coupon.</summary>
/// <param name="Id">A number that is never used again, so that nothing is delivered twice.</param>
/// <param name="UniqueId">The game's own number of the product; empty for a coupon.</param>
public sealed record Purchase(string Id, string Member, string ProductId, string UniqueId, bool IsCoupon);

/// <summary>What the game's servers ask the publisher, since they can't trust the client on these questions.</summary>
public interface IPublisher
{
    /// <summary>Returns the member to whom a token belongs; null if his sign-in is over or never existed.</summary>
    string? FindMember(string token);

    /// <summary>Returns whether this version of the client may play: success, maintenance, or an update is needed.</summary>
    LoginResult Admits(string version);

    /// <summary>Returns all purchases, the oldest first.</summary>
    IReadOnlyList<Purchase> Purchases(string member);
}
