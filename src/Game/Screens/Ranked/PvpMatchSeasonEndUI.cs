/*
 * Shows the clubs' final ranking as a step in the queue of popups. The step carries the clubs and
 * the player's season data; its Action opens the window, which sorts the clubs by score and gives
 * each a pillar from a pool. The pillars' growth and look come from PvpMatchSeasonEndItemUI. Init
 * has to run before Apply, as it makes the pool.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;

namespace Ballclub;

/// <summary>The clubs' ranking at the end of a season.</summary>
public sealed class PvpSeasonEndRankInfo
{
    public int teamCount;
    public List<TeamRankList.Team> lstInfo { get; } = [];

    public void AddInfo(TeamRankList.Team team) => lstInfo.Add(team);
}

/// <summary>The end of a ranked season, as a step in the queue of popups.</summary>
public sealed class EffectPvpSeasonEndInfo : EffectInfo
{
    public PvpSeasonEndRankInfo rankInfo = new();
    public SetInfo? setInfo;
    public override EventActionType type => EventActionType.PVPSeasonEnd;

    public override void Action()
    {
        // Without a window nobody would end this step, so it finishes itself and the queue can go
        // on.
        if (PvpMatchSeasonEndUI.Open(this, setInfo) == null) Finish();
    }
}

/// <summary>Shows the end of a season: the clubs stand on pillars whose heights are their scores.</summary>
[Authored("the end of a ranked season")]
public sealed class PvpMatchSeasonEndUI : EffectBoxUI
{
    [Authored] Label? label_title = null, label_myTeam = null, label_touchScript = null;
    [Authored("the player's club")] Label? label_team = null;
    [Authored("holds the pillars")] SceneObject goRoot = null!;

    GameObjectPool? goPool;

    public static PvpMatchSeasonEndUI? Open(EffectPvpSeasonEndInfo info, SetInfo? setInfo)
    {
        var screen = MainUI.ActiveUI<PvpMatchSeasonEndUI>(eUIRootType.Overlay, UI.PvpMatchSeasonEndUI, new UIResc("PvpMatch", "PvpMatchSeasonEndUI"), 940);
        screen?.Apply(info, setInfo);
        return screen;
    }

    public override void Init()
    {
        UIUtil.SetText(label_title, TextId.HubSeasonResults);
        UIUtil.SetText(label_myTeam, TextId.RankedMyTeam);
        UIUtil.SetText(label_touchScript, TextId.TouchToContinue);
        goPool ??= GameObjectPool.MakeComponent(Object, new UIResc("PvpMatch/ItemUI", "PvpMatchSeasonEndItemUI").GetObject(), 5, 5);
    }

    public void Apply(EffectPvpSeasonEndInfo info, SetInfo? setInfo)
    {
        Begin(info);
        var clubs = info.rankInfo.lstInfo;
        // The highest score is the measure for all pillars. Without season data or a rank, own is
        // 0.
        int max = Pvp.Utility.MaxTeamScore(clubs), own = setInfo?.myRank?.teamGroupID ?? 0;
        goPool!.Remove(goRoot);
        SetText(own);
        // Sorts the list inside the info itself, not a copy, so its order changes for other
        // readers too. Clubs with equal scores may come in any order, as List.Sort isn't stable.
        clubs.Sort(Compare);
        foreach (var club in clubs)
        {
            // If the pool gives no pillar, the clubs after this one, which have lower or equal
            // scores, are left out.
            if (goPool.AddChild<PvpMatchSeasonEndItemUI>(goRoot) is not { } pillar) break;
            pillar.Init();
            pillar.Apply(club, max, club.teamGroupID == own);
        }
    }

    public void SetText(int teamGroupID)
    {
        // An unknown club leaves the label as it is.
        if (TeamGroupTBL.GetData(teamGroupID) is { } club) UIUtil.SetText(label_team, club.teamNameFullNo);
    }

    /// <summary>Sorts by score, with the highest first.</summary>
    public static int Compare(TeamRankList.Team left, TeamRankList.Team right) => right.score.CompareTo(left.score);
}
