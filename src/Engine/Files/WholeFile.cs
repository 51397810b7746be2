using System.Text;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Files;

/// <summary>Files that are whole at every moment: whatever happens in the middle of a write, the old content or the new one is there.</summary>
public static class WholeFile
{
    private const string BesideEnding = ".new";
    private const string BrokenEnding = ".broken";

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Writes beside the old file, brings it to the disk, and only then takes the old file's place.</summary>
    /// <exception cref="IOException">The disk is full or the place can't be written to. The old file is untouched.</exception>
    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var beside = path + BesideEnding;
        try
        {
            PlayerFolder.MakeFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
            using (var file = new FileStream(beside, PlayerFolder.ForOwner(FileMode.Create)))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }

            File.Move(beside, path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Forget(beside);
            throw new IOException(error.Message, error);
        }
    }

    /// <summary>Reads a file. One that can't be read or makes no sense is kept under another name, with a line in the log.</summary>
    /// <returns>None when there is no such file, or none that makes sense.</returns>
    public static T? Read<T>(string path, Func<string, T?> understand)
        where T : class
    {
        if (!Path.Exists(path))
        {
            return null;
        }

        try
        {
            return understand(File.ReadAllText(path, Encoding.UTF8)) ?? throw new InvalidDataException("it is empty");
        }
        catch (Exception error)
        {
            SetAside(path, error.Message);
            return null;
        }
    }

    /// <summary>Keeps a file that makes no sense under another name, with a line in the log. Does nothing where there is none.</summary>
    public static void SetAside(string path, string reason)
    {
        if (Path.Exists(path))
        {
            Log.Error($"{path} can't be read: {reason.TrimEnd('.')}. {SetAside(path)}");
        }
    }

    // Half a file would keep a full disk full.
    private static void Forget(string beside)
    {
        try
        {
            File.Delete(beside);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The next write replaces it.
        }
    }

    private static string SetAside(string path)
    {
        var broken = path + BrokenEnding;
        try
        {
            if (Directory.Exists(broken))
            {
                Directory.Delete(broken, recursive: true);
            }

            if (Directory.Exists(path))
            {
                File.Delete(broken);
                Directory.Move(path, broken);
            }
            else
            {
                File.Move(path, broken, overwrite: true);
            }

            return $"It is kept as {Path.GetFileName(broken)}";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "It stays where it is";
        }
    }
}
