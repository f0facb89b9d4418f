#pragma once

#include "engine/engine.h"
#include "games/arcade/common/climb/rules/records.h"
#include "games/arcade/common/climb/table/bet_panel_show.h"

namespace climb {

class BetPanelRecord;

// The betting board: the panels by bet id, which show what the record holds, and the monkeys' lights at its edges.
class BetPanelAllHnd : public Component {
 public:
  Ref<BetPanelRecord> record;
  std::vector<Ref<BetPanelShow>> m_vecBetPanelShow;
  std::vector<Ref<Image>> m_vecLightEft_L, m_vecLightEft_T;  // monkeys 1 to 5; 6 to 2
  std::vector<Ref<Picture>> m_vecLightNor, m_vecLightWin;    // by monkey
  Event<int /*bet id*/> pressed;                             // as the finger goes down

  void AddBetBtnListener() { m_listens = true; }
  void RemoveBetBtnListener() { m_listens = false; }
  void _SetBetOdds(const Numbers&);
  void BetPanelAllEnable();
  void BetPanelAllDisable();
  void BetPanelNoBetDisable();
  void MultiBetInit();
  void endCoinDrops();
  void LightEffectInit();
  void ChkPanelShow(const Draw&);  // the result
  BetPanelShow& panel(int betId) const { return *m_vecBetPanelShow.at(size_t(betId)); }
  FIELDS(record, sized(m_vecBetPanelShow, kBets), sized(m_vecLightEft_L, kMonkeys - 1),
         sized(m_vecLightEft_T, kMonkeys - 1), sized(m_vecLightNor, kMonkeys), sized(m_vecLightWin, kMonkeys))

 protected:
  void onCreate() override;

 private:
  bool m_listens = false;
};

}  // namespace climb
