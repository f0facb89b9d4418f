#include "framework/game/jackpot_games/wheel/win_mgr.h"

#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/jackpot_games/common/jackpot_game.h"
#include "framework/game/jackpot_games/wheel/sound_mgr.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(JP_WinMgr)

static Tween grow(Ref<Object> part, float secs, Ease::Kind ease) {
  return tween::scale(part, {1, 1, 1}, secs).ease(ease);
}

static void shrink(Ref<Object> part, float scale) {
  tween::killOn(part);
  part->setScale({scale, scale, scale});
}

Routine JP_WinMgr::ShowWin(int32_t winType, int32_t amount) {
  Clear();
  m_goAwardCntr->setActive(true);
  co_await (winType < jackpot::kPools ? showPool(winType, amount) : showScore(amount));
}

Routine JP_WinMgr::showPool(int32_t pool, int32_t amount) {
  const Award award = m_arrWinResult.at(size_t(pool));
  m_tfJPAwardIconCntr->setActive(true);
  award.m_goWinResult->setActive(true);
  SndMgr->Play(pool == jackpot::kPools - 1 ? SndMgr->SE_WIN_JP_FU : SndMgr->SE_WIN_JP_SMALL);
  co_await grow(m_tfJPAwardIconCntr, 0.5f, Ease::OutBack);
  for (const Ref<Object>& star : award.m_arrTfStar)
    grow(star, Random::global().range(award.m_fGrowFrom, award.m_fGrowTo), Ease::OutCubic);
  grow(award.m_sptAwardWord, 0.5f, Ease::Linear).loops(-1, true);
  m_numaniJpWin->SetRollingTime(award.m_fRollingTime);
  co_await jackpot::roll(*m_numaniJpWin, inCents(amount));
}

Routine JP_WinMgr::showScore(int32_t amount) {
  SndMgr->Play(SndMgr->SE_WIN_SCORE);
  m_tfScoreAwardCntr->setActive(true);
  co_await grow(m_tfScoreAwardCntr, 0.5f, Ease::OutBack);
  grow(m_tfWinWord, Random::global().range(0.3f, 1.f), Ease::OutCubic);
  m_numaniScoreWin->SetRollingTime(3);
  co_await jackpot::roll(*m_numaniScoreWin, inCents(amount));
}

void JP_WinMgr::Clear() {
  constexpr float kWordAtRest = 0.9f;
  m_goAwardCntr->setActive(false);
  for (const Ref<Object>& container : {m_tfJPAwardIconCntr, m_tfScoreAwardCntr}) {
    shrink(container, 0);
    container->setActive(false);
  }
  shrink(m_tfWinWord, kWordAtRest);
  for (const Award& award : m_arrWinResult) {
    award.m_goWinResult->setActive(false);
    shrink(award.m_sptAwardWord, kWordAtRest);
    for (const Ref<Object>& star : award.m_arrTfStar) shrink(star, 0);
  }
  m_numaniJpWin->SetTargetNumberNow(0);
  m_numaniScoreWin->SetTargetNumberNow(0);
}
