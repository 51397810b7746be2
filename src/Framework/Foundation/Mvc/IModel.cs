namespace Gatehouse.Framework.Foundation.Mvc;

/// <summary>Something that views can show, and that can be told from others of its kind.</summary>
public interface IModel
{
    string Id { get; }
}
