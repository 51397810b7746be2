namespace Gatehouse.KilledWriter;

/// <summary>What can happen to a file while the program is away.</summary>
public static class Damage
{
    private const int Kinds = 4;

    /// <returns>Whether no reader can make sense of what is left. A flipped bit may leave a text that reads well.</returns>
    public static bool Do(string file, Random random)
    {
        var content = File.ReadAllBytes(file);
        var kind = random.Next(Kinds);
        switch (kind)
        {
            case 0:
                content[random.Next(content.Length)] ^= (byte)(1 << random.Next(8));
                File.WriteAllBytes(file, content);
                break;
            case 1:
                File.WriteAllBytes(file, content[..random.Next(content.Length)]);
                break;
            case 2:
                File.WriteAllBytes(file, []);
                break;
            default:
                File.Delete(file);
                Directory.CreateDirectory(Path.Combine(file, "inside"));
                break;
        }

        return kind != 0;
    }
}
