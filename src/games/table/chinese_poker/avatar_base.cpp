#include "games/table/chinese_poker/avatar_base.h"

#include "app/main/game_app.h"
#include "framework/game/ui/number_animation.h"
#include "net/client/user_client.h"

REGISTER_COMPONENT(chinese_poker::TypePlate)
REGISTER_COMPONENT(ChinesePoker_AvatarBase)

using namespace chinese_poker;

// --- the plate

namespace chinese_poker {

void TypePlate::clear() {
  tween::killOn(panel);
  panel->alpha = 0;
  odds->color.a = 0;
  odds->text.clear();
}

void TypePlate::setWidth(float width) {
  Object& plate = ground->object();
  plate.setSize({width, plate.size().y});
}

Routine TypePlate::show(std::string words) {
  clear();
  type->text = std::move(words);
  type->object().setPos({});
  co_await frame();
  setWidth(type->preferred().x + margin);
  co_await frame();
  tween::fade(panel, 1, 0.2f);
  co_await seconds(0.2);
}

Routine TypePlate::showOdds(std::string number) {
  odds->text = std::move(number);
  co_await seconds(0.1);
  const float before = ground->object().size().x, more = odds->preferred().x + oddsMargin;
  const auto widen = [this, before, more](float share) {
    setWidth(before + more * share);
    type->object().setPos({-more * share / 2, 0, 0});
  };
  odds->object().setPos({(before - margin) / 2 + oddsMargin / 4, 0, 0});
  co_await tween::value(this, 0, 1, 0.2f, {this, widen});
  tween::fade(odds, 1, 0.2f);
}

}  // namespace chinese_poker

// --- who sits there

void ChinesePoker_AvatarBase::onStart() {
  for (const auto& card : tableCards()) m_home.push_back(card->object().pos());
  m_Money->object().setActive(m_UserType == MASTER);
  CleanupSeat();
}

void ChinesePoker_AvatarBase::SettingSeat(const ChinesePoker_PlayerInfo& player) {
  const bool isOwn = m_UserType == MASTER;
  const auto* user = isOwn ? GameApp::user() : nullptr;
  m_AvatarRoot->alpha = 1;
  portrait->object().setActive(true);
  portrait->show(player.m_iAvatarID);
  portrait->m_SpecialAvatarFrame->picture = isOwn ? ownFrame : otherFrame;
  m_ID->text = user && !user->userName().empty() ? user->userName() : player.m_strPlayerName;
  m_Emoji->object().setActive(true);
}

void ChinesePoker_AvatarBase::CleanupSeat() {
  m_AvatarRoot->alpha = m_UserType == MASTER ? 1 : 0.5f;
  portrait->object().setActive(false);
  m_ID->text.clear();
  m_Money->SetTargetNumberNow(0);
  m_Emoji->object().setActive(false);
  CleanupSeatTable();
}

void ChinesePoker_AvatarBase::CleanupSeatTable() {
  ClearTablePoker();
  ClearWinMark();
  ClearBigPoker(5);
  SetPlayerStatus(None);
}

void ChinesePoker_AvatarBase::SetPlayerStatus(Status status) {
  for (int mark = 0; const auto& object : m_Status) object->setActive(mark++ == status && m_UserType == GUESS);
  if (status == Setting && m_UserType == GUESS && !SortAct && Random::global().range(0, 100) >= 50) SortCardAct();
}

// --- the cards on the table

ChinesePoker_AvatarBase::Images ChinesePoker_AvatarBase::tableCards() const {
  Images cards;
  for (const int row : {Front, Middle, Back}) cards.insert(cards.end(), rowOf(row).begin(), rowOf(row).end());
  return cards;
}

void ChinesePoker_AvatarBase::showBack(const Ref<Image>& card) const { card->picture = GlobalResource->back(); }

void ChinesePoker_AvatarBase::ClearTablePoker() {
  SortAct = false;
  m_TablePoker->depth = 0;
  for (size_t i = 0; const auto& card : tableCards()) {
    tween::killOn(card->object());
    showBack(card);
    card->color.a = 0;
    card->object().setAngles({});
    card->object().setPos(m_home[i++]);
  }
}

