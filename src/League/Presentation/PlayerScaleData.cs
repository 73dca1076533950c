using System.Numerics;

namespace Ballclub;

public enum bodyType { normal, fat, buff }

/// <summary>Position, rotation in degrees and scale of a bone, relative to its parent.</summary>
public readonly record struct PlayerScaleDataItem(string name, Vector3 position, Vector3 rotation, Vector3 scale);

/// <summary>A build: the bones that are wider or shorter than in the usual model.</summary>
public sealed class PlayerScaleData : IKeyedRow
{
    /// <summary>The number of a player, or one that the parts of his card refer to.</summary>
    [Unique, Valid("1..")] public int TID;
    public bodyType type;
    public string desc = "";
    [Valid("1..")] public int dataCount;
    public PlayerScaleDataItem[] boneData = [];

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        type = cells.Enum<bodyType>();
        desc = cells.Text();
        dataCount = cells.Int();
        boneData = new PlayerScaleDataItem[dataCount];
        for (int i = 0; i < dataCount; i++) boneData[i] = new PlayerScaleDataItem(cells.Text(), Vector(ref cells), Vector(ref cells), Vector(ref cells));
    }

    static Vector3 Vector(ref Cells cells) => new(cells.Float(), cells.Float(), cells.Float());
}
