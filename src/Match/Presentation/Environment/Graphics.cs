using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Model;

public static partial class Graphics
{
    public const int shaderVersion = 1;
    public static Graphics.EnvSetting? setting { get; set; }
    public static int quality { get; set; }
    public static int weather { get; set; }
    public static int period { get; private set; }
    public static void Register(Graphics.EnvSetting obj) { }
    public static void Remove() { }
    public static void Search() { }
    public static void Change(int step, float chgTime, bool force) { }
    public static void SetQuality(int v) { }
    public static void SetWeather(int v) { }
    public static void SetShaderQuality(int sq) { }
    public static bool SetMaterial(Material? mtrl, ShaderProperty? shProp, Graphics.ShaderMaterial? shMtrl) => default!;
    public partial class EnvKey
    {
        public int key;
        public EnvKey() { }
        public EnvKey(int key) { }
        public EnvKey(int quality, int weather, int period, int time) { }
        public int quality { get; private set; }
        public int weather { get; private set; }
        public int period { get; private set; }
        public int time { get; private set; }
        public string keyString { get; private set; } = "";
        public string keyStringEx { get; private set; } = "";
        public static int MakeKey(int quality, int weather, int period, int time) => default!;
        public static int MaskKey(Graphics.EnvKey key) => default!;
        public static int MaskKey(int quality, int weather, int period, int time) => default!;
        public static T? Find<T>(int dataKey, List<T>? datas) where T : Graphics.EnvKey => default!;
        public static T? Find<T>(Graphics.EnvKey dataKey, List<T>? datas) where T : Graphics.EnvKey => default!;
        public static bool Build<T>(Graphics.EnvKey setupKey, ref List<T> datas, Func<int, T?>? func) where T : Graphics.EnvKey => default!;
    }
    public sealed partial class EnvSetting
    {
        public Graphics.EnvKey cfgKey = default!;
        public int quality;
        public int weather;
        public List<Graphics.EnvSetting.TimeStep> timeSteps = [];
        public Graphics.EnvSetter[]? setters;
        public int stepIndex;
        public Graphics.EnvSetting.TimeStep? this[int step] { get => default!; set { } }
        public int stepCount { get; private set; }
        public Graphics.EnvSetting.TimeStep? stepObject { get; private set; }
        public void Search() { }
        public bool Apply(int step, float change, bool force) => default!;
        public bool Update(float deltaTime) => default!;
        public sealed partial class TimeStep
        {
            public float keyTime, changeTime;
            public int period;
            public int timeKey { get; private set; }
            public float lerpValue { get; private set; }
        }
    }
    public abstract partial class EnvSetter : Component
    {
        public virtual void Setting(int key) { }
        public virtual void Setting(int key, float lerp, float changeTime) { }
        public virtual void Changing(float deltaTime) { }
    }
    public abstract partial class DataTable<T> : Graphics.EnvKey where T : Graphics.EnvKey, new()
    {
        public int mask;
        public List<T> datas = [];
        public virtual void xLerp(ref T result, T a, T b, float t) { }
        public virtual void xCopy(ref T result, T a) { }
        public bool Build(Graphics.EnvKey setupKey, T? def) => default!;
        public bool Bring(int setkey, float lerp, ref T? data) => default!;
    }
    public abstract partial class DataLerp<T>
    {
        public T? str, end;
        public float sec, ing;
        public float lerp { get; private set; }
        public bool isActive { get; private set; }
        public virtual void xLerp(ref T result, T a, T b, float t) { }
        public virtual void xCopy(ref T result, T a) { }
        public bool Active(T? str, T? end, float sec) => default!;
        public void Update(float delta, ref T data) { }
    }
    public sealed partial class ShadowData : Graphics.EnvKey
    {
        public Colour color = default!;
    }
    public sealed partial class ShadowTable : Graphics.DataTable<Graphics.ShadowData>
    {
    }
    public sealed partial class ShadowLerp : Graphics.DataLerp<Graphics.ShadowData>
    {
    }
    public sealed partial class Active : Graphics.EnvKey
    {
        public bool inactive;
        public bool active { get; private set; }
    }
    public sealed partial class ActiveTable : Graphics.DataTable<Graphics.Active>
    {
    }
    public partial interface IActive
    {
        bool GetActive();
        void SetActive(bool value, float chgTime);
        void Update(float deltaTime);
    }
    public sealed partial class ObjectActive : Graphics.DataLerp<bool>, Graphics.IActive
    {
        public ObjectActive(SceneObject? go) { }
        public bool GetActive() => default!;
        public void SetActive(bool value, float chgTime) { }
        public void Update(float deltaTime) { }
    }
    public sealed partial class ReceiveShadows : Graphics.DataLerp<bool>, Graphics.IActive
    {
        public ReceiveShadows(SceneObject? go) { }
        public bool GetActive() => default!;
        public void SetActive(bool value, float chgTime) { }
        public void Update(float deltaTime) { }
    }
    public partial class ShadowObject : Graphics.IActive
    {
        public static Graphics.ShadowData tblData = default!;
        public ShadowObject(SceneObject? go, bool sharedMtrl) { }
        public SceneObject? go { get; private set; }
        public bool active { get; private set; }
        public bool isValid { get; private set; }
        public void SetShadow(float chgTime) { }
        public void Refresh(float deltaTime) { }
        public bool GetActive() => default!;
        public void SetActive(bool value, float chgTime) { }
        public void Update(float deltaTime) { }
    }
    public enum shaderQuality { _High = 250, _Medium = 200, _Low = 100 }
    public sealed partial class ShaderMaterial
    {
        public readonly string?[] textures = [];
        public readonly Colour[] colors = [];
        public readonly float[] values = [];
    }
}
