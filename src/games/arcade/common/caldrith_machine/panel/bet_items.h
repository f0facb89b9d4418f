#pragma once

#include <optional>

#include "framework/kit/ui/custom_btn.h"

namespace caldrith_machine {

class GameData;

// The button of one bet slot. It bets when it is pressed, and again and again while it is held.
class DownBetItemCtl : public Component {
 public:
  void Init(int betIndex);
  void LightUp();
  void ShowResultMode(bool beResultMode, bool beBet, bool beWin);
  FIELDS(m_data, m_icon, m_iconBg, m_frame, m_winFrame, m_odds, m_bet, m_clickBtn, m_container)

 protected:
  void onUpdate() override;

 private:
  Ref<GameData> m_data;
  Ref<Image> m_icon, m_iconBg, m_frame;
  Ref<Object> m_winFrame;
  Ref<Label> m_odds, m_bet;
  Ref<kit::CustomBtn> m_clickBtn;
  Ref<Panel> m_container;
  int m_betIndex = -1;
  float m_lightUpTime = 0;
  bool m_beLitBg = false;
};

// What the whole table has on one slot. It rolls up in tens as chips land, and falls at once.
class UpBetPanelItemCtl : public Component {
 public:
  void Init(int betIndex);
  FIELDS(m_data, m_icon, m_iconBg, m_bet)

 protected:
  void onUpdate() override;

 private:
  Ref<GameData> m_data;
  Ref<Image> m_icon, m_iconBg;
  Ref<Label> m_bet;
  int m_betIndex = -1;
  float m_curValue = 0;
};

// One of the chips to bet with. One that the player can't pay is not there.
class ChipBtnCtl : public Component {
 public:
  void Init(int index);
  FIELDS(m_data, m_chipView, m_chipNum, m_clickBtn)

 protected:
  void onUpdate() override;

 private:
  Ref<GameData> m_data;
  Ref<Image> m_chipView;
  Ref<Label> m_chipNum;
  Ref<Touch> m_clickBtn;
  int m_index = -1;
  std::optional<bool> m_beFocus;
};

}  // namespace caldrith_machine
