/*
 * Opens the box for a changed rank and compares its arrow, the number of places and the new rank.
 * The arrow needs an earlier rank, while the number needs both.
 */
using Ballclub.Platform.Canvas;

namespace Ballclub.Tests;

public sealed class RankChangeTests : ScreenTest
{
    /// <summary>A rank of 0 means that there is none, so a change to 0 is no improvement.</summary>
    [Theory]
    [InlineData(15, 12, 0, "3", "12")]
    [InlineData(12, 15, 180, "3", "15")]
    [InlineData(0, 120, null, null, "120")]
    [InlineData(15, 0, 180, null, "-")]
    public void The_arrow_shows_how_the_rank_has_changed(int before, int now, int? turn, string? way, string shown)
    {
        var box = EffectPvpFluctuateBoxUI.Open(new EffectPvpFluctuateInfo { prevRank = before, currRank = now })!;
        host.Step(180);
        var (arrow, places) = (box.Object.Find("sprite_Arrow")!, box.Object.Find("label_RankDiff")!);
        Assert.Equal(turn != null, arrow.Shown);
        // The sign is ignored because half a turn is the same in both directions.
        if (turn != null) Assert.Equal(turn.Value, Math.Abs(arrow.LocalEuler.Z), 0.1f);
        // A hidden label counts as null, whatever text it still has.
        Assert.Equal(way, places.Shown ? places.Get<Label>()!.Text : null);
        Assert.Equal(shown, box.Object.Find("label_Rank")!.Get<Label>()!.Text);
    }
}
