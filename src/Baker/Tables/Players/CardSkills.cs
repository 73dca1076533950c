using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>Chooses the skills of a card: those that suit the player. Better kinds of cards have more of them.</summary>
static class CardSkills
{
    const int Places = 5;

    public static int[] Of(Card card, IReadOnlyList<SkillLine> skills, int count)
    {
        // A player has the same skills on all his cards. Chance only decides between skills that suit him equally well.
        var liked = skills.Where(skill => skill.IsPitching == card.IsPitcher && !(skill.Suits is ["catcher"] && card.Position != PlayerPosition.C))
            .Select(skill => (skill.Id, Worth: skill.Suits.Count(suit => Goes(card, suit)) * 2 + new Chance((ulong)(card.Player.No * 1000 + skill.Id)).Range(0, 1.9f)))
            .OrderByDescending(static skill => skill.Worth).Select(static skill => skill.Id).ToList();
        var own = new int[Places];
        for (int i = 0; i < count; i++) own[i] = liked[i];
        return own;
    }

    public static bool IsKnown(string suit) => suit is "any" or "starter" or "reliever" or "closer" or "catcher" or "infield" or "outfield" || Abilities.Styles.ContainsKey(suit);

    static bool Goes(Card card, string suit) => suit switch
    {
        "any" => false,
        "starter" => card.Position == PlayerPosition.SP,
        "reliever" => card.Position == PlayerPosition.RP,
        "closer" => card.Position == PlayerPosition.CP,
        "catcher" => card.Position == PlayerPosition.C,
        "infield" => card.Position is >= PlayerPosition.FB and <= PlayerPosition.SS,
        "outfield" => card.Position is >= PlayerPosition.LF and <= PlayerPosition.RF,
        _ => card.Player.Is(suit),
    };
}
