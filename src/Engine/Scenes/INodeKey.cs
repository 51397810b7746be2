using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>A key that objects in scene files may have beside the common ones, such as the place of a menu's part.</summary>
public interface INodeKey
{
    string Key { get; }

    void Read(SceneObject target, JToken value, SceneFileReader reader);
}
