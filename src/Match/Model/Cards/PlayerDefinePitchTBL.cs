namespace Ballclub;

public sealed class PlayerDefinePitchTBL : KeyedTable<PlayerDefinePitchTBL, PlayerDefinePitch>
{
    PlayerDefinePitchTBL() { }
    protected override string KeyWord => "player";

    /// <summary>An empty place in a pitcher's repertoire has the number 0, which isn't an error.</summary>
    public static new PlayerDefinePitch? GetData(int tID) =>
        tID < 1 ? null : KeyedTable<PlayerDefinePitchTBL, PlayerDefinePitch>.GetData(tID);
}
