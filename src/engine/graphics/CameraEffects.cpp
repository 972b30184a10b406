/*
 * Changes a finished part of a picture in place, with small shader programs that each fill their
 * target with one triangle. Apply copies the area into layers[0], lets Spread gather the shine in
 * layers[1] if there is a Bloom, and then draws both back into the frame through a program from
 * FinisherFor. The copy is needed because a shader can't reliably read the picture it is writing.
 * The layers are kept between calls and made anew when the size of the area changes. All of it,
 * the destructor included, needs the OpenGL context to be current.
 */
#include "engine/graphics/CameraEffects.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <bitset>
#include <iterator>
#include <string>

#include "engine/graphics/Bloom.h"
#include "engine/graphics/ColorCurves.h"
#include "engine/graphics/ShaderProgram.h"

namespace {

// How often the picture is halved: a width of 1920 gives layers of 1920, 960, 480, 240, 120 and 60
// pixels.
constexpr size_t BloomSteps = 5;

// The corners come from gl_VertexID alone, so no vertex buffer is needed: 0, 1 and 2 give the
// places (0, 0), (2, 0) and (0, 2). What reaches beyond 1 is cut off.
constexpr const char* VertexSource = R"(
out vec2 place;
void main() {
    // One triangle that covers the whole picture.
    place = vec2(float((gl_VertexID << 1) & 2), float(gl_VertexID & 2));
    gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
}
)";

// Scales the whole colour by what its strongest part has above the threshold, so its hue stays:
// with a brightness of 0.9 and a threshold of 0.7, the factor is 0.2 / 0.9. The 0.001 keeps black
// from dividing by 0.
constexpr const char* BrightenSource = R"(
in vec2 place;
uniform sampler2D source;
uniform float threshold;
out vec4 result;
void main() {
    vec3 color = texture(source, place).rgb;
    float brightness = max(color.r, max(color.g, color.b));
    result = vec4(color * max(brightness - threshold, 0.0) / max(brightness, 0.001), 1.0);
}
)";

// Averages 3 by 3 points, one source pixel apart: the middle counts 4, the four sides 2 and the
// four corners 1, which makes 16. Spread uses it for shrinking and for enlarging.
constexpr const char* SoftenSource = R"(
in vec2 place;
uniform sampler2D source;
out vec4 result;
void main() {
    vec2 pixel = 1.0 / vec2(textureSize(source, 0));
    vec3 sum = texture(source, place).rgb * 4.0;
    for (int i = 0; i < 4; ++i) {
        vec2 side = vec2(float(i & 1), float(i >> 1)) * 2.0 - 1.0;
        sum += texture(source, place + side * pixel).rgb;
        sum += texture(source, place + (i < 2 ? vec2(side.x, 0.0) : vec2(0.0, side.x)) * pixel).rgb * 2.0;
    }
    result = vec4(sum / 16.0, 1.0);
}
)";

/// What the last step has to do. Each combination in use has a program of its own: without a graphics card, questions asked for
/// every pixel take as long as the answers.
enum Task { Shines, Grades, SeesDepth, Saturates, Selects };
// In the order of Task, since FinisherFor uses the same number for the bit and for the name.
constexpr const char* TaskNames[] = {"SHINES", "GRADES", "SEES_DEPTH", "SATURATES", "SELECTS"};

// The order of the steps matters. Shine is added first and capped at 1, so that the colour stays a
// valid place in the table. Rows 0.25 and 0.75 are the middles of its near and far row. The depth
// is fetched by the pixel of the frame, not of the area, so its texture must line up with the
// whole frame. The selected colour is replaced fully at distance 0, half at 0.25 and not at all
// from 0.5.
constexpr const char* FinishSource = R"(
in vec2 place;
uniform sampler2D source;
uniform sampler2D shine;
uniform sampler2D table;
uniform sampler2D depth;
uniform float intensity;
uniform float saturation;
uniform vec3 selectiveFrom;
uniform vec3 selectiveTo;
out vec4 result;

