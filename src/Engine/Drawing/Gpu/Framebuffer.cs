using Raylib_cs;

namespace Longball.Engine;

/// <summary>An OpenGL framebuffer together with the render buffers that only it uses.</summary>
internal sealed unsafe class Framebuffer
{
    private readonly GpuHandle _handle = new(GpuKind.Framebuffer, Rlgl.LoadFramebuffer());
    private readonly List<GpuHandle> _buffers = [];

    public uint Id => _handle.Id;

    public Framebuffer WithTexture(int attachment, uint texture)
    {
        Rlgl.BindFramebuffer(Gl.Framebuffer, Id);
        Gl.FramebufferTexture(Gl.Framebuffer, attachment, Gl.Texture2D, texture, 0);
        RenderTarget.Rebind();
        return this;
    }

    public Framebuffer WithBuffer(int attachment, int width, int height, int samples)
    {
        uint buffer;
        Gl.GenRenderbuffers(1, &buffer);
        _buffers.Add(new GpuHandle(GpuKind.Renderbuffer, buffer));
        Gl.BindRenderbuffer(Gl.Renderbuffer, buffer);
        int format = attachment == Gl.DepthAttachment ? Gl.Depth24 : Gl.Rgba8;
        Gl.RenderbufferStorage(Gl.Renderbuffer, samples, format, width, height);
        Rlgl.BindFramebuffer(Gl.Framebuffer, Id);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, attachment, Gl.Renderbuffer, buffer);
        RenderTarget.Rebind();
        return this;
    }

    public void Release()
    {
        _handle.Release();
        _buffers.ForEach(buffer => buffer.Release());
    }
}
