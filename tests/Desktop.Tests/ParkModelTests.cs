using Ballclub.Desktop.Park;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class ParkModelTests
{
    /// <summary>As the scoreboard is while a match is loaded.</summary>
    [Fact(DisableParallelization = true)]
    public async Task Things_can_be_hung_into_a_park_while_it_is_built()
    {
        var host = new HeadlessHost();
        GameContent.Into(host);
        host.World.Load("Quillport", additive: true);
        host.Step(2);
        var park = ParkOutline.Shown!;
        for (int i = 0; i < 5; i++)
        {
            var building = Task.Run(new ParkModel(park).Build);
            while (!building.IsCompleted)
            {
                _ = new SceneObject("board", park.Object).Add<ParkBoard>();
                Thread.SpinWait(200);
            }
            await building;
        }
    }
}
