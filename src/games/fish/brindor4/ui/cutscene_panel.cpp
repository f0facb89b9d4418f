/*
 * Covers the change of level with scrolling water and either the logo or a king's sign. Show()
 * resets what the last curtain left behind and picks by map id; Close() fades all out, using the
 * id that Show() has stored, and switches the object off once the fade is over.
 */
#include "games/fish/brindor4/ui/cutscene_panel.h"

#include "games/fish/common/stage/king_sounds.h"

REGISTER_COMPONENT(Brindor4::UI::CutscenePanel)

namespace Brindor4::UI {

constexpr float FADING_TIME = 1, kSlides = 0.5f;
constexpr Vec3 kLeft{-1600, 0}, kRight{1600, 0};

void CutscenePanel::onUpdate() {
  constexpr float OCEAN_MOVE_SPEED = 25, OCEAN_TOP = 720;
  for (const Ref<Object>& ocean : _background) {
    float y = ocean->pos().y + OCEAN_MOVE_SPEED * Clock::dt();
    // Keeps the overshoot, so the two pieces stay evenly spaced: 725 becomes -715.
    if (y > OCEAN_TOP) y -= 2 * OCEAN_TOP;
    ocean->setPos({ocean->pos().x, y});
  }
}

Ref<Object> CutscenePanel::ofTheKing(const std::vector<Ref<Object>>& all) const {
  // Odd ids belong to kings: 3 gives index 1, while 4 gives none.
  const auto king = size_t(m_mapId / 2);
  return m_mapId % 2 != 0 && king < all.size() ? all[king] : Ref<Object>();
}

void CutscenePanel::Show(int32_t mapId) {
  m_mapId = mapId;
  // Drops the switch-off that an earlier Close() may have pending, which would hide this curtain
  // too.
  cancelInvokes();
  object().setActive(true);
  tween::killOn(_ocean);
  tween::fade(_ocean, 1, FADING_TIME);
  m_Sound->PlaySFX(fish::SoundData::SE_SCENE_SWITCH);
  for (const auto* all : {&_warnings, &_figures})
    for (const Ref<Object>& each : *all) each->setActive(false);
  if (const Ref<Object> figure = ofTheKing(_figures)) figure->setActive(true);
  tween::killOn(_logo);
  _logo->color.a = 0;
  if (const Ref<Object> warning = ofTheKing(_warnings))
    ShowBossWarning(*warning);
  else if (m_mapId % 2 == 0)
    tween::fade(_logo, 1, FADING_TIME);
}

void CutscenePanel::ShowBossWarning(Object& warning) {
  constexpr float kFirst = 0.35f, kSwing = 0.7f, kAngle = 15;
  constexpr int kSwings = 13;
  warning.setActive(true);
  warning.setPos(kLeft);
  warning.setAngles({});
  tween::killOn(warning);
  Sequence show;
  show.wait(1).then(tween::move(warning, {}, kSlides).ease(Ease::OutBack));
  const auto swing = [&](float by, float secs) {
    show.then(tween::turn(warning, {0, 0, by}, secs).relative().ease(Ease::Linear));
  };
  swing(kAngle, kFirst);
  // The turns are relative and add up to zero: 15, then thirteen of 30 to alternating sides, which
  // end at -15, then 15 back to upright.
  for (int i = 0; i < kSwings; ++i) swing(i % 2 ? 2 * kAngle : -2 * kAngle, kSwing);
  swing(kAngle, kFirst);
}

void CutscenePanel::Close() {
  tween::fade(_ocean, 0, FADING_TIME);
  tween::fade(_logo, 0, FADING_TIME);
  if (const Ref<Object> warning = ofTheKing(_warnings)) tween::move(warning, kRight, kSlides).ease(Ease::InBack);
  invoke({this, [this] { object().setActive(false); }}, FADING_TIME);
}

}  // namespace Brindor4::UI
