/*
 * Adds one read-only lookup to each of three ranked classes; those for history and scene give null
 * while their source is null.
 */
using Ballclub.Pvp;

namespace Ballclub;

public sealed partial class PvpMatchHistoryBoxUI
{
    public HistoryList.History? FindData(int round) => historyList?.FindHistory(round);
}

public sealed partial class PvpMatchRankerGroupUI
{
    public Ranker? FindData(int uID) => lstRanker.Find(ranker => ranker.uID == uID);
}

public sealed partial class PvpMatchSceneManager
{
    public PvpMatchSceneUI? sceneUI => scene?.sceneUI;
}
