/*
 * Keeps members, their ways to sign in and their purchases in an SQLite database, and answers
 * questions about them. Login finds or creates a member and hands out a token; later questions
 * about him carry it, and FindMember turns it back into the member. Changes run through Change, as
 * one transaction under the lock. Those for a signed-in member go through ForMember, which also
 * turns a Refusal into a failed answer. The operator's settings stay outside the database, and
 * Orders reads them from their file at each use.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Ballclub.Publishing;
using Ballclub.Servers.Store;

namespace Ballclub.Servers.Publisher;

/// <summary>
/// Replaces a publisher's services: accounts, linked accounts, push settings, purchases and coupons. The web server calls it on
/// many threads, so one lock protects everything.
/// </summary>
/// <param name="folder">The folder for its database. An operator can add a file "publisher.json", see <see cref="Operator"/>.</param>
public sealed class PublisherService(string folder, IReadOnlyList<StoreItem> items) : IPublisher, IDisposable
{
    /// <summary>A sign-in expires after this many days.</summary>
    const int DaysSignedIn = 30;

    /// <summary>
    /// The key of link allows one member for each pair of kind and device, while a member can have
    /// several links. SQLite fills in purchase.number with rising values, which gives the order of
    /// the purchases. For a coupon, unique_id holds the coupon's number. The second step only adds
    /// indexes, for searches by member and by expiry.
    /// </summary>
    static readonly string[] steps =
    [
        """
        CREATE TABLE member (id TEXT PRIMARY KEY, name TEXT NOT NULL) STRICT;
        CREATE TABLE link (
            kind INTEGER NOT NULL,
            device BLOB NOT NULL,
            member TEXT NOT NULL REFERENCES member,
            PRIMARY KEY (kind, device)
        ) STRICT, WITHOUT ROWID;
        CREATE TABLE sign_in (token BLOB PRIMARY KEY, member TEXT NOT NULL REFERENCES member, until REAL NOT NULL) STRICT;
        CREATE TABLE push (device BLOB PRIMARY KEY, enabled INTEGER NOT NULL, night INTEGER NOT NULL, advertising INTEGER NOT NULL) STRICT;
        CREATE TABLE purchase (
            number INTEGER PRIMARY KEY,
            id TEXT NOT NULL UNIQUE,
            member TEXT NOT NULL REFERENCES member,
            product TEXT NOT NULL,
            unique_id TEXT NOT NULL,
            coupon INTEGER NOT NULL
        ) STRICT;
        CREATE TABLE character (member TEXT PRIMARY KEY REFERENCES member, name TEXT NOT NULL, player TEXT NOT NULL, level TEXT NOT NULL, user_data TEXT NOT NULL) STRICT;
        """,
        """
        CREATE INDEX link_of_member ON link (member);
        CREATE INDEX sign_in_of_member ON sign_in (member);
        CREATE INDEX sign_in_by_end ON sign_in (until);
        CREATE INDEX purchase_of_member ON purchase (member);
        """,
    ];

    /// <summary>
    /// An operator writes this file by hand, so comments and trailing commas are accepted.
    /// </summary>
    static readonly JsonSerializerOptions readable = new(JsonSerializerDefaults.Web) { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    /// <summary>
    /// The same thread can enter this lock again. ForMember and Links need that, since they call
    /// FindMember while they hold it.
    /// </summary>
    readonly Lock gate = new();
    readonly Database db = new(Path.Combine(folder, "publisher.db"), steps);
    readonly string operatorFile = Path.Combine(folder, "publisher.json");

    /// <summary>
    /// Settings that an operator can change while the servers are running. The file is read again at each sign-in. It can close
    /// the game or demand an update, and contains values for the game and the valid coupons with their products.
    /// </summary>
    public sealed record Operator(
        ServiceStatus? Maintenance = null, ServiceStatus? Update = null, Dictionary<string, string>? Config = null, Dictionary<string, string>? Coupons = null);

    /// <summary>
    /// Each access reads the file anew, so a caller that needs two matching values must keep the
    /// result. Without a file, or with one that can't be parsed, the settings are empty: the game
    /// is open and no coupon is valid.
    /// </summary>
    public Operator Orders
    {
        get
        {
            try { return JsonSerializer.Deserialize<Operator>(File.ReadAllText(operatorFile), readable) ?? new(); }
            catch (FileNotFoundException) { return new(); }
            catch (Exception e) when (e is JsonException or IOException)
            {
                Platform.Base.Log.Error($"{operatorFile}: {e.Message}");
                return new();
            }
        }
    }

    /// <summary>When all older accounts were lost; null if they weren't.</summary>
    public DateTime? Lost => db.Lost;

    /// <summary>True if another file has taken the place of the database.</summary>
    public bool IsReplaced => db.IsReplaced;

    /// <summary>True if there was no database before.</summary>
    public bool IsNew => db.IsNew;

    /// <summary>When the database was restored from a copy, so that accounts may be missing; null if it wasn't.</summary>
    public DateTime? Restored => db.Restored;

    // Only hashes of secrets are stored, so that nobody can sign in with what he finds in the file.
    static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));
    /// <summary>
    /// Counts in days, with the time of day as the fraction, so adding 30 means 30 days.
    /// </summary>
    static double Today => DateTime.UtcNow.ToOADate();

    // --- Accounts

    public LoginAnswer Login(LoginQuestion q)
    {
        if (q.Kind is < LoginKind.Guest or > LoginKind.Last || q.Device.Length < 16) return new(LoginResult.Failed, Why: Refused.WayNotOffered);
        // Read once, so that the answer and the status sent with it come from the same state of
        // the file.
        var orders = Orders;
        if (Admits(orders, q.Version) is var answer and not LoginResult.Success)
            return new(answer, Status: answer == LoginResult.Maintenance ? orders.Maintenance : orders.Update);

        // Only faults of the disk become an answer that the client can show. Other exceptions pass
        // through.
        try { return SignIn(q); }
        catch (Exception e) when (DiskFaults.Of(e) is var fault and not DiskFault.None)
        {
            Platform.Base.Log.Error($"nobody can sign in: {e.Message}");
            return new(LoginResult.Failed, Disk: fault);
        }
    }

    LoginAnswer SignIn(LoginQuestion q)
    {
        // 24 random bytes give 48 hexadecimal digits. The database gets only the hash, so the
        // token itself can't be read back later.
        string token = Convert.ToHexString(RandomNumberGenerator.GetBytes(24));
        return Change(() =>
        {
            var device = Hash(q.Device);
            // Looks for this device first, then for the kept one if the client sent it. A member
            // found by either keeps his account, and only if both fail is a new one made.
            if ((MemberOf(q.Kind, device) ?? (q.Kept is { } kept ? MemberOf(q.Kind, Hash(kept)) : null)) is not { } id)
            {
                // Two numbers of six digits make an ID of twelve: 123456 and 789012 give
                // 123456789012, named "Member 9012". Neither half can begin with zero, so the
                // length is constant.
                id = $"{RandomNumberGenerator.GetInt32(100_000, 1_000_000)}{RandomNumberGenerator.GetInt32(100_000, 1_000_000)}";
                db.Run("INSERT INTO member VALUES (?1, ?2)", id, $"Member {id[^4..]}");
                db.Run("INSERT INTO link VALUES (?1, ?2, ?3)", q.Kind, device, id);
            }
            // This only tidies up. FindMember checks the expiry itself, so it ignores old rows
            // that are still here.
            db.Run("DELETE FROM sign_in WHERE until < ?1", Today);
            db.Run("INSERT INTO sign_in VALUES (?1, ?2, ?3)", Hash(token), id, Today + DaysSignedIn);
            string name = db.Value<string>("SELECT name FROM member WHERE id = ?1", id)!;
            return new LoginAnswer(LoginResult.Success, new Member(id, token, q.Kind == LoginKind.Guest ? "" : id, "", name));
        });
    }

    public bool HasMembers()
    {
        lock (gate) return db.Value<long>("SELECT count(*) FROM member") > 0;
    }

    /// <summary>
    /// Takes no lock, so call it only inside Change.
    /// </summary>
    string? MemberOf(int kind, byte[] device) => db.Value<string>("SELECT member FROM link WHERE kind = ?1 AND device = ?2", kind, device);

    /// <summary>
    /// Ends only the sign-in with this token. The member's other sign-ins remain.
    /// </summary>
    public StoreAnswer Logout(MemberQuestion q) => ForMember(q.Token, _ => db.Run("DELETE FROM sign_in WHERE token = ?1", Hash(q.Token)));

    public LoginResult Admits(string version) => Admits(Orders, version);

    /// <summary>
    /// Maintenance goes first, even for an outdated client. An update is demanded from each version
    /// whose name differs from the operator's, newer ones included.
    /// </summary>
    static LoginResult Admits(Operator orders, string version) =>
        orders.Maintenance != null ? LoginResult.Maintenance
        : orders.Update is { } update && update.UpdateVersionName != version ? LoginResult.NeedUpdate
        : LoginResult.Success;

    /// <summary>
    /// An unknown token and an expired one both give null.
    /// </summary>
    public string? FindMember(string token)
    {
        lock (gate) return db.Value<string>("SELECT member FROM sign_in WHERE token = ?1 AND until > ?2", Hash(token), Today);
    }

    public LinksAnswer Links(MemberQuestion q)
    {
        lock (gate) return new([.. db.Rows("SELECT kind FROM link WHERE member = ?1 ORDER BY kind", r => r.GetInt32(0), FindMember(q.Token) ?? "")]);
    }

    public StoreAnswer Link(LinkQuestion q) => ForMember(q.Token, member =>
    {
        // A guest's link is only made by SignIn, never added to an existing member.
        if (q.Kind is <= LoginKind.Guest or > LoginKind.Last) throw new Refusal(Refused.NotLinkable);
        var device = Hash(q.Device);
        // Linking one's own account again is fine.
        if (db.Run("INSERT OR IGNORE INTO link VALUES (?1, ?2, ?3)", q.Kind, device, member) == 0
            && db.Value<long>("SELECT count(*) FROM link WHERE kind = ?1 AND device = ?2 AND member = ?3", q.Kind, device, member) == 0)
            throw new Refusal(Refused.AccountTaken);
    });

    public StoreAnswer DeleteLink(LinkQuestion q) => ForMember(q.Token, member =>
    {
        if (db.Value<long>("SELECT count(*) FROM link WHERE member = ?1", member) < 2) throw new Refusal(Refused.LastWayIn);
        db.Run("DELETE FROM link WHERE member = ?1 AND kind = ?2", member, q.Kind);
    });

    // --- Settings and reports

    public StoreAnswer SetPush(PushQuestion q) => Change(() =>
    {
        // Belongs to the device and not to a member, so no sign-in is needed. New settings replace
        // the old ones.
        db.Run("INSERT OR REPLACE INTO push VALUES (?1, ?2, ?3, ?4)", Hash(q.Device), q.State.Enabled, q.State.Night, q.State.Advertising);
        return new StoreAnswer(StoreResult.Success);
    });

    public StoreAnswer SetCharacter(CharacterQuestion q) => ForMember(q.Token, member =>
        db.Run("INSERT OR REPLACE INTO character VALUES (?1, ?2, ?3, ?4, ?5)", member, q.Name, q.PlayerId, q.Level, q.UserData));

    // --- Store

    public StoreItems Items => new([.. items]);

    public StoreAnswer Buy(BuyQuestion q) => ForMember(q.Token, member =>
    {
        // Both checks come before Book, so a refused purchase leaves no row.
        if (!items.Any(i => i.ProductId == q.ProductId)) throw new Refusal(Refused.NotSold);
        if (q.Declined) throw new Refusal(Refused.PaymentDeclined);
        Book(member, q.ProductId, q.UniqueId, coupon: false);
    });

    public StoreAnswer UseCoupon(CouponQuestion q) => ForMember(q.Token, member =>
    {
        // Capitals and outer spaces don't matter: " abc1 " becomes "ABC1". This form is also
        // stored, so another spelling can't use the coupon twice.
        string number = q.Number.Trim().ToUpperInvariant();
        // Without coupons in the file, or without a match, the value is null and the coupon is
        // refused.
        if (Orders.Coupons?.FirstOrDefault(coupon => coupon.Key.ToUpperInvariant() == number).Value is not { } product) throw new Refusal(Refused.NoSuchCoupon);
        // Counts only this member's purchases, so others can still use the same coupon. The check
        // and the booking share one transaction under the lock, so two questions at once can't
        // both succeed.
        bool isUsed = db.Value<long>("SELECT count(*) FROM purchase WHERE member = ?1 AND coupon = 1 AND unique_id = ?2", member, number) > 0;
        if (isUsed) throw new Refusal(Refused.CouponUsed);
        Book(member, product, number, coupon: true);
    });

    /// <summary>
    /// Gives each purchase a new random ID, even if product and unique ID are repeated. Must run
    /// inside Change.
    /// </summary>
    void Book(string member, string product, string uniqueId, bool coupon) =>
        db.Run("INSERT INTO purchase (id, member, product, unique_id, coupon) VALUES (?1, ?2, ?3, ?4, ?5)",
            Guid.NewGuid().ToString("N"), member, product, uniqueId, coupon);

    public IReadOnlyList<Purchase> Purchases(string member)
    {
        lock (gate)
            return db.Rows("SELECT id, product, unique_id, coupon FROM purchase WHERE member = ?1 ORDER BY number",
                r => new Purchase(r.GetString(0), member, r.GetString(1), r.GetString(2), r.GetBoolean(3)), member);
    }

    // --- One question, one transaction

    sealed class Refusal(Refused why) : Exception($"{why}")
    {
        public Refused Why { get; } = why;
    }

    /// <summary>
    /// The work given to this method uses the database without locking it again.
    /// </summary>
    T Change<T>(Func<T> change)
    {
        lock (gate) return db.Transact(change);
    }

    StoreAnswer ForMember(string token, Action<string> change)
    {
        try
        {
            return Change(() =>
            {
                // The token is checked in the same transaction as the change, so the member can't
                // be signed out in between.
                change(FindMember(token) ?? throw new Refusal(Refused.SignedOut));
                return new StoreAnswer(StoreResult.Success);
            });
        }
        catch (Refusal r)
        {
            // The Refusal has left the transaction as an exception before it becomes an answer
            // here. Other exceptions go on to the caller.
            return new StoreAnswer(StoreResult.Failed, r.Why);
        }
    }

    public void KeepCopy()
    {
        lock (gate) db.KeepCopy();
    }

    internal Task Copying => db.Copying;

    public void Dispose()
    {
        // Waits until a running question has finished with the database.
        lock (gate) db.Dispose();
    }
}
