/*
 * Feeds a long run of mutated messages straight into the game server's Work, without a network
 * loop between them. The peers write to a real loopback socket, because the server may answer
 * them. At the end the memory is checked, and an ordinary client must still be able to sign in.
 */
using System.Net;
using System.Net.Sockets;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers;
using Ballclub.Servers.Wire;

namespace Ballclub.Tests;

public class MutatedMessageTests
{
    [Fact]
    public void A_server_survives_any_message()
    {
        using var quiet = Log.Listen((_, _) => { });
        using var rig = new Rig();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var far = new TcpClient();
        far.Connect((IPEndPoint)listener.LocalEndpoint);
        using var socket = listener.AcceptSocket();

        using var login = rig.Connect();
        int account = login.Login(rig.SignIn()).Ticket!.Account;
        ushort[] ids = [1, 3, 5, 8, (ushort)PROTOCOL_TYPE.R_ACCOUNT_LOGIN, (ushort)PROTOCOL_TYPE.R_ACCOUNT_INFO, (ushort)PlainList.Id, (ushort)PROTOCOL_TYPE.R_CAMPAIGN, 9999];
        var mutations = new Mutations(11, ids);
        var now = new Moment(5, new DateTime(2021, 4, 3));
        int peers = 0;
        Peer? peer = null;
        for (int i = 0; i < Mutations.Count; i++)
        {
            // The same socket is used for one client after the other, because the server drops each client that breaks the rules.
            if (peer is not { Ending: null })
            {
                peer?.Frame.Cipher?.Dispose();
                // The counter rises between the two conditions. The first peer sees 0 and then 1,
                // so it has no token but an account; the third sees 2 and then 3, so it has a
                // token but no account.
                peer = new Peer(socket, 0) { GameToken = peers++ % 10 == 0 ? 0 : 1, Account = peers % 3 == 0 ? 0 : account };
            }
            mutations.Append(peer.Received, peer.Frame.RecvCount);
            rig.Servers.Game.Work(peer, now);
            if (i == Mutations.Count / 10) mutations.Warm();
        }
        peer?.Frame.Cipher?.Dispose();
        mutations.CheckMemory();
        TestContext.Current.SendDiagnosticMessage($"{Mutations.Count} messages from {peers} clients");

        // Code 4 is the normal answer to a member who has no club yet.
        using var good = rig.Connect();
        Assert.Equal(4, good.Login(rig.SignIn()).Code);
    }
}
