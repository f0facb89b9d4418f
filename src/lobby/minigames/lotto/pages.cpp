/*
 * Lets the player enter wagers and numbers and look at the round's records, on three pages that
 * PageControl switches. Both input pages borrow the same keyboard: they open it with callbacks
 * that fill their fields, and check the entry before MGLotto_Data sends it. The records and totals
 * are read from that same data, whose events turn the pages and refresh the figures. Whether
 * betting is open decides which pages can be reached and whether stakes or wins are shown.
 */
#include "lobby/minigames/lotto/pages.h"

#include "lobby/minigames/lotto/game_data.h"

REGISTER_COMPONENT(BetPageUI)
REGISTER_COMPONENT(SendNumberUI)
REGISTER_COMPONENT(BetLogPageUI)
REGISTER_COMPONENT(PageControl)

using lotto::BetMode;
using lotto::BetTitle;
using MiniGame::labelAt;
using MiniGame::logLobbyUse;
using MiniGame::Usage;

static void fillField(Label& field, const std::string& value) {
  field.text = value;
  field.object().find("Placeholder")->setActive(value.empty());
}

// --- wagers

void BetPageUI::onEnable() {
  // The buttons stand in the order of the titles, which count from 1.
  for (int32_t title = 1; const Ref<Object>& button : m_methods) showTitle(*button, BetTitle(title++));
  // On a return to the page the title is kept, but choosing it again clears stake, mode and
  // number.
  m_kind.title == BetTitle::None ? ShowMethodPanel(true) : ChangeBetTitle(int32_t(m_kind.title));
}

void BetPageUI::showTitle(Object& button, BetTitle title) const {
  const std::vector<int32_t>& odds = MGLotto_Data::Instance().OddsTable;
  // The title must not be None: 0 less 1 wraps to a huge index, at which m_methods.at throws.
  const size_t index = size_t(title) - 1;
  labelAt(button, "Title").text = m_window->titleOf(title);
  labelAt(button, "Multiple").text = index < odds.size() ? text::format("x{0}", {odds[index]}) : "";
  button.get<Image>()->picture = m_methods.at(index)->get<Image>()->picture;
}

void BetPageUI::ShowMethodPanel(bool isShown) {
  logLobbyUse(Usage::MINILOTTO_BETTITLE_CHANGE);
  m_KeyBoardManager->CloseKeyBoard();
  m_MethodPanel->setActive(isShown);
}

void BetPageUI::ChangeBetTitle(int32_t title) {
  static constexpr std::array kUsage{Usage::MINILOTTO_BETTITLE_SELECT_TOP2, Usage::MINILOTTO_BETTITLE_SELECT_BOTTOM2,
                                     Usage::MINILOTTO_BETTITLE_SELECT_TOP3, Usage::MINILOTTO_BETTITLE_SELECT_TOP3ANY1,
                                     Usage::MINILOTTO_BETTITLE_SELECT_BOTTOM2ANY1};
  // Titles run from 1 to 5; any other throws here, before the wager has changed.
  logLobbyUse(kUsage.at(size_t(title - 1)));
  m_kind.title = BetTitle(title);
  showTitle(*m_MethodBtn, m_kind.title);
  clearWager();
  ShowMethodPanel(false);
}

void BetPageUI::ChangeBetMode(int32_t mode) {
  static constexpr std::array kUsage{Usage::MINILOTTO_BETMETHOD_SELECT_NORMAL, Usage::MINILOTTO_BETMETHOD_SELECT_ODD,
                                     Usage::MINILOTTO_BETMETHOD_SELECT_EVEN,   Usage::MINILOTTO_BETMETHOD_SELECT_FRONT,
                                     Usage::MINILOTTO_BETMETHOD_SELECT_BEHIND, Usage::MINILOTTO_BETMETHOD_SELECT_PACK};
  m_window->m_Sounds->playByName("PackBtn");
  // Pressing the chosen mode again takes it back to Normal.
  m_kind.mode = BetMode(mode) == m_kind.mode ? BetMode::Normal : BetMode(mode);
  logLobbyUse(kUsage.at(size_t(m_kind.mode) - 1));
  // Empties the entered number too, since another mode may need another count of digits.
  m_KeyBoardManager->showModes(m_kind, unitStake());
}

int64_t BetPageUI::unitStake() const {
  // Starts from 0, which Bet refuses as less than 1.
  int64_t stake = 0;
  text::parse(m_BetInput->text, stake);
  return stake;
}

void BetPageUI::OnNumValueChange(const std::string& digits) {
  // The bare digits are kept apart, because the field shows words with them, such as Pack 5, and
  // some modes show words alone.
  m_CurrentNum = digits;
  fillField(*m_NumInput, m_window->FinalBetNumberString(m_kind, digits));
}

