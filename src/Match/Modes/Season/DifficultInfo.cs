namespace Ballclub.Season;

/// <summary>A difficulty with the user's results on it.</summary>
public sealed class DifficultBaseInfo(SeasonDefineDifficultData? _data) : ITerms
{
    public SeasonDefineDifficultData? data { get; } = _data;
    public List<SeasonDifficultClearData>? lstClear { get; } = SeasonDifficultClearTBL.GetListData(_data?.difficult ?? 0);
    /// <summary>True if the server has opened this difficulty.</summary>
    public bool isServerOpen { get; private set; }
    /// <summary>True if the conditions that open it are met.</summary>
    public bool isClientOpen { get; private set; }
    /// <summary>True if it has just been opened and hasn't been played yet.</summary>
    public bool isFirst { get; set; }
    /// <summary>Never set, because the reward for the title comes with the result of the post-season.</summary>
    public bool isRecvSeries { get; private set; }
    public bool isRecvClear { get; private set; }
    public bool isRecvFirst { get; private set; }
    public int playCount { get; private set; }
    public int seriesWinCount { get; private set; }
    public int clearCount { get; private set; }
    /// <summary>In seconds.</summary>
    public int playTime { get; private set; }
    public int winCount { get; private set; }
    public int drawCount { get; private set; }
    public int loseCount { get; private set; }

    public int difficult => data?.difficult ?? 0;
    public EnterTerms.OpenType openType => data?.enterTerms.openType ?? EnterTerms.OpenType.None;
    public int openValue => data?.enterTerms.openValue ?? 0;
    public int clearDifficult => clearCount > 0 ? difficult : 0;
    public int teamLv => UserInfo.Inst.accountLevel;
    public int teamRating => Manage.Rating.Utility.GetRatingByTeamManage();
    public bool isEnter => IsEnter();

    /// <summary>True if the account is good enough for this difficulty. It may still be closed.</summary>
    public bool IsEnter() => data?.enterTerms.IsEnterSatisfy(this) ?? false;

    public void SetServerOpen(bool _isOpen) => isServerOpen = _isOpen;
    public void SetClientOpen(bool _isOpen) => isClientOpen = _isOpen;
    public void SetPlayCount(int _count) => playCount = _count;
    public void SetClearCount(int _count) => clearCount = _count;
    public void SetVictoryCount(int _count) => seriesWinCount = _count;
    public void SetPlayTime(int _time) => playTime = _time;
    public void SetScore(int _win, int _draw, int _lose) => (winCount, drawCount, loseCount) = (_win, _draw, _lose);
    public void SetClearReward(bool _isReward) => isRecvClear = _isReward;
    public void SetFirstClearReward(bool _isReward) => isRecvFirst = _isReward;
}

/// <summary>All difficulties, in the order of their table.</summary>
public sealed class DifficultInfo
{
    public List<DifficultBaseInfo> lstData { get; } = SeasonDefineDifficultTBL.GetList().ConvertAll(static row => new DifficultBaseInfo(row));

    public DifficultBaseInfo? GetBaseInfo(int _difficult) => lstData.Find(info => info.difficult == _difficult);

    /// <summary>Returns true if the difficulty may be opened and the server hasn't done so yet.</summary>
    public bool OpenPossibleCheck(DifficultBaseInfo info)
    {
        if (info.openType == EnterTerms.OpenType.None) info.SetClientOpen(true);
        else if (info.openType == EnterTerms.OpenType.PrevClear && GetBaseInfo(info.openValue) is { } before) info.SetClientOpen(before.clearCount > 0);
        return info.isClientOpen && !info.isServerOpen;
    }

    public List<int> GetPossibleOpenList() => lstData.FindAll(OpenPossibleCheck).ConvertAll(static info => info.difficult);
}
