namespace Ballclub.Tests;

/// <summary>Reads parts of the messages that follow a sign-in.</summary>
static class LoadedData
{
    /// <summary>The account's money, from the first of the six messages.</summary>
    public static (int Gold, int Cash) ReadMoney(this PacketRead account) => ClubOwned.Read(account) is var club ? (club.Gold, club.Cash) : default;

    /// <summary>The notices with their kinds, their numbers or items, and their seconds.</summary>
    public static List<(NType Kind, int Key, int Seconds)> ReadNotices(this PacketRead notices) =>
        [.. Enumerable.Range(0, notices.ReadUInt16()).Select(_ => ((NType)notices.ReadByte(), notices.ReadInt32(), notices.ReadInt32()))];
}
