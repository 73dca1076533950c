/*
 * Chooses the texts for languages, tiers and the deletion of an account, and fetches them through
 * GetString.
 */
namespace Ballclub.Manage;

public static partial class Utility
{
    public static string GetLanguageName(Registry.LanguageType language) => GetString(language switch
    {
        Registry.LanguageType.KOR => TextId.LanguageKorean,
        Registry.LanguageType.CHI => TextId.LanguageEnglish,
        _ => 0,
    });

    /// <summary>
    /// Grades count from 1 but the array from 0, so grade 1 reads Tiers[0] and grade 5 reads
    /// Tiers[4]. Any other grade asks for text 0 and doesn't touch the array.
    /// </summary>
    public static string GetTierNameByGrade(int grade) => GetString(grade is >= 1 and <= 5 ? TextId.Tiers[grade - 1] : 0);
    public static string GetWithdrawalComment() => GetString(TextId.DeleteMyAccount);

    public static string GetWithdrawalText()
    {
        UIColor plain = new(149, 210, 255), warning = new(255, 0, 0);
        // The empty strings become blank lines between the three blocks of text.
        return string.Join('\n', plain.ToString(TextId.DeletingYourAccountErases), warning.ToString(TextId.EverythingForGood), "",
            GetString(TextId.PlayersItemsAndMoney), GetString(TextId.RecordsRankingsAndRewards), "",
            GetString(TextId.NothingCanBeRestoredAfterwards), GetString(TextId.PurchasesAreNotRefunded), GetString(TextId.YouMayCreateANewAccount), GetString(TextId.DoYouWantToGo));
    }
}
