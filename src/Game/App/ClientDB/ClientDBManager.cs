namespace Ballclub;

public enum EClientDB { TestDB, InGameMissionDB, total }

/// <summary>Returns the name of the setting in which a store keeps one of its values.</summary>
public delegate string GenerateKeyHandler(string uniqueKey, string key);

/// <summary>A store: a set of values that one part of the game keeps on this device. Each store decides what the flag means.</summary>
public interface IClientDB
{
    event GenerateKeyHandler genkey;
    void Load(int flag);
    void Save(int flag);
    void Clear(int flag);
    void Apply(DBBase record, int flag);
    void Apply(IReadOnlyList<DBBase> records, int flag);
    void OverLay(DBBase record, int flag);
}

/// <summary>All stores of this device. Calls for a slot without a store do nothing.</summary>
public sealed partial class ClientDBManager : Singleton<ClientDBManager>
{
    readonly IClientDB?[] db = new IClientDB?[(int)EClientDB.total];

    ClientDBManager() => db[(int)EClientDB.TestDB] = new TestDB(nameof(TestDB), GenerateKey);

    public static string GenerateKey(string uniquekey, string key) => $"{uniquekey}_{key}";

    public bool IsValid(EClientDB slot) => (uint)slot < (uint)db.Length;
    public IClientDB? GetDB(EClientDB slot) => IsValid(slot) ? db[(int)slot] : null;

    public void Load(int flag) => All(d => d.Load(flag));
    public void Save(int flag) => All(d => d.Save(flag));
    public void Clear(int flag) => All(d => d.Clear(flag));

    void All(Action<IClientDB> call)
    {
        foreach (var store in db)
            if (store != null) call(store);
    }

    public void Load(EClientDB slot, int flag) => GetDB(slot)?.Load(flag);
    public void Save(EClientDB slot, int flag) => GetDB(slot)?.Save(flag);
    public void Clear(EClientDB slot, int flag) => GetDB(slot)?.Clear(flag);
    public void Apply(EClientDB slot, DBBase record, int flag) => GetDB(slot)?.Apply(record, flag);
    public void Apply(EClientDB slot, IReadOnlyList<DBBase> records, int flag) => GetDB(slot)?.Apply(records, flag);
}
