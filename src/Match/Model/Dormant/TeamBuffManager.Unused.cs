/*
 * Moves a buff to the complete or the progress state, both by its table ID.
 */
using Ballclub.TeamBuff;

namespace Ballclub;

public sealed partial class TeamBuffManager
{
    public void SetComplete(int buffTID) => GetTeamBuffBase(buffTID)?.SetState(BuffState.Complete);

    public void SetProgress(int buffTID)
    {
        // Without a buff from AddBuff, neither state nor timer is touched.
        if (AddBuff(buffTID) is not { } buff) return;
        buff.SetState(BuffState.Progress);
        buff.SetTimer(buff.totalRemainSeconds);
    }
}
