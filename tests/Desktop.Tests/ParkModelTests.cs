using Ballclub.Desktop.Park;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class ParkModelTests
{
    /// <summary>This happens whenever a match is loaded: the scoreboard is added while another thread builds the ballpark.</summary>
    [Fact(DisableParallelization = true)]
    public async Task Objects_can_be_added_to_a_ballpark_while_it_is_built()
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
