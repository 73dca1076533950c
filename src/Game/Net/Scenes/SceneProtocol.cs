using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Handles the game server's messages while its scene is open.</summary>
public interface IProtocol
{
    /// <summary>
    /// Starts to receive messages. Returns false if the object isn't the right kind of scene; then the previous handler
    /// stays active.
    /// </summary>
    bool Initialize(object? scene);
    void Destroy();
    void OnRecvMessage(PROTOCOL_TYPE type, PacketRead reader);
}

/// <summary>
/// The base of all scenes' message handlers. It has a table of the messages that the scene handles, and passes all others
/// on to <see cref="GlobalProtocol"/>.
/// </summary>
public abstract class SceneProtocol<TScene> : IProtocol where TScene : class, IScene
{
    protected readonly Dictionary<PROTOCOL_TYPE, Action<PacketRead>> handlers = [];

    public TScene? scene { get; private set; }
    protected static NetworkManager netMgr => NetworkManager.Inst;

    /// <summary>The scene's name in the log.</summary>
    protected abstract string SceneName { get; }
    /// <summary>True if every received message is logged.</summary>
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

    /// <summary>
    /// Registers an answer. Its action only runs if the request succeeded. The account is updated even if the player has
    /// left the scene.
    /// </summary>
    protected void On(PROTOCOL_TYPE id, Func<PacketRead, Result> read, Action then)
    {
        DataGlobalProtocol.Inst.OnLate(id, read);
        handlers.Add(id, reader =>
        {
            if (DataGlobalProtocol.Succeeded(read(reader))) then();
        });
    }

    /// <summary>Registers an answer that runs the actions of open screens.</summary>
    protected void On(PROTOCOL_TYPE id, Func<PacketRead, Result> read) => On(id, read, () => PacketHandler.PacketAction(id));

    /// <summary>Registers an answer whose data goes into a new object, which the actions of open screens receive.</summary>
    protected void On<T>(PROTOCOL_TYPE id, Func<PacketRead, T, Result> read) where T : new()
    {
        var info = new T();
        On(id, reader => read(reader, info = new T()), () => PacketHandler.PacketAction(id, info));
    }

    /// <summary>Called before this object receives its first message.</summary>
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

    // --- The account's data after a sign-in. Two scenes receive it: the sign-in, and the choice of a team for a new account.

    static readonly (PROTOCOL_TYPE Id, Func<PacketRead, Result> Read)[] loads =
    [
        (PROTOCOL_TYPE.E_LOAD_GAMEDATA, GProtocol.OnRecv_E_LOAD_GAMEDATA),
        (PROTOCOL_TYPE.E_LOAD_ITEMDATA, GProtocol.OnRecv_E_LOAD_ITEMDATA),
        (PROTOCOL_TYPE.E_LOAD_BUFFDATA, GProtocol.OnRecv_E_LOAD_BUFFDATA),
        (PROTOCOL_TYPE.E_LOAD_CARDDATA, GProtocol.OnRecv_E_LOAD_CARDDATA),
        (PROTOCOL_TYPE.E_LOAD_NOTIFY, GProtocol.OnRecv_E_LOAD_NOTIFY),
        (PROTOCOL_TYPE.E_LOAD_CRM, GProtocol.OnRecv_E_LOAD_CRM),
    ];

    /// <param name="then">Called after each part of the data. If <see cref="GServer.isLogin"/> is true, that was the last one.</param>
    protected void HandleLoads(Action then)
    {
        bool isLate = false;
        foreach (var (id, read) in loads)
            handlers.Add(id, reader =>
            {
                read(reader);
                isLate |= netMgr.IsCatchingUp(SERVER_TYPE.GSERVER);
                // The connection was lost in between, or the machine slept. The times in the data are then wrong, and
                // nothing would correct them, so the sign-in starts again.
                if (isLate && GServer.isLogin) AppScene.Load(SceneType.LoginScene, force: true);
                else then();
            });
    }

    /// <summary>Locks the messages with the data, so that the watchdog notices if one of them doesn't arrive.</summary>
    protected static void AwaitLoads()
    {
        foreach (var (id, _) in loads) Packet.Lock(id);
    }
}
