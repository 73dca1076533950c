/*
 * Gives recipes their name and description as texts, fetched again on each read.
 */
namespace Ballclub;

public static class StuffMakingTexts
{
    extension(StuffMakingData recipe)
    {
        public string nameString => Manage.Utility.GetString(recipe.name);
        public string descString => Manage.Utility.GetString(recipe.desc);
    }
}
