using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// Shows a piece of equipment as players wear it, turned so that its kind can be recognised at once. Equipment that is
/// too small to be seen on a player has no model, so a picture is shown instead.
/// </summary>
[Authored("a piece of equipment as players wear it")]
public sealed class StuffViewUI : UIBase
{
    const float FieldOfView = 20;

    [Authored("where it is seen")] ViewImage goStuffRoot = null!;
    [Authored("for what has no body")] RawImage? texture_Stuff = null;

    SceneObject? stage, goPart;
    StuffAdjust stuffAdjust = null!;
    Camera camera = null!;
    StuffData? stuffData;

    public override void Init()
    {
        if (stage != null) return;
        (stage, camera) = ScreenStage.Make("[EQUIPMENT STAGE]", goStuffRoot);
        camera.fieldOfView = FieldOfView;
        // The light is placed for people, who face the other way.
        stage.LocalEuler = new Vector3(0, 180, 0);
        // StuffAdjust measures in thousandths of a metre.
        var measure = new SceneObject("measure", stage) { LocalScale = new Vector3(0.001f) };
        stuffAdjust = new SceneObject("adjust", measure).Add<StuffAdjust>();
    }

    public override void Clear()
    {
        stage?.Destroy();
        (stage, goPart) = (null, null);
    }

    protected override void OnDestroyed() => Clear();

    protected override void OnEnabled()
    {
        if (stage != null) stage.Active = true;
    }

    protected override void OnDisabled()
    {
        if (stage is { IsAlive: true }) stage.Active = false;
    }

    public void Apply(int stuffID)
    {
        stuffData = StuffListTBL.GetData(stuffID);
        LoadParts();
    }

    public void LoadParts()
    {
        goPart?.Destroy();
        goPart = null;
        if (stuffData is not { } row)
        {
            Log.Error("not exists stuff!!");
            return;
        }
        var kind = (StuffKind)row.kind;
        int part = kind is StuffKind.BatterGlove or StuffKind.BatterGuard ? row.partsItem_L : row.partsItem_R;
        goPart = part > 0 ? Build(part, kind) : null;
        UIUtil.SetActive(goStuffRoot, goPart != null);
        UIUtil.SetActive(texture_Stuff, goPart == null);
        StuffPicture.ShowIcon(row.icon, texture_Stuff);
    }

    /// <summary>Builds the model and points the camera at its middle, from a distance that suits its size.</summary>
    SceneObject? Build(int part, StuffKind kind)
    {
        stuffAdjust.Apply((int)kind);
        var body = new SceneObject("part", stuffAdjust.Object) { LocalScale = new Vector3(1000) };
        var looks = body.Add<Looks>();
        if (ResourceBuilder.BuildPartsItem(body, part, default) is not { Components: var shapes } || !shapes.OfType<Worn>().Any())
        {
            body.Destroy();
            return null;
        }
        var (bone, middle, room) = StuffAdjust.MeasureOf(kind);
        looks.pivot = bone;
        if (StuffAdjust.TurnOf(kind) is { } turn) body.Euler = turn;
        // In the colours of the uniform that the club wears now.
        int uniform = UserTeamManager.Inst.FindRoster(UserInfo.Inst.selectRosterNo)?.uniformID ?? 0;
        if (UniformListTBL.GetData(uniform) is { } worn) looks.Look = Clothes.LookOf(worn.homeTID, part);
        GameObjectUtil.SetLayer(body, ScreenStage.Layer, true);
        float distance = room / 2 / MathF.Tan(FieldOfView / 2 * MathF.PI / 180);
        camera.Object.Position = body.ToWorld(middle) + Vector3.UnitZ * distance;
        return body;
    }
}

/// <summary>Position and rotation of each kind of equipment in the picture.</summary>
[Authored("holds a piece of equipment into a window")]
public sealed class StuffAdjust : Component
{
    static readonly (Vector3 Position, Vector3 Turn) goggles = (new(142, -781, -744), new(20, -154, -1)), spikes = (new(0, -7, -702), new(5, 116, -5));

    static readonly Dictionary<StuffKind, (Vector3 Position, Vector3 Turn)> places = new()
    {
        [StuffKind.PitcherGlove] = (new(87, 289, -149), new(-128, 44, 1)),
        [StuffKind.PitcherNecklace] = (new(-4, -743, -1014), new(0, 200, 0)),
        [StuffKind.PitcherGoggles] = goggles,
        [StuffKind.PitcherRosinbag] = (new(0, 0, -1119), new(20, 15, -1)),
        [StuffKind.PitcherSpikes] = spikes,
        [StuffKind.Bat] = (new(197, -634, 504), new(-17, -8, 38)),
        [StuffKind.BatterGlove] = (new(-11, -474, -640), new(-15, 68, 1)),
        [StuffKind.BatterGoggles] = goggles,
        [StuffKind.BatterGuard] = (new(-25, -602, -619), new(-1, 63, 2)),
        [StuffKind.BatterSpikes] = spikes,
    };

    /// <summary>A kind without an entry leaves the object where it is.</summary>
    public void Apply(int kind)
    {
        if (places.TryGetValue((StuffKind)kind, out var place)) (Object.LocalPosition, Object.LocalEuler) = place;
    }

    /// <summary>The rotation that turns equipment towards the camera when players don't wear it upright.</summary>
    public static Vector3? TurnOf(StuffKind kind) => kind switch
    {
        StuffKind.PitcherNecklace => new(20, 12, 0),
        StuffKind.PitcherRosinbag => new(0, 160, 0),
        StuffKind.BatterGlove => new(0, 90, 130),
        StuffKind.BatterGuard => new(35, 35, 120),
        _ => null,
    };

    /// <summary>
    /// The bone that the equipment is attached to, its middle relative to that bone, and the metres that the picture has
    /// to cover.
    /// </summary>
    public static (string Bone, Vector3 Middle, float Room) MeasureOf(StuffKind kind) => kind switch
    {
        StuffKind.Bat => ("bat", new(0, 0.34f, 0), 0.95f),
        StuffKind.PitcherGlove => ("hand.R", new(0.09f, -0.09f, -0.01f), 0.36f),
        StuffKind.PitcherNecklace => ("chest", new(0, 0.215f, 0.02f), 0.36f),
        StuffKind.PitcherRosinbag => ("hips", new(-0.1f, -0.05f, -0.15f), 0.24f),
        StuffKind.BatterGlove => ("hand.R", new(0.035f, -0.03f, 0.005f), 0.36f),
        StuffKind.BatterGuard => ("forearm.R", new(0.01f, -0.01f, -0.02f), 0.36f),
        StuffKind.PitcherGoggles or StuffKind.BatterGoggles => ("head", new(0, 0.12f, 0.06f), 0.28f),
        _ => ("foot.R", new(-0.123f, -0.04f, 0.04f), 0.46f),
    };
}
