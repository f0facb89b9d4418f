/*
 * Rolls symbols through one cell with two places, one for the symbol that leaves and one for the
 * symbol that enters. Spin sets the roll going and onUpdate drives it. Stop either lets the result
 * drop in or works out a brake that onUpdate then follows. Both ways pass through arrive and end
 * in rest, which tells the caller.
 */
#include "games/slots/common/cells/cell_reel.h"

#include <algorithm>
#include <cmath>

REGISTER_COMPONENT(CellReel)
REGISTER_COMPONENT(CellSet)

void CellReel::onCreate() {
  // The strip is handed back to itself to get a random starting index.
  SetReelChain(m_vecReelChain);
  m_symbol = next();
}

void CellReel::SetReelChain(slot::Strip strip) {
  if (strip.empty()) return;
  m_vecReelChain = std::move(strip);
  m_iChainIndex = size_t(Random::global().range(0, int32_t(m_vecReelChain.size())));
}

void CellReel::light() {
  for (const Ref<Slot_SymbolCtrl>& place : cells()) place->SetDark_img(false);
}

void CellReel::blur(float units) {
  for (const Ref<Slot_SymbolCtrl>& place : cells()) place->setBlur(units);
}

uint8_t CellReel::next() { return m_vecReelChain[m_iChainIndex++ % m_vecReelChain.size()]; }

void CellReel::SetReelShowNow(const Column& column) {
  if (!isMoving()) SetEndFace(column.at(0));
}

void CellReel::SetEndFace(uint8_t symbol) {
  m_symbol = symbol;
  rest();
}

void CellReel::Spin() {
  if (isMoving()) return;
  m_Status = SPINNING;
  m_fRolled = float(Random::global().sample());  // each at a place of its own
  m_other = next();
  light();
  _UpdateShow();
}

void CellReel::Stop(Callback<void()> CB, Callback<void()> StoppingCB, const Column& column) {
  // A stop in any other state is dropped together with its callbacks.
  if (m_Status != SPINNING) return;
  m_CB = std::move(CB);
  m_StoppingCB = std::move(StoppingCB);
  m_result = column.at(0);
  if (m_eEnding == Drop) {
    m_symbol = m_result;
    return arrive(m_fDropY, Ease::OutBack);
  }
  // It loses its speed evenly, over the way that leaves a whole symbol in the cell.
  const float wanted = m_fSpeed * (m_bSpeed ? m_fSlowBrakeTime : m_fBrakeTime) / 2;
  // At speed 16 with 0.4 s, wanted is 3.2; from 0.5 rolled, 4 symbols come, the way is 3.62 and it
  // takes 0.45 s. Two is the least, because the result enters when the count falls to 1 and needs
  // one more step to fill the cell.
  m_iToCome = std::max(2, int(std::ceil(m_fRolled + wanted)));
  m_fWay = float(m_iToCome) + m_fOvershoot - m_fRolled;
  // OutQuad sets off at twice its mean speed, so with this time the brake begins at m_fSpeed.
  m_fSecs = 2 * m_fWay / m_fSpeed;
  m_fBraked = 0;
  m_Status = BRAKING;
}

void CellReel::onUpdate() {
  const float dt = float(Clock::dt());
  if (dt <= 0) return;
  if (m_Status == SPINNING) roll(m_fSpeed * (m_bSpeed ? 1.5f : 1) * dt);
  if (m_Status != BRAKING) return;
  const auto wayAt = [this](float secs) { return m_fWay * ease(Ease::OutQuad, secs / m_fSecs); };
  const float before = wayAt(m_fBraked);
  m_fBraked += dt;
  roll(wayAt(m_fBraked) - before);
  if (m_fBraked >= m_fSecs) arrive(-m_fOvershoot * m_fSymbolHigh, Ease::InOutSine);
}

void CellReel::roll(float symbols) {
  // Once the brake's count is 0 no further symbol enters, and what is left of m_fRolled is the
  // overshoot.
  for (m_fRolled += symbols; m_fRolled >= 1 && (m_Status == SPINNING || m_iToCome > 0); --m_fRolled) {
    m_symbol = m_other;
    m_other = m_Status == BRAKING && --m_iToCome == 1 ? m_result : next();
    _UpdateShow();
  }
  moveTo(-m_fRolled * m_fSymbolHigh);
  // Scaled to a fixed step, so the blur does not depend on the frame rate.
  blur(symbols * m_fSymbolHigh * Clock::fixedDt / Clock::dt());
}

void CellReel::arrive(float fromY, Ease::Kind ease) {
  m_Status = SETTLING;
  blur(0);
  _UpdateShow();
  if (const Callback<void()> told = std::exchange(m_StoppingCB, {})) told();
  // The callback may have cleared the reel or set its face, which has already brought it to rest.
  if (m_Status != SETTLING) return;
  if (m_fSettleTime <= 0) return rest();
  moveTo(fromY);
  tween::value(this, fromY, 0, m_fSettleTime, {this, &CellReel::moveTo}).ease(ease).onDone({this, &CellReel::rest});
}

// The other symbol lies above, or below one that comes from above.
void CellReel::moveTo(float y) {
  m_Symbol->object().setPos({0, y});
  m_Other->object().setPos({0, y > 0 ? y - m_fSymbolHigh : y + m_fSymbolHigh});
}

void CellReel::rest() {
  // SetEndFace and Clear can come here in the middle of settling, and the tween would go on moving
  // the symbols.
  tween::killOn(this);
  m_Status = END;
  moveTo(0);
  blur(0);
  light();
  _UpdateShow();
  onRest();
  // Told last, when the state is END, so that the callback can spin the reel again.
  if (const Callback<void()> told = std::exchange(m_CB, {})) told();
}

void CellReel::Clear() {
  // Emptied before rest, which would otherwise call m_CB.
  m_CB = m_StoppingCB = {};
  m_bSpeed = false;
  rest();
}

void CellReel::_UpdateShow() {
  if (!dress) return;
  const bool isResult = m_Status == END || m_Status == SETTLING;
  dress(*m_Symbol, m_symbol, isResult ? 0 : kOfStrip);
  if (m_Status == END)
    m_Other->Hide();
  else
    dress(*m_Other, m_other, kOfStrip);
}

void CellSet::endBy(CellReel::Ending ending) {
  for (int cell = 0; cell < reels(); ++cell) cellReel(cell).m_eEnding = ending;
}
