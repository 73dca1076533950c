/*
 * Turns lineup slots and positions into short labels, and answers questions about the one selected
 * player, which is shared static state.
 */
namespace Ballclub.TeamManage.App;

public static partial class Utility
{
    /// <summary>
    /// Indexed by lineup slot: 0 to 4 are the first label, 10 is the last. Any other slot shows
    /// "--".
    /// </summary>
    static readonly string[] pitcherNames = ["선발", "선발", "선발", "선발", "선발", "필승조", "승리조", "추격조", "패전조", "셋업", "마무리"];
    /// <summary>
    /// Must keep the order of PlayerPosition from C to RF, because the index is the distance from
    /// C: C gives 0, RF gives 7. DH has its own case, and everything else is labelled as a
    /// substitute.
    /// </summary>
    static readonly string[] fielderNames = ["C", "1B", "2B", "3B", "SS", "LF", "CF", "RF"];
    public static int selectUID => selPlayer?.uniqueID ?? 0;
    public static bool isSelPlayer => selPlayer != null;
    public static bool IsChangeOtherScene => isSelPlayer;
    public static void ClearSelPlayer() => selPlayer = null;
    public static string GetLineupItemPitcherName(int slotIndex) => (uint)slotIndex < (uint)pitcherNames.Length ? pitcherNames[slotIndex] : "--";

    public static string GetLineupItemBatterName(PlayerPosition position) => position switch
    {
        PlayerPosition.DH => "DH",
        >= PlayerPosition.C and <= PlayerPosition.RF => fielderNames[position - PlayerPosition.C],
        _ => Manage.Utility.GetString(TextId.SUB),
    };

    public static string? GetLineupItemBatterPositionName(PlayerPosition position) =>
        position == PlayerPosition.Max ? Manage.Utility.GetPositionName(position) : Manage.Utility.GetPositionNameENG(position);
}
