using Gatehouse.Engine.Logging;
using Raylib_cs;

namespace Gatehouse.Engine.Sound;

/// <summary>The machine's loudspeaker. A machine without one plays silently.</summary>
public sealed class Speaker : IDisposable
{
    private readonly Lock _gate = new();
    private readonly Task<bool> _opening = Task.Run(Open);
    private bool _isClosed;

    /// <summary>Makes a sound on a worker thread and gets it ready to play. Answers none when nothing can be heard.</summary>
    public Task<Raylib_cs.Sound?> Load(Func<SoundWave> make) => Task.Run<Raylib_cs.Sound?>(async () =>
    {
        if (!await _opening)
        {
            return null;
        }

        var wave = make();
        lock (_gate)
        {
            return _isClosed || wave.Samples.Length == 0 ? null : Load(wave);
        }
    });

    public void Unload(Raylib_cs.Sound sound)
    {
        lock (_gate)
        {
            if (!_isClosed)
            {
                Raylib.UnloadSound(sound);
            }
        }
    }

    public void Dispose()
    {
        var isOpen = _opening.Result;
        lock (_gate)
        {
            if (isOpen && !_isClosed)
            {
                Raylib.CloseAudioDevice();
            }

            _isClosed = true;
        }
    }

    internal static float Volume(float decibels) => MathF.Pow(10, decibels / 20);

    private static bool Open()
    {
        if (HasSound())
        {
            Raylib.InitAudioDevice();
        }

        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("This machine has no sound: the game plays silently");
            return false;
        }

        return true;
    }

    // Asked to open what isn't there, the system's sound library fills the console with complaints.
    private static bool HasSound() =>
        !OperatingSystem.IsLinux()
        || Directory.Exists("/proc/asound/card0")
        || Environment.GetEnvironmentVariable("PULSE_SERVER") is { Length: > 0 }
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "", "pulse/native"));

    private static unsafe Raylib_cs.Sound Load(SoundWave wave)
    {
        fixed (float* samples = wave.Samples)
        {
            return Raylib.LoadSoundFromWave(new Wave
            {
                SampleCount = (uint)wave.Samples.Length / 2,
                SampleRate = SoundWave.Rate,
                SampleSize = 8 * sizeof(float),
                Channels = 2,
                Data = samples,
            });
        }
    }
}
