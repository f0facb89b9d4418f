/*
 * Keeps light, mark and free flag for each lamp in one array, which the coroutines change and
 * onUpdate hands to the lamps every frame. Play moves the light of a roll, redrawing the tail and
 * then the marks in each step, and Free does the same for a train of lights. The stop of the first
 * roll is remembered so that the second can go on showing it. Clear breaks off whatever runs and
 * resets all this.
 */
#include "games/arcade/mobrel/ring/run_mgt_ctl.h"

#include <algorithm>

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::RunMgtCtl)

namespace mobrel {

void RunMgtCtl::onUpdate() {
  for (size_t lamp = 0; lamp < kLamps; ++lamp) m_runs.at(lamp)->show(m_lamps[lamp], m_darkness);
}

void RunMgtCtl::Clear() {
  stopAll();
  // A Play that is broken off never reaches its own endLoop, so the repeating sound has to be
  // ended here.
  endLoop();
  m_fade.kill();
  m_lamps = {};
  m_darkness = 0;
  m_fstStop = -1;
}

void RunMgtCtl::endLoop() {
  if (std::exchange(m_beLooping, false)) sounds::endRepeat("SD_Taisloop");
}

// --- the light of a roll

Routine RunMgtCtl::Play(size_t roll) {
  m_fade.kill();
  m_darkness = 1;
  m_maxLenTail = 0;
  m_run.play(m_pace, float(m_run.lamp()));
  sounds::repeat("SD_Taisloop");
  m_beLooping = true;
  while (m_run.running()) {
    co_await frame();
    // Read before the update, so that the difference is the number of whole places passed in this
    // frame.
    const int before = int(m_run.place());
    m_run.update(Clock::dt());
    if (m_beLooping && m_run.state() == RingRun::Stop) {
      endLoop();
      sounds::play("SD_runStop");
    }
    shine(int(m_run.place()) - before);
    mark(roll);
  }
  if (roll == 0) m_fstStop = m_run.lamp();
  for (RunCtl::Shine& lamp : m_lamps) lamp.light = lamp.state != RUN_NONE;
}

// The tail grows with the run. While the light slows down it leaves a glow instead.
void RunMgtCtl::shine(int advance) {
  const int head = int(m_run.place()), tail = int(tailLightLevel.size());
  int length = std::min(advance, tail) - 1;
  if (m_run.state() == RingRun::Stop || !m_run.running()) {
    for (RunCtl::Shine& lamp : m_lamps) lamp.light = std::max(0.f, lamp.light - runDarkFadeOutInStop * Clock::dt());
  } else {
    for (RunCtl::Shine& lamp : m_lamps) lamp.light = 0;
    length = m_maxLenTail = std::min(m_maxLenTail + advance, tail);
  }
  for (int behind = 0; behind < length; ++behind) at(head - behind - 1).light = tailLightLevel[size_t(behind)];
  at(head).light = 1;
}

// Marks are rebuilt from nothing each frame, and the order settles who wins: the current light,
// then the first roll's stop, then the free lamps. If both rolls stop on one lamp it shows the
// second.
void RunMgtCtl::mark(size_t roll) {
  for (RunCtl::Shine& lamp : m_lamps) lamp.state = RUN_NONE;
  if (m_run.beShowFrame()) at(m_run.lamp()).state = roll == 0 ? RUN_FIRST : RUN_SECOND;
  if (roll == 1 && m_fstStop >= 0 && at(m_fstStop).state == RUN_NONE)
    at(m_fstStop) = {1, at(m_fstStop).beFree, RUN_FIRST};
  keepLit();
}

void RunMgtCtl::keepLit() {
  for (RunCtl::Shine& lamp : m_lamps)
    if (lamp.beFree && lamp.state == RUN_NONE) lamp = {1, true, RUN_FREE};
}

// --- the free lights

// They leave from the lamp that gave them, each so far behind the first as their places are apart.
Routine RunMgtCtl::Free(std::vector<int> lamps) {
  // Six lamps start from X6, any other number from X4. The list must not be empty, since its first
  // lamp leads the train.
  const int from = lamps.size() == 6 ? kLampX6 : kLampX4;
  const Lamps before = m_lamps;
  RingRun train(kLamps);
  train.play(m_freePace, float(from));
  for (float left = freeLoopTime; train.running();) {
    co_await frame();
    // The countdown runs only at cruising speed, so speeding up does not use up the loop time.
    if (train.state() == RingRun::Cruise && (left -= Clock::dt()) <= 0) train.stopOn(lamps[0], false);
    train.update(Clock::dt());
    // Starting from the earlier picture each frame keeps passing lights from leaving a trace.
    m_lamps = before;
    for (const int lamp : lamps) {
      // With lamps 10 and 8 the second light runs two places behind. When the first has come from
      // 7 to 8, the second would be at 6, before the start, and is not shown yet.
      const int place = int(train.place()) - train.onRow(lamps[0] - lamp);
      if (place >= from || !train.running()) at(place).beFree = true;
    }
    keepLit();
  }
}

void RunMgtCtl::ClearJump() {
  for (const int lamp : {kLampX6, kLampX4}) m_runs[size_t(lamp)]->Clear();
}

void RunMgtCtl::FadeOutBgMask() {
  constexpr float kFade = 0.4f;
  // The tween is kept so that Play and Clear can kill it; otherwise it would go on overwriting the
  // darkness they set.
  m_fade = tween::value(this, m_darkness, 0, kFade, {this, [this](float darkness) { m_darkness = darkness; }});
}

void RunMgtCtl::Recover(const Str_RecoverData& left) {
  Clear();
  m_darkness = 1;
  m_fstStop = left.stopLamp(0);
  if (m_fstStop >= 0) at(m_fstStop).state = RUN_FIRST;
  if (left.stopLamp(1) >= 0) at(left.stopLamp(1)).state = RUN_SECOND;
  for (size_t roll = 0; roll < 2; ++roll)
    for (int run = 0; run < 2; ++run)
      for (const int lamp : left.freeLamps(roll, run)) at(lamp).beFree = true;
  keepLit();
  for (RunCtl::Shine& lamp : m_lamps) lamp.light = lamp.state != RUN_NONE;
}

}  // namespace mobrel
