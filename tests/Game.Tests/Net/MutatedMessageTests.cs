/*
 * Floods the real NetworkManager with altered messages from a FakeServer, in batches over one
 * connection for as long as it lasts. Each batch is sent at once, and the client then gets some
 * frames to work through it. The callback counts what comes through and reads it as fields of
 * random types. This count decides whether a connection is still of use and, at the end, whether
 * the test has tested anything.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public sealed class MutatedMessageTests : GameTest
{
    const int InOneGo = 40;

    [Fact]
    public void A_client_survives_any_message()
    {
        using var quiet = Log.Listen((_, _) => { });
        using var server = new FakeServer();
        var actions = new NotedActions();
        var net = NetworkManager.Inst;
        net.Initialize(actions);
        net.UpdateAddress(SERVER_TYPE.GSERVER, "127.0.0.1", server.Port);
        // Some messages may end the connection, so most of these are answers.
        ushort[] ids = [2, 4, 5, 7, 9, .. Enumerable.Range((int)PROTOCOL_TYPE.A_ACCOUNT_LOGIN, 120).Select(id => (ushort)id)];
        var mutations = new Mutations(12, ids);
        var chance = new Chance(4);
        var wire = new WireBuffer();
        int connections = 0, read = 0;

        net.CallBackRecv((_, reader) =>
        {
            read++;
            // Reads as the real parsers do: one field after the other, trusting all counts and lengths.
            while (reader.Left > 0)
                switch (chance.Range(0, 6))
                {
                    case 0: reader.ReadByte(); break;
                    case 1: reader.ReadInt32(); break;
                    case 2: reader.ReadDouble(); break;
                    case 3: reader.ReadString(); break;
                    case 4: reader.ReadStringA(); break;
                    default: reader.ReadBytes(reader.ReadByte()); break;
                }
        });
        for (int i = 0; i < Mutations.Count; i += InOneGo)
        {
            if (!net.IsConnected(SERVER_TYPE.GSERVER))
            {
                connections++;
                // FakeServer accepts a new client only after it has dropped the old one.
                server.Close();
                net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
                Assert.True(host.StepUntil(() =>
                {
                    // The server must accept the client and answer its greeting in here, or the
                    // client would never get to eCS_AUTH.
                    server.Read();
                    return net.SocketNetwork(SERVER_TYPE.GSERVER) is { ConnectStatus: CONNECTION_STATUS.eCS_AUTH };
                }));
            }
            wire.Rewind();
            int sequence = net.SocketNetwork(SERVER_TYPE.GSERVER)!.RecvCount;
            // Sequence numbers run from 1 to 200 and start again: a RecvCount of 199 gives 199,
            // 200, 1, 2.
            for (int n = 0; n < InOneGo; n++) mutations.Append(wire, (sequence + n - 1) % 200 + 1);
            server.Send(wire.Written);
            int before = read;
            host.Step(InOneGo);
            // With a wrong size, the client waits for thousands of further messages. That is allowed, so the
            // test continues with a new connection.
            if (read == before) net.Disconnect(SERVER_TYPE.GSERVER);
            server.Read();
            actions.Log.Clear();
            // The division rounds down to a whole batch, so that i meets this value exactly once,
            // after about a tenth of the messages.
            if (i == Mutations.Count / 10 / InOneGo * InOneGo) mutations.Warm();
        }
        mutations.CheckMemory();
        // Without this, a client that drops everything would pass too.
        Assert.True(read > Mutations.Count / 20, $"only {read} came through");
        TestContext.Current.SendDiagnosticMessage($"{Mutations.Count} messages on {connections} connections, {read} came through");
        net.Release();
    }
}
