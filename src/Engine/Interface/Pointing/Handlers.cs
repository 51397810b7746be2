namespace Gatehouse.Engine.Interface.Pointing;

/// <summary>Hears of presses on its object and on all below that do not hear of them themselves.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>Hears when a press on it ends, wherever the pointer is by then.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Hears of a press that ends where it began.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Hears when the pointer comes over its object or over anything below.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>Can be dragged.</summary>
public interface IDrag
{
    /// <summary>Pressed: a drag may follow.</summary>
    void OnDragPossible(PointerEvent pointer)
    {
    }

    void OnDragStart(PointerEvent pointer)
    {
    }

    void OnDrag(PointerEvent pointer);

    void OnDragEnd(PointerEvent pointer)
    {
    }
}

/// <summary>Hears when something is dropped on it.</summary>
public interface IDrop
{
    void OnDrop(PointerEvent pointer);
}

/// <summary>Hears of the wheel over its object and over all below.</summary>
public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}
