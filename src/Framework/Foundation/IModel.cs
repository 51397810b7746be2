namespace Gatehouse.Framework.Foundation;

/// <summary>A record that can be told from others of its kind.</summary>
public interface IModel
{
    string Id { get; set; }
}
