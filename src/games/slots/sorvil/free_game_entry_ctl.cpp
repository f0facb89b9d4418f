#include "games/slots/sorvil/free_game_entry_ctl.h"

#include "games/slots/sorvil/game_config.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::FreeGameEntryCtl)

constexpr float kEntryTime = 0.4f, kArrowTime = 0.5f;

Routine FreeGameEntryCtl::Fadein(int32_t spins) {
  Reset();
  m_winSpinCountText->text = text::number(spins);
  m_container->object().setActive(true);
  co_await tween::fade(m_container, 1, kEntryTime);
  const int32_t pauses[] = {Config->freeEntry_delay1MS, Config->freeEntry_delay2MS, 0};
  for (size_t i = 0; i < m_arrows.size(); ++i) {
    SndMgr->Play("SD_ArrowFlyBy");
    co_await GameConfig::ms(Config->freeEntryDelayShootArrow);
    m_arrows[i]->setActive(true);
    m_words.at(i)->setActive(true);
    co_await GameConfig::ms(pauses[std::min(i, std::size(pauses) - 1)]);
  }
  co_await seconds(kArrowTime);
}

Routine FreeGameEntryCtl::Fadeout() {
  SndMgr->Play("SD_MTFCHANGE");
  co_await tween::fade(m_container, 0, kEntryTime);
  Reset();
}

void FreeGameEntryCtl::Reset() {
  tween::killOn(m_container);
  m_container->alpha = 0;
  m_container->object().setActive(false);
  for (const Ref<Object>& part : m_arrows) part->setActive(false);
  for (const Ref<Object>& part : m_words) part->setActive(false);
}

}  // namespace Sorvil
