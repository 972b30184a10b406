#include "game/dialog/SpriteText.h"

#include <sstream>

#include "engine/audio/AudioClip.h"
#include "engine/core/Clock.h"
#include "engine/data/Register.h"
#include "engine/graphics/TextMesh.h"
#include "engine/platform/Text.h"
#include "game/core/AudioManager.h"

namespace {
/// Pixels of letters in a world unit.
constexpr float PixelsPerUnit = 16;

Vector2 SizeOf(const TextMesh& mesh, std::string_view text) {
    const Ref<Font> font = mesh.font ? mesh.font : Font::Default();
    return font->Measure(text, mesh.fontSize) * (mesh.characterSize / PixelsPerUnit);
}
}

void SpriteText::Created() { mesh = Get<TextMesh>(); }

void SpriteText::SetText(const std::string& aText, bool characterByCharacter, std::function<void()> textCompleteEvent) {
    text = Break(aText);
    characters = Text::Characters(text);
    completeEvent = std::move(textCompleteEvent);
    typingTime = 0;
    shown = characterByCharacter ? 0 : characters.size();
    Show();
}

std::string SpriteText::Break(const std::string& aText) const {
    // Broken before it is typed, so that no word jumps to the next line while it grows.
    std::string broken, line;
    std::istringstream lines(aText);
    for (std::string each; std::getline(lines, each);) {
        if (!broken.empty()) broken += '\n';
        line.clear();
        std::istringstream words(each);
        for (std::string word; words >> word;) {
            const std::string longer = line.empty() ? word : line + ' ' + word;
            const bool isTooLong = !line.empty() && SizeOf(*mesh, longer).x > maxWidth;
            if (!line.empty()) broken += isTooLong ? '\n' : ' ';
            broken += word;
            line = isTooLong ? word : longer;
        }
    }
    return broken;
}

void SpriteText::CompleteText() {
    shown = characters.size();
    Show();
    if (const auto event = std::exchange(completeEvent, nullptr)) event();
}

void SpriteText::Show() { mesh->text = isVisible ? Text::FromCharacters(std::u32string_view(characters).substr(0, shown)) : ""; }

void SpriteText::Frame() {
    if (!completeEvent && shown == characters.size()) return;
    typingTime += Clock::FrameTime();
    const size_t due = std::min(static_cast<size_t>(typingTime / textSpeed), characters.size());
    if (due > shown) AudioManager::PlayTextSound(textSoundEffect);
    shown = due;
    if (shown == characters.size()) {
        CompleteText();
    } else {
        Show();
    }
}

float SpriteText::GetTextWidth() const { return SizeOf(*mesh, text).x; }
float SpriteText::GetTextHeight() const { return SizeOf(*mesh, text).y; }

REGISTER_COMPONENT(SpriteText, FIELDS(maxWidth, textSpeed, textSoundEffect))
