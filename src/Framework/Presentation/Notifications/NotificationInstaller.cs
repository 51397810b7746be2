/*
 * Registers the reminder settings under the name "LocalPushNotificationApi" together with the
 * services that use them. LocalPushNotificationApi receives the store and the scheduler through
 * its constructor, while PushTokenSender works independently of them.
 */
using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Settings;
using Gatehouse.Engine.Wiring;

namespace Gatehouse.Framework.Presentation.Notifications;

/// <summary>Binds what reaches the player while he does not play.</summary>
public sealed class NotificationInstaller : Installer
{
    public override void Install(ContainerBuilder builder)
    {
        builder.Settings<LocalPushNotificationSettings>("LocalPushNotificationApi");
        builder.Single<StoredNotifications>();
        builder.Single<NotificationScheduler>();
        builder.Single<LocalPushNotificationApi>();
        builder.Single<PushTokenSender>();
    }
}
