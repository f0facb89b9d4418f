#pragma once

#include "games/fish/common/stage/sound_manager.h"

namespace fish {

// The keypad for a table's code of four digits. Only the last digit shows.
class PasswordPanel : public Component {
 public:
  enum ENUM_KEYPAD_KEY : int32_t { KEY_0, KEY_9 = 9, KEY_BACK, KEY_ENTER };
  Event<int32_t /*password*/> onEnter;

  void Initialize(int32_t room);
  void OnClick(int32_t key);

  FIELDS(text, roomID, m_Sound)
  METHODS(OnClick)

 private:
  static constexpr size_t MAX_CHARS = 4;
  static constexpr char HIDE_SIGN = '*';
  void ShowPassword();

  Ref<Label> text, roomID;
  Ref<BD2Plus_SoundManager> m_Sound;
  std::string password;
};

}  // namespace fish
