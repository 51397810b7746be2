using Gatehouse.Framework.Foundation.Models;

namespace Gatehouse.Framework.Data.Progression;

public sealed class Progress(ProgressDynamicModel data) : IModel
{
    public ProgressDynamicModel Data { get; } = data;

    public string Id
    {
        get => Data.id;
        set => Data.id = value;
    }
}

/// <summary>How far the player has come in one matter.</summary>
public class ProgressDynamicModel
{
    public string id { get; set; } = "";

    public int currentLevel { get; set; }
}
