using Gatehouse.Engine.Drawing;
using Gatehouse.Engine.Drawing.Animation;
using Gatehouse.Engine.Scenes;

namespace Gatehouse.Prison.Tutorials.Dialog;

/// <summary>The moods of the deputy.</summary>
public enum EDialogFace
{
    /// <summary>Calm.</summary>
    Face1 = 0,

    /// <summary>Surprised.</summary>
    Face2 = 1,

    /// <summary>Smiling.</summary>
    Face3 = 2,

    /// <summary>Worried.</summary>
    Face4 = 3,

    /// <summary>Angry.</summary>
    Face5 = 4,
}

/// <summary>The deputy himself. He stands far from the prison, before a camera of his own.</summary>
public sealed class UICharacterDisplayer : Component
{
    private const string Pose = "pose_";

    [Field]
    private readonly Animator _characterController = null!;

    /// <summary>The same man once for each mood.</summary>
    [Field]
    private readonly SceneObject[] _faces = [];

    [Field]
    public Camera Camera { get; private set; } = null!;

    public void SetFace(EDialogFace face)
    {
        for (var i = 0; i < _faces.Length; i++)
        {
            _faces[i].Active = i == (int)face;
        }

        _characterController.Play($"{Pose}{(int)face + 1}");
    }
}
