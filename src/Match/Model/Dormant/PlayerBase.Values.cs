namespace Ballclub;

// Values that cards don't use: their enchant step is a plain number, and the match counts a pitcher's stamina.
public sealed partial class PlayerBase
{
    /// <summary>An enchant step, with the points that have been collected for the next one.</summary>
    public struct Enchant
    {
        public const int enchantMaxPoint = 100_000_000;

        public int enchant { get; private set; }
        public int point;

        public static Enchant init => new() { enchant = 1 };

        /// <summary>True if the next step can't fail.</summary>
        public readonly bool isSafeness => point >= enchantMaxPoint;
        /// <summary>The points in percent, cut off after two decimals.</summary>
        public readonly float pointPercent => GetPercent(point);

        public void SetEnchant(int value) => enchant = Math.Max(1, value);
        public static float GetPercent(int point) => point / 10000 * 0.01f;
    }

    /// <summary>The stamina that a player has used today, and his fatigue from earlier days.</summary>
    public struct Stamina
    {
        public float useStamina { get; private set; }
        public float accFatigue { get; private set; }

        public void Calc(float limit, float used, float fatigue) => (useStamina, accFatigue) = (Math.Clamp(useStamina + used, 0, Math.Max(0, limit)), fatigue);
    }
}