void ChinesePoker_AvatarBase::ClearWinMark() {
  m_WinMark->setActive(false);
  for (const int row : {Back, Middle, Front})
    for (const auto& mark : marks(row)) mark->setActive(false);
}

void ChinesePoker_AvatarBase::showRows(const Rows& rows) {
  for (const int row : {Back, Middle, Front})
    for (size_t i = 0; i < rowOf(row).size(); ++i) rowOf(row)[i]->picture = GlobalResource->face(rows[size_t(row)][i]);
}

// Nobody sits there: the cards are gathered and put away.
Routine ChinesePoker_AvatarBase::DealTablePoker(float delay) {
  co_await seconds(delay);
  for (const auto& card : tableCards()) {
    card->color.a = 1;
    GlobalResource->SndMgr->Play("_PokerDeal");
    co_await seconds(3 * m_DealTime);
  }
  if (isTaken()) co_return;
  constexpr float kMove = 0.2f;
  constexpr size_t kMiddleOfAll = 7;
  co_await seconds(kMove);
  const Vec3 together = tableCards()[kMiddleOfAll]->object().worldPos();
  for (const auto& card : tableCards()) tween::moveWorld(card->object(), together, kMove);
  co_await seconds(kMove);
  for (const auto& card : tableCards()) {
    tween::moveWorld(card->object(), NoUseCardPosition->worldPos(), kMove);
    tween::turn(card->object(), {0, 0, 90}, kMove);
  }
}

void ChinesePoker_AvatarBase::ClearNoPlayerPoker() {
  if (!isTaken()) ClearTablePoker();
}

// Two cards change places, as if the player were thinking. One always comes from the back.
void ChinesePoker_AvatarBase::SortCardAct() {
  const auto timeFor = [](int distance) {
    if (distance == 10) return 0.15f;
    if (distance == 9 || distance == 11) return 0.21f;
    if (distance == 7 || distance == 13) return 0.465f;
    return distance == 18 || distance == 20 || distance == 22 ? 0.3f : 0.33f;
  };
  Random& chance = Random::global();
  const bool isFront = chance.range(0, 2) == 0;
  const int first = isFront ? chance.range(0, 2) : chance.range(0, 4), second = chance.range(0, 4);
  const float secs = timeFor(20 + second - (isFront ? first + 1 : 10 + first));
  Object& a = rowOf(isFront ? Front : Middle)[size_t(first)]->object();
  Object& b = m_TablePoker_Back[size_t(second)]->object();
  const Vec3 homeOfA = a.pos(), homeOfB = b.pos(), placeOfA = a.worldPos(), placeOfB = b.worldPos();
  SortAct = true;
  tween::moveWorld(a, placeOfB, secs).onDone({this, [card = Ref<Object>(a), homeOfA] { card->setPos(homeOfA); }});
  tween::moveWorld(b, placeOfA, secs).onDone({this, [this, card = Ref<Object>(b), homeOfB] {
    card->setPos(homeOfB);
    SortAct = false;
  }});
}

// --- the row that is compared

void ChinesePoker_AvatarBase::ClearBigPoker(int count) {
  constexpr float kFade = 0.1f;
  for (const auto& plate : {CardType, DragonType}) tween::fade(plate->panel, 0, kFade);
  for (const auto& star : ShowGunMarkBig) star->setActive(false);
  tween::killOn(BigPoker);
  tween::fade(BigPoker, 0, kFade).onDone({this, [this, count] {
    for (int i = 0; const auto& card : bigCards) {
      showBack(card);
      card->object().setScale({1, 1, 1});
      card->object().setActive(i < count);
      const float place = float(i++) - float(count - 1) / 2;
      card->object().setPos({place * bigCardStep, 0, 0});
    }
  }});
}

bool ChinesePoker_AvatarBase::isMonster(int row) const {
  const table::HandType type = _checkData[size_t(row)].type;
  return row == Front ? type == table::ThreeOfAKind : type == table::FourOfAKind || type == table::StraightFlush;
}

