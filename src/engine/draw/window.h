#pragma once

#include "engine/core/callback.h"
#include "engine/core/geometry.h"

// Where the client is seen. Without a window nothing is drawn, unless a picture is asked for.
namespace eng {

void openWindow(std::string_view title, Vec2 size);
bool windowOpen();  // false again once the player has closed it
void closeWindow();
void savePicture(std::string_view file);  // a PNG of the whole screen as it stands, with or without a window
void drawUnseen();                        // the same without the file: what is missing is told all the same

// A place in the window, in shares from its upper left corner, as the screen's pixel, from its lower left one. Screens
// are made for phones: in a narrower window they take part of its height, between black bars. Only a window that was
// opened or turned upright is filled whatever its shape.
Vec2 screenPixel(Vec2 inWindow);

// Every event of the window, a const SDL_Event*, before the frame's input step.
inline Callback<void(const void*)> windowEvent;

}  // namespace eng
