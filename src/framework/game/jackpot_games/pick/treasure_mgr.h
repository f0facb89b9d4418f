#pragma once

#include "framework/game/jackpot_games/pick/symbol_hnd.h"

class QMR_CountDownHnd;

// The pick game's board: its treasures in the server's order of places, the picks that are left, and the light that
// carries a score to the goal bar. What takes time is awaited by the controller.
class QMR_TreasureMgr : public Component {
 public:
  static constexpr int32_t kPicks = 3;  // in a level

  void init();
  Routine setSymbolReady(int32_t jpLevel, bool bRightNow);
  void setSymbolBtnStatus(QMR_UISymbolHnd::Status);
  QMR_UISymbolHnd& anyClosed() const;  // by chance; any at all when none is closed
  void showPicksLeft(int32_t picks) { m_txtSelectCount->text = text::number(picks); }
  Routine showScoreEfft(Vec3 from);
  Routine setScoresMap(std::vector<int32_t> vecMap, bool bRightNow);

  float DEF_SYMBOL_SHOW_INTERVAL = 0.2f;
  std::vector<Ref<QMR_UISymbolHnd>> m_vecSymbolHnd;
  Ref<MoveTween> m_twPosEfft;
  Ref<Label> m_txtSelectCount;
  Ref<QMR_CountDownHnd> m_CDHnd;
  FIELDS(DEF_SYMBOL_SHOW_INTERVAL, m_vecSymbolHnd, m_twPosEfft, m_txtSelectCount, m_CDHnd)

 protected:
  void onCreate() override;
};
