using Ballclub.Match;
using Ballclub.Season;

namespace Ballclub;

public sealed partial class SeasonManager
{
    /// <summary>Changes the settings of the running season. Schedule and standings stay as they are.</summary>
    public void Refresh(Season.SetInfo _info) => seasonInfo = _info;

    /// <summary>Resets all difficulties, as if none had been played.</summary>
    public bool InitDifficult()
    {
        seasonDifficult = new DifficultInfo();
        return true;
    }

    /// <summary>Sets the number of the substitution that brought a player into the game, if there was one.</summary>
    public static void GetChangeSeqNo(xTeamLoadInfo _xInfo, MatchPlayerData data)
    {
        if (_xInfo.changeDataList.FindLast(change => change.inCardTID == data.cardTID) is { } change) data.SetChangeSeq(change.seqNO);
    }

    public void OnStatus(Season.Status _status) => seasonStatus = _status;
}
