#include "games/arcade/wobblin/board/run.h"

REGISTER_COMPONENT(wobblin::Run)

namespace wobblin {
namespace {

constexpr float kLongestFrame = 0.04f;  // the light never leaps, however late a frame is

}  // namespace

void Run::onStart() {
  if (m_list.size() != kLamps) throw Error("The ring has 24 lamps");
  m_ctl.pace = pace;
  m_ctl.slowing = {this, [this](int steps) { slowing(steps); }};
  m_ctl.stepped = {this, &Run::onStepped};
  m_ctl.finished = {this, [this] { m_state = IDLE; }};
}

void Run::onUpdate() {
  if (m_state != PLAY) return;
  m_ctl.update(std::min(Clock::dt(), kLongestFrame));
  for (int lamp = 0; lamp < kLamps; ++lamp) m_list[size_t(lamp)]->setLight(m_ctl.light(lamp));
}

void Run::onStepped(bool isTarget) {
  audio->Play(isTarget ? "runHit" : "e03");
  stepped(isTarget);
}

Routine Run::Play() {
  std::array<float, kLamps> lights;
  std::ranges::transform(m_list, lights.begin(), [](const auto& item) { return item->light(); });
  m_ctl.setLights(lights);
  m_ctl.play();
  m_state = PLAY;
  co_await until({this, &Run::beLooping});
}

Routine Run::Stop(int lamp) {
  if (!beLooping()) co_return;
  m_ctl.stop(lamp);
  co_await until({this, [this] { return m_state != PLAY; }});
}

// Each shot leaves the drawn lamp, which flashes anew, and goes half round the ring at least.
Routine Run::PlayExtraRun(Numbers runPos) {
  m_state = RUN_EXTRA;
  const int first = runPos.at(0);
  SetLightByRunPos({first});
  for (size_t shot = 1; shot < runPos.size(); ++shot) {
    audio->Play("runHit");
    co_await m_list[size_t(first)]->Flash(runItemFlashCounts);
    int target = runPos[shot];
    while (target - first < kLamps / 2) target += kLamps;
    for (float at = float(first); at < float(target);) {
      co_await frame();
      at = std::min(at + runExtraMoveSpeed * Clock::dt(), float(target));
      Numbers lit(runPos.begin(), runPos.begin() + long(shot));
      lit.push_back(int32_t(at) % kLamps);
      for (int lamp = 0; lamp < kLamps; ++lamp) m_list[size_t(lamp)]->setLight(std::ranges::count(lit, lamp) > 0);
    }
    audio->Play("run_extra");
    co_await seconds(runExtraNextDelayTime);
  }
}

void Run::Reset() {
  m_state = IDLE;
  m_ctl.reset();
  for (const auto& item : m_list) item->Reset();
}

void Run::SetLightByRunPos(const Numbers& runPos) {
  for (int lamp = 0; lamp < kLamps; ++lamp) m_list[size_t(lamp)]->setLight(std::ranges::count(runPos, lamp) > 0);
  if (!runPos.empty()) m_ctl.setIndex(float(runPos[0]));
}

void Run::PlayAnimationByRunPos(const Numbers& runPos) {
  for (const int lamp : runPos) m_list[size_t(lamp)]->Anima();
}

}  // namespace wobblin
