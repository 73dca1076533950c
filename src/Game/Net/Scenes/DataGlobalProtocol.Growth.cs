/*
 * Registers the handlers for everything that makes cards grow: experience, jokers and
 * enchantments, and also for the players' records. The readers put the affected card into one
 * captured local, and most follow-ups that change a card end in Grown, which tells the screens and
 * renews the ratings.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleGrowth()
    {
        // Shared by four messages. Each reader overwrites it, and it may be null, so the
        // follow-ups must allow for that.
        PlayerBase? card = null;
        On(PROTOCOL_TYPE.A_ITEM_PLAYER_EXP_USE, reader => GProtocol.OnRecv_A_ITEM_PLAYER_EXP_USE(reader, out card), () => Grown(PROTOCOL_TYPE.A_ITEM_PLAYER_EXP_USE, card));
        On(PROTOCOL_TYPE.A_ITEM_JOKER_EXCHANGE_CARD, reader => GProtocol.OnRecv_A_ITEM_JOKER_EXCHANGE_CARD(reader, out card), () =>
        {
            ToastUI.Active(TextId.TheJokersWereChangedIntoCards);
            Grown(PROTOCOL_TYPE.A_ITEM_JOKER_EXCHANGE_CARD, card);
        });

        ItemBase? joker = null;
        int jokers = 0;
        On(PROTOCOL_TYPE.A_CARD_EXCHANGE_ITEM_JOKER, reader => GProtocol.OnRecv_A_CARD_EXCHANGE_ITEM_JOKER(reader, out joker, out jokers), () =>
        {
            ToastUI.Active(Manage.Utility.GetStringFormat(TextId.CardYouReceivedNXN, joker?.itemData?.itemName, jokers));
            MainTopUI.Refresh();
            Manage.Utility.UpdatePlayerGrowUpCheck();
            Fire(PROTOCOL_TYPE.A_CARD_EXCHANGE_ITEM_JOKER);
            RefreshUI.Action(RefreshType.RefreshRating);
        });
        List<IRecord> records = [];
        On(PROTOCOL_TYPE.A_PLAYER_RECORD, reader => GProtocol.OnRecv_A_PLAYER_RECORD(reader, out records), () => Fire(PROTOCOL_TYPE.A_PLAYER_RECORD, records));

        // The box opens only if there is a card. The refreshes run in either case, and the screens
        // get no value.
        On(PROTOCOL_TYPE.A_ITEM_USE_JOKER, reader => GProtocol.OnRecv_A_ITEM_USE_JOKER(reader, out card), () =>
        {
            if (card != null) JokerOpenBoxUI.Open(new PackageContentInfo(PackageContentType.PlayerCard, card.playerTID, 0));
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_ITEM_USE_JOKER);
            RefreshUI.Action(RefreshType.RefreshRating);
        });

        // These start as null because the reader's call creates both objects anew for each
        // message. An event that was pushed earlier is therefore not overwritten by the next
        // enchantment.
        EffectSkillUpInfo skill = null!;
        EffectPlayerEnchantInfo step = null!;
        On(PROTOCOL_TYPE.A_PLAYER_ENCHANT_UP, reader => GProtocol.OnRecv_A_PLAYER_ENCHANT_UP(reader, out card, skill = new(), step = new()), () =>
        {
            // A skill's event is pushed only with an ID above 0, and it goes before the
            // enchantment's own event, which is always pushed.
            if (skill.skillID > 0) EventActionManager.Inst.PushEvent(skill);
            EventActionManager.Inst.PushEvent(step);
            Grown(PROTOCOL_TYPE.A_PLAYER_ENCHANT_UP, card);
            MainTopUI.Refresh();
        });
    }

    /// <summary>
    /// Passes the card on even if it is null. A screen's action with a parameter then receives its
    /// default value.
    /// </summary>
    static void Grown(PROTOCOL_TYPE id, PlayerBase? card)
    {
        Fire(id, card);
        Manage.Utility.UpdatePlayerGrowUpCheck();
        RefreshUI.Action(RefreshType.RefreshRating);
    }
}
