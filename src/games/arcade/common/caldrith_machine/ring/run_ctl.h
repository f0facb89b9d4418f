#pragma once

#include "games/arcade/common/caldrith_machine/ring/run_item_ctl.h"
#include "games/arcade/common/caldrith_machine/ring/run_script.h"

namespace caldrith_machine {

class GameData;

// The ring and the head in its middle, which points downwards at the angle 0. The positions are put on the lines of
// their angles, so the head points at what the server has drawn, whatever the scene's distances are.
class RunCtl : public Component {
 public:
  void Init();
  RunItemCtl& item(int pos) const { return *m_items.at(pos); }
  Object& dragonHead() const { return *m_dragonHead; }

  void ShowBg(bool beShow);
  void SetItemFocusMode(bool beOn) { m_beFocusMode = beOn; }  // the positions flash as the light passes
  void SetContinuePlay(bool bePlayWin);                       // of all animals; no dragon cheers
  void PlaySeatIdle();
  Routine SeatBackToReadyPos();
  void ClearSeatLight();

  // The head has one motion at a time.
  void SetDragonHeadRotation(float angle);  // and the next run begins there
  Routine FadeinDragonHead();
  Routine FadeoutDragonHead();
  void PlayDragonHeadIdle() { m_dragonIdleJob = kit::PSJob(swing()); }
  void playDragonHeadRotate(float speed) { m_dragonIdleJob = kit::PSJob(rotate(speed)); }
  void StopDragonHeadIdle() { m_dragonIdleJob = {}; }
  Routine DragonHeadReadyForPlay(float speed);  // on to where the light rests; from there a whole turn
  Routine Play(int pos);
  Routine PlayExtra(int pos);

  FIELDS(m_data, sized(m_items, 28), m_distances, m_dragonHead, m_bgMask)

 protected:
  void onUpdate() override { m_dragonIdleJob.MoveNext(); }

 private:
  Routine swing();
  Routine rotate(float speed);
  bool stepRun();
  void turnHead(float angle);

  Ref<GameData> m_data;
  std::vector<Ref<RunItemCtl>> m_items;
  std::vector<float> m_distances;  // from the top to the right side; the other quarters mirror them
  Ref<Object> m_dragonHead, m_bgMask;
  RunScript m_runScript;
  kit::PSJob m_dragonIdleJob;
  float m_headAngle = 0, runAngle = 0;
  bool m_beFocusMode = false;
};

}  // namespace caldrith_machine
