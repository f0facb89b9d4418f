#include "framework/game/round/bet_board.h"

#include "app/text/localization_system.h"

REGISTER_COMPONENT(betting::LimitHint)

namespace betting {

void LimitHint::show(std::string words) {
  if (object().activeSelf()) return;
  object().first<Label>()->text = std::move(words);
  object().setActive(true);
  start(comeAndGo());
}

Routine LimitHint::comeAndGo() {
  const auto panel = object().get<Panel>();
  tween::killOn(panel);
  panel->alpha = 0;
  tween::fade(panel, 1, 1);
  co_await seconds(3);
  co_await tween::fade(panel, 0, 1);
  close();
}

void BetArea::init() {
  m_bWin = false;
  ChangeAndShowCoin(0);
  m_BetCoinRoot->goHome();
}

void BetArea::ChangeAndShowCoin(int64_t bet) { m_BetCoinRoot->show(m_iBet = bet); }

void BetArea::rest(const Ref<Image>& frame, bool isShown, float alpha) {
  tween::killOn(frame);
  frame->color.a = alpha;
  frame->object().setActive(isShown);
}

void BetBoard::onCreate() {
  book = BetBook(int(m_vecBetBtn.size()));
  book.changed.add({this, [this](int area) { m_vecBetBtn[size_t(area)]->ChangeAndShowCoin(book.bet(area)); }});
  for (int id = 0; const auto& area : m_vecBetBtn) {
    area->m_BetID = id++;
    area->m_Btn->down.add(
        {this, [this, area] { area->m_Btn->interactable ? m_cbOnBtnPressed(area->m_BetID) : void(); }});
  }
  setOpen(false);
}

void BetBoard::setUp(BetLimits limits, const std::vector<ChipKind>& kinds) {
  book.limits = std::move(limits);
  for (const auto& stack : object().below<ChipStack>()) stack->kinds = kinds;
}

void BetBoard::clear() {
  stopAll();
  book.nextRound();
  setOpen(false);
  for (const auto& area : m_vecBetBtn) area->init();
}

void BetBoard::setOpen(bool isOpen) {
  for (const auto& area : m_vecBetBtn) area->m_Btn->interactable = isOpen;
}

void BetBoard::showLimit(int area, bool isMax) {
  m_vecBetBtn[size_t(area)]->m_BetLimitHint->show(
      text::format(LocalizationSystem::GetLocalizedValue(isMax ? "id_round_max_bet" : "id_round_min_bet"),
                   {shortAmount(isMax ? book.limits.maxOf(area) : book.limits.minOf(area))}));
}

void BetBoard::flyFrom(const Ref<Object>& from, float secs) const {
  for (const auto& area : m_vecBetBtn)
    if (secs > 0 && area->m_iBet > 0) area->m_BetCoinRoot->flyHomeFrom(from, secs);
}

void BetBoard::closeLimitHints() {
  for (const auto& area : m_vecBetBtn)
    if (area->m_BetLimitHint) area->m_BetLimitHint->close();
}

}  // namespace betting
