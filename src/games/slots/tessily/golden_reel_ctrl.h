#pragma once

#include "games/slots/common/reels/reel_ctrl.h"
#include "games/slots/tessily/rules/golden_strip.h"

namespace TSL {

// The golden backgrounds behind one reel, which move with it step for step, and the lines that part them from plain
// cells once it rests.
class TSL_GoldenReelCtrl : public Component {
 public:
  Ref<Slot_ReelCtrl> m_tfReel;
  Ref<Object> m_goStrip;
  std::vector<Ref<Image>> m_img_Bg;          // from below the window up
  std::vector<Ref<Image>> m_vecBgLineImage;  // the lower and the upper one
  Ref<Image> m_imgChange;                    // gold that runs down the whole reel
  Ref<Object> m_imgShine;

  void SetReelShowNow(const GoldenStrip::Cells&);
  void Stop(const GoldenStrip::Cells& cells) { m_strip.Stop(cells); }
  void showLines(bool areShown);
  Routine turnGolden();

  FIELDS(m_tfReel, m_goStrip, sized(m_img_Bg, 5), sized(m_vecBgLineImage, 2), m_imgChange, m_imgShine)

 protected:
  void onCreate() override;
  void onLate() override { m_goStrip->setPos({0, m_tfReel->object().pos().y}); }

 private:
  void refresh();
  GoldenStrip m_strip;
};

}  // namespace TSL
