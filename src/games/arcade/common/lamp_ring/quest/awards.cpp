/*
 * Plays the showings of a drawn prize with tweens: a landing card, a full-screen word, balls that
 * fly to the lamps and a plate with the rolling bonus. The word and the balls are routines that
 * wait for their movements in turn and then put themselves away. The card stays until it is
 * cleared, and the plate until it is faded out.
 */
#include "games/arcade/common/lamp_ring/quest/awards.h"

#include <cmath>

#include "games/arcade/common/lamp_ring/panel/showing.h"

REGISTER_COMPONENT(lamp_ring::AwardCard)
REGISTER_COMPONENT(lamp_ring::AwardFullScrHnd)
REGISTER_COMPONENT(lamp_ring::AwardShootMgr)
REGISTER_COMPONENT(lamp_ring::BonusPlate)

namespace lamp_ring {
namespace {

constexpr float kPlateFade = 0.3f;
// The order is that of the prize numbers, counted from 1: prize 1 speaks HIGH_ODDS and prize 17
// BONUS.
constexpr std::string_view kVoices[] = {"HIGH_ODDS", "SAME_PEOPLE", "LAST_1",     "LAST_2",    "LAST_3",  "RANDOM",
                                        "FOUR_SIDE", "FOUR_PEOPLE", "ALL_BULL",   "ALL_MONK",  "ALL_BOY", "ALL_MONKEY",
                                        "ALL_RED",   "ALL_GREEN",   "ALL_YELLOW", "ALL_LIGHT", "BONUS"};

}  // namespace

void AwardCard::showLamp(const PrizeItem& item) {
  showPicture(*m_sptBg, numbered(emblems->m_vecColor, item.m_cSymbolColor));
  showPicture(*m_sptFigure, numbered(emblems->m_vecPeople, item.m_cSymbolPeople));
  m_txtUp->text = m_txtWord->text = text::number(item.m_iOdds);
  land();
}

void AwardCard::showKind(int prizeID) {
  // A number below the special prizes leaves the card as it stands.
  if (prizeID < MAIN_PRIZE_HIGH_ODDS) return;
  showPicture(*m_sptFigure, numbered(emblems->m_vecSpecial, prizeID));
  m_txtWord->text = emblems->nameOf(prizeID);
  land();
}

void AwardCard::land() {
  static constexpr float DEF_SHOW_TIME = 0.2f, DEF_SHOW_EFFT_TIME = 0.8f;
  object().setActive(true);
  grow(object(), 3, 1, DEF_SHOW_TIME);
  // The flash grows through both of its fades, 0.2 seconds in and 0.8 out.
  grow(m_sptEfft->object(), 0.3f, 1.2f, DEF_SHOW_TIME + DEF_SHOW_EFFT_TIME);
  m_sptEfft->color.a = 0;
  fadeTo(m_sptEfft, 1, DEF_SHOW_TIME).onDone({this, [this] { fadeTo(m_sptEfft, 0, DEF_SHOW_EFFT_TIME); }});
}

Routine AwardFullScrHnd::showAward(int prizeID) {
  constexpr float DEF_WORD_BIG_TIME = 1, DEF_WORD_SCALE_TIME = 0.2f, DEF_WORD_ROTATE_TIME = 1.8f;
  constexpr float DEF_DELAY_TO_FINISH = 0.5f;
  constexpr int kRotateTimes = 2;
  showPicture(*m_sptWord, numbered(emblems->m_vecSpecial, prizeID));
  m_txtWord->text = emblems->nameOf(prizeID);
  // A turn that clear() cut short leaves the word at an angle.
  m_goWord->setAngles({});
  m_goWord->setActive(true);
  m_aniBg->setActive(true);
  if (size_t(prizeID - 1) < std::size(kVoices)) SndMgr->Play("NOR_VOICE_" + std::string(kVoices[prizeID - 1]));
  SndMgr->Play("NOR_SE_AWARD_BIG");
  co_await grow(*m_goWord, 0.3f, 1, DEF_WORD_BIG_TIME);
  // Two loops, there and back, make one throb and bring the word back to scale 1 before it turns.
  const Tween throbbing = grow(*m_goWord, 1, 1.2f, DEF_WORD_SCALE_TIME).loops(2, true);
  co_await throbbing;
  const Tween turning =
      tween::turn(m_goWord, {0, 0, -360}, DEF_WORD_ROTATE_TIME).ease(Ease::InOutQuart).loops(kRotateTimes);
  co_await turning;
  m_aniBg->setActive(false);
  co_await seconds(DEF_DELAY_TO_FINISH);
  clear();
}

void AwardFullScrHnd::clear() {
  tween::killOn(m_goWord);
  m_goWord->setActive(false);
  m_aniBg->setActive(false);
}

Routine AwardShootMgr::showHitBallAward(std::vector<PrizeItem> items) {
  constexpr float DEF_SCALE_TIME = 0.15f, kLightEfftTime = 1;
  constexpr int kPulses = 3;
  m_ScaleBall->setActive(true);
  // Six loops of 0.15 seconds make three pulses, 0.9 seconds in all.
  const Tween throbbing = grow(*m_ScaleBall, 0.7f, 1, DEF_SCALE_TIME).loops(2 * kPulses, true);
  co_await throbbing;
  m_ScaleBall->setActive(false);
  m_aniEfftBg->setActive(true);
  Tween flight;
  // All balls start together and take equally long, so waiting for the last one waits for them
  // all. Positions index the lists directly and must lie from 0 to kLamps - 1.
  for (const PrizeItem& item : items) flight = shootBall(item.m_cPrizePosition);
  co_await flight;
  for (const PrizeItem& item : items) {
    const auto position = size_t(item.m_cPrizePosition);
    m_vecShootBall[position]->setActive(false);
    // This copies a local position, which is the same spot only while the parents of both objects
    // lie alike.
    m_vecLightEfft[position]->setPos(m_vecShootBall[position]->pos());
    m_vecLightEfft[position]->setActive(true);
  }
  // The routine ends here, and the flashes stay for one second more.
  invoke({this, &AwardShootMgr::clear}, kLightEfftTime);
}

Tween AwardShootMgr::shootBall(int position) {
  constexpr float DEF_SHOOT_TIME = 0.3f, DEF_SCALE_TIME = 0.13f;
  Object& ball = *m_vecShootBall[size_t(position)];
  // The ball moves in its parent's space, so the lamp's place is converted from world space first.
  const Vec3 to = ball.parent()->toLocal(ring->lampAt(position).object().worldPos());
  ball.setPos({});
  // A target along the negative y axis gives 0 degrees, one along the positive x axis 90.
  ball.setAngles({0, 0, 90 + kDegrees * std::atan2(to.y, to.x)});
  ball.setActive(true);
  // This has to come first, since it ends whatever moves the ball; the two tweens below then run
  // beside it. The shrinking starts when the flight is over and ends last, at 0.43 seconds, so it
  // is the one to wait for.
  grow(ball, 0.5f, 0.9f, DEF_SCALE_TIME);
  tween::move(ball, to, DEF_SHOOT_TIME).ease(Ease::Linear);
  return tween::scale(ball, evenly(0.1f), DEF_SCALE_TIME).delay(DEF_SHOOT_TIME);
}

void AwardShootMgr::clear() {
  for (const auto& shown : {m_vecShootBall, m_vecLightEfft, {m_ScaleBall, m_aniEfftBg}})
    for (const Ref<Object>& one : shown) one->setActive(false);
}

Routine BonusPlate::show(int32_t bonusCredits, int32_t seed, float rollTime) {
  showRandomNum(bonusCredits, seed);
  fadeTo(m_panelBonus, 1, kPlateFade);
  co_await seconds(rollTime);
  showBonus();
  grow(m_panelBonus->object(), 1, 1.2f, kPlateFade).loops(2, true);
}

void BonusPlate::fadeOut() {
  // Ends the rolling, which would otherwise go on behind the faded plate.
  stopAll();
  fadeTo(m_panelBonus, 0, kPlateFade);
}

}  // namespace lamp_ring
