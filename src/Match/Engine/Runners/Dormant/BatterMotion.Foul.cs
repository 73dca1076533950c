namespace Ballclub;

public sealed partial class BatterMotion
{
    /// <summary>The swing of a foul, whatever the count.</summary>
    public static batter_swing GetFoulSwingType(bool isBunt) => isBunt ? batter_swing.bunt_foul : batter_swing.foul;
}
