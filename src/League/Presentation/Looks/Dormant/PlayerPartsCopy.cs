/*
 * Overwrites one player's parts with another's through reflection. The main Copy moves the plain
 * fields first, then hands each of the five groups to its own overload, so both players keep
 * separate group objects and later changes to one don't reach the other.
 */
namespace Ballclub;

/// <summary>Copies the looks of one person to another.</summary>
public static class PlayerPartsCopy
{
    public static void Copy(this PlayerPartsData to, PlayerPartsData from)
    {
        // TID is copied too, so the target takes over the key of its source.
        CopyFields(to, from);
        to.common.Copy(from.common);
        to.batter.Copy(from.batter);
        to.runner.Copy(from.runner);
        to.defense.Copy(from.defense);
        to.catcher.Copy(from.catcher);
    }

    public static void Copy(this PlayerPartsCommon to, PlayerPartsCommon from) => CopyFields(to, from);
    public static void Copy(this PlayerPartsBatter to, PlayerPartsBatter from) => CopyFields(to, from);
    public static void Copy(this PlayerPartsRunner to, PlayerPartsRunner from) => CopyFields(to, from);
    public static void Copy(this PlayerPartsDefense to, PlayerPartsDefense from) => CopyFields(to, from);
    public static void Copy(this PlayerPartsCatcher to, PlayerPartsCatcher from) => CopyFields(to, from);

    static void CopyFields<T>(T to, T from)
    {
        // GetFields returns public fields, inherited ones included, so the gloves declared in
        // DefenseGloves are copied as well. Readonly fields are skipped, which is why the groups
        // need their own calls.
        foreach (var field in typeof(T).GetFields())
            if (!field.IsInitOnly) field.SetValue(to, field.GetValue(from));
    }
}
