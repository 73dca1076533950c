using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows the lobby in the colours of the player's club.</summary>
[Authored("the colours of the player's club")]
public sealed class LobbyTeamColorUI : UIBase
{
    /// <summary>A club's texture and colour for the picture.</summary>
    public sealed class ClubLook
    {
        [Authored] public Texture? texture = null;
        [Authored] public Colour colour = Colour.White;
    }

    [Authored("one for each club, in the order of their numbers")] List<ClubLook> mat_Team1 = [];
    [Authored("one for each club, in the order of their numbers")] List<ClubLook> mat_Team2 = [];
    [Authored] RawImage? texture_Team1 = null;
    [Authored] RawImage? texture_Team2 = null;

    public void Apply(TeamGroupData club)
    {
        Dress(texture_Team1, mat_Team1, club.teamGroupNo);
        Dress(texture_Team2, mat_Team2, club.teamGroupNo);
        UIUtil.UpdateChildState(Object, club.teamGroupNo, true);
    }

    static void Dress(RawImage? picture, List<ClubLook> looks, int club)
    {
        // A club without an entry keeps the screen's neutral picture.
        if (picture == null || club < 1 || club > looks.Count) return;
        UIUtil.SetRawImage(picture, looks[club - 1].texture);
        picture.Colour = looks[club - 1].colour;
    }
}
