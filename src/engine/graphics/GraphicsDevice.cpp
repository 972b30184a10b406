/*
 * Draws a finished draw list into a picture of its own and copies that to the window. Draw brings
 * the picture's size, the atlas pages and the corner buffers up to date, then goes through the
 * passes in order. Each pass clears its area, sets up the view and fog, draws its range of batches
 * and may end with camera effects. OpenGL's state lasts from one call to the next, so the order of
 * the steps matters, and some are there to undo what the batches before have set.
 */
#include "engine/graphics/GraphicsDevice.h"

#include <epoxy/gl.h>
#include <png.h>

#include <cstddef>
#include <string>

#include "engine/graphics/Bloom.h"
#include "engine/graphics/CameraEffects.h"
#include "engine/graphics/ColorCurves.h"
#include "engine/graphics/DrawList.h"
#include "engine/graphics/ShaderProgram.h"
#include "engine/graphics/Texture.h"

namespace {

// Moves corners into clip space and works out how far away they are. Snapping turns clip space
// into pixels, rounds, and turns back: in a picture 320 wide, 0.004 becomes pixel 160.64, is
// rounded to 161 and ends at 0.00625. It happens before the division by w, so it suits views where
// w is 1.
constexpr const char* VertexSource = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 onPage;
layout(location = 2) in vec4 color;
layout(location = 3) in vec2 kind;
uniform mat4 view;
uniform vec4 toDepth; // from 0 at the near plane to 1 at the far one
uniform vec2 halfPicture; // in pixels; 0: don't snap
uniform vec2 fog; // where it begins, and how fast it grows
out vec2 place;
out vec4 tint;
out vec2 look;
out float far;
out float mist;
void main() {
    far = dot(toDepth, vec4(position, 1.0));
    mist = clamp((far - fog.x) * fog.y, 0.0, 1.0);
    gl_Position = view * vec4(position, 1.0);
    // Just short of the half, where rounding errors would send neighbours different ways.
    if (halfPicture.x > 0.0) gl_Position.xy = floor((gl_Position.xy + 1.0) * halfPicture + 0.49) / halfPicture - 1.0;
    place = onPage;
    tint = color;
    look = kind;
}
)";

// Colours leave here already multiplied by alpha. Light lowers only the alpha that is put out, so
// at full light the colour is added to what lies beneath. When multiplying, a clear pixel becomes
// white and so changes nothing. With a palette, the texel's red picks the colour: 0 is the first,
// 1 the last. The second output blends distances by the same rule, and multiplying leaves them as
// they are.
constexpr const char* FragmentSource = R"(
in vec2 place;
in vec4 tint;
in vec2 look; // silhouette, light
in float far;
in float mist;
uniform vec3 fogColor;
uniform sampler2D page;
uniform sampler2D palettePage;
uniform vec4 palette; // the first colour's middle, the way to the last one; w: 0 switches it off
uniform float leastAlpha;
uniform bool multiplies;
layout(location = 0) out vec4 result;
layout(location = 1) out vec4 depth;
void main() {
    vec4 texel = texture(page, place);
    if (palette.w > 0.0) texel.rgb = texture(palettePage, vec2(palette.x + texel.r * palette.z, palette.y)).rgb;
    // Held to 1 before alpha counts, or a fading white flash would stay solid.
    vec3 rgb = look.x > 0.0 ? mix(texel.rgb, clamp(tint.rgb, 0.0, 1.0), look.x) : clamp(texel.rgb * tint.rgb, 0.0, 1.0);
#ifdef FOG
    rgb = mix(rgb, fogColor, mist);
#endif
    float alpha = clamp(texel.a * tint.a, 0.0, 1.0);
    if (alpha < leastAlpha) discard;
    result = multiplies ? vec4(mix(vec3(1.0), rgb, alpha), 1.0) : vec4(rgb * alpha, alpha * (1.0 - look.y));
    depth = multiplies ? vec4(1.0) : vec4(vec3(far * result.a), result.a);
}
)";

using Corner = PlacedCorner;

