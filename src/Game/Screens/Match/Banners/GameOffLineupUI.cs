using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows the batting order, followed by the starting pitcher.</summary>
[Authored("the batting order")]
public sealed class GameOffLineupUI : UIBase, IGameStateUI
{
    [Authored] GameMatchTeamInfo? attackTeam = null;
    [Authored] Label? label_Index = null, label_Pos = null, label_Rating = null, label_Kind = null, label_Level = null, label_Name = null;
    [Authored] RawImage? texture_BarBG = null;
    [Authored] UISpriteAtlas? img_Icon = null;
    [Authored] OffenseItemUI[] items = [];

    public override void Init()
    {
        if (TheMatch.gameMgr?.attackTeam is not { } team) return;
        attackTeam?.Apply(team, TheMatch.dataMgr?.gameMode ?? GameMode.Editor, team.fieldType == FieldType.Home);
        ClubArt.Show(texture_BarBG, "ATT_LINEUP", team.teamInfo.teamGroupTID);
        ClubArt.ShowMark(img_Icon, team.teamInfo.teamTID);
        SetAttack(team);
        UIUtil.SetText(label_Index, TextId.BannerNo);
        UIUtil.SetText(label_Pos, TextId.Position);
        UIUtil.SetText(label_Rating, TextId.BannerRating);
        UIUtil.SetText(label_Kind, TextId.BannerKind);
        UIUtil.SetText(label_Level, TextId.BannerLevel);
        UIUtil.SetText(label_Name, TextId.BannerName);
    }

    public void SetAttack(Match.Team team)
    {
        // No two players have the same place in the order, so this sorts them completely.
        List<PlayerBase> order = [.. team.teamInfo.GetLineupBatters().OfType<PlayerBase>()
            .Where(static card => card.lineupPosition != PlayerPosition.BENCH).OrderBy(static card => card.batterIndex)];
        // The one of the five starters who pitches in this match.
        if (team.teamInfo.startPitcher is { } starter) order.Add(starter);
        for (int i = 0; i < items.Length; i++)
        {
            items[i].SetActive(i < order.Count);
            if (i >= order.Count) continue;
            items[i].Init();
            items[i].Apply(order[i]);
        }
    }

    /// <summary>
    /// Fills the screen each time. If the player has joined a running match, the line-up may have changed since the
    /// screen was created.
    /// </summary>
    public void OnEnter(GameStateType state)
    {
        if (state == GameStateType.AttackLineupInfo) Init();
        SetActive(state);
    }

    public void SetActive(GameStateType state) => SetActive(state == GameStateType.AttackLineupInfo);
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
