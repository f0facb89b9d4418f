/*
 * Presents a win and, below it, the stakes the player may choose for a double-up. FadeIn fills in
 * the texts and offers before the view appears, then starts the pulse and coins by the rank of the
 * hand. The pulse has no end of its own, so Hide and FadeOut both stop it through flash(0).
 * Everything is read from the app once per opening.
 */
#include "games/table/ludmire/boards/win_dlg.h"

#include "app/text/localization_system.h"
#include "games/table/ludmire/table/sounds.h"

REGISTER_COMPONENT(ludmire::WinDlg)

namespace ludmire {

void WinDlg::Hide() {
  flash(0);
  m_view->show(false);
}

Routine WinDlg::FadeIn() {
  showOffers();
  sounds::playLater(delayPlayShowWinDlgTime, "SD_YouWinWindow");
  co_await m_view->fade(true);
  const CARD_TYPE type = CARD_TYPE(app->settleAck.mCardType);
  constexpr float kMild = 0.05f, kStrong = 0.1f, kStrongest = 0.18f;
  const bool isStrongest = type == CT_5BARS || app->settleAck.mWinJP;
  flash(isStrongest ? kStrongest : type >= CT_4OFAKIND ? kStrong : kMild);
  m_coins->setActive(isStrongest || type >= CT_4OFAKIND);
}

Routine WinDlg::FadeOut() {
  flash(0);
  co_await m_view->fade(false);
}

// Brings the label back to rest before each new beat, because a tween cut off halfway would leave
// it enlarged.
void WinDlg::flash(float by) {
  m_flash.stop();
  tween::killOn(m_win->object());
  m_win->object().setScale({1, 1, 1});
  m_coins->setActive(false);
  if (by > 0) m_flash = start(beat(by));
}

Routine WinDlg::beat(float by) {
  constexpr float kBeat = 0.3f;
  for (;;) {
    co_await tween::scale(m_win->object(), {1 + by, 1 + by, 1}, kBeat);
    co_await tween::scale(m_win->object(), {1, 1, 1}, kBeat);
  }
}

// As they are when it opens: what the player does next changes the money, and not what was offered.
void WinDlg::showOffers() {
  const int32_t win = app->win;
  m_win->text = text::format(LocalizationSystem::GetLocalizedValue("id_ludmire_you_won"),
                             {text::number(app->inMoney(win), "N0")});
  const Means means = app->means();
  // One refusal withdraws all three offers, half included. During auto play neither the offers nor
  // the limit are shown.
  const bool isTooHigh = bool(means.ofDouble(win, 2 * win, int64_t(4) * win));
  m_limit->setActive(isTooHigh && !app->beAutoPlay);
  constexpr float kStep = 190;
  std::vector<Ref<Object>> shown;
  for (const SEL sel : {SEL_HALF, SEL_NORMAL, SEL_DOUBLE}) {
    const bool isOffered = !isTooHigh && !app->beAutoPlay && means.offers(sel, win);
    m_offers[size_t(sel)]->setActive(isOffered);
    m_amounts[size_t(sel)]->text = text::number(app->inMoney(int64_t(2) * stakeFor(sel, win)));
    if (isOffered) shown.push_back(m_offers[size_t(sel)]);
  }
  constexpr float kAbove = 26;
  m_win->object().setPos({0, shown.empty() && !m_limit->activeSelf() ? 0 : kAbove, 0});
  for (size_t i = 0; i < shown.size(); ++i) {
    // Centres the row for the offers that are left: three stand at -190, 0 and 190, two at -95 and
    // 95, one at 0.
    const float x = (float(i) - float(shown.size() - 1) / 2) * kStep;
    shown[i]->setPos({x, shown[i]->pos().y, 0});
  }
}

}  // namespace ludmire
