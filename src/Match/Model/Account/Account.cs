namespace Ballclub.User;

/// <summary>Who has signed in.</summary>
public sealed class Account(int accountID = 0, string? accountName = "", long accountExp = 0)
{
    public int accountID { get; set; } = accountID;
    /// <summary>The team's name; none once the account has been signed out.</summary>
    public string? accountName { get; set; } = accountName;
    public long accountExp { get; set; } = accountExp;
    /// <summary>As the server had it at the sign-in.</summary>
    public int accountRating { get; set; }
    /// <summary>The emblem that the account wears.</summary>
    public int accountBadgeID { get; set; }

    public int accountLevel => TeamLevelTBL.GetLevelByExp(accountExp);

    public void SetExp(long exp) => accountExp = exp;

    /// <summary>Rating and badge stay until the next sign-in brings its own.</summary>
    public void Reset() => (accountID, accountName, accountExp) = (0, null, 0);
}
