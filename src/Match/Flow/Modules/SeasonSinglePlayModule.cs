namespace Ballclub.Match;

/// <summary>A game of the season that the user plays.</summary>
public sealed class SeasonSinglePlayModule : SinglePlayModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.SeasonSinglePlay;
    protected override bool isReported => true;
}
