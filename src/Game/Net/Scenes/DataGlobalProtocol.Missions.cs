/*
 * Registers the handlers for missions and achievements. Lists and progress only need their
 * readers, while rewards also have follow-ups that announce what was gained and tell the open
 * screens.
 */
using Ballclub.Mission;
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleMissions()
    {
        On(PROTOCOL_TYPE.A_MISSION_LIST, GProtocol.OnRecv_A_MISSION_LIST);
        On(PROTOCOL_TYPE.A_MISSION_POINT_INFO, GProtocol.OnRecv_A_MISSION_POINT_INFO);
        On(PROTOCOL_TYPE.E_MISSION_REFRESH, GProtocol.OnRecv_E_MISSION_REFRESH);
        var reward = new MissionRewardInfo();
        On(PROTOCOL_TYPE.A_MISSION_REWARD, reader => GProtocol.OnRecv_A_MISSION_REWARD(reader, out reward), () =>
        {
            // Only gold and rubies have a name here. Another type of money leaves this part of the
            // text empty.
            string money = reward.moneyType switch { MoneyType.Gold => Manage.Utility.GetString(TextId.Gold), MoneyType.Cash => Manage.Utility.GetString(TextId.GoodsRubies), _ => "" };
            // Any tab other than the daily one gets the weekly text. The points, the amount and
            // the money's name must stay in this order, as the text is filled by position.
            ToastUI.Active(Manage.Utility.GetStringFormat(reward.missionTab == (int)MissionTab.Daily ? TextId.DailyMissionPlusNP : TextId.WeeklyMissionPlusNP,
                reward.gainPoint, NumberTexts.Of(reward.gainMoney), money));
            Fire(PROTOCOL_TYPE.A_MISSION_REWARD);
        });
        On(PROTOCOL_TYPE.A_MISSION_POINT_REWARD, GProtocol.OnRecv_A_MISSION_POINT_REWARD, static () =>
        {
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_MISSION_POINT_REWARD);
        });

        On(PROTOCOL_TYPE.A_ACHIEVEMENT_LIST, GProtocol.OnRecv_A_ACHIEVEMENT_LIST);
        On(PROTOCOL_TYPE.E_ACHIEVEMENT_COMPLETE, GProtocol.OnRecv_E_ACHIEVEMENT_COMPLETE);
        // Replaced by the reader with each reward, so the box shows only the items of the latest
        // answer.
        List<ItemBase> items = [];
        On(PROTOCOL_TYPE.A_ACHIEVEMENT_REWARD, reader => GProtocol.OnRecv_A_ACHIEVEMENT_REWARD(reader, out items), () =>
        {
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_ACHIEVEMENT_REWARD);
            ItemReceiveBoxUI.Open(items);
        });
    }
}
