#pragma once

#include "engine/engine.h"
#include "games/arcade/common/climb/rules/records.h"

namespace climb {

class BetPanelRecord;

// One bet as the race shows it.
class BotPanelCtrl : public Component {
 public:
  Ref<Image> m_uisBG;
  Ref<Label> m_lOdds;
  Ref<Object> m_goWinBGEffect, m_goPointer;
  Ref<Picture> m_sBG_NameChose, m_sBG_NameNor;  // with a bet of the player's, and without

  void init(int32_t odds, bool hasBet);
  void ShowWinBGEffect() { m_goWinBGEffect->setActive(m_hasBet); }
  FIELDS(m_uisBG, m_lOdds, m_goWinBGEffect, m_goPointer, m_sBG_NameChose, m_sBG_NameNor)

 private:
  bool m_hasBet = false;
};

// The eighteen bets along the bottom of the race, with a pointer at each pair that would win as the race stands.
class BotPanelAllHnd : public Component {
 public:
  Ref<BetPanelRecord> record;
  std::vector<Ref<BotPanelCtrl>> m_vecBotPanelCtrl;

  void BotPanelInit();
  void ShowPointer(const std::array<float, kMonkeys>& heights, Numbers free);
  void ShowWinBGEffect();
  std::vector<int> pointed() const;  // bet ids
  BotPanelCtrl& panel(int betId) const { return *m_vecBotPanelCtrl.at(size_t(betId)); }
  FIELDS(record, sized(m_vecBotPanelCtrl, kBets))
};

class SingleWinPanel : public Component {
 public:
  Ref<Label> m_lOdds, m_lWinNum;
  FIELDS(m_lOdds, m_lWinNum)
};

// The table of the pairs that have won: one, three or six.
class ShowResult : public Component {
 public:
  Ref<BotPanelAllHnd> m_BotPanelAllHnd;
  Ref<Object> m_goWinTableRoot;
  std::vector<Ref<Object>> m_vecLayout;  // by the number of free monkeys

  void InitWinPanel() { m_goWinTableRoot->setActive(false); }
  void ShowEndResult(size_t freeMonkeys);
  FIELDS(m_BotPanelAllHnd, m_goWinTableRoot, sized(m_vecLayout, 3))
};

}  // namespace climb
