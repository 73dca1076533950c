namespace Ballclub;

/// <summary>Something that adds to the rating of a card, a roster or the team.</summary>
public interface IRating
{
    int GetRating();
}
