using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A vertex shader and a pixel shader on the graphics device. Compiled when first used.</summary>
/// <param name="vertexSource">Source of the vertex shader.</param>
/// <param name="pixelSource">Source of the pixel shader.</param>
/// <param name="switches">Names to define for #ifdef in both sources.</param>
sealed unsafe class ShaderProgram(string vertexSource, string pixelSource, params string[] switches)
{
    readonly Dictionary<string, int> places = [];
    Shader? shader;

    /// <summary>Makes the following draw calls use the program. Compiles the shaders on the first call.</summary>
    internal void Use() => Rlgl.EnableShader((shader ??= Load()).Id);

    /// <summary>Sets a matrix. The shaders multiply as .NET does, with the vector on the left.</summary>
    internal void Set(string name, Matrix4x4 value) => Rlgl.SetUniformMatrix(PlaceOf(name), value);

    /// <summary>Sets a value of the shaders by name. The program must be in use.</summary>
    internal void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float);
    internal void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2);
    internal void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3);
    internal void Set(string name, Color value) => Set(name, &value, ShaderUniformDataType.Vec4);

    internal void Set(string name, Vector4[] values)
    {
        fixed (Vector4* first = values) Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    /// <summary>Sets a texture of the shaders by name.</summary>
    /// <param name="slot">Texture unit, different for each texture of the program.</param>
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
        return Raylib.LoadShaderFromMemory(head + vertexSource, head + pixelSource);
    }
}
