namespace Ballclub.Match;

/// <summary>A campaign stage in which the user only bats. The state that shows runs is skipped.</summary>
public sealed class CampaignSingleBatterModule : CampaignPracticeModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.CampaignSingleBatter;

    protected override GameStateType AfterPlay => GameStateType.TurnEnd;
}
