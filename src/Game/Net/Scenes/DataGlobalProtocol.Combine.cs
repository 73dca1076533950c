/*
 * Registers the handlers for combining cards. The readers leave what the server granted in
 * captured locals, and the follow-ups take it from there to update the points, the top bar and the
 * open screens.
 */
using Ballclub.Combine;
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleCombining()
    {
        On(PROTOCOL_TYPE.A_PLAYER_COMBINE_INFO, GProtocol.OnRecv_A_PLAYER_COMBINE_INFO);

        CombineResultInfo? made = null;
        On(PROTOCOL_TYPE.A_PLAYER_COMBINE_MAKE, reader => GProtocol.OnRecv_A_PLAYER_COMBINE_MAKE(reader, out made), () =>
        {
            // The points are added first, so that whatever the refresh and the screens read from
            // CardManager already includes them.
            CardManager.Inst.AddCombineRewardPoint(made!.rewardPoint);
            MainTopUI.Refresh();
            Manage.Utility.UpdatePlayerGrowUpCheck();
            Fire(PROTOCOL_TYPE.A_PLAYER_COMBINE_MAKE, made);
            RefreshUI.Action(RefreshType.RefreshRating);
        });

        // Both are out arguments, so each message overwrites them and no level-up is carried over
        // from an earlier reward.
        ItemUnit? reward = null;
        bool isLevelUp = false;
        On(PROTOCOL_TYPE.A_PLAYER_COMBINE_REWARD, reader => GProtocol.OnRecv_A_PLAYER_COMBINE_REWARD(reader, out reward, out isLevelUp), () =>
        {
            MainTopUI.Refresh();
            ItemReceiveBoxUI.Open([reward!]);
            if (isLevelUp) ToastUI.Active(TextId.TheCombineLevelWentUp);
            Fire(PROTOCOL_TYPE.A_PLAYER_COMBINE_REWARD, reward);
        });
        On(PROTOCOL_TYPE.A_PLAYER_COMBINE_STUFF_UNEQUIP, GProtocol.OnRecv_A_PLAYER_COMBINE_STUFF_UNEQUIP, static () =>
        {
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_PLAYER_COMBINE_STUFF_UNEQUIP);
            RefreshUI.Action(RefreshType.RefreshRating);
        });
    }
}
