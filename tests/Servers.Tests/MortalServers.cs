using System.Diagnostics;
using System.Net.Http.Json;
using System.Net.Sockets;
using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.Servers;

namespace Ballclub.Tests;

/// <summary>Servers in a process of their own that a test can kill. They restart by themselves with the same data.</summary>
sealed class MortalServers : IDisposable
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    readonly string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
    readonly ServerProcess servers;
    readonly HttpClient http;

    public MortalServers()
    {
        servers = new ServerProcess(folder, program: typeof(MortalServers).Assembly.Location);
        http = new HttpClient { BaseAddress = servers.WebAddress };
    }

    sealed record Entry(string address, int port);

    /// <summary>The port of the game server.</summary>
    public int Port { get; private set; }

    /// <summary>Signs in on the device with this number, and returns the token of its member.</summary>
    public async Task<string> SignIn(int device)
    {
        if (Port == 0) Port = (await http.GetFromJsonAsync<Entry>("server/league.json"))!.port;
        var answer = await http.PostAsJsonAsync("publisher/login", new LoginQuestion(LoginKind.Guest, $"the secret of device {device}", "1"));
        return (await answer.Content.ReadFromJsonAsync<LoginAnswer>())!.Member!.Token;
    }

    /// <summary>Connects a member who has no club yet.</summary>
    public WireClient Connect(string token)
    {
        var client = new WireClient(Port);
        Assert.True(client.Introduce());
        Assert.Equal(4, client.Login(token).Code);
        return client;
    }

    public void Kill() => Process.GetProcessById(servers.Id).Kill();

    /// <summary>Signs in as soon as the servers are back. Returns the data of the account, or null if it has no club yet.</summary>
    public async Task<Dictionary<PROTOCOL_TYPE, PacketRead>?> Back(string token)
    {
        for (var end = DateTime.UtcNow + patience; ; await Task.Delay(20))
            try
            {
                using var client = new WireClient(Port);
                if (!client.Introduce() || client.Login(token).Code == 4) return null;
                return Enumerable.Range(0, 6).Select(_ => client.Receive() ?? throw new IOException("closed")).ToDictionary(static message => (PROTOCOL_TYPE)message.GetPacketType());
            }
            catch (Exception e) when (e is SocketException or IOException && DateTime.UtcNow < end) { }
    }

    public void Dispose()
    {
        http.Dispose();
        servers.Dispose();
        Directory.Delete(folder, true);
    }
}
