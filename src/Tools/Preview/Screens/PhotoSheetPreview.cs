/*
 * Fills a sheet with the photos and names of players of one club, read from the player table. The
 * methods differ only in the club number that they pass to Fill.
 */
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>The photos of fifty players of each club.</summary>
sealed class PhotoSheetPreview
{
    const int Shown = 50;

    public void Kites(SceneObject sheet) => Fill(sheet, 1);
    public void Anvils(SceneObject sheet) => Fill(sheet, 2);
    public void Lanterns(SceneObject sheet) => Fill(sheet, 3);
    public void Moths(SceneObject sheet) => Fill(sheet, 4);
    public void Herons(SceneObject sheet) => Fill(sheet, 5);

    static void Fill(SceneObject sheet, int club)
    {
        // The table can hold several cards for one playerNO. DistinctBy keeps the first of them,
        // so a player takes one of the fifty places, and a club with fewer players fills fewer.
        foreach (var player in PlayerTBL.GetPlayerDataList().Values.Where(row => row.teamGroupTID == club).DistinctBy(static row => row.playerNO).OrderBy(static row => row.playerNO).Take(Shown))
        {
            var place = UIUtil.GetPrefab(sheet.Find("photos"), sheet.Children.First(static child => child.IsTemplate))!;
            UIUtil.SetRawImage(place.GetBelow<RawImage>(), Card.Utility.GetPlayerPhoto(new PlayerBase(player)));
            UIUtil.SetText(place.GetBelow<Label>(), player.name);
        }
    }
}
