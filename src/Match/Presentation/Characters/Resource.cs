using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub.Vell.Model;

/// <summary>
/// What players, parks and skies are built of, each loaded once and found again by its key, mostly its file name. A table
/// drops its things when it is emptied; whoever uses one keeps it alive.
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

        /// <summary>The first thing under a key stays, checked or not: false when there is one.</summary>
        public bool Add(object key, object value, bool check) => table.TryAdd(key, value);

        public void Remove(object key) => table.Remove(key);
        public int Count() => table.Count;
        public void Clear() => table.Clear();

        /// <summary>None when the key is missing or holds something else.</summary>
        public T? Find<T>(object key) where T : class => table.GetValueOrDefault(key) as T;

        /// <summary>A thing of one's own, to be changed without changing the cached one.</summary>
        public T? Clone<T>(object key) where T : class
        {
            object? copy = Find<T>(key) switch
            {
                SceneObject model => model.Copy(),
                Material material => material.Copy(),
                // Whatever else is cached can't be changed, so all may share it.
                var same => same,
            };
            if (copy == null) Log.Error(tag, "resource clone failed! : {0}", key);
            return copy as T;
        }

        public T? Load<T>(string? path, string? file, bool log) where T : class => Load<T>(file ?? "", path, file, log);

        /// <summary>A failure isn't remembered: the next call tries again.</summary>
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
