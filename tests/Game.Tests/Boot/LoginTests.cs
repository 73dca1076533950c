/*
 * Runs the login scene from its start to the point where only the game server is missing, with a
 * PatchServer that each test can make fail. The constructor directs Config.svrName to that server,
 * stores consent and a guest sign-in, deletes downloaded bundles and offers two new ones. A
 * typical test changes an answer, calls Start, and then Fail to read the reported trouble or
 * Arrive to go through to the end. The scene, the configuration and the loaded assets are static,
 * which is why Dispose takes them down again.
 */
using System.Diagnostics;
using Ballclub.AB;
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub.Tests;

/// <summary>The real login scene with a patch server that fails in every possible way.</summary>
public sealed class LoginTests : GameTest, IDisposable
{
    readonly PatchServer server = new();
    readonly IDisposable quiet;
    /// <summary>
    /// Field initializers run before the constructor's body, so this still gets the address that
    /// the constructor replaces.
    /// </summary>
    readonly string before = Config.svrName;

    public LoginTests()
    {
        quiet = Log.Capture(out _);
        Config.svrName = server.Address;
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        // Bundles left by another test would be recognised as up to date and not downloaded.
        if (Directory.Exists(ABConfig.localPath)) Directory.Delete(ABConfig.localPath, true);
        server.Offer("tbl", "StringTip.csv", "1,패치,patched\n");
        server.Offer("other", "other.txt", "other");
    }

    public void Dispose()
    {
        NetworkManager.Inst.Release();
        AppScene.Load(SceneType.None, force: true);
        AppData.Destroy();
        AssetLoader.Destroy();
        Config.commonConfig = null;
        Config.svrName = before;
        server.Dispose();
        quiet.Dispose();
    }

    /// <summary>
    /// Null while no box is shown, so waiting for a box is waiting for a value.
    /// </summary>
    static string? Box => MessageBoxUI.main is { isActive: true } box ? box.Object.Find("txtMessage")!.Get<Label>()!.Text : null;

    LoginScene Start()
    {
        AppScene.Load(SceneType.LoginScene, force: true);
        // The scene may need some steps to load, and a test can only interfere reliably once it is
        // known to be at INIT.
        Assert.True(host.StepUntil(() => AppScene.scene is LoginScene { sequence: LoginSequence.INIT }));
        return (LoginScene)AppScene.scene!;
    }

    /// <summary>
    /// Reports of trouble begin with the step in which they arose; other boxes are questions, such
    /// as the one about downloads.
    /// </summary>
    static bool IsTrouble(string box) => box.StartsWith("[state:", StringComparison.Ordinal);

    /// <summary>Waits for the message about a failure, and agrees to downloads on the way.</summary>
    string Fail()
    {
        // One question is allowed. On a second one the counter is 1 and the test fails, instead of
        // agreeing forever.
        for (int downloads = 0; ; downloads++)
        {
            // Arguments are evaluated in order, so the text is built after the wait and names the
            // step at which the scene got stuck.
            Assert.True(host.StepUntil(() => Box != null, 20), $"{(AppScene.scene as LoginScene)?.sequence}");
            if (IsTrouble(Box!)) return Box!;
            Assert.Equal(0, downloads);
            MessageBoxUI.main!.OnOk();
        }
    }

    /// <summary>Waits until all eight steps are done. After that, only the game server is missing.</summary>
    void Arrive()
    {
        Assert.True(host.StepUntil(() =>
        {
            // The condition itself agrees to questions while it waits. A box about trouble is left
            // open, so the wait runs out and the message shows its text.
            if (Box is { } text && !IsTrouble(text)) MessageBoxUI.main!.OnOk();
            return NetworkFailUI.networkFailUI is { isActive: true };
        }, 20), $"{(AppScene.scene as LoginScene)?.sequence} {Box}");
        Assert.Equal(SceneType.BreakScene, AppScene.sceneType);
    }

    /// <summary>
    /// Each row has a path, the answer that replaces the good one (null for a 404) and the
    /// beginning of the expected message. The list of patches must refuse a name that leads out of
    /// its folder, and also "Patch.json", which differs from the list's own file name only in case.
    /// The data "half of it" is delivered, but doesn't match the hash in the list.
    /// </summary>
    public static TheoryData<string, string?, string> Faults => new()
    {
        { "config.json", null, "[state:CONFIG]\n404 Not Found" },
        { "config.json", "no JSON", "[state:CONFIG]\nformat error : config" },
        { "patch.json", null, "[state:PATCH_ANALYSIS]\n404 Not Found" },
        { "patch.json", "[", "[state:PATCH_ANALYSIS]\nformat error : patch.json" },
        { "patch.json", """{ "patchData": [{ "dir": "", "bundleName": "../settings", "hash1": "", "bytes": 1 }] }""", "[state:PATCH_ANALYSIS]\nformat error : patch.json (../settings)" },
        { "patch.json", """{ "patchData": [{ "dir": "", "bundleName": "Patch.json", "hash1": "", "bytes": 1 }] }""", "[state:PATCH_ANALYSIS]\nformat error : patch.json (Patch.json)" },
        { "data/tbl.g", null, "[state:PATCH_DOWNLOAD]\n[tbl] 404 Not Found" },
        { "data/tbl.g", "half of it", "[state:PATCH_DOWNLOAD]\ntbl file hash Error !" },
        { "/publisher/items", null, "[state:SERVICE]\nThe servers" },
        { "/server/league.json", "{", "[state:CONNECT]\nformat error : league" },
    };

