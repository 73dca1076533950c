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
    public void Only_what_stands_out_of_a_face_is_a_shape()
    {
        var shaven = new FaceTraits(2, 3, 0, Beard: 1, Brow: 2, Iris: 1, Mouth: 4, Mark: 3, HasGlasses: false);
        Assert.Equal(["head.2", "hair.3"], shaven.Shapes);
        Assert.Equal(["head.2", "hair.3", "beard.4", "glasses"], (shaven with { Beard = 4, HasGlasses = true }).Shapes);
        Assert.Equal((1, 2, 1, 4, 3), (shaven.Number % 6, shaven.Number / 6 % 3, shaven.Number / 18 % 4, shaven.Number / 72 % 5, shaven.Number / 360));
    }
}
