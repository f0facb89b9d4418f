#include "framework/game/round/banners.h"

#include "app/config/common_string_table.h"
#include "app/text/localization_system.h"

REGISTER_COMPONENT(betting::RoundMessage)
REGISTER_COMPONENT(betting::BetResultBanner)
REGISTER_COMPONENT(betting::WaitLabel)

namespace betting {
namespace {

void fadeAway(const Ref<Panel>& panel, float secs) {
  tween::killOn(panel);
  tween::fade(panel, 0, secs).ease(Ease::Linear).onDone([panel] { panel->object().setActive(false); });
}

}  // namespace

void RoundMessage::show(std::string_view words, Color letters, Color band, float fontSize, float stay) {
  cancelInvokes();
  label->text = words;
  label->color = letters;
  label->fontSize = fontSize;
  BG->color = {band.r, band.g, band.b, alpha};
  tween::killOn(panel);
  panel->alpha = 0;
  panel->object().setActive(true);
  tween::fade(panel, 1, fadeInTime).ease(Ease::Linear);
  if (stay >= 0) invoke({this, [this] { CloseMessage(false); }}, fadeInTime + stay);
}

void RoundMessage::ShowBetMessage() {
  show(LocalizationSystem::GetLocalizedValue("id_round_place_bets"), {}, kPurple, 76);
}

void RoundMessage::ShowStopBetMessage() {
  show(LocalizationSystem::GetLocalizedValue("id_round_no_more_bets"), {1, 0.922f, 0.016f, 1}, {1, 0, 0, 1}, 76);
}

void RoundMessage::showWin(int64_t win, Color letters, Color band) {
  show(text::format(LocalizationSystem::GetLocalizedValue("id_round_you_win"), {win}), letters, band, 50, 1.5f);
}

void RoundMessage::CloseMessage(bool isRightNow) {
  cancelInvokes();
  if (!isRightNow) return fadeAway(panel, fadeOutTime);
  tween::killOn(panel);
  panel->object().setActive(false);
}

void BetResultBanner::onCreate() {
  using Words = plexaslib::CommonStringTable;
  root->setActive(false);
  if (!commonWords) return;
  successText = Words::GetMsg(Words::SYS_BET_SENT_SUCCESS);
  failureText = Words::GetMsg(Words::SYS_CONFIRM_FAILURE);
}

void BetResultBanner::ShowBetResult(bool bSuccess, float stay) {
  if (std::exchange(m_isShown, true)) return;
  cancelInvokes();
  m_isFailure = !bSuccess;
  m_since = Clock::now();
  m_BetResultText->text = LocalizationSystem::GetLocalizedValue(bSuccess ? successText : failureText);
  m_BetResultText->color = bSuccess ? successColor : failureColor;
  BG->color = bSuccess ? successBand : failureBand;
  root->setActive(true);
  if (fadeTime > 0) {
    const auto panel = root->get<Panel>();
    tween::killOn(panel);
    panel->alpha = 0;
    tween::fade(panel, 1, fadeTime).ease(Ease::Linear);
  }
  if (stay == 0 && bSuccess) stay = successTime;
  if (stay > 0) invoke({this, &BetResultBanner::close}, stay);
}

void BetResultBanner::close() {
  constexpr double kToRead = 2;
  const double unread = m_isFailure ? m_since + kToRead - Clock::now() : 0;
  cancelInvokes();
  m_isShown = false;
  unread > 0 ? invoke({this, &BetResultBanner::hide}, unread) : hide();
}

void BetResultBanner::hide() { fadeTime > 0 ? fadeAway(root->get<Panel>(), fadeTime) : root->setActive(false); }

void BetResultBanner::closeSuccess() {
  if (!m_isFailure) close();
}

void BetResultBanner::closeFailure() {
  if (m_isFailure) close();
}

void WaitLabel::startCD() {
  tween::killOn(WaitPanelRoot);
  WaitPanelRoot->alpha = 1;
  WaitPanelRoot->object().setActive(true);
}

void WaitLabel::stopCD() { fadeAway(WaitPanelRoot, fadeTime); }

}  // namespace betting
