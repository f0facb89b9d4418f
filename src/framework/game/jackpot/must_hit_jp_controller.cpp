#include "framework/game/jackpot/must_hit_jp_controller.h"

#include "app/sound/sound_manager.h"
#include "framework/game/core/after_call.h"
#include "framework/game/core/ratio_ctrl.h"
#include "framework/game/ui/number_animation.h"

REGISTER_COMPONENT(PX_MustHitJPController)

void PX_MustHitJPController::ShowJPBoard(bool bIsShow, int32_t iTotalBet) {
  m_MustJPBoard->setActive(bIsShow);
  if (bIsShow) {
    beginAtLeast();
    m_MustHitValue->text = m_MustHitValueEffect->text = text::number(inCents(m_iMustHitJPValue));
    m_LimitBet->text = text::number(inCents(m_iMustHitJPBet));
    MinBetLimit(iTotalBet);
  }
  if (m_MustHitJPPanelShowCB) m_MustHitJPPanelShowCB();
}

void PX_MustHitJPController::MinBetLimit(int32_t iTotalBet) {
  const bool below = iTotalBet < m_iMustHitJPBet;
  m_LimitObj->setActive(below);
  const float light = below ? 128 / 255.f : 1;
  m_CurrentWord_img->color = m_MustHitNowValue->color = {light, light, light, 1};
}

void PX_MustHitJPController::beginAtLeast() {
  if (m_MustHitNowValueNumber->GetNumber() == 0)
    m_MustHitNowValueNumber->SetTargetNumberNow(0.9 * inCents(m_iMustHitByJPBoardValue));
}

void PX_MustHitJPController::restartAfterHit() {
  if (inCents(m_iMustHitByJPBoardValue) < m_MustHitNowValueNumber->GetCurrentNumber())
    m_MustHitNowValueNumber->SetTargetNumberNow(inCents(m_iMustHitInitJPValue));
}

float PX_MustHitJPController::rollingTime() const {
  const auto below = [this](size_t level) {
    const float share = float(m_iUpdateBufferRateLevel.at(level)) / 10000;
    return float(m_iMustHitJPValue) * share > float(m_iMustHitByJPBoardValue);
  };
  const size_t level = below(0) ? 0 : below(1) ? 1 : 2;
  return float(m_iUpdateBufferTimeLevel.at(level) / 1000) * (level == 2 ? 1.4f : 1.2f);
}

void PX_MustHitJPController::UpdateValue() {
  beginAtLeast();
  if (m_bIsHitJP) return;
  restartAfterHit();
  m_MustHitNowValueNumber->SetRollingTime(rollingTime());
  m_MustHitNowValueNumber->SetTargetNumber(inCents(m_iMustHitByJPBoardValue));

  if (m_iMustHitJPValue == 0) return;
  const auto ratio = whole<int64_t>(float(m_iMustHitByJPBoardValue) / float(m_iMustHitJPValue) * 10000);
  const int level = ratio < m_iMustHitJPFireLevel.at(0) ? 0 : ratio < m_iMustHitJPFireLevel.at(1) ? 1 : 2;
  showFire(level);
  pulse(level == 2);
}

void PX_MustHitJPController::SetValue(int32_t iValue) {
  m_MustHitNowValueNumber->SetTargetNumber(inCents(iValue));
  showFire(iValue < 60'000 ? 0 : iValue < 100'000 ? 1 : 2);
}

void PX_MustHitJPController::showFire(int level) {
  m_FireLv1->setActive(level == 1);
  m_FireLv2->setActive(level == 2);
  Object& glow = m_MustHitValueEffect->object();
  if (glow.activeSelf() == (level == 2)) return;
  glow.setActive(level == 2);
  tween::killOn(m_MustHitValueEffect);
  m_MustHitValueEffect->color = {};
  if (level == 2) tween::fade(m_MustHitValueEffect, 125 / 255.f, 1).loops(-1, true);
}

