using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>Products that are offered to a single player, once and for some hours, when he has reached something.</summary>
static class Offers
{
    /// <summary>Makes the offers for a level, a chapter, a number of days and so on, when the player has reached it.</summary>
    public static void Make(Call call, ShopProductData.CRMType reason, int value)
    {
        foreach (var offer in Tables.Offers.All)
            if (offer.reason == (int)reason && offer.value == value
                && call.Db.Run("INSERT OR IGNORE INTO offer VALUES (?1, ?2, ?3)", call.Account, offer.product, call.Now.Date.AddHours(offer.hours).ToOADate()) == 1)
                call.NewOffers.Add(offer);
    }

    /// <summary>Returns the offers that are still valid.</summary>
    public static List<OfferData> Of(Call call) => Tables.Offers.All.FindAll(offer => SecondsLeft(call, offer.product) > 0);

    /// <summary>Returns 0 if the offer was never made to this player, is over, or was used.</summary>
    public static int SecondsLeft(Call call, int product) =>
        call.Now.SecondsTo(call.Db.Value<double>("""
            SELECT until FROM offer WHERE account = ?1 AND product = ?2
            AND NOT EXISTS (SELECT 1 FROM bought WHERE account = ?1 AND product = ?2)
            """, call.Account, product));

    /// <summary>Returns the current content of a message about new offers, for sending it again. Some of them may be over by now.</summary>
    public static byte[] Retell(Call call)
    {
        var body = new BodyWriter(new WireBuffer());
        Write(call, body, Tables.Offers.All);
        return body.Written.ToArray();
    }

    /// <summary>Sends the current state of all offers, if the player has ever had any.</summary>
    public static void Recount(Call call)
    {
        if (call.Db.Value<long>("SELECT count(*) FROM offer WHERE account = ?1", call.Account) > 0) Write(call, call.Push(PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE), Tables.Offers.All);
    }

    /// <summary>
    /// Writes the products, then the state of their offers. The messages at the sign-in and about a new offer both use this.
    /// </summary>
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
