#pragma once

#include "engine/engine.h"

// Plays a list of pictures one after the other on the Image beside it, while it is enabled: those whose name begins
// with the prefix, in the list's order. The range may run backwards; start and end of 0 mean all. Each picture brings
// its own size and pivot.
class pX_PictureAnimation : public Component {
 public:
  using cbFunc = Callback<void()>;
  int32_t framerate = 20;  // 0: it stands
  bool ignoreTimeScale = true, loop = true;
  float m_fLoopDelayTime = 0;   // seconds between two passes, with the first picture on show
  bool m_bHideWhenEnd = false;  // hides the whole object after a pass without looping
  std::vector<Ref<Picture>> frames;
  std::string m_Prefix;
  int32_t m_iStartIndex = 0, m_iEndIndex = 0;
  cbFunc callWhenFinished;  // after every pass, looping or not

  void Play() { setEnabled(true); }
  void Pause() { setEnabled(false); }
  void ResetToBeginning(bool clearCallback = false);  // shows the first picture; enabled stays
  void ResetToBeginningAndPlay(bool clearCallback = false);
  bool isPlaying() const { return enabled(); }
  int32_t CurrentFrame() const { return mIndex; }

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
  void wholeRange();
  bool m_bWaitDelay = false;

 private:
  void show();
  Ref<Image> m_image;
  std::vector<size_t> m_chosen;  // positions in `frames`
  int32_t mIndex = 0;
  double mUpdate = 0;  // when the next picture is due
  float m_fNowDelay = 0;
};

// On a screen's image, whose place in a layout may forbid the picture's size or pivot.
class pX_UImageAnimation : public pX_PictureAnimation {
 public:
  bool ignoreImageCorrect = false;  // the pivot stays
  bool ignoreNativeSize = false;    // the size stays
  int32_t totalFrames();            // in the range
  void SetWaitDelay(bool wait) { m_bWaitDelay = wait; }
  FIELDS_ON(pX_PictureAnimation, ignoreImageCorrect, ignoreNativeSize)

 protected:
  void showPicture(Image&, const Ref<Picture>&) override;
};

// On an object of the playing field.
class pX_USpriteAnimation : public pX_PictureAnimation {};
