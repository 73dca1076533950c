/*
 * Declares the keyed tables for team upgrades, emblems and uniforms, which take their storage and
 * lookup from KeyedTable and mainly supply their own key words.
 */
namespace Ballclub;

public sealed class TeamUpgradeTBL : KeyedTable<TeamUpgradeTBL, TeamUpgradeData>
{
    TeamUpgradeTBL() { }

    protected override string KeyWord => "TeamUpgradeData ID ";
}

public sealed partial class TeamBadgeTBL : KeyedTable<TeamBadgeTBL, TeamBadgeData>
{
    TeamBadgeTBL() { }

    /// <summary>
    /// The table's name says emblem where the class says badge.
    /// </summary>
    protected override string Name => "TeamEmblemTBL";
    protected override string KeyWord => "emblemID";
}

public sealed partial class UniformListTBL : KeyedTable<UniformListTBL, UniformListData>
{
    UniformListTBL() { }

    protected override string KeyWord => "TID";

    public override string ToString() => Name;
}
