/*
 * Adds small accessors to several partial classes, and the handler that carries a player change
 * during a match into the game's state.
 */
using Ballclub.Match;

namespace Ballclub;

public sealed partial class ServiceKit
{
    public static string DID() => Inst.envImpl?.DeviceID() ?? "";
}

public sealed partial class GamePlaySceneProtocol
{
    public void OnRecv_A_INGAME_PLAYER_CHANGE(PacketRead reader)
    {
        // Without an OK result the match stays as it is. Otherwise OnPause(false) comes first,
        // then the change of state.
        if (!GameKeeper.OnRecv_INGAME_PLAYER_CHANGE(reader).isOK) return;
        TheMatch.gameInterface?.OnPause(false);
        gameMgr?.SetGameState(GameStateType.ChangePlayer, true);
    }
}

public sealed partial class NetworkSocket
{
    public int SendCount => frame.SendCount;
}

public sealed partial class NotAvailableUI
{
    public static NotAvailableUI? notUI => Main;
}

public sealed partial class NewVersionUI
{
    public static NewVersionUI? newUI => Main;
}
