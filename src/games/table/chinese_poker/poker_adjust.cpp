/*
 * Shows an Arrangement and lets the player change it. The buttons change m_cards, and the show
 * methods then draw the screen anew from it, so the widgets hold no card state of their own.
 * Changes that carry cards between places go through move(), which adds the flight and blocks
 * input meanwhile. A hand begins with init() and SettingHandCard() and ends with SendResult();
 * practice takes the same way in but ends in verdict() and sends nothing.
 */
#include "games/table/chinese_poker/poker_adjust.h"

#include "app/text/localization_system.h"

#include <map>
#include <numeric>

REGISTER_COMPONENT(ChinesePoker_PokerAdjust)

using namespace chinese_poker;
using P = ChinesePokerProtocol;

namespace {

constexpr float kMove = 0.15f, kExchange = 0.3f;

// The table is indexed by the value of the type, so it must keep step with that enum; a dragon and
// NoHand are answered before the lookup. A type with value 2 gives 4, so four cards of its row are
// tinted.
int cardsThatCount(const table::PokerHand& hand) {  // of those that make its type
  static constexpr int kCounts[] = {0, 2, 4, 3, 5, 5, 5, 4, 5};
  return hand.type == kDragon ? hand.count : hand.type == table::NoHand ? 0 : kCounts[hand.type];
}

}  // namespace

void ChinesePoker_PokerAdjust::onStart() {
  // The homes are taken from the layout before anything has moved. Later animations end at them
  // and not at the current position, which may be halfway through a flight.
  m_placeOfManual = MANUAL->object().pos();
  for (const Slot& slot : PokerSlot) {
    m_rowHomes.push_back(slot.row->pos());
    auto& homes = m_placeHomes.emplace_back();
    for (const auto& place : slot.places) homes.push_back(place->object().pos());
  }
  init();
}

void ChinesePoker_PokerAdjust::init() {
  // This also ends block() and DelayClosePanel() before they can hide their blocker, so it is
  // hidden here by hand.
  stopAll();
  for (const auto& object : {WaitPokerDoneBlock, ClosePractice, DragonBlock}) object->setActive(false);
  m_RoundNo->text.clear();
  HandMadeBtn->on = false;
  // These four lines undo what lockMode() did for the last hand.
  HandMadeBtn->interactable = true;
  AUTO->color.a = 1;
  MANUAL->object().setPos(m_placeOfManual);
  SortCountDown->clear();
  m_PracticeMode = false;
  // The hand is empty from here until SettingHandCard() deals, so only showMode() is called and
  // not showAll().
  m_cards = {};
  showMode();
}

void ChinesePoker_PokerAdjust::SetRoundNo(uint32_t roundNo) {
  m_RoundNo->text = text::format(LocalizationSystem::GetLocalizedValue("id_round_number"), {roundNo});
}

void ChinesePoker_PokerAdjust::SettingHandCard(const Cards& cards, std::vector<Suggestion> suggestions) {
  m_suggestions = std::move(suggestions);
  std::vector<Rows> rows;
  for (const Suggestion& suggestion : m_suggestions) rows.push_back(suggestion.rows);
  // The rows keep the order of m_suggestions, so one index means the same suggestion on the
  // buttons and in m_cards. deal() throws unless there are thirteen cards.
  m_cards.deal(cards, std::move(rows));
  const bool isDragon = m_cards.isDragon();
  DragonBlock->setActive(isDragon);
  ClearAll->setActive(!isDragon);
  // A dragon can't be cleared, so Done stands alone in the middle.
  Done->object().setPos({isDragon ? 0.f : 200.f, 0, 0});
  if (isDragon) start(DragonWow());
  if (GlobalResource->server->data.isIn(P::HALL_TYPE_HIGH)) lockMode();
  showSuggestions();
  showAll();
}

// In the high hall, and in practice, there is no help.
void ChinesePoker_PokerAdjust::lockMode() {
  HandMadeBtn->on = true;
  HandMadeBtn->interactable = false;
  // Only the alpha is changed: showMode() sets the tint, so the word stays hidden until init().
  // MANUAL moves to the middle in its place, and the combinations remain in use.
  AUTO->color.a = 0;
  MANUAL->object().setPos({});
  showMode();
}

