#include "games/table/baccarat/bet_panel.h"

REGISTER_COMPONENT(Baccarat_TopButtons)
REGISTER_COMPONENT(Baccarat_ButtonAndBetPanelBtn)

using namespace baccarat;

void Baccarat_ButtonAndBetPanelBtn::onCreate() {
  book.rules = {
      .countsWholeChip = false, .doubleNeedsMaxTotal = true, .placeNeedsMaxTotal = true, .asksMoneyFirst = true};
  book.changed.add({this, &Baccarat_ButtonAndBetPanelBtn::SetBetChipsShow});
  book.staked.add({this, &Baccarat_ButtonAndBetPanelBtn::onStaked});
  for (int area = 0; area < BetNum_Base; ++area) {
    areas[size_t(area)]->button->click.add({this, [this, area] { btnMethod(area); }});
    m_vecBetChipsV3.push_back(m_vecBetChips[size_t(area)]->object().pos());
  }
  lock();
}

void Baccarat_ButtonAndBetPanelBtn::setUp(int chosenChip) {
  const table::ThemeInfo& theme = client->data.m_ThemeInfo;
  book.limits = {theme.m_iMinGate,     theme.m_iMaxGate,  theme.m_iMinTotalBet,
                 theme.m_iMaxTotalBet, theme.m_vecMinBet, theme.m_vecMaxBet};
  m_ChipsButton->InitChipButton(theme.m_vec_iBetLevel);
  m_ChipsButton->ChipsLv_Method(chosenChip);
  book.forgetLast();
  BetAllClear();
  InitChipsAngle();
  lock();
}

void Baccarat_ButtonAndBetPanelBtn::open() {
  for (const auto& area : areas) {
    area->button->interactable = true;
    area->SetBetBGInit();
  }
  m_ChipsButton->SetChipsBtnInteractable(true);
  offerRebet();
  if (m_togAutoRebet->on) Btn_Rebet_Method();
}

void Baccarat_ButtonAndBetPanelBtn::lock() {
  for (const auto& area : areas) area->button->interactable = false;
  m_ChipsButton->SetChipsBtnInteractable(false);
  setBtnState(BTN_DISABLE);
}

// --- the player's steps

bool Baccarat_ButtonAndBetPanelBtn::passes(betting::Refusal refusal) {
  betting::tellRefusal(refusal, book.limits);
  return refusal == betting::Refusal::None;
}

void Baccarat_ButtonAndBetPanelBtn::btnMethod(int area) {
  audio->play(area <= BetNum_Tie ? Audio::BetClipA : Audio::BetClipB);
  const bool isShut = book.limits.maxOf(area) <= 0;
  const auto placed = book.place(area, isShut ? 0 : m_ChipsButton->chosen(), client->credits());
  if (passes(placed.refusal) && placed.isRaised) areas[size_t(area)]->ShowBetMinHint(book.limits.minOf(area));
}

void Baccarat_ButtonAndBetPanelBtn::Btn_Clear_Method() {
  audio->play(Audio::Clear);
  if (!passes(book.limits.gate(client->credits()))) return;
  giveBack();
  m_togAutoRebet->on = false;
  offerRebet();
}

void Baccarat_ButtonAndBetPanelBtn::Btn_Rebet_Method() {
  audio->play(Audio::Rebet);
  passes(book.rebet(client->credits()));
}

void Baccarat_ButtonAndBetPanelBtn::Btn_Double_Method() {
  audio->play(Audio::Double);
  passes(book.doubleAll(client->credits()));
}

void Baccarat_ButtonAndBetPanelBtn::Btn_AutoRebet_Method(bool check) {
  audio->play(check ? Audio::AutoRebetOn : Audio::AutoRebetOff, Audio::MoreEffects);
  if (check && m_BtnState == BTN_REBET) Btn_Rebet_Method();
}

void Baccarat_ButtonAndBetPanelBtn::onStaked(int64_t more) {
  topButtons->m_TopBar->purse.stake(client->toCents(more));
  if (book.total() == 0 || m_BtnState == BTN_DISABLE) return;
  ShowAutoRebet(true);
  setBtnState(BTN_CLEAR);
}

// --- the buttons

void Baccarat_ButtonAndBetPanelBtn::offerRebet() {
  const bool isOffered = book.canRebet(client->credits());
  m_togAutoRebet->on &= isOffered;
  ShowAutoRebet(isOffered);
  setBtnState(isOffered ? BTN_REBET : BTN_UNREBET);
}

void Baccarat_ButtonAndBetPanelBtn::setBtnState(ButtonState state) {
  m_BtnState = state;
  for (const auto& button : {m_btnRebet, m_btnClear, m_btnDouble}) {
    button->interactable = state == (button == m_btnRebet ? BTN_REBET : BTN_CLEAR);
    if (state != BTN_DISABLE) button->object().setActive(button->interactable);
  }
  if (state == BTN_DISABLE) m_togAutoRebet->interactable = false;
}

void Baccarat_ButtonAndBetPanelBtn::ShowAutoRebet(bool blShow) {
  m_togAutoRebet->interactable = blShow;
  m_togAutoRebet->object().setActive(blShow);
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
  book.clear();
  BetAllClear();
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
