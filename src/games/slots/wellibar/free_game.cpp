/*
 * Leads the free games from the alarm through the opening to the return to the main game, and
 * keeps the panel of drops and guests. UpdateSymbolCollect sets the panel, its count and the
 * reels' count together, so they cannot drift apart. After a truck the counter holds back the
 * extra spin until addSpin has flown it there.
 */
#include "games/slots/wellibar/free_game.h"

#include <algorithm>

#include "games/slots/wellibar/rules/records.h"
#include "games/slots/wellibar/show_result.h"
#include "games/slots/wellibar/wheel_mgr.h"

REGISTER_COMPONENT(WL_FreeGameCtrl)

static void hideFlying(const Ref<Object>& flying) {
  // Killed first, or a flight cut short would go on moving the hidden object.
  tween::killOn(flying);
  flying->setActive(false);
}

void WL_FreeGameCtrl::reset() {
  SplashFreeGame::reset();
  m_RootObj->setActive(false);
  m_OpeningAnim->setActive(false);
  for (const Ref<Object>& plusOne : m_vecPlusOne) hideFlying(plusOne);
  hideFlying(m_CollectEffectObj);
  m_iExtraTimes = 0;
  UpdateSymbolCollect(0);
  Reels->wetGuests();
}

void WL_FreeGameCtrl::UpdateSymbolCollect(int count) {
  m_CurrentCollectSymbolNum = count;
  // With guests at one, three and six, a count of 3 lights drops 0 to 2 and guests 0 and 1.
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

Routine WL_FreeGameCtrl::turnIn() {
  GameSoundMgr& sounds = *Round->SndMgr;
  UpdateSymbolCollect(0);
  sounds.Play("SE_FREEGAME_ALARM");
  for (int entry = 0; entry < int(Reels->face().size()); ++entry)
    if (Reels->face()[size_t(entry)] == WL_Protocol::Scatter) m_ShowResult->alert(entry);
  co_await seconds(3);
  m_ShowResult->Clear();
  m_ShowResult->cheer(Reels->face(), WL_Protocol::Scatter);
  sounds.Play("scatter_tri");
  co_await seconds(2);

  m_OpeningAnim->setActive(true);
  m_ElephantSkanim->play(0, "In", false);
  sounds.Play("free_open_start");
  // Awaited before the look, the panel and the strips change.
  co_await darkenIn(0.5);
  m_ShowResult->Clear();
  ChangeFreeGameLayout(true);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, 0);
  co_await seconds(1);
  m_ElephantSkanim->play(0, "Loop", true);
  sounds.PlayBGM("free_open_loop");
  co_await Round->Bars->waitForStart();

  sounds.Play("free_open_end");
  m_ElephantSkanim->play(0, "Out", false);
  co_await seconds(1);
  m_OpeningAnim->setActive(false);
  sounds.PlayBGM("BGM_FREE");
  co_await seconds(0.5);
}

void WL_FreeGameCtrl::showRecovered() {
  ChangeFreeGameLayout(true);
  Counter->ShowFreeTimes(data().m_iFreeGameTotalCnt, data().m_iFreeGameRunCnt);
  Round->SndMgr->PlayBGM("BGM_FREE");
}

void WL_FreeGameCtrl::showCount() {
  // A total of 2 with one extra shows as 1; addSpin clears the extra and calls this again to show
  // 2.
  Counter->UpdateFreeTimes(data().m_iFreeGameRunCnt, data().m_iFreeGameTotalCnt - m_iExtraTimes);
}

Routine WL_FreeGameCtrl::addSpin(int count) {
  std::vector<Vec3> trucks;
  for (int entry = wellibar::kLastReel * Reels->rows(); entry < int(Reels->face().size()); ++entry) {
    if (Reels->face()[size_t(entry)] != WL_Protocol::WaterCar) continue;
    m_ShowResult->stir(entry, WL_Protocol::WaterCar, "jump");
    trucks.push_back(m_ShowResult->cell(entry).object().worldPos());
  }
  // Trucks beyond the prepared objects send none, and without a truck nothing flies.
  const size_t flying = std::min(trucks.size(), m_vecPlusOne.size());
  Round->SndMgr->Play("feature_plus_one");
  for (size_t i = 0; i < flying; ++i) {
    m_vecPlusOne[i]->setWorldPos(trucks[i]);
    m_vecPlusOne[i]->setActive(true);
  }
  co_await seconds(1.5);
  for (size_t i = 0; i < flying; ++i)
    tween::moveWorld(m_vecPlusOne[i], Counter->object().worldPos(), 1).ease(Ease::InQuad);
  // As long as the flights above, which are not awaited themselves.
  co_await seconds(1);
  for (const Ref<Object>& plusOne : m_vecPlusOne) plusOne->setActive(false);
  // Cleared before showCount, which would otherwise subtract it once more and leave the total
  // short.
  m_iExtraTimes = 0;
  showCount();
  tween::punch(Counter->object(), {0.25f, 0.25f, 0}, 0.4f, 2, 0.3f);
  co_await seconds(1);
  // With six places, 7 becomes 6: collect's index stays in range, and once six are lit the test
  // below lets no drop fly.
  count = std::min(count, int(m_CollectImgs.size()));  // the server counts on
  if (count > m_CurrentCollectSymbolNum) co_await collect(trucks.empty() ? Vec3() : trucks.back(), count);
}

Routine WL_FreeGameCtrl::collect(Vec3 truck, int count) {
  // True when this very drop is the one that wets a guest.
  const bool isGuestWet = std::ranges::count(wellibar::kGuestsAt, count) > 0;
  Round->SndMgr->Play(isGuestWet ? "feature_collect_symbol" : "feature_collect");
  co_await seconds(0.25);
  const Ref<Object> place = m_CollectImgs.at(size_t(count - 1));
  m_CollectEffectObj->setWorldPos(truck);
  m_CollectEffectObj->setActive(true);
  co_await tween::moveWorld(m_CollectEffectObj, place->worldPos(), 0.5f).ease(Ease::InOutQuad);
  m_CollectEffectObj->setActive(false);
  place->setActive(true);
  co_await seconds(0.5);
  // The count may jump, as from 0 to 6: one drop flies, and this lights the rest along with any
  // guests now reached.
  UpdateSymbolCollect(count);
  co_await seconds(1.25);
}

Routine WL_FreeGameCtrl::leave() {
  co_await darkenIn(1);
  reset();
  ChangeFreeGameLayout(false);
}
