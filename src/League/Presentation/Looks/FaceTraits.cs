using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// What a player's face is made of. It follows from his number and skin alone, so the photo on each of his cards and the man
/// on the field are the same one.
/// </summary>
/// <param name="Head">Shape of the head, from 1.</param>
/// <param name="Hair">Cut of the hair, from 1: short, down to the collar, curls, shaved.</param>
/// <param name="HairColour">Black, two browns, fair, grey.</param>
/// <param name="Beard">None, a shadow, a moustache, full, a goatee.</param>
/// <param name="Brow">Plain, thick, slanting.</param>
/// <param name="Iris">Brown, dark, blue, green.</param>
public readonly record struct FaceTraits(int Head, int Hair, int HairColour, int Beard, int Brow, int Iris)
{
    const int Fairest = 11, FirstDark = 14;

    // Drawn from these lists: what stands there more often is more common.
    static readonly int[] cuts = [1, 1, 1, 1, 1, 2, 2, 3, 4, 4], darkCuts = [1, 1, 1, 2, 3, 3, 4, 4];
    static readonly int[] beards = [0, 0, 0, 0, 1, 1, 2, 3, 3, 4];
    static readonly int[] fairHair = [0, 1, 1, 2, 2, 3, 3, 4], hair = [0, 0, 0, 1, 1, 2], darkHair = [0, 0, 0, 0, 0, 1, 4];

    public static FaceTraits Of(int playerNO, int skin)
    {
        var luck = new Chance((ulong)playerNO * 7919 + 17);
        int Draw(int[] from) => from[luck.Range(0, from.Length)];
        return new(luck.Range(1, 6), Draw(skin >= FirstDark ? darkCuts : cuts), Draw(skin >= FirstDark ? darkHair : skin > Fairest ? hair : fairHair),
            Draw(beards), luck.Range(0, 3), luck.Range(0, skin > Fairest ? 2 : 4));
    }

    /// <summary>One number for all but the head and hair: the rest by 5 is the beard, then by 3 the brows, then the eyes.</summary>
    public int Number => Beard + 5 * (Brow + 3 * Iris);
}
