using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Ballclub.Platform.Assets;

/// <summary>
/// Sends requests to web servers. Any failure, of the connection or of the server, ends up as a text in
/// <see cref="Job.Error"/>. Callbacks run on the main thread.
/// </summary>
public static class Http
{
    /// <summary>A request fails when nothing arrives for this many seconds.</summary>
    public const double Patience = 30;

    static readonly HttpClient client = new(new SocketsHttpHandler { Proxy = new ProxyAbroad() }) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>The system's proxy, but not for servers on this machine: the proxy would look for those on its own machine.</summary>
    sealed class ProxyAbroad : IWebProxy
    {
        public ICredentials? Credentials { get; set; }
        public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);
        public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
    }

    /// <summary>The whole answer as UTF-8 text.</summary>
    public static Job<string> Get(string address, Action<Job<string>>? done = null, double patience = Patience) => Job<string>.Start(async job =>
    {
        var text = await ReadText(job, new HttpRequestMessage(HttpMethod.Get, address), patience);
        return () => text;
    }, done);

    /// <summary>Sends a text, which has to be JSON, and reads the answer.</summary>
    public static Job<string> Post(string address, string json, Action<Job<string>>? done = null) => Job<string>.Start(async job =>
    {
        var question = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(json, Encoding.UTF8, "application/json") };
        var text = await ReadText(job, question, Patience);
        return () => text;
    }, done);

    /// <summary>
    /// Downloads into a file; the result is its path. After a failure or an abort the file may be incomplete, so check it
    /// before you use it.
    /// </summary>
    public static Job<string> Download(string address, string file, Action<Job<string>>? done = null) => Job<string>.Start(async job =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        await Read(job, new HttpRequestMessage(HttpMethod.Get, address), () =>
        {
            // Deleting the old file first lets a program that has it open read it to the end.
            File.Delete(file);
            return File.Create(file);
        }, Patience);
        return () => file;
    }, done);

    /// <summary>True if the connection failed, and not the server or the disk.</summary>
    public static bool IsBroken(Exception e) => e is HttpRequestException or HttpIOException || e.InnerException is SocketException or TimeoutException;

    static async Task<string> ReadText(Job job, HttpRequestMessage question, double patience)
    {
        var body = new MemoryStream();
        await Read(job, question, () => body, patience);
        var data = body.ToArray().AsSpan();
        return Encoding.UTF8.GetString(data.StartsWith(Encoding.UTF8.Preamble) ? data[3..] : data);
    }

    static async Task Read(Job job, HttpRequestMessage question, Func<Stream> open, double patience)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(job.Stopped);
        limit.CancelAfter(TimeSpan.FromSeconds(patience));
        try
        {
            using var answer = await client.SendAsync(question, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            if (!answer.IsSuccessStatusCode) throw new IOException($"{(int)answer.StatusCode} {answer.ReasonPhrase}");
            long whole = answer.Content.Headers.ContentLength ?? 0, got = 0;
            await using var from = await answer.Content.ReadAsStreamAsync(limit.Token);
            await using var to = open();
            var part = new byte[1 << 16];
            for (int read; (read = await from.ReadAsync(part, limit.Token)) > 0;)
            {
                await to.WriteAsync(part.AsMemory(0, read), limit.Token);
                got += read;
                if (whole > 0) job.Progress = (float)got / whole;
                limit.CancelAfter(TimeSpan.FromSeconds(patience));
            }
        }
        catch (OperationCanceledException) when (!job.Stopped.IsCancellationRequested)
        {
            throw new IOException($"no answer for {patience} seconds", new TimeoutException());
        }
    }
}
