/*
 * Runs the celebration from the fade-in over the music to the rolling amount. Both entries turn
 * the win rate into a tier and set or empty the callback, then celebrate does the rest and count
 * rolls the number. m_isShown lets Clear act once for a celebration.
 */
#include "games/slots/sorvil/you_win_ctl.h"

#include <cmath>

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/sorvil/game_config.h"
#include "games/slots/sorvil/rolling_win.h"

namespace Sorvil {

REGISTER_COMPONENT(Sorvil::YouWinCtl)

constexpr float kMaskTime = 0.35f;

Routine YouWinCtl::YouWinFadein(float winRate, int32_t totalWin, Callback<void(int32_t)> counted) {
  m_counted = std::move(counted);
  // The old music fades for as long as celebrate waits before it starts its own.
  SndMgr->FadeOut(float(Config->youWinBgDelayEndMs) / 1000);
  return celebrate(tierOf(std::nearbyint(winRate)), totalWin);
}

Routine YouWinCtl::YouWinFreeFadein(float winRate, int32_t totalWin) {
  m_counted = {};
  const float rate = std::nearbyint(winRate);
  // A rate that rounds to 0 shows nothing; from 1 on, the lowest tier is the least that is shown.
  return celebrate(rate < 1 ? -1 : std::max(tierOf(rate), 0), totalWin);
}

Routine YouWinCtl::celebrate(int tier, int32_t totalWin) {
  if (tier < 0) co_return;
  // A fade left over from Clear would end by clearing the new banner, so it is stopped first.
  tween::killOn(m_container);
  // The base version is called by name, as this class's own Clear would start a fade.
  WinBanners::Clear();
  m_isShown = true;
  m_container->alpha = 0;
  m_imgBk->setEnabled(true);
  tween::fade(m_container, 1, kMaskTime);
  co_await GameConfig::ms(Config->youWinBgDelayEndMs);
  SndMgr->PlayBGM(m_vecSound.at(size_t(tier)));
  m_beNeedRecoverBGM = true;
  const int32_t delays[] = {Config->youWinLogoSoundEntryDelayTime, Config->bigWinLogoSoundEntryDelayTime,
                            Config->megaWinLogoSoundEntryDelayTime};
  SndMgr->DelayPlay(m_vecSound[size_t(tier)] + "A", float(delays[tier]) / 1000);
  co_await Show(tier, totalWin);
}

Routine YouWinCtl::count(Object& amount, size_t, int32_t win) {
  const Ref<Label> number = amount.first<Label>();
  // Rolling begins after a delay, during which an old amount would still be readable.
  number->text = "0";
  co_await GameConfig::ms(Config->youWinRollingDelayBeginMs);
  co_await RollingWinMoney(this, win, Config->slotBarMoneyScrollTimeMS, {this, [this, number](int32_t now) {
    number->text = text::number(inCents(now));
    if (m_counted) m_counted(now);
  }});
}

void YouWinCtl::Clear() {
  if (!std::exchange(m_isShown, false)) return;
  tween::killOn(m_container);
  // The banner is removed after the fade, when it can no longer be seen.
  tween::fade(m_container, 0, kMaskTime).onDone({this, [this] { WinBanners::Clear(); }});
}

}  // namespace Sorvil
