namespace Ballclub;

/// <summary>
/// Everybody's face. Whoever would look like a player with a lower number, even under a cap, is drawn anew; so all who know the
/// same players agree.
/// </summary>
public sealed class Faces
{
    /// <summary>A list with more players than looks shall not draw for ever.</summary>
    const int MostDraws = 50;

    readonly Dictionary<int, FaceTraits> faces = [];

    public Faces(IEnumerable<(int No, int Skin)> players)
    {
        var taken = new HashSet<(int Skin, (int, int, int, int, bool) Outline)>();
        foreach (var (no, skin) in players.Distinct().OrderBy(static player => player.No))
        {
            var face = FaceTraits.Of(no, skin);
            for (int draw = 1; !taken.Add((skin, face.Outline)) && draw < MostDraws; draw++) face = FaceTraits.Of(no, skin, draw);
            faces[no] = face;
        }
    }

    /// <summary>Somebody unknown has a face, too.</summary>
    public FaceTraits Of(int playerNO, int skin) => faces.TryGetValue(playerNO, out var face) ? face : FaceTraits.Of(playerNO, skin);
}
