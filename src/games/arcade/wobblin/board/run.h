#pragma once

#include "games/arcade/wobblin/board/audio.h"
#include "games/arcade/wobblin/board/run_item.h"
#include "games/arcade/wobblin/rules/records.h"
#include "games/arcade/wobblin/rules/run_script.h"

namespace wobblin {

// The ring of 24 lamps: the run of the light, and the shots from the drawn lamp to further ones.
class Run : public Component {
 public:
  Event<int /*steps*/> slowing;      // the light is so many lamps away from the drawn one
  Event<bool /*isTarget*/> stepped;  // and has come to the next of them

  Routine Play();          // until the light runs evenly
  Routine Stop(int lamp);  // until only that one is lit
  Routine PlayExtraRun(Numbers runPos);
  void Reset();  // at rest, with all lamps lit
  void SetLightByRunPos(const Numbers& runPos);
  void PlayAnimationByRunPos(const Numbers& runPos);
  Vec3 placeOf(int lamp) const { return m_list.at(size_t(lamp))->object().worldPos(); }
  void burst(int lamp) { m_list.at(size_t(lamp))->Burst(); }
  bool beLooping() const { return m_state == PLAY && m_ctl.state() == RunScriptCtl::LOOP; }
  FIELDS(audio, m_list, pace, runItemFlashCounts, runExtraMoveSpeed, runExtraNextDelayTime)

 protected:
  void onStart() override;
  void onUpdate() override;

 private:
  ENUM(STATE, int32_t, IDLE, PLAY, RUN_EXTRA)
  void onStepped(bool isTarget);

  Ref<Wobblin_Audio> audio;
  std::vector<Ref<RunItem>> m_list;  // in the order of the ring
  RunScriptCtl::Pace pace;
  int32_t runItemFlashCounts = 3;
  float runExtraMoveSpeed = 48;        // lamps a second
  float runExtraNextDelayTime = 0.3f;  // between two shots
  RunScriptCtl m_ctl;                  // keeps what it has learned from round to round
  STATE m_state = IDLE;
};

}  // namespace wobblin
