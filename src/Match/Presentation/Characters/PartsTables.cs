/*
 * Keeps the rows that describe parts, colours, skins and coaches in dictionaries, and answers
 * lookups through one shared instance per table. The base classes call Add for the rows; the
 * tables here differ mainly in their key and in what they do with a second row of the same key.
 * PartsSettingTBL also reads PartsRenderTextureTBL while its own rows are added, so the order of
 * loading matters. Lookups of a missing key give a substitute such as white, an empty name, null
 * or -1.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed class PartsColorTBL : KeyedTable<PartsColorTBL, ColorData>
{
    PartsColorTBL() { }

    /// <summary>An unknown colour gives white.</summary>
    public static bool GetColor(int tid, out Colour color)
    {
        // The colour can be used even when the result is false; the result only tells whether the
        // row exists.
        bool found = Inst.dicData.TryGetValue(tid, out var row);
        color = found ? row!.color : Colour.White;
        return found;
    }
}

public sealed class PartsItemTBL : KeyedTable<PartsItemTBL, PartsItemData>
{
    PartsItemTBL() { }
    protected override string KeyWord => "partsitem";
}

/// <summary>A table in which only the first row with a key counts.</summary>
public abstract class FirstKeyTable<TTable, TRow> : KeyedTable<TTable, TRow>
    where TTable : FirstKeyTable<TTable, TRow> where TRow : class, IKeyedRow, new()
{
    protected abstract string Label { get; }

    protected override void Add(TRow row)
    {
        // TryAdd leaves the earlier row in place, so a later one with the same key is logged and
        // dropped, and loading goes on.
        if (!dicData.TryAdd(row.Key, row)) Log.Error($"{Label} : same key {row.Key}");
    }
}

public sealed class PartsPrefabTBL : FirstKeyTable<PartsPrefabTBL, PartsPrefab>
{
    PartsPrefabTBL() { }
    // The log uses this spelling.
    protected override string KeyWord => "PartsPrefeb";
    protected override string Label => "PartsPrefeb";
}

public sealed class PartsRenderTextureTBL : KeyedTable<PartsRenderTextureTBL, PartsRenderTexture>
{
    PartsRenderTextureTBL() { }
    // The log uses this spelling.
    protected override string KeyWord => "PartsRanderTexture";
    protected override string FileName => "PartsTexture";
}

public sealed class PartsSettingTBL : FirstKeyTable<PartsSettingTBL, PartsSettingData>
{
    PartsSettingTBL() { }
    protected override string KeyWord => "PartsSettingData";
    protected override string Label => "PartsSettingTBL";

    protected override void Add(PartsSettingData row)
    {
        // The places are copied in while the row is added, so PartsRenderTextureTBL must be filled
        // before this table. An ID of 0 or less means no lookup, and a row for which no places are
        // found is still added, without them.
        if (row.renderTextureID > 0 && PartsRenderTextureTBL.GetData(row.renderTextureID) is { } places) row.SetPlaces(places);
        base.Add(row);
    }
}

public sealed class PartsSkinTextureTBL : Table<PartsSkinTextureTBL, PartsSkinData>
{
    /// <summary>
    /// The key is the pair, so one texture can have a row for each skin.
    /// </summary>
    readonly Dictionary<(string Texture, int Skin), PartsSkinData> dicData = [];

    PartsSkinTextureTBL() { }
    protected override int Count => dicData.Count;
    /// <summary>
    /// Unlike the tables that keep the first row, this throws when the same texture and skin come
    /// twice.
    /// </summary>
    protected override void Add(PartsSkinData row) => dicData.Add((row.parts_Key, row.skinNo), row);
    public override void Destroy() => dicData.Clear();

    /// <summary>Most pictures are the same for all skins, so a missing row isn't an error.</summary>
    public static PartsSkinData? GetData(string texture, int skin) => Inst.dicData.GetValueOrDefault((texture, skin));
}

public sealed class TeamPartsTBL : KeyedTable<TeamPartsTBL, TeamPartsData>
{
    TeamPartsTBL() { }
    protected override string KeyWord => "parts";
}

public sealed class PlayerPartsTBL : KeyedTable<PlayerPartsTBL, PlayerPartsData>
{
    PlayerPartsTBL() { }
    protected override string KeyWord => "parts";

    /// <summary>
    /// The card's own motions for batting, or for all other roles. Empty if the card has none for this role, as most cards.
    /// </summary>
    public static string GetSpecialMotionName(int cardTID, E_PLAYER_POSITION role, bool isLeftHand)
    {
        // Looks for the letter of the other role: a batter is refused a motion with a 'P' in its
        // name, all other roles one with a 'B'. So "P11000001" gives a pitcher that name and a
        // batter an empty one. An unknown card gives an empty name too.
        var other = role == E_PLAYER_POSITION.ePP_BATTER ? 'P' : 'B';
        return Inst.dicData.TryGetValue(cardTID, out var parts) && !parts.specialMotion.Contains(other) ? parts.specialMotion : "";
    }
}

public sealed class PlayerSkinResourceTBL : KeyedTable<PlayerSkinResourceTBL, PlayerSkinResourceData>
{
    PlayerSkinResourceTBL() { }
    protected override string KeyWord => "PlayerSkinResource";
}

public sealed class CoachObjectTBL : Table<CoachObjectTBL, CoachPartsData>
{
    readonly Dictionary<CoachParts, int> dicData = [];

    CoachObjectTBL() { }
    protected override string FileName => "CoachParts";
    protected override int Count => dicData.Count;
    /// <summary>
    /// A key that comes twice throws here.
    /// </summary>
    protected override void Add(CoachPartsData row) => dicData.Add(row.key, row.value);
    public override void Destroy() => dicData.Clear();

    /// <summary>
    /// A key without a row is logged and gives -1, so callers have to tell that from a real value.
    /// </summary>
    public static int GetData(CoachParts key)
    {
        if (Inst.dicData.TryGetValue(key, out int value)) return value;
        Log.Error($"No Value! Key :{key}");
        return -1;
    }

    public override string ToString() => nameof(CoachObjectTBL);
}
