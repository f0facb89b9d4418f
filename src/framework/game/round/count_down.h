#pragma once

#include "engine/engine.h"
#include "engine/sound/sound.h"

namespace betting {

// Counts whole seconds down to 0 in real time, and ends a second after it has shown 0. The server can bring
// it forward, never back. It draws nothing itself: a game listens to `shown` and `ended`, or derives its look.
class CountDown : public Component {
 public:
  bool showsAtStart = true;  // false: the first number comes a second later, and is one less
  bool stopCuts = false;     // after stopCD it shows 0 at its next second; else it runs on to its own end
  bool skipsNumbers = true;  // false: a slow frame delays the numbers, and none is left out
  Event<int32_t> shown;
  Event<> ended;  // after the callback

  void startCD(int32_t cdTime, Callback<void()> callback = {});  // a running one goes on untouched
  void stopCD();
  void updCDTime(double serverSeconds);  // a part of a second counts as a whole one
  void clear();                          // ends it without its callback

  bool isCDing() const { return m_bCDing; }
  int32_t remaining() const { return m_iReelCDTime; }  // as it was shown last; -1 when idle
  int32_t total() const { return m_iTotalCDTime; }
  FIELDS(showsAtStart, stopCuts, skipsNumbers, shown, ended)

 protected:
  void onFixed() override;
  virtual void show() {}
  virtual void hide() {}
  bool hasCallback() const { return bool(m_callback); }

 private:
  void _showCD();
  int32_t elapsed() const;

  Callback<void()> m_callback;
  bool m_bCDing = false;
  int32_t m_iReelCDTime = -1, m_iTotalCDTime = 0;
  int64_t m_lStartTime = 0, m_lBefTime = 0;  // steady ticks
};

// A number in a ring whose ground fills as the time runs out. In the last seconds the number hops and is heard, and a
// count that somebody waits for turns red.
class RingCountDown : public CountDown {
 public:
  Ref<Label> m_txtNum;
  Ref<Image> m_CountDownBG, m_OuterCircle;
  std::vector<Ref<Object>> grounds;  // are shown with it
  Ref<Sound> _countDown_5s, _countDown_0s;
  Vec3 restAt{-0.9f, 16.5f, 0}, hopTo{-0.9f, 24.3f, 0};
  Color ringColor{0, 150 / 255.f, 1, 1}, ringWarning{130 / 255.f, 55 / 255.f, 0, 1};
  float DEF_SHOW_NUM_TIME = 0.4f;
  bool m_blSound = true;

  void hideCD() { hide(); }  // until its next second
  FIELDS_ON(CountDown, m_txtNum, m_CountDownBG, m_OuterCircle, grounds, _countDown_5s, _countDown_0s, restAt, hopTo,
            ringColor, ringWarning, DEF_SHOW_NUM_TIME)

 protected:
  void onCreate() override { hide(); }
  void show() override;
  void hide() override;

 private:
  void rest();
};

}  // namespace betting
