/*
 * Registers the answers about player tendencies and about equipment with the shared On method,
 * once, from the constructor. On reads an answer first and runs its action only after a success,
 * so a value that a reader puts into a captured local variable is there when the action needs it.
 * Tendency answers end in OnTendency, and putting equipment on or off ends in Dressed, which keep
 * the refreshes of the screens in one order.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleTendencies()
    {
        OnTendency(PROTOCOL_TYPE.A_PLAYER_TENDENCY_NEW, GProtocol.OnRecv_A_PLAYER_TENDENCY_NEW);
        OnTendency(PROTOCOL_TYPE.A_PLAYER_TENDENCY_LEVELUP, GProtocol.OnRecv_A_PLAYER_TENDENCY_LEVELUP);
        OnTendency(PROTOCOL_TYPE.A_PLAYER_TENDENCY_CLEAR, GProtocol.OnRecv_A_PLAYER_TENDENCY_CLEAR, static () => ToastUI.Active(TextId.TheTendencyWasReset));
        PlayerTendencyNodeData? node = null;
        OnTendency(PROTOCOL_TYPE.A_PLAYER_TENDENCY_LINE_NEW, reader => GProtocol.OnRecv_A_PLAYER_TENDENCY_LINE_NEW(reader, out node), () =>
        {
            // Without a node there is no name to show, so only the message is left out. OnTendency
            // still informs the screens.
            if (node != null) MessageUI.Active(Manage.Utility.GetStringFormat(TextId.NIsComplete, Manage.Utility.GetString(node.nodeNameID)), MessageUI.Type.Finish);
        });
    }

    /// <summary>
    /// The optional tell holds what differs between answers, such as a message. The rest runs after
    /// each successful tendency answer.
    /// </summary>
    void OnTendency(PROTOCOL_TYPE id, Func<PacketRead, Result> read, Action? tell = null) => On(id, read, () =>
    {
        tell?.Invoke();
        Fire(id);
        Manage.Utility.UpdatePlayerGrowUpCheck();
        RefreshUI.Action(RefreshType.RefreshRating);
        MainTopUI.Refresh();
    });

    void HandleStuff()
    {
        PlayerBase? card = null;
        // Both answers share the variable card. That works because each reader sets it immediately
        // before its own action passes it on.
        On(PROTOCOL_TYPE.A_PLAYER_STUFF_EQUIP, reader => GProtocol.OnRecv_A_PLAYER_STUFF_EQUIP(reader, out card), () => Dressed(PROTOCOL_TYPE.A_PLAYER_STUFF_EQUIP, TextId.TheEquipmentWasPut, card));
        On(PROTOCOL_TYPE.A_PLAYER_STUFF_UNEQUIP, reader => GProtocol.OnRecv_A_PLAYER_STUFF_UNEQUIP(reader, out card), () => Dressed(PROTOCOL_TYPE.A_PLAYER_STUFF_UNEQUIP, TextId.TheEquipmentWasTakenOff, card));

        // Closes the window while the new piece is shown. It opens again afterwards.
        StuffBase? made = null;
        On(PROTOCOL_TYPE.A_PLAYER_STUFF_MAKE, reader => GProtocol.OnRecv_A_PLAYER_STUFF_MAKE(reader, out made), () =>
        {
            MainTopUI.Refresh();
            StuffManagerBoxUI.Close(true);
            // Fire is handed to the effect instead of being called here, so open screens learn of
            // the new piece when the effect calls onRefreshUI.
            EventActionManager.Inst.PushEvent(new EffectStuffMakingInfo(made!) { onRefreshUI = static () => Fire(PROTOCOL_TYPE.A_PLAYER_STUFF_MAKE) });
        });
        List<ItemBase> left = [];
        // Each answer gets a new list, so a screen that has kept the list of an earlier release
        // doesn't see it change.
        On(PROTOCOL_TYPE.A_PLAYER_STUFF_RELEASE, reader => GProtocol.OnRecv_A_PLAYER_STUFF_RELEASE(reader, left = []), () =>
        {
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_PLAYER_STUFF_RELEASE, left);
            RefreshUI.Action(RefreshType.RefreshRating);
        });
    }

    static void Dressed(PROTOCOL_TYPE id, int message, PlayerBase? card)
    {
        MainTopUI.Refresh();
        ToastUI.Active(message);
        Fire(id, card);
        RefreshUI.Action(RefreshType.RefreshRating);
    }
}