void BetPageUI::clearNumber() {
  m_CurrentNum.clear();
  fillField(*m_NumInput, "");
}

void BetPageUI::clearWager() {
  m_kind.mode = BetMode::Normal;
  fillField(*m_BetInput, "");
  clearNumber();
}

void BetPageUI::EnterBet() {
  m_KeyBoardManager->ShowKeyBoard(
      {.layout = KeyBoardManager::Chip,
       .maxSize = 9,
       .canEnterZeroAsFirst = false,
       .changed = {this, [this](const std::string& stake) { fillField(*m_BetInput, stake); }}});
  // A new stake asks for the number step again, where the modes are priced with it.
  clearNumber();
}

void BetPageUI::EnterNumber() {
  if (m_BetInput->text.empty()) return m_window->ShowMsg("PleaseEnterBet");
  if (m_kind.title == BetTitle::None) return;
  const auto dropPart = [this] {
    // Closing the keys drops a number cut short, such as 12 where three digits are due. A mode
    // that needs none, like Front, passes with its empty number and keeps its words in the field.
    if (int(m_CurrentNum.size()) != m_kind.digits()) clearNumber();
  };
  m_KeyBoardManager->ShowKeyBoard(
      {.layout = m_kind.width() > 1 ? KeyBoardManager::FiveMethod : KeyBoardManager::FourMethod,
       .changed = {this, &BetPageUI::OnNumValueChange},
       .closed = {this, dropPart}});
  // Has to follow ShowKeyBoard, which replaces the use; until this sets the limit, no digit would
  // be accepted.
  m_KeyBoardManager->showModes(m_kind, unitStake());
}

void BetPageUI::Bet() {
  const MGLotto_Data& data = MGLotto_Data::Instance();
  m_window->m_Sounds->playByName("SendBtn");
  if (!data.isBetting()) return;
  // The shown text is tested rather than the digits, as a mode without digits is complete once its
  // words are there.
  if (unitStake() < 1 || m_NumInput->text.empty()) return m_window->ShowMsg("EnterCompleteBettingInformation");
  if (int(m_CurrentNum.size()) != m_kind.digits()) {
    m_window->ShowMsg("PleaseEnterNDigits", m_kind.digits());
    clearNumber();
    return m_KeyBoardManager->CloseKeyBoard();
  }
  // Worked out in 64 bits and checked against both the credit and the 32-bit range, so the cast
  // below loses nothing. A unit of 10 on 19 numbers costs 190.
  const int64_t stake = unitStake() * m_kind.covers();
  if (stake > MiniGame::money() || stake > INT32_MAX) return m_window->ShowMsg("NotEnoughMoney");
  MiniGame::logUse(Usage::MINILOTTO_BET);
  // The leading 0 gives std::stoi something to read when the mode has no digits; 07 becomes 007
  // and so 7.
  data.Send_Bet(int32_t(stake), std::stoi("0" + m_CurrentNum), lotto::BetType::Bet, m_kind);
  m_window->awaitBetAck();
  // Only after sending, which still needs the mode and digits that this clears.
  clearWager();
  m_KeyBoardManager->CloseKeyBoard();
}

// --- numbers for the list

static constexpr int kListDigits = 5;

void SendNumberUI::onEnable() {
  const MGLotto_Data& data = MGLotto_Data::Instance();
  m_Notice->text = m_window->words("BetNotice", data.BonusBet);
  m_InfomationText->text = m_window->words("PleaseBetBonus", data.BonusBet);
  m_CurrentBetText->text = m_window->words("YourCurrentBet", data.total(&lotto::BetRecord::Bet));
}

void SendNumberUI::ShowKeyBoard() {
  const auto dropPart = [this] {
    // Closing the keys before the fifth digit empties the field.
    if (m_InputNumber->text.size() != kListDigits) fillField(*m_InputNumber, "");
  };
  m_KeyBoardManager->ShowKeyBoard(
      {.maxSize = kListDigits,
       .changed = {this, [this](const std::string& digits) { fillField(*m_InputNumber, digits); }},
       .closed = {this, dropPart}});
}

void SendNumberUI::SendNumber() {
  constexpr float kPause = 5;
  const MGLotto_Data& data = MGLotto_Data::Instance();
  // Copied, because the field is cleared before the number is sent.
  const std::string digits = m_InputNumber->text;
  m_window->m_Sounds->playByName("SendBtn");
  // The pending call of SetCanSend is itself the mark of the pause: for five seconds after a
  // number, another press only makes its sound.
  if (!data.isBetting() || isInvoking({this, &SendNumberUI::SetCanSend})) return;
  if (digits.size() < kListDigits) return m_window->ShowMsg("PleaseEnterFiveDigits");
  fillField(*m_InputNumber, "");
  m_KeyBoardManager->CloseKeyBoard();
  // This refusal starts no pause, so another number can be sent at once.
  if (digits == "00000") return m_window->ShowMsg("CannotBe0");
  // It carries no stake and no kind. 01234 goes out as 1234, without its zero.
  data.Send_Bet(0, std::stoi(digits), lotto::BetType::Number, {BetTitle::None, BetMode::None});
  m_window->awaitBetAck();
  m_ColdDownImage->fill = 1;
  tween::fill(m_ColdDownImage, 0, kPause).ease(Ease::Linear);
  // The reminder shows only while the player's stakes in this round are below the bonus stake.
  m_Notice->object().setActive(data.total(&lotto::BetRecord::Bet) < data.BonusBet);
  invoke({this, &SendNumberUI::SetCanSend}, kPause);
}

