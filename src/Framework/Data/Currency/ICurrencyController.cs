namespace Gatehouse.Framework.Data.Currency;

/// <summary>Keeps the player's money, and reaches the premium resource where a game has one.</summary>
public interface ICurrencyController
{
    /// <summary>A negative amount is a loss, which may lead below zero.</summary>
    void AddMoney(double amount);

    void AddPremiumResource(int amount);

    bool CanAffordMoneyPrice(double amount);

    bool CanAffordPremiumPrice(int amount);

    /// <summary>Everything added since the last reset.</summary>
    double GetAccumulatedMoney();

    /// <summary>Everything ever added.</summary>
    double GetLifeTimeMoney();

    double GetMoney();

    double GetMoneyPending();

    int GetPremiumAmount();

    void Load();

    void ResetCurrency();

    void Save();

    void SetMoney(double amount);

    void SetMoneyPending(double amount);

    /// <returns>False, and nothing is spent, when there is too little.</returns>
    bool SpendMoney(double amount);

    /// <returns>False, and nothing is spent, when there is too little.</returns>
    bool SpendPremiumResource(int amount);
}
