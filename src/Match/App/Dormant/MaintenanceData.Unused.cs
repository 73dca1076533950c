namespace Ballclub.CFG;

/// <summary>The address of the game's page in each app shop.</summary>
public sealed class MarketData
{
    public sealed class Market
    {
        public service.Market market;
        public string uri = "";
    }

    public List<Market> marketList = [];

    public string getUri(service.Market market) => marketList.Find(m => m.market == market)?.uri ?? "";
}

/// <summary>Players who may sign in while the game is closed to everybody else.</summary>
public sealed class WhiteListData
{
    public List<string> whiteList = [];

    public bool isOK(string key) => whiteList.Contains(key);
    public void Add(string key) => whiteList.Add(key);
}

/// <summary>The end of the maintenance, and the text about it in each language.</summary>
public sealed class MaintenanceData
{
    public sealed class Maintenance
    {
        public int language;
        public string text = "";
    }

    /// <summary>The end of the maintenance in UTC, as yyyyMMddHHmmss.</summary>
    public string utc_time = "";
    public List<Maintenance> maintanceList = [];

    /// <summary>Seconds until the end of the maintenance, below 0 after it.</summary>
    public double getRemainSecond() =>
        (DateTime.ParseExact(utc_time, "yyyyMMddHHmmss", null) - Platform.Flow.Time.Utc).TotalSeconds;

    public string getText(int language) => maintanceList.Find(m => m.language == language)?.text ?? "";
    public void Time(string t) => utc_time = t;
    public void Add(Maintenance entry) => maintanceList.Add(entry);
}
