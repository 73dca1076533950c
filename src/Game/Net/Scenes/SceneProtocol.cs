using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The receiver of the game server's messages while a scene is current.</summary>
public interface IProtocol
{
    /// <summary>False for an object that isn't the scene this one belongs to; the receiver before it stays then.</summary>
    bool Initialize(object? scene);
    void Destroy();
    void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader);
}

/// <summary>What the routers of all scenes share: a table of messages that are theirs, and the way on for the others.</summary>
public abstract class SceneProtocol<TScene> : IProtocol where TScene : class, IScene
{
    protected readonly Dictionary<PROTOCOL_TYPE, Action<PacketRead>> handlers = [];

    public TScene? scene { get; private set; }
    protected static NetworkManager netMgr => NetworkManager.Inst;

    /// <summary>What the log calls the scene.</summary>
    protected abstract string SceneName { get; }
    /// <summary>The log has every message that reaches it.</summary>
    protected virtual bool IsLogged => false;

    public bool Initialize(object? scene)
    {
        this.scene = scene as TScene;
        if (this.scene == null)
        {
            Log.Error($"[PROTOCOL] {SceneName} scene object failed!");
            return false;
        }
        Bind();
        netMgr.CallBackRecv(OnRecvMessage);
        return true;
    }

    /// <summary>An answer whose actions follow only when the server agreed. The account has what it brings even if the player has left the scene.</summary>
    protected void On(PROTOCOL_TYPE id, Func<PacketRead, Result> read, Action then)
    {
        DataGlobalProtocol.Inst.OnLate(id, read);
        handlers.Add(id, reader =>
        {
            if (DataGlobalProtocol.Succeeded(read(reader))) then();
        });
    }

    /// <summary>Whoever waits for the answer hears of it.</summary>
    protected void On(PROTOCOL_TYPE id, Func<PacketRead, Result> read) => On(id, read, () => PacketHandler.PacketAction(id));

    /// <summary>The same for an answer that fills something new, which they get.</summary>
    protected void On<T>(PROTOCOL_TYPE id, Func<PacketRead, T, Result> read) where T : new()
    {
        var info = new T();
        On(id, reader => read(reader, info = new T()), () => PacketHandler.PacketAction(id, info));
    }

    /// <summary>Before the scene's messages come here.</summary>
    protected virtual void Bind() { }

    public virtual void Destroy()
    {
        Release();
        netMgr.CallBackRecv(GlobalProtocol.OnRecvMessage);
    }

    protected void Release() => scene = null;

    public void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader)
    {
        if (IsLogged) Log.Info($"[ {SceneName} ] RECV Packet >> {type} !!");
        if (handlers.TryGetValue(type, out var handle)) handle(reader);
        else GlobalProtocol.OnRecvMessage(type, reader);
    }

    // --- The account's data after a sign-in: it comes into the login scene, or into that of the team's creation

    static readonly (PROTOCOL_TYPE Id, Func<PacketRead, Result> Read)[] loads =
    [
        (PROTOCOL_TYPE.E_LOAD_GAMEDATA, GProtocol.OnRecv_E_LOAD_GAMEDATA),
        (PROTOCOL_TYPE.E_LOAD_ITEMDATA, GProtocol.OnRecv_E_LOAD_ITEMDATA),
        (PROTOCOL_TYPE.E_LOAD_BUFFDATA, GProtocol.OnRecv_E_LOAD_BUFFDATA),
        (PROTOCOL_TYPE.E_LOAD_CARDDATA, GProtocol.OnRecv_E_LOAD_CARDDATA),
        (PROTOCOL_TYPE.E_LOAD_NOTIFY, GProtocol.OnRecv_E_LOAD_NOTIFY),
        (PROTOCOL_TYPE.E_LOAD_CRM, GProtocol.OnRecv_E_LOAD_CRM),
    ];

    /// <param name="then">After each part; the last one is there when <see cref="GServer.isLogin"/> says so.</param>
    protected void HandleLoads(Action then)
    {
        bool isLate = false;
        foreach (var (id, read) in loads)
            handlers.Add(id, reader =>
            {
                read(reader);
                isLate |= netMgr.IsCatchingUp(SERVER_TYPE.GSERVER);
                // The line has broken on the way, or the machine slept: it tells the times of long ago, and nothing would set them right.
                if (isLate && GServer.isLogin) AppScene.Load(SceneType.LoginScene, force: true);
                else then();
            });
    }

    /// <summary>From now on the watchdog waits for the data.</summary>
    protected static void AwaitLoads()
    {
        foreach (var (id, _) in loads) Packet.Lock(id);
    }
}
