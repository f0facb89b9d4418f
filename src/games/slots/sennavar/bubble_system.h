#pragma once

#include <optional>

#include "engine/motion/animator.h"
#include "games/slots/sennavar/game_manager.h"
#include "platform_slots/core/slot_audio_manager.h"
#include "platform_slots/tools/skanim_controls.h"

namespace QEB_GAME_EX {

// Lifts the figure below it by its row, so that lower ones lie in front.
class G121_SkanimlLayerCtrl : public Component {
 public:
  void ChangeSennavarOrderLayer(int row);

 private:
  std::optional<int> m_iOriginLayer;
};

// One bubble. Its Animator has "loop" for floating and "out" for bursting.
class G121_BubbleAnimCtrl : public Component {
 public:
  void BubbleSequenceMove(Vec3 target, float secs, Callback<void()> landed);  // swaying
  void ChangeSequenceMoveSpeed(float speed) { m_MySequence.speed(speed); }
  void PlayFly() { m_Animator->play("loop"), m_isWhole = true; }
  void PlayExplosion();

  G121_BubbleData data;

  Ref<Animator> m_Animator;
  Ref<SkanimAnimationCtrl> m_SkanimCtrl;  // its wobble on landing
  FIELDS(m_Animator, m_SkanimCtrl)

 protected:
  void onEnable() override { m_isWhole = true; }
  void onDisable() override { m_MySequence.kill(); }

 private:
  Tween m_MySequence;
  bool m_isWhole = true;
};

// The bubbles over the reels. They come from below the bar, rise a row at every spin and leave at the top, as on the
// server. One that has burst stays among them, and floats again at the next spin.
class G121_BubbleSystem : public Component {
 public:
  void CreateBubble(G121_BubbleData);  // in its place
  void CreateDownBarBubble(const std::vector<G121_BubbleData>&);
  void CheckBubbleCount();  // all rise
  void ReShowBubble(const std::vector<G121_BubbleData>&);
  void KillAllBubble();
  void TargetBubbleExplosion(G121_Cell);
  void ShowBubbleDisappearEffect(G121_Cell);

  std::vector<G121_BubbleData> GetBubbleData() const;  // all as small ones
  bool CheckSymbolAnimaShow(G121_Cell) const;          // a bubble lies on it
  bool hasBubbles() const { return !m_BubbleObjList.empty(); }
  float slowFlight() const { return m_FixedFlyDuration * m_NoFastFlyTime; }

  bool m_bCheckIsFastSpin = false;

  Ref<Pool> m_BubblePool, m_DisappearPool;
  Ref<Object> m_BubblePrefab, m_BigBubblePrefab, m_DisappearEffectPrefab, m_TopPoint;
  std::vector<Ref<Object>> m_FlyLayerTform;  // by row
  float m_NoFastFlyTime = 3, m_ChangeBubbleMoveSpeed = 10, m_FixedFlyDuration = 1;
  FIELDS(m_BubblePool, m_DisappearPool, m_BubblePrefab, m_BigBubblePrefab, m_DisappearEffectPrefab, m_TopPoint,
         m_FlyLayerTform, m_NoFastFlyTime, m_ChangeBubbleMoveSpeed, m_FixedFlyDuration)

 protected:
  void onCreate() override;
  void onStart() override;

 private:
  static Vec3 restOf(G121_BubbleData);
  void enterRow(G121_BubbleAnimCtrl&);
  void fly(G121_BubbleAnimCtrl&, Vec3 target, float secs);
  float GetFlyDurationTime() const;
  void QuickStop();
  void OnWheelAllSpin();
  void OnWinEffectShowStart();

  std::vector<Ref<G121_BubbleAnimCtrl>> m_BubbleObjList;
  audio::Source m_FlyLoopAudio;
  Subscriptions m_heard;
};

}  // namespace QEB_GAME_EX
