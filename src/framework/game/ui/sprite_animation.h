#pragma once

#include "engine/engine.h"
#include "framework/game/ui/frame_range.h"

// Plays pictures of an atlas one after the other on the Image beside it: those whose name begins with the prefix,
// sorted by name, so they are numbered with leading zeros.
//
//   m_title->namePrefix("megawin_");   m_title->PlayFromTo(0, 11, false, {this, &Show::OnTitle});
//
// Without looping it switches itself off after the last picture and leaves that on show; who plays it again enables it.
class pX_UISpriteAnimation : public Component, public FrameRange {
 public:
  using cbFunc = Callback<void()>;
  int32_t m_FPS = 30;  // 0: it stands
  std::string m_Prefix;
  bool m_Loop = true;
  bool m_Snap = true;           // the image takes the size of each picture
  bool m_bHideWhenEnd = false;  // hides the whole object after a pass without looping
  bool m_bIgnoreTimeScale = true;
  Ref<Image> mSprite;
  cbFunc callWhenFinished;  // after every pass, looping or not

  void Play(cbFunc callback = {});  // the callback replaces the one before, none too
  void Play(bool loop, cbFunc callback = {});
  void PlayFromTo(int32_t start, int32_t end, bool loop = false, cbFunc callback = {});  // shows the next picture first
  void Pause() { mActive = false; }
  void Reset() { ResetToBeginning(); }
  void ResetToBeginning(bool clearCallback = false);  // shows the first picture; enabled stays
  bool isPlaying() const { return mActive; }

  void ChangeSprite(int32_t index);  // shows it; the animation stays where it is
  void ChangeSprite(std::string_view name);
  int32_t GetNowFrameByName(std::string_view name) const;
  using FrameRange::CurrentFrame;
  void CurrentFrame(int32_t index) { mIndex = index; }
  int32_t frames() { return length(m_frames.size()); }  // in the range
  const std::string& namePrefix() const { return m_Prefix; }
  void namePrefix(std::string_view prefix);  // another one plays all of its pictures
  Ref<Image> sprite();
  Ref<Atlas> atlas();
  void atlas(Ref<Atlas>);
  void RebuildSpriteList();

  FIELDS(m_FPS, m_Prefix, m_Loop, m_Snap, m_iStartIndex, m_iEndIndex, m_bHideWhenEnd, m_bIgnoreTimeScale, mSprite)

 protected:
  void onCreate() override { RebuildSpriteList(); }
  void onEnable() override;
  void onUpdate() override;
  virtual std::vector<Ref<Atlas>> atlases();

 private:
  struct Frame {
    Ref<Picture> picture;
    Ref<Atlas> atlas;
  };
  float delta() const { return m_bIgnoreTimeScale ? Clock::realDt() : Clock::dt(); }
  void show(int32_t index);
  void snap();
  std::vector<Frame> m_frames;
  float mDelta = 0;
  bool mActive = true;
};

// The same over several atlases, whose matching pictures all have names of their own.
class pX_UISpriteAnimationMultiAtlas : public pX_UISpriteAnimation {
 public:
  std::vector<Ref<Atlas>> m_vecAtlas;  // none: the image's own
  FIELDS_ON(pX_UISpriteAnimation, m_vecAtlas)

 protected:
  std::vector<Ref<Atlas>> atlases() override;
};
