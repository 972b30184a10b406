#pragma once

/// Compiles a pair of shaders, written for OpenGL ES 3 without their first line. 0, with the reason in the log, when the
/// driver refuses.
unsigned MakeShaderProgram(const char* vertexSource, const char* fragmentSource);
