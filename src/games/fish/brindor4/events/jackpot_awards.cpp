/*
 * Plays the two shows of a jackpot as timed coroutines: the ball that flies to the winner's seat,
 * and the player's own win that counts up. The ball goes back to its pool at the end, while the
 * award object is switched off and used again. The award tells its caller through two callbacks
 * when coins may fly and when it is done.
 */
#include "games/fish/brindor4/events/jackpot_awards.h"

#include "framework/game/ui/number_animation.h"
#include "games/fish/common/stage/pool.h"

REGISTER_COMPONENT(Brindor4::JPEvent::JPNotice)
REGISTER_COMPONENT(Brindor4::JPEvent::JPAward)

namespace Brindor4::JPEvent {

ENUM_CLASS(JPSound, int32_t, SE_JP_PRE_HIT_JP, SE_JP_SPOT_FLY, SE_JP_REWARD_BEGIN, SE_JP_REWARD_END, SE_JP_JPBG,
           SE_JP_JPBG_END, SE_JP_NUM_COUNT)

Routine JPNotice::fly(Vec2 seat) {
  constexpr double DEF_READY_TO_FLY_TIME = 5, kRests = 1, kFades = 0.5;
  constexpr float DEF_BALL_FLY_TIME = 0.5f;
  // A ball from the pool may still have the 0.4 scale of its last flight.
  object().setScale({1, 1, 1});
  m_Sound->PlaySFX(JPSound::SE_JP_PRE_HIT_JP);
  co_await seconds(DEF_READY_TO_FLY_TIME);
  m_Sound->PlaySFX(JPSound::SE_JP_SPOT_FLY);
  // Not awaited, so the ball shrinks during the move below, which takes just as long.
  tween::scale(object(), {0.4f, 0.4f, 1}, DEF_BALL_FLY_TIME);
  co_await tween::move(object(), vec3(seat), DEF_BALL_FLY_TIME);
  co_await seconds(kRests);
  _particle->stop();
  co_await seconds(kFades);
  fish::BD2Plus_Pool::Recycle(object());
}

void JPAward::ShowWin(int32_t win, Callback<void()> cbCoinFly, Callback<void()> cbComplete) {
  object().setActive(true);
  // The last show faded it to 0.
  object().get<Panel>()->alpha = 1;
  start(show(win, std::move(cbCoinFly), std::move(cbComplete)));
}

Routine JPAward::show(int32_t win, Callback<void()> cbCoinFly, Callback<void()> cbComplete) {
  constexpr double DEF_WIN_ROLLING_TIME = 3, kStands = 0.6, kCoinsFly = 3, kGoes = 1;
  constexpr float kSofter = -0.5f;
  using fish::Channel;
  fish::SoundLoop music, counting;
  m_goCoins->setActive(false);
  m_Sound->PlaySFX(JPSound::SE_JP_REWARD_BEGIN);
  music.Play(*m_Sound, JPSound::SE_JP_JPBG, Channel::Alarm);
  counting.Play(*m_Sound, JPSound::SE_JP_NUM_COUNT, Channel::BonusLoop, kSofter);
  m_textWinValue->SetTargetNumberNow(0);
  m_textWinValue->SetRollingTime(DEF_WIN_ROLLING_TIME);
  m_textWinValue->SetTargetNumber(win);
  co_await seconds(DEF_WIN_ROLLING_TIME);
  counting.Stop();
  // Sets the exact win, wherever the rolling has got to after its 3 seconds.
  m_textWinValue->SetTargetNumberNow(win);
  co_await seconds(kStands);
  m_goCoins->setActive(true);
  cbCoinFly();
  m_Sound->PlaySFX(JPSound::SE_JP_REWARD_END);
  co_await seconds(kCoinsFly);
  music.Stop();
  m_Sound->PlaySFX(JPSound::SE_JP_JPBG_END);
  // Called before the fade, so the caller goes on about a second before the object is switched
  // off.
  cbComplete();
  tween::fade(object().get<Panel>(), 0, float(kGoes));
  co_await seconds(kGoes);
  object().setActive(false);
}

}  // namespace Brindor4::JPEvent
