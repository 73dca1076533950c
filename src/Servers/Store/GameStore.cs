using Ballclub.Platform.Base;

namespace Ballclub.Servers.Store;

/// <summary>
/// Stores the accounts and everything they own. It also stores who is signed in, and the last messages to each player. So they
/// arrive even if the connection or this process breaks down.
/// </summary>
/// <param name="agreed">
/// A hash of everything that must be the same on clients and servers. If it has changed since a player signed in, he must sign in
/// again, which updates his client.
/// </param>
public sealed class GameStore(string file, string agreed = "") : IDisposable
{
    public Database Db { get; } = new(file, Schema.Migrations);

    /// <summary>The numbers that prove a sign-in, and how many messages have been sent since.</summary>
    internal sealed record Session(int GameToken, int LoginToken, long Sent);

    internal sealed record Kept(long Number, ushort PacketType, byte[] Body);

    internal Session? FindSession(long account) => Db.Row(
        "SELECT game_token, login_token, sent FROM session JOIN account ON id = account WHERE account = ?1 AND NOT blocked AND agreed = ?2",
        r => new Session(r.GetInt32(0), r.GetInt32(1), r.GetInt64(2)), account, agreed);

    /// <summary>Begins a new session. Old messages are deleted, as the client now loads all data anyway.</summary>
    internal void BeginSession(long account, int gameToken, int loginToken, long sent)
    {
        Db.Run("DELETE FROM outbox WHERE account = ?1", account);
        Db.Run("INSERT OR REPLACE INTO session VALUES (?1, ?2, ?3, ?4, ?5)", account, gameToken, loginToken, sent, agreed);
    }

    /// <summary>Continues a session on another connection. The old numbers are no longer valid.</summary>
    internal void MoveSession(long account, int gameToken, int loginToken) =>
        Db.Run("UPDATE session SET game_token = ?2, login_token = ?3 WHERE account = ?1", account, gameToken, loginToken);

    internal void Keep(long account, Kept message)
    {
        Db.Run("INSERT INTO outbox VALUES (?1, ?2, ?3, ?4)", account, message.Number, message.PacketType, message.Body);
        Db.Run("UPDATE session SET sent = ?2 WHERE account = ?1", account, message.Number);
    }

    /// <summary>Deletes messages that have surely arrived.</summary>
    internal void Settle(long account, long upTo) => Db.Run("DELETE FROM outbox WHERE account = ?1 AND number <= ?2", account, upTo);

    internal List<Kept> Unsettled(long account) => Db.Rows(
        "SELECT number, packet_type, body FROM outbox WHERE account = ?1 ORDER BY number",
        r => new Kept(r.GetInt64(0), (ushort)r.GetInt32(1), (byte[])r[2]), account);

    /// <summary>The most sessions that are deleted at once, so that nobody has to wait.</summary>
    const int MostForgotten = 1000;

    /// <summary>
    /// Deletes the sessions and messages of players who haven't come since a day of the league and aren't
    /// connected. They must sign in again.
    /// </summary>
    internal void ForgetSessions(int before, Predicate<long> isThere)
    {
        try
        {
            Db.Transact(() =>
            {
                var old = Db.Rows("SELECT account FROM session JOIN account ON id = account WHERE seen > 0 AND seen < ?1 LIMIT ?2",
                    static r => r.GetInt64(0), before, MostForgotten);
                foreach (long account in old)
                {
                    if (isThere(account)) continue;
                    Db.Run("DELETE FROM outbox WHERE account = ?1", account);
                    Db.Run("DELETE FROM session WHERE account = ?1", account);
                }
            });
        }
        catch (Exception e) when (DiskFaults.Of(e) is not Publishing.DiskFault.None) { Log.Warning($"old sessions stay: {e.Message}"); }
    }

    public void Dispose() => Db.Dispose();
}
