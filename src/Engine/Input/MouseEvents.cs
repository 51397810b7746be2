using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Gatehouse.Engine.Input;

/// <summary>
/// A button of the mouse went down or up, or the wheel turned. The position counts from the upper left corner, the time in
/// seconds from whenever the system chose.
/// </summary>
internal readonly record struct MouseEvent(Vector2 Position, PointerButton? Button, bool IsDown, Vector2 Wheel, double Time);

/// <summary>
/// What the system tells the window of the mouse, each event in its turn. The window library only knows how things stand
/// when it looks, and misses a click that is shorter than a frame.
/// </summary>
internal static unsafe partial class MouseEvents
{
    private static readonly ConcurrentQueue<MouseEvent> Heard = new();
    private static long _milliseconds;

    /// <summary>False on a system where nobody listens: there the window library has to do.</summary>
    public static bool AreHeard { get; private set; }

    /// <summary>Listens to the window that this thread has just opened.</summary>
    public static void Listen()
    {
        if (OperatingSystem.IsWindows())
        {
            Windows.Listen();
        }
        else if (OperatingSystem.IsLinux())
        {
            X11.Listen();
        }
    }

    public static bool TryTake(out MouseEvent next) => Heard.TryDequeue(out next);

    private static void Press(Vector2 position, PointerButton button, bool isDown, int milliseconds)
    {
        // The system's count begins anew after 49 days.
        _milliseconds += milliseconds - (int)_milliseconds;
        Heard.Enqueue(new MouseEvent(position, button, isDown, Vector2.Zero, _milliseconds / 1000.0));
    }

    private static void Turn(float x, float y) => Heard.Enqueue(new MouseEvent(Vector2.Zero, null, false, new Vector2(x, y), 0));

    /// <summary>Reads along where events come from the wire. The wheel comes as buttons from 4 on.</summary>
    private static partial class X11
    {
        private const int ButtonPress = 4;
        private const int ButtonRelease = 5;

        private static delegate* unmanaged[Cdecl]<nint, nint, Packet*, int> _readPress;
        private static delegate* unmanaged[Cdecl]<nint, nint, Packet*, int> _readRelease;

        public static void Listen()
        {
            // The window library keeps its connection to itself, but has just made it the one that draws.
            if ((NativeLibrary.TryLoad("libGLX.so.0", out var drawing) || NativeLibrary.TryLoad("libGL.so.1", out drawing))
                && NativeLibrary.TryGetExport(drawing, "glXGetCurrentDisplay", out var find)
                && ((delegate* unmanaged[Cdecl]<nint>)find)() is var display and not 0)
            {
                _readPress = SetReader(display, ButtonPress, &ReadPress);
                _readRelease = SetReader(display, ButtonRelease, &ReadRelease);
                AreHeard = true;
            }
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        private static int ReadPress(nint display, nint target, Packet* packet)
        {
            Hear(*packet, true);
            return _readPress(display, target, packet);
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        private static int ReadRelease(nint display, nint target, Packet* packet)
        {
            Hear(*packet, false);
            return _readRelease(display, target, packet);
        }

        private static void Hear(Packet packet, bool isDown)
        {
            var position = new Vector2(packet.X, packet.Y);
            switch (packet.Button)
            {
                case 1:
                    Press(position, PointerButton.Left, isDown, packet.Time);
                    break;
                case 2:
                    Press(position, PointerButton.Middle, isDown, packet.Time);
                    break;
                case 3:
                    Press(position, PointerButton.Right, isDown, packet.Time);
                    break;
                case 4 or 5 when isDown:
                    Turn(0f, packet.Button == 4 ? 1f : -1f);
                    break;
                case 6 or 7 when isDown:
                    Turn(packet.Button == 6 ? 1f : -1f, 0f);
                    break;
            }
        }

        [LibraryImport("libX11.so.6", EntryPoint = "XESetWireToEvent")]
        private static partial delegate* unmanaged[Cdecl]<nint, nint, Packet*, int> SetReader(
            nint display, int kind, delegate* unmanaged[Cdecl]<nint, nint, Packet*, int> reader);

        [StructLayout(LayoutKind.Explicit)]
        private readonly struct Packet
        {
            [FieldOffset(1)]
            public readonly byte Button;

            [FieldOffset(4)]
            public readonly int Time;

            [FieldOffset(24)]
            public readonly short X;

            [FieldOffset(26)]
            public readonly short Y;
        }
    }

    /// <summary>Stands before the window's own procedure.</summary>
    private static partial class Windows
    {
        private const int Procedure = -4;
        private const float Notch = 120f;
        private const uint LeftDown = 0x201;
        private const uint LeftUp = 0x202;
        private const uint RightDown = 0x204;
        private const uint RightUp = 0x205;
        private const uint MiddleDown = 0x207;
        private const uint MiddleUp = 0x208;
        private const uint Wheel = 0x20A;
        private const uint WheelAside = 0x20E;

        private static nint _next;

        public static void Listen()
        {
            _next = Replace((nint)Raylib.GetWindowHandle(), Procedure, &Hear);
            AreHeard = true;
        }

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
        private static nint Hear(nint window, uint message, nint keys, nint place)
        {
            var position = new Vector2((short)place, (short)(place >> 16));
            var turned = (short)(keys >> 16) / Notch;
            switch (message)
            {
                case LeftDown or LeftUp:
                    Press(position, PointerButton.Left, message == LeftDown, GetMessageTime());
                    break;
                case RightDown or RightUp:
                    Press(position, PointerButton.Right, message == RightDown, GetMessageTime());
                    break;
                case MiddleDown or MiddleUp:
                    Press(position, PointerButton.Middle, message == MiddleDown, GetMessageTime());
                    break;
                case Wheel:
                    Turn(0f, turned);
                    break;
                case WheelAside:
                    Turn(-turned, 0f);
                    break;
            }

            return Pass(_next, window, message, keys, place);
        }

        [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
        private static partial nint Replace(nint window, int what, delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint> value);

        [LibraryImport("user32")]
        private static partial int GetMessageTime();

        [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
        private static partial nint Pass(nint procedure, nint window, uint message, nint keys, nint place);
    }
}
