namespace Ballclub.Match;

/// <summary>A ranked game that the user plays.</summary>
public sealed class PvpSinglePlayModule : SinglePlayModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.PvpSinglePlay;
    protected override bool isReported => true;
}
