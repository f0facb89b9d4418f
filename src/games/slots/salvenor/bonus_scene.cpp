/*
 * Runs one pick in a scene. showTarget moves the light round until a click stores its index;
 * showResult then awaits act and, where there are score labels, marks every place. Both rely on
 * m_iSelIndex, so showTarget has to come first.
 */
#include "games/slots/salvenor/bonus_scene.h"

#include "framework/game/core/ratio_ctrl.h"

void Salvenor_BounsSceneBase::onStart() {
  for (size_t i = 0; i < m_vecTarget.size(); ++i)
    m_vecTarget[i]->click.add({this, [this, i] {
      // The first click closes the gate behind itself, and later ones return here until showTarget
      // opens it again.
      if (std::exchange(m_bIsSelected, true)) return;
      SndMgr->Play("SE_BTN_CLICK");
      m_iSelIndex = int(i);
    }});
}

void Salvenor_BounsSceneBase::Init() {
  stopAll();
  m_bIsSelected = true;
  light(-1);
  for (const auto* marks : {&m_vecScore, &m_vecGameOver})
    for (const Ref<Widget>& mark : *marks) mark->object().setActive(false);
}

void Salvenor_BounsSceneBase::light(int place) {
  for (size_t i = 0; i < m_vecSelect.size(); ++i) m_vecSelect[i]->setActive(int(i) == place);
}

Vec3 Salvenor_BounsSceneBase::placeOf(int target, const Object& in) const {
  return in.toLocal(m_vecSelect.at(size_t(target))->worldPos());
}

Routine Salvenor_BounsSceneBase::showTarget() {
  constexpr double kStep = 1;
  prepare();
  m_iSelIndex = -1;
  m_bIsSelected = false;
  // Five places are lit as 0 to 4 and then 0 again. There must be at least one, since their number
  // is the divisor.
  for (int place = 0; m_iSelIndex < 0; place = (place + 1) % int(m_vecTarget.size())) {
    light(place);
    SndMgr->Play("SE_BTN_SEL");
    const double next = Clock::now() + kStep;
    co_await until({this, [this, next] { return m_iSelIndex >= 0 || Clock::now() >= next; }});
  }
  light(m_iSelIndex);
}

Routine Salvenor_BounsSceneBase::showResult(int32_t win, std::vector<int32_t> scores) {
  co_await act(win);
  if (!m_vecScore.empty()) co_await _showScore(win, std::move(scores));
}

Routine Salvenor_BounsSceneBase::_showScore(int32_t win, std::vector<int32_t> scores) {
  constexpr Color kGrey{0.66f, 0.66f, 0.66f, 1};
  constexpr float kPickedScale = 1.2f;
  co_await seconds(1.5);
  for (int i = 0; i < int(m_vecTarget.size()); ++i) {
    const bool isPicked = i == m_iSelIndex;
    // The picked place is over if it won nothing, the others only beside a winning pick: with win
    // 30 and scores 0, 30, 0, picking place 1 shows 30 there and marks 0 and 2 as over.
    const bool isOver = !m_vecGameOver.empty() && (isPicked ? win < 1 : win > 0 && scores.at(size_t(i)) < 1);
    const Ref<Widget> mark = (isOver ? m_vecGameOver : m_vecScore).at(size_t(i));
    if (!isOver) mark->object().get<Label>()->text = text::number(inCents(scores.at(size_t(i))));
    mark->color = isPicked ? Color{} : kGrey;
    const float scale = isPicked ? kPickedScale : 1;
    mark->object().setScale({scale, scale, 1});
    mark->object().setActive(true);
  }
  co_await seconds(1);
}
