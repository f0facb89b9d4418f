#pragma once

#include <span>

#include "engine/scene/scene.h"
#include "platform_slots/award/win_effect.h"
#include "platform_slots/core/slot_audio_manager.h"

namespace QEB_GAME_EX {

// What the two managers of win effects share: an effect for each grade from a pool, the skip button, the time that a
// large one stays, the sound by the win's odds.
class WinEffectStage : public Component {
 public:
  struct EffectObj {
    WinType m_EffectType = WinType::NoWin;
    Ref<Object> m_rootObj;
    FIELDS(m_EffectType, m_rootObj)
  };
  struct WinSound {
    float oddsBelow;
    const char* key;
  };

  virtual void PlayEffect(const AwardData&) = 0;
  virtual void StopEffect() = 0;  // its count is over
  virtual void ResetWinEffect();
  std::string GetWinSoundStr(float odds) const;

  std::vector<EffectObj> m_EffectObjAry;
  Ref<Pool> m_SpawnPool;
  float m_fBigWinFinishStayDuration = 2;
  bool m_bSpGameWinSoundLoopEnable = true;
  FIELDS(m_EffectObjAry, m_SpawnPool, m_fBigWinFinishStayDuration, m_bSpGameWinSoundLoopEnable)

 protected:
  explicit WinEffectStage(std::span<const WinSound> sounds) : m_WinSoundSetDic(sounds) {}
  virtual void PlaySound(std::string_view key, bool loops) = 0;  // in place of the one before
  virtual void StopWinSound() = 0;
  virtual void SendFinishEvent() = 0;
  virtual void onDespawned(bool /*wasForced*/) { StopWinSound(); }

  Ref<Object> GetEffectObj(WinType) const;
  void spawn(Ref<Object> shape, const AwardData&);  // without a shape the effect ends at once
  void PlayWinSound(float odds) { PlaySound(GetWinSoundStr(odds), isLarge(m_WinType)); }
  void PlayWinSoundByMode(float odds) { loopsInSpecialGame() ? PlaySound("sp_win_loop", true) : PlayWinSound(odds); }
  bool loopsInSpecialGame() const { return m_bIsSpecailGame && m_bSpGameWinSoundLoopEnable; }
  void offerSkip();
  void stayAndDespawn();

  WinType m_WinType = WinType::NoWin;
  bool m_bIsSpecailGame = false;
  Subscriptions m_heard;

 private:
  void despawnAll(bool wasForced);

  const std::span<const WinSound> m_WinSoundSetDic;
  Ref<WinEffectBase> m_WinEffectCtrl;
  Tween m_skipOffer, m_stay;
};

// For a game that draws its own win effects: it tells the platform so, and takes them over from the facade.
class WinEffectManager : public WinEffectStage {
 public:
  static inline Event<> s_FinishEvent;

  WinEffectManager();
  void PlayEffect(const AwardData&) override;
  void StopEffect() override;

  float m_fStopWinSoundDelay = 0;
  FIELDS_ON(WinEffectStage, m_fStopWinSoundDelay)

 protected:
  void onCreate() override;
  void PlaySound(std::string_view key, bool loops) override;
  void StopWinSound() override;
  void SendFinishEvent() override;
  void onDespawned(bool wasForced) override;

 private:
  audio::Source m_PlayingWinSound;
};

}  // namespace QEB_GAME_EX
