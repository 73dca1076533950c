/*
 * Checks where AssetLoader takes an asset from: a loaded bundle, the built-in copy or its own
 * cache. These and Config.commonConfig are static, so the constructor empties the loader before it
 * adds two small bundles, and Dispose resets both. The bundles alone change nothing; a test has to
 * switch patch mode on and empty the cache before their content appears.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class AssetLoaderTests : GameTest, IDisposable
{
    static readonly CFG.CommonData patched = new() { patchMode = true };

    public AssetLoaderTests()
    {
        AssetLoader.Destroy();
        // The word "patched" marks the bundle's copy, as the built-in table doesn't contain it.
        var tip = "1,패치,patched\n"u8.ToArray();
        AssetLoader.LoadBundles("tbl", new Bundle("tbl", Bundle.Pack([("StringTip.csv", tip)])));
        AssetLoader.LoadBundles("ui_common", new Bundle("ui_common", Bundle.Pack([("DepthUnit.tree", "DepthUnit: Image\n"u8.ToArray())])));
    }

    public void Dispose()
    {
        Config.commonConfig = null;
        AssetLoader.Destroy();
    }

    static string Tip() => AssetLoader.LoadAsset<TextAsset>("TBL", "StringTip")!.Text;

    [Fact]
    public void A_bundle_replaces_the_built_in_copy_only_in_patch_mode()
    {
        Assert.DoesNotContain("patched", Tip());
        Config.commonConfig = patched;
        // An asset that was loaded stays until the cache is emptied.
        Assert.DoesNotContain("patched", Tip());
        AssetLoader.UnLoadResc();
        Assert.Contains("patched", Tip());
        // The bundle has no such table, so patch mode falls back to the built-in one. If neither
        // has it, the result is null.
        Assert.NotNull(AssetLoader.LoadAsset<TextAsset>("TBL", "ContentsColor"));
        Assert.Null(AssetLoader.LoadAsset<TextAsset>("TBL", "NoSuchTable"));
        Assert.Equal("Image", AssetLoader.LoadAsset<SceneObject>("UI/Common", "DepthUnit")!.Components[0].GetType().Name);
        // The bundle holds one table, and the built-in ones aren't added to it, although at least
        // two exist.
        Assert.Single(AssetLoader.LoadAllAssets<TextAsset>("TBL"));
        // Patch mode is still on here; the built-in text returns because the bundle is gone.
        AssetLoader.Destroy();
        Assert.DoesNotContain("patched", Tip());
    }

    [Fact]
    public void The_same_picture_can_be_loaded_as_texture_and_as_sprite()
    {
        var texture = AssetLoader.LoadAsset<Texture>("Texture/Back", "bg_turf");
        Assert.NotNull(texture);
        Assert.NotNull(AssetLoader.LoadAsset<Sprite>("Texture/Back", "bg_turf"));
        // Upper and lower case don't matter, and the cache returns the same object for both
        // spellings.
        Assert.Same(texture, AssetLoader.LoadAsset<Texture>("texture/BACK", "BG_turf"));
    }

    [Fact]
    public void Every_asset_of_a_batch_is_answered_even_a_missing_one()
    {
        var batch = new AsyncAsset(new SceneObject("host").Add<CustomTimerEx>());
        var heard = new List<string>();
        // A batch without requests counts as done.
        Assert.True(batch.IsDone());
        foreach (var name in (string[])["StringTip", "Missing", "SoundList"])
            batch.RequestAsset(heard.Count, "TBL", name, d => heard.Add($"{d.assetName} {d.LoadAsset<TextAsset>() != null}"));
        batch.StartAsyncLoad();
        Assert.True(host.StepUntil(batch.IsDone));
        // Sorted, because the order of the answers isn't part of the promise. A missing asset also
        // gets its callback, which then finds null.
        Assert.Equal(["Missing False", "SoundList True", "StringTip True"], heard.Order());
    }

    /// <summary>
    /// The key of a resource is its path in lower case with "_" for "/", and the key of the bundle
    /// is the same for the folder. The asset keeps its case. A path without a folder has neither
    /// bundle nor asset name.
    /// </summary>
    [Theory]
    [InlineData("UI/Login/LoginSceneUI", "ui_login_loginsceneui", "ui_login", "LoginSceneUI")]
    [InlineData("Alone", "alone", "", "")]
    public void Names_follow_from_the_path(string path, string resc, string bundle, string name) =>
        Assert.Equal((resc, bundle, name), (AB.ABUtil.MakeRescKey(path), AB.ABUtil.MakeBundleKey(path), AB.ABUtil.MakeAssetName(path)));
}
