/*
 * Walks the lion along the board, one server answer for each turn, until he stands on the last
 * square. A turn spins the reel, moves the lion by the steps received, perhaps carries him on to
 * another square, and then plays the prize. m_itemPositions holds what still lies on the squares;
 * unmark empties an entry and showMarks redraws the board from it. m_curOddsMultiple lasts from
 * turn to turn and goes into the prizes that winOf works out here.
 */
#include "games/slots/harrowind/bonus_lion_stage.h"

#include <algorithm>

#include "games/slots/harrowind/lion_odds_table.h"
#include "games/slots/harrowind/lion_spin_reel.h"
#include "games/slots/harrowind/little_lion.h"

REGISTER_COMPONENT(Harrowind::BonusLionStage)

namespace Harrowind {

using enum Define::BoardItem;

// With 24 squares, kEnd is 23 and kLargeFrom is 22.
constexpr int kEnd = Define::kSquares - 1, kLargeFrom = kEnd - 1;  // the last two squares are special

void BonusLionStage::takeStartInfo(const CMD_BonusLionStartInfoAck& ack) {
  // unmark writes to this list without a bounds check, so its size has to be right from the start.
  if (ack.m_itemPositions.size() != Define::kSquares) throw Error("the board has other squares");
  m_itemPositions = ack.m_itemPositions;
  Main->answered();
}

void BonusLionStage::takeSpin(const CMD_BonusLionSpinAck& ack) {
  checkWin(ack.m_itemWin, ack.m_totalWin);
  // The final position is checked only with a transfer, because walk reads it in no other case.
  // The item list may not be longer than the board, since playAllPrizes shows its entries on the
  // squares from 0 on.
  if (ack.m_moveSteps < 1 || ack.m_moveSteps > Define::kLongestMove ||
      (ack.m_beTransfer && ack.m_finalPosition > kEnd) || ack.m_itemList.size() > Define::kSquares)
    throw Error("the lion can't walk there");
  m_cmdSpinAck = ack;
  Main->answered();
}

// --- the board

void BonusLionStage::begin(bool isRecovered) {
  const CMD_RecoverBonusLion& last = Main->recovery().m_recoverBonusLion;
  // A stored multiple of 0 becomes 1, or winOf would make every prize worth nothing.
  m_curOddsMultiple = isRecovered ? std::max<int32_t>(last.m_bonusLionExtraOdds, 1) : 1;
  m_cmdSpinAck = {.m_totalWin = Main->play.m_iTotalWin};
  m_oddsTable->Reset(Main->odds().m_bonusLionOdds, m_curOddsMultiple);
  m_lion->SetAndReady(isRecovered ? last.m_bonusLionPosition : -1);
  m_spinReel->Hide();
  m_targetArrow->object().setActive(false);
  m_sweet->play("Rest");
}

// This is asked in a recovered round as well, since begin restores the lion's place but not what
// lies on the squares.
Routine BonusLionStage::prepare() {
  Main->ask(Protocol::BONUS_LION_START_INFO, Protocol::BONUS_LION_START_INFO);
  co_await Main->answer();
  showMarks();
}

void BonusLionStage::showItem(size_t square, Ref<Picture> picture, std::string_view motion) {
  Image& item = *m_lionMapItems.at(square);
  item.object().setActive(bool(picture));
  item.picture = picture;
  if (picture) item.object().get<Animator>()->play(motion);
}

void BonusLionStage::showMarks() {
  for (size_t square = 0; square < m_itemPositions.size(); ++square) {
    const uint32_t item = m_itemPositions[square];
    // Any other item leaves its square bare, which also clears the prizes that playAllPrizes has
    // put there.
    showItem(square, item == BONUS2_QUESTION ? m_question : item == BONUS2_SUPRIZE ? m_supriseMark : nullptr, "Mark");
  }
}

// --- the walk

Routine BonusLionStage::game(bool isRecovered) {
  sounds().PlayBGM("SD_71Bonus");
  co_await startClicked();
  if (!isRecovered) co_await m_lion->WalkTo(0);
  // The start click above already counts for the first turn. A lion recovered on the last square
  // gets no turn at all.
  for (bool isFirst = true; m_lion->curIndex() < kEnd; isFirst = false) {
    // walk stops the music on the last two squares. From the first of them another turn follows,
    // so the music has to begin again.
    if (m_lion->curIndex() == kLargeFrom) sounds().PlayBGM("SD_71Bonus");
    if (!isFirst) co_await nextStart();
    co_await turn();
  }
}

Routine BonusLionStage::turn() {
  // The reel turns while the answer is on its way; the steps are handed to it afterwards, and only
  // then is its end awaited.
  const Run spinning = m_spinReel->start(m_spinReel->Play());
  Main->ask(Protocol::BONUS_LION_SPIN, Protocol::BONUS_LION_SPIN);
  co_await Main->answer();
  sounds().Play("SD_34Timer");
  m_spinReel->SetRecvSpinResult(m_cmdSpinAck.m_moveSteps);
  co_await spinning;
  co_await walk();
  co_await playPrize();
  showMarks();
  m_lion->hidePrize();
  m_oddsTable->SetReadyView();
  Main->settle(Protocol::BONUS_LION_SETTLE);
}

Routine BonusLionStage::walk() {
  // A move past the end stops there: from 22, two steps would give 24 and become 23.
  const int target = std::min(m_lion->curIndex() + m_cmdSpinAck.m_moveSteps, kEnd);
  m_targetArrow->object().setPos(m_lionMapItems[size_t(target)]->object().parent()->pos());
  m_targetArrow->object().setActive(true);
  m_targetArrow->play(target >= kLargeFrom ? "Large" : "Small");
  co_await seconds(0.5);
  co_await m_lion->WalkTo(target);
  if (target >= kLargeFrom) sounds().StopMusic();
  m_targetArrow->object().setActive(false);
  unmark(size_t(target));
  if (!m_cmdSpinAck.m_beTransfer) co_return;
  co_await m_lion->playTrans(m_cmdSpinAck.m_finalPosition);
  unmark(m_cmdSpinAck.m_finalPosition);
}

void BonusLionStage::unmark(size_t square) {
  m_itemPositions[square] = BONUS2_ITEM_NONE;
  showMarks();
}

int32_t BonusLionStage::winOf(int32_t item) const {
  if (item < BONUS2_TREASURE_BOX || item > BONUS2_RED_ENVELOP) return 0;
  // Items count from 1 and the odds from 0, hence the item - 1. A bet of 50 with a multiple of 2
  // and odds of 10 gives 1000.
  return Main->play.m_iTotalBet * m_curOddsMultiple * Main->odds().m_bonusLionOdds.at(size_t(item - 1));
}

Routine BonusLionStage::playPrize() {
  const int32_t item = m_cmdSpinAck.m_getItem, win = m_cmdSpinAck.m_itemWin;
  if (item >= BONUS2_TREASURE_BOX && item <= BONUS2_RED_ENVELOP) {
    // Not awaited, so that the lion's motion runs beside the table's.
    m_lion->start(m_lion->playGetPrize(m_oddsTable->symbolOf(item)));
    co_await m_oddsTable->PlayNormal(item, win);
    Main->addWin(win);
    co_await seconds(1.2);
  } else if (item == BONUS2_GIVE_MONEY) {
    sounds().Play("SD_46JPup");
    // The win is added by the callback handed over here, not after the routine as with a normal
    // prize.
    co_await m_oddsTable->PlaySurprise(win, {this, [this, win] { Main->addWin(win); }});
  } else if (item == BONUS2_ODDS_X2) {
    m_curOddsMultiple = 2;
    sounds().Play("SD_46JPup");
    co_await m_oddsTable->PlayOddsX2();
  } else if (item == BONUS2_YELLOW_DISK) {
    co_await playAllPrizes();
  }
}

// A gift among them is worth what the others leave of the whole.
Routine BonusLionStage::playAllPrizes() {
  const std::vector<int32_t> items = m_cmdSpinAck.m_itemList;
  // With a whole win of 1000 and other prizes of 300 and 500, the gift is left with 200. A
  // remainder below 0 is shown as 0.
  int32_t gift = m_cmdSpinAck.m_itemWin;
  for (const int32_t item : items) gift -= winOf(item);
  sounds().Play("SD_85End_A");
  m_sweet->play("Boost");
  co_await seconds(0.8);
  for (size_t square = 0; square < items.size(); ++square) {
    const int32_t item = items[square], win = item == BONUS2_GIVE_MONEY ? std::max(gift, 0) : winOf(item);
    // Items without a prize are passed over, but a gift is shown even when it is worth 0.
    if (item != BONUS2_GIVE_MONEY && win == 0) continue;
    showItem(square, m_oddsTable->symbolOf(item), "Prize");
    m_oddsTable->start(m_oddsTable->PlayShortHit(item, win));
    co_await seconds(0.4);
    Main->addWin(win);
  }
  co_await seconds(2);
  // The display ends on the server's total, whatever the single steps have added up to.
  Main->showWinNow(m_cmdSpinAck.m_totalWin);
}

const char* BonusLionStage::winMusic() const {
  constexpr int32_t kGreatFrom = 20;
  const int32_t bet = Main->play.m_iTotalBet;
  // The division drops the remainder: at a bet of 50, a total of 999 gives 19 and the small music,
  // while 1000 gives 20 and the great one. A bet of 0 must not reach it.
  return bet > 0 && totalWin() / bet >= kGreatFrom ? "SD_13Line2" : "SD_23Small";
}

}  // namespace Harrowind
