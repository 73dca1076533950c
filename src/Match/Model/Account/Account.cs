namespace Ballclub.User;

/// <summary>The account that has signed in.</summary>
public sealed class Account(int accountID = 0, string? accountName = "", long accountExp = 0)
{
    public int accountID { get; set; } = accountID;
    /// <summary>The name of its team. Null after the account has signed out.</summary>
    public string? accountName { get; set; } = accountName;
    public long accountExp { get; set; } = accountExp;
    /// <summary>The rating that the server had at the sign-in.</summary>
    public int accountRating { get; set; }
    /// <summary>The emblem that the account uses.</summary>
    public int accountBadgeID { get; set; }

    public int accountLevel => TeamLevelTBL.GetLevelByExp(accountExp);

    public void SetExp(long exp) => accountExp = exp;

    /// <summary>Rating and emblem are kept until the next sign-in brings new ones.</summary>
    public void Reset() => (accountID, accountName, accountExp) = (0, null, 0);
}
