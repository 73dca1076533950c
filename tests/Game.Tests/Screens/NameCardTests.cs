using System.Numerics;

namespace Ballclub.Tests;

public sealed class NameCardTests
{
    /// <summary>Low in the picture, a place that was rounded to just below another card's top once held the game for ever.</summary>
    [Fact]
    public void Cards_of_a_crowd_all_find_a_place_of_their_own()
    {
        var random = new Random(7);
        var placed = new List<(Vector2 Foot, float Height)>();
        for (int picture = 0; picture < 20_000; picture++)
        {
            placed.Clear();
            for (int man = 0; man < 8; man++)
            {
                var foot = new Vector2(300 + 100 * random.NextSingle(), 70 + 100 * random.NextSingle());
                float height = man < 2 ? 41.333332f : 24, bottom = NameCardUI.Clear(placed, foot, 132, height);
                Assert.DoesNotContain(placed, other => Math.Abs(other.Foot.X - foot.X) < 132 && bottom < other.Foot.Y + other.Height && bottom + height > other.Foot.Y);
                placed.Add((foot with { Y = bottom }, height));
            }
        }
    }
}
