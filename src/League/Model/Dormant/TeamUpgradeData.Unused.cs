/*
 * Lets other code replace the rating of a loaded upgrade row.
 */
namespace Ballclub;

public sealed partial class TeamUpgradeData
{
    public void SetRating(int rating) => this.rating = rating;
}
