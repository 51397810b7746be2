/*
 * Carries the multipliers and hired managers from SaveModelGenerator to SaveModelLoader.
 */
namespace Gatehouse.Prison.Saves;

public sealed record ProfitsSaveModel
{
    public List<ProfitsMultiplierSaveModel> Multipliers { get; set; } = [];
}

public sealed record ProfitsMultiplierSaveModel
{
    /// <summary>
    /// The loader looks the multiplier up by this id and skips a record that matches none.
    /// </summary>
    public string Id { get; set; } = "";

    /// <summary>In seconds.</summary>
    public float ElapsedTime { get; set; }

    public bool IsActive { get; set; }

    public int TimesEnabled { get; set; }
}

public sealed record ManagerSaveModel
{
    public List<string> HiredManagers { get; set; } = [];
}
