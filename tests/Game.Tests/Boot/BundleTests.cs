using System.Text;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class BundleTests : GameTest, IDisposable
{
    public void Dispose()
    {
        Config.commonConfig = null;
        AssetLoader.Destroy();
    }

    static Bundle Pack(string name, string file, string text) => new(name, Bundle.Pack([(file, Encoding.UTF8.GetBytes(text))]));

    [Fact]
    public void In_patch_mode_downloaded_content_is_preferred()
    {
        AssetLoader.LoadBundles("ui_common", Pack("ui_common", "ListRow.tree", "ListRow: Label text=new"));
        AssetLoader.LoadBundles("ui_test", Pack("ui_test", "Screen.tree", "Screen:\n  row: use=Common/ListRow"));
        Assert.Null(AssetLoader.LoadAsset<SceneObject>("UI/Test", "Screen"));

        Config.commonConfig = new CFG.CommonData { patchMode = true };
        // A template that a screen uses comes from the bundle of the screen's own folder.
        Assert.Equal("new", AssetLoader.LoadAsset<SceneObject>("UI/Test", "Screen")!.Find("row")!.Get<Label>()!.Text);
        // The same applies to the pictures that it names.
        var plate = BuiltIn.Main.FileOf("Texture/Back/logo_plate", ".pixels")!.Read();
        AssetLoader.LoadBundles("texture_back", new Bundle("texture_back", Bundle.Pack([("bg_dusk.pixels", plate)])));
        AssetLoader.LoadBundles("ui_art", Pack("ui_art", "Art.tree", "Art: RawImage texture=Texture/Back/bg_dusk"));
        Assert.Equal(1200, AssetLoader.LoadAsset<SceneObject>("UI/Art", "Art")!.Get<RawImage>()!.Texture!.Width);
        // Everything that isn't in a bundle comes from the program itself.
        Assert.NotNull(AssetLoader.LoadAsset<SceneObject>("UI/Common", "MoneySlot"));

        AssetLoader.Destroy();
        Assert.Null(AssetLoader.LoadAsset<SceneObject>("UI/Common", "ListRow")!.Get<Label>());
    }
}
