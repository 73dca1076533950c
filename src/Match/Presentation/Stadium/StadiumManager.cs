using Ballclub.Platform.Base;
using Ballclub.Platform.Casts;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>Keys of the two dugout textures in the cache.</summary>
public enum res_stadium { dugout_away, dugout_home }

/// <summary>The ballpark of one match, with the objects in it and the parts of it that change.</summary>
public sealed partial class StadiumManager
{
    const string homerunEffName = "FX_FireWorks";

    SceneObject? awayDugout, homeDugout, homerunEffObj;

    public StadiumData? stadiumData { get; private set; }
    public SceneObject? stadiumObject { get; private set; }
    /// <summary>All objects below the park's root, by name.</summary>
    public Dictionary<string, SceneObject>? hashObject { get; private set; }
    /// <summary>Number of the park that tools show.</summary>
    public int devTID { get; set; }
    public bool isTool { get; private set; }

    public void Initialize(bool isTool)
    {
        this.isTool = isTool;
        if (!LoadStadium_Data()) return;
        Apply_Stadium(stadiumData!.resource);
        Surfaces.Current.Build();
        if (!isTool) Apply_Dugout(stadiumData.info.szInitial.ToUpperInvariant());
    }

    /// <summary>Finds the park of the match. If it is unknown, the default park of this edition is used.</summary>
    public bool LoadStadium_Data()
    {
        int tid = isTool ? devTID : TheMatch.dataMgr?.setInfo.stadiumTID ?? 0;
        stadiumData = StadiumTBL.GetData(tid) ?? StadiumTBL.GetData(Config.project switch
        {
            Config.ProjectType.ZEV => (int)StadiumConfigTBL.GetData(StadiumConfigType.DefaultTID_ZEV),
            Config.ProjectType.TALU => (int)StadiumConfigTBL.GetData(StadiumConfigType.DefaultTID_TALU),
            Config.ProjectType.RUA => (int)StadiumConfigTBL.GetData(StadiumConfigType.DefaultTID_RUA),
            _ => tid,
        });
        return stadiumData != null;
    }

    /// <summary>
    /// Finds the park in the loaded scenes and collects its objects by name. If several have the same name, the first one
    /// counts.
    /// </summary>
    public void Apply_Stadium(string objectName)
    {
        stadiumObject = GameWorld.Current.Find(objectName);
        if (stadiumObject == null)
        {
            Log.Error($"Stadium find failed! : TID({stadiumData?.TID}), Resc({objectName})");
            return;
        }
        hashObject = [];
        AddBelow(stadiumObject, hashObject);

        static void AddBelow(SceneObject parent, Dictionary<string, SceneObject> all)
        {
            foreach (var child in parent.Children)
            {
                if (!all.TryAdd(child.Name, child)) Log.Error($"Stadium hash add failed! : NAME({child.Name})");
                AddBelow(child, all);
            }
        }
    }

    public SceneObject? FindGameObject(string? objectName)
    {
        if (string.IsNullOrEmpty(objectName)) return null;
        var found = hashObject?.GetValueOrDefault(objectName);
        if (found == null) Log.Error($"Stadium object find failed! : NAME({objectName})");
        return found;
    }

    /// <summary>Hangs the clubs' cloths into the dugouts. The dugouts' names begin with the park's initial.</summary>
    public void Apply_Dugout(string targetKey)
    {
        awayDugout = Dress($"{targetKey}_dugout_away", res_stadium.dugout_away);
        homeDugout = Dress($"{targetKey}_dugout_home", res_stadium.dugout_home);
    }

    SceneObject? Dress(string name, res_stadium cloth)
    {
        var dugout = FindGameObject(name);
        if (dugout != null) ResourceBuilder.BuildStadium_Team(dugout, cloth.ToString());
        return dugout;
    }

    /// <summary>The fireworks are created at the first home run, and later only shown and hidden.</summary>
    public void ActiveHomerunEffect(bool isActive)
    {
        if (homerunEffObj == null)
        {
            if (AssetManager.Inst.LoadAsset<SceneObject>("Player/Model", homerunEffName) is not { } effect) return;
            homerunEffObj = effect.Copy(stadiumObject);
        }
        homerunEffObj.Active = isActive;
    }

    /// <summary>Forgets the park. Its objects are destroyed with their scene.</summary>
    public void Destroy()
    {
        (homerunEffObj, stadiumObject, hashObject, stadiumData) = (null, null, null, null);
        (awayDugout, homeDugout) = (null, null);
    }
}
