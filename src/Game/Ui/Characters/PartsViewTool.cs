using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Motion;

namespace Ballclub;

/// <summary>
/// Shows the parts of the players' models one at a time and enlarged, for the people who model or paint them. The game
/// itself never opens this screen; "./tool preview PartsViewTool" does.
/// </summary>
[Authored("a viewer of single parts of people")]
public sealed class PartsViewTool : UIBase, IFrame
{
    const float FieldOfView = 20;

    /// <summary>
    /// Metres above the ground, high enough that no shadow falls on the part; and the degrees that it turns in a second.
    /// </summary>
    const float Height = 4, Speed = 40;

    [Authored("where the part is seen")] ViewImage goStuffRoot = null!;
    [Authored] Label label_Name = null!;
    [Authored("takes the number of a part")] InputField input_ID = null!;
    [Authored("the part that is shown first")] public int partsID = 101;

    SceneObject? stage, goPart;
    Camera camera = null!;
    /// <summary>Index of the part that "next" and "previous" have reached. Entering a part's number doesn't change it.</summary>
    int idx;

    static List<PartsPrefab> Parts => [.. PartsPrefabTBL.Inst.dicData.Values];

    protected override void OnStart()
    {
        (stage, camera) = ScreenStage.Make("[PARTS STAGE]", goStuffRoot);
        camera.fieldOfView = FieldOfView;
        // The stage is turned round because the light comes from the other side.
        stage.LocalEuler = new Vector3(0, 180, 0);
        Load();
    }

    public void Frame()
    {
        if (goPart != null) goPart.LocalEuler += new Vector3(0, Speed * Time.Delta, 0);
    }

    protected override void OnDestroyed() => stage?.Destroy();

    void Load()
    {
        goPart?.Destroy();
        goPart = null;
        input_ID.Text = $"{partsID}";
        if (!PartsPrefabTBL.Inst.dicData.TryGetValue(partsID, out var row))
        {
            UIUtil.SetText(label_Name, $"ID:{partsID} not exists!!");
            return;
        }
        UIUtil.SetText(label_Name, $"ID:{partsID} NAME:{row.name}");
        var (bone, middle, room) = MeasureOf(row.type);
        goPart = new SceneObject("part", stage) { LocalPosition = new Vector3(0, Height, 0), LocalEuler = new Vector3(0, 160, 0) };
        var looks = goPart.Add<Looks>();
        looks.pivot = bone;
        // The names of a club's clothes begin with the club's name.
        var teams = TeamPartsTBL.Inst.dicData.Values;
        looks.Look = Clothes.LookOf((teams.FirstOrDefault(team => row.name.StartsWith($"{team.name} ")) ?? teams.First()).TID, partsID);
        ResourceBuilder.BuildPartsItem(goPart, partsID, default);
        GameObjectUtil.SetLayer(goPart, ScreenStage.Layer, true);
        camera.Object.LocalPosition = new Vector3(0, Height + middle, -room / 2 / MathF.Tan(FieldOfView / 2 * MathF.PI / 180));
    }

    /// <summary>
    /// The bone that a part is attached to, the height of the part's middle above that bone, and the metres that the
    /// picture has to cover.
    /// </summary>
    static (string Bone, float Middle, float Room) MeasureOf(partsType type) => type switch
    {
        partsType.bat_L or partsType.bat_R => ("bat", 0.34f, 1),
        partsType.face or partsType.hair or partsType.beard or partsType.goggle or partsType.helmet or partsType.cap or partsType.catcher_helmet => ("head", 0.08f, 0.5f),
        partsType.spike or partsType.foot_guard_L or partsType.foot_guard_R => ("hips", -0.85f, 0.6f),
        partsType.pants => ("hips", -0.4f, 1.3f),
        partsType.jersey => ("chest", 0.05f, 1.1f),
        partsType.elbow_guard_L => ("forearm.L", 0, 0.4f),
        partsType.elbow_guard_R => ("forearm.R", 0, 0.4f),
        partsType.catcher_chest_guard => ("hips", -0.2f, 1.6f),
        partsType.necklace => ("chest", 0.25f, 0.4f),
        partsType.total => ("hips", -0.05f, 0.5f),
        _ when type.ToString() is var name && name.Contains("glove") => (name.EndsWith('L') ? "hand.L" : "hand.R", -0.06f, 0.5f),
        _ => ("chest", 0, 1.7f),
    };

    [Authored("shows the part whose number is written")]
    public void OnClickLoad()
    {
        _ = int.TryParse(input_ID.Text, out partsID);
        Load();
    }

    [Authored("shows the next part")]
    public void OnClickNext() => Step(1);

    [Authored("shows the part before")]
    public void OnClickPrev() => Step(-1);

    void Step(int way)
    {
        partsID = Parts.ElementAtOrDefault(idx += way)?.tID ?? 0;
        Load();
    }
}
