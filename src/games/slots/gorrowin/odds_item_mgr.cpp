#include "games/slots/gorrowin/odds_item_mgr.h"

#include "framework/game/core/ratio_ctrl.h"
#include "games/slots/gorrowin/pulse.h"
#include "games/slots/gorrowin/rules/records.h"

REGISTER_COMPONENT(GR_OddsSymbolObj)
REGISTER_COMPONENT(GR_OddsNumberObj)
REGISTER_COMPONENT(GR_OddsItemMgr)

constexpr float kOddsFlashTime = 0.25f;
constexpr int kOddsFlashRuns = 4;

static Ref<Image> glowOf(const Ref<Image>& symbol) { return symbol->object().children().at(0)->get<Image>(); }

void GR_OddsSymbolObj::onCreate() {
  HideWinEffect();
  SetEnabled(false);
}

void GR_OddsSymbolObj::ShowWinEffect() {
  for (const Ref<Image>& symbol : m_arrSymbol) {
    gorrowin::pulse(symbol->object(), 1.2f);
    gorrowin::glow(glowOf(symbol), kOddsFlashTime, kOddsFlashRuns);
  }
}

void GR_OddsSymbolObj::HideWinEffect() {
  for (const Ref<Image>& symbol : m_arrSymbol) {
    gorrowin::endPulse(symbol->object());
    gorrowin::endGlow(glowOf(symbol));
  }
}

void GR_OddsSymbolObj::SetEnabled(bool isLit) {
  const Color color = isLit ? Color{} : Color{0, 0, 0, 1};
  Image& symbol = *m_arrSymbol.at(0);
  if (!m_bLimitEnabled || std::exchange(symbol.color, color) == color || !isLit) return;
  gorrowin::pulse(symbol.object(), 1.5f);
  if (m_psEnabledEffect) m_psEnabledEffect->play();
}

// --- numbers

void GR_OddsNumberObj::show(int32_t value) { m_txtNumber->text = text::number(inCents(m_iValue = value)); }

void GR_OddsNumberObj::SetValueNow(int32_t target) {
  m_tweener.kill();
  show(target);
}

void GR_OddsNumberObj::RollingTo(int32_t target) {
  m_tweener.kill();
  const auto roll = [this, from = m_iValue, target](float t) { show(from + int32_t((double(target) - from) * t)); };
  m_tweener = tween::value(this, 0, 1, m_fRollingTime, {this, roll});
}

void GR_OddsNumberObj::ShowWinEffect() { gorrowin::glow(m_imgRed, kOddsFlashTime, kOddsFlashRuns, Ease::Linear); }

void GR_OddsNumberObj::HideWinEffect() {
  tween::killOn(m_imgRed);
  if (m_imgRed->enabled()) tween::fade(m_imgRed, 0, 0.2f).onDone({this, [this] { m_imgRed->setEnabled(false); }});
}

// --- the table

void GR_OddsItemMgr::SetLimitEnabledBet(int32_t value, int32_t extraBetValue, bool isExtraBetOn) {
  m_iEnabledLimit = value;
  m_iEnabledLimitExtraBet = extraBetValue;
  UpdateLimitBetTipValue(isExtraBetOn);
}

void GR_OddsItemMgr::UpdateLimitBetTipValue(bool isExtraBetOn) {
  m_txtEnabledLimitValue->text = text::number(inCents(isExtraBetOn ? m_iEnabledLimitExtraBet : m_iEnabledLimit));
}

bool GR_OddsItemMgr::UpdateOddsView(int32_t bet, bool bRightNow) {
  for (size_t i = 0; i < m_arrNumber.size() && i < m_vecOdds.size(); ++i)
    bRightNow ? m_arrNumber[i]->SetValueNow(bet * m_vecOdds[i]) : m_arrNumber[i]->RollingTo(bet * m_vecOdds[i]);
  const bool isLit = bet >= m_iEnabledLimit;
  if (std::exchange(m_bEnabledLimit, isLit) == isLit) return false;
  for (const Ref<GR_OddsSymbolObj>& special : m_arrSpecialSymbol) special->SetEnabled(isLit);
  return isLit;
}

void GR_OddsItemMgr::ShowWinEffect(uint8_t item, uint8_t specialSymbolID) {
  if (item >= m_arrSymbol.size())
    return log::write(log::Failure, text::format("index = {0}, len = {1}", {item, m_arrSymbol.size()}));
  m_arrSymbol[item]->ShowWinEffect();
  if (item < m_arrNumber.size()) m_arrNumber[item]->ShowWinEffect();
  const size_t special = size_t(specialSymbolID - GR_Protocol::X2);
  if (special < m_arrSpecialSymbol.size()) m_arrSpecialSymbol[special]->ShowWinEffect();
}

void GR_OddsItemMgr::HideWinEffect() {
  for (const auto* symbols : {&m_arrSymbol, &m_arrSpecialSymbol})
    for (const Ref<GR_OddsSymbolObj>& symbol : *symbols) symbol->HideWinEffect();
  for (const Ref<GR_OddsNumberObj>& number : m_arrNumber) number->HideWinEffect();
}
