#pragma once

/// What a shape has to do with the masks drawn before it.
enum class MaskRole { None, Inside, Outside, Draw };