Routine ChinesePoker_AvatarBase::OpenPoker(int row) {
  constexpr float kFade = 0.2f;
  const table::PokerHand& hand = _checkData[size_t(row)];
  log::write(log::Debug, text::format("{0} opens row {1}: {2}", {m_ID->text, row, int(hand.type)}));
  co_await seconds(0.2);
  if (hand.type == kDragon) {
    if (row == Back) co_await openDragon();
    co_return;
  }
  if (m_UserType == MASTER) {
    for (size_t i = 0; i < hand.held().size(); ++i) bigCards[i]->picture = GlobalResource->face(hand.cards[i]);
    tween::fade(BigPoker, 1, kFade);
    co_await seconds(kFade);
    co_await announce(row);
  } else {
    tween::fade(BigPoker, 1, kFade);
    co_await seconds(kFade);
    for (size_t i = 0; i < hand.held().size(); ++i) {
      GlobalResource->SndMgr->Play("_Table_OpenBigPoker");
      tween::scale(bigCards[i]->object(), {0, 1, 1}, 0.1f);
      co_await seconds(0.06);
      start(turnBigCard(row, i));
    }
  }
  co_await seconds(1);
}

Routine ChinesePoker_AvatarBase::turnBigCard(int row, size_t card) {
  const table::PokerHand& hand = _checkData[size_t(row)];
  const Ref<Picture> face = GlobalResource->face(hand.cards[card]);
  co_await seconds(0.04);
  bigCards[card]->picture = face;
  tween::scale(bigCards[card]->object(), {1, 1, 1}, 0.1f);
  co_await seconds(0.1);
  rowOf(row)[card]->picture = face;
  if (card + 1 < hand.held().size()) co_return;
  co_await seconds(0.2);
  if (isMonster(row)) GlobalResource->SndMgr->Play("_Table_Monster");
  co_await announce(row);
}

Routine ChinesePoker_AvatarBase::announce(int row) {
  static constexpr std::string_view kVoices[] = {"_highCard", "_pair",      "_twoPair",  "_threeKind",    "_straight",
                                                 "_flush",    "_fullHouse", "_fourKind", "_straightFlush"};
  const int type = _checkData[size_t(row)].type;
  co_await CardType->show(GlobalResource->word("PokerType_Name", type));
  GlobalResource->SndMgr->Play(kVoices[type]);
}

Routine ChinesePoker_AvatarBase::openDragon() {
  if (m_UserType == GUESS) {
    m_TablePoker->depth = 1;
    for (const int row : {Front, Middle, Back})
      for (size_t i = 0; i < rowOf(row).size(); ++i) {
        rowOf(row)[i]->picture = GlobalResource->face(_checkData[size_t(row)].cards[i]);
        co_await seconds(0.1);
      }
  }
  GlobalResource->SndMgr->Play("_Table_Monster");
  co_await DragonType->show(GlobalResource->word("PokerType_Name", kDragon));
  GlobalResource->SndMgr->Play("_dragon");
  co_await seconds(1);
}

Routine ChinesePoker_AvatarBase::OpenQuick(std::vector<int32_t> points) {
  if (m_UserType == MASTER) {
    for (const int row : {Back, Middle, Front}) GlobalResource->showRowPoint(row, points[size_t(row)]);
    co_return;
  }
  m_TablePoker->depth = 1;
  for (const int row : {Back, Middle, Front}) {
    for (size_t i = 0; i < rowOf(row).size(); ++i)
      rowOf(row)[i]->picture = GlobalResource->face(_checkData[size_t(row)].cards[i]);
    co_await seconds(0.1);
  }
  co_await seconds(0.5);
}

Routine ChinesePoker_AvatarBase::ShowOdds(int row, int32_t odds) {
  const bool isDragon = _checkData[size_t(row)].type == kDragon;
  if (isDragon && row != Back) co_return;
  co_await (isDragon ? DragonType : CardType)->showOdds(signedNumber(odds));
  if (m_UserType == MASTER && isDragon)
    for (const int each : {Back, Middle, Front}) GlobalResource->showRowPoint(each, 0);
  if (m_UserType == MASTER && !isDragon) GlobalResource->showRowPoint(row, odds);
}
