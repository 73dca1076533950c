using Ballclub.Desktop.Paint;
using Ballclub.Desktop.People;
using Ballclub.Platform.Motion;

namespace Ballclub.Tests;

public class UniformPainterTests
{
    /// <summary>The width of a name in pixels, measured by comparing the back of a jersey with one that has no name.</summary>
    static int Breadth(string name)
    {
        var (with, without) = (Back(name), Back(""));
        int[] columns = [.. Enumerable.Range(0, with.Length).Where(i => with[i] != without[i]).Select(static i => i % PaintMap.Size)];
        return columns.Max() - columns.Min();

    }

    static System.Numerics.Vector4[] Back(string name, Lettering? font = null) =>
        UniformPainter.Paint(new Look(new Kit()) { Name = name, Print = new Print { BackHeight = 0, FrontHeight = 0, NameFont = font } }, isNear: false).Pixels;

    [Fact]
    public void Short_names_are_about_as_wide_on_the_back_as_those_of_four_letters()
    {
        int usual = Breadth("PELL");
        Assert.All((string[])["RA", "SEO"], name => Assert.InRange(Breadth(name), usual * 0.75, usual * 1.1));
    }

    [Fact]
    public void The_longest_names_end_before_the_sleeves()
    {
        const float cloth = 29.5f;
        Assert.InRange(Breadth("HOLLOWAY"), 25 * PaintMap.JerseyBack.Scale, cloth * PaintMap.JerseyBack.Scale);
    }

    [Fact]
    public void A_uniform_can_have_its_own_lettering()
    {
        var block = Back("PELL");
        Assert.Equal(block, Back("PELL", Lettering.Block));
        Assert.All((Lettering[])[Lettering.Round, Lettering.Slanted], font => Assert.NotEqual(block, Back("PELL", font)));
    }

    /// <summary>
    /// Each canvas takes 16 MB. If those of all threads were kept, they would still be there in the lobby after the match.
    /// </summary>
    [Fact(DisableParallelization = true)]
    public async Task Only_one_of_several_canvases_is_kept()
    {
        long before = GC.GetTotalMemory(true);
        using var together = new Barrier(4);
        await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() =>
        {
            using var area = new PaintArea(1024, 1024);
            together.SignalAndWait();
        })));
        Assert.True(GC.GetTotalMemory(true) - before < 40 << 20);
    }
}
