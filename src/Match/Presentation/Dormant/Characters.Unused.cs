/*
 * Answers small questions about a player's body and parts, the slots that a shader uses and the
 * last name of a path. A player without a body object or a list of parts gives null or false
 * instead of an exception.
 */
namespace Ballclub;

public enum res_animator { offense = 0, defense = 1, judge_ch = 2, judge = 3, directing = 4, coach = 5, total = 6 }

public sealed partial class PlayerObject
{
    public SceneObject? GetBody() => aObj?.body;
}

public sealed partial class PlayerParts
{
    /// <summary>
    /// The sides are crossed: true looks for bat_R and false for bat_L.
    /// </summary>
    public SceneObject? BatObject(bool isLeftHand) => (list?.Find(isLeftHand ? partsType.bat_R : partsType.bat_L) as PartsBase)?.gObj;

    public void GatherParts(ref List<PartsUnit>? parts)
    {
        // A list that is passed in is emptied and used again. The 32 only saves growing and is no
        // limit.
        parts ??= new List<PartsUnit>(32);
        parts.Clear();
        list?.Gather(parts);
    }

    public bool IsEquip(int tID) => list?.Find(tID) != null;
}

public sealed partial class ShaderPropertyTBL
{
    public static int GetTextureCount(string shaderName) => Used(GetData(shaderName)?.textures);
    public static int GetColorCount(string shaderName) => Used(GetData(shaderName)?.colors);
    public static int GetFloatValueCount(string shaderName) => Used(GetData(shaderName)?.values);
}

public static partial class ResourceBuilder
{
    /// <summary>Returns the last name of a path, or null if the path has no folder.</summary>
    public static string? RescName(string? path) => path?.LastIndexOf('/') is >= 0 and var slash ? path[(slash + 1)..] : null;
}