// --- records

void BetLogPageUI::onCreate() {
  m_Scroller->count = [] { return int(MGLotto_Data::Instance().BetRecordList.size()); };
  m_Scroller->fill = {this, &BetLogPageUI::onUpdateItem};
  // Only marks the list, so that several changes before the next onUpdate cost one reload.
  MGLotto_Data::Instance().betsChanged.add({this, [this] { m_isStale = true; }});
}

void BetLogPageUI::onUpdate() {
  if (std::exchange(m_isStale, false)) m_Scroller->reload();
}

void BetLogPageUI::onUpdateItem(Object& row, int index) {
  const MGLotto_Data& data = MGLotto_Data::Instance();
  // A new round empties the records before the rows are reloaded, so a row may ask for one that is
  // gone.
  if (size_t(index) >= data.BetRecordList.size()) return;
  const lotto::BetRecord& wager = data.BetRecordList[size_t(index)];
  // Restores the zeros that the number lost on its way: 7 with two digits is shown as 07.
  const std::string digits = text::number(wager.Number, std::string(size_t(wager.kind.digits()), '0'));
  labelAt(row, "Title").text = m_window->titleOf(wager.kind.title);
  labelAt(row, "Number").text = m_window->FinalBetNumberString(wager.kind, digits);
  labelAt(row, "Bet").text = text::number(wager.Bet);
  // Wins have no meaning until betting is over, so dashes stand in their place.
  labelAt(row, "Win").text = data.isBetting() ? "-----" : text::number(wager.Win);
  // Cuts the hour: 10:21:33 becomes 21:33. The length is tested because substr throws when it
  // starts past the end.
  labelAt(row, "Time").text = wager.AckTime.size() > 3 ? wager.AckTime.substr(3, 5) : "";
  row.get<Image>()->color = !data.isBetting() && wager.Win > 0 ? m_WinColor : m_NoWinColor;
}

// --- tabs

void PageControl::onCreate() {
  MGLotto_Data& data = MGLotto_Data::Instance();
  // Both events fire after the state has changed, so ShowPage already judges by the new one.
  MiniGame::whileShown(*this, data.dgLottoStart, [](PageControl& tabs) { tabs.ShowPage(Bets); });
  MiniGame::whileShown(*this, data.dgLottoDrawing, [](PageControl& tabs) { tabs.ShowPage(Records); });
  MiniGame::whileShown(*this, data.betsChanged, &PageControl::UpdateNum);
}

void PageControl::onEnable() { ShowPage(MGLotto_Data::Instance().isBetting() ? Bets : Records); }

void PageControl::ShowPage(int32_t page) {
  constexpr Color kGrey{0.5f, 0.5f, 0.5f, 1};
  // Outside betting only the records can be opened; a tap on another tab changes nothing.
  if (page != Records && !MGLotto_Data::Instance().isBetting()) return;
  logLobbyUse(Usage::MINILOTTO_PAGE_SELECT_SENDNUM + page);
  // Closing first lets the page that used the keys drop an unfinished entry.
  m_KeyBoardManager->CloseKeyBoard();
  for (size_t i = 0; i < m_pages.size(); ++i) {
    const bool isChosen = i == size_t(page);
    // Switched off and on again, so that the chosen page is set up anew even if it was open
    // already.
    m_pages[i]->setActive(false);
    m_pages[i]->setActive(isChosen);
    m_tabs.at(i)->get<Image>()->picture = isChosen ? m_NormalSprite : m_DarkSprite;
    m_tabs[i]->get<Label>()->color = isChosen ? Color{} : kGrey;
  }
  m_Totals->setActive(page != Numbers);
  UpdateNum();
}

void PageControl::UpdateNum() {
  const MGLotto_Data& data = MGLotto_Data::Instance();
  // The title and the sum switch together: stakes while betting is open, wins afterwards.
  labelAt(*m_Totals, "Title").text = m_window->words(data.isBetting() ? "TotalBet" : "TotalWin");
  labelAt(*m_Totals, "Number").text =
      text::number(data.total(data.isBetting() ? &lotto::BetRecord::Bet : &lotto::BetRecord::Win));
}
