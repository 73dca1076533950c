using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The two who face each other. The batter's card stands at the side that he bats from.</summary>
[Authored("pitcher and batter of a game that is reckoned")]
public sealed class PlaySimulCardUI : UIBase
{
    [Authored] SceneObject? goPitcherToolTip = null, goLBatterToolTip = null, goRBatterToolTip = null;
    [Authored] SeasonCardItemUI? pitcherItemUI = null, LBatterItemUI = null, RBatterItemUI = null;

    public Action<PlayerBase, SceneObject>? onClickCard { get; set; }

    public override void Init()
    {
        base.Init();
        foreach (var item in new[] { pitcherItemUI, LBatterItemUI, RBatterItemUI })
        {
            if (item == null) continue;
            item.onClickCard = OnClickCard;
            item.Init();
        }
    }

    public void Apply(PlayerBase? batter, PlayerBase? pitcher) => SetPlayer(batter, pitcher);

    public void SetPlayer(PlayerBase? batter, PlayerBase? pitcher)
    {
        if (pitcher != null) pitcherItemUI?.Apply(pitcher);
        if (batter == null) return;
        bool isLeft = IsLeftHand(batter);
        LBatterItemUI?.SetActive(!isLeft);
        RBatterItemUI?.SetActive(isLeft);
        (isLeft ? RBatterItemUI : LBatterItemUI)?.Apply(batter);
    }

    static bool IsLeftHand(PlayerBase card) => card.playerData?.IsLeftHand == true;

    void OnClickCard(PlayerBase card)
    {
        var place = PlayerDefineMainPositionTBL.IsPitcher(card.mainPosition) || card.mainPosition == PlayerPosition.P ? goPitcherToolTip
            : IsLeftHand(card) ? goRBatterToolTip : goLBatterToolTip;
        if (place != null) onClickCard?.Invoke(card, place);
    }
}
