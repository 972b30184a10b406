/*
 * Builds an OpenGL program from two sources. Only linking is checked, which covers both shaders,
 * since one that failed to compile can't be linked.
 */
#include "engine/graphics/ShaderProgram.h"

#include <epoxy/gl.h>

#include <string>

#include "engine/core/Log.h"

namespace {
GLuint Compile(GLenum kind, const char* source) {
    // The version must come first in a shader, and ES has no default float precision for fragment
    // shaders.
    const char* const parts[] = {epoxy_is_desktop_gl() ? "#version 330 core\n" : "#version 300 es\nprecision highp float;\n", source};
    const GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    return shader;
}
}

unsigned MakeShaderProgram(const char* vertexSource, const char* fragmentSource) {
    const GLuint program = glCreateProgram();
    for (const GLuint shader : {Compile(GL_VERTEX_SHADER, vertexSource), Compile(GL_FRAGMENT_SHADER, fragmentSource)}) {
        glAttachShader(program, shader);
        // This only marks the shader: it lives on while the program holds it.
        glDeleteShader(shader);
    }
    glLinkProgram(program);
    GLint isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (isLinked) return program;

    char reason[1024] = "";
    glGetProgramInfoLog(program, sizeof(reason), nullptr, reason);
    Log::Error(std::string("The graphics driver refuses a shader: ") + reason);
    glDeleteProgram(program);
    return 0;
}
