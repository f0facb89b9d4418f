#pragma once

#include "framework/kit/anim/sprite_animation.h"
#include "framework/kit/runtime/call.h"

namespace kit {

// The frame animation of games without sheets: so many frames a second, of the pictures in the image's atlas whose
// names begin with a prefix, stepped by the game's scheduler. A play goes on from the frame on show, and stops when its
// object is hidden. Fewer than two frames never move, nor end.
class MGSpriteAnimationEx : public Component {
 public:
  static MGSpriteAnimationEx& on(Ref<Object>, int32_t fps, std::string prefix);  // where the scene has placed none

  void Play(int32_t counts, Callback<void()> finishCb = {}, Callback<void()> frameChangeCb = {});  // 0: no end
  void Resume();
  void Pause();
  void SetBeginIndex(int32_t index);
  void SetRandomBeginIndex();  // any but the last
  void ResetAnimationFrames(const std::vector<std::string>& names);
  void ResetAnimationFrames(Frames);
  void namePrefix(std::string_view);
  void Show(bool beShow) { object().setActive(beShow); }

  bool isPlaying() const { return m_active; }
  int32_t curFrameIndex() const { return m_index; }
  std::string curFrameName();
  int32_t frames() { return int32_t(pictures().size()); }

  int32_t m_fps = 18;
  float speedUP = 1;
  FIELDS(m_fps, m_prefix, m_snap)

 private:
  const Frames& pictures();
  void step(const ICallItem&);
  void showFrame();

  std::string m_prefix;
  bool m_snap = false;  // the image takes each picture's size
  Frames m_frames;
  Callback<void()> m_finishCb, m_frameChangeCb;
  float m_delta = 0;
  int32_t m_index = 0, m_playCounts = 0;
  bool m_active = true, m_gathered = false;
};

}  // namespace kit
