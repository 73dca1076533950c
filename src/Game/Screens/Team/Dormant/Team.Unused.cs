/*
 * Adds totals over the items that speed up progress, and a refresh that finds each deck's item by
 * its teamGroupTID.
 */
using Ballclub.TeamBuff;

namespace Ballclub;

public sealed partial class AccelProgressItemInfo
{
    public int remainCount => itemUnit.remainCount;
}

public sealed partial class AccelProgressInfo
{
    public double accelTotalSeconds => lstItemInfo.Sum(static item => (double)item.accelTotalSeconds);
    public int useTotalCount => lstItemInfo.Sum(static item => item.useCount);
}

public sealed partial class TeamBuffDeckSelectUI
{
    public void Refresh(List<TeamDeckInfo> decks)
    {
        // A deck without an item is skipped.
        foreach (var deck in decks) GetItem(deck.teamGroupTID)?.Apply(deck);
    }
}
