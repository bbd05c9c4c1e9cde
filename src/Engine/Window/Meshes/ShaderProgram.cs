using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A pair of shaders on the graphics device, which knows its values by name. It is made when it is first used.</summary>
/// <param name="switches">Names that the shaders' text asks for with #ifdef.</param>
sealed unsafe class ShaderProgram(string corners, string pixels, params string[] switches)
{
    readonly Dictionary<string, int> places = [];
    Shader? shader;

    internal void Use() => Rlgl.EnableShader((shader ??= Load()).Id);

    /// <summary>The shaders multiply as we do: the point first.</summary>
    internal void Set(string name, Matrix4x4 value) => Rlgl.SetUniformMatrix(PlaceOf(name), value);

    internal void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    internal void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    internal void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    internal void Set(string name, Color value) => Set(name, &value, ShaderUniformDataType.Vec4);

    internal void Set(string name, Vector4[] values)
    {
        fixed (Vector4* first = values) Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    internal void SetTexture(string name, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
        Set(name, &slot, ShaderUniformDataType.Int);
    }

    void Set(string name, void* value, ShaderUniformDataType type, int count = 1) => Rlgl.SetUniform(PlaceOf(name), value, (int)type, count);

    int PlaceOf(string name) => places.TryGetValue(name, out var place) ? place : places[name] = Raylib.GetShaderLocation(shader!.Value, name);

    Shader Load()
    {
        var head = "#version 330\n" + string.Concat(switches.Select(name => $"#define {name}\n"));
        return Raylib.LoadShaderFromMemory(head + corners, head + pixels);
    }
}
