namespace Ballclub.Tests;

/// <summary>Parts of what a sign-in brings, as tests need them.</summary>
static class LoadedData
{
    /// <summary>The account's money, out of the first of the six messages.</summary>
    public static (int Gold, int Cash) ReadMoney(this PacketRead account) => ClubOwned.Read(account) is var club ? (club.Gold, club.Cash) : default;

    /// <summary>What is marked as new: its number or thing, and its seconds.</summary>
    public static List<(NType Kind, int Key, int Seconds)> ReadNotices(this PacketRead notices) =>
        [.. Enumerable.Range(0, notices.ReadUInt16()).Select(_ => ((NType)notices.ReadByte(), notices.ReadInt32(), notices.ReadInt32()))];
}
