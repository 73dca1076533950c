/*
 * Registers the answers to buying a uniform, wearing a badge and wearing a uniform. The readers
 * leave their results in captured variables, and after a success the actions tell the player,
 * inform open screens and refresh what is shown. Both uniform answers also call
 * WornUniforms.Watch.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleUniforms()
    {
        TeamUniformBase? bought = null;
        On(PROTOCOL_TYPE.A_UNIFORM_BUY, reader => GProtocol.OnRecv_A_UNIFORM_BUY(reader, out bought), () =>
        {
            MessageUI.Active(TextId.TheUniformIsYours, MessageUI.Type.Check);
            Fire(PROTOCOL_TYPE.A_UNIFORM_BUY, bought);
            WornUniforms.Watch();
            MainTopUI.Refresh();
            RefreshUI.Action(RefreshType.RefreshRating);
        });
        On(PROTOCOL_TYPE.A_BADGE_EQUIP, GProtocol.OnRecv_A_BADGE_EQUIP, static () =>
        {
            Fire(PROTOCOL_TYPE.A_BADGE_EQUIP);
            MainTopUI.Refresh();
        });
        int worn = 0;
        On(PROTOCOL_TYPE.A_UNIFORM_EQUIP, reader => GProtocol.OnRecv_A_UNIFORM_EQUIP(reader, out worn), () =>
        {
            WornUniforms.Watch();
            // A key that isn't in the table falls back to team uniform 0. If that is missing too,
            // the message, the screens' actions and the rating refresh are skipped, but Watch has
            // already run.
            if ((UniformListTBL.GetData(worn) ?? TeamUniform.Utility.FindTeamUniform(0)) is not { } uniform) return;
            MessageUI.Active(Manage.Utility.GetStringFormat(TextId.NIsNowWorn, Manage.Utility.GetString(uniform.uniformName)), MessageUI.Type.Check);
            Fire(PROTOCOL_TYPE.A_UNIFORM_EQUIP);
            RefreshUI.Action(RefreshType.RefreshRating);
        });
    }
}
