/*
 * Gathers digits from the keypad, redraws the masked code after each change and raises onEnter
 * once the code is complete.
 */
#include "games/fish/common/ui/password_panel.h"

REGISTER_COMPONENT(fish::PasswordPanel)

namespace fish {

void PasswordPanel::Initialize(int32_t room) {
  password.clear();
  roomID->text = eng::text::number(room, "D2");
  ShowPassword();
}

void PasswordPanel::OnClick(int32_t key) {
  m_Sound->PlaySFX(key == KEY_ENTER ? Sfx::ROOM_OK : Sfx::ROOM_KEY);
  if (key == KEY_ENTER) {
    // A shorter code is ignored. The listener gets a number, so 0042 arrives as 42.
    if (password.size() == MAX_CHARS) onEnter(std::stoi(password));
    return;
  }
  if (key == KEY_BACK && !password.empty()) password.pop_back();
  if (key <= KEY_9 && password.size() < MAX_CHARS) password += char('0' + key);
  ShowPassword();
}

void PasswordPanel::ShowPassword() {
  text->text.clear();
  // Starting at 1 gives one sign fewer than there are digits: 123 shows as "* * 3".
  for (size_t i = 1; i < password.size(); ++i) text->text += {HIDE_SIGN, ' '};
  if (!password.empty()) text->text += password.back();
}

}  // namespace fish
