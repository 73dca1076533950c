/*
 * FaceTraits.Of must give equal traits for equal arguments, but two players may still match. Faces
 * takes a whole list and tells them apart. The last test fixes which traits become shapes and how
 * the small ones are packed into one number.
 */
namespace Ballclub.Tests;

public class FaceTraitsTests
{
    [Fact]
    public void A_player_keeps_his_face_and_few_share_one()
    {
        Assert.Equal(FaceTraits.Of(1004, 12), FaceTraits.Of(1004, 12));
        var faces = Enumerable.Range(1001, 100).Select(static no => FaceTraits.Of(no, 12)).ToHashSet();
        Assert.InRange(faces.Count, 95, 100);
    }

    [Fact]
    public void Nobody_looks_like_another_player()
    {
        // Odd numbers get 13 and even ones 12. Outlines have to differ only among players with the
        // same second value.
        var players = Enumerable.Range(1001, 90).Select(static no => (no, 12 + no % 2)).ToList();
        var faces = new Faces(players);
        Assert.Equal(players.Count, players.Select(player => (player.Item2, faces.Of(player.no, player.Item2).Outline)).Distinct().Count());
        // The player with the lowest number keeps his original face, and the order of the list makes no difference.
        Assert.Equal(FaceTraits.Of(1001, 13), faces.Of(1001, 13));
        // Each player now comes twice and in reverse order, which must change no face.
        var again = new Faces(players.Concat(players).Reverse());
        Assert.All(players, player => Assert.Equal(faces.Of(player.no, player.Item2), again.Of(player.no, player.Item2)));
    }

    [Fact]
    public void Only_beards_glasses_and_other_large_features_are_shapes_of_their_own()
    {
        var shaven = new FaceTraits(2, 3, 0, Beard: 1, Brow: 2, Iris: 1, Mouth: 4, Mark: 3, HasGlasses: false);
        Assert.Equal(["head.2", "hair.3"], shaven.Shapes);
        Assert.Equal(["head.2", "hair.3", "beard.4", "glasses"], (shaven with { Beard = 4, HasGlasses = true }).Shapes);
        // Each trait is a digit with its own base: 1 + 6*2 + 18*1 + 72*4 + 360*3 = 1399. Back
        // again, 1399 / 18 = 77, and 77 % 4 = 1 is the iris.
        Assert.Equal((1, 2, 1, 4, 3), (shaven.Number % 6, shaven.Number / 6 % 3, shaven.Number / 18 % 4, shaven.Number / 72 % 5, shaven.Number / 360));
    }
}
