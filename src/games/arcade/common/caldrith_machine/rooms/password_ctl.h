#pragma once

#include <optional>

#include "framework/kit/ui/custom_btn.h"

namespace caldrith_machine {

class GameData;

// The keypad for the password of a room that has players. The last digit can be read for a moment.
class SelectRoomPasswordCtl : public Component {
 public:
  Routine Play(int32_t roomId);  // until OK has faded it out, or it is closed
  const std::string& inputPassword() const { return m_passwordInput; }
  bool beCancel() const { return m_beCancel; }
  void Hide() { m_container->setActive(false); }
  FIELDS(m_data, m_container, m_closeBtn, m_deleteBtn, m_okBtn, sized(m_numBtns, 10), m_digits, m_keysSink, m_roomNo,
         m_password)

 protected:
  void onCreate() override;

 private:
  struct Keys {
    bool close = false, ok = false, erase = false;
    std::optional<int> digit;
  };
  void _updatePasswordNum();

  Ref<GameData> m_data;
  Ref<Object> m_container;
  Ref<kit::CustomBtn> m_closeBtn, m_deleteBtn, m_okBtn;
  std::vector<Ref<kit::CustomBtn>> m_numBtns;
  std::vector<int> m_digits{1, 2, 3, 4, 5, 6, 7, 8, 9, 0};  // of the keys
  bool m_keysSink = true;
  Ref<Label> m_roomNo;
  std::vector<Ref<Label>> m_password;
  Keys m_keys;
  std::string m_passwordInput;
  int32_t m_delayHideNumTime = 0;
  bool m_beCancel = false;
};

// The boards that tell how a join is going.
class SelectRoomMessageCtl : public Component {
 public:
  enum Mode { LOADING_MODE, SUCCESS_MODE, FAILED_MODE };
  Routine Fadein(Mode);
  Routine Fadeout();
  Routine RunErrorProcess(std::string message, int32_t code);  // until the player has said OK
  void HideAll() { m_container->setActive(false); }
  FIELDS(m_container, sized(m_boards, 3), m_faieldMessage, m_failedCode, m_failedOkBtn)

 private:
  Ref<Object> m_container;
  std::vector<Ref<Object>> m_boards;
  Ref<Label> m_faieldMessage, m_failedCode;
  Ref<kit::CustomBtn> m_failedOkBtn;
  bool m_beFailedOkBtnClick = false;
};

}  // namespace caldrith_machine
