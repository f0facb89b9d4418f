#include "games/arcade/caldrith_plus/ball_effect_ctl.h"

#include "framework/kit/sound/sound_player.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"
#include "games/arcade/common/caldrith_machine/panel/signs.h"
#include "games/arcade/common/caldrith_machine/show/win_panel_ctl.h"

REGISTER_COMPONENT(caldrith_plus::BallEffectCtl)

namespace caldrith_plus {

using namespace caldrith_machine;

void BallEffectCtl::showOnly(const Objects& shown) {
  for (const Objects* phase : {&objectsInShow, &objectsInLoop, &objectsInEnd})
    for (const auto& object : *phase) object->setActive(std::ranges::count(shown, object) > 0);
}

Routine BallEffectCtl::PlayFadein() {
  GameAudio::Play("NewDoubleBall");
  kit::SoundPlayer::DelayPlay(douableBallBGMDelayIn, GameAudio::clip("DoubleBallMusic"), true, 1);
  GameAudio::Play("NewDoubleBall_in", delayPlayBallEffectBeginSound);
  showOnly(objectsInShow);
  m_container->setPos({});
  m_container->setScale({1, 1, 1});
  m_container->setActive(true);
  co_await played(m_ball, "Ani_Ball");

  showOnly(objectsInLoop);
  GameAudio::Play("NewDoubleBall_move");
  play(m_ball, "Ani_Ball_Loop", 0);
  co_await played(m_container, "BallEffect_moveCorner");
  kit::SoundPlayer::MusicFadeOut(doubleBallFadeoutTime);
  co_await kit::waitTime(delayEndDoubleBallFadeout);
}

Routine BallEffectCtl::PlayPlusOddsRate() {
  constexpr int32_t moveTime = 500;
  const Payout payout = m_data->payout();
  const auto symbols = m_winPanelCtl->symbolsOf(payout.doubledOddsIndex());
  if (symbols.empty()) kit::GameLog::Error("oddsHitSettleSymbolIndex len is error");

  const Vec3 from = m_container->pos();
  const Vec3 to = symbols.empty() ? Vec3{} : m_container->parent()->toLocal(symbols[0]->object().worldPos());
  showOnly(objectsInEnd);
  play(m_ball, "Ani_Ball_End");
  GameAudio::Play("NewDoubleBall_move");
  GameAudio::Play("NewDoubleBall_hit", playBallHitSoundDelayTime);
  auto flight = std::make_unique<kit::TweenLine>();
  flight->PushTween(0, m_container, "x", from.x, to.x, 0, moveTime);
  flight->PushTween(0, m_container, "y", from.y, to.y, 0, moveTime);
  flight->PushTween(0, m_container, "scale", m_container->scale().x, 1, 0, moveTime);
  co_await stepped(std::move(flight));
  co_await kit::waitTime(ballEffectEndDelayTime);
  Clear();
  if (symbols.empty()) co_return;

  auto swell = std::make_unique<kit::TweenLine>();
  for (const auto& symbol : symbols) {
    symbol->m_odds->text = "x" + m_data->oddsText(symbol->prize.odds * 2);
    swell->PushTween(0, symbol->m_odds->object(), "scale", 1, ballEffectLabelScaleValue, 0, ballEffectLabelScaleTime,
                     {}, {{0.7f, 1}});
  }
  const int64_t undoubled = std::exchange(m_data->totalWin, m_data->round().cmdResulting->m_iTotalWin);
  co_await ended({beside(this, stepped(std::move(swell))),
                  beside(this, m_downInfoPanel->CountDownValue(undoubled, m_data->totalWin, ballEffectCountDownTime))});
}

}  // namespace caldrith_plus
