using System.Numerics;
using System.Reflection;
using System.Text;
using Raylib_cs;

namespace Ballclub.Desktop.Space;

/// <summary>A shader program from the folder "Shaders". Its values stay set until they are changed.</summary>
sealed unsafe class GpuProgram
{
    readonly uint id;
    readonly Dictionary<string, int> places = [];

    /// <param name="name">The files NAME.vert and NAME.frag. The text of "common.glsl" is put before both.</param>
    /// <param name="defines">Lines before everything, such as "#define BONES 40".</param>
    /// <param name="colouring">Lines at the beginning of NAME.frag only. Derivatives between pixels are only allowed there.</param>
    public GpuProgram(string name, string defines = "", string colouring = "")
    {
        fixed (byte* vertex = Stage(name + ".vert", defines))
        fixed (byte* fragment = Stage(name + ".frag", $"{defines}\n{colouring}")) id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        if (id == 0 || id == Rlgl.GetShaderIdDefault()) throw new InvalidOperationException($"shader '{name}' doesn't compile; the log says why");
    }

    static byte[] Stage(string file, string defines) =>
        Encoding.UTF8.GetBytes($"#version 330\n{defines}\n{Text("common.glsl")}\n{Text(file)}\0");

    internal static string Text(string file)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file) ?? throw new FileNotFoundException($"no shader file '{file}'");
        return new StreamReader(stream).ReadToEnd();
    }

    public void Use() => Rlgl.EnableShader(id);

    void Set(string name, void* value, ShaderUniformDataType type, int count)
    {
        if (!places.TryGetValue(name, out int at))
        {
            fixed (byte* text = Encoding.UTF8.GetBytes(name + "\0")) at = Rlgl.GetLocationUniform(id, (sbyte*)text);
            places[name] = at;
        }
        if (at >= 0) Rlgl.SetUniform(at, value, (int)type, count);
    }

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float, 1);
    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2, 1);
    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3, 1);
    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);
    public void Set(string name, View.Rows rows) => Set(name, &rows, ShaderUniformDataType.Vec4, 4);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    public void Texture(string name, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(name, &slot, ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(0);
    }
}
