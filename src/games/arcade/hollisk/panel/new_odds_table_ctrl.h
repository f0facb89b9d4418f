#pragma once

#include <map>

#include "games/arcade/hollisk/panel/odds_table_ctrl.h"

class GameSoundMgr;

namespace hollisk {

class BottomBarCtrl;
class GameClient;

// The table of the next race, on which the player bets. Bets are remembered by their odds, since each race deals the
// same odds to other pairs.
class NewOddsTableCtrl : public OddsTableCtrl {
 public:
  Ref<GameClient> client;
  Ref<GameSoundMgr> sounds;
  Ref<BottomBarCtrl> bar;
  std::vector<Ref<Button>> m_CellAry, m_ChooseBetAry;
  std::vector<Ref<Label>> m_ChooseBetTextAry;
  std::vector<Ref<Object>> m_BetGreenLightAry;
  Ref<Button> m_ClearBtn, m_RebetBtn, m_FastModeBtn, m_AutoPlayBtn;
  Ref<Object> m_FastModeTick, m_AutoPlayTick;
  Ref<Object> m_ProtectObj;  // takes all touches while a bet is on its way

  Event<> s_BetEvent;  // each bet that is laid

  void Init();
  void SetGameInfo(const GameInfo&) override;
  void Rebet();
  void UpdateRebetList();
  void ActiveProtectObj(bool active) { m_ProtectObj->setActive(active); }
  bool isFast() const { return m_bFastMode; }
  bool isAuto() const { return m_bAutoPlay; }
  void SwitchAutoPlay();
  FIELDS_ON(OddsTableCtrl, client, sounds, bar, sized(m_CellAry, kPairs), m_ChooseBetAry, m_ChooseBetTextAry,
            m_BetGreenLightAry, m_ClearBtn, m_RebetBtn, m_FastModeBtn, m_AutoPlayBtn, m_FastModeTick, m_AutoPlayTick,
            m_ProtectObj)

 protected:
  void onStart() override;

 private:
  void Bet(size_t pos);
  void put(size_t pos, int32_t amount);
  void Clear();
  void ChangeBet(int32_t betID);
  void ChangeBetForInit(int32_t betID);
  void SwitchFastMode();
  void showButtons(bool canClear, bool canRebet);
  int32_t remembered() const;
  bool hasBets() const;

  int32_t m_iBetId = 0, m_iBetSoundIndex = 1;
  std::map<int32_t, int32_t> m_iRebetPosDic;  // amounts by odds
  bool m_bFastMode = false, m_bAutoPlay = false;
};

}  // namespace hollisk
