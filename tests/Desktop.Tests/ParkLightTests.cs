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

    /// <summary>Who goes from one match straight into another would play in the shade of stands that aren't there.</summary>
    [Fact(DisableParallelization = true)]
    public void The_light_of_the_last_park_never_falls_on_the_next_one()
    {
        var host = new HeadlessHost();
        GameContent.Into(host);
        var (first, second) = (Build(host, "Quillport"), Build(host, "Saltmarch"));
        var hour = Daylight.Now;
        var light = new ParkLight();
        light.Follow(first, hour);
        // Its map is being worked out when the next park comes.
        light.Forget();
        while (!light.Follow(second, hour)) light.Wait();
        byte[] Of(ParkModel park) => new SunMap(park.Spots, park.Lamps, hour.Way()).Light.ToArray();
        Assert.Equal(Of(second), light.Map!.Light.ToArray());
        Assert.NotEqual(Of(first), Of(second));
    }
}
