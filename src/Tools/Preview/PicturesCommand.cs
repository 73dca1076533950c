using Ballclub.Desktop;
using Ballclub.Desktop.People;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;
using SkiaSharp;

namespace Ballclub.Tools;

/// <summary>
/// Compares the screens with small pictures of them in tests/pictures, which have the cases of a screen one below the other. If
/// a screen differs, a file shows both pictures. If the new look is intended, --renew stores it.
/// </summary>
sealed class PicturesCommand : ICommand
{
    /// <summary>A stored picture has a quarter of the screen's width and height.</summary>
    const int Width = 320, Height = 180;

    /// <summary>Steps until a screen has finished its opening animation.</summary>
    const int Settled = 45;

    /// <summary>The date for all pictures, since screens show remaining days.</summary>
    static readonly DateTime day = new(2021, 4, 3, 12, 0, 0);

    public string Use => "pictures [NAME ...] [--renew]";
    public string About => "compares screens with their stored pictures. --renew stores how they look now";

    public int Run(Arguments arguments)
    {
        bool renews = arguments.Flag("renew");
        var wanted = new List<string>();
        while (arguments.Word() is { } word) wanted.Add(word);
        if (GameWindow.Obstacle is { } obstacle) throw new UseException(obstacle);
        if (FontFiles.Locate("NanumSquareB.ttf") == null || FontFiles.Locate("NanumSquareEB.ttf") == null) throw new UseException("the stored pictures use the fonts NanumSquareB and NanumSquareEB, which aren't installed here");

        string root = Path.GetDirectoryName(ContentFolder.Path)!, kept = Path.Combine(root, "tests", "pictures"), beside = Path.Combine(root, "artifacts", "pictures");
        if (Directory.Exists(beside)) Directory.Delete(beside, true);
        var names = Stage.Templates().ToList();
        if (wanted.Count > 0)
            names = [.. wanted.SelectMany(word => names.FindAll(name => name == word || name.EndsWith($"/{word}", StringComparison.Ordinal)) is { Count: > 0 } found
                ? found : throw new UseException($"there is no screen '{word}'"))];

        // The log isn't printed: the test of the previews checks what screens log while they open.
        using var quiet = Log.Capture(out _);
        using var studio = new Studio();
        int different = 0;
        foreach (string name in names)
        {
            string file = Path.Combine(kept, name + ".webp");
            // The new picture is compressed like the stored one, since compression changes colours more than another graphics card would.
            using var packed = Pack(studio, name);
            using var now = SKBitmap.Decode(packed);
            using var was = File.Exists(file) ? SKBitmap.Decode(file) : null;
            var places = PictureDifference.Between(was, now);
            if (places.Count == 0) continue;
            different++;
            if (renews)
            {
                Write(packed, file);
                Console.WriteLine($"{name} stored");
                continue;
            }
            string both = Path.Combine(beside, name + ".png");
            using var sheet = PictureDifference.Show(was, now, places);
            using var shown = sheet.Encode(SKEncodedImageFormat.Png, 100);
            Write(shown, both);
            Console.WriteLine(was == null ? $"{name} has no stored picture yet: {both}" : $"{name} looks different, before on the left, now on the right: {both}");
        }
        if (wanted.Count == 0) different += Forget(kept, names, renews);
        if (renews) Console.WriteLine($"{names.Count} screens, {different} new pictures stored");
        else if (different == 0) Console.WriteLine($"all {names.Count} screens look like their stored pictures");
        else Console.WriteLine($"{different} of {names.Count} screens look different. If that is what you want, store the new pictures: ./tool pictures --renew");
        return renews || different == 0 ? 0 : 1;
    }

    /// <summary>Reports or deletes pictures of screens that no longer exist.</summary>
    static int Forget(string kept, List<string> names, bool renews)
    {
        if (!Directory.Exists(kept)) return 0;
        var known = names.ToHashSet();
        int gone = 0;
        foreach (string file in Directory.EnumerateFiles(kept, "*.webp", SearchOption.AllDirectories))
        {
            string name = Path.ChangeExtension(Path.GetRelativePath(kept, file), null).Replace('\\', '/');
            if (known.Contains(name)) continue;
            gone++;
            if (renews) File.Delete(file);
            Console.WriteLine($"{name} isn't a screen any more");
        }
        return gone;
    }

    static SKData Pack(Studio studio, string name)
    {
        using var picture = studio.Take(name);
        return picture.Encode(SKEncodedImageFormat.Webp, 70);
    }

    static void Write(SKData data, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>
    /// Opens one screen after the other in the same window. Each begins with the same player, time and random numbers,
    /// whichever screen came before.
    /// </summary>
    sealed class Studio : IDisposable
    {
        readonly HeadlessHost host = new(day);
        readonly GameWindow window;
        readonly CanvasPainter canvases;
        ViewPainter views = new();
        readonly string file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");

        public Studio()
        {
            GameStart.Into(host, new StartOptions { Fresh = true, Language = "int" });
            AppMaster.Initialize();
            AppData.Initialize();
            window = new GameWindow(host, new(Width * 2, Height * 2));
            // The real mouse is moved out of the picture, since it would highlight the control below it.
            host.Loop.ReadInput += static () => Touches.Pointer = new(-10000);
            canvases = new CanvasPainter(host.World);
        }

        public SKBitmap Take(string name)
        {
            MainUI.Destroy();
            Singletons.Forget();
            // How people breathe depends on how many people the painter has drawn before, so each screen gets a new one.
            views = new ViewPainter();
            AppData.Begin();
            BeginAgain();
            var cases = new List<SKBitmap>();
            var stage = new Stage(name);
            stage.Open(null);
            do
            {
                cases.Add(Shoot());
                BeginAgain();
            }
            while (stage.NextCase(1, around: false));
            stage.Close();

            var strip = new SKBitmap(Width, Height * cases.Count);
            using var canvas = new SKCanvas(strip);
            for (int i = 0; i < cases.Count; i++)
            {
                using var picture = cases[i];
                canvas.DrawBitmap(picture, 0, Height * i, SKSamplingOptions.Default);
            }
            return strip;
        }

        static void BeginAgain()
        {
            Chance.Seed(1);
            Time.Start = day.ToUniversalTime().AddSeconds(-Time.RealNow);
        }

        SKBitmap Shoot()
        {
            // A match sets the speed of the game when it is created, which only happens for the first screen that shows one. So
            // the speed is reset.
            Time.Scale = 1;
            host.Step(Settled);
            views.Settle();
            window.Painters.AddRange([views, canvases]);
            // People are drawn into a picture of their own, which the screen shows one frame later.
            if (!views.IsStill) host.Step(3);
            window.Shoot(file);
            host.Step();
            window.Painters.Clear();
            using var whole = SKBitmap.Decode(file);
            return whole.Resize(new SKImageInfo(Width, Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        public void Dispose()
        {
            window.Dispose();
            File.Delete(file);
        }
    }
}
