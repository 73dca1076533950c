namespace Ballclub;

/// <summary>The season's answers turn the pages of its scene.</summary>
public sealed class SeasonSceneProtocol : MatchSceneProtocol<SeasonScene>
{
    protected override string SceneName => "SeasonScene";
}
