namespace Ballclub;

/// <summary>
/// The faces of all players. If a player would look like one with a lower number, even under a cap, he gets another face. The
/// result only depends on the list of players, so it is the same everywhere.
/// </summary>
public sealed class Faces
{
    /// <summary>The most attempts for a player, in case there are more players than different faces.</summary>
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

    /// <summary>Returns a player's face. A player who isn't in the list gets his usual one.</summary>
    public FaceTraits Of(int playerNO, int skin) => faces.TryGetValue(playerNO, out var face) ? face : FaceTraits.Of(playerNO, skin);
}
