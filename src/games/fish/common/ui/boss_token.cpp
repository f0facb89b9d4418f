/*
 * Plays a medal's entrance and returns the object to its pool when End is called, by a caller or
 * by the medal's own time limit.
 */
#include "games/fish/common/ui/boss_token.h"

#include "games/fish/common/stage/effects.h"
#include "games/fish/common/stage/pool.h"

REGISTER_COMPONENT(fish::BossToken)

namespace fish {

void BossToken::Show(const std::string& kind) {
  constexpr float kLongest = 120;
  cancelInvokes();
  invoke({this, &BossToken::End}, kLongest);
  object().setIndex(0);
  m_aniEfft->object().setActive(true);
  m_aniEfft->ResetToBeginning();
  m_aniToken->Play(m_Clips->GetAnimationClip("king_token", kind));
  m_aniToken->object().setScale(Uniform(0));
  tween::scale(m_aniToken->object(), Uniform(1), 1).delay(0.5f);
}

void BossToken::End() {
  // Pending calls and tweens go first, since the pool may hand this same object out for another
  // medal.
  cancelInvokes();
  tween::killOn(object());
  tween::killOn(m_aniToken->object());
  BD2Plus_Pool::Recycle(object());
}

}  // namespace fish
