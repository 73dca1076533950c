/*
 * Checks how the client keeps track of its requests: the locks in Packet, the Result of an answer,
 * the actions that screens register in PacketHandler, and the count of data that completes a
 * sign-in. All of these are static or feed static state, so the tests reset it, by unlocking,
 * clearing or setting a new count. No server is involved; the answers are made by hand or left
 * out.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class RequestTests : GameTest
{
    [Fact]
    public void A_request_is_locked_until_its_answer_and_there_is_one_timeout_for_all()
    {
        PacketChecker.UnlockAll();
        Assert.True(Packet.Lock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN));
        Assert.False(Packet.Lock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN));
        host.Step(60 * 8);
        // The same number belongs to another message of the other server.
        Assert.True(Packet.Lock(PROTOCOL_TYPE_AX.R_ACCOUNT_LOGIN));
        // With 60 frames to a second, the first lock is now 17 seconds old and the second 9. It is
        // still no timeout, so the time counts from the latest lock. The 61 frames below take it
        // past 10 seconds.
        host.Step(60 * 9);
        Assert.False(Packet.IsDisorder(10));
        host.Step(61);
        Assert.True(Packet.IsDisorder(10));
        Packet.Unlock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN);
        Packet.Unlock(PROTOCOL_TYPE_AX.R_ACCOUNT_LOGIN);
        Assert.False(Packet.IsDisorder(10));
        Assert.True(Packet.Lock(PROTOCOL_TYPE.R_ACCOUNT_LOGIN));
        Packet.UnlockAll();
    }

    [Fact]
    public void The_reason_of_a_refusal_is_explained_in_words()
    {
        AppString.Initialize();
        var refused = new Result(new PacketRead(SERVER_TYPE.GSERVER, (ushort)PROTOCOL_TYPE.A_USER_NAME, [3]), 0);
        Assert.Equal((false, 3, 0, 7015), (refused.isOK, refused.server, refused.serverType, refused.packetNo));
        Assert.Equal("PROTOCOL_TYPE.A_USER_NAME", refused.packetName);
        Assert.NotEqual("", $"{refused}");
        // The type of the server decides which enum the number is looked up in.
        Assert.Equal("PROTOCOL_TYPE_AX.A_ACCOUNT_LOGIN", new Result(new PacketRead(SERVER_TYPE.ASERVER, 10002, [0]), 0).packetName);
        Assert.Equal((true, false, false, -1), (Result.OK.isOK, Result.Locked.isOK, Result.Failed.isOK, Result.Failed.packetNo));
    }

    [Fact]
    public void Each_screen_has_one_action_for_a_message()
    {
        using var listening = Log.Capture(out var lines);
        PacketHandler.Initialize();
        var log = new List<string>();
        PacketRegister first = new(), second = new();
        first.Register(PROTOCOL_TYPE.A_USER_NAME, UI.MailBoxUI, () => log.Add("old"));
        // Replaces "old", since both the message and the screen are the same.
        first.Register(PROTOCOL_TYPE.A_USER_NAME, UI.MailBoxUI, () => log.Add("mail"));
        second.Register(PROTOCOL_TYPE.A_USER_NAME, UI.ShopBoxUI, () =>
        {
            log.Add("shop");
            // An action may close its own screen.
            second.Clear();
        });
        Assert.True(PacketHandler.PacketAction(PROTOCOL_TYPE.A_USER_NAME));
        // The second screen cleared its register during the first call, so only "mail" is added
        // now.
        Assert.True(PacketHandler.PacketAction(PROTOCOL_TYPE.A_USER_NAME));
        Assert.Equal(["mail", "shop", "mail"], log);
        // The action takes no argument, so passing one is reported as an error in the log.
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_USER_NAME, 5);
        Assert.Equal(["Action : Error!!!"], lines);
        first.Clear();
        Assert.False(PacketHandler.PacketAction(PROTOCOL_TYPE.A_USER_NAME));

        first.Register<int>(PROTOCOL_TYPE.A_MAIL_RECV, UI.MailBoxUI, n => log.Add($"{n}"));
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_MAIL_RECV, 5);
        // An argument of the wrong type doesn't stop the action: it runs with the default, 0.
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_MAIL_RECV, "no number");
        Assert.Equal(["5", "0"], log[^2..]);
        first.Clear();
    }

    [Fact]
    public void The_sign_in_is_complete_when_all_data_has_arrived()
    {
        using var quiet = Log.Capture(out var lines);
        GServer.OnDefault(6);
        for (int i = 0; i < 5; i++) GServer.OnAddLoadDataCount(1);
        Assert.False(GServer.isLogin);
        GServer.OnAddLoadDataCount(1);
        Assert.True(GServer.isLogin);
        // The line shows the count before and after the last step, which reaches the 6 set by
        // OnDefault.
        Assert.Equal("[NET] LoadDataCount : 5 > 6", lines[^1]);
    }
}
