/*
 * Registers the three answers about team upgrades. Their readers store the key of the upgrade in
 * one captured variable, and the local function Tell looks it up afterwards to pass the upgrade to
 * open screens.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleUpgrades()
    {
        int upgrade = 0;
        On(PROTOCOL_TYPE.A_TEAM_UPGRADE_NEW, reader => GProtocol.OnRecv_A_TEAM_UPGRADE_NEW(reader, out upgrade), () => Tell(PROTOCOL_TYPE.A_TEAM_UPGRADE_NEW));
        On(PROTOCOL_TYPE.A_TEAM_UPGRADE_FAST_PRODUCT, reader => GProtocol.OnRecv_A_TEAM_UPGRADE_FAST_PRODUCT(reader, out upgrade), () => Tell(PROTOCOL_TYPE.A_TEAM_UPGRADE_FAST_PRODUCT));
        On(PROTOCOL_TYPE.A_TEAM_UPGRADE_UPDATE, reader => GProtocol.OnRecv_A_TEAM_UPGRADE_UPDATE(reader, out upgrade), () =>
        {
            MessageUI.Active(1020021, MessageUI.Type.Finish, 2);
            // The upgrade is applied before Tell, so the actions of open screens run when it
            // already counts.
            Manage.Utility.ApplyTeamUpgrade(upgrade);
            RefreshUI.Action(RefreshType.RefreshRating);
            Tell(PROTOCOL_TYPE.A_TEAM_UPGRADE_UPDATE);
        });

        void Tell(PROTOCOL_TYPE id)
        {
            Fire(id, TeamUpgradeManager.Inst.GetRuneBase(upgrade));
            MainTopUI.Refresh();
        }
    }
}
