/*
 * Shows the egg game: each egg's look is a number that its animator gets as Status, and the board
 * and the reels fade against each other as the screen opens and goes.
 * CheckBackLightParticleAndListen marks what is near a win while eggs are being picked, and
 * showHits marks winners and losers. m_bisSpecial lasts from Open to the next Open, so that the
 * ingots' bonus is announced once a game.
 */
#include "games/slots/common/long_symbols/jp_eft.h"

REGISTER_COMPONENT(LongJpEgg)
REGISTER_COMPONENT(LongJpEft)

namespace {

constexpr int32_t kEggsToWin = 3;

void setStatus(const Ref<PickJpEgg>& egg, LongJpEgg::Look look) { dynamic_cast<LongJpEgg&>(*egg).setStatus(look); }

}  // namespace

void LongJpEgg::close() {
  ShowChicken(false);
  setStatus(Closed);
  m_animJpAll->play("StandBy");
}

void LongJpEgg::ShowChicken(bool is) {
  m_goEggParticle->setActive(!is);
  m_btnEgg->object().setActive(!is);
  m_imgCoin->object().setActive(is);
  // The egg's content has to be known by now: it is the index into the pictures, and at() throws
  // when it is out of range.
  if (is) m_imgCoin->picture = m_vecJpEggChicken.at(size_t(GetChickenNum()));
}

Routine LongJpEgg::reveal() {
  m_AudioMgr->Play("JP_choose");
  co_await seconds(0.3);
  setStatus(Answered);
  co_await seconds(0.2);
  setStatus(Revealed);
  ShowChicken(true);
  co_await seconds(0.5);
  m_AudioMgr->Play("JP_broken");
  co_await seconds(0.5);
  setStatus(Rests);
  co_await seconds(1);
  // Comes 2.5 seconds after the start (0.3 + 0.2 + 0.5 + 0.5 + 1), when the egg has come to rest.
  EggOpenOkCB();
}

Routine LongJpEgg::revealRemaining() {
  ShowChicken(true);
  setStatus(OpenedLast);
  co_return;
}

void LongJpEft::Open() {
  m_bisSpecial = false;
  m_cvsGrpJp->alpha = 1;
  m_cvsGrpJp->object().setActive(true);
  m_animJpMask->play("Opens");
  InitEgg();
  for (const Ref<Image>& image : m_vecJpChange) {
    image->object().setActive(true);
    tween::color(image, {}, 0.3f).ease(Ease::Linear);
  }
  tween::fade(m_cvsGrpWheel, 0, 0.3f);
  start(_CoinFallAnim());
}

Routine LongJpEft::_CoinFallAnim() {
  // Off and on again, so that the particles start afresh even if they were still active.
  m_goCoinParticle->setActive(false);
  m_goCoinParticle->setActive(true);
  for (const Fall& fall : m_vecCoinFall) {
    // The waits add up: falls with 0, 0.5 and 0.5 begin at 0, 0.5 and 1 second.
    if (fall.at > 0) co_await seconds(fall.at);
    fall.coins->object().setActive(true);
    fall.coins->ResetToBeginningAndPlay();
  }
}

void LongJpEft::CheckBackLightParticleAndListen() {
  bool isBonus = false;
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg) {
    if (egg->GetChickenNum() != INGOT_NUM) {
      if (pickedLike(*egg) == kEggsToWin - 1) setStatus(egg, LongJpEgg::NearWin);
    } else if (!m_bisSpecial && pickedLike(*egg) == kEggsToWin) {
      isBonus = true;
      setStatus(egg, LongJpEgg::Wins);
    } else if (m_bDimsLosers) {
      setStatus(egg, LongJpEgg::OpenedLast);
    }
  }
  if (!isBonus) return;
  // Set only after the loop: set inside it, the first winning ingot would keep the other two from
  // getting their look.
  m_bisSpecial = true;
  m_AudioMgr->Play("Jackpot_bonus");
}

void LongJpEft::showHits() {
  for (const Ref<PickJpEgg>& egg : m_vecJpEgg) {
    if (egg->GetChickenNum() != INGOT_NUM && pickedLike(*egg) == kEggsToWin)
      setStatus(egg, LongJpEgg::Wins);
    else if (m_bDimsLosers && egg->wasPicked())
      setStatus(egg, LongJpEgg::Lost);
  }
}

void LongJpEft::FadeOut(float secs) {
  tween::fade(m_cvsGrpJp, 0, secs);
  tween::fade(m_cvsGrpWheel, 1, 1);
}

void LongJpEft::Close() {
  // A fade left over from FadeOut would go on lowering the alpha that the next Open sets to 1.
  tween::killOn(m_cvsGrpJp);
  m_cvsGrpJp->object().setActive(false);
  for (const Ref<Image>& image : m_vecJpChange) tween::color(image, {1, 1, 1, 0}, 0.3f).ease(Ease::Linear);
  m_cvsGrpWheel->alpha = 1;
}
