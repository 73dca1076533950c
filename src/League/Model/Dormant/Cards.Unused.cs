/*
 * Adds small helpers to card tables; the two Equals overloads test whether a level lies in a span,
 * with both ends included.
 */
namespace Ballclub;

public sealed partial class PlayerDefineEnchantData
{
    public bool Equals(int level) => min <= level && level <= max;
}

public sealed partial class PlayerDefineLevelData
{
    public bool Equals(int level) => min <= level && level <= max;
}

public sealed partial class PlayerPitchStat
{
    public bool isHaveStat => IsHaveStat();
}

public sealed partial class SkillData
{
    public void SetRating(int rating) => this.rating = rating;
}
