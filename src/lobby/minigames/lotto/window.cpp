/*
 * Presents a lotto round: messages about wagers, a flip clock, the digits that a draw reveals, and
 * the chests for winning numbers. The round's state lies in MGLotto_Data, whose events start the
 * handlers here, and these read what they need from its instance. The start event puts digits and
 * chests back, the drawing event starts PlayAnim and PlayChestAnimation side by side, and the
 * resulting event decides on the fireworks. Those two routines exchange no signal and keep in step
 * by their waits alone, so a change to the timing of one has to be matched in the other.
 */
#include "lobby/minigames/lotto/window.h"

#include <algorithm>
#include <cmath>

#include "app/text/localization_system.h"
#include "lobby/minigames/lotto/game_data.h"
#include "lobby/web/call_webview.h"

REGISTER_COMPONENT(MiniGame::MGLotto)
REGISTER_COMPONENT(CardRollAnimation)
REGISTER_COMPONENT(MiniLottoTimer)
REGISTER_COMPONENT(MiniLottoMainUI)
REGISTER_COMPONENT(NumberWinAnimation)

namespace MiniGame {

void MGLotto::onCreate() {
  PX_MiniGame::onCreate();
  MGLotto_Data& data = MGLotto_Data::Instance();
  data.timeTold.add({this, [this] { setIconTime(MGLotto_Data::Instance().RemainTime); }});
  data.dgBetAck.add({this, &MGLotto::onAnswer});
  data.refused.add({this, [this](const std::string& key) { onAnswer(), ShowMsg(key); }});
  data.recordsCame.add({this, [this] {
    // Records also come when no wager is in doubt, as after the join; then there is nothing to
    // settle here.
    if (!m_looksUp) return;
    onAnswer();
    // A list that has not grown since tellSilence counted it does not hold the wager: with 3
    // records before, 3 now brings the message, while 4 means that it was taken.
    if (MGLotto_Data::Instance().BetRecordList.size() <= m_wagers) ShowMsg("NoAnswer");
  }});
  data.unfinished.add({this, &MGLotto::showUnfinished});
  data.dgLottoStart.add({this, [this] {
    // A pending closeMsg belongs to a two-second message, which may run its time. Without one,
    // what stands there is the lasting text of showUnfinished, and the new round ends it.
    if (!isInvoking({this, &MGLotto::closeMsg})) closeMsg();
  }});
}

void MGLotto::onStart() {
  JoinGameComplete();
  SetNew(MGLotto_Data::ShowNewIcon);
  start(awaitRecords());
}

// Asks twice more, after 4 and 8 seconds, and gives up with a message after 12 if the records are
// still awaited.
Routine MGLotto::awaitRecords() {
  constexpr int kTries = 3;  // the first went with the join
  for (int tries = 1;; ++tries) {
    co_await seconds(4);
    if (!MGLotto_Data::Instance().awaitsRecords) co_return;
    if (tries == kTries) co_return ShowMsg("NoAnswer");
    MGLotto_Data::Instance().GetBetRecord();
  }
}

void MGLotto::onAnswer() {
  m_looksUp = false;
  stopAwaiting();
}

// A wager whose answer is missing may have been taken: then it stands in the records.
void MGLotto::tellSilence() {
  // The flag flips with each silence: the first one starts a look into the records, and a second
  // one, with the look-up unanswered too, ends in the message.
  m_looksUp = !m_looksUp;
  if (!m_looksUp) return ShowMsg("NoAnswer");
  MGLotto_Data& data = MGLotto_Data::Instance();
  // Counted before the request goes out, since recordsCame compares the new list with this number.
  m_wagers = data.BetRecordList.size();
  data.GetBetRecord();
  awaitBetAck();
}

std::string MGLotto::words(const std::string& key, text::Value value) const {
  return text::format(object().get<MultiLang>()->GetMultLangTxt(key), {value});
}

std::string MGLotto::titleOf(lotto::BetTitle title) const {
  static constexpr std::array kKeys{"Top2", "Bottom2", "Top3", "Top2Any1", "Bottom2Any1"};
  // None is 0 and has no key, so Top3, which is 3, finds its key at index 2. The mode of this Kind
  // is Normal by default, so isKnown judges the title alone.
  return lotto::Kind{title}.isKnown() ? words(kKeys.at(size_t(title) - 1)) : "";
}

std::string MGLotto::FinalBetNumberString(lotto::Kind kind, const std::string& digits) const {
  // Front and Behind split the title's numbers here: 100 numbers give "00~49" and "50~99", 10 give
  // "0~4" and "5~9". Only the lowest number needs padding, as the others have full width already.
  const int32_t half = kind.numbers() / 2;
  switch (kind.mode) {
    case lotto::BetMode::Odd:
      return words("Odd");
    case lotto::BetMode::Even:
      return words("Even");
    case lotto::BetMode::Front:
      return text::format("{0}~{1}", {std::string(size_t(kind.width()), '0'), half - 1});
    case lotto::BetMode::Behind:
      return text::format("{0}~{1}", {half, kind.numbers() - 1});
    case lotto::BetMode::Pack:
      // A title of one digit leaves nothing to type for a pack, so the word stands alone.
      return words("Pack") + (kind.digits() > 0 ? " " + digits : "");
    default:
      return digits;
  }
}

void MGLotto::ShowMsg(const std::string& key, text::Value value) {
  m_ErrorMsg->text = words(key, value);
  m_ErrorMsg->object().setActive(true);
  // Drops the closing time of an earlier message, which would otherwise cut this one short.
  cancelInvoke({this, &MGLotto::closeMsg});
  invoke({this, &MGLotto::closeMsg}, 2);
}

void MGLotto::showUnfinished() {
  ShowMsg("Unfinished");
  // Takes back the closing that ShowMsg has just scheduled, so the text stays until a round starts
  // or another message replaces it.
  cancelInvoke({this, &MGLotto::closeMsg});
}

void MGLotto::ShowHistory() { CallWebview::Instance().GameHistoryWebview(CallWebview::MGLotto); }
void MGLotto::ShowGameLog() { CallWebview::Instance().MGLottoRoundHistoryWebview(); }

}  // namespace MiniGame

