using System.Numerics;
using System.Text;
using Raylib_cs;

namespace Gatehouse.Engine.Drawing.Graphics;

/// <summary>A pair of shaders and the values that they take, found by name once.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private const string Version = "#version 330\n";

    private readonly uint _id;
    private readonly Dictionary<string, int> _places = new(StringComparer.Ordinal);

    public ShaderProgram(string vertexCode, string fragmentCode)
    {
        fixed (byte* vertex = Encoding.ASCII.GetBytes(Version + vertexCode + '\0'))
        fixed (byte* fragment = Encoding.ASCII.GetBytes(Version + fragmentCode + '\0'))
        {
            _id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
        }
    }

    /// <summary>The driver understood the code. Otherwise nothing is drawn.</summary>
    public bool IsUnderstood => _id != 0;

    /// <summary>Everything drawn from now on goes through this program.</summary>
    public void Use() => Rlgl.EnableShader(_id);

    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(PlaceOf(name), Matrix4x4.Transpose(value));

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    public void Set(string name, Vector3 value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string name, float value) => Rlgl.SetUniform(PlaceOf(name), &value, (int)ShaderUniformDataType.Float, 1);

    /// <summary>Gives the program a texture at one of the driver's places for them.</summary>
    public void SetTexture(string name, int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(PlaceOf(name), &slot, (int)ShaderUniformDataType.Int, 1);
        Rlgl.ActiveTextureSlot(0);
    }

    public void Dispose() => Rlgl.UnloadShaderProgram(_id);

    private int PlaceOf(string name)
    {
        if (!_places.TryGetValue(name, out var place))
        {
            fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            {
                place = Rlgl.GetLocationUniform(_id, (sbyte*)text);
            }

            _places.Add(name, place);
        }

        return place;
    }
}
