#pragma once

#include "app/text/text_localizer.h"
#include "platform_slots/core/slot_game_ex.h"
#include "platform_slots/core/subscriptions.h"
#include "platform_slots/tools/screen_layout.h"

namespace QEB_GAME_EX {

// Fits game and background to a very long screen or a tablet, once the screen has been turned upright.
class G121_GameScreenResize : public ScreenResize {
 public:
  void Resize() override;

  float m_IOSRelativeScale = 1.1f;
  Ref<CanvasScalerEx> BackGround;
  Vec2 m_LongResolution, m_iPadResolution;
  FIELDS_ON(ScreenResize, m_IOSRelativeScale, BackGround, m_LongResolution, m_iPadResolution)

 protected:
  void onCreate() override;
  void onEnable() override {}

 private:
  void ResizeResolution();

  Subscriptions m_heard;
};

class G121_InfoResize : public ScreenResize {  // once, on a screen that is no wider than 4:3
 protected:
  void onCreate() override;
  void onEnable() override {}
};

// Writes the free spins for three, four and five scatters into the rules' {0}, {1} and {2}.
class G121_InfoExtra : public Component {
 public:
  std::vector<Ref<TextLocalizerUI>> m_FreeSpinTextAry;
  FIELDS(m_FreeSpinTextAry)

 protected:
  void onCreate() override;

 private:
  void OnAfterStartGameRequest(const SlotGameEx::StartGameExArgs&);

  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
