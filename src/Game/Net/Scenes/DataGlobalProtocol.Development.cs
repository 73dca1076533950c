/*
 * Registers the handlers for team upgrades and for the club's buffs. In both groups, the readers
 * store the ID from the message in a captured local, and a local function named Tell looks up the
 * object with that ID and fires the message with it. Tell has no parameter for the ID, so it is
 * correct only after a reader has set the local.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleUpgrades()
    {
        // Shared by the three upgrade messages. Each reader sets it, so it holds the ID from the
        // latest message.
        int upgrade = 0;
        On(PROTOCOL_TYPE.A_TEAM_UPGRADE_NEW, reader => GProtocol.OnRecv_A_TEAM_UPGRADE_NEW(reader, out upgrade), () => Tell(PROTOCOL_TYPE.A_TEAM_UPGRADE_NEW));
        On(PROTOCOL_TYPE.A_TEAM_UPGRADE_FAST_PRODUCT, reader => GProtocol.OnRecv_A_TEAM_UPGRADE_FAST_PRODUCT(reader, out upgrade), () =>
        {
            MessageUI.Active(TextId.TheDevelopmentWasSpedUp, MessageUI.Type.Check);
            Tell(PROTOCOL_TYPE.A_TEAM_UPGRADE_FAST_PRODUCT);
        });
        On(PROTOCOL_TYPE.A_TEAM_UPGRADE_UPDATE, reader => GProtocol.OnRecv_A_TEAM_UPGRADE_UPDATE(reader, out upgrade), () =>
        {
            MessageUI.Active(TextId.UpgradeComplete, MessageUI.Type.Finish, 2);
            // The upgrade must be applied before the ratings are refreshed, or they would be shown
            // without it.
            Manage.Utility.ApplyTeamUpgrade(upgrade);
            RefreshUI.Action(RefreshType.RefreshRating);
            Tell(PROTOCOL_TYPE.A_TEAM_UPGRADE_UPDATE);
            // Screens that only need to know that an upgrade is finished have registered for the request's number.
            Fire(PROTOCOL_TYPE.R_TEAM_UPGRADE_UPDATE);
        });

        // Looks up the upgrade when the message is handled, not when the handler is registered, so
        // screens receive its current object.
        void Tell(PROTOCOL_TYPE id)
        {
            MainTopUI.Refresh();
            Fire(id, TeamUpgradeManager.Inst.GetRuneBase(upgrade));
        }
    }

    void HandleTeamBuffs()
    {
        On(PROTOCOL_TYPE.A_TEAM_DECK_OPEN, GProtocol.OnRecv_A_TEAM_DECK_OPEN, static () =>
        {
            MessageUI.Active(TextId.TheClubsBuffsAreOpen, MessageUI.Type.Finish, 2);
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_TEAM_DECK_OPEN);
        });
        // Shared by the messages for a new, a sped-up and an equipped buff.
        int buff = 0;
        On(PROTOCOL_TYPE.A_TEAM_BUFF_NEW, reader => GProtocol.OnRecv_A_TEAM_BUFF_NEW(reader, out buff), () => Tell(PROTOCOL_TYPE.A_TEAM_BUFF_NEW));
        On(PROTOCOL_TYPE.A_TEAM_BUFF_FAST_PRODUCT, reader => GProtocol.OnRecv_A_TEAM_BUFF_FAST_PRODUCT(reader, out buff), () => Tell(PROTOCOL_TYPE.A_TEAM_BUFF_FAST_PRODUCT));
        // No ID is read here, so the message is fired without a value. Screens must register an
        // action without a parameter for it, unlike for the two messages above.
        On(PROTOCOL_TYPE.A_TEAM_BUFF_UPDATE, GProtocol.OnRecv_A_TEAM_BUFF_UPDATE, static () =>
        {
            RefreshUI.Action(RefreshType.RefreshRating);
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_TEAM_BUFF_UPDATE);
        });
        On(PROTOCOL_TYPE.A_TEAM_BUFF_SLOT_EQUIP, reader => GProtocol.OnRecv_A_TEAM_BUFF_SLOT_EQUIP(reader, out buff), () =>
        {
            // The inner call puts the condition's value into the buff's name, and the outer one
            // puts that name into the message. Without a table row there is no message, but the
            // screens are still told.
            if (TeamBuffTBL.GetData(buff) is { } row)
                MessageUI.Active(Manage.Utility.GetStringFormat(TextId.NWasPut, Manage.Utility.GetStringFormat(row.nameTID, row.conditionValue)), MessageUI.Type.Check);
            Fire(PROTOCOL_TYPE.A_TEAM_BUFF_SLOT_EQUIP);
        });
        On(PROTOCOL_TYPE.A_TEAM_BUFF_SLOT_UNEQUIP, GProtocol.OnRecv_A_TEAM_BUFF_SLOT_UNEQUIP);

        void Tell(PROTOCOL_TYPE id)
        {
            MainTopUI.Refresh();
            Fire(id, TeamBuffManager.Inst.GetTeamBuffBase(buff));
        }
    }
}
