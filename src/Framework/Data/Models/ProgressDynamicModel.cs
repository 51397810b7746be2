using Gatehouse.Framework.Foundation.Mvc;

namespace Gatehouse.Framework.Data.Models;

/// <summary>How far the player has come in one matter.</summary>
public class ProgressDynamicModel : IModel
{
    public string Id { get; set; } = "";

    public int CurrentLevel { get; set; }
}
