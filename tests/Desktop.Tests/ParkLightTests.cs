using Ballclub.Desktop.Park;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class ParkLightTests
{
    static ParkModel Build(HeadlessHost host, string name)
    {
        var load = host.World.Load(name, additive: true);
        host.Step(2);
        var park = new ParkModel(ParkOutline.Shown!);
        host.World.Unload(load.Scene!);
        host.Step();
        return park.Build();
    }

    /// <summary>
    /// A player who goes from one match straight into another would otherwise see the shadows of the last ballpark's stands.
    /// </summary>
    [Fact(DisableParallelization = true)]
    public void The_light_map_of_one_ballpark_is_never_used_for_the_next()
    {
        var host = new HeadlessHost();
        GameContent.Into(host);
        var (first, second) = (Build(host, "Quillport"), Build(host, "Saltmarch"));
        var hour = Daylight.Now;
        var light = new ParkLight();
        light.Follow(first, hour);
        // The light map of the first ballpark is still being calculated when the next one comes.
        light.Forget();
        while (!light.Follow(second, hour)) light.Wait();
        byte[] Of(ParkModel park) => new SunMap(park.Spots, park.Lamps, hour.Way()).Light.ToArray();
        Assert.Equal(Of(second), light.Map!.Light.ToArray());
        Assert.NotEqual(Of(first), Of(second));
    }
}
