/*
 * Accepts a match's data manager through a call that changes nothing.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class CampaignResultRewardUI : UIBase
{
    public void Apply(Match.DataManager dataMgr) { }
}
