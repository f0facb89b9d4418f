#include "games/slots/harrowind/lion_spin_reel.h"

#include "games/slots/harrowind/bonus_stage.h"

REGISTER_COMPONENT(Harrowind::LionSpinReel)

namespace Harrowind {

void LionSpinReel::Hide() {
  stopAll();
  SndMgr->StopSoundByName("SD_72Loop");
  m_src->object().setActive(false);
}

void LionSpinReel::prepare() {
  m_steps = 0;
  m_reelCtl->Clear();
  m_reelCtl->dress = {this,
                      [this](Slot_SymbolCtrl& place, uint8_t number, int) { place.Show(m_numbers.at(number - 1u)); }};
  m_reelCtl->SetReelChain({1, 2, 3, 4, 5});
  m_reelCtl->SetReelShowNow({uint8_t(Random::global().range(1, 5))});
}

Routine LionSpinReel::Play() {
  constexpr float kBeforeLoop = 2.323f;
  m_src->object().setActive(true);
  prepare();
  co_await played(m_src, "Rise");
  co_await seconds(0.5);
  SndMgr->Play("SD_72Start");
  SndMgr->DelayPlay("SD_72Loop", kBeforeLoop, false, 0, true);
  m_reelCtl->Spin();
  co_await seconds(3.2);
  co_await until({this, [this] { return m_steps > 0; }});
  SndMgr->StopSoundByName("SD_72Loop");
  SndMgr->Play("SD_73Stop");
  m_reelCtl->Stop({}, {}, {uint8_t(m_steps)});
  co_await until({m_reelCtl.get(), [reel = m_reelCtl] { return !reel->isMoving(); }});
  co_await seconds(0.8);
  m_src->play("Sink");
}

}  // namespace Harrowind
