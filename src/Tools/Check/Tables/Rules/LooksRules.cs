using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The number of a part fits its kind, and its model has a folder.</summary>
sealed class PartRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var (part, line) in tables.Lines<PartsPrefab>())
        {
            if (part.tID / 100 != (int)part.type + 1) yield return line.Fault(0, $"parts of the kind {part.type} begin at {((int)part.type + 1) * 100}");
            if (part.prefabName == null) yield return line.Fault(3, "a folder and a model belong here, as in Player/cap");
        }
    }
}

/// <summary>Hands have the same skin colour as the rest of the player.</summary>
sealed class HandRule : RowRule<PlayerSkinResourceData>
{
    protected override void Check(PlayerSkinResourceData row)
    {
        var body = Tables.Rows<PartsSkinData>().FirstOrDefault(skin => skin.skinNo == row.skinID);
        Holds(nameof(row.resource), body == null || body.textures == row.resource, $"skin {row.skinID} is {body?.textures} in PartsSkinTexture");
    }
}

/// <summary>A player's own motions exist, and their names say whether he pitches or bats with them.</summary>
sealed class OwnMotionRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var pitchers = tables.Rows<PlayerData>().Where(static card => card.IsPitcher).Select(static card => card.playerTID).ToHashSet();
        foreach (var (parts, line) in tables.Lines<PlayerPartsData>())
        {
            if (parts.specialMotion.Length == 0) continue;
            if (parts.specialMotion.Contains('P') == parts.specialMotion.Contains('B') || parts.specialMotion.Contains('P') != pitchers.Contains(parts.TID))
                yield return line.Fault(3, "a delivery has a capital P in its name, a stance a B");
            if (!File.Exists(ContentFolder.File("Models", "Animator", parts.specialMotionPath, parts.specialMotion + ".tree")))
                yield return line.Fault(3, $"there is no motion {parts.specialMotionPath}/{parts.specialMotion}");
        }
    }
}
