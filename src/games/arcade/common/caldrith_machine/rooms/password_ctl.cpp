#include "games/arcade/common/caldrith_machine/rooms/password_ctl.h"

#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_config.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::SelectRoomPasswordCtl)
REGISTER_COMPONENT(caldrith_machine::SelectRoomMessageCtl)

namespace caldrith_machine {

void SelectRoomPasswordCtl::onCreate() {
  m_closeBtn->SetOnClick({this, [this] { m_keys.close = true; }});
  m_okBtn->SetOnClick({this, [this] { m_keys.ok = true; }});
  m_deleteBtn->SetOnClick({this, [this] { m_keys.erase = true; }});
  for (size_t i = 0; i < m_numBtns.size(); ++i) {
    kit::CustomBtn& key = *m_numBtns[i];
    const Ref<Label> label = key.object().first<Label>();
    label->text = text::number(m_digits.at(i));
    key.SetOnClick({this, [this, i] { m_keys.digit = m_digits[i]; }});
    if (!m_keysSink) continue;
    const Vec3 rest = label->object().pos();
    key.down.add([label, rest] { label->object().setPos(rest - Vec3{0, config().passwordNumPressDownOffsetY}); });
    key.up.add([label, rest] { label->object().setPos(rest); });
  }
}

Routine SelectRoomPasswordCtl::Play(int32_t roomId) {
  m_roomNo->text = text::number(roomId, "000");
  m_passwordInput.clear();
  _updatePasswordNum();
  co_await played(m_container, "SelectRoom_PasswordBoardFadein");

  for (m_keys = {}; !m_keys.close && !m_keys.ok; co_await frame()) {
    m_delayHideNumTime -= std::min(m_delayHideNumTime, int32_t(Clock::dt() * 1000));
    _updatePasswordNum();
    if (!m_keys.digit && !m_keys.erase) continue;
    if (!m_keys.digit) {
      if (!m_passwordInput.empty()) {
        m_passwordInput.pop_back();
        GameAudio::Play("password_return");
      }
      m_delayHideNumTime = 0;
    } else if (m_passwordInput.size() < m_password.size()) {
      m_passwordInput += text::number(*m_keys.digit);
      GameAudio::Play("password_" + text::number(*m_keys.digit));
      m_delayHideNumTime = config().selectRoomPasswordDelayHideNumberTime;
    }
    _updatePasswordNum();
    for (int frames = 0; frames < m_data->edition->framesAfterKey; ++frames) co_await frame();
    m_keys = {};
  }

  m_beCancel = m_keys.close;
  GameAudio::Play(m_beCancel ? "password_close_dlg" : "password_ok");
  if (!m_beCancel) co_await playedOut(m_container, "SelectRoom_PasswordBoardFadeout");
}

void SelectRoomPasswordCtl::_updatePasswordNum() {
  const size_t typed = m_passwordInput.size();
  for (size_t i = 0; i < m_password.size(); ++i)
    m_password[i]->text = i >= typed ? "" : i + 1 == typed && m_delayHideNumTime > 0 ? m_passwordInput.substr(i) : "*";
  m_okBtn->SetEnable(typed == m_password.size());
}

Routine SelectRoomMessageCtl::Fadein(Mode mode) {
  for (size_t i = 0; i < m_boards.size(); ++i) m_boards[i]->setActive(i == mode);
  return played(m_container, "messageBoard_fadein");
}

Routine SelectRoomMessageCtl::Fadeout() { return playedOut(m_container, "messageBoard_fadeout"); }

Routine SelectRoomMessageCtl::RunErrorProcess(std::string message, int32_t code) {
  m_faieldMessage->text = std::move(message);
  m_failedCode->text = text::number(code);
  m_failedOkBtn->SetOnClick({this, [this] { m_beFailedOkBtnClick = true; }});
  co_await Fadein(FAILED_MODE);
  for (m_beFailedOkBtnClick = false; !m_beFailedOkBtnClick;) co_await frame();
  co_await Fadeout();
}

}  // namespace caldrith_machine
