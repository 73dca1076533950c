using Ballclub.Platform.Assets;
using Ballclub.Vell.Model;

namespace Ballclub;

/// <summary>Dresses things of the scene with what the cache holds.</summary>
public static partial class ResourceBuilder
{
    /// <summary>Hangs a club's cloth into a dugout; without it the dugout stays as it is.</summary>
    public static void BuildStadium_Team(SceneObject target, string resourceName)
    {
        if (target.Get<ParkDugout>() is { } dugout && Resource.TextureTable.Find<Texture>(resourceName) is { } cloth) dugout.picture = cloth;
    }
}
