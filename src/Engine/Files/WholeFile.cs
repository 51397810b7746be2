using System.Text;
using Gatehouse.Engine.Logging;

namespace Gatehouse.Engine.Files;

/// <summary>
/// Files that are whole at every moment: whatever happens in the middle of a write, the old content or the new one is there.
/// The content before stays beside the file, in case that it is damaged later.
/// </summary>
public static class WholeFile
{
    private const string BesideEnding = ".new";
    private const string BeforeEnding = ".old";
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

            if (File.Exists(path))
            {
                File.Replace(beside, path, path + BeforeEnding);
            }
            else
            {
                File.Move(beside, path, overwrite: true);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Forget(beside);
            throw new IOException(error.Message, error);
        }
    }

    /// <summary>
    /// Reads a text. One that makes no sense is kept under another name. The content before takes its place, also when it is missing.
    /// </summary>
    /// <returns>None when there is neither, or none that makes sense.</returns>
    /// <exception cref="IOException">The file can't be read now. It may be whole, so nobody should begin anew over it.</exception>
    /// <exception cref="UnauthorizedAccessException">The same: it belongs to somebody else.</exception>
    public static T? Read<T>(string path, Func<string, T?> understand)
        where T : class => Read(path, File.ReadAllText, understand);

    /// <summary>Reads a file that is no text, in the same way.</summary>
    public static T? ReadBytes<T>(string path, Func<byte[], T?> understand)
        where T : class => Read(path, File.ReadAllBytes, understand);

    private static T? Read<T, TContent>(string path, Func<string, TContent> open, Func<TContent, T?> understand)
        where T : class
    {
        var before = path + BeforeEnding;
        if (!Path.Exists(path) && !File.Exists(before))
        {
            return null;
        }

        var (found, mistake) = Path.Exists(path) ? Understand(path) : (null, "it is missing");
        if (found is null)
        {
            // Neither moves before both are known: when both make no sense, both stay.
            found = File.Exists(before) ? Understand(before).Found : null;
            Log.Error($"{path} can't be read: {mistake}. {SetAside(path, found is null ? null : before)}");
        }

        return found;

        (T? Found, string Mistake) Understand(string file)
        {
            if (Directory.Exists(file))
            {
                return (null, "it is a folder");
            }

            var content = open(file);
            try
            {
                return (understand(content), "it is empty");
            }
            catch (Exception error)
            {
                return (null, error.Message.TrimEnd('.'));
            }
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

    /// <summary>Keeps a broken file under another name, and puts another one in its place if there is one.</summary>
    private static string SetAside(string path, string? other)
    {
        var broken = path + BrokenEnding;
        try
        {
            if (!Path.Exists(path))
            {
                if (other is null)
                {
                    return "The one before makes no sense either";
                }

                File.Move(other, path);
                return "The one before takes its place";
            }

            if (Directory.Exists(broken))
            {
                Directory.Delete(broken, recursive: true);
            }

            if (other is not null && File.Exists(path))
            {
                // In one step: there is a file at every moment.
                File.Replace(other, path, broken);
            }
            else
            {
                File.Delete(broken);
                Directory.Move(path, broken);
                if (other is not null)
                {
                    File.Move(other, path);
                }
            }

            return $"It is kept as {Path.GetFileName(broken)}{(other is null ? "" : ", and the one before takes its place")}";
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "It stays where it is";
        }
    }
}
