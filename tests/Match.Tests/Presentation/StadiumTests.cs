/*
 * Checks how a StadiumManager finds its ballpark and how the resource tables cache what they load.
 * Open writes the wanted ID into the static match data, and Initialize then looks up the row and
 * searches the world for an object with the row's resource name. Scenes or objects must therefore
 * exist before Open is called. Failed lookups are not thrown but logged, so several tests read the
 * captured log.
 */
using Ballclub.Match;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using Ballclub.Vell.Model;

namespace Ballclub.Tests;

public sealed class StadiumTests : MatchTest, IDisposable
{
    public StadiumTests()
    {
        // Open writes to TheMatch.dataMgr and the manager reads the tables, so both must be ready
        // before a test starts.
        TestTables.Load(StadiumTBL.Inst, StadiumConfigTBL.Inst);
        TheMatch.dataMgr = new DataManager();
    }

    public void Dispose()
    {
        TheMatch.dataMgr = null;
        AssetLoader.Destroy();
    }

    /// <summary>
    /// Returns the manager even when no ballpark was found; the caller tells from stadiumData and
    /// the log.
    /// </summary>
    static StadiumManager Open(int tid, out string log)
    {
        TheMatch.dataMgr!.setInfo.stadiumTID = tid;
        var manager = new StadiumManager();
        using (Log.Capture(out var lines))
        {
            manager.Initialize(false);
            log = string.Join('\n', lines);
        }
        return manager;
    }

    [Fact]
    public void Each_ballpark_has_two_dugouts_with_the_pictures_of_the_clubs()
    {
        var kites = Resource.TextureTable.Load<Texture>("Texture/Stadium/Dugout", "dugout_kites", true)!;
        var moths = Resource.TextureTable.Load<Texture>("Texture/Stadium/Dugout", "dugout_moths", true)!;
        // The dugouts look for their pictures under these two fixed names, so the club textures
        // must be registered before a manager is initialized.
        Resource.TextureTable.Add(nameof(res_stadium.dugout_home), kites, true);
        Resource.TextureTable.Add(nameof(res_stadium.dugout_away), moths, true);
        foreach (var row in StadiumTBL.GetDicData().Values)
        {
            var load = host.World.Load(row.resource, additive: true);
            // The scene is used only after two steps, which give the load time to finish.
            host.Step(2);
            var manager = Open(row.TID, out _);
            Assert.Same(load.Scene!.Objects[0], manager.stadiumObject);
            Assert.Same(manager.stadiumObject, ParkOutline.Shown!.Object);
            Assert.Same(kites, manager.FindGameObject($"{row.info.szInitial}_dugout_home")!.Get<ParkDugout>()!.picture);
            Assert.Same(moths, manager.FindGameObject($"{row.info.szInitial}_dugout_away")!.Get<ParkDugout>()!.picture);
            // The table says on which side the home club sits.
            Assert.Equal(row.info.home == 0, manager.FindGameObject($"{row.info.szInitial}_dugout_home")!.Position.X > 0);
            // Unloading keeps the parks from piling up, so the checks in the next round meet only
            // their own scene.
            host.World.Unload(load.Scene);
        }
    }

    [Fact]
    public void An_unknown_ballpark_is_replaced_by_the_default_one_of_the_edition()
    {
        var before = Config.project;
        try
        {
            Config.OnProjectType(Config.ProjectType.OYT);
            Assert.Null(Open(0, out var log).stadiumData);
            // Split yields one piece more than there are matches, so the count is the length less
            // 1. In this edition the message appears twice and no row is found.
            Assert.Equal(2, log.Split("stadium(0) is not exists!").Length - 1);
            Config.OnProjectType(Config.ProjectType.ZEV);
            // Here ID 0 is reported once and the default row is then used.
            Assert.Equal((int)StadiumConfigTBL.GetData(StadiumConfigType.DefaultTID_ZEV), Open(0, out log).stadiumData!.TID);
            Assert.Equal(1, log.Split("stadium(0) is not exists!").Length - 1);
            // The table has a row for this ballpark, but its scene isn't loaded.
            Assert.Contains("Stadium find failed! : TID(220001), Resc(Quillport)", log);
        }
        finally { Config.OnProjectType(before); }
    }

    [Fact]
    public void The_first_object_with_a_name_is_found_and_fireworks_are_created_once()
    {
        var park = new SceneObject("Quillport");
        // The mast is created before the second flag, so its nested flag is met first and keeps
        // the name. The later one is only logged.
        var first = new SceneObject("flag", new SceneObject("mast", park));
        _ = new SceneObject("flag", park);
        var manager = Open(220001, out var log);
        Assert.Contains("Stadium hash add failed! : NAME(flag)", log);
        Assert.Same(first, manager.FindGameObject("flag"));
        Assert.Null(manager.FindGameObject(""));

        // Even a call with false creates the effect, but leaves it inactive. The call with true
        // must then show that same object and not a second one.
        manager.ActiveHomerunEffect(false);
        var effect = park.GetBelow<Fireworks>()!;
        Assert.False(effect.Object.Active);
        manager.ActiveHomerunEffect(true);
        Assert.Same(effect, Fireworks.Shown);
        Assert.Single(park.GetAllBelow<Fireworks>());
    }

    [Fact]
    public void The_cache_keeps_what_it_has_loaded_and_hands_out_copies_of_materials()
    {
        var table = Resource.TextureTable;
        using (Log.Capture(out var lines))
        {
            // The last argument only decides whether a failure is logged; the result is null
            // either way.
            Assert.Null(table.Load<Texture>("Texture/Stadium/Dugout", "dugout_nobody", false));
            Assert.Empty(lines);
            Assert.Null(table.Load<Texture>("Texture/Stadium/Dugout", "dugout_nobody", true));
            Assert.Contains("resource load failed! : Texture/Stadium/Dugout, dugout_nobody", Assert.Single(lines));
        }
        // A failed load leaves no entry behind. This count, like the one at the end, needs a table
        // that was empty at the start.
        Assert.Equal(0, table.Count());
        var texture = table.Load<Texture>("Texture/Stadium/Dugout", "dugout_kites", true)!;
        // Entries are found by name alone, so a wrong folder does not matter once the texture is
        // cached.
        Assert.Same(texture, table.Load<Texture>("elsewhere", "dugout_kites", true));
        // An entry of another type counts as not found, and a name that is taken cannot be added
        // again.
        Assert.Null(table.Find<Material>("dugout_kites"));
        Assert.False(table.Add("dugout_kites", new object(), true));

        var material = Material.Of("Vell Shader/UIFX/Blend_Comp")!;
        material["_Share"] = 0.5f;
        Resource.MaterialTable.Add("blend", material, true);
        var copy = Resource.MaterialTable.Clone<Material>("blend")!;
        Assert.Equal(0.5f, copy["_Share"]);
        // The clone starts with the values of its source, but a later change to it must not reach
        // the shared material.
        copy["_Share"] = 1;
        Assert.Equal(0.5f, material["_Share"]);

        // Clearing one table leaves the others as they are, so the material is still counted.
        table.Clear();
        Assert.Null(table.Find<Texture>("dugout_kites"));
        Assert.Equal(1, Resource.MaterialTable.Count());
    }
}
