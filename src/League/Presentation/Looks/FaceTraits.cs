using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// What a player's face is made of: the photo on each of his cards and the man on the field are the same one.
/// <see cref="Faces"/> sees to it that no other is like him.
/// </summary>
/// <param name="Head">Shape of the head, from 1.</param>
/// <param name="Hair">Cut of the hair, from 1: short, down to the collar, curls, shaved.</param>
/// <param name="HairColour">Black, two browns, fair, grey.</param>
/// <param name="Beard">None, a shadow, a moustache, full, a goatee, one that runs round the mouth.</param>
/// <param name="Brow">Plain, thick, slanting.</param>
/// <param name="Iris">Brown, dark, blue, green.</param>
/// <param name="Mouth">Smiling, straight, on one side, laughing, stern.</param>
/// <param name="Mark">None, lines of age, freckles, black below the eyes.</param>
public readonly record struct FaceTraits(int Head, int Hair, int HairColour, int Beard, int Brow, int Iris, int Mouth, int Mark, bool HasGlasses)
{
    /// <summary>Skins of people have numbers from here on, the five of them one after the other.</summary>
    public const int Fairest = 11, Skins = 5;
    const int FirstDark = 14;

    // Drawn from these lists: what stands there more often is more common.
    static readonly int[] cuts = [1, 1, 1, 1, 1, 2, 2, 3, 4, 4], darkCuts = [1, 1, 1, 2, 3, 3, 4, 4];
    static readonly int[] beards = [0, 0, 0, 0, 1, 1, 2, 3, 3, 4];
    static readonly int[] marks = [0, 0, 0, 0, 0, 1, 2, 3], darkMarks = [0, 0, 0, 0, 0, 1, 3];
    static readonly int[] fairHair = [0, 1, 1, 2, 2, 3, 3, 4], hair = [0, 0, 0, 1, 1, 2], darkHair = [0, 0, 0, 0, 0, 1, 4];

    /// <summary>Numbers of players lie below it.</summary>
    const int NextDraw = 10000;

    /// <param name="draw">Above 0 for another face than his first.</param>
    public static FaceTraits Of(int playerNO, int skin, int draw = 0)
    {
        var luck = new Chance((ulong)(playerNO + draw * NextDraw) * 7919 + 17);
        int Draw(int[] from) => from[luck.Range(0, from.Length)];
        var face = new FaceTraits(luck.Range(1, 6), Draw(skin >= FirstDark ? darkCuts : cuts), Draw(skin >= FirstDark ? darkHair : skin > Fairest ? hair : fairHair),
            Draw(beards), luck.Range(0, 3), luck.Range(0, skin > Fairest ? 2 : 4),
            luck.Range(0, 5), Draw(skin > Fairest + 1 ? darkMarks : marks), luck.Range(0, 10) == 0);
        return face.Beard == 4 && luck.Range(0, 2) == 0 ? face with { Beard = 5 } : face;
    }

    /// <summary>What is seen of him from some distance, with a cap on: of his hair only what hangs below it, no shadow of a beard.</summary>
    public (int Head, int Hair, int HairColour, int Beard, bool HasGlasses) Outline => (Head, Hair is 2 or 3 ? Hair : 0, HairColour, Math.Max(Beard, 1), HasGlasses);

    /// <summary>One number for what is painted: the rest by 6 is the beard, then by 3 the brows, by 4 the eyes, by 5 the mouth, then the marks.</summary>
    public int Number => Beard + 6 * (Brow + 3 * (Iris + 4 * (Mouth + 5 * Mark)));

    /// <summary>What his head is put together from, by the names of the models.</summary>
    public string[] Shapes => [$"head.{Head}", $"hair.{Hair}", .. Beard > 1 ? [$"beard.{Beard}"] : Array.Empty<string>(), .. HasGlasses ? ["glasses"] : Array.Empty<string>()];
}
