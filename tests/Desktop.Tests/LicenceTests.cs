/*
 * Looks up each package of the build's dependency list in the table of docs/licences.md, so a new
 * package fails the test until its row and licence text are there.
 */
using System.Text.Json;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class LicenceTests
{
    /// <summary>This page and the texts of the licences are part of every published game.</summary>
    [Fact]
    public void Each_library_that_a_build_hands_out_has_the_text_of_its_licence()
    {
        var docs = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "docs");
        var rows = File.ReadLines(Path.Combine(docs, "licences.md")).Where(static line => line.StartsWith('|')).ToList();
        using var build = JsonDocument.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Ballclub.Desktop.deps.json")));
        var packages = build.RootElement.GetProperty("libraries").EnumerateObject()
            .Where(static library => library.Value.GetProperty("type").GetString() == "package").Select(static library => library.Name.Split('/')[0]).ToList();
        // An empty list would pass the next check, so one known package has to be found first.
        Assert.Contains("Raylib-cs", packages);
        Assert.DoesNotContain(packages, name => !rows.Exists(row => row.Contains(name) && (row.Contains("public domain") || TextOf(row).Contains(name))));

        // A row without a link gives an empty text, so only "public domain" can let it pass.
        string TextOf(string row) => row.Split("](") is [_, var link, ..] ? File.ReadAllText(Path.Combine(docs, link.Split(')')[0])) : "";
    }
}
