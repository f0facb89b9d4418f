#pragma once

#include "platform_slots/core/slot_gdk.h"

namespace eng {
struct Particles;
}

namespace QEB_GAME_EX {

class NumberAnimation;

// What is spawned for a win of one grade. It counts the win up, and tells its manager when that is done.
class WinEffectBase : public Component {
 public:
  struct Show {
    double win = 0;
    float labelTime = 0, delayStopDuration = 0;
    WinType type = WinType::NoWin;
    bool isSpecialMode = false;  // in or before a special game: a small win takes its time, too
  };

  virtual void PlayEffect(const Show& show) { ShowWinLabel(show.win, show.labelTime); }
  virtual void ForceSkipEffect();
  virtual void StopEffect();

  Callback<void(WinEffectBase&)> Event_WinNumberAnimFinish;
  Ref<NumberAnimation> m_WinLabel;  // may be none
  FIELDS(m_WinLabel)

 protected:
  void onDisable() override;
  virtual void CustomPrepareDisableShow() {}  // so long after its end as CustomResetDelayStop has said
  void CustomResetDelayStop(float secs) { m_WaitForDelayStop = secs; }
  void ShowWinLabel(double win, float secs);
  void stopSoon(const Show&);  // of a small win
  void stopWithAssignedText() {
    m_heard.add(gdk().Event_AssignWinEffectTextFinish, {this, &WinEffectBase::StopEffect});
  }

  float m_WaitForDelayStop = 0;
  Subscriptions m_heard;

 private:
  Routine stopAfter(Wait);
  Run m_WinEffectCoroutine;
};

// The usual one: a title by chance for small wins, a count for large ones, coins, an object that comes late.
class WinEffectCtrl : public WinEffectBase {
 public:
  struct DelayToShowObj {
    Ref<Object> m_RootObj;
    float m_fDelay = 0;
    FIELDS(m_RootObj, m_fDelay)
  };
  void PlayEffect(const Show&) override;

  Ref<Particles> m_CoinParticleRender;
  DelayToShowObj m_DelayToShowObj;
  Ref<Label> m_WinAssignText;
  std::vector<Ref<Object>> m_GarbageTitle_CVUI;
  FIELDS_ON(WinEffectBase, m_CoinParticleRender, m_DelayToShowObj, m_WinAssignText, m_GarbageTitle_CVUI)

 protected:
  void onEnable() override;
};

}  // namespace QEB_GAME_EX
