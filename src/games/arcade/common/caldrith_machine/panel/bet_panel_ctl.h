#pragma once

#include "framework/kit/runtime/job.h"
#include "games/arcade/common/caldrith_machine/panel/bet_items.h"

namespace caldrith_machine {

struct Clicks;

// The panel on which the player bets. What asks for bets leaves a wish in GameData, for the round to take; the buttons
// of the panel itself and the end of AUTO work at any time. The round opens and closes it, too.
class BetPanelCtl : public Component {
 public:
  void Init();
  bool beShowedPanel() const { return m_beShowedPanel; }
  Routine settled();  // is over once it neither comes nor goes
  Routine ShowPanel();
  Routine HidePanel();
  Routine ExpandBtnFadeout();
  Routine FadeinResultMode();  // a closed panel comes in without its buttons
  Routine FadeoutResultMode();

  void SetBettingMode(bool be) { m_beBettingMode = be; }
  void LightUpBetBtn(int index) { m_downBetItems.at(index)->LightUp(); }
  void SyncViewBet();  // the table's totals jump to what the server has told
  void ShowDownBetBtnResultMode(bool be);
  void ShowSettleHideObjs(bool beHide);
  void SetUpBetPanelVisible(bool be);
  Vec3 shootDestPoint(int slot) const;  // in the world

  FIELDS(m_data, m_upBetItems, m_downBetItems, m_chipBtns, m_peopleCounts, m_panelContainer, m_upBetPanelGo,
         m_expandBetPanelBtn, m_closeBetPanelBtn, m_lockBetPanelBtn, m_unlockBetPanelBtn, m_autoOnBtn, m_autoOffBtn,
         m_clearAllBtn, m_rebetBtn, m_doubleBtn, m_dragonOddsRangeLabel, m_settleHideObjs)

 protected:
  void onUpdate() override;

 private:
  Callback<void()> inTime(Callback<void()>);
  Callback<void()> asksFor(bool Clicks::* wish);
  void lock(bool be);
  void holdButtons(bool beHeld);

  Ref<GameData> m_data;
  std::vector<Ref<UpBetPanelItemCtl>> m_upBetItems;
  std::vector<Ref<DownBetItemCtl>> m_downBetItems;
  std::vector<Ref<ChipBtnCtl>> m_chipBtns;
  Ref<Label> m_peopleCounts, m_dragonOddsRangeLabel;
  Ref<Object> m_panelContainer, m_upBetPanelGo;
  Ref<kit::CustomBtn> m_expandBetPanelBtn, m_closeBetPanelBtn, m_lockBetPanelBtn, m_unlockBetPanelBtn;
  Ref<kit::HotkeyBtn> m_autoOnBtn, m_autoOffBtn, m_clearAllBtn, m_rebetBtn, m_doubleBtn;
  std::vector<Ref<Object>> m_settleHideObjs;
  bool m_beShowedPanel = false, m_beBettingMode = false;
  bool m_beHeld = true;  // a routine has the four buttons of the panel itself
  kit::PSJob m_lockJob;
};

}  // namespace caldrith_machine
