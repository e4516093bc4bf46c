using System.Runtime.InteropServices;
using Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Zorla.Desktop;

/// <summary>Draws into a window through OpenGL.</summary>
sealed unsafe class GpuCanvas : IDisposable
{
    const long CacheBytes = 384L << 20;
    const uint Rgba8 = 0x8058;
    const uint Renderer = 0x1f01;
    const uint Version = 0x1f02;

    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext context;
    readonly int thread = Environment.CurrentManagedThreadId;
    GRBackendRenderTarget? target;
    SKSurface? surface;

    public GpuCanvas(SDL_Window* window, bool waitForMonitor)
    {
        this.window = window;
        gl = SDL_GL_CreateContext(window);
        if (gl == null)
            throw new PlatformNotSupportedException($"OpenGL does not start: {SDL_GetError()}");
        SDL_GL_SetSwapInterval(waitForMonitor ? 1 : 0);
        // Looking up EGL's own functions crashes in an X11 window.
        using var functions = GRGlInterface.Create(name => name.StartsWith("egl") ? 0 : SDL_GL_GetProcAddress(name));
        context = GRContext.CreateGl(functions)
            ?? throw new PlatformNotSupportedException("This OpenGL is too old to draw with.");
        context.SetResourceCacheLimit(CacheBytes);
        var getString = (delegate* unmanaged[Cdecl]<uint, nint>)SDL_GL_GetProcAddress("glGetString");
        Name = "OpenGL " + Marshal.PtrToStringUTF8(getString(Version));
        KeepsPicture = Marshal.PtrToStringUTF8(getString(Renderer))?.Contains("llvmpipe") == true;
        Drawing.MakeSurface = MakeSurface;
        Drawing.Card = context;
    }

    /// <summary>The graphics interface in use, as in "OpenGL 4.6".</summary>
    public string Name { get; }

    /// <summary>
    /// Whether each picture is drawn onto the one before. So it is where the processor draws for want of a graphics card: it
    /// copies its picture to the window. A card changes between several.
    /// </summary>
    public bool KeepsPicture { get; }

    /// <summary>To be called before the window exists.</summary>
    public static void Prepare()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
    }

    public void Draw(Action<SKCanvas, int, int> picture)
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (surface == null || target!.Width != width || target.Height != height)
        {
            surface?.Dispose();
            target?.Dispose();
            target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            surface = SKSurface.Create(context, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
        picture(surface.Canvas, width, height);
        context.Flush(submit: true);
    }

    /// <summary>Brings the drawn picture to the monitor.</summary>
    public void Show() => SDL_GL_SwapWindow(window);

    /// <summary>Waits until the graphics card has done all it was told.</summary>
    public void Finish() => context.Submit(synchronous: true);

    /// <summary>Frees the pictures of a scene that is gone.</summary>
    public void Forget()
    {
        context.PurgeUnlockedResources(scratchResourcesOnly: false);
        NativeHeap.ReturnFree();
    }

    public void Dispose()
    {
        Drawing.MakeSurface = SKSurface.Create;
        Drawing.Card = null;
        surface?.Dispose();
        target?.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(gl);
    }

    /// <summary>
    /// Textures that are painted on lie on the graphics card, but not those of a scene that is built in the background.
    /// </summary>
    SKSurface? MakeSurface(SKImageInfo info) =>
        (Environment.CurrentManagedThreadId == thread ? SKSurface.Create(context, false, info) : null) ?? SKSurface.Create(info);
}
