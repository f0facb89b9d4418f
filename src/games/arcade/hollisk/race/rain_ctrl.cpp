/*
 * Shows the rain and strengthens it during a race. Init makes it faint and hides it, Active shows
 * it, and SetLevel raises it by the summed odds of the client's result, which must be there by
 * then.
 */
#include "games/arcade/hollisk/race/rain_ctrl.h"

#include "engine/motion/animator.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/arcade/hollisk/table/game_client.h"

REGISTER_COMPONENT(hollisk::RainCtrl)

namespace hollisk {

void RainCtrl::Init() {
  // A brightening still under way would otherwise go on after the reset.
  stopAll();
  constexpr Color kFaint{1, 1, 1, 0.2f};
  m_RainAnim->speed = 0.75f;
  for (const auto* layer : {&m_MediumRainImgList, &m_BigRainImgList})
    for (const auto& image : *layer) image->color = kFaint;
  for (const auto& rain : m_WhiteRainObjs) rain->setActive(false);
  Active(false);
}

void RainCtrl::Active(bool active) { m_RootObj->setActive(active); }

void RainCtrl::SetLevel(Level level) {
  constexpr int32_t kMediumFrom = 50, kBigFrom = 200;
  const int32_t odds = client->m_GameResult.SumOdds();
  // With a sum of 120, Medium passes and Big is refused, so the rain stays at medium.
  if (client->m_LastGameInfo.m_byteWeatherStatus == 0 || odds < (level == Big ? kBigFrom : kMediumFrom)) return;
  fall(level == Big ? 1.25f : 1);
  if (level != Big) return;
  start(ActiveRain(m_MediumRainImgList, 1));
  start(ActiveRain(m_BigRainImgList, 1));
}

void RainCtrl::fall(float speed) {
  m_RainAnim->speed = speed;
  for (const auto& rain : m_WhiteRainObjs) rain->setActive(true);
}

// Takes the list by value, so it stays valid across the waits. One image a frame makes the rain
// thicken gradually.
Routine RainCtrl::ActiveRain(std::vector<Ref<Image>> images, float alpha) {
  for (const auto& image : images) {
    image->color = {1, 1, 1, alpha};
    co_await endOfFrame();
  }
}

void RainCtrl::TriggerThunder() { sounds->PlayOnce("Thunder", 1); }

}  // namespace hollisk
