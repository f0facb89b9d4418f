#pragma once

#include "lobby/minigames/sicbo_common/widgets.h"

// The player chooses a side, builds an amount of chips or digits, and bets it. After one bet the other side is shut.
class MGSicbo_BetConsoleCtrl : public Component {
 public:
  void startBet(sicbo::BetType lockOn);
  void endnBet();
  void minimize() { setSelect(sicbo::NONE); }

  void betFieldClick(bool isBig);
  void chipClick(int32_t slot);
  void numBoardClick();
  void numInputEnd(const std::string& typed);
  void doubleClick();
  void rebetClick();
  void clearClick();
  void betClick();

  Callback<void(int32_t bet, sicbo::BetType)> dgSendBetReq;
  Ref<Object> m_Console, m_Guard, m_Clear, m_Rebet;
  std::vector<Ref<Label>> m_txtChips;
  std::vector<Ref<Object>> m_hints, m_highLights;  // small, big
  std::vector<Ref<TextField>> m_inputFields;       // the same
  Ref<sicbo::GameMsgMgr> m_banner;
  Ref<MiniGame::Sounds> m_Sounds;
  FIELDS(m_Console, m_Guard, m_Clear, m_Rebet, m_txtChips, m_hints, m_highLights, m_inputFields, m_banner, m_Sounds)
  METHODS(minimize, betFieldClick, chipClick, numBoardClick, numInputEnd, doubleClick, rebetClick, clearClick, betClick)

 private:
  void setSelect(sicbo::BetType);
  void setBet(int64_t);
  sicbo::BetType m_select = sicbo::NONE, m_lockOn = sicbo::NONE;
  bool m_bCanBet = false;
  int32_t m_iBet = 0;
};

// The round's number, what all players have bet, and what this one has.
class MGSicbo_BetInfoMgr : public Component {
 public:
  void updateTotalBetInfo();
  void updateSelfBetInfo();
  void setSqueeze(bool);

  Ref<Label> m_RoundNum;
  std::vector<Ref<Object>> m_sides;  // small, big
  FIELDS(m_RoundNum, m_sides)
  METHODS(setSqueeze)
};

// Its object swells when it is touched, and shrinks back.
class MGSicbo_BtnClickZoomIn : public Component {
 public:
  float m_fSec = 0.15f;
  FIELDS(m_fSec)

 protected:
  void onCreate() override;
};
