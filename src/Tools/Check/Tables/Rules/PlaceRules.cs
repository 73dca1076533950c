/*
 * Compares the places laid out in screen files with the rows of a table. For each file that
 * matches the pattern, Check asks the derived class for the wanted numbers, gathers the places
 * from the tree of nodes and strikes off each number it finds. Doubles, unknown numbers and
 * leftovers become faults.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Tools;

/// <summary>A screen with a place for each row of a table: none is missing, none is there twice.</summary>
abstract class PlaceRule(string screens, string part, string field) : ITableRule
{
    /// <summary>
    /// The numbers that need a place on this screen, given by its file name without extension. If
    /// there are none, the screen is skipped.
    /// </summary>
    protected abstract IEnumerable<int> Wanted(TableBook tables, string screen);

    public IEnumerable<Fault> Check(TableBook tables)
    {
        var folder = ContentFolder.File("Screens", Path.GetDirectoryName(screens)!);
        foreach (var file in ContentFolder.Files(folder, Path.GetFileName(screens)))
        {
            var wanted = Wanted(tables, Path.GetFileNameWithoutExtension(file)).ToHashSet();
            if (wanted.Count == 0) continue;
            var places = ContentText.Read(TableSheet.Place(file), File.ReadAllText(file), []).SelectMany(Places).ToList();
            foreach (var group in places.GroupBy(static place => place.Text))
            {
                var spot = group.Last().Spot;
                if (group.Count() > 1) yield return new Fault(spot.File, spot.Line, spot.Column, $"{field}={group.Key} is already in line {group.First().Spot.Line}");
                // The text parses because Places lets only whole numbers through. Each group
                // strikes its number off once, so a double isn't also reported as unknown.
                if (!wanted.Remove(int.Parse(group.Key))) yield return new Fault(spot.File, spot.Line, spot.Column, $"there is no {field} {group.Key}");
            }
            if (wanted.Count > 0 && places.Count > 0) yield return new Fault(places[^1].Spot.File, places[^1].Spot.Line, 1, $"no place for {field} {string.Join(", ", wanted.Order())}");
        }
    }

    /// <summary>
    /// Takes the node's own parts first, then goes down into its children, so places may be nested
    /// at any depth.
    /// </summary>
    IEnumerable<Value> Places(Node node) => node.Parts.Where(own => own.Name == part).SelectMany(own => own.Values.Where(value => value.Key == field && int.TryParse(value.Text, out _)))
        .Concat(node.Children.SelectMany(Places));
}

sealed class UpgradePlaces() : PlaceRule("TeamUpgradeUI/TeamUpgradeBoxUI.tree", "TeamUpgradeItemUI", "itemTID")
{
    protected override IEnumerable<int> Wanted(TableBook tables, string screen) => tables.Rows<TeamUpgradeData>().Select(static upgrade => upgrade.tID);
}

sealed class TreePlaces() : PlaceRule("PlayerTendency/TendencyTree*.tree", "PlayerTendencyNodeItemUI", "nodeNo")
{
    protected override IEnumerable<int> Wanted(TableBook tables, string screen)
    {
        // Several trees may use the same screen; their node numbers are merged, and one place
        // serves for all of them.
        var trees = tables.Rows<PlayerTendencyDefineData>().Where(tree => tree.tendencyPrefab == screen).Select(static tree => tree.tendencyID).ToHashSet();
        return tables.Rows<PlayerTendencyNodeData>().Where(node => trees.Contains(node.tendencyID)).Select(static node => node.nodeNo);
    }
}
