using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    /// <summary>
    /// The server sends these rewards when the player looks at the ranking. After a reconnect, he may already have left
    /// that page when they arrive, so they are handled here.
    /// </summary>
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
