/*
 * Tells whether there are chapters, which Initialize loads and Destroy clears.
 */
namespace Ballclub;

public sealed partial class CampaignManager
{
    public bool isValid => lstChapter.Count > 0;
}
