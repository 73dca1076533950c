/*
 * Queues the load steps of a match through RescLoader.ADD: shared models and animations, worn
 * items, name and number textures, then the stadium and a clearing of the font table. Initialize
 * only registers closures, and the objects they capture stay alive until the steps have run. The
 * order of registration matters, because the texts need Setup before Build and Remove after both.
 * Destroy empties the static resource tables, which affects everybody who uses them.
 */
using Ballclub.Vell.Model;

namespace Ballclub.Match;

/// <summary>What the people and the park of a match are built of, as load steps of a few things each.</summary>
public sealed class RescCaching
{
    const int PerStep = 2;
    const string RenderTextures = "RenderTexture";

    public void Initialize(DataManager? dataMgr)
    {
        if (dataMgr == null) return;
        TeamInfo? away = dataMgr.teamMgr.awayTeam, home = dataMgr.teamMgr.homeTeam;
        RegDefaultResc(away, home);
        RegPartsItems(away, home);
        RegTexts(new ResourceCaching.PartsRTTxNameSRCs(away), new ResourceCaching.PartsRTTxNameSRCs(home), "TALU3_RTTX_Name");
        RegTexts(new ResourceCaching.PartsRTTxNumberSRCs(away, true), new ResourceCaching.PartsRTTxNumberSRCs(home, true), "TALU3_RTTX_NumB");
        RegTexts(new ResourceCaching.PartsRTTxNumberSRCs(away, false), new ResourceCaching.PartsRTTxNumberSRCs(home, false), "TALU3_RTTX_NumF");
        RegStadium(away, home, dataMgr.GetStadiumRes());
        Add(RescType.Match, Resource.FontTable.Clear);
    }

    /// <summary>
    /// Wraps an action that is finished after one call. A step that may have to wait needs
    /// RescLoader.ADD itself, as in RegStadium, so that it can return false.
    /// </summary>
    static void Add(RescType type, Action load) => RescLoader.ADD(type, () =>
    {
        load();
        return true;
    });

    static void RegDefaultResc(TeamInfo? away, TeamInfo? home)
    {
        var common = new ResourceCaching.BasicUnitResc();
        common.AddDefaultModelObject();
        common.AddDefaultModelAnimation();
        common.AddBattingAnimation();
        common.AddPitchingAnimation();
        common.AddDirectingAnimation();
        common.AddSpecialAnimation(away);
        common.AddSpecialAnimation(home);
        common.AddMeshShadowObject();
        common.AddPowerEffectObject();
        // The steps share one object and pass no index, so they count on Load to carry on where
        // the last call stopped.
        for (int i = 0; i < common.count; i++) Add(RescType.Player, () => common.Load(1));
    }

    static void RegPartsItems(TeamInfo? away, TeamInfo? home)
    {
        var parts = new ResourceCaching.PartsItemResc();
        foreach (var team in new[] { away, home })
        {
            var worn = new ResourceCaching.PartsItemTeamSRCs(team);
            // Five items give steps at 0, 2 and 4, and the last one asks for two although one is
            // left.
            for (int i = 0; i < worn.count; i += PerStep) Add(RescType.Player, () => parts.Load(worn, PerStep));
        }
    }

    /// <summary>Names or numbers of uniforms, drawn into textures.</summary>
    static void RegTexts(ResourceCaching.PartsRTTxResc.ISources away, ResourceCaching.PartsRTTxResc.ISources home, string builder)
    {
        // If neither team has anything to draw, Setup and Remove aren't queued either.
        if (away.count + home.count == 0) return;
        var texts = new ResourceCaching.PartsRTTxResc();
        Add(RescType.Player, () => texts.Setup(RenderTextures, builder));
        foreach (var team in new[] { away, home })
            for (int i = 0; i < team.count; i += PerStep) Add(RescType.Player, () => texts.Build(team, PerStep));
        // Must stay behind the Build steps of both teams, because they work on the same object.
        Add(RescType.Player, texts.Remove);
    }

    static void RegStadium(TeamInfo? away, TeamInfo? home, string park)
    {
        Add(RescType.Stadium, () => ResourceCaching.LoadStadiumTexture(away));
        Add(RescType.Stadium, () => ResourceCaching.LoadStadiumTexture(home));
        // The park comes in beside these steps, and all that follow need it.
        RescLoader.ADD(RescType.Stadium, () =>
        {
            // False means not ready yet. Once the park is found the step is done, even if there is
            // no stadium manager to initialize.
            if (GameWorld.Current.Find(park) == null) return false;
            Instance.gameMgr?.stadiumMgr?.Initialize(false);
            return true;
        });
    }

    public void Destroy()
    {
        Resource.FontTable.Clear();
        Resource.ModelTable.Clear();
        Resource.ShaderTable.Clear();
        Resource.TextureTable.Clear();
        Resource.MaterialTable.Clear();
        Resource.AnimationTable.Clear();
    }
}
