using Ballclub.Match;
using Ballclub.Season;

namespace Ballclub;

public sealed partial class SeasonManager
{
    /// <summary>The season goes on with these settings; schedule and standings stay as they are.</summary>
    public void Refresh(Season.SetInfo _info) => seasonInfo = _info;

    /// <summary>Every difficulty as if none had been played.</summary>
    public bool InitDifficult()
    {
        seasonDifficult = new DifficultInfo();
        return true;
    }

    /// <summary>Tells a player of the comparison when he came into the game, if he did.</summary>
    public static void GetChangeSeqNo(xTeamLoadInfo _xInfo, MatchPlayerData data)
    {
        if (_xInfo.changeDataList.FindLast(change => change.inCardTID == data.cardTID) is { } change) data.SetChangeSeq(change.seqNO);
    }

    public void OnStatus(Season.Status _status) => seasonStatus = _status;
}
