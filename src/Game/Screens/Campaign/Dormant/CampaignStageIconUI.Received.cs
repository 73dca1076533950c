namespace Ballclub;

public sealed partial class CampaignStageIconUI
{
    /// <summary>For a button on the stamp of a reward that was taken.</summary>
    public static void OnClickFinishReward() => ToastUI.Active(TextId.YouAlreadyHaveThisReward);
}
