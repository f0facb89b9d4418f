#pragma once

#include "engine/engine.h"

class PX_UNumberAnimation;

namespace fish {

class BD2Plus_AnimationDatabase;
class BD2Plus_AwardManager;
class BD2Plus_UISystem;
class BonusEffectBgBase;

struct BonusEffectBgInfo {
  std::string notification;
  Ref<BonusEffectBgBase> effectBg;
  FIELDS(notification, effectBg)
};

// The banner of a bonus or of a boss: it comes in across the middle, takes its place at the winner's seat, and rolls up
// the win, which is paid when it ends. Its kind is the name of its icon's clip: "bomb", "king_dragon".
class BonusNotification : public Component {
 public:
  Event<BonusNotification&> onMoved, onMoveOut, onEnd;  // of one showing

  void Show(int32_t player, const std::string& notification);
  void SetValue(int32_t value) { roll({value}); }  // again and again, as the win grows
  void SetValue(int32_t bet, int32_t odds) { roll(jumpValues(bet, odds)); }
  static std::vector<int32_t> jumpValues(int32_t bet, int32_t odds);  // at which a boss's win pauses
  void SetRollTime(float secs);
  void MoveOut(Vec2 pos);
  void End();       // once the number stands
  void ForceEnd();  // at once, and pays nothing
  bool isRolling() const { return m_rolling.running(); }
  int showing() const { return m_showing; }
  bool covers(Vec2 canvas) const;  // a number that would stand there

  FIELDS(icon, m_Name, numAnimation, m_vecEffectBgInfo, m_Clips, m_UISystem, m_Awards, m_TakesSlotAtOnce, MAX_TIME,
         win_roll_duration)

 protected:
  virtual void arrive();
  virtual float leave() { return 0; }  // the seconds that it takes
  Vec2 takeSlot();
  void shine();  // its kind's light

  virtual float scaleAtSeat() const { return 0.7f; }

  Ref<Image> icon;

 private:
  Routine enter();
  void roll(std::vector<int32_t> steps);
  Routine rollUp(std::vector<int32_t> steps);
  Routine end();
  void close();

  Ref<Image> m_Name;  // at the foot of its sign, or alone: then the clip has one picture
  Ref<PX_UNumberAnimation> numAnimation;
  std::vector<BonusEffectBgInfo> m_vecEffectBgInfo;
  Ref<BD2Plus_AnimationDatabase> m_Clips;
  Ref<BD2Plus_UISystem> m_UISystem;
  Ref<BD2Plus_AwardManager> m_Awards;

  Ref<BonusEffectBgBase> m_EffectBg;
  float MAX_TIME = 180, win_roll_duration = 1.5f;
  bool m_TakesSlotAtOnce = false;  // else when it leaves the middle
  Vec2 _notificationPos;
  Run m_rolling, m_ending;
  int32_t _player = 0, _value = 0;
  int m_showing = 0;
};

// Another seat's: it is there at once, without a show.
class SyncBonusNotification : public BonusNotification {
 protected:
  void arrive() override;
};

// Holds a banner for one showing. Once that is over, by whatever end, the calls do nothing: the banner may show another
// win by then.
class Banner {
 public:
  Banner() = default;
  explicit Banner(BonusNotification& shown) : m_banner(shown), m_showing(shown.showing()) {}
  BonusNotification* get() const { return m_banner && m_banner->showing() == m_showing ? m_banner.get() : nullptr; }

  template <class... N>
  void SetValue(N... numbers) const {
    if (get()) m_banner->SetValue(numbers...);
  }
  void SetRollTime(float secs) const {
    if (get()) m_banner->SetRollTime(secs);
  }
  void End() const {
    if (get()) m_banner->End();
  }
  void ForceEnd() const {
    if (get()) m_banner->ForceEnd();
  }

 private:
  Ref<BonusNotification> m_banner;
  int m_showing = 0;
};

}  // namespace fish
