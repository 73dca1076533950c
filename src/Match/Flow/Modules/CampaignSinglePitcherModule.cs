namespace Ballclub.Match;

/// <summary>A campaign stage in which the user only pitches.</summary>
public sealed class CampaignSinglePitcherModule : CampaignPracticeModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.CampaignSinglePitcher;
}
