namespace Ballclub.Match;

/// <summary>A campaign stage in which the user only bats. Runs are no matter of their own here.</summary>
public sealed class CampaignSingleBatterModule : CampaignPracticeModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.CampaignSingleBatter;

    protected override GameStateType AfterPlay => GameStateType.TurnEnd;
}
