#include "games/slots/wellibar/free_game.h"

#include "games/slots/wellibar/rules/records.h"
#include "games/slots/wellibar/show_result.h"
#include "games/slots/wellibar/wheel_mgr.h"

REGISTER_COMPONENT(WL_FreeGameCtrl)

void WL_FreeGameCtrl::reset() {
  SplashFreeGame::reset();
  m_RootObj->setActive(false);
  m_OpeningAnim->setActive(false);
  m_PlusOneObj->setActive(false);
  UpdateSymbolCollect(0);
}

void WL_FreeGameCtrl::UpdateSymbolCollect(int count) {
  m_CurrentCollectSymbolNum = count;
  for (int drop = 0; drop < int(m_CollectImgs.size()); ++drop) m_CollectImgs[size_t(drop)]->setActive(drop < count);
  for (size_t guest = 0; guest < m_BingoSymbolImgs.size(); ++guest)
    m_BingoSymbolImgs[guest]->setActive(count >= wellibar::kGuestsAt[guest]);
  Reels->collect(count);
}

void WL_FreeGameCtrl::ChangeFreeGameLayout(bool isFree) {
  m_RootObj->setActive(isFree);
  changeLook(isFree);
  Reels->SetReelChain(isFree ? m_vecFreeReelChainData : m_vecReelChainData);
}

Routine WL_FreeGameCtrl::ShowOpening() {
  UpdateSymbolCollect(0);
  Round->SndMgr->Play("SE_FREEGAME_ALARM");
  m_ShowResult->Clear();
  m_ShowResult->cheer(Reels->face(), WL_Protocol::Scatter);
  co_await seconds(2);
  m_OpeningAnim->setActive(true);
  m_ElephantSkanim->play(0, "In", false);
  Round->SndMgr->Play("free_open_start");
  co_await seconds(0.7);
  m_ElephantSkanim->play(0, "Loop", true);
  m_ShowResult->Clear();
  ChangeFreeGameLayout(true);
  Counter->ShowFreeTimes(m_iFreeTotalTimes, 0);
  Round->SndMgr->PlayBGM("BGM_FREE");
  co_await seconds(0.8);
  co_await Round->Bars->waitForStart();
  Round->SndMgr->Play("free_open_end");
  m_ElephantSkanim->play(0, "Out", false);
  co_await seconds(0.7);
  m_OpeningAnim->setActive(false);
}

void WL_FreeGameCtrl::ShowRecover() {
  ChangeFreeGameLayout(true);
  Counter->ShowFreeTimes(m_iFreeTotalTimes, m_iFreeCurTimes);
  Round->SndMgr->PlayBGM("BGM_FREE");
}

Routine WL_FreeGameCtrl::addSpin(int count) {
  constexpr float kFlightTime = 0.8f;
  const Vec3 home = m_PlusOneObj->pos();
  for (int entry = wellibar::kLastReel * Reels->rows(); entry < int(Reels->face().size()); ++entry)
    if (Reels->face()[size_t(entry)] == WL_Protocol::WaterCar) m_ShowResult->stir(entry, WL_Protocol::WaterCar, "jump");
  Round->SndMgr->Play("feature_plus_one");
  m_PlusOneObj->setActive(true);
  co_await seconds(0.9);
  co_await tween::moveWorld(m_PlusOneObj, Counter->object().worldPos(), kFlightTime).ease(Ease::InQuad);
  m_PlusOneObj->setActive(false);
  m_PlusOneObj->setPos(home);
  Counter->UpdateFreeTimes(m_iFreeCurTimes, m_iFreeTotalTimes);
  if (count <= m_CurrentCollectSymbolNum) co_return;
  const bool isGuestWet = count == 1 || count == 3 || count == 6;
  Round->SndMgr->Play(isGuestWet ? "feature_collect_symbol" : "feature_collect");
  UpdateSymbolCollect(count);
  co_await seconds(isGuestWet ? 1.5 : 0.8);
}

Routine WL_FreeGameCtrl::leave() {
  co_await seconds(1);
  reset();
  ChangeFreeGameLayout(false);
}