// Describes one field of a corner to the vertex array and array buffer that are bound now, so both
// must be bound before. The place must match the location in the vertex shader.
void Describe(GLuint place, GLint count, GLenum type, GLboolean isNormalized, size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, type, isNormalized, sizeof(Corner), reinterpret_cast<const void*>(offset));
}

void Cut(const Rect& area) {
    glScissor(static_cast<GLint>(area.x), static_cast<GLint>(area.y), static_cast<GLsizei>(area.width), static_cast<GLsizei>(area.height));
}
}

GraphicsDevice::GraphicsDevice() {
    programs[0] = MakeShaderProgram(VertexSource, FragmentSource);
    // The define goes in front of the whole source, which works because that holds no #version
    // line; GLSL wants such a line first.
    std::string withFog = "#define FOG\n";
    withFog += FragmentSource;
    programs[1] = MakeShaderProgram(VertexSource, withFog.c_str());
    for (const GLuint program : programs) {
        glUseProgram(program);
        // The palette is read from texture unit 1. The other sampler keeps its initial value, unit
        // 0.
        glUniform1i(glGetUniformLocation(program, "palettePage"), 1);
    }

    glGenVertexArrays(1, &shape);
    glBindVertexArray(shape);
    glGenBuffers(1, &corners);
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    Describe(0, 3, GL_FLOAT, GL_FALSE, offsetof(Corner, position));
    Describe(1, 2, GL_FLOAT, GL_FALSE, offsetof(Corner, onPage));
    Describe(2, 4, GL_FLOAT, GL_FALSE, offsetof(Corner, color));
    // Two bytes are read from here, silhouette and then light, so they must lie side by side. A
    // byte of 255 reaches the shader as 1.
    Describe(3, 2, GL_UNSIGNED_BYTE, GL_TRUE, offsetof(Corner, silhouette));
    glGenBuffers(1, &indices);
    // The vertex array remembers this binding, so binding the shape brings the indices back. It
    // doesn't remember the array buffer, which is why Draw binds the corners itself.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);

    glGenFramebuffers(1, &frame);
    glGenTextures(1, &picture);
    glGenRenderbuffers(1, &stencil);
    glGenTextures(1, &depth);
    effects = std::make_unique<CameraEffects>();
}

// Calls OpenGL, so the context must still exist.
GraphicsDevice::~GraphicsDevice() {
    glDeleteTextures(static_cast<GLsizei>(pages.size()), pages.data());
    glDeleteRenderbuffers(1, &stencil);
    glDeleteTextures(1, &picture);
    glDeleteTextures(1, &depth);
    glDeleteFramebuffers(1, &frame);
    glDeleteBuffers(1, &indices);
    glDeleteBuffers(1, &corners);
    glDeleteVertexArrays(1, &shape);
    for (const GLuint program : programs) glDeleteProgram(program);
}

void GraphicsDevice::Resize(int aWidth, int aHeight) {
    // The textures and the stencil buffer get their storage here, and only when the size changes.
    // Until the first call with a real size they have none.
    if (width == aWidth && height == aHeight) return;
    width = aWidth;
    height = aHeight;
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, picture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // The usual filter expects mipmaps; without them the texture would be incomplete and couldn't
    // be sampled.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glBindTexture(GL_TEXTURE_2D, depth);
    // Ten bits tell 1024 distances apart, where eight would tell only 256. Blending uses the alpha
    // from the shader, so the two bits kept for it are enough.
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGB10_A2, width, height, 0, GL_RGBA, GL_UNSIGNED_INT_2_10_10_10_REV, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glBindRenderbuffer(GL_RENDERBUFFER, stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture, 0);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT1, GL_TEXTURE_2D, depth, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil);
}

void GraphicsDevice::UpdatePages(DrawList& list) {
    glActiveTexture(GL_TEXTURE0);
    // Page numbers of the atlas serve as indices into pages, so new ones are added in the same
    // order. They are made before the upload below, as a changed place may lie on a new page.
    while (pages.size() < list.atlas.Pages().size()) {
        const TextureAtlas::Page& page = list.atlas.Pages()[pages.size()];
        GLuint texture;
        glGenTextures(1, &texture);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, page.width, page.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
        const GLint filter = page.isSmooth ? GL_LINEAR : GL_NEAREST;
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        pages.push_back(texture);
    }
    for (const TextureAtlas::Place& place : list.atlas.TakeChanged()) {
        glBindTexture(GL_TEXTURE_2D, pages[static_cast<size_t>(place.page)]);
        glTexSubImage2D(GL_TEXTURE_2D, 0, place.x, place.y, place.texture->width, place.texture->height, GL_RGBA, GL_UNSIGNED_BYTE,
                        TextureAtlas::PixelsOf(place).data());
    }
}

