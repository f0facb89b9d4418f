/*
 * Shows the picture of the drawn number, shrinks it aside and fades it out, all by tweens on one
 * panel. Both `fadeIn` and the end of `fadeOut` go through `clear`, so a new number starts
 * centred, full-sized and transparent.
 */
#include "games/table/common/roulette_table/result_view_hnd.h"

#include "games/table/common/roulette_table/table_assets.h"

REGISTER_COMPONENT(RL_ResultViewHnd)

namespace {
constexpr float DEF_FADE_TIME = 0.2f;
}

void RL_ResultViewHnd::fadeIn(int ballNum) {
  clear();
  m_sptView->picture = roulette_table::tableAsset<Picture>("resultView_" + text::number(ballNum));
  m_sptBg->object().setActive(true);
  tween::fade(m_sptBg, 1, DEF_FADE_TIME).ease(Ease::Linear);
}

void RL_ResultViewHnd::makeWay(float secs) {
  tween::move(m_sptBg->object(), asideAt, secs);
  tween::scale(m_sptBg->object(), {0.55f, 0.55f, 1}, secs);
}

void RL_ResultViewHnd::fadeOut() {
  tween::fade(m_sptBg, 0, DEF_FADE_TIME).ease(Ease::Linear).onDone({this, &RL_ResultViewHnd::clear});
}

void RL_ResultViewHnd::clear() {
  // The fade runs on the panel and the move and scale on its object, so both are stopped; a tween
  // left running would overwrite the values set below.
  tween::killOn(m_sptBg), tween::killOn(m_sptBg->object());
  m_sptBg->object().setPos({});
  m_sptBg->object().setScale({1, 1, 1});
  m_sptBg->alpha = 0;
  m_sptBg->object().setActive(false);
}
