/*
 * Lights the medals won in the free game one by one and makes the panel each belongs to swell. A
 * counter picks the next medal; a coroutine for each stamps it, adds its gold dust and pulses the
 * panel. A reset stops these coroutines before it hides the parts, so none can light a medal
 * afterwards.
 */
#include "games/slots/tovarin/free_game_ui.h"

#include <algorithm>

#include "games/slots/tovarin/rules/cascade.h"

REGISTER_COMPONENT(Tovarin_FreeGameUI)

void Tovarin_FreeGameUI::ShowMedal() {
  const auto medal = size_t(m_iCountMedal++);
  if (medal < m_Medal.size()) start(show(medal));
}

Routine Tovarin_FreeGameUI::show(size_t medal) {
  constexpr float kStampTime = 0.35f, kPulseTime = 0.2f;
  Object& won = *m_Medal[medal];
  won.setActive(true);
  won.setScale({3, 3, 1});
  tween::scale(won, {1, 1, 1}, kStampTime).ease(Ease::InCubic);
  co_await seconds(0.6);
  m_GoldDustEff.at(medal)->setActive(true);
  // Medal 0 gives panel 0, medals 1 and 2 panel 1, medals 3 to 5 panel 2: for medal 3 the first
  // threshold above it is 6, at index 2.
  const auto panel = size_t(std::ranges::upper_bound(tovarin::kMedalsFor, int(medal)) - tovarin::kMedalsFor);
  const Ref<Object> swelling = m_ShowPanelScaleEff.at(panel);
  tween::scale(swelling, {1.12f, 1.12f, 1}, kPulseTime).ease(Ease::OutQuad);
  co_await seconds(0.3);
  tween::scale(swelling, {1, 1, 1}, kPulseTime);
}

void Tovarin_FreeGameUI::ShowAllPanelScaleEff() {
  for (const Ref<Object>& panel : m_ShowPanelScaleEff)
    tween::scale(panel, {1.12f, 1.12f, 1}, 0.5f).ease(Ease::InOutSine).loops(-1, true);
}

void Tovarin_FreeGameUI::ResetAllMedal() {
  stopAll();
  m_iCountMedal = 0;
  for (const auto* parts : {&m_Medal, &m_GoldDustEff})
    for (const Ref<Object>& part : *parts) part->setActive(false);
  for (const Ref<Object>& panel : m_ShowPanelScaleEff) {
    // The pulse of all panels loops without end, so it must go before the scale is put back.
    tween::killOn(panel);
    panel->setScale({1, 1, 1});
  }
}
