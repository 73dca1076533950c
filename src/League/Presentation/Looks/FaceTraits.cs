using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// The features of a player's face. The photos on his cards and the player on the field use the same ones. <see cref="Faces"/>
/// makes sure that no two players look alike.
/// </summary>
/// <param name="Head">Shape of the head, from 1.</param>
/// <param name="Hair">The haircut, from 1: short, down to the collar, curls, shaved.</param>
/// <param name="HairColour">Black, two kinds of brown, blond, grey.</param>
/// <param name="Beard">None, stubble, a moustache, a full beard, a goatee, a beard around the mouth.</param>
/// <param name="Brow">Normal, thick, slanting.</param>
/// <param name="Iris">Brown, dark, blue, green.</param>
/// <param name="Mouth">Smiling, straight, one-sided, laughing, stern.</param>
/// <param name="Mark">None, wrinkles, freckles, black paint below the eyes.</param>
public readonly record struct FaceTraits(int Head, int Hair, int HairColour, int Beard, int Brow, int Iris, int Mouth, int Mark, bool HasGlasses)
{
    /// <summary>The number of the fairest skin, and how many skins there are. Their numbers follow each other.</summary>
    public const int Fairest = 11, Skins = 5;
    const int FirstDark = 14;

    // A value is picked at random from these lists. The more often it is in the list, the more common it is.
    static readonly int[] cuts = [1, 1, 1, 1, 1, 2, 2, 3, 4, 4], darkCuts = [1, 1, 1, 2, 3, 3, 4, 4];
    static readonly int[] beards = [0, 0, 0, 0, 1, 1, 2, 3, 3, 4];
    static readonly int[] marks = [0, 0, 0, 0, 0, 1, 2, 3], darkMarks = [0, 0, 0, 0, 0, 1, 3];
    static readonly int[] fairHair = [0, 1, 1, 2, 2, 3, 3, 4], hair = [0, 0, 0, 1, 1, 2], darkHair = [0, 0, 0, 0, 0, 1, 4];

    /// <summary>Greater than any player's number, so that every draw has its own seed.</summary>
    const int NextDraw = 10000;

    /// <param name="draw">0 for his usual face, higher numbers for others.</param>
    public static FaceTraits Of(int playerNO, int skin, int draw = 0)
    {
        var luck = new Chance((ulong)(playerNO + draw * NextDraw) * 7919 + 17);
        int Draw(int[] from) => from[luck.Range(0, from.Length)];
        var face = new FaceTraits(luck.Range(1, 6), Draw(skin >= FirstDark ? darkCuts : cuts), Draw(skin >= FirstDark ? darkHair : skin > Fairest ? hair : fairHair),
            Draw(beards), luck.Range(0, 3), luck.Range(0, skin > Fairest ? 2 : 4),
            luck.Range(0, 5), Draw(skin > Fairest + 1 ? darkMarks : marks), luck.Range(0, 10) == 0);
        return face.Beard == 4 && luck.Range(0, 2) == 0 ? face with { Beard = 5 } : face;
    }

    /// <summary>What can be seen of him from a distance when he wears a cap: only the hair below the cap, and no stubble.</summary>
    public (int Head, int Hair, int HairColour, int Beard, bool HasGlasses) Outline => (Head, Hair is 2 or 3 ? Hair : 0, HairColour, Math.Max(Beard, 1), HasGlasses);

    /// <summary>
    /// One number for everything that is painted on the face, made of beard (6 values), brow (3), iris (4), mouth (5) and mark.
    /// </summary>
    public int Number => Beard + 6 * (Brow + 3 * (Iris + 4 * (Mouth + 5 * Mark)));

    /// <summary>The names of the models that make up his head.</summary>
    public string[] Shapes => [$"head.{Head}", $"hair.{Hair}", .. Beard > 1 ? [$"beard.{Beard}"] : Array.Empty<string>(), .. HasGlasses ? ["glasses"] : Array.Empty<string>()];
}
