#pragma once

#include "framework/game/round/count_down.h"

namespace chinese_poker {

// The seconds that are left: a number that turns red at the end, words around it, or a bar that runs out.
class CountDownHnd : public betting::CountDown {
 public:
  Ref<Panel> root;
  Ref<Label> m_txtNum;
  Ref<Image> m_CountDownBG, m_Progress;  // the bar lies in a frame, which comes and goes with it
  Color calm{1, 1, 1, 1}, late{1, 0.3f, 0.3f, 1};
  Ref<Sound> _countDown_5s, _countDown_0s;

  // In place of one that runs. %TIME% in the words stands for the seconds.
  void begin(int32_t milliseconds, bool blSound, std::string words = {}, Callback<void()> = {});
  void beginBar(int32_t milliseconds, Callback<void()>);
  void correct(int32_t milliseconds) { updCDTime(milliseconds / 1000.0); }
  FIELDS_ON(CountDown, root, m_txtNum, m_CountDownBG, m_Progress, calm, late, _countDown_5s, _countDown_0s)

 protected:
  void onCreate() override { clear(); }
  void show() override;
  void hide() override;

 private:
  std::string m_CountMsg;
  bool m_useProgress = false, m_blSound = false, m_hasWarned = false;
};

}  // namespace chinese_poker
