using System.Net;
using System.Text;
using System.Text.Json;
using Ballclub.Platform.Assets;
using Ballclub.Publishing;

namespace Ballclub.Tests;

/// <summary>
/// A patch server and publisher whose answers a test can change. Without changes, a player gets as far as the
/// game server, which doesn't exist here.
/// </summary>
sealed class PatchServer : IDisposable
{
    const string Root = "/100/Android/";
    static readonly JsonSerializerOptions web = new(JsonSerializerDefaults.Web);

    readonly HttpListener listener;
    readonly Dictionary<string, byte[]> answers = [];
    readonly PatchJson list = new();
    readonly TaskCompletionSource together = new(TaskCreationOptions.RunContinuationsAsynchronously);
    int open;

    public PatchServer()
    {
        listener = LocalWeb.Open(out string address);
        Address = address.TrimEnd('/');
        _ = Serve();
        this["config.json"] = """{ "svrJsonName": "league", "platform": "Android", "patchMode": true }""";
        this["/server/league.json"] = $$"""{ "address": "127.0.0.1", "port": {{LocalWeb.Nobody}} }""";
        this["/publisher/login"] = JsonSerializer.Serialize(new LoginAnswer(LoginResult.Success, new Member("1", "token", "", "", "Player")), web);
        this["/publisher/links"] = JsonSerializer.Serialize(new LinksAnswer([1]), web);
        this["/publisher/config"] = "{}";
        this["/publisher/items"] = """{ "items": [] }""";
        this["patch.json"] = "{}";
    }

    public string Address { get; }

    /// <summary>The requested paths, without requests to the publisher.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>
    /// The answer for a path, which is inside the folder of this version unless it begins with "/". Null removes the answer.
    /// </summary>
    public string? this[string path]
    {
        get => answers.TryGetValue(Full(path), out var data) ? Encoding.UTF8.GetString(data) : null;
        set => Set(path, value == null ? null : Encoding.UTF8.GetBytes(value));
    }

    public void Set(string path, byte[]? data)
    {
        lock (answers)
            if (data == null) answers.Remove(Full(path));
            else answers[Full(path)] = data;
    }

    /// <summary>The first bundles are only sent when this many have been requested.</summary>
    public int Together { get; set; }

    /// <summary>The largest number of bundles that were requested at the same time.</summary>
    public int MostAtOnce { get; private set; }

    /// <summary>The next request for this path gets no answer.</summary>
    public string? Silent { get; set; }

    static string Full(string path) => path[0] == '/' ? path : Root + path;

    /// <summary>Offers a bundle that contains one file.</summary>
    public byte[] Offer(string name, string file, string text)
    {
        var data = Bundle.Pack([(file, Encoding.UTF8.GetBytes(text))]);
        list.UpdateData(new PatchData("data", name, PatchList.Hash(data), "", data.Length));
        this["patch.json"] = list.Write();
        Set($"data/{name}{Bundle.Ending}", data);
        return data;
    }

    public void Withdraw(string name)
    {
        list.Delete(name);
        this["patch.json"] = list.Write();
    }

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext call;
            try { call = await listener.GetContextAsync(); }
            catch (Exception e) when (e is HttpListenerException or ObjectDisposedException) { return; }
            _ = Answer(call);
        }
    }

    async Task Answer(HttpListenerContext call)
    {
        string path = call.Request.Url!.AbsolutePath;
        if (Silent != null && path == Full(Silent))
        {
            Silent = null;
            return;
        }
        byte[]? answer;
        lock (answers)
        {
            if (!path.StartsWith("/publisher/")) Asked.Add(path.Replace(Root, ""));
            answer = answers.GetValueOrDefault(path);
            if (path.EndsWith(Bundle.Ending)) MostAtOnce = Math.Max(MostAtOnce, ++open);
            if (open >= Together) together.TrySetResult();
        }
        if (path.EndsWith(Bundle.Ending)) await Task.WhenAny(together.Task, Task.Delay(TimeSpan.FromMinutes(1)));
        if (answer == null) call.Response.StatusCode = 404;
        lock (answers)
            if (path.EndsWith(Bundle.Ending)) open--;
        call.Response.Close(answer ?? [], willBlock: false);
    }

    public void Dispose() => listener.Close();
}
