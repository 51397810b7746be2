using Autofac;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;

namespace Gatehouse.Prison.Menus.Widgets;

/// <summary>Where money comes from.</summary>
public enum BenefitType
{
    /// <summary>The prison's hour; it may be a loss.</summary>
    Money,

    PrisonerEnter,

    PrisonerReformed,
}

/// <summary>Tells of money that comes and goes, in a few lines below each other. The newest stands last.</summary>
public sealed class BenefitsAlertDisplayer : Component
{
    private const int InitialSize = 2;

    /// <summary>More would hide the prison when many are released together.</summary>
    private const int MostAtOnce = 3;

    [Field]
    private readonly MoneyAlertWidget _alertPrefab = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private InternalPool<MoneyAlertWidget> Alerts => field ??= new(_alertPrefab, Object, InitialSize, _container);

    private MoneyAlertWidget[] Shown => [.. Object.GetAllBelow<MoneyAlertWidget>(includeInactive: true).Where(static line => line.Object.Active)];

    public void ShowAlertMessage(BenefitType type, double amount)
    {
        // What nobody can see now must not come later, all at once.
        if (amount == 0 || !Object.ActiveInHierarchy)
        {
            return;
        }

        if (Shown is { Length: MostAtOnce } shown)
        {
            shown[0].Finish();
        }

        var alert = Alerts.Spawn();
        alert.Object.SiblingIndex = Object.Children.Count;
        alert.ShowAlert(type, amount, () => Alerts.Despawn(alert));
    }

    public void HideAll() => Array.ForEach(Shown, static line => line.Finish());
}
