namespace Ballclub.Match;

/// <summary>A ranked game that the user watches.</summary>
public sealed class PvpSingleViewModule : SingleViewModule
{
    public override PlayModuleType GetModuleType() => PlayModuleType.PvpSingleView;
    protected override bool isReported => true;
}