void PX_MustHitJPController::pulse(bool on) {
  if (on == std::exchange(m_bEffect, on)) return;
  Object& word = m_MustHitByWord_img->object();
  tween::killOn(&word);
  word.setScale({1, 1, 1});
  if (on) tween::scale(&word, {1.1f, 1.1f, 1.1f}, 0.4f).loops(-1, true);
}

// Winners

void PX_MustHitJPController::WinnerList(std::string_view sWinnerList) {
  for (const Ref<Object>& row : m_WinListContent->children()) row->destroyNow();
  int32_t rows = 0;
  for (size_t end; rows < m_iWinnerRows && (end = sWinnerList.find(';')) != std::string_view::npos; ++rows) {
    const std::string_view winner = sWinnerList.substr(0, end);
    sWinnerList.remove_prefix(end + 1);
    const size_t comma = std::min(winner.find(','), winner.size());
    Object& row = m_WinListPrefab->clone(m_WinListContent);
    row.setActive(true);
    if (rows > 0) row.find("Ground")->get<Image>()->picture = m_WinnerBG;
    row.find("Name")->get<Label>()->text = winner.substr(0, comma);
    const std::string_view amount = winner.substr(std::min(comma + 1, winner.size()));
    int64_t credits = 0;
    row.find("Amount")->get<Label>()->text =
        text::parse(amount, credits) ? text::number(inCents(credits)) : std::string(amount);
    m_NoWinner->setActive(false);
  }
}

void PX_MustHitJPController::ShowWinnerList() {
  if (m_WinnerListObj->activeSelf()) return;
  m_WinnerListObj->setActive(true);
  pX_AfterCall::Instance().callEx(3, {this, [this] {
    if (!m_ClickWinnerBoard) CloseWinnerList();
  }});
}

void PX_MustHitJPController::ClickMustHitBy() {
  m_ClickWinnerBoard = true;
  m_WinnerListObj->setActive(!m_WinnerListObj->activeSelf());
  if (const auto list = m_WinListContent->above<ScrollView>()) list->place = {0, 1};
}

void PX_MustHitJPController::CloseWinnerList() { m_WinnerListObj->setActive(false); }

// A hit

void PX_MustHitJPController::ShowReward(CB callback) {
  CloseWinnerList();
  plexaslib::SoundManager::Instance().PlaySoundByOrder(Alarm_audio);
  const Vec3 scale = m_MustJPObj->scale();
  tween::scale(m_MustJPObj, scale * 1.1f, 0.5f).loops(-1, true);
  pX_AfterCall::Instance().callEx(
      3.5f, {this, [this, scale, callback = std::move(callback)] { startReward(scale, callback); }});
}

void PX_MustHitJPController::startReward(Vec3 bodyScale, CB callback) {
  tween::killOn(m_MustJPObj);
  m_MustJPObj->setScale(bodyScale);
  m_AniReward->object().setActive(true);
  m_AniReward->setEnabled(true);
  m_AniReward->play("JP_Start");
  pX_AfterCall::Instance().callEx(1, {this, [this, callback] {
    if (callback) callback();
    m_JPWinValueNumber->SetTargetNumber(inCents(m_iMustHitJPWin));
  }});
  for (const Ref<Sound>& sound : {Money_audio, Fire_audio, BGM_audio})
    plexaslib::SoundManager::Instance().PlaySoundByOrder(sound);
}

void PX_MustHitJPController::RewardEnd() { m_AniReward->set("isEnd", true); }

void PX_MustHitJPController::InitRewardAnimator() {
  m_AniReward->set("isEnd", false);
  m_AniReward->setEnabled(false);
  m_AniReward->object().setActive(false);
}

void PX_MustHitJPController::InitParameter() {
  m_iMustHitJPWin = 0;
  m_JPWinValueNumber->SetTargetNumberNow(0);
  m_bIsHitJP = false;
  InitRewardAnimator();
  restartAfterHit();
  m_MustHitNowValueNumber->SetTargetNumber(inCents(m_iMustHitByJPBoardValue));
  showFire(0);
  pulse(false);
}