void ChinesePoker_PokerAdjust::showMode() {
  constexpr Color kIdle{0.5f, 0.55f, 0.55f, 1};
  AUTO->tint = HandMadeBtn->on ? kIdle : Color();
  MANUAL->tint = HandMadeBtn->on ? Color() : kIdle;
  QuickArea->setActive(!HandMadeBtn->on);
  TypeArea->setActive(HandMadeBtn->on);
}

// --- what is on show

void ChinesePoker_PokerAdjust::showAll() {
  // A verdict holds for the cards as they lay when it was given, so a redraw takes it away.
  Verdict->setActive(false);
  showHand();
  showRows();
  showButtons();
}

void ChinesePoker_PokerAdjust::showHand() {
  // Needs a dealt hand: image i shows entry i, and entries stay in the list when their cards are
  // laid.
  const auto& hand = m_cards.hand();
  const int held = int(m_cards.inHand().size());
  for (int i = 0, place = 0; const auto& image : HandCard) {
    const Arrangement::HandCard card = hand[size_t(i++)];
    image->object().setActive(card.isInHand);
    if (!card.isInHand) continue;
    image->picture = GlobalResource->face(card.card);
    // Centres the cards that are still held. With three cards and a step of 80 they stand at -80,
    // 0 and 80.
    const float x = (float(place++) - float(held - 1) / 2) * handStep;
    // An earlier slide would go on pulling the card to its old place.
    tween::killOn(image->object());
    tween::move(image->object(), {x, card.isChosen ? raiseBy : 0, 0}, kMove);
  }
}

void ChinesePoker_PokerAdjust::showRows() {
  const RowHands hands = check(m_cards.rows());
  const OrderFaults faults = orderFaults(hands);
  for (int row = Back; row < kRows; ++row) {
    const Slot& slot = PokerSlot[size_t(row)];
    const table::PokerHand& hand = hands[size_t(row)];
    // Relies on held() putting the cards that make the type first. The places are then matched by
    // card, as the player may have laid them in another order.
    const auto counting = hand.held().first(size_t(cardsThatCount(hand)));
    for (size_t i = 0; i < slot.places.size(); ++i) {
      const int card = m_cards.places(row)[i];
      slot.places[i]->color = std::ranges::count(counting, card) > 0 ? PokerColor : Color{1, 1, 1, 1};
      // An empty place is made transparent but stays active, and its old picture is left as it is.
      slot.places[i]->color.a = card == Arrangement::kEmpty ? 0 : 1;
      if (card != Arrangement::kEmpty) slot.places[i]->picture = GlobalResource->face(card);
    }
    const bool isFull = m_cards.free(row) == 0;
    // The type is named only once the row is full, since further cards could still change it.
    slot.Type->text = isFull ? GlobalResource->word("PokerType_Name", hand.type) : "";
    slot.Bg->picture = faults.of(row) ? SlotBg_Error : SlotBg_Normal;
    slot.Label_->color = faults.of(row) ? SlotNameColor_Error : SlotNameColor_Normal;
    slot.Type->color = faults.of(row) ? TypeNameColor_Error : TypeNameColor_Normal;
  }
  Done->interactable = !faults.any();
}

void ChinesePoker_PokerAdjust::showButtons() {
  const auto singled = m_cards.singled();
  for (int row = Back; row < kRows; ++row) {
    const Slot& slot = PokerSlot[size_t(row)];
    const bool isSingled = singled && singled->row == row;
    slot.PutInBtn->setActive(m_cards.canPutIn(row));
    slot.ClearOneCardBtn->setActive(isSingled && !m_cards.isDragon());
    // Takes turns with ClearOneCardBtn: a row with a marked card offers to clear that card,
    // another row offers to clear all of it.
    slot.ClearBtn->setActive(m_cards.countIn(row) > 0 && !isSingled && !m_cards.isDragon());
    slot.highlight->setActive(isSingled);
    if (isSingled) slot.highlight->setPos(slot.places[size_t(singled->index)]->object().pos());
  }
  ChangeBtn->setActive(m_cards.countIn(Back) + m_cards.countIn(Middle) > 0 && !m_cards.isDragon());
  ClearAllOrDone->setActive(m_cards.isComplete());
  HandCardRoot->setActive(!m_cards.isComplete());
  for (size_t kind = 0; kind < PokerType.size(); ++kind)
    PokerType[kind]->interactable = !m_cards.offers()[kind].empty();
  // A change by hand sets by() to PLAYER, which takes the mark off the suggestion.
  for (size_t i = 0; i < QuickChoice.size(); ++i) QuickChoice[i].chosen->setActive(m_cards.by() == P::AUTO_1 + int(i));
}