// --- the clock

static void startRolling(Image& flap, TurnTween& fall) {
  flap.object().setActive(true);
  fall.reset();
  fall.play();
}

void CardRollAnimation::onCreate() {
  // The flaps run in a chain: the end of the upper one starts the lower one, and the end of that
  // one settles the card.
  m_UpTween->finished.set({this, [this] { startRolling(*m_RollDown, *m_DownTween); }});
  m_DownTween->finished.set({this, &CardRollAnimation::FinishRolling});
}

void CardRollAnimation::SetupNum(int32_t digit) {
  // The timer calls this every frame, so an unchanged digit must not restart the flip. The initial
  // -1 matches no digit, which lets the first one through.
  if (digit == std::exchange(m_CurrentNum, digit)) return;
  m_UpTween->setEnabled(false);
  m_DownTween->setEnabled(false);
  // The lists run from 1 to 9 and then 0, so 4 is at index 3 and 0 at index 9. The clock counts
  // down, hence the digit that goes is taken as one higher: 5 before 4, and 0 before 9.
  const size_t coming = size_t(digit + 9) % 10, going = (coming + 1) % 10;
  // The coming upper half already lies behind the falling flap, while the lower half keeps the old
  // digit until the second flap covers it.
  m_CurrentUp->picture = m_UpSpriteList.at(coming);
  m_CurrentDown->picture = m_DownSpriteList.at(going);
  m_RollUp->picture = m_UpSpriteList.at(going);
  m_RollDown->picture = m_DownSpriteList.at(coming);
  startRolling(*m_RollUp, *m_UpTween);
}

void CardRollAnimation::FinishRolling() {
  // The fixed half takes over the new digit, so the card looks the same once the flaps are hidden.
  m_CurrentDown->picture = m_RollDown->picture;
  m_RollUp->object().setActive(false);
  m_RollDown->object().setActive(false);
}

void MiniLottoTimer::UpdateTime(int32_t ms) {
  // Smaller differences are left to the local countdown, so the clock does not jerk: at 12.4
  // seconds a told 12000 changes nothing, but 9000 sets it to 9.
  if (const float told = float(ms) / 1000; std::abs(m_CurrentTime - told) > 1) m_CurrentTime = told;
}

