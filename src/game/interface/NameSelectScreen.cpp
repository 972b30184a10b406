/*
 * Moves the cursor over the letters, or over the buttons of the confirm screen, by one step for
 * each push. The input must return to rest before the next push counts. The first push only brings
 * the hidden cursor to the first place.
 */
#include "game/interface/NameSelectScreen.h"

#include "engine/data/Register.h"

void NameSelectScreen::ProcessControllerSelection(float xAxis, float yAxis, bool selectForward, bool selectBack) {
    if (xAxis == 0 && yAxis == 0 && !selectForward && !selectBack) {
        controllerAxisReset = true;
        return;
    }
    // Takes the readiness away in the same step, so a held direction moves once.
    if (!std::exchange(controllerAxisReset, false)) return;
    if (cursorX < 0) {
        cursorX = cursorY = 0;
        return;
    }

    int step = 0, row = 0;
    if (xAxis > 0 || selectForward) {
        step = 1;
    } else if (xAxis < 0 || selectBack) {
        step = -1;
    } else {
        row = yAxis > 0 ? -1 : 1;
    }
    if (isConfirmScreen) {
        // At least 1, to keep the division valid. Adding the count keeps a step back from going
        // negative: with 2 buttons, 0 - 1 + 2 gives 1.
        const int count = std::max<int>(1, confirmSelectionButtons.size());
        cursorX = (cursorX + step + count) % count;
        return;
    }
    // Past the end of a row the next one begins.
    const int count = charsInRow * charsInCol;
    // In a grid of 6 by 6, a step on from 35 gives 72 % 36 = 0, and going up from 2 gives 32, the
    // same column in the last row.
    const int key = (cursorY * charsInRow + cursorX + step + row * charsInRow + count) % count;
    cursorX = key % charsInRow;
    cursorY = key / charsInRow;
}

REGISTER_COMPONENT(NameSelectScreen, FIELDS(charsInRow, charsInCol, confirmSelectionButtons))
