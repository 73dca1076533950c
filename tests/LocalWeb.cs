using System.Net;
using System.Net.Sockets;

namespace Ballclub.Tests;

/// <summary>Web servers inside a test, which answers their requests itself.</summary>
static class LocalWeb
{
    /// <summary>A port on which nothing listens.</summary>
    public const int Nobody = 1;

    /// <summary>
    /// Opens a server on a free port. Another program may take this port before the server does; then the next one is tried.
    /// </summary>
    public static HttpListener Open(out string address)
    {
        for (int i = 0; ; i++)
        {
            using (var probe = new TcpListener(IPAddress.Loopback, 0))
            {
                probe.Start();
                address = $"http://{probe.LocalEndpoint}/";
            }
            var server = new HttpListener { Prefixes = { address } };
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException) when (i < 20) { }
        }
    }
}
