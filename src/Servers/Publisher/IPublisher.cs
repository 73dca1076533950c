using Ballclub.Publishing;

namespace Ballclub.Servers.Publisher;

/// <summary>Something that a member has paid for, or got for a coupon.</summary>
/// <param name="Id">Unique for ever, so that nothing is handed out twice.</param>
/// <param name="UniqueId">The game's own number of the product; empty for a coupon.</param>
public sealed record Purchase(string Id, string Member, string ProductId, string UniqueId, bool IsCoupon);

/// <summary>What the league's servers ask the publisher. A client's own word proves neither.</summary>
public interface IPublisher
{
    /// <summary>Whose sign-in a token stands for; null when that has ended or never was.</summary>
    string? FindMember(string token);

    /// <summary>Whether the game is open to this version of the client: success, maintenance or an update that it needs first.</summary>
    LoginResult Admits(string version);

    /// <summary>Oldest first.</summary>
    IReadOnlyList<Purchase> Purchases(string member);
}
