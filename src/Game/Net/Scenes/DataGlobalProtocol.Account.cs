/*
 * Registers the handlers for messages about the account: logout, name, notifications, tutorial,
 * team level and cheats. Each call to On pairs a message with its reader and, where needed, a
 * follow-up that refreshes the interface and fires the message for the open screens. A follow-up
 * that needs a value from the message shares a captured local with its reader.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleAccount()
    {
        On(PROTOCOL_TYPE.E_ACCOUNT_LOGOUT, static reader =>
        {
            var result = GProtocol.OnRecv_E_ACCOUNT_LOGOUT(reader, out byte reason);
            // The break happens whatever the result says. A reason without its own arm, such as 2,
            // ends as Break_AppError.
            AppBreak.Break(reason switch
            {
                0 => BreakType.Break_LoginOverlap,
                1 => BreakType.Break_Maintenance,
                _ => BreakType.Break_AppError,
            });
            return result;
        });
        On(PROTOCOL_TYPE.A_USER_NAME, GProtocol.OnRecv_A_USER_NAME, static () =>
        {
            Fire(PROTOCOL_TYPE.A_USER_NAME);
            MainTopUI.Refresh();
            MessageUI.Active(TextId.TheNameWasChanged, MessageUI.Type.Check, 2);
            RefreshUI.Action(RefreshType.RefreshUserName);
        });
        On(PROTOCOL_TYPE.E_NOTIFY_UPDATE, GProtocol.OnRecv_E_NOTIFY_UPDATE);
        On(PROTOCOL_TYPE.E_NOTIFY_REMOVE, GProtocol.OnRecv_E_NOTIFY_REMOVE);
        On(PROTOCOL_TYPE.A_TUTORIAL_NEXT, GProtocol.OnRecv_A_TUTORIAL_NEXT, static () =>
        {
            Fire(PROTOCOL_TYPE.A_TUTORIAL_NEXT);
            GProtocol.UpdateTeamExpReward();
            MainTopUI.Refresh();
        });
        On(PROTOCOL_TYPE.A_TUTORIAL_SKIP, GProtocol.OnRecv_A_TUTORIAL_SKIP);
        byte level = 0;
        On(PROTOCOL_TYPE.A_TEAM_LEVELUP_REWARD, reader => GProtocol.OnRecv_A_TEAM_LEVELUP_REWARD(reader, out level), () =>
        {
            EventActionManager.Inst.PushEvent(new EffectTeamLevelUpInfo(level));
            Fire(PROTOCOL_TYPE.A_TEAM_LEVELUP_REWARD);
            RefreshUI.Action(RefreshType.RefreshRating);
            MainTopUI.Refresh();
        });
        // Passed by ref, so it needs a value before the first message arrives.
        string reply = "";
        On(PROTOCOL_TYPE.A_CHEAT, reader => GProtocol.OnRecv_A_CHEAT(reader, ref reply), () => Fire(PROTOCOL_TYPE.A_CHEAT, reply));
    }
}
