using Gatehouse.Engine.Logging;
using Raylib_cs;

namespace Gatehouse.Engine.Sound;

/// <summary>The machine's loudspeaker. A machine without one plays silently.</summary>
public sealed class Speaker : IDisposable
{
    private static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(1);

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

    /// <summary>A sound server that has gone or hangs never lets the device close: the program does not wait for it.</summary>
    public void Dispose() => Task.Run(Close).Wait(LongestClosing);

    internal static float Volume(float decibels) => MathF.Pow(10, decibels / 20);

    private async Task Close()
    {
        var isOpen = await _opening;
        lock (_gate)
        {
            isOpen &= !_isClosed;
            _isClosed = true;
        }

        if (isOpen)
        {
            Raylib.CloseAudioDevice();
        }
    }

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