void ChinesePoker_PokerAdjust::showSuggestions() {
  for (size_t i = 0; i < QuickChoice.size(); ++i) {
    QuickChoice[i].root->setActive(i < m_suggestions.size());
    if (i >= m_suggestions.size()) continue;
    const RowHands hands = check(m_suggestions[i].rows);
    const auto nameOf = [&](Row row) { return GlobalResource->word("PokerType_Name", hands[row].type); };
    QuickChoice[i].title->text = GlobalResource->word("PokerTitle_Name", m_suggestions[i].style);
    QuickChoice[i].types->text = text::format("1: {0}\n2: {1}\n3: {2}", {nameOf(Front), nameOf(Middle), nameOf(Back)});
  }
}

// --- the player's hand

void ChinesePoker_PokerAdjust::move(Callback<void()> change) {
  // Notes where each card is seen before the change. All thirteen are entered from the hand first,
  // and those that lie in a row are then overwritten with their place there. World positions are
  // used, as the homes are local to their parents.
  std::map<int, Vec3> before;
  for (size_t i = 0; i < HandCard.size(); ++i) before[m_cards.hand()[i].card] = HandCard[i]->object().worldPos();
  for (int row = Back; row < kRows; ++row)
    for (size_t i = 0; i < kRowSizes[size_t(row)]; ++i)
      if (const int card = m_cards.places(row)[i]; card != Arrangement::kEmpty)
        before[card] = PokerSlot[size_t(row)].places[i]->object().worldPos();

  const Rows old{m_cards.places(Back), m_cards.places(Middle), m_cards.places(Front)};
  change();
  showAll();
  for (int row = Back; row < kRows; ++row)
    for (size_t i = 0; i < kRowSizes[size_t(row)]; ++i) {
      const int card = m_cards.places(row)[i];
      // A card that kept its place doesn't fly.
      if (card == Arrangement::kEmpty || card == old[size_t(row)][i]) continue;
      Object& place = PokerSlot[size_t(row)].places[i]->object();
      tween::killOn(place);
      const Vec3 home = m_placeHomes[size_t(row)][i];
      // The place itself jumps to where its new card was and glides home. A card put from the hand
      // into the first back place starts at its hand image and arrives after 0.15 seconds.
      place.setWorldPos(before[card]);
      tween::move(place, home, kMove).ease(Ease::OutQuad);
    }
  // Stopping the old one first keeps it from lifting the block in the middle of this flight.
  m_block.stop();
  m_block = start(block());
}

Routine ChinesePoker_PokerAdjust::block() {
  WaitPokerDoneBlock->setActive(true);
  co_await seconds(kMove);
  WaitPokerDoneBlock->setActive(false);
}

void ChinesePoker_PokerAdjust::onHandCard(int card) {
  // The argument is an index into the hand, not the number of a card. No card changes its row, so
  // the rows aren't drawn again.
  m_cards.choose(size_t(card), !m_cards.hand()[size_t(card)].isChosen);
  showHand();
  showButtons();
}

void ChinesePoker_PokerAdjust::UnChooseHandCard() {
  m_cards.chooseNone();
  showHand();
  showButtons();
}

void ChinesePoker_PokerAdjust::PutInCard(int row) {
  GlobalResource->SndMgr->Play("_PokerAdjust_PokerPutIn");
  GlobalResource->SndMgr->Play("_PokerAdjust_PokerPutInAll");
  move({this, [this, row] { m_cards.putIn(row); }});
}

void ChinesePoker_PokerAdjust::CleanPokerSlot(int row) {
  move({this, [this, row] { m_cards.clear(row); }});
}

void ChinesePoker_PokerAdjust::CleanOnePokerInSlot() {
  move({this, [this] { m_cards.clearSingled(); }});
}

void ChinesePoker_PokerAdjust::SwitchOneByOne(int place) {
  // The tens give the row and the units the place: 12 is the third place of the middle row.
  if (!m_cards.isDragon()) move({this, [this, place] { m_cards.touch({place / 10, place % 10}); }});
}

void ChinesePoker_PokerAdjust::OnClearAllBtn() {
  move({this, [this] { m_cards.clearAll(); }});
}

void ChinesePoker_PokerAdjust::FastChoose(int combination) {
  m_cards.chooseNext(Combination(combination));
  showHand();
  showButtons();
}

