using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>Products that are offered to one player, once and for some hours, when he has got somewhere.</summary>
static class Offers
{
    /// <summary>He has reached a level, a chapter, a day: what is meant for it stands in his offers from now on.</summary>
    public static void Make(Call call, ShopProductData.CRMType reason, int value)
    {
        foreach (var offer in Tables.Offers.All)
            if (offer.reason == (int)reason && offer.value == value
                && call.Db.Run("INSERT OR IGNORE INTO offer VALUES (?1, ?2, ?3)", call.Account, offer.product, call.Now.Date.AddHours(offer.hours).ToOADate()) == 1)
                call.NewOffers.Add(offer);
    }

    /// <summary>Those that stand now.</summary>
    public static List<OfferData> Of(Call call) => Tables.Offers.All.FindAll(offer => SecondsLeft(call, offer.product) > 0);

    /// <summary>0 for one that was never made to this player, is over, or was bought.</summary>
    public static int SecondsLeft(Call call, int product) =>
        call.Now.SecondsTo(call.Db.Value<double>("""
            SELECT until FROM offer WHERE account = ?1 AND product = ?2
            AND NOT EXISTS (SELECT 1 FROM bought WHERE account = ?1 AND product = ?2)
            """, call.Account, product));

    /// <summary>What news of an offer say by now, when they have to be told again: some may be over.</summary>
    public static byte[] Retell(Call call)
    {
        var body = new BodyWriter(new WireBuffer());
        Write(call, body, Tables.Offers.All);
        return body.Written.ToArray();
    }

    /// <summary>To whoever has ever been offered anything.</summary>
    public static void Recount(Call call)
    {
        if (call.Db.Value<long>("SELECT count(*) FROM offer WHERE account = ?1", call.Account) > 0) Write(call, call.Push(PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE), Tables.Offers.All);
    }

    /// <summary>As the account's load and the news of a new offer have them: the products, then how each of them stands.</summary>
    public static void Write(Call call, BodyWriter to, List<OfferData> offers)
    {
        to.SerializeList(offers, (to, offer) =>
        {
            Tables.ShopProducts[offer.product].Write(to);
            to.Serialize(SecondsLeft(call, offer.product));
        });
        to.SerializeList(offers, (to, offer) => new OfferState((ShopProductData.CRMType)offer.reason, offer.value, offer.product, 0, SecondsLeft(call, offer.product)).Write(to));
    }
}
