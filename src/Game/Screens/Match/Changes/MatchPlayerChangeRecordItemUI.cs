/*
 * Fills two player rows from one substitution record and passes Init on to both; a row that isn't
 * assigned is skipped.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A substitution: who came, and for whom.</summary>
[Authored("a substitution of a finished match")]
public sealed class MatchPlayerChangeRecordItemUI : UIBase
{
    [Authored] MatchPlayerRecordItemUI? unitInPlayer = null, unitOutPlayer = null;

    public override void Init()
    {
        base.Init();
        unitInPlayer?.Init();
        unitOutPlayer?.Init();
    }

    public void Apply(int teamID, Season.MatchRecord.ChangeRecord record)
    {
        unitInPlayer?.Apply(teamID, record.inData, record.inning);
        // The record's inning goes to the player who came in, so this row gets 0.
        unitOutPlayer?.Apply(teamID, record.outData, 0);
    }
}