    [Fact]
    public void Nobody_can_return_to_the_lobby_after_signing_out()
    {
        // Puts a scene before the login that could be returned to; without it, an empty stack
        // would prove nothing.
        AppScene.Load(SceneType.LobbyScene, force: true);
        host.Step(2);
        Start();
        Assert.Equal(0, AppScene.Inst.stackCount);
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void Each_failure_names_its_step_and_the_next_start_works(string path, string? answer, string message)
    {
        string? good = server[path];
        server.Set(path, answer == null ? null : System.Text.Encoding.UTF8.GetBytes(answer));
        Start();
        Assert.StartsWith(message, Fail());
        // A bundle is packed and offered anew, whereas the other answers are text and can be put
        // back as they were.
        if (path.EndsWith(".g")) server.Offer("tbl", "StringTip.csv", "1,패치,patched\n");
        else server[path] = good;
        // Closing the box starts the login again, now with a good server.
        MessageBoxUI.main!.OnOk();
        Arrive();
        // Reaching the end isn't enough: the table must hold the downloaded text and not the
        // built-in one.
        Assert.Equal("patched", StringTipTBL.Inst.lstData[0].szString[1]);
    }

    /// <summary>On a slow disk, they may need many seconds. The window has to respond meanwhile.</summary>
    [Fact]
    public void The_sign_in_only_asks_for_the_servers_address_when_they_have_started()
    {
        bool isStarting = true;
        Config.IsServerStarting = () => isStarting;
        try
        {
            var scene = Start();
            // The wait is expected to run out, with the scene still at its first step.
            Assert.False(host.StepUntil(() => scene.sequence != LoginSequence.INIT, 5));
            isStarting = false;
            Arrive();
        }
        finally { Config.IsServerStarting = static () => false; }
    }

    /// <summary>Without a window, the game still waits for downloads in real time.</summary>
    [Fact]
    public void A_patch_server_that_doesn_t_answer_keeps_nobody_from_the_lobby()
    {
        var scene = Start();
        Config.commonConfig = new CFG.CommonData { patchMode = true };
        server.Silent = "patch.json";
        GServer.OnLogin(true);
        var clock = Stopwatch.StartNew();
        scene.OnLobby();
        Assert.True(host.StepUntil(static () => AppScene.sceneType == SceneType.LobbyScene));
        // The lower limit shows that the game did wait for the list, the upper one that it gave up
        // by itself.
        Assert.InRange(clock.Elapsed.TotalSeconds, 1, 15);
    }

    [Fact]
    public void A_mistake_in_a_table_is_reported_with_its_place()
    {
        // The first column holds a number in the good table; "one" can't be read as such.
        server.Offer("tbl", "StringTip.csv", "one,패치,patched\n");
        Start();
        Assert.StartsWith("[state:LOADRESC]\nStringTip", Fail());
    }

    [Fact]
    public void Only_changed_files_are_downloaded_and_old_ones_are_deleted()
    {
        string Local(string name) => ABConfig.LocalFile(name);
        // Makes a change, goes through a whole login and returns the bundles requested in it. They
        // are sorted, since several downloads run at once and their order can vary.
        string[] Again(Action change)
        {
            change();
            server.Asked.Clear();
            Start();
            Arrive();
            return [.. server.Asked.Where(static path => path.EndsWith(".g")).Order()];
        }

        Assert.Equal(["data/other.g", "data/tbl.g"], Again(static () => { }));
        Assert.Empty(Again(static () => { }));
        Assert.Equal(["data/other.g"], Again(() =>
        {
            // A single byte has changed.
            var data = File.ReadAllBytes(Local("other"));
            // The length stays the same, so the size of the file can't give the change away. An
            // overflow from 255 to 0 is a change too.
            data[^1]++;
            File.WriteAllBytes(Local("other"), data);
        }));
        Assert.Equal(["data/tbl.g"], Again(() => File.Delete(Local("tbl"))));
        // The files are complete and correct, so the list is restored without a download.
        Assert.Empty(Again(() => File.Delete(Local("patch.json"))));
        Assert.Equal("patched", StringTipTBL.Inst.lstData[0].szString[1]);

        // A file that the list doesn't know must survive the removal of old bundles.
        File.WriteAllText(Local("mine.txt"), "");
        var list = ABUtil.LoadJson(Local("patch.json"))!;
        // An entry that the server no longer offers is normally deleted from the disk. This one
        // points out of the folder, and the file there must remain.
        list.Add(new PatchData("", "../device.txt", "", "", 1));
        File.WriteAllText(Local("patch.json"), list.Write());
        // Read for its side effect: device.txt has to exist, or the check below would say nothing
        // about its survival.
        _ = Platform.Host.Device.UniqueId;
        Assert.Empty(Again(static () => { }));
        // Nothing is downloaded, but the withdrawn bundle disappears from the folder, as the next
        // line shows.
        Assert.Empty(Again(() => server.Withdraw("other")));
        Assert.Equal(["mine.txt", "patch.json", "tbl"], Directory.GetFiles(ABConfig.localPath).Select(Path.GetFileName).Order());
        Assert.True(File.Exists(DataFolder.File("device.txt")));
        // If there is nothing to load, there is nothing to wait for.
        Assert.Empty(Again(() => server.Withdraw("tbl")));
    }

    [Fact]
    public void Three_bundles_are_downloaded_at_a_time_and_the_gauge_ends_full()
    {
        for (int i = 0; i < 5; i++) server.Offer($"part{i}", "part.txt", $"{i}");
        server.Together = 3;
        var gauge = new List<float>();
        Start();
        // Notes the gauge whenever a frame is drawn during the download; other steps of the login
        // are left out.
        host.Loop.Draw += () =>
        {
            if (AppScene.scene is LoginScene { sequence: LoginSequence.PATCH_DOWNLOAD, sceneUI: { } ui }) gauge.Add(ui.Object.Find("slider_Gauge")!.Get<Slider>()!.Value);
        };
        Arrive();
        Assert.Equal(3, server.MostAtOnce);
        // The five bundles from above and the two from the constructor.
        Assert.Equal(7, server.Asked.Count(static path => path.EndsWith(".g")));
        // Equal to its own sorted copy, so the gauge never moves backwards.
        Assert.Equal(gauge.Order(), gauge);
        Assert.InRange(gauge.Count(static part => part is > 0 and < 1), 1, 6);
        Assert.Null(host.World.Find(ABConfig.goPatchName));
    }

    [Fact]
    public void A_disk_that_can_t_be_written_is_reported_in_a_box()
    {
        // A file now has the path of the folder, so the folder can't be created. Once it is
        // deleted, closing the box is enough to go on.
        File.WriteAllText(ABConfig.localPath, "");
        Start();
        Assert.Equal($"[state:PATCH_ANALYSIS]\n{Troubles.Of(DiskFault.ReadOnly)}", Fail());
        File.Delete(ABConfig.localPath);
        MessageBoxUI.main!.OnOk();
        Arrive();
    }

    [Fact]
    public void A_sign_in_that_is_cancelled_leads_back_to_the_choices()
    {
        // With two dollar signs, single braces belong to the JSON and double ones enclose the
        // value.
        void Answer(LoginResult result) => server["/publisher/login"] = $$"""{ "result": {{(int)result}} }""";
        string good = server["/publisher/login"]!;
        Answer(LoginResult.Cancelled);
        var scene = Start();
        Assert.True(host.StepUntil(() => MessageUI.main is { isActive: true }));
        Assert.Equal(LoginSequence.PLATFORM, scene.sequence);
        var guest = scene.sceneUI!.Object.Find("guest")!;
        Assert.True(guest.Shown);
        // The back key doesn't lead to another scene from here.
        Assert.True(AppMaster.OnBack());
        Assert.Same(scene, AppScene.scene);
        // The good answer must be back before the tap, which begins a new sign-in.
        server["/publisher/login"] = good;
        guest.Get<Button>()!.Click.Invoke();
        Arrive();

        Answer(LoginResult.Maintenance);
        Start();
        Assert.True(host.StepUntil(() => MaintenanceUI.maintenanceUI is { isActive: true }));
    }

    [Fact]
    public void A_player_who_declines_the_terms_starts_again_at_the_logo()
    {
        SettingsFile.Main.Delete("isAgree");
        Start();
        // Declining leads to the logo, where the terms are shown again and accepted this time.
        Walk("tap TermsDialogUI.OnDecline\nscene LogoScene\ntap TermsDialogUI.OnAgree");
        Arrive();
        // Nobody taps the terms in this second start, so the consent must have been stored.
        Start();
        Arrive();
    }

    /// <summary>
    /// Units are worth 1024 each, but KB already begins above 1000: 1001 / 1024 gives 0.98KB. Sizes
    /// beyond the range of GB, like the last one, are written in bytes again.
    /// </summary>
    [Theory]
    [InlineData(0, "0bytes")]
    [InlineData(1000, "1000bytes")]
    [InlineData(1001, "0.98KB")]
    [InlineData(5000, "4.88KB")]
    [InlineData(1048576, "1.00MB")]
    [InlineData(5L << 30, "5.00GB")]
    [InlineData(1L << 50, "1125899906842624bytes")]
    public void Sizes_are_short(long bytes, string text) => Assert.Equal(text, ABUtil.GetPatchSize(bytes));
}
