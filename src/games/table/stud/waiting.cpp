#include "games/table/stud/waiting.h"

#include "app/text/localization_system.h"
#include "framework/game/sound/game_sound_mgr.h"

REGISTER_COMPONENT(stud::WaitForNextTurnDlg)
REGISTER_COMPONENT(stud::DropChipAnimaCtl)

namespace stud {

void WaitForNextTurnDlg::onStart() {
  m_closeBtn->click.add({this, [this] { beStandOutBtnClick = true; }});
}

void WaitForNextTurnDlg::onUpdate() {
  constexpr Color kUsual, kPressed{1, 0.85f, 0.3f, 1};
  m_closeBtn->object().setActive(beShowStandoutCloseBtn);
  m_standoutTitleText->color = beStandOutBtnClick ? kPressed : kUsual;
  const auto parts = float(m_board0ProgressBar.size());
  for (size_t i = 0; i < m_board0ProgressBar.size(); ++i)
    m_board0ProgressBar[i]->setActive(loadingProgressBarValue >= float(i + 1) / parts);
}

Tween WaitForNextTurnDlg::show(bool isRecovery) {
  m_boardContainer0->setActive(!isRecovery);
  m_boardContainer2->setActive(isRecovery);
  return m_container->fade(true);
}

Tween WaitForNextTurnDlg::CheckShowWaitForJoin() {
  if (m_job.running()) return {};
  m_job = start(cycleTitles());
  return show(false);
}

Tween WaitForNextTurnDlg::ShowWaitForRecover() { return show(true); }

Routine WaitForNextTurnDlg::Fadeout() {
  co_await m_container->fade(false);
  Hide();
}

void WaitForNextTurnDlg::Hide() {
  m_job.stop();
  m_container->show(false);
  m_boardContainer0->setActive(false);
}

Routine WaitForNextTurnDlg::cycleTitles() {
  for (size_t next = 0;; ++next) {
    m_boardTitle0->text =
        LocalizationSystem::GetLocalizedValue(waitForNextTurnTitle.at(next % waitForNextTurnTitle.size()));
    co_await seconds(waitForNextTurnTitleTime);
  }
}

// --- chips

void DropChipAnimaCtl::hide() {
  for (const auto& chip : m_chips) chip->setActive(false);
}

void DropChipAnimaCtl::onEnable() { start(drop()); }

Routine DropChipAnimaCtl::drop() {
  constexpr double kPause = 1.5;
  for (;;) {
    hide();
    co_await seconds(kPause);
    Tween last;
    for (const auto& chip : m_chips) {
      const Vec3 rest = chip->pos();
      chip->setPos(rest + Vec3{0, dropChipOffsetY, 0});
      chip->setActive(true);
      last = tween::move(chip, rest, dropChipMoveTime).ease(Ease::InQuad);
      sounds->Play("SD_S3_Chip_1", -0.55f);
      co_await seconds(dropChipDelayNextDropTime);
    }
    co_await last;
    co_await seconds(kPause);
  }
}

}  // namespace stud
