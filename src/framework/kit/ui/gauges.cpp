/*
 * Shows a stopwatch, a frame counter and a version check as labels that can be hidden. The first
 * two refresh in their updates and skip the work while hidden; the version check runs when it is
 * called.
 */
#include "framework/kit/ui/gauges.h"

#include <cmath>

#include "app/version.h"
#include "framework/kit/runtime/game_log.h"

REGISTER_COMPONENT(kit::Timer)
REGISTER_COMPONENT(kit::FPSCtl)
REGISTER_COMPONENT(kit::AutoVersion)

namespace kit {

void Timer::Init(bool beEnable) {
  m_container->setActive(beEnable);
  Stop();
  Reset();
}

void Timer::Start() {
  m_startTime = Clock::real();
  m_beStart = true;
}

std::string Timer::Print(std::string_view title) const {
  return text::format("[TIMER][{0}] spend time:{1:0.00}", {title, m_passTime});
}

void Timer::onUpdate() {
  if (!m_container->activeSelf()) return;
  // Measured from the start each time instead of summed, so no rounding piles up; after Stop the
  // last value stays.
  if (m_beStart) m_passTime = Clock::real() - m_startTime;
  m_label->text = text::number(m_passTime, "0.00");
}

void FPSCtl::EnableFPS(bool be) {
  m_fpsText->text.clear();
  m_fpsText->object().setActive(be);
  m_sumTimes = 0;
  m_updateCounter = 0;
}

void FPSCtl::onUpdate() {
  if (!m_fpsText->object().activeSelf()) return;
  ++m_updateCounter;
  if ((m_sumTimes += Clock::realDt()) < 1) return;
  // Keeps only the fraction: 1.02 leaves 0.02 for the next count, and a long stall of 3.4 leaves
  // 0.4 instead of causing several reports in a row.
  m_sumTimes -= std::floor(m_sumTimes);
  m_fpsText->text = text::format("FPS:{0}", {std::exchange(m_updateCounter, 0)});
}

bool AutoVersion::DoCheck(std::string_view CLIENT_CODE_VERSION) {
  // An empty asset version adopts the code's, so the comparison below succeeds.
  if (CLIENT_ASSET_VERSION.empty()) CLIENT_ASSET_VERSION = CLIENT_CODE_VERSION;
  m_codeVersion->text = CLIENT_CODE_VERSION;
  m_assetBundleVersion->text = CLIENT_ASSET_VERSION;
  const bool same = CLIENT_ASSET_VERSION == CLIENT_CODE_VERSION;
  const std::string stamps = text::format("ASSET:{0}, CODE:{1}", {CLIENT_ASSET_VERSION, CLIENT_CODE_VERSION});
  if (same)
    GameLog::Log("[AUTO_VERSION_CHECK_SUCCESS] " + stamps);
  else
    GameLog::Error("[AUTO_VERSION_CHECK_FAIELD] " + stamps);
  // A release build hides the warning, but the mismatch is still logged and returned.
  m_container->setActive(!same && !plexaslib::VersionEx::IS_RELEASE_VERSION);
  return same;
}

}  // namespace kit
