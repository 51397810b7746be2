/*
 * Contracts between a game's currency code and those who hear of changes, count them, hold the
 * premium resource or store the state. Working model and save model are separate type parameters,
 * so the stored form can differ from the one in use.
 */
namespace Gatehouse.Framework.Data.Currency;

/// <summary>Hears of every change, with its amount and what there is now.</summary>
public interface ICurrencyEventListener
{
    void OnMoneyAdded(double delta, double total);

    void OnMoneySpent(double delta, double total);

    void OnGemsAdded(int delta, int total);

    void OnGemsSpent(int delta, int total);
}

public interface ICurrencyStatistic
{
    void SetCurrentMoney(double amount);

    void SetMaxReachedMoney(double amount);

    /// <summary>
    /// Takes an increment, unlike the two setters above, which take the value itself.
    /// </summary>
    void AddToAccumulatedMoney(double amount);
}

/// <summary>Whoever holds the premium resource.</summary>
public interface ICurrencyPremiumResourceProvider
{
    int GetActualAmount();

    void Add(int amount);

    void Spend(int amount);
}

public interface ICurrencyPersistenceService<SAVE_MODEL>
{
    SAVE_MODEL Load();

    void Save(SAVE_MODEL model);
}

public interface ICurrencyModelConverter<MODEL, SAVE_MODEL>
{
    MODEL FromSaveToModel(SAVE_MODEL model);

    SAVE_MODEL FromModelToSave(MODEL model);
}
