/*
 * Toggles one reel's entry in the table's shared holds and recolours the button from that entry
 * each frame, so a change made elsewhere shows too.
 */
#include "games/arcade/mobrel/reels/hold_btn_ctl.h"

#include "games/arcade/mobrel/table/sounds.h"

REGISTER_COMPONENT(mobrel::HoldBtnCtl)

namespace mobrel {

void HoldBtnCtl::onStart() {
  m_panel->alpha = 0;
  m_btn->click.add({this, &HoldBtnCtl::onClick});
}

void HoldBtnCtl::show(bool be) {
  constexpr float kFade = 0.25f;
  tween::killOn(m_panel);
  tween::fade(m_panel, be ? 1 : 0, kFade);
  m_btn->touchable = be;
}

void HoldBtnCtl::onClick() {
  sounds::play("SD_SeleM");
  int8_t& hold = app->m_holds.at(m_id);
  // 1 becomes 0, and any other value becomes 1.
  hold = hold != 1;
}

void HoldBtnCtl::onUpdate() {
  m_btn->normal.color = m_btn->hover.color = app->m_holds.at(m_id) == 1 ? Color{} : HoldColor;
}

}  // namespace mobrel
