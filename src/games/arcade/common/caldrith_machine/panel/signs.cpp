#include "games/arcade/common/caldrith_machine/panel/signs.h"

#include <cmath>

#include "app/text/localization_system.h"
#include "framework/kit/sound/sound_player.h"
#include "games/arcade/common/caldrith_machine/data/game_audio.h"
#include "games/arcade/common/caldrith_machine/data/game_data.h"
#include "games/arcade/common/caldrith_machine/data/motion.h"

REGISTER_COMPONENT(caldrith_machine::BetCountDownCtl)
REGISTER_COMPONENT(caldrith_machine::BetConfirmCtl)
REGISTER_COMPONENT(caldrith_machine::RoundNoCtl)
REGISTER_COMPONENT(caldrith_machine::DownInfoPanelCtl)

namespace caldrith_machine {

void BetCountDownCtl::Show(bool be) {
  m_container->setActive(be);
  onUpdate();
}

void BetCountDownCtl::onUpdate() {
  if (!m_container->activeSelf()) return;
  const int seconds = std::max(0, int(std::ceil(m_data->gameBettingCountDown)));
  m_bgNormal->setActive(seconds >= BET_COUNTDOWN_FINAL_START_NUM);
  m_bgFinal->setActive(seconds < BET_COUNTDOWN_FINAL_START_NUM);
  m_numNormal->text = m_numFinal->text = text::number(seconds);
}

void BetConfirmCtl::ShowConfirm(bool beSuccess) {
  m_confirmSuccess->setActive(beSuccess);
  m_confirmFailed->setActive(!beSuccess);
  play(m_container, "BetConfirm_fadein");
}

void BetConfirmCtl::FadeoutConfirm() {
  if (m_container->activeSelf()) playOut(m_container, "BetConfirm_fadeout");
}

void RoundNoCtl::UpdateNum() {
  const Cmd_JoinRoomAck& room = m_data->cmdJoinRoomAck.value();
  m_roundNo->text = text::format(LocalizationSystem::GetLocalizedValue("id_round_number_joined"), {m_data->roundNo});
  m_seatPassword->text =
      text::format("{0:000} {2}:{1:0000}",
                   {room.m_iRoomID, room.m_iPassword, LocalizationSystem::GetLocalizedValue("id_login_password")});
  m_seatPassword->object().setActive(!m_data->beDirectJoinRoom());
}

void DownInfoPanelCtl::onUpdate() {
  m_totalBet->text = m_data->moneyText(beForceCleanTotalBet ? 0 : sumOf(m_data->bet));
  if (!lockUpdateTotalWin) m_totalWin->text = m_data->moneyText(m_data->totalWin);
}

Routine DownInfoPanelCtl::CountDownValue(int64_t fromScore, int64_t toScore, int32_t spendTime) {
  lockUpdateTotalWin = true;
  m_bePlayedFinalCountDownSound = false;
  const auto ratio = double(m_data->theme().ratio());
  auto line = std::make_unique<kit::TweenLine>();
  line->PushTween(0, {"_countDownValue", {this, &DownInfoPanelCtl::showCount}}, "_countDownValue",
                  double(fromScore) * ratio, double(toScore) * ratio, 0, spendTime);
  return stepped(std::move(line));
}

Routine DownInfoPanelCtl::CountDownWin(int64_t win, int32_t spendTime) {
  constexpr int32_t finalSoundLead = 200;
  Routine count = CountDownValue(win, 0, spendTime);
  later(spendTime - finalSoundLead, {this, [this] {
    m_bePlayedFinalCountDownSound = true;
    GameAudio::Play("Take02");
  }});
  return count;
}

void DownInfoPanelCtl::showCount(double money) {
  const std::string shown = text::number(int64_t(money));
  if (std::exchange(m_totalWin->text, shown) != shown && !m_bePlayedFinalCountDownSound)
    kit::SoundPlayer::PlayContinue(GameAudio::clip("Take01"));
}

}  // namespace caldrith_machine
