#pragma once

#include "framework/game/ui/fading.h"
#include "games/table/stud/game_app.h"

namespace stud {

// What the player sees until a table has a place for him: how far that is, and the way to stand up again. While an
// earlier hand of his is still played to its end, it says so.
class WaitForNextTurnDlg : public Component {
 public:
  float loadingProgressBarValue = 0;  // 0 to 1
  bool beShowStandoutCloseBtn = false;
  bool beStandOutBtnClick = false;  // until the table has heard of it

  Tween CheckShowWaitForJoin();
  Tween ShowWaitForRecover();
  Routine Fadeout();
  void Hide();
  FIELDS(m_container, m_boardContainer0, m_boardContainer2, m_boardTitle0, m_board0ProgressBar, m_closeBtn,
         m_standoutTitleText, waitForNextTurnTitle, waitForNextTurnTitleTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  Tween show(bool isRecovery);
  Routine cycleTitles();

  Ref<Fading> m_container;
  Ref<Object> m_boardContainer0, m_boardContainer2;
  Ref<Label> m_boardTitle0;
  std::vector<Ref<Object>> m_board0ProgressBar;  // its parts
  Ref<Button> m_closeBtn;
  Ref<Label> m_standoutTitleText;  // on it; it tells that the player has been heard
  std::vector<std::string> waitForNextTurnTitle;
  float waitForNextTurnTitleTime = 1.6f;
  Run m_job;
};

// Chips that fall onto a pile, one after the other, and again from the beginning.
class DropChipAnimaCtl : public Component {
 public:
  FIELDS(sounds, m_chips, dropChipOffsetY, dropChipMoveTime, dropChipDelayNextDropTime)

 protected:
  void onEnable() override;
  void onDisable() override { stopAll(); }

 private:
  Routine drop();
  void hide();

  Ref<class GameSoundMgr> sounds;
  std::vector<Ref<Object>> m_chips;
  float dropChipOffsetY = 130, dropChipMoveTime = 0.35f, dropChipDelayNextDropTime = 0.18f;
};

}  // namespace stud
