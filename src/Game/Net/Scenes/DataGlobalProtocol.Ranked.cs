using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    /// <summary>What ranks pay comes with a look at the ranking. Over a broken line that may be when the player has turned away from it.</summary>
    void HandleRankRewards()
    {
        handlers.Add(PROTOCOL_TYPE.E_PVP_DAY_REWARD, static reader =>
        {
            var info = new EffectPvpRewardInfo();
            GProtocol.OnRecv_E_PVP_DAY_REWARD(reader, info);
            PvpMatchRankingRewardUI.Open(info);
            MainTopUI.Refresh();
        });
        handlers.Add(PROTOCOL_TYPE.E_PVP_SEASON_REWARD, static reader =>
        {
            List<IEventAction> events = [];
            GProtocol.OnRecv_E_PVP_SEASON_REWARD(reader, PvpMatchManager.Inst.info, events);
            foreach (var popup in events) EventActionManager.Inst.PushEvent(popup);
            MainTopUI.Refresh();
        });
    }
}
