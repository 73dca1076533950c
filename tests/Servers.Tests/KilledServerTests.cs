using System.Diagnostics;
using System.Net.Http.Json;
using System.Net.Sockets;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers;

namespace Ballclub.Tests;

/// <summary>The servers as a process that is killed again and again while players change their accounts.</summary>
public class KilledServerTests
{
    /// <summary>A few in everyday runs; BALLCLUB_KILLS=200 takes some minutes.</summary>
    static readonly int kills = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_KILLS"), out int n) ? n : 4;
    const int Players = 4;
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    static int answers;

    [Fact]
    public async Task A_killed_server_comes_back_with_every_answered_change()
    {
        using var quiet = Log.Listen((_, _) => { });
        string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
        using (var servers = new ServerProcess(folder, program: typeof(KilledServerTests).Assembly.Location))
        {
            using var http = new HttpClient { BaseAddress = servers.WebAddress };
            int port = (await http.GetFromJsonAsync<ServerEntry>("server/league.json"))!.port;
            using var stop = new CancellationTokenSource();
            var players = Enumerable.Range(0, Players).Select(i => Task.Run(async () =>
            {
                var answer = await http.PostAsJsonAsync("publisher/login", new LoginQuestion(LoginKind.Guest, $"the secret of device {i}", "1"));
                var member = (await answer.Content.ReadFromJsonAsync<LoginAnswer>())!.Member!;
                return Play(port, member.Id, stop.Token);
            })).ToList();

            // Each time in the middle of the work: some answers after the last start, and a moment more.
            var chance = new Chance(3);
            for (int i = 0; i <= kills; i++)
            {
                var end = DateTime.UtcNow + patience;
                for (int from = Volatile.Read(ref answers); Volatile.Read(ref answers) < from + 40;)
                {
                    Assert.True(DateTime.UtcNow < end, "the servers don't come back");
                    if (players.Find(p => p.IsFaulted) is { } failed) await failed;
                    await Task.Delay(5);
                }
                if (i == kills) break;
                await Task.Delay(chance.Range(0, 30));
                Process.GetProcessById(servers.Id).Kill();
            }
            stop.Cancel();
            int total = (await Task.WhenAll(players)).Sum();
            TestContext.Current.SendDiagnosticMessage($"{kills} kills, {total} changes answered and kept");
        }
        Directory.Delete(folder, true);
    }

    [Fact]
    public async Task A_club_is_founded_whole_or_not_at_all()
    {
        using var quiet = Log.Listen((_, _) => { });
        string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
        int whole = 0;
        using (var servers = new ServerProcess(folder, typeof(KilledServerTests).Assembly.Location))
        {
            using var http = new HttpClient { BaseAddress = servers.WebAddress };
            int port = (await http.GetFromJsonAsync<ServerEntry>("server/league.json"))!.port;
            var chance = new Chance(8);
            for (int i = 0; i < kills; i++)
            {
                var answer = await http.PostAsJsonAsync("publisher/login", new LoginQuestion(LoginKind.Guest, $"the secret of device {i}", "1"));
                string member = (await answer.Content.ReadFromJsonAsync<LoginAnswer>())!.Member!.Id;
                using (var client = new WireClient(port))
                {
                    Assert.True(client.Introduce());
                    Assert.Equal(4, client.Login(member).Code);
                    client.Send(PROTOCOL_TYPE.R_ACCOUNT_CREATE, w => w.Serialize(i % 5 + 1));
                    // The first founding after a start reads the tables; the kill falls before, into or after it.
                    await Task.Delay(chance.Range(0, 50));
                    Process.GetProcessById(servers.Id).Kill();
                }
                if (await Back(port, member) is not { } data) continue;
                whole++;
                Assert.Equal(6, data.Count);
                Assert.Equal(26, data[1].ReadByte());
            }
        }
        TestContext.Current.SendDiagnosticMessage($"{kills} kills, {whole} clubs were founded before them");
        Directory.Delete(folder, true);
    }