void GraphicsDevice::Draw(DrawList& list, int aWidth, int aHeight) {
    Resize(aWidth, aHeight);
    UpdatePages(list);
    glBindVertexArray(shape);
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    // All passes share one upload; each batch then draws its own range of the indices.
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.corners.size() * sizeof(Corner)), list.corners.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(list.indices.size() * sizeof(uint32_t)), list.indices.data(), GL_STREAM_DRAW);

    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    // A scissor left over from the last picture would limit the clearing to its area.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
    for (size_t i = 0; i < list.passes.size(); ++i) DrawPass(list, i);

    // The scissor would cut the copy to the window as well.
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

void GraphicsDevice::DrawPass(const DrawList& list, size_t index) {
    const DrawList::Pass& pass = list.passes[index];
    const Rect& area = pass.pixels;
    glViewport(static_cast<GLint>(area.x), static_cast<GLint>(area.y), static_cast<GLsizei>(area.width), static_cast<GLsizei>(area.height));
    Cut(area);
    glClearColor(pass.background.r, pass.background.g, pass.background.b, 1);
    // Clearing obeys the depth mask, which the last batch may have switched off.
    glDepthMask(GL_TRUE);
    // Depth and stencil start anew in each pass, so nothing in an earlier pass hides or cuts what
    // comes now. The scissor keeps the clearing within the camera's area.
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | (pass.clears ? GL_COLOR_BUFFER_BIT : 0));
    const bool needsDepth = pass.colorCurves && pass.colorCurves->usesDepth;
    static constexpr GLenum targets[] = {GL_COLOR_ATTACHMENT0, GL_COLOR_ATTACHMENT1};
    glDrawBuffers(needsDepth ? 2 : 1, targets);
    static constexpr GLfloat farthest[] = {1, 1, 1, 1};
    // Cleared separately, since this target needs the farthest distance, 1, and not the background
    // colour.
    if (needsDepth) glClearBufferfv(GL_COLOR, 1, farthest);

    glBindVertexArray(shape);
    // Fog that ends no later than it starts is no fog. The plain program has no use for fogColor;
    // its location is then -1, and OpenGL ignores what is set there.
    const GLuint program = programs[pass.fogEnd > pass.fogStart];
    glUseProgram(program);
    glUniformMatrix4fv(glGetUniformLocation(program, "view"), 1, GL_FALSE, pass.view.ClipMatrix().data());
    const View& view = pass.view;
    // With the last number below, the dot product gives the distance along the view less the near
    // plane, divided by the reach.
    const Vector3 forward = view.pose.forward / (view.farPlane - view.nearPlane);
    glUniform4f(glGetUniformLocation(program, "toDepth"), forward.x, forward.y, forward.z,
                -Dot(forward, view.pose.origin) - view.nearPlane / (view.farPlane - view.nearPlane));
    const float reach = view.farPlane - view.nearPlane, fog = pass.fogEnd - pass.fogStart;
    // In the same measure as the depth. With planes at 0 and 100 and fog from 20 to 70 this gives
    // 0.2 and 2, so a point 45 away gets (0.45 - 0.2) * 2 = 0.5 of the fog.
    glUniform2f(glGetUniformLocation(program, "fog"), (pass.fogStart - view.nearPlane) / reach, fog > 0 ? reach / fog : 0);
    glUniform3f(glGetUniformLocation(program, "fogColor"), pass.background.r, pass.background.g, pass.background.b);
    const float snap = pass.view.snapsToPixels ? 0.5f : 0;
    glUniform2f(glGetUniformLocation(program, "halfPicture"), area.width * snap, area.height * snap);
    // A pass stores only its first batch; it ends where the next pass begins, or with the list.
    DrawBatches(list, pass.firstBatch, index + 1 < list.passes.size() ? list.passes[index + 1].firstBatch : list.batches.size(), program);

    if (!pass.colorCurves && !pass.bloom) return;
    // The distances are no longer drawn to once they are handed to the effects. These run before
    // the next pass, so what follows lies on top unchanged.
    glDrawBuffers(1, targets);
    effects->Apply(frame, depth, area, pass.colorCurves ? &*pass.colorCurves : nullptr, pass.bloom ? &*pass.bloom : nullptr);
}

