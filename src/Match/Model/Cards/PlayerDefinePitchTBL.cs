namespace Ballclub;

public sealed class PlayerDefinePitchTBL : KeyedTable<PlayerDefinePitchTBL, PlayerDefinePitch>
{
    PlayerDefinePitchTBL() { }
    protected override string KeyWord => "player";

    /// <summary>A pitcher's empty places hold 0: no pitch, and nothing to report.</summary>
    public static new PlayerDefinePitch? GetData(int tID) =>
        tID < 1 ? null : KeyedTable<PlayerDefinePitchTBL, PlayerDefinePitch>.GetData(tID);
}
