namespace Ballclub
{
    /// <summary>The user's ranked matches.</summary>
    public sealed class PvpMatchManager : Singleton<PvpMatchManager>
    {
        PvpMatchManager() { }

        public Pvp.SetInfo info { get; private set; } = new();

        public void Initialize() => info = new Pvp.SetInfo();
        public void Destroy() => info = new Pvp.SetInfo();
    }
}

namespace Ballclub.Pvp
{
    /// <summary>How the user stands, and what he may still play.</summary>
    public sealed class SetInfo
    {
        public int ticketCount { get; private set; }

        public void SetTicker(int count) => ticketCount = count;
        public void AddTicket(int count) => ticketCount += count;
    }
}
