namespace Ballclub;

public sealed partial class CampaignStageIconUI
{
    /// <summary>For a button on a reward that the player has already received.</summary>
    public static void OnClickFinishReward() => ToastUI.Active(TextId.YouAlreadyHaveThisReward);
}