    /// <summary>Three packs a day, of which the first is free. However many there are after a kill, exactly those were paid for.</summary>
    [Fact]
    public async Task A_pack_is_paid_for_when_it_is_there()
    {
        const int pack = 201, price = 12000;
        using var quiet = Log.Listen((_, _) => { });
        string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
        using (var servers = new ServerProcess(folder, typeof(KilledServerTests).Assembly.Location))
        {
            using var http = new HttpClient { BaseAddress = servers.WebAddress };
            int port = (await http.GetFromJsonAsync<ServerEntry>("server/league.json"))!.port;
            var chance = new Chance(5);
            for (int i = 0; i < kills; i++)
            {
                var answer = await http.PostAsJsonAsync("publisher/login", new LoginQuestion(LoginKind.Guest, $"the secret of device {i}", "1"));
                string member = (await answer.Content.ReadFromJsonAsync<LoginAnswer>())!.Member!.Id;
                using (var client = new WireClient(port))
                {
                    Assert.True(client.Introduce());
                    client.Login(member);
                    client.Send(PROTOCOL_TYPE.R_ACCOUNT_CREATE, static w => w.Serialize(1));
                    for (int n = 0; n < 7; n++) client.Receive();
                    for (int n = 0; n < 3; n++)
                        client.Send(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, static w =>
                        {
                            w.Serialize((byte)0);
                            w.Serialize(1001);
                            w.Serialize(1);
                        });
                    await Task.Delay(chance.Range(0, 15));
                    Process.GetProcessById(servers.Id).Kill();
                }
                var data = (await Back(port, member))!;
                var account = data[0];
                account.ReadInt32();
                account.ReadString();
                for (int n = 0; n < 4; n++) account.ReadInt32();
                account.ReadByte();
                account.ReadInt32();
                var items = data.Single(static message => message.GetPacketType() == (ushort)PROTOCOL_TYPE.E_LOAD_ITEMDATA);
                Assert.Equal((1, pack), (items.ReadByte(), items.ReadInt32()));
                // One of them came with the club.
                int bought = items.ReadInt32() - 1;
                Assert.Equal(50000 - price * Math.Max(0, bought - 1), account.ReadInt32());
            }
        }
        Directory.Delete(folder, true);
    }

    /// <summary>Signs in as soon as the servers are there again. The data of the account, or null while it has no club.</summary>
    static async Task<List<PacketRead>?> Back(int port, string member)
    {
        for (var end = DateTime.UtcNow + patience; ; await Task.Delay(20))
            try
            {
                using var client = new WireClient(port);
                if (!client.Introduce() || client.Login(member).Code == 4) return null;
                return [.. Enumerable.Range(0, 6).Select(_ => client.Receive()!)];
            }
            catch (Exception e) when (e is SocketException or IOException && DateTime.UtcNow < end) { }
    }

    sealed record ServerEntry(string address, int port);

    /// <summary>Counts up as fast as it is answered, and finds each answer to be exactly one more than the last.</summary>
    static int Play(int port, string member, CancellationToken stop)
    {
        int total = 0, received = 0;
        WireClient.Ticket? ticket = null;
        while (!stop.IsCancellationRequested)
            try
            {
                using var client = new WireClient(port);
                if (!client.Introduce()) throw new InvalidDataException("refused");
                int known = 0;
                if (ticket != null && client.Reconnect(ticket) is var (next, first))
                {
                    ticket = next;
                    known = received - first + 1;
                }
                else
                {
                    // The first time; or the answer with the new ticket was lost, and only a new sign-in helps.
                    (_, ticket) = client.Login(member);
                    received = 1;
                    Ask(client, 0);
                    int now = Total(client.Receive(PROTOCOL_TYPE.A_ACCOUNT_INFO));
                    received++;
                    Assert.InRange(now, total, total + 1);
                    total = now;
                }
                Assert.InRange(known, 0, received);
                for (; known > 0; known--) Assert.NotNull(client.Receive());

                while (!stop.IsCancellationRequested)
                {
                    Ask(client, 1);
                    // More than one comes when the last request before the break was carried out after all.
                    var answer = client.Receive(PROTOCOL_TYPE.A_ACCOUNT_INFO);
                    received++;
                    Assert.Equal(total + 1, Total(answer));
                    total++;
                    Interlocked.Increment(ref answers);
                }
            }
            catch (Exception e) when (e is SocketException or IOException)
            {
                Thread.Sleep(20);
            }
        return total;
    }

    static void Ask(WireClient client, int amount) => client.Send(PROTOCOL_TYPE.R_ACCOUNT_INFO, w => w.Serialize(amount));

    static int Total(PacketRead answer)
    {
        Assert.Equal(0, answer.ReadByte());
        return answer.ReadInt32();
    }
}