vec3 look(vec3 color, float row) {
    // From the middle of the first step to that of the last one.
    vec3 at = color * (255.0 / 256.0) + 0.5 / 256.0;
    return vec3(texture(table, vec2(at.r, row)).r, texture(table, vec2(at.g, row)).g, texture(table, vec2(at.b, row)).b);
}

void main() {
    vec3 color = texture(source, place).rgb;
#ifdef SHINES
    color = min(color + texture(shine, place).rgb * intensity, 1.0);
#endif
#ifdef GRADES
    vec3 graded = look(color, 0.25);
#ifdef SEES_DEPTH
    float far = texture(table, vec2(texelFetch(depth, ivec2(gl_FragCoord.xy), 0).r * (255.0 / 256.0) + 0.5 / 256.0, 0.25)).a;
    graded = mix(graded, look(color, 0.75), far);
#endif
    color = graded;
#endif
#ifdef SATURATES
    color = mix(vec3(dot(color, vec3(0.22, 0.707, 0.071))), color, saturation);
#endif
#ifdef SELECTS
    color = mix(color, selectiveTo, clamp(1.0 - 2.0 * distance(color, selectiveFrom), 0.0, 1.0));
#endif
    result = vec4(color, 1.0);
}
)";

// The program must be in use already, because glUniform1i sets the value in the current one. The
// unit stays active afterwards.
void Bind(GLuint program, const char* name, GLint unit, GLuint texture) {
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    glBindTexture(GL_TEXTURE_2D, texture);
    glUniform1i(glGetUniformLocation(program, name), unit);
}
}

CameraEffects::CameraEffects() : brighten(MakeShaderProgram(VertexSource, BrightenSource)), soften(MakeShaderProgram(VertexSource, SoftenSource)) {
    glGenVertexArrays(1, &shape);
    glGenTextures(1, &table);
}

CameraEffects::~CameraEffects() {
    Resize(0, 0);
    glDeleteTextures(1, &table);
    glDeleteVertexArrays(1, &shape);
    for (const GLuint program : {brighten, soften}) glDeleteProgram(program);
    for (const auto& [tasks, program] : finishers) glDeleteProgram(program);
}

// Makes a program when its combination first occurs and keeps it under its bits: Shines alone is
// 1, Shines with Saturates is 1 + 8 = 9. Both pointers may be null.
unsigned CameraEffects::FinisherFor(const ColorCurves* curves, const Bloom* bloom) {
    std::bitset<std::size(TaskNames)> tasks;
    tasks[Shines] = bloom;
    tasks[SeesDepth] = curves && curves->usesDepth;
    // The shader looks at SEES_DEPTH only inside GRADES, so using depth has to switch on both,
    // even with straight near curves.
    tasks[Grades] = curves && (curves->usesDepth || !curves->isStraight);
    tasks[Saturates] = curves && curves->saturation != 1;
    tasks[Selects] = curves && curves->isSelective;
    const auto [known, isNew] = finishers.emplace(tasks.to_ulong(), 0);
    if (isNew) {
        std::string source;
        for (size_t i = 0; i < tasks.size(); ++i) {
            if (tasks[i]) source += std::string("#define ") + TaskNames[i] + "\n";
        }
        known->second = MakeShaderProgram(VertexSource, (source + FinishSource).c_str());
    }
    return known->second;
}

CameraEffects::Layer CameraEffects::MakeLayer(int width, int height) {
    // Halving a small picture reaches 0, as in 16 >> 5, and a texture without pixels can't be
    // drawn into.
    Layer layer{0, 0, std::max(width, 1), std::max(height, 1)};
    glGenTextures(1, &layer.texture);
    glBindTexture(GL_TEXTURE_2D, layer.texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, layer.width, layer.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // Linear filtering smooths the change between sizes, and clamping keeps light at one edge from
    // coming in at the opposite one.
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
    for (const GLenum side : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, side, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &layer.frame);
    glBindFramebuffer(GL_FRAMEBUFFER, layer.frame);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, layer.texture, 0);
    return layer;
}

