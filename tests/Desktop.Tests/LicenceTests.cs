using System.Text.Json;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class LicenceTests
{
    [Fact]
    public void Each_library_that_a_build_hands_out_has_its_licence_told()
    {
        var page = File.ReadAllText(Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "docs", "licences.md"));
        using var build = JsonDocument.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Ballclub.Desktop.deps.json")));
        var packages = build.RootElement.GetProperty("libraries").EnumerateObject()
            .Where(static library => library.Value.GetProperty("type").GetString() == "package").Select(static library => library.Name.Split('/')[0]).ToList();
        Assert.Contains("Raylib-cs", packages);
        Assert.DoesNotContain(packages, name => !page.Contains(name));
    }
}
