/*
 * Shows what a card's equipment adds to its abilities, together with the equipment's rating. Apply
 * does nothing without a card. Otherwise it gives the rows of a PlayerStatUI the abilities of a
 * pitcher or a batter and then fills in their values from the card's status.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The total effect of a card's equipment, including complete sets.</summary>
[Authored("what a card's equipment gives it")]
public sealed class StuffEffectGroupUI : UIBase
{
    static readonly Bit32Flag flag = new((int)PlayerBase.StatusCategory.Stuff, (int)PlayerBase.StatusCategory.StuffSet);

    /// <summary>
    /// The position in the array is the row number, so P_Control goes to row 0. Both arrays have
    /// ten entries, so changing between pitcher and batter leaves no row with an old ability.
    /// </summary>
    static readonly PlayerDetailStat[] pitcherRows =
    [
        PlayerDetailStat.P_Control, PlayerDetailStat.P_BallPower, PlayerDetailStat.P_Movement, PlayerDetailStat.P_VelocityMax, PlayerDetailStat.P_Stamina,
        PlayerDetailStat.P_Mental, PlayerDetailStat.D_Stability, PlayerDetailStat.D_Agility, PlayerDetailStat.D_ThrowPower, PlayerDetailStat.D_ThrowBalance,
    ];

    static readonly PlayerDetailStat[] batterRows =
    [
        PlayerDetailStat.B_ContactHit, PlayerDetailStat.B_Impact, PlayerDetailStat.R_RunningSense, PlayerDetailStat.D_Stability, PlayerDetailStat.D_ThrowPower,
        PlayerDetailStat.B_BatControl, PlayerDetailStat.B_FollowSwing, PlayerDetailStat.R_StealSense, PlayerDetailStat.D_Agility, PlayerDetailStat.D_ThrowBalance,
    ];

    [Authored] Label? label_Effect = null;
    [Authored] Label? label_Rating = null;
    [Authored("ten rows")] PlayerStatUI uiPlayerStat = null!;

    public override void Init() => UIUtil.SetText(label_Effect, TextId.EquipmentEffect);

    public void Apply(PlayerDetail.StuffInfo? info)
    {
        if (info?.playerBase is not { } card) return;
        SetStatUI(card);
        UIUtil.SetText(label_Rating, NumberTexts.Of(TextId.StuffRatingPlusN, card.equipment?.GetRating() ?? 0));
    }

    void SetStatUI(PlayerBase card)
    {
        var rows = card.isPitcher ? pitcherRows : batterRows;
        for (int i = 0; i < rows.Length; i++) uiPlayerStat.SetType(i, rows[i]);
        // The abilities must be set first, because ApplyStat looks up each row's value by them.
        // Without a status the values are 0.
        uiPlayerStat.ApplyStat(card.playerStatus?.GetStatUnit(flag.value, false), Manage.Utility.GetString(TextId.PlusN));
    }
}
