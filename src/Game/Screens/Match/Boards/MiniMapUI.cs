/*
 * Draws the runners on a flat map by scaling their park positions to the size of a widget.
 * SetActive decides whether the map is visible and, if so, measures park and widget before it
 * places anything. After that, OnUpdate only moves the runners, while sizes and speeds stay as
 * they were on entering the state.
 */
using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A small map of the infield while the ball is in play, with the runners and their speed.</summary>
[Authored("the infield from above with its runners")]
public sealed class MiniMapUI : UIBase, IGameStateUI
{
    [Authored("reaches from base to base")] SceneObject? widget_Minimap = null;
    [Authored("the batter, then the runners from first, second and third")] SceneObject[] item_MinimapItem = [];
    [Authored("speeds, in the same order")] Label[] txt_speedStat = [];

    public Vector2 stadiumSize { get; set; }
    public Vector2 minimapSize { get; set; }
    public Vector2 minimapHB { get; set; }

    /// <summary>True for a home run that is so long that nobody has to run.</summary>
    public static bool isBigHomerun => TheMatch.gameInfo is { hitResult: HitResult.Homerun } info && info.impactDistance > GameGlobal.Inst.bigHomerunDistance;

    void ResizeMinimapUI()
    {
        // The width runs from third to first base and the depth from home to second.
        // SetRunnerPosition divides by both, so they have to be measured before the first Refresh.
        stadiumSize = new Vector2(MatchUtility.GetBasePos(BaseType.Base_1).X - MatchUtility.GetBasePos(BaseType.Base_3).X,
            MatchUtility.GetBasePos(BaseType.Base_2).Z - MatchUtility.GetBasePos(BaseType.Base_H).Z);
        if (widget_Minimap == null) return;
        minimapSize = widget_Minimap.MakeRect().Size;
        minimapHB = new Vector2(widget_Minimap.LocalPosition.X, widget_Minimap.LocalPosition.Y);
    }

    // --- Runners

    static RunnerAI? Runner(int index) =>
        Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER + index)?.aiRunner is { isOut: false, isScore: false } runner && runner.runState != RunDirection.None ? runner : null;

    void Apply()
    {
        // A label without a runner, or without a player at that position, keeps its last text.
        for (int i = 0; i < txt_speedStat.Length; i++)
            if (Runner(i) != null && TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_BATTER + i) is { } player)
                UIUtil.SetText(txt_speedStat[i], NumberTexts.Of(player.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false)));
    }

    void Refresh()
    {
        for (int i = 0; i < item_MinimapItem.Length; i++) SetRunnerPosition(i);
    }

    void SetRunnerPosition(int index)
    {
        var runner = Runner(index);
        item_MinimapItem[index].Active = runner != null;
        if (runner == null) return;
        var foot = runner.GetFootStepPos();
        // X isn't shifted, so 0 is the middle of the map. Z is moved down by half the height: 0
        // gives -minimapSize.Y / 2, the lower edge, and a Z of stadiumSize.Y gives the upper edge.
        item_MinimapItem[index].LocalPosition = new Vector3(foot.X * minimapSize.X / stadiumSize.X, foot.Z * minimapSize.Y / stadiumSize.Y - minimapSize.Y * 0.5f, 0);
    }

    // --- States

    public void SetActive(GameStateType state)
    {
        // A missing parent doesn't hide the map, only an inactive one does.
        SetActive(state == GameStateType.Control && Object.Parent is not { Active: false } && !isBigHomerun);
        if (!isActive) return;
        ResizeMinimapUI();
        Apply();
        Refresh();
    }

    public void OnEnter(GameStateType state) => SetActive(state);
    public void OnUpdate(GameStateType state) => Refresh();
    public void OnExit(GameStateType state) { }
}
