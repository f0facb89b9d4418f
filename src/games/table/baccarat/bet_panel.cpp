#include "games/table/baccarat/bet_panel.h"

#include "framework/game/core/ratio_ctrl.h"

REGISTER_COMPONENT(Baccarat_TopButtons)
REGISTER_COMPONENT(Baccarat_ButtonAndBetPanelBtn)

using namespace baccarat;
using Step = betting::BetSeat::Step;

void Baccarat_ButtonAndBetPanelBtn::onStart() {
  book.rules = {
      .countsWholeChip = false, .doubleNeedsMaxTotal = true, .placeNeedsMaxTotal = true, .asksMoneyFirst = true};
  book.changed.add({this, &Baccarat_ButtonAndBetPanelBtn::SetBetChipsShow});
  seat.inBook = &inCredits;
  seat.inMoney = &inCents;
  seat.take(*join, *topButtons->m_TopBar, book);
  seat.changed.add({this, &Baccarat_ButtonAndBetPanelBtn::show});
  for (int area = 0; area < BetNum_Base; ++area) {
    areas[size_t(area)]->button->click.add({this, [this, area] { btnMethod(area); }});
    m_vecBetChipsV3.push_back(m_vecBetChips[size_t(area)]->object().pos());
  }
  seat.rest();
}

void Baccarat_ButtonAndBetPanelBtn::setUp(int chosenChip) {
  const table::ThemeInfo& theme = join->data.m_ThemeInfo;
  book.limits = {theme.m_iMinGate,     theme.m_iMaxGate,  theme.m_iMinTotalBet,
                 theme.m_iMaxTotalBet, theme.m_vecMinBet, theme.m_vecMaxBet};
  m_ChipsButton->InitChipButton(theme.m_vec_iBetLevel);
  m_ChipsButton->ChipsLv_Method(chosenChip);
  book.forgetLast();
  BetAllClear();
  InitChipsAngle();
  seat.rest();
}

void Baccarat_ButtonAndBetPanelBtn::open() {
  for (const auto& area : areas) area->SetBetBGInit();
  seat.open();
  if (m_togAutoRebet->on) Btn_Rebet_Method();
}

void Baccarat_ButtonAndBetPanelBtn::show() {
  const bool isOpen = seat.isOpen(), hasBet = book.total() > 0,
             isOffered = isOpen && !hasBet && book.canRebet(seat.money());
  for (const auto& area : areas) area->button->interactable = isOpen;
  m_ChipsButton->SetChipsBtnInteractable(isOpen);
  topButtons->set(Baccarat_TopButtons::HasStake, hasBet);
  for (const auto& button : {m_btnRebet, m_btnClear, m_btnDouble}) {
    button->interactable = isOpen && (button == m_btnRebet ? isOffered : hasBet);
    if (isOpen) button->object().setActive(button->interactable);
  }
  m_togAutoRebet->interactable = isOpen && (hasBet || isOffered);
  if (!isOpen) return;
  m_togAutoRebet->on &= m_togAutoRebet->interactable;
  m_togAutoRebet->object().setActive(m_togAutoRebet->interactable);
}

// --- the player's steps

void Baccarat_ButtonAndBetPanelBtn::btnMethod(int area) {
  audio->play(area <= BetNum_Tie ? Audio::BetClipA : Audio::BetClipB);
  const bool isShut = book.limits.maxOf(area) <= 0;
  if (seat.lay(area, isShut ? 0 : m_ChipsButton->chosen()).isRaised)
    areas[size_t(area)]->ShowBetMinHint(book.limits.minOf(area));
}

void Baccarat_ButtonAndBetPanelBtn::Btn_Clear_Method() {
  audio->play(Audio::Clear);
  if (seat.isRefused(book.limits.gate(seat.money()))) return;
  m_togAutoRebet->on = false;
  seat.act(Step::Clear);
}

void Baccarat_ButtonAndBetPanelBtn::Btn_Rebet_Method() {
  audio->play(Audio::Rebet);
  seat.act(Step::Rebet);
}

void Baccarat_ButtonAndBetPanelBtn::Btn_Double_Method() {
  audio->play(Audio::Double);
  seat.act(Step::Double);
}

void Baccarat_ButtonAndBetPanelBtn::Btn_AutoRebet_Method(bool check) {
  audio->play(check ? Audio::AutoRebetOn : Audio::AutoRebetOff, Audio::MoreEffects);
  if (check && m_btnRebet->interactable) Btn_Rebet_Method();
}

// --- the chips on the board

void Baccarat_ButtonAndBetPanelBtn::SetBetChipsShow(int area) {
  Baccarat_BetChips& stack = *m_vecBetChips[size_t(area)];
  const int64_t amount = book.bet(area);
  stack.object().setActive(amount > 0);
  stack.object().setPos(m_vecBetChipsV3[size_t(area)]);
  stack.show(amount, m_ChipsButton->kinds());
  areas[size_t(area)]->SetBetBGBright(amount > 0, false);
  m_txtTotalBet->text = text::number(book.total());
  topButtons->set(Baccarat_TopButtons::HasStake, book.total() > 0);
}

void Baccarat_ButtonAndBetPanelBtn::BetAllClear() {
  InitBetBG();
  book.nextRound();
}

void Baccarat_ButtonAndBetPanelBtn::giveBack() {
  seat.giveBack();
  InitBetBG();
}

void Baccarat_ButtonAndBetPanelBtn::InitBetBG() {
  for (const auto& area : areas) area->SetBetBGBright(false, false), area->SetBetBGTwinkle(false);
}

void Baccarat_ButtonAndBetPanelBtn::RotateChips(float fDuration) {
  for (const auto& stack : m_vecBetChips) {
    tween::turn(stack->object(), {-18, 0, 0}, fDuration / 2);
    tween::scale(stack->object(), {0.6f, 0.5f, 1}, fDuration);
  }
}

void Baccarat_ButtonAndBetPanelBtn::InitChipsAngle() {
  for (const auto& stack : m_vecBetChips) {
    tween::killOn(stack->object());
    stack->object().setAngles({});
    stack->object().setScale({0.6f, 0.6f, 1});
  }
}
