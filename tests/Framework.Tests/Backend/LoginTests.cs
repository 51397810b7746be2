using Gatehouse.Engine.Files;
using Gatehouse.Engine.Hosts;
using Gatehouse.Framework.Backend.Accounts;
using Gatehouse.Framework.Backend.Clock;
using Gatehouse.Framework.Data.Models;
using Gatehouse.Framework.Foundation.Formatting;
using Gatehouse.Framework.Monetisation.Analytics;
using Xunit;

namespace Gatehouse.Framework.Tests.Backend;

public sealed class LoginTests : IDisposable
{
    private readonly PlayerFolder _folder = new(Directory.CreateTempSubdirectory("gatehouse-player-").FullName);

    public void Dispose() => Directory.Delete(_folder.Root, true);

    [Fact]
    public void A_new_player_gets_an_account_and_finds_it_again_at_the_next_start()
    {
        string id;
        using (var first = new ClientHost(_folder))
        {
            Assert.Equal("ok", first.Login());
            var player = first.Get<UserModel>();
            id = player.id_user;
            Assert.Equal((50, true, false), (player.resources["gems"].Value, player.isfirstSessionOfDay, player.IsUserModelLinked));
            Assert.Equal(50, first.Get<UserController>().GetResourceAmount("gems"));
            Assert.Equal(["gems", "gold"], first.Get<IGameStaticModel>().Resources);
            Assert.Equal(first.Get<IClock>().UtcNow.ToTimestamp(), first.Get<ServerTimeController>().Time);
            Assert.Equal([new ResourceEvent(ResourceEvent.EType.Addition, "START", "START", 50, "gems")], first.Analytics.Events.OfType<ResourceEvent>());
            Assert.Single(first.Analytics.Events.OfType<CompleteRegistrationEvent>());
            Assert.Empty(first.Errors);
        }

        using var second = new ClientHost(_folder);
        Assert.Equal("ok", second.Login());
        Assert.Equal((id, false), (second.Get<UserModel>().id_user, second.Get<UserModel>().isfirstSessionOfDay));
        Assert.Equal(["gems", "gold"], second.Get<IGameStaticModel>().Resources);
        Assert.Empty(second.Errors);
    }
}
