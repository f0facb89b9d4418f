#pragma once

#include "engine/core/callback.h"
#include "engine/core/geometry.h"

// Where the client is seen. Without a window nothing is drawn, unless a picture is asked for.
namespace eng {

void openWindow(std::string_view title, Vec2 size);
bool windowOpen();  // false again once the player has closed it
void closeWindow();
void savePicture(std::string_view file);  // a PNG of the whole screen as it stands, with or without a window

// Every event of the window, a const SDL_Event*, before the frame's input step.
inline Callback<void(const void*)> windowEvent;

}  // namespace eng
