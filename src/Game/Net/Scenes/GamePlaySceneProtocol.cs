using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class GamePlaySceneProtocol : SceneProtocol<GamePlayScene>
{
    public int pingInsecurityLimitCount { get; private set; }
    public int PingInsecurityWarningCount { get; private set; }
    public Match.DataManager? dataMgr { get; private set; }
    public Match.GameManager? gameMgr { get; private set; }
    public Match.MatchProtocol? matchProtocol { get; private set; }
    protected override string SceneName => default!;
    public override void Destroy() { }
    public override void OnRecvMessage(Net.PROTOCOL_TYPE type, PacketRead reader) { }
    public void OnRecvMessageAx(Net.PROTOCOL_TYPE_AX type, PacketRead reader) { }
}
