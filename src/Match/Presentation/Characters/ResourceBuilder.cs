using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Model;

namespace Ballclub;

/// <summary>Creates visible objects from the tables and the cache.</summary>
public static partial class ResourceBuilder
{
    /// <summary>Parts without a model have this instead of a folder.</summary>
    const string Painted = "Painted";

    /// <summary>Hangs a club's cloth into a dugout. If there is no such cloth, the dugout stays as it is.</summary>
    public static void BuildStadium_Team(SceneObject target, string resourceName)
    {
        if (target.Get<ParkDugout>() is { } dugout && Resource.TextureTable.Find<Texture>(resourceName) is { } cloth) dugout.picture = cloth;
    }

    /// <summary>
    /// Creates a part for a body: an object with the part's shapes. Some parts, such as batting gloves, are only painted on;
    /// their object shows whether they are worn.
    /// </summary>
    public static SceneObject? BuildPartsItem(SceneObject body, int tID, in PlayerParts.PartsSource src)
    {
        if (PartsPrefabTBL.GetData(tID) is not { } row)
        {
            Log.Error($"NewPartsItem partsPrefabID {tID}");
            return null;
        }
        var part = new SceneObject(row.prefabName ?? row.name, body);
        if (row.prefabPath == Painted) return part;
        foreach (var shape in part.Name.Split(' ')) part.Add<Worn>().shape = shape;
        return part;
    }

    /// <summary>The colours, values and prints of a part, for all slots that its shader has. Null for a part without a material.</summary>
    public static Graphics.ShaderMaterial? BuildMaterial(int partsID, in PlayerParts.PartsSource src = default)
    {
        if (partsID <= 0 || PartsPrefabTBL.GetData(partsID) is not { mCount: > 0 } part
            || PartsSettingTBL.GetData(part.mIDs[0]) is not { } setting || ShaderPropertyTBL.GetData(setting.shaderName) is not { } shader)
            return null;
        var material = new Graphics.ShaderMaterial();
        for (int i = 0; i < shader.colors.Length; i++)
            if (shader.colors[i]) PartsColorTBL.GetColor(setting.colors[i], out material.colors[i]);
        for (int i = 0; i < shader.values.Length; i++)
            if (shader.values[i]) material.values[i] = setting.values[i];
        if (setting.renderTextureID > 0 && PartsRenderTextureTBL.GetData(setting.renderTextureID) is { } places)
        {
            Print(PartsRenderTexture.Name.tex, src.backName);
            Print(places.noBack.tex, src.backNumber);
            Print(places.noFront.tex, src.frontNumber);
        }
        return material;

        void Print(shaderTexture slot, string? text)
        {
            if (shader.textures[(int)slot]) material.textures[(int)slot] = text;
        }
    }

    /// <summary>Creates the hair that is visible if a player takes off his cap. Null for a shaved head.</summary>
    public static SceneObject? BuildCrown(SceneObject body, int hairTID)
    {
        const string hair = "hair.", shaved = "4";
        if (hairTID <= 0 || PartsPrefabTBL.GetData(hairTID)?.prefabName is not { } shape || !shape.StartsWith(hair) || shape.EndsWith(shaved)) return null;
        var crown = new SceneObject("crown", body) { Active = false };
        crown.Add<Worn>().shape = $"crown.{shape[hair.Length..]}";
        return crown;
    }

    /// <summary>Returns the folder of a path. Null if the path is empty.</summary>
    public static string? RescPath(string? path) => string.IsNullOrEmpty(path) ? null : path.LastIndexOf('/') is > 0 and var slash ? path[..slash] : "";
}
