using Gatehouse.Framework.Foundation;

namespace Gatehouse.Framework.Data.Progression;

public sealed class Progress(ProgressDynamicModel data) : IModel
{
    public ProgressDynamicModel Data { get; } = data;

    public string Id
    {
        get => Data.Id;
        set => Data.Id = value;
    }
}

/// <summary>How far the player has come in one matter.</summary>
public class ProgressDynamicModel
{
    public string Id { get; set; } = "";

    public int CurrentLevel { get; set; }
}
