#pragma once

#include "framework/kit/anim/go_adaptor.h"
#include "framework/kit/runtime/job.h"

namespace kit {

// Tweens side by side on one clock of whole milliseconds: push them, close the line, start it. Its owner steps it with
// Update; one that updates itself is a job of the game. What does not fit its state is ignored.
class TweenLine : public Thing {
 public:
  enum State : int32_t { STATE_NONE, STATE_READY, STATE_PLAYING };
  explicit TweenLine(bool beAutoUpdate = false) : m_beAutoUpdate(beAutoUpdate) {}

  void Reset();  // empties it; nobody is called back
  // At the share x of its time a node lifts the value by the share y of its way, evenly from node to node. finishCb is
  // called in every update from the tween's end to the end of the pass.
  void PushTween(int32_t groupId, const Target&, std::string_view attribute, double fromValue, double toValue,
                 int32_t fromTime, int32_t toTime, Callback<void()> finishCb = {}, const std::vector<Vec2>& nodes = {});
  void PushEnd();
  void Start(Callback<void()> finishCb = {}, int32_t repeatCounts = 1);  // shows time 0 at once; 0 passes: no end
  void Stop();
  void Update(float deltaTime);
  void SetStall(int32_t groupId, bool be);
  void updateFrameTime(int32_t ms) { m_updateFrameTime = ms; }  // writes only so often; until the next Reset

  State state() const { return m_state; }
  bool isPlaying() const { return m_state == STATE_PLAYING; }
  int32_t passTime() const { return m_passTime; }

 private:
  struct Node {
    int32_t time;
    double lift;
  };
  struct TweenData {
    int32_t groupId;
    Target::Writer write;
    double from, to;
    std::vector<Node> nodes;  // its start and its end among them
    Callback<void()> finishCb;
    bool beStall = false;
    double at(int32_t time) const;
  };
  void step(float deltaTime);
  Routine autoUpdate();

  std::vector<TweenData> m_vecTween;
  State m_state = STATE_NONE;
  int32_t m_passTime = 0, m_repeatCounts = 0, m_curExecuteCounts = 0, m_updateFrameTime = 0, m_curUpdateFrameBuf = 0;
  int64_t m_plays = 0;  // grows with each Reset and Start: what belongs to an earlier play stops
  Callback<void()> m_finishCb;
  bool m_beAutoUpdate;
};

}  // namespace kit
