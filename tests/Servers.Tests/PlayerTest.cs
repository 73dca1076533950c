using Ballclub.Net;

namespace Ballclub.Tests;

/// <summary>A player with a new club, on servers of his own.</summary>
public abstract class PlayerTest : IDisposable
{
    private protected readonly Rig rig = new();
    readonly IDisposable listening;
    private protected readonly IReadOnlyList<string> log;
    private protected readonly WireClient client;

    /// <summary>The cards and items that the server has marked as new.</summary>
    protected readonly List<int> news = [];

    /// <summary>The latest notice of each kind: its number or item, and its seconds.</summary>
    protected readonly Dictionary<NType, (int Key, int Seconds)> marks = [];

    protected PlayerTest()
    {
        listening = OwnLog.Gather(out var lines);
        log = lines;
        client = rig.Connect();
        client.Login(rig.SignIn());
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_ACCOUNT_CREATE, w => w.Serialize(1)).ReadByte());
        for (int i = 0; i < 6; i++) client.Receive();
    }

    public void Dispose()
    {
        client.Dispose();
        listening.Dispose();
        rig.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Sends a request and returns the answer. Notices from earlier requests may come before it.</summary>
    protected PacketRead Ask(PROTOCOL_TYPE id, Action<BodyWriter>? write = null)
    {
        client.Send(id, write);
        return Receive(id + 1);
    }

    protected PacketRead Receive(PROTOCOL_TYPE id)
    {
        while (true)
        {
            var message = client.Receive()!;
            if (message.GetPacketType() != (ushort)id && IsNews(message) && message.GetPacketType() != (ushort)PROTOCOL_TYPE.E_NOTIFY_UPDATE) continue;
            if (message.GetPacketType() != (ushort)PROTOCOL_TYPE.E_NOTIFY_UPDATE)
            {
                Assert.Equal(id, (PROTOCOL_TYPE)message.GetPacketType());
                return message;
            }
            for (int n = message.ReadByte(); n > 0; n--)
            {
                var kind = (NType)message.ReadByte();
                news.Add(message.ReadInt32());
                marks[kind] = (news[^1], message.ReadInt32());
            }
        }
    }

    /// <summary>Whether the server has sent this message by itself.</summary>
    protected static bool IsNews(PacketRead message) => (PROTOCOL_TYPE)message.GetPacketType() is PROTOCOL_TYPE.E_NOTIFY_UPDATE or PROTOCOL_TYPE.E_NOTIFY_REMOVE
        or PROTOCOL_TYPE.E_MISSION_REFRESH or PROTOCOL_TYPE.E_ACHIEVEMENT_COMPLETE or PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE;

    /// <summary>The numbers of all notices of this kind.</summary>
    protected List<int> Marked(NType kind)
    {
        List<int> keys = [];
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => keys = call.Db.Rows("SELECT key FROM notice WHERE account = 1 AND type = ?1 ORDER BY key", static r => r.GetInt32(0), (int)kind)));
        return keys;
    }

    /// <summary>Changes the data of the account directly, without the rules of the servers.</summary>
    protected void Arrange(string sql) => Assert.Equal(0, Ask(PROTOCOL_TYPE.R_PLAYER_STUFF_ALL_UNEQUIP, w => w.SerializeA(sql)).ReadByte());
}