void GraphicsDevice::DrawBatches(const DrawList& list, size_t first, size_t last, unsigned program) {
    for (size_t i = first; i < last; ++i) {
        const DrawList::Batch& batch = list.batches[i];
        const DrawList::Look& look = batch.look;
        Cut(look.clip);
        // A batch with a palette leaves unit 1 active, so the unit is chosen anew.
        glActiveTexture(GL_TEXTURE0);
        glBindTexture(GL_TEXTURE_2D, pages[static_cast<size_t>(look.page)]);

        const bool drawsMask = look.mask == MaskRole::Draw;
        if (batch.clearsMasks) glClear(GL_STENCIL_BUFFER_BIT);
        look.mask == MaskRole::None ? glDisable(GL_STENCIL_TEST) : glEnable(GL_STENCIL_TEST);
        // A mask writes 1 wherever it draws. Renderers then show only where they find 1, or 0 if
        // they belong outside. With no mask in place, those outside show whole and those inside
        // not at all.
        glStencilFunc(drawsMask ? GL_ALWAYS : GL_EQUAL, look.mask == MaskRole::Outside ? 0 : 1, 1);
        glStencilOp(GL_KEEP, GL_KEEP, drawsMask ? GL_REPLACE : GL_KEEP);
        look.depth == DrawList::Depth::Ignored ? glDisable(GL_DEPTH_TEST) : glEnable(GL_DEPTH_TEST);
        // Equal depth passes, so of two things at the same distance the later one shows. The other
        // test lets through only what lies behind something already drawn.
        glDepthFunc(look.depth == DrawList::Depth::SeenWhereHidden ? GL_GREATER : GL_LEQUAL);
        glDepthMask(look.depth == DrawList::Depth::Written);
        const GLboolean drawsColor = !drawsMask;
        // A mask leaves its mark in the stencil buffer and must not show itself.
        glColorMask(drawsColor, drawsColor, drawsColor, drawsColor);
        // Faint pixels, below 0.2, don't count as part of a mask's shape.
        glUniform1f(glGetUniformLocation(program, "leastAlpha"), drawsMask ? 0.2f : 0.0f);

        // The first choice multiplies the picture by the new colour. The second adds colours that
        // already hold their alpha.
        look.multiplies ? glBlendFunc(GL_DST_COLOR, GL_ZERO) : glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glUniform1i(glGetUniformLocation(program, "multiplies"), look.multiplies);
        glUniform4f(glGetUniformLocation(program, "palette"), look.paletteStart.x, look.paletteStart.y, look.paletteWay, look.palettePage >= 0 ? 1 : 0);
        if (look.palettePage >= 0) {
            glActiveTexture(GL_TEXTURE1);
            glBindTexture(GL_TEXTURE_2D, pages[static_cast<size_t>(look.palettePage)]);
        }
        // The start is given in bytes: index 6 begins at byte 24.
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(batch.firstIndex * sizeof(uint32_t)));
    }
    // Clearing and effects obey this mask too, and would otherwise write nothing after a batch
    // that drew a mask.
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_DEPTH_TEST);
}

// Reads the device's own picture, which stays after it has been copied to the window. Before the
// first Draw there is no size, and the answer is false.
bool GraphicsDevice::SavePicture(const std::string& path) const {
    std::vector<unsigned char> pixels(static_cast<size_t>(width) * static_cast<size_t>(height) * 4);
    if (pixels.empty()) return false;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    // Makes the saved picture opaque, whatever drawing has left in the alpha.
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 255;
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    // The rows come from the bottom up.
    return png_image_write_to_file(&image, path.c_str(), 0, pixels.data(), -width * 4, nullptr) != 0;
}