// Resize(0, 0) just frees the layers, which the destructor relies on.
void CameraEffects::Resize(int aWidth, int aHeight) {
    if (width == aWidth && height == aHeight) return;
    width = aWidth;
    height = aHeight;
    for (const Layer& layer : layers) {
        glDeleteFramebuffers(1, &layer.frame);
        glDeleteTextures(1, &layer.texture);
    }
    layers.clear();
    glActiveTexture(GL_TEXTURE0);
    for (size_t i = 0; i <= BloomSteps && width > 0; ++i) layers.push_back(MakeLayer(width >> i, height >> i));
}

// `program` must be in use, and the two layers must differ. The target's own size sets the
// viewport, so the source is shrunk or enlarged to fit.
void CameraEffects::Fill(const Layer& target, const Layer& source, unsigned program) {
    glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
    glViewport(0, 0, target.width, target.height);
    Bind(program, "source", 0, source.texture);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

// Leaves the gathered light in layers[1] and doesn't touch layers[0], which the last step still
// needs. Blending must be off at the start, or the light of the previous call would mix in.
void CameraEffects::Spread(const Bloom& bloom) {
    glUseProgram(brighten);
    glUniform1f(glGetUniformLocation(brighten, "threshold"), bloom.threshold);
    Fill(layers[1], layers[0], brighten);
    glUseProgram(soften);
    for (size_t i = 2; i < layers.size(); ++i) Fill(layers[i], layers[i - 1], soften);
    // Each size adds its share of the light to the next larger one.
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE);
    // Goes from 5 into 4 and so on down to 2 into 1, so light from the smallest layer, which
    // spreads widest, passes through all the others.
    for (size_t i = layers.size() - 1; i > 1; --i) Fill(layers[i - 1], layers[i], soften);
    glDisable(GL_BLEND);
}

void CameraEffects::Apply(unsigned frame, unsigned depth, const Rect& area, const ColorCurves* curves, const Bloom* bloom) {
    // The area must be at least one pixel wide, as there are no layers otherwise.
    Resize(static_cast<int>(area.width), static_cast<int>(area.height));
    const auto left = static_cast<GLint>(area.x), bottom = static_cast<GLint>(area.y);
    // The scissor would also cut the blit and the drawing into the layers, whose pixels have
    // nothing to do with the frame's.
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
    glBindVertexArray(shape);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, layers[0].frame);
    glBlitFramebuffer(left, bottom, left + width, bottom + height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    if (bloom) Spread(*bloom);

    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glViewport(left, bottom, width, height);
    const GLuint finish = FinisherFor(curves, bloom);
    glUseProgram(finish);
    // Names that a variant doesn't use give -1, and OpenGL ignores values set there. So the values
    // can be set without asking which tasks are on.
    const auto uniform = [finish](const char* name) { return glGetUniformLocation(finish, name); };
    Bind(finish, "source", 0, layers[0].texture);
    Bind(finish, "shine", 1, layers[1].texture);
    Bind(finish, "depth", 2, depth);
    // Has to be the last one bound: the upload below goes to the texture on the active unit.
    Bind(finish, "table", 3, table);
    glUniform1f(uniform("intensity"), bloom ? bloom->intensity : 0);
    if (curves) {
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, ColorCurves::Steps, 2, 0, GL_RGBA, GL_UNSIGNED_BYTE, curves->table.data());
        // Without mipmaps the default filter would leave the texture incomplete. Taking the
        // nearest also keeps the near and far rows from mixing.
        for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glTexParameteri(GL_TEXTURE_2D, filter, GL_NEAREST);
        glUniform1f(uniform("saturation"), std::clamp(curves->saturation, 0.0f, 5.0f));
        const Color &from = curves->selectiveFrom, &to = curves->selectiveTo;
        glUniform3f(uniform("selectiveFrom"), from.r, from.g, from.b);
        glUniform3f(uniform("selectiveTo"), to.r, to.g, to.b);
    }
    glDrawArrays(GL_TRIANGLES, 0, 3);
    glActiveTexture(GL_TEXTURE0);
    // Both are switched on whatever they were before; the caller has to expect that.
    glEnable(GL_SCISSOR_TEST);
    glEnable(GL_BLEND);
}
