using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub.Vell.Model;

/// <summary>
/// A cache for what players, parks and skies are made of. Each object is loaded once and found by its key, which is mostly
/// its file name. An object that is still in use survives when its table is emptied.
/// </summary>
public static partial class Resource
{
    public enum CacheType { Font, Model, Shader, Texture, Material, Animation, Max }

    static readonly CacheManager cacheMgr = new();

    static Resource() => AssetLoader.Destroyed += cacheMgr.Clear;

    public static CacheTable FontTable => cacheMgr[CacheType.Font];
    public static CacheTable ModelTable => cacheMgr[CacheType.Model];
    public static CacheTable ShaderTable => cacheMgr[CacheType.Shader];
    public static CacheTable TextureTable => cacheMgr[CacheType.Texture];
    public static CacheTable MaterialTable => cacheMgr[CacheType.Material];
    public static CacheTable AnimationTable => cacheMgr[CacheType.Animation];

    public sealed class CacheManager
    {
        readonly CacheTable[] tables = [.. Enumerable.Range(0, (int)CacheType.Max).Select(static type => new CacheTable(type, 16))];

        public CacheTable this[CacheType type] => tables[(int)type];

        public void Clear()
        {
            foreach (var table in tables) table.Clear();
        }
    }

    public sealed partial class CacheTable(int type, int capacity)
    {
        const string tag = "[M.RESC][CACHE]";
        readonly Dictionary<object, object> table = new(capacity);

        public CacheType Type => (CacheType)type;

        /// <summary>
        /// Adds an object. Returns false if the key is taken: the first object stays, whatever <paramref name="check"/> says.
        /// </summary>
        public bool Add(object key, object value, bool check) => table.TryAdd(key, value);

        public void Remove(object key) => table.Remove(key);
        public int Count() => table.Count;
        public void Clear() => table.Clear();

        /// <summary>Returns null if the key is missing, or if its object has another type.</summary>
        public T? Find<T>(object key) where T : class => table.GetValueOrDefault(key) as T;

        /// <summary>Returns a copy that can be changed without changing the cached object.</summary>
        public T? Clone<T>(object key) where T : class
        {
            object? copy = Find<T>(key) switch
            {
                SceneObject model => model.Copy(),
                Material material => material.Copy(),
                // Objects of all other types can't be changed, so they are shared.
                var same => same,
            };
            if (copy == null) Log.Error(tag, "resource clone failed! : {0}", key);
            return copy as T;
        }

        public T? Load<T>(string? path, string? file, bool log) where T : class => Load<T>(file ?? "", path, file, log);

        /// <summary>Failures aren't remembered, so the next call tries again.</summary>
        public T? Load<T>(object key, string? path, string? file, bool log) where T : class
        {
            if (table.TryGetValue(key, out var known)) return known as T;
            (path, file) = (path ?? "", file ?? "");
            if (AssetManager.Inst.LoadAsset<T>(path, file) is { } loaded)
            {
                Add(key, loaded, false);
                return loaded;
            }
            if (log) Log.Error(tag, "resource load failed! : {0}, {1}", path, file);
            return null;
        }
    }
}
