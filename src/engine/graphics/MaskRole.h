#pragma once

/// What a shape has to do with the masks drawn before it. The first three are those of Renderer::MaskUse.
enum class MaskRole { None, Inside, Outside, Draw };
