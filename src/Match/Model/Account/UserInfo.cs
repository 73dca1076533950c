namespace Ballclub;

/// <summary>The account that has signed in, as the server has last described it.</summary>
public sealed partial class UserInfo : Singleton<UserInfo>, IRating
{
    UserInfo() { }

    public User.Account account { get; private set; } = new();
    public GameMoney accountMoney { get; private set; } = new();
    /// <summary>How often the team's name was changed; the first time is free.</summary>
    public int nameChangeCount { get; private set; }
    /// <summary>Number of the roster that the user plays with.</summary>
    public byte selectRosterNo { get; private set; }
    public DateTime createDate { get; private set; }

    /// <summary>How many cards can be combined at once. Then, in percent, what upgrades add to the points and take off the cost.</summary>
    public int combineSlotCount { get; private set; }
    public int combineBonusRatio { get; private set; }
    public int combineCostReduceRatio { get; private set; }

    public int nextLoginSecond { get; private set; }
    /// <summary>When the client has to report to the server for the new day.</summary>
    public ExpireTimer tNextLogin;
    public int tutorialIDX { get; private set; }
    /// <summary>The last level whose reward has been claimed.</summary>
    public int lastRewardLevel { get; private set; }
    /// <summary>Decides which events the lobby shows.</summary>
    public int userPrivilege { get; private set; }
    public ExpireTimer tPrivilege;

    public static void Initialize() => Inst.Reset();
    public static void Destroy() => Inst.Reset();

    /// <summary>Values that the server sends at every sign-in are left alone.</summary>
    public void Reset()
    {
        account.Reset();
        accountMoney.Reset();
        nameChangeCount = 0;
        combineSlotCount = GameCommonTBL.GetData(GameCommonType.CombineSlotCount);
        combineBonusRatio = GameCommonTBL.GetData(GameCommonType.CombineBonusPointRatio);
        combineCostReduceRatio = 0;
    }

    public void Clear() => (account, accountMoney) = (new User.Account(), new GameMoney());

    public void SetAccountInfo(int accountID, string accountName, long accountExp) =>
        (account.accountID, account.accountName, account.accountExp) = (accountID, accountName, accountExp);

    public int accountID => account.accountID;
    public string? accountName => account.accountName;
    public long accountExp => account.accountExp;
    public int accountLevel => account.accountLevel;
    public int accountBadgeID => account.accountBadgeID;

    public void SetExp(long exp) => account.SetExp(exp);
    public void AddExp(long add) => account.SetExp(account.accountExp + add);
    public void SetTeamBadge(int badgeID) => account.accountBadgeID = badgeID;

    // --- Money. The previous amount is kept, so that a screen can show the change

    public int GetMoney(MoneyType type) => accountMoney.GetValue(type);
    public int gameMoney => GetMoney(MoneyType.Gold);
    public int cash => GetMoney(MoneyType.Cash);

    public void SetMoney(MoneyType type, int value)
    {
        if (accountMoney.InitPrevExchange(type)) accountMoney.SetValue(type, value);
    }

    public void AddMoney(MoneyType type, int value)
    {
        if (accountMoney.InitPrevExchange(type)) accountMoney.AddValue(type, value);
    }

    public void UseMoney(MoneyType type, int value) => AddMoney(type, -value);

    // --- Other values from messages

    public bool IsFreeNameChange => nameChangeCount < 1;
    public void SetNameChangeCount(int count) => nameChangeCount = count;
    public void SetSelectRosterNo(byte rosterNo) => selectRosterNo = rosterNo;
    public void SetCreateDate(double oleDate) => createDate = DateTime.FromOADate(oleDate).ToLocalTime();
    public void SetUserPrivilege(int value) => userPrivilege = value;
    public void SetTutorialIDX(int id) => tutorialIDX = id;
    public bool isTutorial => TutorialStepTBL.GetDicData().ContainsKey(tutorialIDX);
    public void SetLastRewardLevel(int level) => lastRewardLevel = level;

    /// <summary>Waits one second longer, so that the server's day has certainly begun.</summary>
    public void SetNextLoginSecond(int sec)
    {
        nextLoginSecond = sec + 1;
        tNextLogin.Active(nextLoginSecond);
    }

    public void AddCombineSlot(int add) => combineSlotCount += add;
    public void AddCombineBonusRatio(int add) => combineBonusRatio += add;
    public void AddCombineCostReduceRatio(int add) => combineCostReduceRatio += add;

    public int GetRating() => TeamLevelTBL.GetDataByLevel(accountLevel)?.rating ?? 0;
}
