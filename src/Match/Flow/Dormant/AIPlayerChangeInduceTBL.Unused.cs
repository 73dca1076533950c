/*
 * Finds the bench's comment on a pitcher: the first row in table order whose active conditions
 * hold supplies stringNo, so a broad row hides narrower ones after it.
 */
namespace Ballclub;

public sealed partial class AIPlayerChangeInduceTBL
{
    /// <summary>Returns whether the bench has a comment on the pitcher, and which one.</summary>
    public static bool Check_Condition(Match.Player? pitcher, int inning, int situation, out int stringNo)
    {
        stringNo = 0;
        if (pitcher?.pitcherRec is not { } record) return false;
        foreach (var row in Inst.lstData)
        {
            if (row.position != (int)pitcher.position || row.inning >= 0 && row.inning != inning || row.lostPoint >= 0 && record.GetRecord(PitcherRecord.Type.ER) < row.lostPoint) continue;
            // Here minStamina works as an upper limit: 30 rejects a pitcher with 31 left and
            // accepts 30.
            if (row.situation != -1 && row.situation != situation || row.minStamina >= 0 && row.minStamina < pitcher.remainStaminaRate) continue;
            stringNo = row.stringNo;
            return true;
        }
        return false;
    }
}
