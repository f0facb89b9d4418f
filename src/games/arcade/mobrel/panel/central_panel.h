#pragma once

#include "games/arcade/mobrel/panel/bet_field.h"
#include "games/arcade/mobrel/reels/hold_btn_ctl.h"

namespace mobrel {

// What stands inside the ring round the reels: the bet fields, the marks of a win, the hold buttons, and a ground for
// each kind of roll.
class CentralPanel : public Component {
 public:
  ENUM(PANEL_BG, int32_t, FIRST, SECOND, FREE)
  void showBg(PANEL_BG);
  void showExtraLogo(bool be);  // else the one that asks for a bet
  void flashSlotBg();

  void playWinEffect();  // of the roll that has come last
  void ClearWinEffect();
  void Recover();           // the same without the frames
  void fixBetFieldFlash();  // the winning fields stay lit

  void showHoldBtns(bool be);
  void enableHoldBtns(bool be);
  void markWinners();  // with coins; during the second roll only those that are held
  FIELDS(app, m_panelBg, m_slotBg, m_holdBtn, m_winFrame, m_winCircleFrame, m_line, m_fields, m_footLogobet,
         m_footLogoExtra, flashBetFieldTime, winLineColor, otherLineColor)

 protected:
  void onUpdate() override;

 private:
  void showOdds();
  Routine flashBetFields();

  Ref<GameApp> app;
  std::vector<Ref<Object>> m_panelBg;
  Ref<Object> m_slotBg;  // flashes
  std::vector<Ref<HoldBtnCtl>> m_holdBtn;
  std::vector<Ref<Object>> m_winFrame, m_winCircleFrame;  // by reel, like the lines
  std::vector<Ref<Image>> m_line;
  std::vector<Ref<BetField>> m_fields;
  Ref<Object> m_footLogobet, m_footLogoExtra;
  float flashBetFieldTime = 0.3f;
  Color winLineColor{1, 0.85f, 0.2f, 1}, otherLineColor{1, 1, 1, 0.35f};
  eng::Run m_flashBetFieldJob;
  bool m_beFixed = false;
};

}  // namespace mobrel
