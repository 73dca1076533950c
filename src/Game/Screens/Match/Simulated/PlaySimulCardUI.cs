using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The current pitcher and batter of a simulated match, each on his club's half of the screen.</summary>
[Authored("pitcher and batter of a game that is reckoned")]
public sealed class PlaySimulCardUI : UIBase
{
    [Authored] SceneObject? goPitcherToolTip = null, goLBatterToolTip = null, goRBatterToolTip = null;
    [Authored] SeasonCardItemUI? pitcherItemUI = null, LBatterItemUI = null, RBatterItemUI = null;
    [Authored("his card and its note")] SceneObject pitcher = null!, batter = null!;

    /// <summary>Opens a tooltip about a player at his card.</summary>
    public Func<PlayerBase, SceneObject, ToolTipUI?>? onClickCard { get; set; }

    (int Player, SceneObject Place, ToolTipUI? Balloon)? asked;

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
        CloseBalloon(batter, pitcher);
        if (pitcher != null) pitcherItemUI?.Apply(pitcher);
        if (batter == null) return;
        bool isLeft = IsLeftHand(batter);
        LBatterItemUI?.SetActive(!isLeft);
        RBatterItemUI?.SetActive(isLeft);
        (isLeft ? RBatterItemUI : LBatterItemUI)?.Apply(batter);
    }

    /// <summary>Closes the tooltip when its player is replaced. Otherwise it would be beside the wrong player.</summary>
    void CloseBalloon(PlayerBase? batter, PlayerBase? pitcher)
    {
        if (asked is not var (player, place, balloon) || player == batter?.playerTID || player == pitcher?.playerTID) return;
        if (balloon?.IsAt(place) == true) ToolTipUI.Restore();
        asked = null;
    }

    /// <summary>Places both cards. The home club's half is on the right.</summary>
    public void SetHalves(bool isHomePitching)
    {
        pitcher.Rect!.Anchor(new(isHomePitching ? 1 : 0, 0.5f));
        batter.Rect!.Anchor(new(isHomePitching ? 0 : 1, 0.5f));
    }

    static bool IsLeftHand(PlayerBase card) => card.playerData?.IsLeftHand == true;

    void OnClickCard(PlayerBase card)
    {
        var place = PlayerDefineMainPositionTBL.IsPitcher(card.mainPosition) || card.mainPosition == PlayerPosition.P ? goPitcherToolTip
            : IsLeftHand(card) ? goRBatterToolTip : goLBatterToolTip;
        if (place != null) asked = (card.playerTID, place, onClickCard?.Invoke(card, place));
    }
}
