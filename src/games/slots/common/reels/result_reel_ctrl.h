#pragma once

#include "engine/engine.h"
#include "engine/motion/animator.h"

class PX_UNumberAnimation;

// What lies over one cell of the reels when it wins, from the template slots/cell: the symbol, which stands,
// moves or flashes; a frame; an amount. The reel's own symbol is hidden meanwhile by whoever shows this one.
class Slot_ResultReelCtrl : public Component {
 public:
  Ref<Animator> m_imgAni;  // its states are the motions; they move m_img and let m_imgShine glow
  Ref<Image> m_img, m_imgShine;
  Ref<Image> m_imgWinFrame;
  Ref<Object> m_goWinBack;  // with the frame: ground and sparks
  Ref<Label> m_txtWinNum;
  Ref<PX_UNumberAnimation> m_zoverWinNum;

  // CB: at the end of the motion's first pass, or after the flash. One that is cut short by the next motion still
  // comes.
  void Show(std::string_view namePrefix, Ref<Picture>, Callback<void()> CB = {});  // without a motion it flashes
  void ShowAni(std::string_view namePrefix, Ref<Picture>, Callback<void()> CB = {});
  void ShowFlash(Ref<Picture>, Callback<void()> CB = {});
  void showStill(Ref<Picture>);
  void Hide();
  bool isShow() const { return m_img->enabled(); }
  std::string motion() const;  // "": it makes none

  void ShowWinFrame(bool withBack = true);
  void HideWinFrame();
  void ShowWinNum(int32_t win);
  void HideWinNum();

  FIELDS(m_imgAni, m_img, m_imgShine, m_imgWinFrame, m_goWinBack, m_txtWinNum, m_zoverWinNum)

 protected:
  void onCreate() override;

 private:
  Routine flash(Callback<void()> CB);
  Routine report(float secs);
  Run m_Routine;
  Callback<void()> m_passed;
};
