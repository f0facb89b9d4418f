#pragma once

#include "games/arcade/vantero/bet_panels.h"
#include "games/arcade/vantero/top_btn_mgr.h"

// All that the player does while bets are open: chips and the eraser, touches on the board, clear, rebet, the speed
// mode, and start. Start, held over an empty board, shows the last result.
class VTPLUS_BtnBarMgr : public Component {
 public:
  Ref<climb::BetPanelRecord> record;
  Ref<climb::AudioManager> m_AudioManager;
  Ref<VTPLUS_BetPanelAllHnd> m_BetPanelAllHnd;
  Ref<VTPLUS_TopBtnMgr> m_TopBtnMgr;
  std::vector<Ref<Button>> m_vecBet;
  climb::Numbers m_vecBetUnit;  // 0: the eraser
  std::vector<Ref<Image>> m_imgBet;
  std::vector<Ref<Picture>> m_sprBet, m_speedMode;  // off, on
  Ref<Button> m_BtnClear, m_BtnRebet, m_BtnStart, m_BtnSpeedModebtn;
  Ref<Image> m_BtnSpeedMode;
  bool isSpeedMode = false;

  void BtnBarMgrInit() { choose(1); }
  void setOpen(bool);  // a start that is accepted closes it
  bool isOpen() const { return m_isOpen; }
  FIELDS(record, m_AudioManager, m_BetPanelAllHnd, m_TopBtnMgr, sized(m_vecBet, 4), sized(m_vecBetUnit, 4),
         sized(m_imgBet, 4), sized(m_sprBet, 2), sized(m_speedMode, 2), m_BtnClear, m_BtnRebet, m_BtnStart,
         m_BtnSpeedModebtn, m_BtnSpeedMode)

 protected:
  void onStart() override;
  void onLate() override;

 private:
  void choose(size_t chip);
  void BetPanel_MouseLeftClicked(int betId);
  void RebetClick();
  void SpeedModeClick();
  void ConfirmClick();
  bool passes(betting::Refusal);
  void BtnSwitch(bool bisOpen);
  void play(const char* sound) { m_AudioManager->playSoundLocal(climb::AudioManager::kButtons, sound, 0.5f); }

  bool m_isOpen = false, m_bisPress = false, m_isTelling = false;
};
