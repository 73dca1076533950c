/*
 * Checks how stadium lighting, weather and bloom follow the game state. A park is built and woken,
 * Graphics.Search picks it up, Graphics.Change then sets a target, and host.Step lets time pass at
 * 60 steps a second until Daylight.Now is read. Graphics and Daylight are static, so tests share
 * them and the parks must be opened before a change is asked for.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;
using Ballclub.Vell.Model;

namespace Ballclub.Tests;

/// <summary>The light of a ballpark changes with the innings, as the tables in its text say.</summary>
public sealed class EveningTests : MatchTest, IDisposable
{
    const int Cloudy = 2, Rain = 3;

    public void Dispose()
    {
        // These values are static and outlive the test instance, so they go back to neutral after
        // each test.
        Graphics.SetWeather(0);
        Graphics.SetQuality(0);
        Daylight.Now = new Daylight();
    }

    static SceneObject Open(string park)
    {
        var built = Library.Main.Build($"Stadiums/{park}")!;
        built.Wake();
        Graphics.Search();
        return built;
    }

    [Fact]
    public void The_light_fades_to_that_of_the_next_half_inning_and_ends_there_exactly()
    {
        var park = Open("Saltmarch");
        int greetings = 0;
        park.Find("greeting")!.Get<Graphics_ActionSetter>()!.table[1].onAction.Add(() => greetings++);
        Graphics.Change(8, 0, true);
        Assert.Equal(0, Daylight.Now.lamps);
        Graphics.Change(9, -1, false);
        // The fade is half done after 1800 steps (1790 + 10), where lamps is 0.3 of the final 0.6.
        // The greeting has not fired by step 1790.
        host.Step(1790);
        Assert.Equal(0, greetings);
        host.Step(10);
        Assert.Equal(0.3f, Daylight.Now.lamps, 0.01f);
        Assert.InRange(park.GetBelow<ParkLooks>()!.glow[(int)Surfacing.Lamp].X, 0.4f, 0.55f);
        host.Step(1860);
        Assert.Equal(1, greetings);
        // Compared without a tolerance: once the fade is over the value must be the target itself,
        // not a rounded neighbour.
        Assert.Equal(0.6f, Daylight.Now.lamps);
        Assert.Equal(new Vector3(2.5f, 1.35f, 0.58f), Daylight.Now.sunLight);
        // The sun has gone down to the height that is given in the text.
        Assert.Equal(13, Daylight.Now.sun.Y, 0.1f);
        // Innings after the last step of the text keep its light. An immediate change ends a slow one.
        Graphics.Change(40, -1, false);
        Graphics.Change(0, 0, true);
        host.Step(60);
        Assert.Equal(0, Daylight.Now.lamps);
    }

    [Fact]
    public void Weather_and_graphics_quality_take_effect_with_the_next_change()
    {
        var park = Open("Quillport");
        var (fleet, trees) = (park.Find("fleet")!, park.Find("trees2")!);
        Graphics.Change(0, 0, true);
        Assert.True(fleet.Active && trees.Active);
        Graphics.SetWeather(Rain);
        Graphics.SetQuality(2);
        Assert.Equal(0, Daylight.Now.rain);
        // With 4 as the second argument the objects switch between steps 119 and 122, about
        // halfway through 240 steps, and the rain reaches 1 by step 242.
        Graphics.Change(0, 4, true);
        host.Step(119);
        Assert.True(fleet.Active);
        host.Step(3);
        Assert.False(fleet.Active || trees.Active);
        host.Step(120);
        Assert.Equal(1, Daylight.Now.rain);
        Graphics.SetWeather(Cloudy);
        Graphics.Change(0, 0, true);
        Assert.True(fleet.Active);
    }

    [Fact]
    public void A_table_that_gets_new_rows_keeps_the_old_ones_that_fit()
    {
        var table = new Graphics.DataTable<Graphics.BloomData>([new() { time = Daytime.Dusk, intensity = 0.5f }]);
        // The three hours get rows made from the given default of 0.1, but the Dusk row that is
        // already there keeps 0.5.
        Assert.True(table.Build(new(Graphics.EnvKey.MakeKey(0, 0, 0, 3)), new() { intensity = 0.1f }));
        Assert.Equal([0.1f, 0.5f, 0.1f], Enum.GetValues<Daytime>().Select(hour => table.Find((int)hour)!.intensity));
    }

    [Fact]
    public void A_table_without_a_row_leaves_the_light_as_it_is_and_the_next_park_keeps_its_own()
    {
        var setter = new SceneObject("halo").Add<Graphics_BloomSetter>();
        setter.table = [new() { time = Daytime.Dusk, intensity = 0.5f }];
        Daylight.Now.bloom = 0.2f;
        using (Log.Capture(out var lines))
        {
            // Only Dusk has a row, so asking for Day fails. The key prints two digits for each
            // part: 1, 2, 3 and Day (0) become 01020300.
            setter.Setting(Graphics.EnvKey.MakeKey(1, 2, 3, (int)Daytime.Day), 0, 0);
            Assert.Contains("[M.GRPC] : Bloom setting failed! name(halo), key(01020300)", Assert.Single(lines));
        }
        Assert.Equal(0.2f, Daylight.Now.bloom);

        var first = Open("Tarnholm");
        var second = Open("Moonwick");
        // The second park has already taken over Graphics.setting, so destroying the first must
        // not clear it.
        first.DestroyNow();
        Assert.Same(second.GetBelow<Graphics_EnvSetting>()!.setting, Graphics.setting);
        second.DestroyNow();
        Assert.Null(Graphics.setting);
    }
}
