using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Pvp;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>
/// The same player on another device. He signs in there, buys something, orders a match and joins it.
/// Then he leaves, or just stops using it.
/// </summary>
/// <param name="buys">False for tests that count his money.</param>
sealed class OtherDevice(LeagueLine league, Chance chance, bool buys = true) : IDisposable
{
    WireClient? line, match;

    /// <summary>The token of the sign-in on this device. The game has another one.</summary>
    string token = "";

    /// <summary>Uses the device for a moment, and returns what he has done.</summary>
    public string Come()
    {
        if (league.IsAway) return "nobody can sign in elsewhere";
        string done = $"signs in elsewhere{Leave()}";
        line = Connect(league.Game.ServerPort);
        token = league.Servers.Publisher.Login(new LoginQuestion(LoginKind.Guest, service.PublisherSdk.DeviceSecret, "1")).Member!.Token;
        if (line.Login(token) is not (0, _)) return $"{done} in vain";
        for (int n = chance.Range(0, 6); n > 0; n--)
            done += chance.Range(0, buys ? 5 : 3) switch
            {
                0 => Play(PROTOCOL_TYPE.R_SEASON_MATCHSTART, static to => to.Serialize((byte)1)),
                1 => Play(PROTOCOL_TYPE.R_PVP_MATCH_START, new RankedStart(chance.Range(1, 6), 0).Write),
                2 => Play(PROTOCOL_TYPE.R_CAMPAIGN_MATCH_START, new StageStart(chance.Range(1, 5) * 1000 + chance.Range(1, 5), 0, 3).Write),
                _ => Buy(Tables.ShopProducts.All[chance.Range(0, Tables.ShopProducts.All.Count)]),
            };
        return chance.Range(0, 2) == 0 ? done + Leave() : done;
    }

    WireClient Connect(int port)
    {
        var made = new WireClient(port, () => league.Servers.Step(league.Now));
        Assert.True(made.Introduce());
        return made;
    }

    string Buy(ShopProductData product) => Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, to =>
    {
        to.Serialize((byte)product.groupType);
        to.Serialize(product.prdUID);
        to.Serialize(1);
    }, out _) ? $", buys {product.prdUID}" : "";

    /// <summary>Sometimes he doesn't join the match that he has ordered, or only opens the page with the teams.</summary>
    string Play(PROTOCOL_TYPE order, Action<BodyWriter> write)
    {
        if (!Ask(order, write, out var address)) return "";
        if (address == null || chance.Range(0, 3) == 0) return $", {order}";
        match?.Dispose();
        match = Connect(league.Match.ServerPort);
        byte code = match.Login(token, address.Value.Number);
        match.Send((ushort)PROTOCOL_TYPE_AX.N_USER_STATUS, static to => to.Serialize((byte)MatchPlayerStatus.Init));
        var status = Of(MatchPlayerStatus.Init, MatchPlayerStatus.Wait, MatchPlayerStatus.Play);
        match.Send((ushort)PROTOCOL_TYPE_AX.N_USER_STATUS, to => to.Serialize((byte)status));
        for (int i = 0; i < 3; i++) league.Servers.Step(league.Now);
        return $", {order} and joins it ({code}, {status})";
    }

    T Of<T>(params ReadOnlySpan<T> all) => all[chance.Range(0, all.Length)];

    /// <summary>False if the server refuses the request.</summary>
    /// <param name="address">The address of the match that began with this request.</param>
    bool Ask(PROTOCOL_TYPE request, Action<BodyWriter> write, out MatchAddress? address)
    {
        address = null;
        line!.Send(request, write);
        // When this request is answered, all earlier answers have arrived too.
        line.Send(PROTOCOL_TYPE.R_MAIL_LIST, static to => to.Serialize(0));
        bool isDone = false;
        while (line.Receive() is { } message && message.GetPacketType() != (ushort)PROTOCOL_TYPE.R_MAIL_LIST + 1)
            if (message.GetPacketType() == (ushort)request + 1) isDone = message.ReadByte() == 0;
            else if (message.GetPacketType() == (ushort)PROTOCOL_TYPE.E_MATCH_SERVER && message.ReadByte() == 0) address = MatchAddress.Read(message);
        return isDone;
    }

    string Leave()
    {
        string done = line != null ? ", leaves" : "";
        Dispose();
        return done;
    }

    public void Dispose()
    {
        line?.Dispose();
        match?.Dispose();
        line = match = null;
    }
}
