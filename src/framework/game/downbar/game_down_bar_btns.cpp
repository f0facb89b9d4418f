#include "framework/game/downbar/game_down_bar_btns.h"

bool GameDownBarBtns::isThere(bool callback, const char* remove) {
  if (!callback)
    log::write(log::Failure, text::format("錯誤的設定方式，如需卸載請使用 {0}，不要直接傳null值進來!!!", {remove}));
  return callback;
}

void GameDownBarBtns::AddChangeAutoSpinStateCB(Callback<void(bool)> cb) {
  if (isThere(bool(cb), "RemoveChangeAutoSpinStateCB")) m_ChangeAutoSpinStateCB.add(std::move(cb));
}

void GameDownBarBtns::ClearAllCallBack() {
  for (Event<>& e : m_clicked) e.clear();
  for (Event<>* e : {&m_FastBtnClickedCB, &m_anyMainClicked, &m_anyBetClicked}) e->clear();
  m_SpinBtnClickedCB.clear();
  m_ChangeAutoSpinStateCB.clear();
}
