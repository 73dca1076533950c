using Ballclub.Net;

namespace Ballclub;

/// <summary>The answers that can change how a card looks: its lock, level, enchantment or rating.</summary>
static class PlayerChanges
{
    public static readonly PROTOCOL_TYPE[] All =
    [
        PROTOCOL_TYPE.A_PLAYER_LOCK, PROTOCOL_TYPE.A_ITEM_PLAYER_EXP_USE, PROTOCOL_TYPE.A_PLAYER_ENCHANT_UP,
        PROTOCOL_TYPE.A_PLAYER_TENDENCY_NEW, PROTOCOL_TYPE.A_PLAYER_TENDENCY_LEVELUP, PROTOCOL_TYPE.A_PLAYER_TENDENCY_LINE_NEW, PROTOCOL_TYPE.A_PLAYER_TENDENCY_CLEAR,
        PROTOCOL_TYPE.A_PLAYER_STUFF_EQUIP, PROTOCOL_TYPE.A_PLAYER_STUFF_UNEQUIP,
    ];
}
