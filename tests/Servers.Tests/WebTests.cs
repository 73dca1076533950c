/*
 * Asks the web side of a running server over real HTTP and checks its answers. The rig starts the
 * servers, and Ask posts a question to a publisher service and reads the answer as JSON. Some
 * checks look directly into the publisher instead, to see what a request left behind. Files in the
 * rig's folder are rewritten while the server runs, so the order of writing and asking matters.
 */
using System.Net;
using System.Net.Http.Json;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers;

namespace Ballclub.Tests;

public sealed class WebTests : IDisposable
{
    readonly Rig rig = new();
    readonly HttpClient http;

    /// <summary>
    /// The rig is made by a field initializer, so its address is already known here.
    /// </summary>
    public WebTests() => http = new HttpClient { BaseAddress = rig.Servers.WebAddress };

    public void Dispose()
    {
        http.Dispose();
        rig.Dispose();
    }

    /// <summary>
    /// The path has no leading slash, so it is joined to the base address. The status code isn't
    /// checked; a test that cares about it posts by itself.
    /// </summary>
    async Task<T> Ask<T>(string service, object question) =>
        (await (await http.PostAsJsonAsync($"publisher/{service}", question)).Content.ReadFromJsonAsync<T>())!;

    [Fact]
    public async Task Devices_can_be_linked_to_an_account_and_signing_out_ends_its_token()
    {
        var guest = (await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device one, a secret", "1"))).Member!;
        Assert.Equal(guest.Id, (await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device one, a secret", "1"))).Member!.Id);
        Assert.NotEqual(guest.Id, (await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device two, a secret", "1"))).Member!.Id);
        // A kind of 0 is refused even though the device is already known.
        Assert.Equal(LoginResult.Failed, (await Ask<LoginAnswer>("login", new LoginQuestion(0, "device one, a secret", "1"))).Result);

        // Doing it a second time changes nothing.
        for (int i = 0; i < 2; i++) Assert.Equal(StoreResult.Success, (await Ask<StoreAnswer>("link", new LinkQuestion(guest.Token, 3, "device one, a secret"))).Result);
        // The guest login itself counts as link 1, so adding kind 3 twice gives two links and not
        // three.
        var links = await Ask<LinksAnswer>("links", new MemberQuestion(guest.Token));
        Assert.Equal([1, 3], links.Kinds);
        Assert.Equal(guest.Id, (await Ask<LoginAnswer>("login", new LoginQuestion(3, "device one, a secret", "1"))).Member!.Id);
        Assert.Equal(StoreResult.Success, (await Ask<StoreAnswer>("unlink", new LinkQuestion(guest.Token, 1, ""))).Result);
        // Link 1 is gone by now, so 3 is the last one, and the last link can't be removed.
        Assert.Equal(StoreResult.Failed, (await Ask<StoreAnswer>("unlink", new LinkQuestion(guest.Token, 3, ""))).Result);

        var other = (await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device three, a secret", "1"))).Member!;
        // Signing in twice gives the same member two tokens. Signing out with the first must leave
        // the second valid.
        var again = (await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device three, a secret", "1"))).Member!;
        await Ask<StoreAnswer>("logout", new MemberQuestion(other.Token));
        Assert.Equal((null, other.Id), (rig.Servers.Publisher.FindMember(other.Token), rig.Servers.Publisher.FindMember(again.Token)));
        Assert.Equal(StoreResult.Failed, (await Ask<StoreAnswer>("link", new LinkQuestion(other.Token, 4, "x"))).Result);
    }

    [Fact]
    public async Task An_operator_closes_the_game_and_hands_out_coupons_while_it_runs()
    {
        File.WriteAllText(Path.Combine(rig.Folder, "publisher.json"), """{ "maintenance": { "message": "Mowing the lawn", "startTime": 45356.4375 } }""");
        var closed = await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device one, a secret", "1"));
        Assert.Equal((LoginResult.Maintenance, "Mowing the lawn"), (closed.Result, closed.Status!.Message));

        // This replaces the whole file, so the maintenance is over, but version 1 is now refused
        // while version 2 may sign in.
        File.WriteAllText(Path.Combine(rig.Folder, "publisher.json"), """{ "coupons": { "HomeRun": "ball.bag" }, "update": { "updateVersionName": "2" } }""");
        Assert.Equal(LoginResult.NeedUpdate, (await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device one, a secret", "1"))).Result);
        var member = (await Ask<LoginAnswer>("login", new LoginQuestion(LoginKind.Guest, "device one, a secret", "2"))).Member!;
        Assert.Equal(StoreResult.Failed, (await Ask<StoreAnswer>("coupon", new CouponQuestion(member.Token, "FOUL", ""))).Result);
        // Spaces around a code and its case don't matter: " homerun" finds "HomeRun". The same
        // member can't use it again, even when it is written as "HOMERUN".
        Assert.Equal(StoreResult.Success, (await Ask<StoreAnswer>("coupon", new CouponQuestion(member.Token, " homerun", ""))).Result);
        Assert.Equal(StoreResult.Failed, (await Ask<StoreAnswer>("coupon", new CouponQuestion(member.Token, "HOMERUN", ""))).Result);
        Assert.Equal("ball.bag", Assert.Single(rig.Servers.Publisher.Purchases(member.Id)).ProductId);
    }

    [Fact]
    public async Task The_web_server_sends_bundles_and_no_other_files()
    {
        string folder = Path.Combine(rig.Folder, "packed");
        Directory.CreateDirectory(Path.Combine(folder, "ui"));
        File.WriteAllText(Path.Combine(folder, "patch.json"), "{}");
        File.WriteAllText(Path.Combine(folder, "ui", "ui_login.g"), "bundle");
        File.WriteAllText(Path.Combine(folder, "notes.txt"), "secret");
        // It has the ending of a bundle but lies outside the bundle folder, so its ending alone
        // mustn't be enough to get it sent.
        File.WriteAllText(Path.Combine(rig.Folder, "other.g"), "secret");
        // A second set of servers with its own data folder, since the bundle folder is chosen in
        // the settings at the start.
        using var servers = new LeagueServers(new ServerSettings(Path.Combine(rig.Folder, "second")) { Bundles = folder });
        string root = $"{servers.WebAddress}100/Android/";
        Assert.Contains("\"patchMode\":true", await http.GetStringAsync(root + "config.json"));
        Assert.Equal("{}", await http.GetStringAsync(root + "patch.json"));
        Assert.Equal("bundle", await http.GetStringAsync(root + "ui/ui_login.g"));
        // The slashes are written as %2F so that the client doesn't resolve the dots itself and
        // the server really gets to see them.
        foreach (string path in new[] { "notes.txt", "ui", "..%2Fother.g", "ui%2F..%2F..%2Fother.g", "%2Fetc%2Fpasswd", "ui/none.g" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(root + path)).StatusCode);
    }

    [Fact]
    public async Task Invalid_web_requests_have_no_effect()
    {
        using var quiet = Log.Capture(out _);
        // The question lacks the other values of a LoginQuestion, which must give a bad request
        // and not a failed login.
        Assert.Equal(HttpStatusCode.BadRequest, (await http.PostAsJsonAsync("publisher/login", new { Kind = 1 })).StatusCode);
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("publisher/page/..%2F..%2Fgame")).StatusCode);
        Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("100/Android/..%2F..%2Fleague.db")).StatusCode);
        Assert.Contains("<h1>Terms", await http.GetStringAsync("publisher/page/terms"));
        Assert.Contains("<h1>이용약관", await http.GetStringAsync("publisher/page/terms?lang=kor"));
        Assert.Contains("\"patchMode\":false", await http.GetStringAsync("100/Android/config.json"));
        Assert.Contains($"\"port\":{rig.Servers.Game.Address.Port}", await http.GetStringAsync("server/league.json"));
    }
}
