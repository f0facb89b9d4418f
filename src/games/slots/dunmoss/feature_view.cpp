#include "games/slots/dunmoss/feature_view.h"

#include "games/slots/dunmoss/show_mgr.h"
#include "games/slots/dunmoss/wheel_mgr.h"
#include "games/slots/dunmoss/wheel_of_fortune.h"

namespace Dunmoss {

REGISTER_COMPONENT(Dunmoss::JQ_FeatureView)

void JQ_FeatureView::Clear() {
  for (const Ref<Object>& fire : m_vecTransContainer) fire->setActive(false);
}

Routine JQ_FeatureView::PlayFeature(Face face, Face after, float delay) {
  constexpr double kBallWait = 0.3, kSpinTime = 4;
  const std::vector<int> burning = burningCells(face);
  if (burning.empty()) co_return;
  const auto light = [this](const std::vector<int>& cells) {
    for (const int cell : cells) {
      Shows->uncover(cell);
      Wheel->DisableFreeSymbol(cell);
      m_vecTransContainer.at(size_t(cell))->setActive(true);
    }
  };
  co_await seconds(delay);
  SndMgr->Play("Feature_Trigger");
  light(cellsOf(FEATURE, face));
  co_await seconds(kBallWait);
  for (const int cell : cellsOf(FEATURE, face)) ParticleBall.at(size_t(cell))->play();
  co_await seconds(kBallWait);

  light(burning);
  Reels->respin(burning);
  SndMgr->Play("Feature_FireFrame", 0, true, JQ_SoundMgr::kFireChannel);
  co_await seconds(m_fFireTime + kSpinTime);
  Reels->StopAllNow(after);
  co_await Reels->atRest();
  Clear();
  SndMgr->FadeOutByOrder(JQ_SoundMgr::kFireChannel, 0.5f);
}

}  // namespace Dunmoss
