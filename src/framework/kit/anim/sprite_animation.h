#pragma once

#include "framework/kit/data/tables.h"

namespace kit {

// A row of a scene's sheet of frame animations.
struct SpriteAnimationData {
  int32_t startIndex = 0;
  float frameDuration = 0;
  int32_t playCounts = 0;  // below 1: no end
  bool beSortFrames = false;
  std::string framePrefix;  // all pictures whose names begin so; without it `customFrames`
  std::vector<std::string> customFrames;
  FIELDS(startIndex, frameDuration, playCounts, beSortFrames, framePrefix, customFrames)
};
class SpriteAnimationSetting : public CSVDataMap<std::string, SpriteAnimationData> {};

using Frames = std::vector<Ref<Picture>>;
Frames GetFramesByPreFix(const std::vector<Ref<Atlas>>&, std::string_view prefix, bool beSort);

// Pictures of an image's atlas, one after the other; its owner calls Update once a frame. Without frames it plays for
// ever and calls nobody.
class SpriteAnimation {
 public:
  // A row that can't be played is logged, and changes nothing.
  void Play(Ref<Image>, std::string_view animationSettingId, Callback<void()> finishCb = {});
  void Play(Ref<Image>, Frames, int32_t loopCounts, Callback<void()> finishCb = {}, int32_t startIndex = 0);
  void Update();
  void Reset() { m_playing = false; }  // the picture stays
  void SetFrameIndex(int32_t);

  bool isPlaying() const { return m_playing; }
  int32_t curIndex() const { return m_index; }
  int32_t totalFrames() const { return int32_t(m_frames.size()); }
  int32_t playCounts() const { return m_playCounts; }  // passes that are over
  std::string curFrameValue() const;

  float frameDuration = 0.08f;
  bool Pause = false, bePixelPerfect = false;
  bool catchesUp = false;               // skips frames to keep its pace; else one frame at most in each update
  std::vector<Ref<Atlas>> atlases;      // none: the image's own
  Event<> frameUpdateCb, turnFinishCb;  // these stay from play to play
  Event<> finishCb;

 private:
  void nextFrame();
  void show();
  Ref<Image> m_sprite;
  Frames m_frames;
  int32_t m_index = 0, m_playStartIndex = 0, m_targetPlayCounts = 0, m_playCounts = 0;
  float m_countDown = 0;
  bool m_playing = false;
};

// Plays rows on the image beside it, or the one that the scene names.
class MonoSpriteAnimation : public Component {
 public:
  virtual void Play(std::string_view animDataId, Callback<void()> cb = {});
  void Stop() { m_anim.Reset(); }
  SpriteAnimation& spriteAnimation() { return m_anim; }
  bool isPlaying() const { return m_anim.isPlaying(); }
  bool visible() { return sprite()->enabled(); }
  void visible(bool be) { sprite()->setEnabled(be); }
  FIELDS(m_sprite)

 protected:
  void onUpdate() override { m_anim.Update(); }
  SpriteAnimation m_anim;

 private:
  Ref<Image> sprite();
  Ref<Image> m_sprite;
};

// The same for large pieces whose frames lie in several atlases, and that keep their pace on a slow device.
class MonoMultiSheetSpriteAnimation : public MonoSpriteAnimation {
 public:
  void Play(std::string_view animDataId, Callback<void()> cb = {}) override;
  void SetTurnFinishCb(Callback<void()> cb) { m_anim.turnFinishCb.set(std::move(cb)); }
  FIELDS_ON(MonoSpriteAnimation, m_atlases)

 private:
  std::vector<Ref<Atlas>> m_atlases;
};

}  // namespace kit