void MiniLottoTimer::onUpdate() {
  m_CurrentTime -= Clock::dt();
  // The countdown runs on below zero until a new time is told, and the cards then stay at 00:00.
  const int left = std::max(int(m_CurrentTime), 0);
  // 754 seconds give 1, 2, 3 and 4, shown as 12:34. There must be four cards, in this order.
  for (size_t i = 0; const int digit : {left / 600, left / 60 % 10, left % 60 / 10, left % 10})
    m_cards.at(i++)->SetupNum(digit);
}

// --- the main screen

static constexpr float kFoldSecs = 0.5f;
static constexpr Vec3 kFolded{0, 1, 1}, kUnfolded{1, 1, 1};

void MiniLottoMainUI::onCreate() {
  MGLotto_Data& data = MGLotto_Data::Instance();
  MiniGame::whileShown(*this, data.timeTold, &MiniLottoMainUI::UpdateUI);
  MiniGame::whileShown(*this, data.dgLottoDrawing, [](MiniLottoMainUI& ui) { ui.start(ui.PlayAnim()); });
  MiniGame::whileShown(*this, data.dgLottoResulting, &MiniLottoMainUI::ShowFireWork);
  MiniGame::whileShown(*this, data.dgLottoStart, [](MiniLottoMainUI& ui) { ui.start(ui.CloseOpenPrizeAnim()); });
}

// Puts the screen straight into the current phase without animation, overwriting the flag, the
// rolling digits and the scales that an earlier draw may have left.
void MiniLottoMainUI::onEnable() {
  const MGLotto_Data& data = MGLotto_Data::Instance();
  m_isSecret = false;
  UpdateUI();
  if (!data.isBetting() && data.isUnfinished()) m_window->showUnfinished();
  m_FireWork->setActive(false);
  for (size_t place = 0; place < m_TotalNum.size(); ++place) setRolling(place, false);
  m_1to3Num->setScale(data.isBetting() ? kUnfolded : kFolded);
  for (const Ref<Object>& mark : {m_OpenPrize, m_FrameAnimation})
    mark->setScale(data.isBetting() ? kFolded : kUnfolded);
}

void MiniLottoMainUI::onDisable() {
  // PlayAnim stops its held sound only after the last digit, so leaving the screen has to do it as
  // well.
  if (m_window && m_window->m_Sounds) m_window->m_Sounds->stop();
}

void MiniLottoMainUI::UpdateUI() {
  const MGLotto_Data& data = MGLotto_Data::Instance();
  m_TimerText->text = m_window->words(data.isBetting() ? "BetTime" : "WaitNext");
  m_GameTimer->UpdateTime(data.RemainTime);
  // During the first second of a draw the old total stays, although the phase for bets is over;
  // the drawn number must not show early.
  UpdateNumber(data.isBetting() || m_isSecret ? data.TotalNumber : data.AwardNumber);
  for (size_t entry = m_NumberItemList.size(); const Ref<Object>& line : m_NumberItemList) {
    // The lines are filled from the back: with three lines and two entries the first is blank, the
    // second shows entry 1 and the last entry 0.
    const lotto::NumberData* number = --entry < data.NumberDataList.size() ? &data.NumberDataList[entry] : nullptr;
    MiniGame::labelAt(*line, "Id").text = number ? text::number(number->Id) : "";
    MiniGame::labelAt(*line, "Player").text = number ? number->UserName : "";
    MiniGame::labelAt(*line, "Number").text = number ? text::number(number->InputNumber, "D5") : "";
  }
  m_PlayerCount->text = text::number(int64_t(data.NumberPlayers) + data.BettingPlayers);
  m_RoundNoText->text = text::format(LocalizationSystem::GetLocalizedValue("id_lotto_RoundNo"), {data.RoundNumber});
}

void MiniLottoMainUI::UpdateNumber(const std::string& number) {
  // Picks the last digits, one for each place, with zeros in front if there are too few: for five
  // places "123" becomes 00123 and "1234567" becomes 34567.
  const std::string padded = std::string(m_TotalNum.size(), '0') + number;
  for (size_t at = number.size(); const Ref<Label>& place : m_TotalNum) place->text = padded[at++];
}

void MiniLottoMainUI::setRolling(size_t place, bool is) {
  m_FakeRoll.at(place)->setActive(is);
  m_TotalNum[place]->setEnabled(!is);
}

