/*
 * Pairs two player rows, one coming in and one going out, to present a single change record of a
 * team.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class MatchPlayerChangeRecordItemUI : UIBase
{
    [Authored] public Rect? rect_Item;
    [Authored] public MatchPlayerRecordItemUI? unitInPlayer, unitOutPlayer;
    public void Apply(int teamID, Season.MatchRecord.ChangeRecord record) { }
}
