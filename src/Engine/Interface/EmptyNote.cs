using Gatehouse.Engine.Scenes;

namespace Gatehouse.Engine.Interface;

/// <summary>Shows itself only while the list around it has nothing else to show.</summary>
public sealed class EmptyNote : InterfacePart
{
    internal static bool IsNeeded(SceneObject note)
    {
        foreach (var other in note.Parent?.Children ?? [])
        {
            if (other != note && other.Active)
            {
                return false;
            }
        }

        return true;
    }
}
