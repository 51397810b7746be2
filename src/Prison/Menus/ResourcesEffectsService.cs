using System.Numerics;
using Autofac;
using Gatehouse.Engine.Interface;
using Gatehouse.Engine.Scenes;
using Gatehouse.Engine.Tweens;
using Gatehouse.Engine.Wiring;
using Gatehouse.Framework.Foundation;
using Gatehouse.Framework.Presentation.Audio;
using Gatehouse.Prison.Money;

namespace Gatehouse.Prison.Menus;

/// <summary>Lets money and gems burst out in the middle of the screen and fly to their counters. They count when they arrive.</summary>
public sealed class ResourcesEffectsService : Component
{
    private const int PieceCount = 14;
    private const float BurstRadius = 260;
    private const float BurstTime = 0.35f;
    private const float FlightTime = 0.4f;
    private const float TimeBetweenPieces = 0.018f;

    /// <summary>Whoever turns so far between two steps never comes by the same place again.</summary>
    private const float GoldenAngle = 2.4f;

    [Field]
    private readonly Image _piece = null!;

    [Field]
    private readonly Image _moneyCounter = null!;

    [Field]
    private readonly Image _gemsCounter = null!;

    [Inject]
    private readonly CurrencyService _currency = null!;

    [Inject]
    private readonly SoundService _sounds = null!;

    [Inject]
    private readonly ILifetimeScope _container = null!;

    private InternalPool<Image> Pieces => field ??= new(_piece, Object, PieceCount, _container);

    public void AddMoneyAnimated(double amount)
    {
        // What is saved meanwhile must hold it, too.
        _currency.MoneyPending += amount;
        Fly(_moneyCounter, () =>
        {
            _currency.MoneyPending -= amount;
            _currency.AddMoney(amount);
        });
    }

    public void AddGemsAnimated(int amount) => Fly(_gemsCounter, () => _currency.AddGems(amount));

    /// <summary>Counts at once what is still on its way.</summary>
    public void Arrive() => Tween.CompleteAll(this);

    private void Fly(Image counter, Action credit)
    {
        var target = counter.Rectangle.OnCanvas(counter.Rectangle.Area.Center);
        var flight = new Sequence().For(this).Call(() => _sounds.PlaySound(Sounds.MoneyExplosion));
        for (var i = 0; i < PieceCount; i++)
        {
            var piece = Pieces.Spawn();
            (piece.Sprite, piece.Color, piece.Rectangle.AnchoredPosition) = (counter.Sprite, counter.Color, Vector2.Zero);
            var (y, x) = MathF.SinCos(i * GoldenAngle);
            var departure = BurstTime + (i * TimeBetweenPieces);
            flight.Insert(0, piece.Rectangle.MoveTo(new Vector2(x, y) * BurstRadius * MathF.Sqrt((i + 1f) / PieceCount), BurstTime))
                .Insert(departure, piece.Rectangle.MoveTo(target, FlightTime).With(Ease.InQuad))
                .CallAt(departure + FlightTime, () => Pieces.Despawn(piece));
        }

        flight.Call(credit).Call(() => _sounds.PlaySound(Sounds.MoneyUpdate));
    }
}
