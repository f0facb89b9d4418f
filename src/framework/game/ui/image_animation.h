#pragma once

#include "engine/engine.h"
#include "framework/game/ui/frame_range.h"

// Plays a list of pictures one after the other on the Image beside it, while it is enabled: those whose name begins
// with the prefix, in the list's order. Each picture brings its own size and pivot.
class pX_PictureAnimation : public Component, public FrameRange {
 public:
  using cbFunc = Callback<void()>;
  int32_t framerate = 20;  // 0: it stands
  bool ignoreTimeScale = true, loop = true;
  float m_fLoopDelayTime = 0;   // seconds between two passes, with the first picture on show
  bool m_bHideWhenEnd = false;  // hides the whole object after a pass without looping
  std::vector<Ref<Picture>> frames;
  std::string m_Prefix;
  cbFunc callWhenFinished;  // after every pass, looping or not

  void Play() { setEnabled(true); }
  void Pause() { setEnabled(false); }
  void ResetToBeginning(bool clearCallback = false);  // shows the first picture; enabled stays
  void ResetToBeginningAndPlay(bool clearCallback = false);
  void SetWaitDelay(bool wait) { m_bWaitDelay = wait; }  // as between two passes
  bool isPlaying() const { return enabled(); }
  int32_t totalFrames() { return length(m_chosen.size()); }  // in the range

  const std::string& namePrefix() const { return m_Prefix; }
  void namePrefix(std::string_view prefix);  // another one plays all of its pictures
  void SortFrameByName();                    // the list itself; RebuildSpriteList() then takes them anew
  void RebuildSpriteList();

  FIELDS(framerate, ignoreTimeScale, loop, m_fLoopDelayTime, m_bHideWhenEnd, frames, m_Prefix, m_iStartIndex,
         m_iEndIndex)

 protected:
  void onCreate() override;
  void onUpdate() override;
  virtual void showPicture(Image&, const Ref<Picture>&);

 private:
  void show();
  Ref<Image> m_image;
  std::vector<size_t> m_chosen;  // positions in `frames`
  double mUpdate = 0;            // when the next picture is due
  float m_fNowDelay = 0;
  bool m_bWaitDelay = false;
};

// On a screen's image, whose place in a layout may forbid the picture's size or pivot.
class pX_UImageAnimation : public pX_PictureAnimation {
 public:
  bool ignoreImageCorrect = false;  // the pivot stays
  bool ignoreNativeSize = false;    // the size stays
  FIELDS_ON(pX_PictureAnimation, ignoreImageCorrect, ignoreNativeSize)

 protected:
  void showPicture(Image&, const Ref<Picture>&) override;
};

// On an object of the playing field.
class pX_USpriteAnimation : public pX_PictureAnimation {};
