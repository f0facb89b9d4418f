#include "net/records/chat.h"

namespace Va2::Types {

ThemeChat::ThemeChat(std::string from, Color c, uint8_t icon, ChatType kind, std::string text, ThemeId theme)
    : nickname(std::move(from)), color(c), emotion(icon), type(kind), message(std::move(text)), themeId(theme) {}

ThemeChat::ThemeChat(const Proclaim& p) : ThemeChat("系統公告", p.color, 1, ChatType::ANNOUNCE, p.message) {
  style = ChatStyle(p.style);
}

ThemeChat::ThemeChat(ServiceType from, const Protocols::AnnounceContent& a)
    : ThemeChat(a.sender, a.color, 0, from == ServiceType::ADMIN ? ChatType::MASTER_ANNOUNCE : ChatType::ANNOUNCE,
                a.message) {
  style = ChatStyle(a.style);
}

ThemeChat ThemeChat::CreateSystemMessage(ChatType type, std::string message, ThemeId theme) {
  return {"系統訊息", Color::YELLOW, 0, type, std::move(message), theme};
}

}  // namespace Va2::Types
