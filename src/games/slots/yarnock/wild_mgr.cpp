#include "games/slots/yarnock/wild_mgr.h"

#include <algorithm>

#include "games/slots/yarnock/camera_shake.h"
#include "games/slots/yarnock/show_result.h"

REGISTER_COMPONENT(YrnK_WildCtrl)
REGISTER_COMPONENT(YrnK_WildMgr)

using yarnock::WildBar;

Routine YrnK_WildMgr::show(slot::Face landed) {
  const std::vector<WildBar> bars = yarnock::wildBars(landed);
  if (bars.empty()) co_return;
  SndMgr->playOn(4, "WildChange");
  for (const WildBar& bar : bars)
    for (const int column : {bar.first, bar.last}) ShowResult->ShowSymbolAni(column * slot::kRows + bar.row, "flip");
  co_await seconds(0.5);
  for (const WildBar& bar : bars) {
    for (const int side : {0, 1}) {
      Object& smoke = *m_vecSmoke.at(size_t(bar.row * 2 + side));
      smoke.setPos(
          {float((side ? bar.last : bar.first) - slot::kReels / 2) * m_vecWildCtrl[0]->m_fCellWide, smoke.pos().y});
      smoke.setActive(true);
    }
  }
  co_await seconds(0.2);

  for (const WildBar& bar : bars) {
    m_vecWildCtrl.at(size_t(bar.row))->SetWild(bar);
    for (int column = bar.first; column <= bar.last; ++column) ShowResult->cover(column * slot::kRows + bar.row);
  }
  co_await seconds(0.09);
  SndMgr->playOn(5, "Wild");
  co_await seconds(0.31);

  const auto isLeft = [](const WildBar& bar) { return bar.first == 0 && bar.span() < slot::kReels; };
  const auto lefts = std::ranges::count_if(bars, isLeft);
  if (lefts == 0)
    CameraShake->ShowWildShakeLeft();
  else if (lefts == std::ssize(bars))
    CameraShake->ShowWildShakeRight();
  else
    CameraShake->ShowWildShakeUp();

  constexpr double kWholeTime = 5.6;
  const int longest = std::ranges::max(bars, {}, &WildBar::span).span();
  const double wait = longest == 5 ? 0.3 : longest == 4 ? 0.8 : 0;
  if (wait > 0) {
    co_await seconds(wait);
    SndMgr->playOn(6, longest == 5 ? "WildVoice03" : "WildVoice01");
  }
  co_await seconds(kWholeTime - wait);
  CameraShake->ShakeAniInit();
}

void YrnK_WildMgr::WildInit() {
  for (const Ref<YrnK_WildCtrl>& bar : m_vecWildCtrl) bar->WildInit();
  for (const Ref<Object>& smoke : m_vecSmoke) smoke->setActive(false);
}

// --- one bar

void YrnK_WildCtrl::SetWild(const WildBar& bar) {
  WildInit();
  const float middle = float(bar.first + bar.last) / 2 - float(slot::kReels / 2);
  m_goBar->setPos({middle * m_fCellWide, m_goBar->pos().y});
  m_goBar->setSize({float(bar.span()) * m_fCellWide, m_goBar->size().y});
  m_goBar->setActive(true);
  start(show(float(bar.span()) * m_fCellWide, bar.first == 0 && bar.span() < slot::kReels));
}

Routine YrnK_WildCtrl::show(float wide, bool isFromLeft) {
  constexpr float kStaffTime = 5 / 7.0f, kWordTime = 26 / 9.0f, kPopTime = 0.3f;
  const float side = isFromLeft ? -1 : 1;
  const float high = m_goStaff->size().y;
  tween::value(this, 0, 1, kStaffTime, {this, [this, wide, side, high](float share) {
    m_goStaff->setSize({wide * share, high});
    m_goStaff->setPos({side * wide * (1 - share) / 2, 0});
  }}).ease(Ease::OutCubic);
  co_await seconds(kStaffTime);

  constexpr float kMonkeyWide = 90;  // at the right end
  const float step = (wide - kMonkeyWide) / float(m_vecLetter.size());
  for (size_t i = 0; i < m_vecLetter.size(); ++i) {
    Object& letter = *m_vecLetter[i];
    letter.setPos({step * (float(i) + 0.5f) - wide / 2, 0});
    letter.setScale({});
    letter.setActive(true);
    tween::scale(letter, {1, 1, 1}, kPopTime).ease(Ease::OutBack);
    co_await seconds(kWordTime / double(m_vecLetter.size()));
  }
  m_goWild->setActive(true);
}

void YrnK_WildCtrl::WildInit() {
  stopAll();
  tween::killOn(this);
  for (const Ref<Object>& letter : m_vecLetter) {
    tween::killOn(letter);
    letter->setActive(false);
  }
  m_goWild->setActive(false);
  m_goBar->setActive(false);
}
