/*
 * Runs the authoring tools on a copy of some content files and compares the result with the real
 * ones. The constructor copies the files into a temporary folder and points the static
 * ContentFolder.Path there, so that the tools read and write the copy. Changes then shows which
 * lines differ, and Dispose restores the path and deletes the folder.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;
using Ballclub.Tools;

namespace Ballclub.Tests;

/// <summary>Tools that write into the content change what they should, and nothing else.</summary>
public sealed class AuthoringTests : IDisposable
{
    /// <summary>
    /// Taken before the constructor changes the path, so it names the real content, from which
    /// files are copied and with which they are compared.
    /// </summary>
    readonly string before = ContentFolder.Path, root = Directory.CreateTempSubdirectory("authoring").FullName, folder;

    public AuthoringTests()
    {
        folder = Path.Combine(root, "content");
        // If an earlier test has prepared a game, tables are looked for here too.
        Directory.CreateDirectory(Path.Combine(root, "baked"));
        foreach (string file in (string[])["Tables/Source/PitchFlights.csv", "Tables/Source/Cameras.csv", CameraClip.File])
        {
            Directory.CreateDirectory(Path.Combine(folder, Path.GetDirectoryName(file)!));
            File.Copy(Path.Combine(before, file), Path.Combine(folder, file));
        }
        ContentFolder.Path = folder;
    }

    public void Dispose()
    {
        // The path is static and outlives this test, so it is put back before the folder
        // disappears.
        ContentFolder.Path = before;
        Directory.Delete(root, true);
    }

    /// <summary>The lines that differ from the original file: the removed ones, then the added ones.</summary>
    (string Gone, string Come) Changes(string file)
    {
        // Lines are compared as sets: a line that only moved, or that appears once more, doesn't
        // show up.
        string[] was = File.ReadAllLines(Path.Combine(before, file)), now = File.ReadAllLines(Path.Combine(folder, file));
        return (string.Join('\n', was.Except(now)), string.Join('\n', now.Except(was)));
    }

    [Fact]
    public void A_pitch_is_changed_added_and_deleted_in_its_own_line()
    {
        const string file = "Tables/Source/PitchFlights.csv";
        // With such an old time, any writing would show, so this proves that saving unchanged
        // pitches leaves the file alone.
        File.SetLastWriteTimeUtc(Path.Combine(folder, file), DateTime.UnixEpoch);
        var pitches = new BallDataManager();
        pitches.SaveData();
        Assert.Equal(DateTime.UnixEpoch, File.GetLastWriteTimeUtc(Path.Combine(folder, file)));
        Assert.Equal(("", ""), Changes(file));

        pitches.Find("Slider")!.Most = new Vector2(110, -45);
        pitches.DeleteData(pitches.Find("103")!);
        // The number that the new pitch should get: one more than that of the last in the list,
        // read after the deletion.
        int next = pitches.ballList[^1].TID + 1;
        pitches.InsertData("Eephus", pitches.Find("Slow curve")!);
        pitches.SaveData();
        // Only the first two numbers of the slider differ. The deleted pitch appears just among
        // the removed lines, and the new one takes its values from the slow curve.
        Assert.Equal(("""
            103, Circle changeup,       102,   42,    86,   16,  0,   -34,        4
            112, Slider,                 84,  -42,    74,  -16,  0,   -25,        6
            """, $"""
            112, Slider,                110,  -45,    74,  -16,  0,   -25,        6
            {next}, Eephus,                208,  -34,   162,  -14,  0,   -58,       15
            """), Changes(file));
    }

    [Theory]
    [InlineData("pitch", "slider", "--window")]
    [InlineData("camera", "batter_come_r")]
    public void The_editors_of_pitches_and_cameras_open_their_windows(params string[] words)
    {
        var picture = Path.Combine(folder, "window.png");
        var (code, said) = Windowed.Run("Ballclub.Tools", [.. words, "--shot", picture]);
        // What the program said becomes the message if it fails or leaves no picture.
        Assert.True(code == 0 && File.Exists(picture), said);
    }

    [Fact]
    public void A_shot_is_saved_with_the_position_of_its_camera()
    {
        const string file = "Tables/Source/Cameras.csv";
        var shots = new CameraShots();
        foreach (var row in shots.Rows)
        {
            // A row that takes back its own data must be written exactly as before, or opening and
            // saving a shot would alter it.
            string text = row.Write();
            row.Take(shots.DataOf(row));
            Assert.Equal(text, row.Write());
        }
        shots.Save();
        Assert.Equal(("", ""), Changes(file));

        // The copy becomes a line of its own, so nothing is removed and the original shot keeps
        // its values.
        var over = shots.Copy(shots.Of(CameraType.NotOut)[0]);
        (over.Eye, over.Marks) = (new Vector3(1, 5.25f, -12), "names");
        shots.Save();
        Assert.Equal(("", "NotOut,                                   1,       5.25,    -12,     0,       1,       1,       34, names"), Changes(file));
    }

    [Fact]
    public void A_shot_travels_along_the_curve_that_was_drawn_in_the_ballpark()
    {
        _ = new HeadlessHost();
        BSpline way = new SceneObject("way").Add<BSpline>(), gaze = new SceneObject("gaze").Add<BSpline>();
        foreach (var place in (Vector3[])[new(5, 2, 10), new(8, 3, 12), new(9, 3, 18), new(5, 4, 24)]) way.Add(place);
        var row = new CameraShots().Of(CameraType.NotOut)[0];
        // The shot lasts 6, the same number by which the parts are multiplied below.
        CameraWay.Keep(row, way, gaze, 6);
        Assert.EndsWith("names, clip notout", row.Write());

        var faults = new List<Fault>();
        // Read back from the file, so this also checks that Keep has written a clip that can be
        // read without faults.
        var clip = Records.Read<CameraClip>(CameraClip.File, File.ReadAllText(Path.Combine(folder, CameraClip.File)), faults)["notout"];
        Assert.Empty(faults);
        // The clip holds places relative to the eye and direction of the shot, so they are turned
        // by this and moved to the eye before they are compared with the curve.
        var ahead = Turn.Look(row.Aim - row.Eye);
        // Both ends and two places between them: at part 0.3 the clip is asked for time 1.8, and
        // the curve for the place that the easing gives for 0.3.
        foreach (float part in (float[])[0, 0.3f, 0.8f, 1])
            Assert.InRange(Vector3.Distance(way.FindPosition(clip.ease.At(part)), row.Eye + Vector3.Transform(clip.At(part * 6), ahead)), 0, 0.02f);
    }
}
