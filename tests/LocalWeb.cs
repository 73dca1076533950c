using System.Net;
using System.Net.Sockets;

namespace Ballclub.Tests;

/// <summary>Web servers that a test answers for itself.</summary>
static class LocalWeb
{
    /// <summary>A port where nobody listens.</summary>
    public const int Nobody = 1;

    /// <summary>On a free port. It has to be named before it can be taken, and somebody else may be faster.</summary>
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
