/*
 * Checks where the AssetManager gets pictures and prefabs: from a downloaded bundle, from its copy
 * on the device or from the content shipped with the client. The constructor prepares a client in
 * a temporary folder, and FileServer serves the bundle over loopback HTTP and counts requests.
 * Announce tells the client the address and checksums of a bundle, and has to run before an asset
 * from it is asked for. Lamp is 24 wide in the shipped content and 48 in the bundle, so its size
 * reveals the source. The last test drives a bundle repository directly.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.IO.Compression;
using System.IO.Hashing;
using System.Net;
using System.Security.Cryptography;
using Gatehouse.Engine.Files;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Waiting;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Messages;
using Gatehouse.Framework.Foundation.Tasks;
using Gatehouse.Framework.Presentation.Assets;
using Gatehouse.Framework.Tests.Backend;
using Xunit;

namespace Gatehouse.Framework.Tests.Presentation;

public sealed class AssetTests : IDisposable
{
    /// <summary>
    /// The size goes in with Replace, not string.Format; the width of the view box is what the
    /// tests read back as the sprite's size.
    /// </summary>
    private const string Picture = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {0} {0}"/>""";

    private readonly PlayerFolder _folder = PlayerFolder.Passing();
    private readonly FileServer _server = new();
    private readonly ClientHost _client;
    /// <summary>
    /// Photo.png is just a header: 16 bytes, then width 3 and height 2 as four big-endian bytes
    /// each. Assets are named after the file without folder or extension, so the prefab is found as
    /// "Table" and not as "Board".
    /// </summary>
    private readonly byte[] _bundle = Zip(
        ("icons/extra/Lamp.svg", Picture.Replace("{0}", "48")),
        ("icons/extra/Photo.png", "\u0001PNG............\0\0\0\u0003\0\0\0\u0002."),
        ("../../prefabs/Table.json", """{"name": "Board", "components": {"Canvas": {}}}"""),
        ("readme.txt", "Nothing to see"));

    public AssetTests() => _client = new ClientHost(_folder, serverSettings: """{"selectedServer": "development", "productionServer": "development"}""", prepare: test =>
    {
        test.Content("icons/ui/Lamp.svg", Picture.Replace("{0}", "24"));
        test.Content("icons/ui/Old.svg", Picture.Replace("{0}", "24"));
        test.Prefab("SpriteAtlas", """{"name": "SpriteAtlas", "components": {"Atlas": {"spritesData": [{"name": "torch", "sprite": "Old"}, {"name": "torch", "sprite": "Lamp"}]}}}""");
        test.Scene("Bundles", """{"objects": [{"name": "Bundles", "components": {"TaskLoadBundles": {}}}]}""");
    });

    private AssetManager Assets => _client.Get<AssetManager>();

    /// <summary>
    /// The folder is missing until a bundle has been stored, and GetFiles would throw then.
    /// </summary>
    private string[] Copies => Directory.Exists(Path.Combine(_folder.Root, "bundles")) ? Directory.GetFiles(Path.Combine(_folder.Root, "bundles")) : [];

    /// <summary>
    /// The client goes first because it uses the server and the folder; the folder goes last, when
    /// nothing works with its files any more.
    /// </summary>
    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void Pictures_come_from_a_bundle_until_they_are_given_back()
    {
        Announce(_bundle);
        _server.Files["/files/extras"] = _bundle;
        _client.Host.Scenes.Load("Bundles", _client.Host.Scenes.ContainerOf(null)).Roots[0].Get<TaskLoadBundles>()!.DoStart();
        // Loading runs in the background. It notes in the preferences which bundle holds each
        // asset, under the name in lower case, so the entry for "table" shows that the bundle's
        // contents are known.
        _client.RunUntil(() => _client.Get<Preferences>().Has("table"));

        Assert.Equal(48, Assets.ProvideResourceByName<Sprite>("LAMP")!.Size.X);
        // The "is var" pattern matches any value; it is there to name the size, so that it can be
        // compared as whole numbers.
        Assert.Equal((3, 2), Assets.ProvideResourceByName<Sprite>("photo", cleanType: CleanType.MANUAL)!.Size is var size ? ((int)size.X, (int)size.Y) : default);
        Assert.NotNull(Assets.ProvideResourceByName<SceneObject>("Table", closeBundle: true)!.Get<Canvas>());
        // The "(Clone)" ending is ignored. The picture was taken with manual cleaning, so the test
        // gives it back itself.
        Assert.True(Assets.UnloadResource("Photo(Clone)"));
        // Leaving the scene releases Lamp, which was taken with the default cleaning, so unloading
        // it afterwards finds nothing.
        _client.Get<MessageBus>().Notify(new ExitSceneEvent());
        Assert.False(Assets.UnloadResource("Lamp"));

        // The copy on this device serves as long as it is whole; then the file is fetched again.
        Assert.Equal(1, _server.Requests);
        // The damaged copy no longer matches the announced checksums. It is fetched a second time
        // and replaced, which the request count and the file length show.
        File.WriteAllText(Assert.Single(Copies), "damaged");
        Assert.Equal(48, Assets.ProvideResourceByName<Sprite>("Lamp")!.Size.X);
        Assert.Equal((2, _bundle.Length), (_server.Requests, (int)new FileInfo(Assert.Single(Copies)).Length));
    }

    /// <summary>
    /// "lost" is answered with 404, "silent" never gets an answer, "altered" has one byte more than
    /// was announced, and "no archive" matches its checksums but cannot be opened as a zip.
    /// </summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("silent")]
    [InlineData("altered")]
    [InlineData("no archive")]
    public void A_bundle_that_cannot_be_had_leaves_the_picture_to_the_next_in_line(string trouble)
    {
        var file = trouble == "no archive" ? "no archive"u8.ToArray() : _bundle;
        Announce(file);
        // Normally written when bundles are loaded; set by hand here, it sends the search for Lamp
        // to the bundle first.
        _client.Get<Preferences>().Set("lamp", "extras");
        if (trouble != "lost")
        {
            // A null entry differs from a missing one: the server takes the request and leaves it
            // open.
            _server.Files["/files/extras"] = trouble == "silent" ? null : trouble == "altered" ? [.. file, 0] : file;
        }

        var watch = Stopwatch.StartNew();
        // The failure has to be remembered: ten searches make one request, and together they stay
        // within 10 seconds even when the server is silent.
        for (var i = 0; i < 10; i++)
        {
            Assert.Equal(24, Assets.ProvideResourceByName<Sprite>("Lamp")!.Size.X);
        }

        Assert.InRange(watch.Elapsed.TotalSeconds, 0, 10);
        Assert.Equal(1, _server.Requests);
        Assert.Empty(Copies);
        Assert.False(Assets.UnloadResource("Lamp"));
    }

    [Fact]
    public void An_atlas_gives_pictures_other_names()
    {
        // Two entries are called "torch" and the first one wins, which is Old.
        Assert.Equal("Old", Assets.ProvideResourceByName<Sprite>("torch")?.Name);
        Assert.Equal("Lamp", Assets.ProvideSpriteFromAtlasByName("Lamp")?.Name);
        // Names in an atlas depend on upper and lower case, unlike the asset names, where "LAMP"
        // finds Lamp.
        Assert.Null(Assets.ProvideResourceByName<Sprite>("Torch"));
    }

    [Fact]
    public void A_repository_is_ready_when_its_download_is_and_can_try_again()
    {
        var repositories = _client.Get<BundleRepositories>();
        var errors = new List<Exception>();
        var config = new RepositoryConfig(_client.Host.Scenes.Active!, "extras", _server.Address + "extras", HashOf(_bundle), Crc32.HashToUInt32(_bundle))
        {
            TaskOnError = errors.Add,
        };
        var repository = repositories.CreateNewBundleRepositoryWithConfig(config)!;
        // A second repository under the same name is refused with null.
        Assert.Null(repositories.CreateNewBundleRepositoryWithConfig(config));

        // Nothing is being served yet, so the download must end in TaskOnError and the
        // continuation must not run.
        repository.InitializeRepositoryTask().Then(() => Assert.Fail("It went wrong")).Run();
        _client.RunUntil(() => errors.Count > 0);
        Assert.False(repository.Initialized);
        Assert.Empty(repository.GetAssetNames());

        _server.Files["/files/extras"] = _bundle;
        var isReady = false;
        // The same repository can run its task again after a failure; no new one has to be
        // created.
        repository.InitializeRepositoryTask().Then(() => isReady = true).Run();
        _client.RunUntil(() => isReady);
        Assert.True(repositories.Find("extras")!.Initialized);
        Assert.Equal("Table", Assert.Single(repository.GetResourcesWithComponent<Canvas>()).Name);
        Assert.Equal(["Lamp", "Photo"], repository.GetResourcesByType<Sprite>().Select(sprite => sprite.Name));
        // The search without a type does not return pictures, though the typed one finds Lamp
        // until the resources are freed.
        Assert.Null(repository.GetResourceByName("Lamp"));

        repositories.FreeBundlesResources();
        Assert.Null(repository.GetResourceByType<Sprite>("Lamp"));
    }

    private static byte[] Zip(params (string Name, string Text)[] files)
    {
        var content = new MemoryStream();
        // The archive must be closed before ToArray, because its directory is written on disposal.
        // That also closes the stream, but ToArray still works on a closed MemoryStream.
        using (var archive = new ZipArchive(content, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in files)
            {
                // Each entry is closed before the next is created, as an archive in Create mode
                // allows one open entry at a time.
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(System.Text.Encoding.Latin1.GetBytes(text));
            }
        }

        return content.ToArray();
    }

    /// <summary>
    /// Read as big-endian, the number has the same hex digits as the text that Announce writes, so
    /// both forms describe the same hash.
    /// </summary>
    private static UInt128 HashOf(byte[] file) => BinaryPrimitives.ReadUInt128BigEndian(MD5.HashData(file));

    /// <summary>
    /// The address goes in without its final slash and the name separately; together they must lead
    /// to /files/extras. The CRC is written as decimal text.
    /// </summary>
    private void Announce(byte[] file) => _client.Get<GameStaticModel>().Bundles["extras"] = new BundleModel
    {
        Name = "extras",
        Url = _server.Address.TrimEnd('/'),
        Hash = Convert.ToHexStringLower(MD5.HashData(file)),
        Crc = $"{Crc32.HashToUInt32(file)}",
    };

    /// <summary>Serves files on this machine. One that is null never comes.</summary>
    private sealed class FileServer : IDisposable
    {
        private readonly HttpListener _listener = new();
        private int _requests;

        public FileServer()
        {
            // Port 0 makes the system choose a free port. The probe is disposed before the real
            // listener starts, since it would otherwise still hold that port.
            using (var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/files/";
            }

            _listener.Prefixes.Add(Address);
            _listener.Start();
            Task.Run(Serve).Forget();
        }

        public string Address { get; }

        public Dictionary<string, byte[]?> Files { get; } = [];

        public int Requests => _requests;

        /// <summary>
        /// Closing the listener makes the pending GetContextAsync throw, which is how the loop in
        /// Serve ends.
        /// </summary>
        public void Dispose() => _listener.Close();

        private async Task Serve()
        {
            while (_listener.IsListening)
            {
                HttpListenerContext call;
                try
                {
                    call = await _listener.GetContextAsync();
                }
                catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
                {
                    return;
                }

                // Counted before the answer is sent, so a client that has its file finds the
                // request already included. Unanswered and 404 calls count too.
                Interlocked.Increment(ref _requests);
                var isThere = Files.TryGetValue(call.Request.Url!.AbsolutePath, out var file);
                call.Response.StatusCode = isThere ? 200 : 404;
                // A missing file is answered with 404 and an empty body. A file that is present
                // but null gets no answer, and the loop goes on to the next call.
                if (!isThere || file is not null)
                {
                    call.Response.Close(file ?? [], willBlock: true);
                }
            }
        }
    }
}
