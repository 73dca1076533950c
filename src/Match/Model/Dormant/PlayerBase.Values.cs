namespace Ballclub;

// Values of a card that cards don't hold: they have their step as a number, and the match counts what a pitcher has left.
public sealed partial class PlayerBase
{
    /// <summary>An enchant step with the points towards the next one.</summary>
    public struct Enchant
    {
        public const int enchantMaxPoint = 100_000_000;

        public int enchant { get; private set; }
        public int point;

        public static Enchant init => new() { enchant = 1 };

        /// <summary>The next step can't fail.</summary>
        public readonly bool isSafeness => point >= enchantMaxPoint;
        /// <summary>Of 100, in hundredths that are cut off.</summary>
        public readonly float pointPercent => GetPercent(point);

        public void SetEnchant(int value) => enchant = Math.Max(1, value);
        public static float GetPercent(int point) => point / 10000 * 0.01f;
    }

    /// <summary>What a player has used up today, and what is left of the days before.</summary>
    public struct Stamina
    {
        public float useStamina { get; private set; }
        public float accFatigue { get; private set; }

        public void Calc(float limit, float used, float fatigue) => (useStamina, accFatigue) = (Math.Clamp(useStamina + used, 0, Math.Max(0, limit)), fatigue);
    }
}
