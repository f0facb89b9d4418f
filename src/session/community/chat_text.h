#pragma once

#include <string>
#include <string_view>

// What the chat asks about nicknames and texts.
namespace Va2::User::Chatroom {

bool isSameName(std::string_view, std::string_view);  // whatever the case of their letters
bool IsMaster(std::string_view nickname);             // a game master's, as gm07

std::string trimmed(std::string_view message);
bool IsMessageTooLong(std::string_view message);  // Chinese characters count twice
bool IsContainProfanity(std::string_view message);

}  // namespace Va2::User::Chatroom