void MiniLottoMainUI::ShowFireWork() {
  const auto hits = [](const lotto::BetRecord& wager) {
    return wager.kind.title == lotto::BetTitle::Top3 && wager.Win > 0;
  };
  // Only a won Top3 wager brings the fireworks; otherwise this switches them off.
  m_FireWork->setActive(std::ranges::any_of(MGLotto_Data::Instance().BetRecordList, hits));
}

Routine MiniLottoMainUI::PlayAnim() {
  const Ref<MiniGame::Sounds> sounds = m_window->m_Sounds;
  m_isSecret = true;
  UpdateUI();
  co_await seconds(1);
  sounds->hold("UpdateNumber");
  for (size_t place = 0; place < m_TotalNum.size(); ++place) setRolling(place, true);
  // Cleared once the rolling pictures hide the digits, so that an UpdateUI from now on writes the
  // drawn number and not the total again.
  m_isSecret = false;
  UpdateNumber(MGLotto_Data::Instance().AwardNumber);
  co_await seconds(1);
  // The number is already in the labels; each step uncovers one place. With five places this loop
  // ends 4.5 seconds after the start of the draw.
  for (size_t place = 0; place < m_TotalNum.size(); ++place) {
    setRolling(place, false);
    sounds->playByName("ShowNumber");
    co_await seconds(0.5);
  }
  sounds->stop();
  // Awaited, so that the marks unfold only when the digits have gone.
  co_await tween::scale(m_1to3Num, kFolded, kFoldSecs);
  for (const Ref<Object>& mark : {m_OpenPrize, m_FrameAnimation}) tween::scale(mark, kUnfolded, kFoldSecs);
}

Routine MiniLottoMainUI::CloseOpenPrizeAnim() {
  m_FireWork->setActive(false);
  // Not awaited: it shrinks together with the mark in the next line, whose end serves for both.
  tween::scale(m_FrameAnimation, kFolded, kFoldSecs);
  co_await tween::scale(m_OpenPrize, kFolded, kFoldSecs);
  tween::scale(m_1to3Num, kUnfolded, kFoldSecs);
}

// --- the chests

void NumberWinAnimation::onCreate() {
  MGLotto_Data& data = MGLotto_Data::Instance();
  MiniGame::whileShown(*this, data.dgLottoDrawing, [](NumberWinAnimation& ui) { ui.start(ui.PlayChestAnimation()); });
  MiniGame::whileShown(*this, data.dgLottoStart, &NumberWinAnimation::Reset);
}

void NumberWinAnimation::Reset() {
  // Ends a chest routine that still waits, which could otherwise open the big chest after this
  // reset.
  stopAll();
  m_BigChest->setActive(false);
  for (const Ref<Object>& chest : {m_1stChest, m_17thChest}) {
    chest->setActive(true);
    for (const Ref<ComponentTween>& way : chest->below<ComponentTween>()) way->reset();
  }
}

Routine NumberWinAnimation::PlayChestAnimation() {
  constexpr int kFlashes = 50;
  for (const Ref<Image>& line : m_WinListBg) {
    // Flashes left from an earlier draw would compete with the new ones for the same colour.
    tween::killOn(line);
    line->color = {};
    tween::color(Ref<Widget>(line), {0, 0, 0, 1}, 0.1f).loops(2 * kFlashes, true);
  }
  // Leaves PlayAnim time to finish: with five digits its last unfolding ends after about 5.5
  // seconds.
  co_await seconds(6);
  int64_t total = 0;
  // A copy, because the loop pauses a second for each chest and the list may be replaced
  // meanwhile.
  const auto wins = MGLotto_Data::Instance().WinDataList;
  for (const lotto::WinData& win : wins) {
    // Wins by a wager have NumberID 0 and bring no chest. Of the others, 1 moves the first chest
    // and any higher number the second.
    if (win.NumberID < 1) continue;
    const Ref<Object> chest = win.NumberID == 1 ? m_1stChest : m_17thChest;
    m_Sounds->playByName("MoveChest");
    for (const Ref<ComponentTween>& way : chest->below<ComponentTween>()) way->play();
    total += win.Win;
    co_await seconds(1);
    chest->setActive(false);
  }
  if (total <= 0) co_return;
  m_Sounds->playByName("OpenChest");
  m_BigChest->setActive(true);
  m_BigChest->first<Label>()->text = text::number(total);
}