void ChinesePoker_PokerAdjust::onBestResult(int suggestion) {
  if (!m_cards.isDragon()) move({this, [this, suggestion] { m_cards.take(size_t(suggestion)); }});
}

void ChinesePoker_PokerAdjust::ExChangeMid_BackPokerSlot() {
  // The cards change rows at once, and the animation only makes up for it; move() isn't used
  // because whole rows slide.
  m_cards.exchangeBackAndMiddle();
  showAll();
  m_block.stop();
  m_block = start(exchange());
}

Routine ChinesePoker_PokerAdjust::exchange() {
  WaitPokerDoneBlock->setActive(true);
  for (const int row : {Back, Middle}) {
    Object& moved = *PokerSlot[size_t(row)].row;
    // The back row, which already shows the cards of the middle, starts at the home of the middle
    // and slides to its own, and the other way round.
    moved.setPos(m_rowHomes[row == Back ? Middle : Back]);
    tween::move(moved, m_rowHomes[size_t(row)], kExchange).ease(Ease::InOutQuad);
  }
  co_await seconds(kExchange);
  WaitPokerDoneBlock->setActive(false);
}

// --- a dragon, and the end

Routine ChinesePoker_PokerAdjust::DragonWow() {
  // The hand may be set before the panel is opened, so this waits until it has fully faded in, and
  // then for the length of the sorting sound.
  co_await until({this, [this] { return panel->alpha == 1; }});
  co_await seconds(double(GlobalResource->SndMgr->lengthOf("_startSortCard")));
  GlobalResource->SndMgr->Play("_PokerAdjust_ShowADragon");
}

Arrangement::Result ChinesePoker_PokerAdjust::SendResult() {
  const Arrangement::Result result = m_cards.finish();
  // finish() may have filled or replaced rows, so they are drawn again before the panel closes.
  showAll();
  if (result.wasMended)
    start(DelayClosePanel());  // the player sees what has become of it
  else
    showPanel(panel, false);
  return result;
}

Routine ChinesePoker_PokerAdjust::DelayClosePanel() {
  // The result has already been handed back, so for this second nothing may be changed any more.
  WaitPokerDoneBlock->setActive(true);
  co_await seconds(1);
  showPanel(panel, false);
  WaitPokerDoneBlock->setActive(false);
}

// --- practice

Cards chinese_poker::randomHand() {
  // The pack holds the numbers from 0 to kPack - 1. A card that is drawn is erased from it, so
  // none comes twice.
  Cards pack(table::kPack), cards;
  std::iota(pack.begin(), pack.end(), 0);
  while (cards.size() < kHandSize) {
    const auto next = pack.begin() + Random::global().range(0, int32_t(pack.size()));
    cards.push_back(*next);
    pack.erase(next);
  }
  return cards;
}

void ChinesePoker_PokerAdjust::Practice() {
  init();
  // Comes after init(), which resets the flag.
  m_PracticeMode = true;
  // Without suggestions the quick choices stay hidden, and verdict() works out the best rows
  // itself.
  SettingHandCard(randomHand(), {});
  lockMode();
  ClosePractice->setActive(true);
  open();
}

void ChinesePoker_PokerAdjust::onDone() {
  if (!m_PracticeMode) return done();
  Verdict->setActive(true);
  Verdict->first<Label>()->text = verdict();
}

// Whether the cards could have been laid better, and how.
std::string ChinesePoker_PokerAdjust::verdict() const {
  constexpr double kAsGood = 0.97;
  const Rows best = suggestionsFor(allOf(m_cards.rows()), 1)[0].rows;
  // The player needn't match the best rows exactly: if they are worth 100, a worth of 98 is
  // praised, while 96 gets the types of the better rows.
  if (m_cards.isDragon() || worthOf(m_cards.rows()) >= kAsGood * worthOf(best))
    return LocalizationSystem::GetLocalizedValue("id_practice_best");
  const RowHands hands = check(best);
  const auto nameOf = [&](Row row) { return GlobalResource->word("PokerType_Name", hands[row].type); };
  return text::format(LocalizationSystem::GetLocalizedValue("id_practice_better"),
                      {nameOf(Front), nameOf(Middle), nameOf(Back)});
}

void ChinesePoker_PokerAdjust::onClosePractice() {
  GlobalResource->SndMgr->Play("_TopBarClickOpen");
  showPanel(panel, false);
  // The cards and the locked mode stay as they are until the next init().
  m_PracticeMode = false;
  ClosePractice->setActive(false);
}
