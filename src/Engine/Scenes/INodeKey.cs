using Newtonsoft.Json.Linq;

namespace Gatehouse.Engine.Scenes;

/// <summary>A key that objects in scene files may have beside the common ones, such as the place of a menu's part.</summary>
public interface INodeKey
{
    string Key { get; }

    /// <summary>Brings components along, so it is read before the keys that speak of them.</summary>
    bool BringsComponents => false;

    void Read(SceneObject target, JToken value, SceneFileReader reader);
}
