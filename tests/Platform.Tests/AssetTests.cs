/*
 * Checks how assets reach the game: loaded by path from a folder, at once or in a later frame,
 * unpacked from bundles, or fetched over the web. xUnit makes a new instance for each test, so a
 * test starts with its own host and an empty temporary folder, which Dispose deletes. Tests write
 * files with Put, ask BuiltIn, Bundle or Http for them and compare what comes back. A job from
 * LoadLater, OpenLater or Http needs a host.Step() before its result is read.
 */
using System.IO.Compression;
using System.Net;
using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Sound;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class AssetTests : IDisposable
{
    readonly HeadlessHost host = new();
    readonly string folder = Directory.CreateTempSubdirectory("assets").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    void Put(string path, byte[] data)
    {
        path = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, data);
    }

    /// <summary>
    /// Zeros at four bytes a pixel, so 4 x 2 gives 32 bytes of pixels besides what Write adds
    /// itself.
    /// </summary>
    static byte[] Picture(int width, int height)
    {
        var stream = new MemoryStream();
        Texture.Write(stream, width, height, new byte[width * height * 4]);
        return stream.ToArray();
    }

    [Fact]
    public void Built_in_assets_are_found_by_path_and_type()
    {
        // The three bytes before the text are a UTF-8 byte order mark, which must be gone from the
        // loaded Text.
        Put("Tables/Money.csv", [0xEF, 0xBB, 0xBF, .. "1,골드"u8]);
        Put("Texture/Club/kites.pixels", Picture(4, 2));
        // 20 bytes can't hold the 32 that the pixels of a 4 x 2 picture take, so this file is
        // surely incomplete.
        Put("Texture/Club/part.pixels", Picture(4, 2)[..20]);
        Put("Texture/Club/kites.txt", "about"u8.ToArray());
        Put("Screens/Common/Plain.tree", "Plain: place=1,2,3\n  child:\n"u8.ToArray());
        Put("config.json", "{}"u8.ToArray());
        var assets = new BuiltIn(folder);
        // The path asked for differs from the one on disk: TBL stands for Tables, as UI does for
        // Screens below, case doesn't matter and the extension is left out.
        Assert.Equal("1,골드", assets.Load<TextAsset>("TBL/money")!.Text);
        Assert.Equal("{}", assets.Load<TextAsset>("config")!.Text);
        Assert.Equal((4, 2), (assets.Load<Texture>("texture/club/KITES")!.Width, assets.Load<Texture>("Texture/Club/kites")!.Height));
        Assert.Same(assets.Load<Texture>("Texture/Club/kites"), assets.Load<Sprite>("Texture/Club/kites")!.Texture);
        // Two files share this path without its extension. The requested type decides between
        // .pixels and .txt, and a type that neither fits gives null.
        Assert.Equal("about", assets.Load<TextAsset>("Texture/Club/kites")!.Text);
        Assert.Null(assets.Load<SoundClip>("Texture/Club/kites"));
        Assert.Equal("child", assets.Load<SceneObject>("UI/Common/Plain")!.Children[0].Name);
        // A picture is shared between loads, but a scene object is built anew for each, so a
        // caller can change its own.
        Assert.NotSame(assets.Load<SceneObject>("UI/Common/Plain"), assets.Load<SceneObject>("UI/Common/Plain"));
        List<string> lines;
        // The folder holds two .pixels files. The cut one is skipped with a single line in the log
        // and doesn't spoil the load of the other.
        using (Log.Capture(out lines)) Assert.Single(assets.LoadAll<Texture>("Texture/Club"));
        Assert.Contains("Texture/Club/part.pixels is no picture", Assert.Single(lines));
        // "Texture/Cl" is only the beginning of a folder's name and must match nothing.
        Assert.Empty(assets.LoadAll<object>("Texture/Cl"));
    }

    [Fact]
    public void Loads_answer_in_a_later_frame()
    {
        Put("Texture/a.pixels", Picture(4, 2));
        var assets = new BuiltIn(folder);
        var order = new List<string>();
        var job = assets.LoadLater<object>("Texture/a", j => order.Add(j.Result!.GetType().Name));
        var missing = assets.LoadLater<object>("Texture/b", j => order.Add($"{j.Result == null}"));
        var unwanted = assets.LoadLater<object>("Texture/a", _ => order.Add("unwanted"));
        // Aborted before the step, so its callback must not run, though the asset exists.
        unwanted.Abort();
        Assert.False(job.IsDone);
        host.Step();
        Assert.True(job.IsDone && missing.IsDone);
        // The callbacks ran in the order of the requests, and the missing asset also answered,
        // with a null result.
        Assert.Equal(["Texture", "True"], order);
        Assert.Same(job.Result, assets.Load<Texture>("Texture/a"));
    }

    [Fact]
    public void Assets_of_a_bundle_outlive_its_file()
    {
        var atlas = SpriteAtlas.Line("dot", "Parts.0.pixels", 1, 1, 2, 2, new Margins(1, 2, 3, 4));
        var file = Path.Combine(folder, "spriteatlas.g");
        File.WriteAllBytes(file, Bundle.Pack([("Parts.atlas", Encoding.UTF8.GetBytes(atlas)), ("Parts.0.pixels", Picture(4, 4)), ("note.txt", "hi"u8.ToArray())]));
        var job = Bundle.OpenLater(file);
        host.Step();
        // The file goes before anything is loaded from the bundle, so the loads below can only
        // succeed from memory.
        File.Delete(file);
        var bundle = job.Result!;
        Assert.Equal("spriteatlas", bundle.Name);
        Assert.Equal("hi", bundle.Load<TextAsset>("NOTE")!.Text);
        var sprite = bundle.Load<SpriteAtlas>("parts")!["Dot"]!;
        Assert.Equal(4 * 4 * 4, sprite.Texture.ReadPixels().Length);
        Assert.Equal(4, sprite.Margins.Left);
    }

    /// <summary>
    /// Each sign-in opens all bundles again. Otherwise, pictures that are always on the screen would keep all earlier bundles in memory.
    /// </summary>
    [Fact]
    public void A_picture_in_use_moves_to_the_bundle_that_is_opened_later()
    {
        // A function of its own, so that no local variable of the test refers to the bundle. Such
        // a variable could keep it alive through the collection below, and the test would fail for
        // the wrong reason.
        static WeakReference Open(out Texture picture)
        {
            var bundle = new Bundle("texture_club", Bundle.Pack([("kites.pixels", Picture(4, 4))]));
            picture = bundle.Load<Texture>("kites")!;
            return new WeakReference(bundle);
        }
        var first = Open(out var picture);
        var second = Open(out var same);
        GC.Collect();
        Assert.Same(picture, same);
        // Only the picture is still held here. That the second bundle lives and the first doesn't
        // shows that the picture now refers to the second.
        Assert.False(first.IsAlive);
        Assert.True(second.IsAlive);
        Assert.Equal(4 * 4 * 4, picture.ReadPixels().Length);
    }

    [Theory]
    [InlineData("../evil.txt")]
    [InlineData("sub/a.txt")]
    [InlineData("c:\\a.txt")]
    [InlineData(".hidden")]
    public void A_bundle_with_a_path_instead_of_a_file_name_is_refused(string name)
    {
        var packed = new MemoryStream();
        // Disposing the archive writes the list of entries at its end, so the bytes are taken only
        // after that.
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create, true)) zip.CreateEntry(name);
        Assert.Contains($"'{name}'", Assert.Throws<FormatException>(() => new Bundle("x", packed.ToArray())).Message);
    }

    [Fact]
    public void A_damaged_bundle_is_reported()
    {
        var whole = Bundle.Pack([("a.txt", new byte[5000])]);
        // The cut removes the end, where a zip file keeps its list of entries.
        Assert.Contains("only a part", Assert.Throws<FormatException>(() => new Bundle("x", whole[..^40])).Message);
        // The list at the end of this bundle is complete, but the file in it is damaged.
        whole[0] = 0;
        Assert.Contains("only a part", Assert.Throws<FormatException>(() => new Bundle("x", whole)).Message);
        // A missing file doesn't throw here; the job ends with an Error and no Result.
        var job = Bundle.OpenLater(Path.Combine(folder, "none.g"));
        host.Step();
        Assert.True(job.IsDone && job.Result == null && job.Error != null);
    }

    [Fact]
    public void Web_answers_and_failures_come_the_same_way()
    {
        using var server = LocalWeb.Open(out string address);
        var big = new byte[300_000];
        new Random(1).NextBytes(big);
        // Answers requests until the listener is disposed at the end of the test. GetContextAsync
        // then throws, which ends the loop, and the error stays in the discarded task.
        _ = Task.Run(async () =>
        {
            while (true)
            {
                var call = await server.GetContextAsync();
                // An empty body means an unknown path and becomes a 404. The text starts with a
                // byte order mark that the result must not contain.
                byte[] body = call.Request.Url!.AbsolutePath switch { "/text" => [.. Encoding.UTF8.Preamble, .. "안녕"u8], "/big" => big, _ => [] };
                if (body.Length == 0) call.Response.StatusCode = 404;
                call.Response.Close(body, true);
            }
        });

        // Requests to this machine must not go through the system's proxy, which leads nowhere here.
        HttpClient.DefaultProxy = new WebProxy($"http://127.0.0.1:{LocalWeb.Nobody}");
        var text = Http.Get(address + "text");
        // The folder "new" doesn't exist yet, so the download has to create it.
        var file = Http.Download(address + "big", Path.Combine(folder, "new", "big"));
        var missing = Http.Get(address + "none");
        var nobody = Http.Get($"http://127.0.0.1:{LocalWeb.Nobody}/");
        // Even an address that can't be parsed must not throw here but give a job that fails like
        // the others.
        var odd = Http.Get("no address");
        host.Step();
        Assert.Equal(("안녕", null), (text.Result, text.Error));
        Assert.Equal(big, File.ReadAllBytes(file.Result!));
        Assert.Equal((null, "404 Not Found"), (missing.Result, missing.Error));
        Assert.All([nobody, odd], static j => Assert.True(j is { IsDone: true, Result: null, Error.Length: > 0 }));
    }
}
