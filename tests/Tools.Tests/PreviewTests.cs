using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Tools;

namespace Ballclub.Tests;

public sealed class PreviewTests
{
    [Theory]
    [InlineData("StyleSheet", "style-sheet")]
    [InlineData("WidgetGallery", "widgets")]
    public void All_controls_and_widgets_can_be_used(string screen, string tour)
    {
        var file = Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, $"tests/tours/{tour}.txt");
        Assert.Equal(0, new PreviewCommand().Run(new Arguments([screen, "--headless", "--tour", file])));
    }

    /// <summary>
    /// Opens every screen with each set of its made-up data. A failure names the screens with a broken template or class, and the
    /// texts that don't fit into their place.
    /// </summary>
    [Theory]
    [InlineData("int")]
    [InlineData("kor")]
    public void Every_screen_opens_in_each_of_its_cases_with_room_for_its_texts(string language)
    {
        var host = new HeadlessHost();
        GameStart.Into(host, new StartOptions { Fresh = true, Seed = 1, Language = language });
        AppMaster.Initialize();
        AppData.Initialize();
        // A list that is opened alone has no rows, and logs this error: its rows come from the screen that uses it.
        const string NoRows = "[SCROLLRECT] Not Found ItemUI !!!!!!";
        // Widths can only be checked with these fonts, as others are wider.
        bool measures = FontFiles.Locate("NanumSquareB.ttf") != null && FontFiles.Locate("NanumSquareEB.ttf") != null;
        var wrong = new List<string>();
        foreach (var name in Stage.Templates())
        {
            var stage = new Stage(name);
            try
            {
                stage.Open(null);
                do
                {
                    wrong.AddRange(stage.Faults.Select(static f => f.ToString()));
                    using (Log.Listen((level, line) => { if (level == LogLevel.Error && line != NoRows) wrong.Add($"{name}, {stage.Case}: {line}"); })) host.Step(3);
                    if (measures) wrong.AddRange(host.World.FindAll<Label>().Where(IsTooWide).Select(label => $"{name}, {stage.Case}: {label.Object} has no room for '{label.PlainText}'"));
                }
                while (stage.NextCase(1, around: false));
            }
            catch (Exception e) { wrong.Add($"{name}, after {stage.Case}: {e}"); }
            stage.Close();
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        // Labels that wrap their text, or cut it off with dots, always have enough room.
        static bool IsTooWide(Label label) => label is { IsRunning: true, Wrap: false, Cut: false, Rect.Width: > 0 } && label.NaturalWidth * label.ShownSize / label.FontSize > label.Rect.Width + 3;
    }
}
