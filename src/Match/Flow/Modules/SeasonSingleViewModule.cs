namespace Ballclub.Match;

/// <summary>A game of the season that the user watches.</summary>
public sealed class SeasonSingleViewModule : SingleViewModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.SeasonSingleView;
    protected override bool isReported => true;
}
