using System.Reflection;

namespace Gatehouse.Engine.Interface.Writing;

/// <summary>The weights of Inter. Its package carries them inside an assembly that is only read, never run.</summary>
public sealed class Typefaces : IDisposable
{
    private const string Package = "Avalonia.Fonts.Inter.dll";

    private readonly Typeface?[] _weights = new Typeface?[Enum.GetValues<FontWeight>().Length];

    public void Dispose()
    {
        foreach (var typeface in _weights)
        {
            typeface?.Dispose();
        }
    }

    internal Typeface this[FontWeight weight] => _weights[(int)weight] ??= new Typeface(Read($"/Assets/Inter-{weight}.ttf"));

    private static byte[] Read(string name)
    {
        var package = Assembly.LoadFrom(Path.Combine(AppContext.BaseDirectory, Package));
        using var stream = package.GetManifestResourceStream("!AvaloniaResources")
            ?? throw new InvalidDataException($"{Package} holds no typeface");
        using var reader = new BinaryReader(stream);
        var start = reader.ReadInt32() + sizeof(int);
        _ = reader.ReadInt32();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var (file, offset, size) = (reader.ReadString(), reader.ReadInt32(), reader.ReadInt32());
            if (file == name)
            {
                stream.Position = start + offset;
                return reader.ReadBytes(size);
            }
        }

        throw new InvalidDataException($"{Package} holds no {name}");
    }
}
