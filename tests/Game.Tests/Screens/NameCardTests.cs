using System.Numerics;

namespace Ballclub.Tests;

public sealed class NameCardTests
{
    /// <summary>
    /// Near the bottom of the screen, a place could be rounded to just below the top of another card. The search for
    /// a place then used to go on forever.
    /// </summary>
    [Fact]
    public void All_cards_of_a_crowd_find_a_place_of_their_own()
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
