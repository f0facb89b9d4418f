/*
 * Handles the treasures of the board as a group: resets them, offers them one after another, locks
 * them and uncovers their scores. The index given in onCreate() is the treasure's place in the
 * server's score map. The routines pause between treasures unless told to do it right now.
 */
#include "framework/game/jackpot_games/pick/treasure_mgr.h"

#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/jackpot_games/pick/count_down_hnd.h"

REGISTER_COMPONENT(QMR_TreasureMgr)

void QMR_TreasureMgr::onCreate() {
  for (size_t i = 0; i < m_vecSymbolHnd.size(); ++i) m_vecSymbolHnd[i]->m_index = int32_t(i);
}

void QMR_TreasureMgr::init() {
  for (const Ref<QMR_UISymbolHnd>& symbol : m_vecSymbolHnd) symbol->init();
  m_twPosEfft->object().setActive(false);
  showPicksLeft(kPicks);
  m_CDHnd->clear();
}

Routine QMR_TreasureMgr::setSymbolReady(int32_t jpLevel, bool bRightNow) {
  for (const Ref<QMR_UISymbolHnd>& symbol : m_vecSymbolHnd) {
    symbol->setReady(jpLevel);
    if (!bRightNow) tween::punch(symbol->object(), {0.25f, 0.25f}, 0.3f, 1, 0);
    // At the default 0.2 seconds, twelve treasures take 2.4 seconds.
    co_await seconds(bRightNow ? 0 : DEF_SYMBOL_SHOW_INTERVAL);
  }
}

void QMR_TreasureMgr::setSymbolBtnStatus(QMR_UISymbolHnd::Status status) {
  // Not forced, so treasures that are already open keep their state when the board is locked.
  for (const Ref<QMR_UISymbolHnd>& symbol : m_vecSymbolHnd) symbol->setStatus(status, false);
}

QMR_UISymbolHnd& QMR_TreasureMgr::anyClosed() const {
  // A copy of the list, so that striking out the open ones leaves the board alone.
  auto closed = m_vecSymbolHnd;
  std::erase_if(closed, [](const Ref<QMR_UISymbolHnd>& symbol) { return !symbol->isClosed(); });
  const auto& choice = closed.empty() ? m_vecSymbolHnd : closed;
  return *choice.at(size_t(Random::global().range(0, int32_t(choice.size()))));
}

Routine QMR_TreasureMgr::showScoreEfft(Vec3 from) {
  m_twPosEfft->from = from;
  // Placed before it is made visible, or the light would flash where its last flight ended.
  m_twPosEfft->object().setPos(from);
  m_twPosEfft->object().setActive(true);
  co_await jackpot::replay(*m_twPosEfft);
  m_twPosEfft->object().setActive(false);
}

Routine QMR_TreasureMgr::setScoresMap(std::vector<int32_t> vecMap, bool bRightNow) {
  // A short map is filled up with zeros, which showResult() skips, and a long one is cut to the
  // board.
  vecMap.resize(m_vecSymbolHnd.size());
  for (size_t i = 0; i < vecMap.size(); ++i) {
    // Right now also means shown as picked, in white; otherwise a treasure turns gray, unless it
    // was picked.
    m_vecSymbolHnd[i]->showResult(vecMap[i], bRightNow);
    co_await seconds(bRightNow ? 0 : DEF_SYMBOL_SHOW_INTERVAL);
  }
}
