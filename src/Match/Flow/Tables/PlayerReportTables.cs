/*
 * Keeps report rows for batters and pitchers in separate keyed tables, although both use the same
 * key word, player.
 */
namespace Ballclub;

public sealed class PlayerReportBatterTBL : KeyedTable<PlayerReportBatterTBL, PlayerReportBatterData>
{
    PlayerReportBatterTBL() { }

    protected override string KeyWord => "player";
}

public sealed class PlayerReportPitcherTBL : KeyedTable<PlayerReportPitcherTBL, PlayerReportPitcherData>
{
    PlayerReportPitcherTBL() { }

    protected override string KeyWord => "player";
}
